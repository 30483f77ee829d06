namespace Vantrel.Server;

/// <summary>Drawing lots.</summary>
internal static class Chance
{
    /// <summary>The index of one of the odds, each as likely as it is large.</summary>
    public static int Weighted(this Random random, IReadOnlyList<int> odds)
    {
        int lot = random.Next(odds.Sum());
        int index = 0;
        while (lot >= odds[index])
        {
            lot -= odds[index];
            index++;
        }
        return index;
    }
}
