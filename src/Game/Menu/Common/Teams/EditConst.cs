using Vantrel.Records;

namespace Menu;

/// <summary>The teams that can be edited.</summary>
public enum EditType
{
    Quest = 1,
    Gvg = 2,
    Support = 3,
}

/// <summary>The numbers that all team screens share.</summary>
public static class EditConst
{
    public const int DECK_MIN_COUNT = 0;
    public const int DECK_MAX_COUNT = 4;
    public const int DECK_MAX_VIEW = 5;
    public const int DECK_MIN_VIEW = 1;
    public const int HELPER_ID = -1;
    public const int BLANK_ID = 0;
    public const int LOCKED_CODE = -1;
    public const int BLANK_CODE = 0;
    public const int AVATAR_EQUIP_COUNT = 11;
    public const int TACTICS_LEVEL_LIMIT = LevelCaps.Tactics;

    /// <summary>Whether a film counts for more with a doll of its role. It would have its marks, and by this factor.</summary>
    public const bool FILM_BONUS_FLAG = false;
    public const int FILM_BONUS = 1;

    /// <summary>By the number of a final awakening, the steps that must lie behind a doll.</summary>
    public static IReadOnlyDictionary<int, int> DOLL_AWAKE_THRESHOLD { get; } =
        new Dictionary<int, int> { [1] = (int)AwakeCategoryValue.AwakeFirst - 1, [2] = (int)AwakeCategoryValue.AwakeSecond };

    public static IReadOnlyDictionary<string, string> AVATAR_QUALITY { get; } =
        new Dictionary<string, string>
        {
            ["a"] = "普通",
            ["b"] = "良品",
            ["c"] = "優良品",
            ["d"] = "極上品",
        };

    public static IReadOnlyDictionary<string, int> AVATAR_QUALITY_NUM { get; } =
        new Dictionary<string, int>
        {
            ["a"] = 1,
            ["b"] = 2,
            ["c"] = 3,
            ["d"] = 4,
        };

    /// <summary>By a doll's stars, her cap after all limit breaks.</summary>
    public static IReadOnlyDictionary<int, int> MAX_DOLL_LEVEL { get; } =
        Enumerable.Range(2, 3).ToDictionary(stars => stars, stars => LevelCaps.Doll(stars, LevelCaps.MostLimitBreaks));

    /// <summary>The same by a film's rarity.</summary>
    public static IReadOnlyDictionary<int, int> MAX_FILM_LEVEL { get; } =
        Enumerable.Range(1, 4).ToDictionary(rarity => rarity, rarity => LevelCaps.Film(rarity, LevelCaps.MostLimitBreaks));
}
