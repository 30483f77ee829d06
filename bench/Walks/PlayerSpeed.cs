/*
 * Runs the test program's tapper with a fixed seed, reads all it prints, and passes when the game
 * time it reports is at least thirty times the processor time.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Vantrel.Bench.Walks;

/// <summary>How much faster than real time the test player gets through the menus.</summary>
internal static class PlayerSpeed
{
    private const double LeastSpeed = 30;

    public static bool Run()
    {
        using var tapper = Process.Start(
            new ProcessStartInfo("./test", "tapper --taps 10000 --seed 1") { RedirectStandardOutput = true }
        )!;
        string report = tapper.StandardOutput.ReadToEnd();
        var times = Regex.Match(report, @"(\d+) seconds of game time in ([\d.]+) of processor time");
        if (!times.Success)
        {
            Console.Error.WriteLine("The tapper did not play.");
            return false;
        }
        // 600 seconds of game time in 15.0 of processor time give a speed of 40, which passes.
        double speed = double.Parse(times.Groups[1].Value) / double.Parse(times.Groups[2].Value);
        Console.WriteLine($"{times.Value}: {speed:F0} times real time");
        return speed >= LeastSpeed;
    }
}
