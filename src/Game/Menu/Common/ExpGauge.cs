namespace Menu;

/// <summary>How full the bar of experience is, of dolls and films alike.</summary>
public static class ExpGauge
{
    /// <summary>Full stays full once there is no further level.</summary>
    public static (int Value, int Maximum) Of(int level, int highestLevel, int points, IEnumerable<int> needed) =>
        level >= highestLevel ? (1, 1) : (points, needed.ElementAtOrDefault(level));
}
