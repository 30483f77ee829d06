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
    public const int HELPER_ID = -1;
    public const int BLANK_ID = 0;
    public const int LOCKED_CODE = -1;
    public const int BLANK_CODE = 0;
    public const int AVATAR_EQUIP_COUNT = 11;
}
