/*
 * Keeps a stored answer to whether the character can use skills and reports each change of it. The
 * answer is recalculated when the character dies, revives, falls asleep, wakes or has its skills
 * blocked or released. A subclass that adds conditions to GetCanUseSkill must call
 * UpdateCanUseSkill when they change.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Skills that the character can use only while it is fit for it.</summary>
public abstract class ActiveSkillComponent : SkillComponent
{
    private bool mCanUseSkill;

    public Action<bool>? OnCanUseSkillChangedCallback;

    protected ActiveSkillComponent(BattleCharacter character, StaticBattleComponentData_Skill? staticData)
        : base(character, staticData) => character.OnInitializedCallback += OnCharacterInitialized;

    public override bool CanUseSkill => mCanUseSkill;

    protected void UpdateCanUseSkill()
    {
        // The new value is stored before the callback runs, so a listener that reads CanUseSkill
        // sees it.
        bool could = mCanUseSkill;
        mCanUseSkill = GetCanUseSkill();
        if (mCanUseSkill != could)
            OnCanUseSkillChangedCallback?.Invoke(mCanUseSkill);
    }

    protected virtual bool GetCanUseSkill()
    {
        var status = GetComponent<StatusComponent>();
        return !GetComponent<DamageableComponent>().IsDead && !status.IsSleep && !status.CanNotUseSkill;
    }

    private void OnCharacterInitialized(BattleCharacter character)
    {
        var damageable = GetComponent<DamageableComponent>();
        damageable.OnCharacterDeadCallback += _ => UpdateCanUseSkill();
        damageable.OnCharacterReviveCallback += _ => UpdateCanUseSkill();
        var status = GetComponent<StatusComponent>();
        status.OnIsSleepChangedCallback += _ => UpdateCanUseSkill();
        status.OnCanNotUseSkillChangedCallback += _ => UpdateCanUseSkill();
        UpdateCanUseSkill();
    }
}
