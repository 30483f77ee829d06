/*
 * Keeps the passive rules that act on a condition: enough normal attacks, low or full HP, or
 * death. AddStatusEffectInternal and RemoveStatusEffect enter and delete rules in the lists here,
 * and InvokeOnPhaseBegin and InvokeOnDead go through them. What the rules give is gathered per
 * target in an InvokeData and returned to the caller. Poison and healing at the end of a phase
 * take another way: they come straight from the summed parameters, not from these lists.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

public partial class StatusComponent
{
    /// <summary>
    /// The order matters, because GetAttackCounts and AddAttackCounts match counts to rules by
    /// position alone.
    /// </summary>
    private readonly List<InvokeOnAttackCountInfo> mInvokeOnAttackCountInfoList = [];
    private readonly List<InvokeOnChangedHpInfo> mInvokeOnRestHpInfoList = [];
    private readonly List<InvokeOnChangedHpInfo> mInvokeOnMaxHpInfoList = [];
    private readonly List<StatusEffect_InvokeOnConditionBase> mInvokeOnDeadList = [];
    private bool mIsInvokedOnDead;

    /// <summary>
    /// Tells only that death rules are waiting; each still has to pass CheckSuccess in
    /// InvokeOnDead, so the outcome can be empty.
    /// </summary>
    public bool HasInvokeOnDead => mInvokeOnDeadList.Count > 0 && !mIsInvokedOnDead;

    /// <summary>For effects that act as the side's phase begins; there are none so far.</summary>
    public virtual TargetResultData? GetTargetResultDataOnPhaseBegin() => null;

    /// <summary>What poison and healing do at the end of the side's phase; none when neither acts.</summary>
    public TargetResultData? GetTargetResultDataOnPhaseEnd()
    {
        var damageable = _BattleCharacter.GetComponent<DamageableComponent>();
        // At 0 HP the poison cap of Hp - 1 would be -1, so the dead leave before any of it is
        // worked out.
        if (damageable.IsDead)
            return null;
        var status = GetEffectedParameter().GoodBadParameter;
        TargetResultData? result = null;
        if (status.PoisonDamageRate > 0)
        {
            // Poison cannot kill: with 400 MaxHp, a rate of 0.25 and 40 HP left, the 100 damage is
            // cut to 39, or to PoisonMaxDamage if that is lower. At 1 HP the damage is 0, yet a
            // result is still made.
            int damage = (int)(status.PoisonDamageRate * damageable.MaxHp);
            (result ??= NewResult()).AddDamage(Math.Min(damage, Math.Min(damageable.Hp - 1, BattleFormulas.PoisonMaxDamage)));
        }
        // Healing reuses the result that poison may have made, so one result can carry both.
        if (status.AutoHealHpRate > 0)
            (result ??= NewResult()).AddHealHp((int)(status.AutoHealHpRate * damageable.MaxHp));
        return result;
    }

    /// <summary>What the character's passive rules do at the begin of a phase.</summary>
    public InvokeData InvokeOnPhaseBegin()
    {
        var invoked = new InvokeData();
        foreach (var info in mInvokeOnAttackCountInfoList)
            if (info.CanInvoke)
                Invoke(info.StatusEffect, invoked);
        // Has to follow the loop above, since CanInvoke reads the counts that this clears. Rules
        // still short of their number keep what they have counted for a later phase.
        ResetAttackCount();
        foreach (var info in mInvokeOnRestHpInfoList)
            Invoke(info, invoked);
        foreach (var info in mInvokeOnMaxHpInfoList)
            Invoke(info, invoked);
        return invoked;
    }

    /// <summary>What the character leaves behind when it dies; nothing a second time before it is revived.</summary>
    public InvokeData InvokeOnDead()
    {
        var invoked = new InvokeData();
        if (!mIsInvokedOnDead)
        {
            // Read once, so every effect checks its chance against the same value within one
            // death.
            var randomValue = BattleManager.Instance.RandomSeed;
            foreach (var effect in mInvokeOnDeadList)
                if (((IInvokeOnDead)effect).CheckSuccess(_BattleCharacter, randomValue))
                    Invoke(effect, invoked);
            // Set even when no effect succeeded, so that a second call cannot try the chances
            // again; OnCharacterReceived clears it.
            mIsInvokedOnDead = true;
        }
        var damageable = _BattleCharacter.GetComponent<DamageableComponent>();
        // However often it is called, one listener is enough.
        damageable.OnCharacterReviveCallback -= OnCharacterReceived;
        damageable.OnCharacterReviveCallback += OnCharacterReceived;
        return invoked;
    }

    /// <summary>Called for every normal attack that the character starts.</summary>
    public void OnNormalAttackTriggerd()
    {
        foreach (var info in mInvokeOnAttackCountInfoList)
            info.AddAttackCount(1);
    }

    /// <summary>Lets the passive rules that have waited for enough attacks begin anew.</summary>
    public void ResetAttackCount()
    {
        foreach (var info in mInvokeOnAttackCountInfoList)
            if (info.CanInvoke)
                info.ResetAttackCount();
    }

    /// <summary>How far each passive rule that waits for attacks has counted.</summary>
    public int[] GetAttackCounts() => [.. mInvokeOnAttackCountInfoList.Select(info => info.AttackCount)];

    /// <summary>
    /// Adds to the counts already there instead of replacing them, so restoring saved counts needs
    /// fresh rules in the same order. Zip stops at the shorter side: with two rules and counts of
    /// 3, 1 and 5, the 5 is dropped.
    /// </summary>
    public void AddAttackCounts(int[] counts)
    {
        foreach (var (info, count) in mInvokeOnAttackCountInfoList.Zip(counts))
            info.AddAttackCount(count);
    }

    /// <summary>
    /// Resets the HP rules alone; attack counts and the mark for death stay as they are.
    /// </summary>
    public void ForceResetPassiveSkill()
    {
        foreach (var info in mInvokeOnRestHpInfoList)
            info.ForceReset();
        foreach (var info in mInvokeOnMaxHpInfoList)
            info.ForceReset();
    }

    /// <summary>For passive rules that have to know of each other; none do so far.</summary>
    protected virtual void OnInitializedPassiveSkillForConditional() { }

    /// <summary>
    /// Runs before the effect joins its group. The first matching case wins, so an effect lands in
    /// at most one list.
    /// </summary>
    private void OnAddStatusEffectForConditional(StatusEffectBase effect)
    {
        switch (effect)
        {
            case StatusEffect_InvokeOnAttackCount counted:
                mInvokeOnAttackCountInfoList.Add(new(counted));
                break;
            case StatusEffect_InvokeOnRestHp rest:
                mInvokeOnRestHpInfoList.Add(new InvokeOnRestHpInfo(rest, _BattleCharacter));
                break;
            case StatusEffect_InvokeOnMaxHp max:
                mInvokeOnMaxHpInfoList.Add(new InvokeOnMaxHpInfo(max, _BattleCharacter));
                break;
            // The cast demands that an effect with IInvokeOnDead also derives from
            // StatusEffect_InvokeOnConditionBase; another kind would throw here.
            case IInvokeOnDead:
                mInvokeOnDeadList.Add((StatusEffect_InvokeOnConditionBase)effect);
                break;
        }
    }

    private void OnRemoveStatusEffectForConditional(StatusEffectBase effect)
    {
        if (effect is not StatusEffect_InvokeOnConditionBase)
            return;
        mInvokeOnAttackCountInfoList.RemoveAll(info => info.StatusEffect == effect);
        mInvokeOnRestHpInfoList.RemoveAll(info => info.StatusEffect == effect);
        mInvokeOnMaxHpInfoList.RemoveAll(info => info.StatusEffect == effect);
        mInvokeOnDeadList.RemoveAll(known => known == effect);
    }

    /// <summary>
    /// Attack and death rules write straight into the shared result of each target and keep no
    /// record of it, so unlike the HP rules they take nothing back later.
    /// </summary>
    private void Invoke(StatusEffect_InvokeOnConditionBase effect, InvokeData invoked)
    {
        foreach (var target in InvokeTargets(_BattleCharacter, effect))
        {
            var result = invoked.GetTargetResultData(_BattleCharacter, target);
            effect.ApplyToTargetResultData(result);
            AddMessage(result, effect);
        }
    }

    private void Invoke(InvokeOnChangedHpInfo info, InvokeData invoked)
    {
        // Looks at the HP again first, because mCanInvoke can still be true after the HP has left
        // the range of a rule that was not invoked.
        info.Reflush();
        if (!info.CanInvoke)
            return;
        foreach (var added in info.Invoke(_BattleCharacter))
        {
            // The rule keeps its own results for taking back; the same effect objects are handed
            // on here to the result that all rules share for this target.
            var result = invoked.GetTargetResultData(_BattleCharacter, added.Target);
            foreach (var effect in added.StatusEffectList)
                result.AddStatusEffect(effect);
            AddMessage(result, info.StatusEffect);
        }
    }

    private static void AddMessage(TargetResultData result, StatusEffect_InvokeOnConditionBase effect)
    {
        var message = effect.GetMiniWindowMessageId();
        if (message != EMiniWindowMessageId.None)
            result.AddMiniWindowMessageId((int)message);
    }

    /// <summary>
    /// Static, so that the nested InvokeOnChangedHpInfo can pick its targets in the same way.
    /// </summary>
    private static List<BattleCharacter> InvokeTargets(BattleCharacter owner, StatusEffect_InvokeOnConditionBase effect) =>
        ServiceLocator.Require<TargetFilterBase>().GetTargetList(owner, null, effect._TargetTypeId, out _, false);

    private TargetResultData NewResult() => new(_BattleCharacter, _BattleCharacter, EBattleTriggerType.Buff);

    private void OnCharacterReceived(DamageableComponent damageable) => mIsInvokedOnDead = false;
}
