/*
 * Gives each kind of record its own typed way into Copy, which builds a writer for the record and
 * the parts below it. The methods add nothing but a cast, and that throws if the writer is of
 * another kind. VariantOf decides the kind, mostly from the record's runtime type, but for art
 * parameters and enemy voices from the skill or enemy met before them. That owner is remembered
 * within a single call, so what a part becomes can depend on where the copy begins.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

// The same for each part of a set-up alone.
public static partial class QuestDataChanger
{
    public static QuestMissionDataGenerator ChangeMissionMasterData(QuestMissionData data) =>
        (QuestMissionDataGenerator)Copy(data);

    /// <summary>
    /// A wave's enemies are met on the way down and become the owners in turn, so each voice is
    /// matched to its own enemy.
    /// </summary>
    public static WaveDataGenerator ChangeWaveData(WaveData data) => (WaveDataGenerator)Copy(data);

    public static FieldInformationGenerator ChangeFieldData(FieldInformation data) => (FieldInformationGenerator)Copy(data);

    /// <summary>
    /// Drops, tables and items fall to the last case of VariantOf, which keeps their own type, so
    /// they come out alike whether copied alone or within a set-up.
    /// </summary>
    public static DropDataGenerator ChangeDropData(DropData data) => (DropDataGenerator)Copy(data);

    public static DropTableGenerator ChangeDropTable(DropTable data) => (DropTableGenerator)Copy(data);

    public static DropItemGenerator ChangeDropItem(DropItem data) => (DropItemGenerator)Copy(data);

    public static StaticBattleCharacter_PlayerData_QuestGenerator ChangePlayerData(StaticBattleCharacter_PlayerData_Quest data) =>
        (StaticBattleCharacter_PlayerData_QuestGenerator)Copy(data);

    /// <summary>
    /// VariantOf names StaticBattleCharacter_Doll_QuestData for any doll record, whatever its
    /// runtime type, and the cast takes the writer of that kind as a plain doll writer.
    /// </summary>
    public static StaticBattleCharacter_DollDataGenerator ChangeDollData(StaticBattleCharacter_DollData data) =>
        (StaticBattleCharacter_DollDataGenerator)Copy(data);

    public static DollMasterDataGenerator ChangeDollMasterData(DollMasterData data) => (DollMasterDataGenerator)Copy(data);

    public static DriveLaneDataGenerator ChangeDriveLaneData(DriveLaneData data) => (DriveLaneDataGenerator)Copy(data);

    public static DriveDataGenerator ChangeDriveData(DriveData data) => (DriveDataGenerator)Copy(data);

    /// <summary>
    /// The enemy becomes the owner of the voices below it, and VoiceOf picks their kind from the
    /// character type in its id.
    /// </summary>
    public static StaticBattleCharacter_EnemyDataGenerator ChangeEnemyData(StaticBattleCharacter_EnemyData data) =>
        (StaticBattleCharacter_EnemyDataGenerator)Copy(data);

    public static EnemyMasterDataGenerator ChangeEnemyMasterData(EnemyMasterData data) => (EnemyMasterDataGenerator)Copy(data);

    public static Enemy_SkillGenerator ChangeEnemySkill(Enemy_Skill data) => (Enemy_SkillGenerator)Copy(data);

    /// <summary>
    /// A voice copied by itself has no enemy as owner, so it keeps its runtime type. VoiceOf tells
    /// which kind an enemy calls for.
    /// </summary>
    public static EnemyVoiceBaseGenerator ChangeVoiceComponentData(EnemyVoiceBase data) => (EnemyVoiceBaseGenerator)Copy(data);

    /// <summary>
    /// The writer follows the runtime type and not the declared one: an enemy's attack record
    /// passed here is still copied as what it is, and the cast only narrows what the caller sees.
    /// </summary>
    public static StaticBattleComponentData_AttackableGenerator ChangeAttackableComponentData(
        StaticBattleComponentData_Attackable data
    ) => (StaticBattleComponentData_AttackableGenerator)Copy(data);

    public static StaticBattleComponentData_Attackable_EnemyGenerator ChangeAttackableEnemyComponentData(
        StaticBattleComponentData_Attackable_Enemy data
    ) => (StaticBattleComponentData_Attackable_EnemyGenerator)Copy(data);

    public static StaticBattleComponentData_BurstGenerator ChangeBurstComponentData(StaticBattleComponentData_Burst data) =>
        (StaticBattleComponentData_BurstGenerator)Copy(data);

    public static StaticBattleComponentData_DamageableGenerator ChangeDamageableComponentData(
        StaticBattleComponentData_Damageable data
    ) => (StaticBattleComponentData_DamageableGenerator)Copy(data);

    public static StaticBattleComponentData_ChangeableGenerator ChangeChangeableComponentData(
        StaticBattleComponentData_Changeable data
    ) => (StaticBattleComponentData_ChangeableGenerator)Copy(data);

    public static StaticBattleComponentData_SkillGenerator ChangeSkillComponentData(StaticBattleComponentData_Skill data) =>
        (StaticBattleComponentData_SkillGenerator)Copy(data);

    public static StaticBattleComponentData_Skill_DollGenerator ChangeDollSkillComponent(
        StaticBattleComponentData_Skill_Doll data
    ) => (StaticBattleComponentData_Skill_DollGenerator)Copy(data);

    public static SkillParameterGenerator ChangeSkillParameter(SkillParameter data) => (SkillParameterGenerator)Copy(data);

    public static StaticBattleComponentData_StatusGenerator ChangeStatusComponentData(StaticBattleComponentData_Status data) =>
        (StaticBattleComponentData_StatusGenerator)Copy(data);

    public static StaticBattleComponentData_Status_DollGenerator ChangeDollStatusComponentData(
        StaticBattleComponentData_Status_Doll data
    ) => (StaticBattleComponentData_Status_DollGenerator)Copy(data);

    public static PassiveSkillDataGenerator ChangePassiveSkillData(PassiveSkillData data) =>
        (PassiveSkillDataGenerator)Copy(data);

    public static StaticBattleComponentData_PlayerSkillGenerator ChangePlayerSkillComponent(
        StaticBattleComponentData_PlayerSkill data
    ) => (StaticBattleComponentData_PlayerSkillGenerator)Copy(data);

    /// <summary>
    /// Starts below the skill, so no owner is known here, and an art parameter met in this copy
    /// keeps its runtime type. Copy the whole skill where its kind should decide.
    /// </summary>
    public static ArtDataGenerator ChangeArtData(ArtData data) => (ArtDataGenerator)Copy(data);

    /// <summary>
    /// A skill becomes the owner for the art parameters below it. VariantOf tests its class: below
    /// a SkillData_Passive, for one, they turn into ArtParameterRawData_Passive.
    /// </summary>
    public static SkillData_QuestSkillGenerator ChangeQuestSkillData(SkillData_QuestSkill data) =>
        (SkillData_QuestSkillGenerator)Copy(data);

    public static SkillData_EnemySkillGenerator ChangeEnemySkillData(SkillData_EnemySkill data) =>
        (SkillData_EnemySkillGenerator)Copy(data);

    /// <summary>
    /// Matches the first case of VariantOf, so art parameters below this skill become
    /// ArtParameterRawData_PlayerSkill.
    /// </summary>
    public static SkillData_PlayerSkillGenerator ChangePlayerSkillData(SkillData_PlayerSkill data) =>
        (SkillData_PlayerSkillGenerator)Copy(data);

    public static SkillData_QuestBurstGenerator ChangeBurstSkillData(SkillData_QuestBurst data) =>
        (SkillData_QuestBurstGenerator)Copy(data);

    public static SkillData_QuestPassiveGenerator ChangeQuestPassiveSkillData(SkillData_QuestPassive data) =>
        (SkillData_QuestPassiveGenerator)Copy(data);

    public static SkillData_EnemyPassiveGenerator ChangeEnemyPassiveSkillData(SkillData_EnemyPassive data) =>
        (SkillData_EnemyPassiveGenerator)Copy(data);

    /// <summary>
    /// Makes a copy just as the Change methods do. With no skill as owner the runtime type decides,
    /// so the parameter must already be of its particular kind.
    /// </summary>
    public static ArtParameterRawData_ActiveGenerator GetArtParameterRawData_Active(ArtParameterRawData_Active data) =>
        (ArtParameterRawData_ActiveGenerator)Copy(data);

    public static ArtParameterRawData_BurstGenerator GetArtParameterRawData_Burst(ArtParameterRawData_Burst data) =>
        (ArtParameterRawData_BurstGenerator)Copy(data);

    public static ArtParameterRawData_PassiveGenerator GetArtParameterRawData_Passive(ArtParameterRawData_Passive data) =>
        (ArtParameterRawData_PassiveGenerator)Copy(data);

    /// <summary>
    /// The same kind that VariantOf gives a parameter below a SkillData_PlayerSkill, so both ways
    /// lead to the same sort of writer.
    /// </summary>
    public static ArtParameterRawData_PlayerSkillGenerator GetArtParameterRawData_PlayerSkill(
        ArtParameterRawData_PlayerSkill data
    ) => (ArtParameterRawData_PlayerSkillGenerator)Copy(data);
}
