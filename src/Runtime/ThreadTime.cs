using System.Runtime.InteropServices;

namespace Vantrel.Runtime;

/// <summary>A clock that runs only while the calling thread works, so that a busy machine does not move it.</summary>
public static partial class ThreadTime
{
    private const int ClockOfTheThread = 3;

    /// <summary>Where the system does not tell a thread's time, that of the whole program.</summary>
    public static TimeSpan Worked =>
        OperatingSystem.IsLinux() && ReadClock(ClockOfTheThread, out var time) == 0
            ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromTicks(time.Nanoseconds / TimeSpan.NanosecondsPerTick)
            : Environment.CpuUsage.TotalTime;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Reading time);

    private struct Reading
    {
        public nint Seconds;
        public nint Nanoseconds;
    }
}
