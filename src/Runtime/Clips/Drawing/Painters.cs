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
    private const int PixelsPerFrame = 2 << 20;

    private readonly List<PaintJob> mNew = [];
    private readonly List<(Region Region, Task<TexturePatch[]> Work)> mBegun = [];

    /// <summary>The next picture is painted in one go.</summary>
    public bool MustFinish { private get; set; } = true;

    public bool IsBusy => mBegun.Count + mNew.Count > 0;

    private static TimeSpan Patience =>
        TimeSpan.FromMilliseconds(Math.Clamp(LongFrame - App.Clock.InFrame.TotalMilliseconds, LeastPatience, MostPatience));

    public void Add(PaintJob job) => mNew.Add(job);

    /// <summary>Starts what waits; true when all that was ever started is done.</summary>
    public bool Run(bool waits)
    {
        if (!IsBusy)
            return true;
        bool mustFinish = MustFinish || waits;
        MustFinish = false;
        int pixels = mNew.Sum(static job => job.Pixels);
        // The smallest last, and so first.
        mBegun.AddRange(mNew.OrderByDescending(static job => job.Pixels).Select(static job => (job.Region, job.Begin())));
        mNew.Clear();
        var patience = pixels is > 0 and <= MostPixelsToAwait || App.Screen.AwaitsArtwork ? Patience : TimeSpan.Zero;
        int room = mustFinish ? int.MaxValue : PixelsPerFrame;
        long began = Stopwatch.GetTimestamp();
        while (mBegun.Count > 0 && room > 0)
        {
            int painted = mBegun.FindLastIndex(static painting => painting.Work.IsCompleted);
            if (painted >= 0)
            {
                var (region, work) = mBegun[painted];
                mBegun.RemoveAt(painted);
                HandOver(region, work);
                room -= region.Width * region.Height;
            }
            else if (!mustFinish && Stopwatch.GetElapsedTime(began) >= patience)
                break;
            else if (!Aside.First.TryWork())
                Task.WaitAny([mBegun[^1].Work], millisecondsTimeout: 1);
        }
        return !IsBusy;
    }

    /// <summary>Gives up what has lost its place.</summary>
    public void Forget(Predicate<Region> isGone)
    {
        mNew.RemoveAll(job => isGone(job.Region));
        mBegun.RemoveAll(painting => isGone(painting.Region));
    }

    /// <summary>Lets the device have the pixels. What has failed stays empty.</summary>
    private static void HandOver(Region region, Task<TexturePatch[]> painted)
    {
        region.IsPainted = true;
        try
        {
            foreach (var patch in painted.GetAwaiter().GetResult())
                region.Texture.Add(patch);
            App.Graphics.Prepare(region.Texture);
        }
        catch (Exception fault) when (App.Survives(fault, "Artwork could not be drawn")) { }
    }
}
