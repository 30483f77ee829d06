/*
 * Holds a doll's skills and their remaining turns of rest in two lists that share one index.
 * Restoring, reducing and resetting the rest go through ChangeRecast, which raises one callback if
 * any value changed. That callback does not itself refresh the stored CanUseSkill, which follows
 * at the next UpdateCanUseSkill.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A doll's active skills and the turns that each of them still rests.</summary>
public abstract class SkillComponent_Doll : ActiveSkillComponent
{
    private readonly List<Skill_ActiveQuest> mSkillList = [];
    private readonly List<int> mRecastList = [];

    public Action<SkillComponent_Doll>? OnRecastTurnChangedCallback;

    protected SkillComponent_Doll(BattleCharacter character, StaticBattleComponentData_Skill_Doll staticData)
        : base(character, staticData)
    {
        SkillStatusList = [.. staticData.ActiveSkillInformationList.Select(status => (DollActiveSkillStatus)status)];
        for (int i = 0; i < staticData._SkillParameterListCount; i++)
        {
            var parameter = staticData.Get_SkillParameter(i);
            mSkillList.Add(new(BattleManager.Instance.GetSkillData<SkillData_QuestSkill>(parameter.SkillId), parameter.Level));
            // Each skill gets its entry at the same index and starts at 0, ready for use.
            mRecastList.Add(0);
        }
    }

    public List<DollActiveSkillStatus> SkillStatusList { get; set; }

    public override SkillBase GetSkill(int index) => mSkillList[index];

    public override int GetSkillCount() => mSkillList.Count;

    public override IReadOnlyList<int> GetRecastList() => mRecastList;

    /// <summary>Restores saved turns of rest, none longer than its skill allows.</summary>
    public override void ApplyRecastList(IReadOnlyList<int> list) =>
        ChangeRecast(index => index < list.Count ? Math.Clamp(list[index], 0, mSkillList[index].RecastTime) : mRecastList[index]);

    /// <summary>
    /// Rest stops at 0: with 3 turns left, reducing by 2 twice gives 1 and then 0.
    /// </summary>
    public void ReduceRecast(int turns) => ChangeRecast(index => Math.Max(mRecastList[index] - turns, 0));

    /// <summary>The skill was used and has to rest.</summary>
    public void ResetRecast(int used) => ChangeRecast(index => index == used ? mSkillList[index].RecastTime : mRecastList[index]);

    /// <summary>
    /// Writes to the list directly, so OnRecastTurnChangedCallback is not raised.
    /// </summary>
    public void Debug_ClearRecastTurn()
    {
        for (int i = 0; i < mRecastList.Count; i++)
            mRecastList[i] = 0;
    }

    /// <summary>
    /// One rested skill is enough. A missing input gate counts as closed, as the pattern does not
    /// match null.
    /// </summary>
    protected override bool GetCanUseSkill() =>
        mRecastList.Contains(0) && CanAcceptSkillInput is { Value: true } && base.GetCanUseSkill();

    private void ChangeRecast(Func<int, int> change)
    {
        bool changed = false;
        for (int i = 0; i < mRecastList.Count; i++)
        {
            // The old value is still in the list while the new one is worked out and compared, so
            // the write must come last.
            int turns = change(i);
            changed |= turns != mRecastList[i];
            mRecastList[i] = turns;
        }
        if (changed)
            OnRecastTurnChangedCallback?.Invoke(this);
    }
}
