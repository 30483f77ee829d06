namespace Vantrel.Runtime.Audio;

public enum PlayerStatus
{
    Stopped,
    Preparing,
    Playing,
    PlayEnd,
    Error,
}

public enum PlaybackStatus
{
    Preparing,
    Playing,
    Removed,
}

/// <summary>
/// The way of a player's sounds to the ear: with all others through the mixer, or past it where a device has such a way.
/// </summary>
public enum SoundRenderer
{
    Mixing,
    LowLatency,
}

/// <summary>One sound on its way. Its number is never given to another; 0 is a sound that was not played.</summary>
public readonly struct Playback
{
    private readonly Voice? mVoice;

    internal Playback(uint id, Voice voice)
    {
        Id = id;
        mVoice = voice;
    }

    public uint Id { get; }
    public PlaybackStatus Status => mVoice is { IsOver: false } ? PlaybackStatus.Playing : PlaybackStatus.Removed;

    /// <summary>Cuts the sound off.</summary>
    public void Stop() => mVoice?.Stop(0);
}

/// <summary>Plays cues, several at a time if asked.</summary>
public sealed class CuePlayer : IDisposable
{
    private readonly AudioEngine mEngine;
    private readonly Random mRandom;
    private readonly List<PlayingCue> mPlaying = [];
    private Cue? mCue;
    private bool mHasStarted;

    internal CuePlayer(AudioEngine engine, uint seed)
    {
        mEngine = engine;
        mRandom = new Random((int)seed);
    }

    /// <summary>When too much sounds at once, the lowest gives way.</summary>
    public int Priority { get; set; }

    /// <summary>A wish: the outputs of this program have the mixer only.</summary>
    public SoundRenderer Renderer { get; set; }

    /// <summary>Plays every cue over and over.</summary>
    public bool Loops { get; set; }

    /// <summary>Whose volume counts, in place of the category that each cue names.</summary>
    public string? Category { get; set; }

    /// <summary>The place from which the sounds come; none for everywhere.</summary>
    public AudioSource? Source { get; set; }

    internal IReadOnlyList<PlayingCue> Playing => mPlaying;

    /// <summary>A player that was stopped says so at once, although its sounds may still be fading.</summary>
    public PlayerStatus Status =>
        !mHasStarted ? PlayerStatus.Stopped
        : mPlaying.Exists(cue => !cue.Voice.IsOver) ? PlayerStatus.Playing
        : PlayerStatus.PlayEnd;

    public void SetCue(Cue? cue) => mCue = cue;

    public Playback Start()
    {
        if (mCue == null)
            return default;
        var voice = new Voice(mCue.Pick(mRandom, mEngine.Variables), Loops || mCue.Loops, Priority);
        var playing = new PlayingCue(mEngine.NextPlayback(), mCue, voice, this);
        mEngine.Place(playing);
        if (!mEngine.Mixer.Add(voice))
            return default;
        mPlaying.RemoveAll(cue => cue.Voice.IsOver);
        mPlaying.Add(playing);
        mHasStarted = true;
        return new Playback(playing.Number, voice);
    }

    /// <summary>Ends all sounds, at once or by the release time of their cues.</summary>
    public void Stop(bool immediately)
    {
        foreach (var cue in mPlaying)
            cue.Voice.Stop(immediately ? 0 : cue.Cue.Release);
        mHasStarted = false;
    }

    public void Dispose()
    {
        Stop(true);
        mEngine.Forget(this);
    }
}

/// <summary>What the engine needs to know of a sound to place it.</summary>
internal sealed record PlayingCue(uint Number, Cue Cue, Voice Voice, CuePlayer Player);
