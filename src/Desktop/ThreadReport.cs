using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Vantrel.Desktop;

/// <summary>What each thread of this process is doing, native libraries included, as the runtime's own tool tells it.</summary>
internal static class ThreadReport
{
    /// <summary>Which the tool adds to the name of its file.</summary>
    public const string Extension = ".crashreport.json";

    private const int SetTracer = 0x59616d61;

    public static void Write(string file)
    {
        string tool = Path.Combine(RuntimeEnvironment.GetRuntimeDirectory(), "createdump");
        if (!OperatingSystem.IsLinux() || !File.Exists(tool))
            return;
        // Many systems let a process be looked into by its parents alone.
        _ = prctl(SetTracer, -1);
        try
        {
            var start = new ProcessStartInfo(tool, ["--crashreportonly", "--name", file, $"{Environment.ProcessId}"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            };
            using var report = Process.Start(start);
            report?.WaitForExit();
        }
        catch (Win32Exception)
        {
            // The report goes without.
        }
        _ = prctl(SetTracer, 0);
    }

    [DllImport("libc")]
    private static extern int prctl(int option, nint argument);
}
