using Vantrel.Runtime.Device;
using Vantrel.Tests;

namespace Vantrel.Bench.Walks;

/// <summary>
/// What the program holds while the random tapper plays one game for two hours of game time, never restarting it.
/// </summary>
internal static class TapperMemory
{
    private const int MostMegabytes = 700;

    /// <summary>
    /// Drawing every frame would take the two hours themselves. One a second brings the pictures to the device.
    /// </summary>
    private const int ShowsEvery = 30;

    /// <summary>Screens differ in what they hold, so the mean of a stretch of play counts.</summary>
    private const int MinutesOfAStretch = 20,
        Stretches = 6;

    /// <summary>By so much two stretches differ that hold the same.</summary>
    private const double Noise = 1.03;

    public static bool Run(int seed)
    {
        using var window = DesktopWindow.Open("Vantrel");
        var graphics = new SparingGraphics(ShowsEvery, smoothing: null);
        using var player = Player.InWindow(graphics, new SystemAudio(), "veteran", seed);
        var tapper = new Tapper(player, seed, restarts: false);
        Console.WriteLine("| Minutes of game time | Taps | Memory, mean | at most | Objects, least | Textures, mean |");
        Console.WriteLine("|--:|--:|--:|--:|--:|--:|");
        List<double> means = [];
        for (int minutes = MinutesOfAStretch; means.Count < Stretches; minutes += MinutesOfAStretch)
        {
            List<(long All, long Objects, int Textures)> held = [];
            while (player.Played.TotalMinutes < minutes)
            {
                TapOnce(tapper);
                held.Add((Environment.WorkingSet >> 20, GC.GetTotalMemory(false) >> 20, graphics.TextureCount));
            }
            means.Add(held.Average(now => now.All));
            Console.WriteLine(
                $"| {minutes} | {tapper.Taps} | {means[^1]:0} MB | {held.Max(now => now.All)} MB "
                    + $"| {held.Min(now => now.Objects)} MB | {held.Average(now => now.Textures):0} |"
            );
        }
        double firstHour = means[Stretches / 2 - 1];
        return firstHour < MostMegabytes && means[^1] <= firstHour * Noise;
    }

    // Faults are ./test tapper's business, and a game that has survived one holds no less.
    private static void TapOnce(Tapper tapper)
    {
        try
        {
            tapper.Play(tapper.Taps + 1);
        }
        catch (WalkFailure failure)
        {
            Console.Error.WriteLine(failure.Fault);
        }
    }
}
