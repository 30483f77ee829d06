namespace Vantrel.Server;

/// <summary>Drawing lots.</summary>
internal static class Chance
{
    /// <summary>The index of one of the odds, each as likely as it is large.</summary>
    public static int Weighted(this Random random, IReadOnlyList<int> odds)
    {
        int lot = random.Next(odds.Sum()),
            index = 0;
        while ((lot -= odds[index]) >= 0)
            index++;
        return index;
    }
}
