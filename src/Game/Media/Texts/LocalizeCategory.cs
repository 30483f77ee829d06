/*
 * Numbers the rows of the text table; each name before Number, with LocalizeKey appended, must be
 * that of an enumeration of keys.
 */
namespace Vantrel.Localize;

/// <summary>The groups of display texts.</summary>
public enum LocalizeCategory
{
    Archive,
    ArchiveDollProfile,
    ArchivePersonProfile,
    ArchiveEnemyProfile,
    Battle,
    Chat,
    Gvg,
    Adventure,
    Debug,
    FreeRun,
    Lobby,
    Arena,
    GvgResult,
    ErrorPopup,
    ClubObject,
    Mall,
    TitleSceneMenu,
    MiniWindowMessage,
    UrlSchemeReward,
    LocalNotification_ApMax,
    LocalNotification_Astro,
    Number,
}
