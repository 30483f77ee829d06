using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime;

/// <summary>
/// Where pictures, models and sounds are made while the game goes on. On a machine with few processors, its threads leave
/// the frames the greater part.
/// </summary>
internal sealed partial class Aside(IProducerConsumerCollection<Task> waiting) : TaskScheduler
{
    public static readonly Aside Scheduler = new(new ConcurrentQueue<Task>());

    /// <summary>For what the player waits to see: the same threads take it before all else, and the newest of it first.</summary>
    public static readonly Aside First = new(new ConcurrentStack<Task>());

    /// <summary>For loops that share their work out.</summary>
    public static readonly ParallelOptions Loop = new() { TaskScheduler = Scheduler };

    /// <summary>By how much the system prefers the threads that draw.</summary>
    private const int Patience = 5;

    /// <summary>Counts the tasks of both.</summary>
    private static readonly SemaphoreSlim sCount = new(0);

    private static readonly ConcurrentStack<Task> sHurried = [];

    static Aside()
    {
        for (int i = 0; i < Environment.ProcessorCount; i++)
            new Thread(Work) { Name = "Aside", IsBackground = true }.Start();
    }

    public override int MaximumConcurrencyLevel => Environment.ProcessorCount;

    public static Task<T> Run<T>(Func<T> work) => Scheduler.Begin(work);

    public Task<T> Begin<T>(Func<T> work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.HideScheduler, this);

    /// <summary>Takes a task of <see cref="Scheduler"/> before the others. The game's own thread never does.</summary>
    public static void Hurry(Task task)
    {
        sHurried.Push(task);
        sCount.Release();
    }

    /// <summary>Does a task that waits, on the calling thread; false if none does.</summary>
    public bool TryWork()
    {
        if (!waiting.TryTake(out var task))
            return false;
        TryExecuteTask(task);
        return true;
    }

    /// <summary>Makes the calling thread one that the system lets wait for the others.</summary>
    public static void LetOthersGoFirst(int patience)
    {
        if (OperatingSystem.IsLinux())
            SetPriority(0, 0, patience);
    }

    protected override void QueueTask(Task task)
    {
        waiting.TryAdd(task);
        sCount.Release();
    }

    protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => waiting;

    private static void Work()
    {
        LetOthersGoFirst(Patience);
        while (true)
        {
            sCount.Wait();
            if (First.TryWork())
                continue;
            // One that has begun is left to whoever does it.
            if (sHurried.TryPop(out var task))
                Scheduler.TryExecuteTask(task);
            else
                Scheduler.TryWork();
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int thread, int priority);
}
