/*
 * Gives the values in the SharedData stores their integer keys. Every field runs its own name, or
 * a text given in its place, through Key when its class is initialised, so its place in the list
 * has no effect. A key tells neither the store nor the type of its value: writer and reader must
 * agree on both. The in-memory stores take any object, the saved ones only int, float, string and
 * byte arrays, under the key's decimal digits. The string overloads of SharedData hash with
 * NameHash.Of instead and may miss these entries.
 */
using System.Runtime.CompilerServices;

namespace GameEngine.SharedData;

/// <summary>
/// The keys of every saved and handed-over value, each made from its own name. A changed name, be it misspelt, loses
/// what players have saved under it.
/// </summary>
public abstract class SharedDataKey
{
    /// <summary>
    /// SceneInitializationData puts the BinarizedData for the next scene under this key in
    /// RuntimeData and reads it back with null as the default. Reading does not remove it, so the
    /// same set-up is found again until another Set replaces it or the entry is deleted.
    /// </summary>
    public static readonly int StageInitializeData = Key();
    public static readonly int StageInitializeData2 = Key();
    public static readonly int DamageEffectData = Key();
    public static readonly int DamageProtectionOn = Key();
    public static readonly int WaveCountEffectMax = Key();
    public static readonly int WaveCountEffectCount = Key();
    public static readonly int DamageEffectType = Key();
    public static readonly int IsCoreMode = Key();
    public static readonly int SpecialBoneKey = Key();
    public static readonly int GvgScorePoint = Key();
    public static readonly int GvgPersonalScore = Key();
    public static readonly int GvgMyTeamName = Key();
    public static readonly int GvgOpponentTeamName = Key();
    public static readonly int PlayerName = Key();
    public static readonly int GvgBattleWin = Key();
    public static readonly int GvgKillCount = Key();
    public static readonly int GvgAttackCount = Key();
    public static readonly int GvgTeamName = Key();
    public static readonly int GvgOrderIndex = Key();
    public static readonly int GvgTeamId = Key();
    public static readonly int AdventureInitializeData = Key();
    public static readonly int GvgTeamNameList = Key();
    public static readonly int GvgOrderIndexList = Key();
    public static readonly int GvgTeamIdList = Key();
    public static readonly int TotalDamage = Key();
    public static readonly int DamageResultDataList = Key();
    public static readonly int ArtEffectResultDataList = Key();
    public static readonly int GvgAttackResultData = Key();
    public static readonly int LinkResultData = Key();
    public static readonly int NormalAttackData = Key();
    public static readonly int DuelPrepareInfo = Key();
    public static readonly int DuelBeginInfo = Key();
    public static readonly int DuelCoreInfo = Key();
    public static readonly int GvgTutorialEnable = Key();
    public static readonly int GvgTutorialNextLevel = Key();
    public static readonly int DynamicStageInitializeData = Key();
    public static readonly int SystemInitialized = Key();
    public static readonly int MusicVolume = Key();
    public static readonly int SoundEffectVolume = Key();
    public static readonly int VoiceVolume = Key();
    public static readonly int StampList = Key();
    public static readonly int StampOffset = Key();
    public static readonly int QuestMissionData = Key();
    /// <summary>
    /// Read from the SaveData store, which holds byte arrays as Base64 text.
    /// SceneInitializationData takes it together with QuestStaticDataOffset and passes both to
    /// QuestBattleInitializeData. Missing entries give an empty array and offset 0 there, which is
    /// why the caller must know beforehand that a battle can be resumed.
    /// </summary>
    public static readonly int QuestStaticData = Key();
    public static readonly int QuestStaticDataOffset = Key();
    public static readonly int QuestStaticDataChecksum = Key();
    public static readonly int QuestDynamicData = Key();
    public static readonly int QuestSaveDataVersion = Key();
    public static readonly int IsQuestSaveDataEnable = Key();
    public static readonly int ArchiveDetailReturnData = Key();
    public static readonly int ArchiveChapterList = Key();
    public static readonly int ArchiveChapter = Key();
    public static readonly int ArchiveIconListTab = Key();
    public static readonly int ArchiveStoryScroll = Key();
    public static readonly int ArchiveGlossaryScroll = Key();
    public static readonly int AppReviewPopupData = Key();
    public static readonly int ClubGetData = Key();
    public static readonly int ClubInfoData = Key();
    public static readonly int ClubMemberListData = Key();
    public static readonly int ClubSelfData = Key();
    public static readonly int MallSceneData = Key();
    public static readonly int QuestResult_StoryId = Key();
    public static readonly int ActiveDollList = Key();
    public static readonly int ActiveDoll = Key();
    public static readonly int ActiveSkill = Key();
    public static readonly int DuelSpeed = Key();
    public static readonly int GvgIsAutoEnable = Key();
    public static readonly int QuestIsAutoEnable = Key();
    /// <summary>
    /// The spelling is part of the key, because Key receives "QuestBatleSpeed" exactly so. Renaming
    /// the field alone would hash another text, and a value stored earlier would no longer be
    /// found. A rename that keeps the value has to pass the old text, as in Key("QuestBatleSpeed").
    /// </summary>
    public static readonly int QuestBatleSpeed = Key();
    public static readonly int ChainCharacterList = Key();
    public static readonly int DuelTarget = Key();
    public static readonly int DuelTargetDollList = Key();
    public static readonly int StoreTargetPlayer = Key();
    public static readonly int StackedDynamicData = Key();
    public static readonly int IsEnableOnomatopoeia = Key();
    public static readonly int IsEnableMiniCutin = Key();
    public static readonly int CameraViewIndex = Key();
    public static readonly int SelectTargetType = Key();
    public static readonly int IsResumeOnRecoveryCompleted = Key();
    public static readonly int DisplayTacticsCutin = Key();
    public static readonly int EditTypeCode = Key();
    public static readonly int DevidedProcessedDamage = Key();
    public static readonly int PlaySkillId = Key();
    public static readonly int DollRarity = Key();
    public static readonly int BurstDollId = Key();
    public static readonly int EnhanceFilmUserId = Key();
    public static readonly int TutorialAdventureNameList = Key();
    public static readonly int TutorialProcess = Key();
    public static readonly int ServerId = Key();
    public static readonly int Token = Key();
    public static readonly int StartUpData = Key();
    public static readonly int TutorialProgress = Key();
    public static readonly int UserName = Key();
    public static readonly int GuildName = Key();
    public static readonly int AssetBundleVersion = Key();
    public static readonly int ViewGachaHistory = Key();
    public static readonly int ViewClubJoinMemberList = Key();
    public static readonly int OpenContestInfo = Key();
    public static readonly int InGvgTutorialPractice = Key();
    public static readonly int RefineValue = Key();
    public static readonly int SortValue = Key();
    /// <summary>
    /// Passes the name of the next field, so EventQuest and QuestReturnEventScene hash the same
    /// text and are one key. In the same store a Set through either replaces what the other wrote,
    /// and a DeleteKey through either removes it for both.
    /// </summary>
    public static readonly int EventQuest = Key("QuestReturnEventScene");
    public static readonly int QuestReturnEventScene = Key();
    public static readonly int CountUpDamage = Key();
    public static readonly int AvatarPartsInfo = Key();

    /// <summary>
    /// The compiler fills in the member whose initialiser makes the call: ServerId = Key() becomes
    /// Key("ServerId"). The call must therefore stand in the field's own initialiser; from a helper
    /// method the name would be the helper's, and the fields using it would all share one key. The
    /// result is computed at run time, so the keys are not constants and cannot serve as case
    /// labels.
    /// </summary>
    private static int Key([CallerMemberName] string name = "") => NameHash.Key(name);

    /// <summary>The player's options, notification switches and places in lists.</summary>
    public abstract class SaveData
    {
        /// <summary>
        /// The caller's name does not include the nested class, so the prefix is written out here,
        /// while Push_recoveryAp below hashes just "Push_recoveryAp". A field added here under a
        /// name that the outer class also uses would get the same key, unless it passes a text of
        /// its own. Nor does this class choose the store: callers still have to go to
        /// SharedDataManager.SaveData.
        /// </summary>
        public static readonly int GraphicQuality = Key("SaveData_GraphicQuality");
        public static readonly int ReadChatlogCount = Key("SaveData_ReadChatlogCount");
        public static readonly int Push_recoveryAp = Key();
        public static readonly int Push_openAstro = Key();
        public static readonly int Push_invitePark = Key();
        public static readonly int Push_notice = Key();
        public static readonly int Push_present = Key();
        public static readonly int ChatOn_TimeStamp = Key();
        public static readonly int ChatDisplay_Stamp = Key();
        public static readonly int ChatDisplay_SpeakerName = Key();
        public static readonly int AstroDisplay_MyState = Key();
        public static readonly int AstroDisplay_MyTeamState = Key();
        public static readonly int AstroDisplay_EnemyState = Key();
        public static readonly int AstroDisplay_SystemInfo = Key();
        public static readonly int ParkDisplay_SystemInfo = Key();
        public static readonly int QuestSceneData = Key();
        public static readonly int QuestMemoryScrollPosition = Key();
        public static readonly int QuestWeekScrollPosition = Key();
        public static readonly int QuestResult = Key();
        public static readonly int EventCommonData = Key();
    }
}
