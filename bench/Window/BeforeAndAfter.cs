using System.Diagnostics;

namespace Vantrel.Bench.Window;

/// <summary>
/// Runs the measures of the window with an older build and with this one in turn, so that both meet the same machine.
/// </summary>
internal static class BeforeAndAfter
{
    /// <param name="older">The folder of the older build's benchmarks.</param>
    public static bool Run(string older, IEnumerable<string> measures)
    {
        string before = Path.GetFullPath("artifacts/bench/before");
        string after = Path.GetFullPath("artifacts/bench/after");
        Run(older, "pictures", before);
        Run(AppContext.BaseDirectory, "pictures", after);
        bool isGood = SamplePictures.Compare(before, after);
        foreach (string measure in measures)
        {
            Console.Write($"{measure, -10} before: ");
            Run(older, measure);
            Console.Write($"{measure, -10} after:  ");
            isGood &= Run(AppContext.BaseDirectory, measure);
        }
        return isGood;
    }

    private static bool Run(string build, params string[] arguments)
    {
        using var process = Process.Start("dotnet", [Path.Combine(build, "Vantrel.Bench.dll"), .. arguments]);
        process.WaitForExit();
        return process.ExitCode == 0;
    }
}
