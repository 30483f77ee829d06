using System.Diagnostics;

namespace Vantrel.Runtime.Device;

/// <summary>How the edges of the picture are kept smooth.</summary>
internal enum Smoothing
{
    Samples,
    Softened,
    None,
}

/// <summary>Watches how long frames take, and spares work where the game would not reach its pace otherwise.</summary>
internal sealed class FramePace(Smoothing best = Smoothing.Samples, Smoothing worst = Smoothing.None)
{
    private const double LongestFrame = 0.024;
    private const double ShortestFrame = 0.006;
    private const int SlowFrames = 20;
    private const int FastFrames = 300;

    private readonly Smoothing mBest = best;
    private long mBegan;
    private int mSlow;
    private int mFast;

    public Smoothing Smoothing { get; private set; } = best;

    public void Begin() => mBegan = Stopwatch.GetTimestamp();

    /// <summary>Notes that the window shows the frame.</summary>
    public void End() => Note(Stopwatch.GetElapsedTime(mBegan).TotalSeconds);

    internal void Note(double seconds)
    {
        mSlow = seconds > LongestFrame ? mSlow + 1 : Math.Max(mSlow - 1, 0);
        mFast = seconds < ShortestFrame ? mFast + 1 : 0;
        if (mSlow >= SlowFrames && Smoothing < worst)
            Change(1);
        else if (mFast >= FastFrames && Smoothing > mBest)
            Change(-1);
    }

    private void Change(int step)
    {
        Smoothing += step;
        mSlow = 0;
        mFast = 0;
    }
}
