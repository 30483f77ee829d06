namespace Vantrel.Runtime.Clips;

/// <summary>Paints the regions of the atlas on all processors, beside the game.</summary>
internal sealed class Painters
{
    // Small things, such as a new letter, are done within the frame that needs them.
    private static readonly TimeSpan sPatience = TimeSpan.FromMilliseconds(16);

    // The game itself and the rest of the machine want to go on meanwhile.
    private static readonly ParallelOptions sHalf = new()
    {
        MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2),
    };

    private readonly List<(Task Work, PaintJob[] Jobs)> mRunning = [];
    private readonly List<PaintJob> mWaiting = [];
    private bool mMustFinish = true;

    public void Add(PaintJob job) => mWaiting.Add(job);

    /// <summary>Starts what waits; true when all that was ever started is done.</summary>
    public bool Run(bool waits)
    {
        if (mWaiting.Count > 0)
        {
            var jobs = mWaiting.ToArray();
            mWaiting.Clear();
            mRunning.Add((Task.Run(() => Parallel.ForEach(jobs.SelectMany(job => job.Split()), sHalf, job => job.Run())), jobs));
        }
        if (mRunning.Count == 0)
            return true;
        var patience = mMustFinish || waits ? Timeout.InfiniteTimeSpan : sPatience;
        mMustFinish = false;
        foreach (var (work, _) in mRunning)
            Wait(work, patience);
        Collect();
        return mRunning.Count == 0;
    }

    /// <summary>Waits for what runs, since its textures are about to go. The next picture is then painted in one go.</summary>
    public void Stop()
    {
        foreach (var (work, _) in mRunning)
            Wait(work, Timeout.InfiniteTimeSpan);
        mRunning.Clear();
        mWaiting.Clear();
        mMustFinish = true;
    }

    private void Collect()
    {
        for (int i = mRunning.Count - 1; i >= 0; i--)
        {
            var (work, jobs) = mRunning[i];
            if (!work.IsCompleted)
                continue;
            mRunning.RemoveAt(i);
            foreach (var job in jobs)
                job.Finish();
        }
    }

    private static void Wait(Task work, TimeSpan patience)
    {
        try
        {
            work.Wait(patience);
        }
        catch (AggregateException error) when (App.Survives(error.InnerException!, "Artwork could not be drawn")) { }
    }
}
