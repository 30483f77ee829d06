namespace Menu;

/// <summary>How full the bars of a doll are. Full stays full once she can grow no further.</summary>
public static class DollGauges
{
    public const int FullCloseness = ClosenessPerLevel - 1;

    private const int ClosenessPerLevel = 100;

    public static int Closeness(int level, int points) =>
        level >= CommonConst.MAX_FRIEND_SHIPLEVEL_COUNT ? FullCloseness : points % ClosenessPerLevel;

    public static (int Value, int Maximum) Exp(int level, int highestLevel, int points, IEnumerable<int> needed) =>
        level >= highestLevel ? (1, 1) : (points, needed.ElementAtOrDefault(level));
}
