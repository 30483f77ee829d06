/*
 * Holds the paths, sheet names and file name patterns for importing skills and arts, and maps a
 * record type to its kind of skill. SkillDataFiles and ESkillDataType are two halves of one table:
 * a row's position in the list is the number of its enum member, and GetSkillDataType relies on
 * that.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>How the data import names the files of skills and arts. Battles do not read them.</summary>
public static class SkillImportConfig
{
    public const string RootPath = "Assets/Vantrel/DynamicAssets/Skill/Resources";
    public const string SkillDataFolderName = "Skill";
    public const string ArtDataFolderName = "Art";
    public const string SkillDataRootPath = $"{RootPath}/{SkillDataFolderName}";
    public const string ArtDataRootPath = $"{RootPath}/{ArtDataFolderName}";
    public const string ArtDataSheetName = "ART";
    /// <summary>
    /// The id is padded to eight digits, so 123 becomes Art_00000123.art_bin; a longer id is
    /// written in full.
    /// </summary>
    public const string ArtDataFileNameFormat = "Art_{0:D8}.art_bin";
    public const string MiniWindowMessageSheetName = "Message";
    public const string MiniWindowMessageDataFileName = "MiniWindowMessage.message_bin";

    /// <summary>By <see cref="ESkillDataType"/>.</summary>
    public static readonly IReadOnlyList<SkillFiles> SkillDataFiles =
    [
        new(typeof(SkillData_QuestSkill), "Quest_Skill", "QuestSkill", "QuestSkill_{0:D4}.quest_skill_bin"),
        new(typeof(SkillData_PlayerSkill), "Player_Skill", "PlayerSkill", "PlayerSkill_{0:D4}.player_skill_bin"),
        new(typeof(SkillData_EnemySkill), "Enemy_Skill", "EnemySkill", "EnemySkill_{0:D4}.enemy_skill_bin"),
        new(typeof(SkillData_QuestBurst), "Quest_Burst", "QuestBurst", "QuestBurst_{0:D4}.quest_burst_bin"),
        new(
            typeof(SkillData_QuestPassive),
            "Quest_Passive",
            "QuestPassiveSkill",
            "QuestPassiveSkill_{0:D4}.quest_passive_skill_bin"
        ),
        new(
            typeof(SkillData_EnemyPassive),
            "Enemy_Passive",
            "EnemyPassiveSkill",
            "EnemyPassiveSkill_{0:D4}.enemy_passive_skill_bin"
        ),
        new(typeof(SkillData_Ability), "Ability", "AbilitySkill", "AbilitySkill_{0:D4}.ability_skill_bin"),
        new(typeof(SkillData_Guild), "Guild", "GuildSkill", "GuildSkill_{0:D4}.guild_skill_bin"),
        new(typeof(SkillData_Tactics), "Tactics", "TacticsSkill", "TacticsSkill_{0:D4}.tactics_skill_bin"),
    ];

    /// <summary>
    /// Members must stand in the order of the rows of SkillDataFiles. Moving or inserting one on
    /// one side only makes GetSkillDataType return a wrong kind without an error.
    /// </summary>
    public enum ESkillDataType
    {
        QuestSkill,
        PlayerSkill,
        EnemySkill,
        QuestBurst,
        QuestPassive,
        EnemyPassive,
        Ability,
        Guild,
        Tactics,
        /// <summary>
        /// Equals 9, the count of the kinds before it, as long as it stays last; it has no row in
        /// SkillDataFiles.
        /// </summary>
        Number,
    }

    /// <summary>
    /// Compares types exactly, so a subclass of a listed record is not found and throws.
    /// SkillData_EnemySkill matches at index 2, which is EnemySkill.
    /// </summary>
    public static ESkillDataType GetSkillDataType(Type recordType)
    {
        for (int i = 0; i < SkillDataFiles.Count; i++)
            if (SkillDataFiles[i].RecordType == recordType)
                return (ESkillDataType)i;
        throw new ArgumentException($"{recordType.Name} is no record of skills.");
    }

    /// <summary>Where the records of one kind of skill come from and go to.</summary>
    public sealed record SkillFiles(Type RecordType, string SheetName, string FolderName, string FileNameFormat);
}
