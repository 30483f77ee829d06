namespace Menu;

/// <summary>How full the bar of a doll's closeness is.</summary>
public static class ClosenessGauge
{
    public const int Full = PointsPerLevel - 1;

    private const int PointsPerLevel = 100;

    /// <summary>It goes on filling at the highest level, up to the last point.</summary>
    public static int Of(int points) => points % PointsPerLevel;
}
