using System.Collections.Concurrent;
using System.Diagnostics;

namespace Vantrel.Runtime.Clips;

/// <summary>
/// Paints the regions of the atlas on several processors, beside the game and with its help. What was asked for last comes
/// first, or a new letter would wait for all of a large window.
/// </summary>
internal sealed class Painters
{
    // In milliseconds. Small things, such as a new letter, are done within the frame that needs them.
    private const double LeastPatience = 6;
    private const double MostPatience = 16;
    private const double LongFrame = 24;

    /// <summary>More are never done by then, and a new window's first frame is long enough.</summary>
    private const int MostPixelsToAwait = 400_000;

    /// <summary>What the device takes over in one frame, where nobody waits for it.</summary>
    private const int BytesPerFrame = 8 << 20;

    private readonly List<PaintJob> mNew = [];
    private readonly ConcurrentStack<(Painting Painting, int Band)> mWaiting = [];
    private readonly BlockingCollection<Painting> mPainted = [];
    private readonly HashSet<Painting> mUnfinished = [];
    private int mHelpers;
    private bool mMustFinish = true;

    public bool IsBusy => mUnfinished.Count + mNew.Count > 0;

    // The game itself and the rest of the machine want to go on meanwhile, unless all wait for the picture.
    private static int MostHelpers =>
        App.Screen.IsCovered ? Environment.ProcessorCount : Math.Max(1, Environment.ProcessorCount / 2);

    private static TimeSpan Patience =>
        TimeSpan.FromMilliseconds(Math.Clamp(LongFrame - App.Clock.InFrame.TotalMilliseconds, LeastPatience, MostPatience));

    public void Add(PaintJob job) => mNew.Add(job);

    /// <summary>Starts what waits; true when all that was ever started is done.</summary>
    public bool Run(bool waits)
    {
        if (!IsBusy)
            return true;
        bool mustFinish = mMustFinish || waits;
        mMustFinish = false;
        int pixels = Begin();
        var patience = pixels is > 0 and <= MostPixelsToAwait ? Patience : TimeSpan.Zero;
        int room = mustFinish ? int.MaxValue : BytesPerFrame;
        long began = Stopwatch.GetTimestamp();
        while (IsBusy && room > 0)
        {
            var left = patience - Stopwatch.GetElapsedTime(began);
            if ((mustFinish || left > TimeSpan.Zero) && TryPaint())
                continue;
            int wait = mustFinish ? Timeout.Infinite : Math.Max(0, (int)left.TotalMilliseconds);
            if (!mPainted.TryTake(out var painted, wait))
                break;
            if (mUnfinished.Remove(painted))
                room -= painted.HandOver();
        }
        return !IsBusy;
    }

    /// <summary>Gives up what runs, since its textures are about to go. The next picture is then painted in one go.</summary>
    public void Stop()
    {
        mNew.Clear();
        mWaiting.Clear();
        mUnfinished.Clear();
        mMustFinish = true;
    }

    /// <summary>Hands out what is new, and returns its pixels.</summary>
    private int Begin()
    {
        int pixels = 0;
        // The smallest on top.
        foreach (var job in mNew.OrderByDescending(static job => job.Width * job.Height))
        {
            var painting = new Painting(job);
            mUnfinished.Add(painting);
            for (int band = painting.Bands - 1; band >= 0; band--)
                mWaiting.Push((painting, band));
            pixels += job.Width * job.Height;
        }
        mNew.Clear();
        for (int i = Math.Min(MostHelpers - mHelpers, mWaiting.Count); i > 0; i--)
        {
            Interlocked.Increment(ref mHelpers);
            Aside.RunFirst(Help);
        }
        return pixels;
    }

    private void Help()
    {
        while (TryPaint()) { }
        Interlocked.Decrement(ref mHelpers);
    }

    private bool TryPaint()
    {
        if (!mWaiting.TryPop(out var next))
            return false;
        if (next.Painting.Paint(next.Band))
            mPainted.Add(next.Painting);
        return true;
    }
}
