namespace Menu;

/// <summary>What a ranking of a guild battle counts.</summary>
public enum GvgResultRankingGenreType
{
    TOTAL_RANKING,
    BREAK_RANKING,
    ACTION_RANKING,
    SUPPORT_RANKING,
}

/// <summary>Whom it ranks: everybody, the own club or the other.</summary>
public enum GvgResultRankingType
{
    TOTAL,
    ALLY,
    ENEMY,
}
