using Vantrel.Runtime.Audio;

namespace Vantrel.Tests;

/// <summary>Hears a scene without music, and two pieces that go on together.</summary>
internal sealed class Ears
{
    /// <summary>Longer than any pause of a story and the preparations of a guild battle.</summary>
    private const int LongestSilence = 40 * Playground.FramesPerSecond;

    /// <summary>In so many frames one piece has faded into the next.</summary>
    private const int LongestChange = 3 * Playground.FramesPerSecond;

    private int mSilence,
        mChange;
    private PlayingCue? mOldest;

    /// <summary>Not the splashes, the notice of maintenance or a page for developers.</summary>
    private static bool IsPartOfTheGame =>
        Sight.Scene
            is "SceneTitle"
                or "EventRelease"
                or "SceneAdventure"
                or "SceneStoryAdventure"
                or "SceneQuestBattle"
                or "SceneGvgBattle"
        || Sight.Scene.StartsWith("Menu", StringComparison.Ordinal) && Sight.Scene != "MenuQuestGvG";

    /// <param name="frames">How many have passed since the last look.</param>
    public IEnumerable<string> Faults(int frames)
    {
        var music = App.Audio.Playing.Where(playing => playing.Cue.Category == "Music").ToList();
        mSilence = music.Count > 0 || Sight.IsLoading || !IsPartOfTheGame ? 0 : mSilence + frames;
        // Whoever skims a story may hear one piece after the other begin.
        mChange = music.Count < 2 || mOldest != music[0] ? 0 : mChange + frames;
        mOldest = music.FirstOrDefault();
        if (mSilence >= LongestSilence)
        {
            mSilence = 0;
            yield return $"There is no music in {Sight.Scene}.";
        }
        if (mChange >= LongestChange)
        {
            mChange = 0;
            yield return $"Several pieces of music play at once: {string.Join(", ", music.Select(playing => playing.Cue.Name))}";
        }
    }
}
