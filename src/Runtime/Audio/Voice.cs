namespace Vantrel.Runtime.Audio;

/// <summary>One sound that is being played.</summary>
internal sealed class Voice(Score score, bool loops, int priority)
{
    private const float StepSeconds = (float)Tone.Step / Tone.Rate;
    private const float CutSeconds = 0.008f;

    private readonly ScorePlayer mPlayer = new(score, loops);

    // How loud it is on its way to the wanted gain; below 0 until it begins.
    private float mLeft = -1;
    private float mRight;
    private float mFade = 1;
    private float mFadePerSecond;
    private float mPlayed;

    public int Priority => priority;

    /// <summary>Whether nothing more will come. Any thread may ask.</summary>
    public bool IsOver { get; private set; }

    /// <summary>How loud the voice is on each side. It gets there without a click.</summary>
    public (float Left, float Right) Gain { get; set; } = (1, 1);

    /// <summary>Holds the voice where it is.</summary>
    public bool IsPaused { get; set; }

    /// <summary>Fades the voice out; even a cut takes a moment, or it would click.</summary>
    public void Stop(float seconds) => mFadePerSecond = MathF.Max(mFadePerSecond, 1 / MathF.Max(seconds, CutSeconds));

    public void End() => IsOver = true;

    /// <summary>Adds the next step; true when the voice is over.</summary>
    public bool Add(Span<float> left, Span<float> right, Span<float> wet)
    {
        if (IsPaused)
            return false;
        var (wantedLeft, wantedRight) = Gain;
        if (mLeft < 0)
        {
            mLeft = wantedLeft;
            mRight = wantedRight;
        }
        mLeft += (wantedLeft - mLeft) * 0.1f;
        mRight += (wantedRight - mRight) * 0.1f;
        mPlayer.Add(left, right, wet, mLeft * mFade, mRight * mFade);
        return Pass(StepSeconds, mPlayer.IsOver);
    }

    public bool Skip(float seconds)
    {
        if (IsPaused)
            return false;
        mPlayed += seconds;
        return Pass(seconds, !loops && mPlayed >= score.WholeLength);
    }

    private bool Pass(float seconds, bool isPlayed)
    {
        mFade = MathF.Max(0, mFade - mFadePerSecond * seconds);
        IsOver |= isPlayed || mFade == 0;
        return IsOver;
    }
}
