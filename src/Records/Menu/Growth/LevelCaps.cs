namespace Vantrel.Records;

/// <summary>The highest levels of dolls and films, which limit breaks raise.</summary>
public static class LevelCaps
{
    public const int MostLimitBreaks = 4;
    public const int Tactics = 3;
    public const int HighestLevel = 99;

    private const int LevelsPerBreak = 10;

    /// <param name="grade">2 to 4.</param>
    public static int Doll(int grade, int limitBreaks) => Math.Min(20 + LevelsPerBreak * (grade + limitBreaks), HighestLevel);

    /// <param name="rarity">1 to 4. A film goes as far as a doll of that grade.</param>
    public static int Film(int rarity, int limitBreaks) => Doll(rarity, limitBreaks);
}
