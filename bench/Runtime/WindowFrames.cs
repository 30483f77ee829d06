/*
 * Counts how many frames a second the window can show with the field that BattleField.Fill builds,
 * and turns the result into an exit code: 0 from 30 frames a second upwards, otherwise 1. The
 * first 60 frames run before the clock starts, so that start-up work does not weigh on the 200
 * that count.
 */
using System.Diagnostics;
using Vantrel.Runtime.Device;

namespace Vantrel.Bench.Runtime;

/// <summary>Draws the battle field with twelve dolls in the real window and counts the frames that are possible.</summary>
internal static class WindowFrames
{
    private const int Frames = 200, FirstFrames = 60;

    public static int Run()
    {
        using var window = DesktopWindow.Open("Vantrel");
        using var game = new GameRuntime(new Platform { Content = BattleField.Content(), Graphics = new RaylibGraphics() });
        BattleField.Fill();
        for (int i = 0; i < FirstFrames; i++) game.Step();
        using var self = Process.GetCurrentProcess();
        var processor = self.TotalProcessorTime;
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Frames; i++) game.Step();
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // Process keeps values that it has read; Refresh drops them before the second reading.
        self.Refresh();
        // Sums all threads, so it can exceed the time on the clock: 200 frames in 4 s with 6 s of
        // processor time print 50 frames a second and 30 ms each.
        double busy = (self.TotalProcessorTime - processor).TotalSeconds;
        Console.WriteLine(FormattableString.Invariant(
            $"{Frames / seconds:0} frames a second, {busy / Frames * 1000:0} ms of processor time for each, on {Environment.ProcessorCount} processors"));
        return Frames / seconds >= 30 ? 0 : 1;
    }
}
