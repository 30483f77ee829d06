namespace Menu;

/// <summary>The features that greet the player with a guide page.</summary>
public enum OpenContentsType
{
    Archive,
    ArenaNote,
    EnhanceDoll,
    EnhanceFilm,
    Support,
    Mall,
    Mission,
    MallSlon,
    Quest_Search,
    Quest_Weekly,
    Quest_Pino,
}
