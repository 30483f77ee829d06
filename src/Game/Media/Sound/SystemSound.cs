using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>The sounds of the interface, by their numbers in the sheet of system sounds.</summary>
public static class SystemSound
{
    public const int Confirm = 100;
    public const int Cancel = 101;
    public const int Tap = 102;
    public const int Open = 103;
    public const int Choose = 126;

    /// <summary>The curtain rises.</summary>
    public const int Begin = 128;

    private static readonly PerGame<Dictionary<int, int>> sLastFrames = new(() => []);

    /// <summary>
    /// A button and the window that it opens, or three enemies who land together, may ask for the same sound. Together they
    /// would be no more than louder, so it begins once in a frame.
    /// </summary>
    public static Playback Play(int id)
    {
        if (sLastFrames.Value.TryGetValue(id, out int frame) && frame == App.Clock.Frame)
            return default;
        sLastFrames.Value[id] = App.Clock.Frame;
        return ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(id, 0) ?? default;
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
