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

    /// <summary>For loops that share their work out.</summary>
    public static readonly ParallelOptions Loop = new() { TaskScheduler = Scheduler };

    /// <summary>By how much the system prefers the threads that draw.</summary>
    private const int Patience = 5;

    private readonly BlockingCollection<Task> mWaiting = [];

    private Aside()
    {
        for (int i = 0; i < Environment.ProcessorCount; i++)
            new Thread(Work) { Name = "Aside", IsBackground = true }.Start();
    }

    public override int MaximumConcurrencyLevel => Environment.ProcessorCount;

    public static Task Run(Action work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, Scheduler);

    public static Task<T> Run<T>(Func<T> work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, Scheduler);

    /// <summary>Makes the calling thread one that the system lets wait for the others.</summary>
    public static void LetOthersGoFirst(int patience)
    {
        if (OperatingSystem.IsLinux())
            SetPriority(0, 0, patience);
    }

    protected override void QueueTask(Task task) => mWaiting.Add(task);

    protected override bool TryExecuteTaskInline(Task task, bool wasQueued) => TryExecuteTask(task);

    protected override IEnumerable<Task> GetScheduledTasks() => mWaiting;

    private void Work()
    {
        LetOthersGoFirst(Patience);
        foreach (var task in mWaiting.GetConsumingEnumerable())
            TryExecuteTask(task);
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int thread, int priority);
}
