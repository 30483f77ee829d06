using System.Collections.Concurrent;

namespace Vantrel.Runtime.Clips;

/// <summary>Paints the regions of the atlas on several processors, beside the game.</summary>
internal sealed class Painters
{
    // Small things, such as a new letter, are done within the frame that needs them.
    private static readonly TimeSpan sPatience = TimeSpan.FromMilliseconds(16);

    // The game itself and the rest of the machine want to go on meanwhile.
    private static readonly ParallelOptions sHalf = new()
    {
        MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2),
        TaskScheduler = Aside.Scheduler,
    };

    private readonly List<Batch> mRunning = [];
    private readonly List<PaintJob> mWaiting = [];
    private bool mMustFinish = true;

    public bool IsBusy => mRunning.Count + mWaiting.Count > 0;

    public void Add(PaintJob job) => mWaiting.Add(job);

    /// <summary>Starts what waits; true when all that was ever started is done.</summary>
    public bool Run(bool waits)
    {
        bool hasNew = mWaiting.Count > 0;
        if (hasNew)
            mRunning.Add(new Batch([.. mWaiting]));
        mWaiting.Clear();
        if (mRunning.Count == 0)
            return true;
        if (mMustFinish || waits)
            mRunning.ForEach(batch => batch.Wait(Timeout.InfiniteTimeSpan));
        else if (hasNew)
            mRunning[^1].Wait(sPatience);
        mMustFinish = false;
        mRunning.RemoveAll(batch => batch.TryFinish());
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
        private readonly ConcurrentQueue<(Region Region, TexturePatch Patch)> mPainted = [];
        private readonly Task mWork;

        public Batch(PaintJob[] jobs) =>
            mWork = Aside.Run(() =>
            {
                Parallel.ForEach(jobs.SelectMany(job => job.Split()), sHalf, job => mPainted.Enqueue((job.Region, job.Run())));
                foreach (var artwork in mPainted.GroupBy(painted => painted.Region, painted => painted.Patch))
                    artwork.Key.Solid = SolidPart.Of([.. artwork.OrderBy(patch => patch.Y)]);
            });

        public void Wait(TimeSpan patience) => Task.WaitAny([mWork], patience);

        /// <summary>Makes the pictures visible if they are all there.</summary>
        public bool TryFinish()
        {
            if (!mWork.IsCompleted)
                return false;
            try
            {
                mWork.Wait();
            }
            catch (AggregateException error) when (App.Survives(error.InnerExceptions[0], "Artwork could not be drawn")) { }
            foreach (var (region, patch) in mPainted)
            {
                region.Texture.Add(patch);
                region.IsPainted = true;
            }
            return true;
        }
    }
}
