namespace Vantrel.Engine;

/// <summary>Runs queued actions on a thread of its own, one after another. They must not touch the game.</summary>
public class SimpleJobManager : IService
{
    private const int LongestSleep = 1000;

    private readonly Thread mThread;
    private readonly AutoResetEvent mSignal = new(false);
    private readonly Queue<Action> mJobList = new();
    private readonly Log mLog = App.Log;
    private volatile bool mIsStopped;

    public SimpleJobManager()
    {
        mThread = new Thread(ThreadMethod) { Name = nameof(SimpleJobManager), IsBackground = true };
        mThread.Start();
    }

    public void OnUnregisteredByServiceLocator() => Stop();

    public void RegisterJob(Action job)
    {
        lock (mJobList)
            mJobList.Enqueue(job);
        mSignal.Set();
    }

    /// <summary>Ends the thread once it has nothing to do.</summary>
    public void Stop()
    {
        mIsStopped = true;
        mSignal.Set();
    }

    /// <summary>Does all that is queued, on the calling thread.</summary>
    internal void RunWaitingJobs()
    {
        while (TakeJob() is { } job)
            Run(job);
    }

    private void ThreadMethod()
    {
        while (!mIsStopped)
        {
            RunWaitingJobs();
            mSignal.WaitOne(LongestSleep);
        }
    }

    private Action? TakeJob()
    {
        lock (mJobList)
            return mJobList.TryDequeue(out var job) ? job : null;
    }

    private void Run(Action job)
    {
        try
        {
            job();
        }
        catch (Exception error)
        {
            mLog.Write("A background job failed", error);
        }
    }
}
