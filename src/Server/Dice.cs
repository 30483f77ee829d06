namespace Vantrel.Server;

/// <summary>The chance of a battle or a league. Unlike <see cref="Random"/> it can be stored, and goes on where it was.</summary>
internal sealed class Dice
{
    public ulong State { get; set; }

    /// <summary>From 0 to just below 1.</summary>
    public float Share() => (Next() >> 40) / (float)(1 << 24);

    public bool Comes(float chance) => Share() < chance;

    /// <summary>Both bounds may come.</summary>
    public int Between(int least, int most) => least + (int)(Next() % (ulong)(most - least + 1));

    public T OneOf<T>(IReadOnlyList<T> things) => things[Between(0, things.Count - 1)];

    public List<T> Shuffled<T>(IEnumerable<T> things) => [.. things.OrderBy(_ => Next())];

    // SplitMix64.
    private ulong Next()
    {
        State += 0x9E3779B97F4A7C15;
        ulong bits = State;
        bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
        return bits ^ bits >> 31;
    }
}
