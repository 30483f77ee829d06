namespace Vantrel.Tests;

/// <summary>Counts the bytes that an action allocates.</summary>
public static class Allocated
{
    /// <summary>
    /// The least of several runs: the runtime itself allocates now and then while it optimises what runs often.
    /// </summary>
    public static long By(Action action)
    {
        long least = long.MaxValue;
        for (int run = 0; run < 5 && least > 0; run++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            action();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
