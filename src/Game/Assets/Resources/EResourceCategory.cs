/*
 * Names the numbers of the categories by which ReferenceManager counts the uses of assets. Each
 * number is written out, so a new member can stand anywhere without shifting the others, but it
 * needs a number of its own.
 */
namespace GameEngine.Resource;

/// <summary>Whose assets are counted and released together.</summary>
public enum EResourceCategory
{
    None = 0,

    /// <summary>Those of the scene that is shown.</summary>
    Common = 1,
    MenuArchive = 2,
    MenuArena = 3,
    MenuClub = 4,
    MenuClubTeam = 5,
    MenuEdit = 6,
    MenuEnhance = 7,
    MenuEquip = 8,
    MenuFilm = 9,
    MenuGacha = 10,
    MenuGvgResult = 11,
    MenuLobby = 12,
    MenuMain = 13,
    MenuMall = 14,
    MenuQuest = 15,
    MenuQuestResult = 16,
    MenuSupportEdit = 17,
    QuestBattle = 18,
    GvgBattle = 19,
    MenuUserRegister = 20,
    MenuSellFilm = 21,
    MenuHeader = 22,
    Adventure = 23,
    MenuDoll = 24,
    ObjectCache = 25,
    Chat = 26,
    Event = 27,
    EventRelease = 28,
    EventEventDebrisNest = 29,
}
