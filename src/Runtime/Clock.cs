namespace Vantrel.Runtime;

/// <summary>The game's time in its several forms. All of them are kept in double and handed out as float.</summary>
public sealed class Clock(TimeProvider source)
{
    /// <summary>
    /// One bit below 1/30, so that a duration of n/30 seconds divides into n whole steps and not into n - 1.
    /// </summary>
    public static readonly float FixedStep = MathF.BitDecrement(1 / 30f);

    private const double LongestFrame = 1 / 3.0;
    private const double StepTolerance = 1e-6;

    private readonly long mStart = source.GetTimestamp();
    private long mFrameBegan;
    private double mTime;
    private double mUnscaled;
    private double mFixedTime;
    private bool mInFixedStep;

    /// <summary>Scaled seconds since the start; inside a fixed step the time of that step.</summary>
    public float Time => (float)(mInFixedStep ? mFixedTime : mTime);
    public float Delta { get; private set; }
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds since the start as frames have counted them, whatever the time scale.</summary>
    public float Unscaled => (float)mUnscaled;

    /// <summary>The same for one frame, but of a long absence only as much as the longest frame.</summary>
    public float UnscaledDelta { get; private set; }

    /// <summary>Seconds since the start at this very moment.</summary>
    public float Realtime => (float)source.GetElapsedTime(mStart).TotalSeconds;
    public DateTime Now => source.GetLocalNow().DateTime;

    public int Frame { get; private set; }
    public int TargetFps { get; set; } = 30;

    /// <summary>How long this frame has been at work, by the real clock; nothing where the time is stepped.</summary>
    internal TimeSpan InFrame => source.GetElapsedTime(mFrameBegan);

    internal double ExactTime => mInFixedStep ? mFixedTime : mTime;

    internal void Advance(double seconds)
    {
        Frame++;
        mFrameBegan = source.GetTimestamp();
        mUnscaled += seconds;
        double shortened = Math.Min(seconds, LongestFrame);
        UnscaledDelta = (float)shortened;
        double scaled = shortened * TimeScale;
        mTime += scaled;
        Delta = (float)scaled;
    }

    internal bool BeginFixedStep()
    {
        if (TimeScale <= 0 || mFixedTime + FixedStep > mTime + StepTolerance)
            return false;
        mFixedTime += FixedStep;
        mInFixedStep = true;
        return true;
    }

    internal void EndFixedStep() => mInFixedStep = false;
}
