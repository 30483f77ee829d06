namespace Vantrel.Records;

/// <summary>What growth costs and asks for. The screens and the server both go by this.</summary>
public static class GrowthRules
{
    public const int NoLimitBreakLeft = -1;
    public const int SlotsOfFirstPage = 3;
    public const int MostFilmMaterials = 10;
    public const int MostFilmsInASale = 100;

    private const int LowestGrade = 2;
    private const int HighestGrade = 4;

    /// <summary>By the doll's grade, then by the star's.</summary>
    private static readonly int[][] sStars =
    [
        [3, 2, 1],
        [30, 5, 2],
        [100, 40, 7],
    ];
    private static readonly int[] sMemory = [1, 2, 5, 15];

    /// <summary>How many stars of other dolls break a doll's limit; 0 where there is no such rate.</summary>
    public static int GetCanLimitBreakNeedCount(int grade, int starGrade, int limitBreaks)
    {
        if (grade is < LowestGrade or > HighestGrade)
            return 0;
        return limitBreaks >= LevelCaps.MostLimitBreaks ? NoLimitBreakLeft : sStars[grade - LowestGrade][starGrade - LowestGrade];
    }

    public static int NeedMemoryCount(int filmRarity) => sMemory[filmRarity - 1];

    /// <summary>All slots of her open page are done, and she is close enough.</summary>
    public static bool IsReadyForFinalAwakening(int awakeCount, int closenessLevel) =>
        (AwakeCategoryValue)(awakeCount + 1) switch
        {
            AwakeCategoryValue.AwakeFirst => closenessLevel >= 2,
            AwakeCategoryValue.AwakeSecond => closenessLevel == 3,
            _ => false,
        };
}
