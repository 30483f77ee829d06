namespace Vantrel.Records;

/// <summary>A level and the experience gathered within it. The screens predict with the sums that the server does.</summary>
public readonly record struct Experience(int Level, int Exp)
{
    /// <summary>A doll whose bar is exactly full stays on her level. What passes the cap is dropped.</summary>
    /// <param name="needed">By level, what it takes to reach the next.</param>
    public Experience AddToDoll(long amount, int cap, IReadOnlyList<int> needed) =>
        Add(amount, cap, needed, passesFullBars: false);

    /// <summary>A film stays on a full bar only at the level that it began with.</summary>
    public Experience AddToFilm(long amount, int cap, IReadOnlyList<int> needed) =>
        Add(amount, cap, needed, passesFullBars: Exp + amount > needed[Level]);

    private Experience Add(long amount, int cap, IReadOnlyList<int> needed, bool passesFullBars)
    {
        long rest = Exp + amount;
        for (int level = Level; level < cap; level++)
        {
            if (rest < needed[level] || (rest == needed[level] && !passesFullBars))
                return new(level, (int)rest);
            rest -= needed[level];
        }
        return new(Math.Max(Level, cap), 0);
    }
}
