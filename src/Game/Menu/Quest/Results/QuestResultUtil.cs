namespace Menu;

/// <summary>Where experience stands on a gauge, in per cent. A growth list holds the totals at which the levels begin.</summary>
public static class QuestResultUtil
{
    public static float CalcRatioStartPoint(int exp, IReadOnlyList<int> growth) => Ratio(exp, growth[0], growth[1]);

    /// <summary>A total that ends on a level's border leaves the gauge empty.</summary>
    public static float CalcRatioLastPoint(int exp, IReadOnlyList<int> growth) =>
        Ratio(exp, growth[^2], growth[^1]) is < 100 and var ratio ? ratio : 0;

    /// <summary>The same for a level of which only the need is known.</summary>
    public static float CalcRatio(float exp, float nextExp) => exp > 0 && nextExp > 0 ? exp / nextExp * 100 : 0;

    private static float Ratio(int exp, int from, int to) =>
        exp <= from || to <= from ? 0 : (float)(exp - from) / (to - from) * 100;
}
