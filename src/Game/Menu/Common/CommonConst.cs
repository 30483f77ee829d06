/*
 * Holds plain numbers only, which the compiler copies into the code that uses them.
 */
namespace Menu;

/// <summary>Limits that several menus share.</summary>
public static class CommonConst
{
    public const int MAX_USER_NAME_CHARACTERS = 8;
    public const int MAX_USER_INTRODUCTION_CHARACTERS = 100;
    public const int MAX_CLUB_NAME_COUNT = 8;
    public const int MAX_FRIEND_SHIPLEVEL_COUNT = 3;
}
