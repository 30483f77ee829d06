/*
 * Turns a passive skill record into a skill object: the record's type picks the quest or the enemy
 * branch, which fetches its data by skill id from the BattleManager.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Finds the passive skill that a character's record names.</summary>
public static class PassiveSkillCreator
{
    public static Skill_Passive Create(PassiveSkillData data) =>
        (EPassiveSkillType)data.PassiveType switch
        {
            EPassiveSkillType.Quest => CreateQuestPassiveData(data.SkillId),
            EPassiveSkillType.Enemy => CreateEnemyPassiveData(data.SkillId),
            _ => throw new InvalidDataException($"Passive skill {data.SkillId} is of unknown type {data.PassiveType}."),
        };

    public static Skill_Passive CreateQuestPassiveData(int skillId) =>
        new Skill_QuestPassive(BattleManager.Instance.GetSkillData<SkillData_QuestPassive>(skillId));

    public static Skill_Passive CreateEnemyPassiveData(int skillId) =>
        new Skill_EnemyPassive(BattleManager.Instance.GetSkillData<SkillData_EnemyPassive>(skillId));
}
