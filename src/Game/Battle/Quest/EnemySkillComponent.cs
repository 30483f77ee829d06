/*
 * Collects an enemy's active skills from its master data when it is constructed and serves them by
 * position; it refuses skill input and adds nothing of its own when a skill is triggered.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>An enemy's active skills.</summary>
public class EnemySkillComponent : ActiveSkillComponent
{
    private readonly List<SkillBase> mSkillList = [];

    public EnemySkillComponent(BattleCharacter_Enemy enemy, StaticBattleComponentData_Skill data) : base(enemy, data)
    {
        // Entries with id 0 are passed over and the rest close up: ids 5, 0, 7 become indices 0
        // and 1, so an index here can differ from the one in the master data.
        foreach (var skill in enemy.MasterData._SkillListList)
            if (skill.Id != 0) mSkillList.Add(new Skill_Enemy(BattleManager.Instance.GetSkillData<SkillData_EnemySkill>(skill.Id)));
    }

    public override RecordableObject<bool> CanAcceptSkillInput { get; } = new(false);

    public override SkillBase GetSkill(int index) => mSkillList[index];
    public override int GetSkillCount() => mSkillList.Count;

    protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue) { }
}

/// <summary>An active skill of an enemy.</summary>
public class Skill_Enemy(SkillData_EnemySkill data) : Skill_Active(data, 0)
{
    public override int MessageId { get; } = data.MessageId;
}
