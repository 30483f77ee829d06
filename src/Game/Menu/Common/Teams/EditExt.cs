namespace Menu;

/// <summary>What a list of dolls is sorted by.</summary>
public enum DollSortType
{
    Rarity,
    Type,
    Level,
    Atk,
    Def,
    Hp,
    Limit,
    Awake,
    DateGet,

    /// <summary>How many there are.</summary>
    Number,
}

/// <summary>What the clothes of a team are sorted by. No list offers <see cref="All"/>, the sum of the values.</summary>
public enum EditAvatarSortType
{
    All,
    Rarity,
    Type,
    Atk,
    Def,
    DateGet,

    /// <summary>How many there are.</summary>
    Number,
}

/// <summary>The same for its films.</summary>
public enum EditFilmSortType
{
    All,
    Rarity,
    Type,
    Level,
    Atk,
    Def,
    Hp,
    Limit,
    DateGet,

    /// <summary>How many there are.</summary>
    Number,
}

/// <summary>What films are sorted by where they are grown or sold.</summary>
public enum FilmSortType
{
    RARITY_HIGH,
    TYPE,
    LEVEL_HIGH,
    ATK_HIGH,
    DEF_HIGH,
    HP_HIGH,
    LIMIT,
    OPTAIN,
}

/// <summary>Which clothes are recommended first: the strongest, or those of the role with the same number.</summary>
public enum RecommendType
{
    Parameter,
    Attack,
    Defense,
    Support,
    Heal,
    Burst,
}

/// <summary>What is to be recommended. Only clothes have priorities to choose from.</summary>
public enum RecommendCategory
{
    Avatar,
    Film,
}

/// <summary>The arrows beside a team.</summary>
public enum ArrowType
{
    left,
    right,
}

/// <summary>What players call roles and sort keys.</summary>
public static class EditExt
{
    private static readonly string[] sRoles = ["ストライク", "ガード", "アシスト", "ヒール", "バースト"];
    private static readonly string[] sDollKeys = ["レアリティ", "属性", "Lv", "ATK", "DEF", "HP", "限界突破", "覚醒", "入手日"];
    private static readonly string[] sAvatarKeys = ["ALL", "レアリティ", "属性", "ATK", "DEF", "入手日"];
    private static readonly string[] sFilmKeys = ["ALL", "レアリティ", "属性", "Lv", "ATK", "DEF", "HP", "限界突破", "入手日"];

    public static string ERoleDisplayName(int role) => sRoles[role - 1];

    public static string DisplayName(this DollSortType type) => sDollKeys[(int)type];

    public static string DisplayName(this EditAvatarSortType type) => sAvatarKeys[(int)type];

    public static string DisplayName(this EditFilmSortType type) => sFilmKeys[(int)type];

    public static string SortTypeConvertByString(this FilmSortType type) => Enum.IsDefined(type) ? sFilmKeys[(int)type + 1] : "";

    public static string RcommendTypeName(this RecommendType type) =>
        type == RecommendType.Parameter ? "パラメータ" : ERoleDisplayName((int)type);
}
