using Vantrel.Runtime.Audio;

namespace Vantrel.Tests;

/// <summary>Hears a scene without music, two pieces at once, a sound without end, and a tap that leads on in silence.</summary>
internal sealed class Ears
{
    /// <summary>Longer than any pause of a story and the preparations of a guild battle.</summary>
    private const int LongestSilence = 40 * Playground.FramesPerSecond;

    /// <summary>In so many frames one piece has faded into the next.</summary>
    private const int LongestChange = 3 * Playground.FramesPerSecond;

    /// <summary>Longer than any alarm or announcement.</summary>
    private const int LongestNoise = 15 * Playground.FramesPerSecond;

    private int mSilence;
    private int mChange;
    private int mNoise;
    private PlayingCue? mOldest;
    private (string Thing, uint Playback, HashSet<Type> Popups)? mTap;
    private int mLooksAtTap;

    /// <summary>To be told before a tap's finger leaves the screen.</summary>
    public void Expect(string thing)
    {
        mTap = Sight.IsPartOfTheGame && !Sight.IsLoading ? (thing, App.Audio.LastPlayback, Popups(new Sight())) : null;
        mLooksAtTap = 0;
    }

    /// <param name="frames">How many have passed since the last look.</param>
    public IEnumerable<string> Faults(Sight sight, int frames)
    {
        var music = App.Audio.Playing.Where(playing => playing.Cue.Category == "Music").ToList();
        mSilence = music.Count > 0 || Sight.IsLoading || !Sight.IsPartOfTheGame ? 0 : mSilence + frames;
        // Whoever skims a story may hear one piece after the other begin.
        mChange = music.Count < 2 || mOldest != music[0] ? 0 : mChange + frames;
        mOldest = music.FirstOrDefault();
        var noise = App.Audio.Playing.FirstOrDefault(IsNoise);
        mNoise = noise == null || HasRisingGauge(sight) ? 0 : mNoise + frames;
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
        if (mNoise >= LongestNoise)
        {
            mNoise = 0;
            yield return $"The sound {noise!.Cue.Name} does not end.";
        }
        if (mTap is not { } tap)
            yield break;
        bool isAnswered = App.Audio.LastPlayback != tap.Playback;
        string? opened = Sight.IsLoading ? "a scene" : Popups(sight).Except(tap.Popups).FirstOrDefault()?.Name;
        // The first look may come before the game has taken the release in.
        if (isAnswered || opened != null || ++mLooksAtTap == 2)
            mTap = null;
        if (!isAnswered && opened != null)
            yield return $"Tapping {tap.Thing} opens {opened} without a sound.";
    }

    /// <summary>What sounds until somebody ends it, and the announcer, who speaks for a few seconds in a minute.</summary>
    private static bool IsNoise(PlayingCue playing) =>
        playing.Cue.Category switch
        {
            "Music" => false,
            "Announce" => true,
            _ => playing.Player.Loops || playing.Cue.Loops,
        };

    /// <summary>After a quest it sounds for three seconds with each new level, and a new doll may gain twenty.</summary>
    private static bool HasRisingGauge(Sight sight) =>
        sight.Things.Any(thing => thing.Object.UserData is global::Menu.AbstractGageAnimWidget { isPlayGage: true });

    private static HashSet<Type> Popups(Sight sight) =>
        [.. sight.Popups.Where(popup => popup is not Common.BusyIcon).Select(popup => popup.GetType())];
}
