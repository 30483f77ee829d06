namespace Vantrel.Media;

/// <summary>The sounds of the interface, by their numbers in the sheet of system sounds.</summary>
public static class SystemSound
{
    public const int Confirm = 100;
    public const int Cancel = 101;
    public const int Tap = 102;
    public const int Open = 103;
    public const int Choose = 126;

    private static readonly PerGame<Dictionary<int, int>> sLastFrames = new(() => []);

    /// <summary>
    /// A button and the window that it opens may ask for the same sound, which together would be twice as loud.
    /// </summary>
    public static void Play(int id)
    {
        if (sLastFrames.Value.TryGetValue(id, out int frame) && frame == App.Clock.Frame)
            return;
        sLastFrames.Value[id] = App.Clock.Frame;
        ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(id, 0);
    }

    /// <summary>Does something, and sounds only if that made no sound of its own.</summary>
    public static void PlayUnlessAnswered(int id, Action? action)
    {
        if (action == null)
            return;
        uint before = App.Audio.LastPlayback;
        action();
        if (App.Audio.LastPlayback == before)
            Play(id);
    }
}
