using System.Collections.Concurrent;

namespace Vantrel.Runtime.Clips;

/// <summary>Paints the regions of the atlas on several processors, beside the game.</summary>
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

    private static readonly ParallelOptions sAll = new() { TaskScheduler = Aside.First };

    // The game itself and the rest of the machine want to go on meanwhile.
    private static readonly ParallelOptions sHalf = new()
    {
        MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2),
        TaskScheduler = Aside.First,
    };

    private readonly List<Batch> mRunning = [];
    private readonly List<PaintJob> mWaiting = [];
    private bool mMustFinish = true;

    private static TimeSpan Patience =>
        TimeSpan.FromMilliseconds(Math.Clamp(LongFrame - App.Clock.InFrame.TotalMilliseconds, LeastPatience, MostPatience));

    public bool IsBusy => mRunning.Count + mWaiting.Count > 0;

    public void Add(PaintJob job) => mWaiting.Add(job);

    /// <summary>Starts what waits; true when all that was ever started is done.</summary>
    public bool Run(bool waits)
    {
        bool hasNew = mWaiting.Count > 0;
        bool mustFinish = mMustFinish || waits;
        if (hasNew)
            mRunning.Add(new Batch([.. mWaiting], mustFinish ? sAll : sHalf));
        mWaiting.Clear();
        if (mRunning.Count == 0)
            return true;
        if (mustFinish)
            mRunning.ForEach(batch => batch.Wait(Timeout.InfiniteTimeSpan));
        else if (hasNew && mRunning[^1].Pixels <= MostPixelsToAwait)
            mRunning[^1].Wait(Patience);
        mMustFinish = false;
        int room = mustFinish ? int.MaxValue : BytesPerFrame;
        // The newest first: a new letter must not wait until all of a large window is handed over.
        for (int i = mRunning.Count - 1; i >= 0; i--)
            if (mRunning[i].TryFinish(ref room))
                mRunning.RemoveAt(i);
        return mRunning.Count == 0;
    }

    /// <summary>Gives up what runs, since its textures are about to go. The next picture is then painted in one go.</summary>
    public void Stop()
    {
        mRunning.Clear();
        mWaiting.Clear();
        mMustFinish = true;
    }

    /// <summary>What one frame has asked for. It appears all at once.</summary>
    private sealed class Batch
    {
        private readonly HashSet<Region> mHandedOver = [];
        private readonly ConcurrentQueue<(Region Region, TexturePatch Patch)> mPainted = [];
        private readonly Task mWork;

        public Batch(PaintJob[] jobs, ParallelOptions share)
        {
            Pixels = jobs.Sum(job => job.Width * job.Height);
            mWork = Aside.RunFirst(() =>
            {
                var all = new ConcurrentBag<(Region Region, TexturePatch Patch)>();
                Parallel.ForEach(
                    jobs.SelectMany(job => job.Split()),
                    share,
                    job =>
                    {
                        var painted = (job.Region, job.Run());
                        all.Add(painted);
                        mPainted.Enqueue(painted);
                    }
                );
                foreach (var artwork in all.GroupBy(painted => painted.Region, painted => painted.Patch))
                    artwork.Key.Solid = SolidPart.Of([.. artwork.OrderBy(patch => patch.Y)]);
            });
        }

        public int Pixels { get; }

        public void Wait(TimeSpan patience) => Task.WaitAny([mWork], patience);

        /// <summary>
        /// Hands over to the device what is painted. The pictures become visible once all of them are there.
        /// </summary>
        /// <param name="room">The bytes that it may still take.</param>
        public bool TryFinish(ref int room)
        {
            bool isPainted = mWork.IsCompleted;
            while (room > 0 && mPainted.TryDequeue(out var painted))
            {
                var (region, patch) = painted;
                region.Texture.Add(patch);
                App.Graphics.Prepare(region.Texture);
                mHandedOver.Add(region);
                room -= patch.Pixels.Length;
            }
            if (!isPainted || !mPainted.IsEmpty)
                return false;
            try
            {
                mWork.Wait();
            }
            catch (AggregateException error) when (App.Survives(error.InnerExceptions[0], "Artwork could not be drawn")) { }
            foreach (var region in mHandedOver)
                region.IsPainted = true;
            return true;
        }
    }
}
