using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime;

/// <summary>
/// Where pictures, models and sounds are made while the game goes on. On a machine with few processors, its threads leave
/// the frames the greater part.
/// </summary>
internal sealed partial class Aside : TaskScheduler
{
    public static readonly Aside Scheduler = new();

    /// <summary>For what the player waits to see: the same threads take it before all else.</summary>
    public static readonly Aside First = new();

    /// <summary>For loops that share their work out.</summary>
    public static readonly ParallelOptions Loop = new() { TaskScheduler = Scheduler };

    /// <summary>By how much the system prefers the threads that draw.</summary>
    private const int Patience = 5;

    /// <summary>Counts the tasks of both.</summary>
    private static readonly SemaphoreSlim sCount = new(0);

    private static readonly ConcurrentQueue<Task> sHurried = [];

    private readonly ConcurrentQueue<Task> mWaiting = [];

    static Aside()
    {
        for (int i = 0; i < Environment.ProcessorCount; i++)
            new Thread(Work) { Name = "Aside", IsBackground = true }.Start();
    }

    private Aside() { }

    public override int MaximumConcurrencyLevel => Environment.ProcessorCount;

    public static Task RunFirst(Action work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, First);

    public static Task<T> Run<T>(Func<T> work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, Scheduler);

    /// <summary>Takes a task of <see cref="Scheduler"/> before the others, as the player waits to see what it makes.</summary>
    public static void Hurry(Task task)
    {
        sHurried.Enqueue(task);
        sCount.Release();
    }

    /// <summary>Makes the calling thread one that the system lets wait for the others.</summary>
    public static void LetOthersGoFirst(int patience)
    {
        if (OperatingSystem.IsLinux())
            SetPriority(0, 0, patience);
    }

    protected override void QueueTask(Task task)
    {
        mWaiting.Enqueue(task);
        sCount.Release();
    }

    protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => mWaiting;

    private static void Work()
    {
        LetOthersGoFirst(Patience);
        while (true)
        {
            sCount.Wait();
            if (First.mWaiting.TryDequeue(out var task))
                First.TryExecuteTask(task);
            else if (sHurried.TryDequeue(out task) || Scheduler.mWaiting.TryDequeue(out task))
                Scheduler.TryExecuteTask(task);
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int thread, int priority);
}
