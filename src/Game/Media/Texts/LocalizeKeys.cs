/*
 * Declares keys of the text table, one enumeration to a category. DisplayTextFile finds an
 * enumeration by its name, the category followed by LocalizeKey, and makes a row as long as its
 * Number; the value of a key is its place in that row. Hence the values run from 0 without gaps
 * and Number closes each list. DisplayText.Of unboxes a key as an int, so the underlying type must
 * stay the default one. A new key also needs its line in the display texts, or reading them throws
 * a FatalException.
 */
namespace Vantrel.Localize;

/// <summary>The texts of the archive's pages.</summary>
public enum ArchiveLocalizeKey
{
    DetailButtonCaption,
    ExitButtonCaption,
    ArchiveTopTitle,
    ArchiveDetailIntroduction,
    ArchiveDetailProfile,
    ArchiveDetailStory,
    ArchiveDetailVoice,
    /// <summary>
    /// DisplayTextFile matches names letter by letter, case included, so this spelling must also be
    /// the one in the display texts; a rename has to change both.
    /// </summary>
    ArchiveDetailProfileCharacterDesctiption,
    ArchiveDetailProfileBirthday,
    ArchiveDetailProfileGender,
    ArchiveDetailProfileAge,
    ArchiveDetailProfileHeight,
    ArchiveDetailProfileHobby,
    ArchiveDetailProfilePersonality,
    ArchiveDetailProfileSpecialSkill,
    ArchiveDetailProfileDream,
    ArchiveDetailProfileWeapon,
    ArchiveDetailProfileSecret,
    ArchiveDetailProfileFavoriteFood,
    ArchiveDetailProfileHatedFood,
    ArchiveDetailProfileDebriHabitat,
    ArchiveDetailProfileDebriRisk,
    ArchiveDetailProfileDebriFullLength,
    ArchiveDetailProfileDebriBirthplace,
    Archive3DWait,
    Archive3DAttack1,
    Archive3DAttack2,
    Archive3DAttack3,
    Archive3DSkill,
    Archive3DWin,
    ArchiveDamage,
    ArchiveIntroduction,
    ArchiveGacha,
    ArchiveAcquisitionGacha,
    ArchiveLogin,
    ArchiveComeback,
    ArchiveLevelup,
    ArchiveEnhancementMax,
    ArchiveIntimateness1,
    ArchiveIntimateness2,
    ArchiveMeal,
    ArchiveMealFavorite,
    ArchiveAwakening,
    ArchiveGentotsu,
    ArchiveGentotsu4,
    ArchiveDetailProfileJob,
    /// <summary>
    /// 46, as the keys above run from 0 to 45. A key placed after this one would get 47, beyond the
    /// end of the row, and its text would be refused.
    /// </summary>
    Number,
}

/// <summary>The texts of the lines of a doll's profile.</summary>
public enum ArchiveDollProfileLocalizeKey
{
    /// <summary>
    /// Enumerations may share names, as the type of the key picks the row: Gender is 1 here but 0
    /// in ArchivePersonProfileLocalizeKey. A bare number must not be carried from one to the other.
    /// </summary>
    Race,
    Gender,
    Birthday,
    Age,
    Birthplace,
    Height,
    Weapon,
    Job,
    Hobby,
    Personality,
    Dream,
    FavoriteFood,
    HatedFood,
    Secret,
    Number,
}

/// <summary>The texts of the lines of a person's profile.</summary>
public enum ArchivePersonProfileLocalizeKey
{
    /// <summary>
    /// There is no Race or Weapon here, so the doll's numbers are one higher up to Height and two
    /// higher from Job on: Secret is 13 there and 11 here.
    /// </summary>
    Gender,
    Birthday,
    Age,
    Birthplace,
    Height,
    Job,
    Hobby,
    Personality,
    Dream,
    FavoriteFood,
    HatedFood,
    Secret,
    Number,
}

/// <summary>The texts of the lines of an enemy's profile.</summary>
public enum ArchiveEnemyProfileLocalizeKey
{
    Habitat,
    Risk,
    Race,
    FullLength,
    Number,
}

/// <summary>The texts of battles.</summary>
public enum BattleLocalizeKey
{
    SkillLockedDescription,
    /// <summary>
    /// 1: the row has a single slot, which one line under the heading [Battle] fills.
    /// </summary>
    Number,
}

/// <summary>The texts of the chat channels.</summary>
public enum ChatLocalizeKey
{
    BattleInformationName,
    ClubInformationName,
    ChatLogName,
    SelfHistoryName,
    HistoryName,
    GuildChatName,
    AstroChatName,
    UnjoinedClubName,
    Number,
}

/// <summary>The texts of the story scenes.</summary>
public enum AdventureLocalizeKey
{
    UpperDot,
    ArchiveTermOpen,
    ArchiveTermClose,
    DefaultUserName,
    Number,
}

/// <summary>The texts of the developers' chat commands.</summary>
public enum DebugLocalizeKey
{
    /// <summary>
    /// An ordinary key at 0 despite its name: it takes the first slot, so the display texts need a
    /// line for it.
    /// </summary>
    None,
    Common_AllItems,
    Common_Item,
    Common_Reset,
    Common_AllDolls,
    Common_Doll,
    Common_AllAvaters,
    Common_Avater,
    Common_Money,
    Common_GameMoney,
    Common_AllDollLvMax,
    Common_DollLvMax,
    Common_AllDollFriendshipMax,
    Common_DollFriendshipMax,
    Common_PlayerLvMax,
    Common_PlayerLv,
    Common_ClearStory,
    Common_AllArchive,
    Quest_Clear,
    Quest_Dead,
    Quest_BurstMax,
    Quest_SkillMax,
    Number,
}

/// <summary>The texts of the walkable rooms.</summary>
public enum FreeRunLocalizeKey
{
    Cancel,
    Notice,
    /// <summary>
    /// Message_Error, Message_EntryLimit and Message_Leave also stand in LobbyLocalizeKey. Each
    /// heading needs its own lines; a text under [Lobby] does not fill a slot of this row.
    /// </summary>
    Message_Error,
    Message_MaxCheersCount,
    Message_EntryLimit,
    Message_TimeOut,
    Message_Leave,
    Number,
}

/// <summary>The texts of the lobby.</summary>
public enum LobbyLocalizeKey
{
    Lobby,
    Cancel,
    IntermediatePark,
    AdvancedPark,
    Follow,
    MutualFollow,
    Call,
    Calling,
    Level,
    Move,
    Notice,
    List,
    Piece,
    Create,
    CreateVipRoom,
    ToVipRoom,
    LoginMutualFollow,
    NoLoginMutualFollow,
    CallingMutualFollow,
    NoCallingMutualFollow,
    Message_Error,
    Message_PlayMoneyWheel,
    Message_PlayCollectionStation,
    Message_GetTicket,
    Message_VipRoomKeyCount,
    Message_RemainingTimeVipRoom,
    Message_EntryLimit,
    Message_Leave,
    Message_VipRoomTimeLimit,
    Message_Followed,
    Message_Called,
    Message_CallCanceled,
    Message_CreateVipRoom,
    Message_MoveVipRoom,
    /// <summary>
    /// 34. A key inserted higher up renumbers those below it, but the display texts need only its
    /// own new line, since they hold names and not numbers.
    /// </summary>
    Number,
}

/// <summary>The texts of the guild battle's menus.</summary>
public enum ArenaLocalizeKey
{
    AreanaRankingTabTitle,
    AreanaGameResultTabTitle,
    Number,
}

/// <summary>The texts of the guild battle's rankings.</summary>
public enum GvgResultLocalizeKey
{
    BreakRanking,
    ActionRanking,
    SupportRanking,
    TotalRanking,
    Number,
}

/// <summary>The texts of the error popups.</summary>
public enum ErrorPopupLocalizeKey
{
    CloseButtonText,
    CommErrorMain,
    CommErrorExtent,
    CommErrorCloseButtonText,
    CommErrorRetryButtonText,
    VersionErrorMain,
    VersionErrorExtent,
    UserErrorMain,
    UserErrorExtent,
    AssetVersionErrorMain,
    AssetVersionErrorExtent,
    ResumeQuestMain,
    ResumeQuestExtent,
    ResumeQuestAbortButtonText,
    ResumeQuestResumeButtonText,
    GachaNoticeMain,
    GachaNoticeExtent,
    GachaNoticeOKButtonText,
    ChargeLimitErrorMain,
    ChargeLimitErrorExtent,
    ItemExpiredErrorMain,
    ItemExpiredErrorExtent,
    OK,
    /// <summary>
    /// 23 here, 1 in LobbyLocalizeKey and 0 in FreeRunLocalizeKey, with a text for each.
    /// </summary>
    Cancel,
    Yes,
    No,
    DownloadErrorMain,
    DownloadErrorExtent,
    DownloadStorageErrorMain,
    DownloadStorageErrorExtent,
    DownloadSizeNoticeTitle,
    DownloadSizeNoticeMain,
    DownloadSizeNoticeExtent,
    /// <summary>
    /// A key apart from DownloadSizeNoticeExtent: without a line of its own, reading fails rather
    /// than falling back on the text of the shorter name.
    /// </summary>
    DownloadSizeNoticeExtent_noBG,
    SocketDisconnect,
    GvgTimeOut,
    Number,
}

/// <summary>The texts of the club.</summary>
public enum ClubObjectLocalizeKey
{
    EquipmentCheckTitle,
    EquipmentCheckText,
    EquipmentResultTitle,
    EquipmentResultText,
    EquipmentExceptionCheckTitle,
    EquipmentExceptionCheckText,
    EquipmentExceptionResultTitle,
    EquipmentExceptionResultText,
    ClubObjectRankUp,
    InvestmentCheckTitle,
    InvestmentCheckText,
    InvestmentResultTitle,
    InvestmentResultText,
    ObjeectEffect,
    BuyCheckTitle,
    BuyCheckText,
    BuyResultTitle,
    BuyResultText,
    RankAndRanking,
    WinLose,
    MemberCount,
    UserIDInputWord,
    ScountUpdate,
    ScountStart,
    ScountStop,
    LastLoginDate,
    LastLoginDateFormat,
    ScountStopCheckText,
    ScountStopResultText,
    Scount,
    ScountConfirmText,
    ScountText,
    ClubNameInputWord,
    RankFormat,
    ClubSearchApplyCheckTitle,
    ClubSearchApplyCheckText,
    ClubSearchApplyResultTitle,
    ClubSearchApplyResultText,
    Number,
}

/// <summary>The texts of the mall.</summary>
public enum MallLocalizeKey
{
    /// <summary>
    /// The prefix is simply part of the name: the line under [Mall] begins with
    /// Salon_DressUpTitle=, and Salon is no heading.
    /// </summary>
    Salon_DressUpTitle,
    Salon_Tops,
    Salon_Bottoms,
    Salon_Voice,
    Salon_Hair,
    Salon_HairColor,
    Salon_Face,
    Salon_FaceColor,
    Salon_DressUpCheckTitle,
    Salon_DressUpCheckText,
    Salon_DressUpResultTitle,
    Salon_DressUpResultText,
    Salon_HairColorPopupTitle,
    Salon_FaceColorPopupTitle,
    Salon_PopupBack,
    Salon_Back,
    Salon_DressUpFinish,
    Number,
}

/// <summary>The texts of the title's menu.</summary>
public enum TitleSceneMenuLocalizeKey
{
    RefreshAssetTitle,
    RefreshAssetMain,
    RefreshAssetExtent,
    RefreshAssetOKButtonText,
    RefreshAssetNoButtonText,
    RefreshAssetFinish,
    DownloadAllAssetsTitle,
    DownloadAllAssetsMain,
    DownloadAllAssetsExtent,
    DownloadAllAssetsYesButtonText,
    DownloadAllAssetsNoButtonText,
    AssetVersionChangedMain,
    AssetVersionChangedExtent,
    AssetVersionChangedStartButtonText,
    PlayOPMovieMain,
    PlayOPMovieExtent,
    PlayOPMovieYesButtonText,
    PlayOPMovieCancelButtonText,
    ConfirmQuitTitle,
    ConfirmQuitMain,
    ConfirmQuitExtent,
    ConfirmQuitYesButtonText,
    ConfirmQuitNoButtonText,
    ConfirmGotoStoreTitle,
    ConfirmGotoStoreMain,
    ConfirmGotoStoreExtent,
    ConfirmGotoStoreButtonText,
    /// <summary>
    /// 27, so Finished looks through slots 0 to 26 and names the first empty one; a second gap
    /// shows only once that one is filled.
    /// </summary>
    Number,
}

/// <summary>The texts of rewards that a link brings.</summary>
public enum UrlSchemeRewardLocalizeKey
{
    RewardAtomCampDouble,
    RewardAtomCampNoReward,
    RewardAtomCampMaxReached,
    RewardAtomInviteMySelf,
    RewardAtomInviteAlready,
    RewardAtomInviteEachOther,
    RewardAtomInviteNotExist,
    RewardAtomInviteMax,
    RewardAtomOk,
    RewardAtomInvalid,
    RewardAtomNetError,
    RewardPlayBitOk,
    RewardPlayBitError,
    RewardPlayBitDuplicate,
    RewardPlayBitIgnore,
    RewardPlayBitNetError,
    Number,
}

/// <summary>The texts of the notice that AP is full.</summary>
public enum LocalNotification_ApMaxLocalizeKey
{
    /// <summary>
    /// LocalPushNotificationLocalizeKey lists the values of this enumeration as 0, 1, 2 and 3. The
    /// last is Number, so a walk over the texts has to end one before it.
    /// </summary>
    Normal,
    Nonka,
    Tear,
    Number,
}

/// <summary>The texts of the notice that a guild battle is near.</summary>
public enum LocalNotification_AstroLocalizeKey
{
    /// <summary>
    /// The only text, so the list in LocalPushNotificationLocalizeKey is 0 and 1, of which just 0
    /// has a text.
    /// </summary>
    DJ,
    Number,
}
