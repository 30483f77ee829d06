/*
 * Gives all skill holders one interface: callers use Trigger, and subclasses do the actual work in
 * OnTriggered and supply the skills by index. A null variant stands in for characters without
 * skills and answers each query with an empty or negative value, so callers need no special case.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The skills that a character can use.</summary>
public abstract class SkillComponent(BattleCharacter character, StaticBattleComponentData_Skill? staticData)
    : BattleCharacterComponent(character),
        INullComponent
{
    public StaticBattleComponentData_Skill? StaticComponentData { get; set; } = staticData;
    public Action<SkillComponent, int>? OnTriggeredCallback;
    public Action<SkillComponent>? OnSkillCountChangedCallback;

    /// <summary>
    /// Missing static data counts as a rate of 0, which adds nothing to the rate of an active
    /// skill.
    /// </summary>
    public float SkillAttackRate => StaticComponentData?.SkillAttackRate ?? 0;

    /// <summary>Closed while the character must not start a skill.</summary>
    public abstract RecordableObject<bool>? CanAcceptSkillInput { get; }
    public abstract bool CanUseSkill { get; }

    public static BattleCharacterComponent Null(BattleCharacter character) => new SkillComponent_Null(character);

    /// <summary>
    /// The subclass acts first, so listeners are told of a skill that has already been triggered.
    /// If OnTriggered throws, they hear nothing.
    /// </summary>
    public void Trigger(BattleCharacter? target, int index, RandomValue randomValue)
    {
        OnTriggered(target, index, randomValue);
        OnTriggeredCallback?.Invoke(this, index);
    }

    public abstract SkillBase? GetSkill(int index);
    public abstract int GetSkillCount();

    /// <summary>The index of the first skill with that id, or -1.</summary>
    public int FindSkill(int skillId)
    {
        // GetSkill may return null; such a place matches no id and is passed over.
        for (int i = 0; i < GetSkillCount(); i++)
            if (GetSkill(i)?.SkillId == skillId)
                return i;
        return -1;
    }

    /// <summary>The turns that each skill still rests.</summary>
    public virtual IReadOnlyList<int> GetRecastList() => [];

    /// <summary>
    /// By default there is no rest to restore, which fits the empty list above. Subclasses that
    /// track rest override both.
    /// </summary>
    public virtual void ApplyRecastList(IReadOnlyList<int> list) { }

    protected abstract void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue);

    private sealed class SkillComponent_Null(BattleCharacter character) : SkillComponent(character, null)
    {
        public override RecordableObject<bool>? CanAcceptSkillInput => null;
        public override bool CanUseSkill => false;

        public override SkillBase? GetSkill(int index) => null;

        public override int GetSkillCount() => 0;

        protected override void OnTriggered(BattleCharacter? target, int index, RandomValue randomValue) { }
    }
}
