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

    private const int MinutesOfAStretch = 20;
    private const int Stretches = 6;

    /// <summary>By so much two hours of play differ that hold the same.</summary>
    private const double Noise = 1.03;

    public static bool Run(int seed)
    {
        using var window = DesktopWindow.Open("Vantrel");
        var graphics = new SparingGraphics(ShowsEvery, smoothing: null);
        using var player = Player.InWindow(graphics, new SystemAudio(), "veteran", seed);
        var tapper = new Tapper(player, seed, restarts: false);
        Console.WriteLine("| Minutes of game time | Taps | Memory, mean | at most | Objects, least | Textures, mean |");
        Console.WriteLine("|--:|--:|--:|--:|--:|--:|");
        var stretches = new List<Moment>[Stretches];
        for (int i = 0; i < Stretches; i++)
        {
            List<Moment> held = [];
            stretches[i] = held;
            int minutes = (i + 1) * MinutesOfAStretch;
            while (player.Played.TotalMinutes < minutes)
            {
                TapOnce(tapper);
                held.Add(new(Sight.Scene, Environment.WorkingSet >> 20, GC.GetTotalMemory(false) >> 20, graphics.TextureCount));
            }
            Console.WriteLine(
                $"| {minutes} | {tapper.Taps} | {held.Average(now => now.All):0} MB | {held.Max(now => now.All)} MB "
                    + $"| {held.Min(now => now.Objects)} MB | {held.Average(now => now.Textures):0} |"
            );
        }
        double growth = Growth([.. stretches[1], .. stretches[2]], [.. stretches[4], .. stretches[5]]);
        Console.WriteLine($"The same scenes hold {growth - 1:+0.0 %;-0.0 %} in the second hour.");
        return stretches[2].Average(now => now.All) < MostMegabytes && growth <= Noise;
    }

    /// <summary>
    /// What the later moments hold for each megabyte of the earlier ones. A club's room holds 150 MB more than a list of dolls, and
    /// the tapper goes where he likes, so each scene is compared with itself.
    /// </summary>
    private static double Growth(List<Moment> earlier, List<Moment> later)
    {
        var scenes = earlier
            .GroupBy(now => now.Scene)
            .Join(
                later.GroupBy(now => now.Scene),
                before => before.Key,
                after => after.Key,
                (before, after) =>
                    (
                        Weight: Math.Min(before.Count(), after.Count()),
                        Before: before.Average(now => now.All),
                        After: after.Average(now => now.All)
                    )
            )
            .ToList();
        return scenes.Sum(scene => scene.Weight * scene.After) / scenes.Sum(scene => scene.Weight * scene.Before);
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

    /// <summary>After a tap; memory in megabytes.</summary>
    private readonly record struct Moment(string Scene, long All, long Objects, int Textures);
}
