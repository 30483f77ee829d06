/*
 * Turns the arguments of the tapper command into options and splits them into rounds. Parse folds
 * the arguments two by two through Read, beginning with the defaults, so a later pair overrides an
 * earlier one. Rounds then cuts the taps into one record per player, and Command writes such a
 * record back as arguments that Parse understands.
 */
using System.Reflection;

namespace Vantrel.Tests;

/// <summary>What ./test tapper was asked for.</summary>
/// <param name="After">The walk at whose end he takes over; none to begin at the first splash.</param>
internal sealed record TapperOptions(int Taps = 30000, int Seed = 1, string Beginning = "all", MethodInfo? After = null)
{
    private const string Usage = "./test tapper [--taps N] [--each N] [--seed N] [--as new|ready|veteran|all] [--after WALK]";

    private const int SeedStep = 1000;

    private static readonly string[] sBeginnings = ["new", "ready", "veteran"];

    /// <summary>The taps of one player. They do not follow the number of cores, so a command is the same everywhere.</summary>
    public int Each { get; init; } = 10000;

    /// <summary>
    /// The division rounds up, so 25000 taps at 10000 each give rounds of 10000, 10000 and 5000,
    /// with the seeds 1, 1001 and 2001 if the first is 1. A round has no more taps than Each, so
    /// its own command yields a single round with the same seed.
    /// </summary>
    public IEnumerable<TapperOptions> Rounds =>
        from round in Enumerable.Range(0, (Taps + Each - 1) / Each)
        select this with
        {
            Taps = Math.Min(Each, Taps - round * Each),
            Seed = Seed + round * SeedStep,
            Beginning = Beginning == "all" ? sBeginnings[round % sBeginnings.Length] : Beginning,
        };

    public string Command =>
        $"./test tapper --taps {Taps} --each {Each} --seed {Seed} "
        + (After == null ? $"--as {Beginning}" : $"--after {After.DeclaringType!.Name}.{After.Name}");

    /// <summary>Fails with one clear line.</summary>
    public static TapperOptions Parse(string[] arguments) => arguments.Chunk(2).Aggregate(new TapperOptions(), Read);

    /// <summary>
    /// An argument without a partner arrives from Chunk as an array of one, matches no pattern and
    /// fails with the usage.
    /// </summary>
    private static TapperOptions Read(TapperOptions options, string[] pair) =>
        pair switch
        {
            ["--taps", var text] when int.TryParse(text, out int taps) && taps > 0 => options with { Taps = taps },
            ["--each", var text] when int.TryParse(text, out int taps) && taps > 0 => options with { Each = taps },
            ["--seed", var text] when int.TryParse(text, out int seed) => options with { Seed = seed },
            ["--as", ("new" or "ready" or "veteran" or "all") and var beginning] => options with { Beginning = beginning },
            ["--after", var name] => options with { After = FindWalk(name) },
            _ => throw new FormatException($"'{string.Join(' ', pair)}' is not understood: {Usage}"),
        };

    private static MethodInfo FindWalk(string name)
    {
        var walks = typeof(Player)
            .Assembly.GetTypes()
            .Where(type => type.Name.EndsWith("Walks"))
            .SelectMany(type => type.GetMethods())
            .Where(method => method.IsDefined(typeof(FactAttribute)) && method.GetParameters().Length == 0)
            .Where(method => $"{method.DeclaringType!.Name}.{method.Name}".Contains(name, StringComparison.OrdinalIgnoreCase))
            .OrderBy(method => method.Name.Length)
            .ToList();
        // A name that fits several walks still counts if it ends with the shortest method name,
        // which the sort has put first. This comparison minds the case, unlike the search above.
        return walks is [_] || walks is [var first, ..] && name.EndsWith(first.Name)
            ? walks[0]
            : throw new FormatException($"{walks.Count} walks have '{name}' in their names, and it must be one.");
    }
}
