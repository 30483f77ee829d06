using Vantrel.Runtime.Audio;

namespace Vantrel.Media;

/// <summary>One line of a speaker: it waits for its sounds, plays one of them and lets go of everything.</summary>
public class DynamicVoicePlayer(
    string speaker,
    int soundId,
    int hashKey,
    string cueName,
    CueSheet? sheet,
    Action<int>? stoppedCallback
)
{
    private CuePlayer? mPlayer = SoundManager.CreatePlayer();
    private Playback mPlayback;
    private bool mIsPlaying;

    /// <summary>A line of a battle, whose end nobody waits for.</summary>
    public DynamicVoicePlayer(int cueId, int soundId, int hashCode)
        : this(cueId, soundId, hashCode, $"Voice_{cueId}_line{hashCode}") { }

    private DynamicVoicePlayer(int cueId, int soundId, int hashCode, string name)
        : this($"{cueId}", soundId, hashCode, name, SoundManager.LoadVoice(name, $"{cueId}", VoiceType.Battle), null) { }

    public string Speaker => speaker;

    /// <summary>Goes on when the scene changes, as the line may belong to neither.</summary>
    public void Play() => ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(Update, EUpdateFrequency.Frequency_1);

    /// <summary>Cuts the line off; the rest follows in the next frame.</summary>
    public void StopWithoutReleaseTime()
    {
        App.Audio.RemoveSheet(cueName);
        mPlayer?.Stop(true);
    }

    public void Release()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterPermananetUpdate(Update);
        if (mPlayer == null)
            return;
        mPlayer.Dispose();
        mPlayer = null;
        App.Audio.RemoveSheet(cueName);
        stoppedCallback?.Invoke(hashKey);
    }

    private void Update()
    {
        if (mPlayer == null || sheet == null || sheet.IsError)
        {
            Release();
            return;
        }
        if (sheet.IsLoading)
            return;
        if (!mIsPlaying)
        {
            mIsPlaying = true;
            mPlayer.SetCue(sheet.Find(soundId));
            mPlayback = mPlayer.Start();
        }
        if (mPlayback.Status == PlaybackStatus.Removed)
            Release();
    }
}
