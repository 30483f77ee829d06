namespace Menu;

/// <summary>How full the bars of a doll are, and that of a film.</summary>
public static class DollGauges
{
    public const int FullCloseness = ClosenessPerLevel - 1;

    private const int ClosenessPerLevel = 100;

    /// <summary>It goes on filling at the highest level, up to the last point.</summary>
    public static int Closeness(int points) => points % ClosenessPerLevel;

    /// <summary>Full stays full once there is no further level.</summary>
    public static (int Value, int Maximum) Exp(int level, int highestLevel, int points, IEnumerable<int> needed) =>
        level >= highestLevel ? (1, 1) : (points, needed.ElementAtOrDefault(level));
}
