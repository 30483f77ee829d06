using Vantrel.Battle.ActionCommand;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// An enemy's active skills, each with its chance: that grows with every enemy phase and falls back when it is used.
/// </summary>
public class EnemySkillComponent : ActiveSkillComponent
{
    private readonly List<Enemy_Skill> mMasterList;
    private readonly List<Skill_Enemy> mSkillList;
    private readonly List<float> mTriggerRateList;
    private readonly PhaseProviderBase mPhases = ServiceLocator.Require<PhaseProviderBase>();

    public EnemySkillComponent(BattleCharacter_Enemy enemy, StaticBattleComponentData_Skill data)
        : base(enemy, data)
    {
        mMasterList = [.. enemy.MasterData._SkillListList.Where(skill => skill.Id != 0)];
        mSkillList = mMasterList.ConvertAll(skill => new Skill_Enemy(
            BattleManager.Instance.GetSkillData<SkillData_EnemySkill>(skill.Id)
        ));
        mTriggerRateList = mMasterList.ConvertAll(skill => skill.TriggerStart);
        mPhases.OnExitPhaseCallback += OnExitPhase;
    }

    public override RecordableObject<bool> CanAcceptSkillInput { get; } = new(false);

    public override SkillBase GetSkill(int index) => mSkillList[index];

    public override int GetSkillCount() => mSkillList.Count;

    public List<float> GetRateList() => mTriggerRateList;

    public float GetSkillTriggerRate(int index) => mTriggerRateList[index];

    /// <summary>The number of the scripts that show a skill; without one of its own, that of the enemy's family.</summary>
    public int GetCutsceneId(int skillId) =>
        mMasterList.Find(skill => skill.Id == skillId)?.CutsceneId ?? ScriptName.KindOf(_BattleCharacter);

    /// <summary>Skills for which the list has no rate keep theirs.</summary>
    public void ApplyRateList(IReadOnlyList<float> rates)
    {
        for (int i = 0; i < Math.Min(rates.Count, mTriggerRateList.Count); i++)
            mTriggerRateList[i] = Math.Clamp(rates[i], 0, 1);
    }

    protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue)
    {
        mTriggerRateList[index] = mMasterList[index].TriggerReset;
        QuestCommands.Skill(_BattleCharacter, target, mSkillList[index], randomValue);
    }

    protected override void OnDestroy() => mPhases.OnExitPhaseCallback -= OnExitPhase;

    private void OnExitPhase(BattleManager.Phase phase)
    {
        if (phase is not QuestBattleManager.EnemyPhase)
            return;
        for (int i = 0; i < mTriggerRateList.Count; i++)
            mTriggerRateList[i] = Math.Clamp(mTriggerRateList[i] + mMasterList[i].TriggerTurn, 0, 1);
    }
}

/// <summary>An active skill of an enemy.</summary>
public class Skill_Enemy(SkillData_EnemySkill data) : Skill_Active(data, 0)
{
    public override int MessageId { get; } = data.MessageId;
}
