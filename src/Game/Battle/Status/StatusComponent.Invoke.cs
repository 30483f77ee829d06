/*
 * Does the bookkeeping behind the passive rules: what they gave, how many attacks they have
 * counted and whether their HP condition holds. InvokeData keeps one result per target, however
 * many rules hit it. An HP rule is waiting, ready or invoked: HP callbacks make it ready, Invoke
 * hands out its effects once and remembers them, and the end of the condition, a death or a
 * revival takes them back. The callbacks hand out nothing themselves; that waits until
 * StatusComponent invokes the rule as a phase begins.
 */
namespace Vantrel.Battle;

public partial class StatusComponent
{
    /// <summary>What passive rules did to each of their targets.</summary>
    public sealed class InvokeData
    {
        private readonly List<TargetResultData> mTargetResultDataList = [];

        public TargetResultData GetTargetResultData(BattleCharacter attacker, BattleCharacter target)
        {
            // The attacker matters only when the result is first made; a known target gets its
            // result back as it is.
            if (mTargetResultDataList.Find(known => known.Target == target) is { } found)
                return found;
            var made = new TargetResultData(attacker, target, EBattleTriggerType.Buff);
            mTargetResultDataList.Add(made);
            return made;
        }

        public List<TargetResultData> GetTargetResultDataList() => [.. mTargetResultDataList];
    }

    /// <summary>Counts the normal attacks that a passive rule waits for.</summary>
    public sealed class InvokeOnAttackCountInfo(StatusEffect_InvokeOnAttackCount effect)
    {
        public StatusEffect_InvokeOnAttackCount StatusEffect => effect;
        public int AttackCount { get; private set; }
        /// <summary>
        /// With a needed count of 3, 2 attacks are too few and 5 are enough; the reset then goes to
        /// 0, so the 2 extra attacks do not carry over.
        /// </summary>
        public bool CanInvoke => AttackCount >= effect.InvokeAttackCount;

        public void AddAttackCount(int count) => AttackCount += count;

        public void ResetAttackCount() => AttackCount = 0;
    }

    /// <summary>
    /// Watches the HP that a passive rule depends on, and takes back what the rule gave once it no longer holds.
    /// </summary>
    public abstract class InvokeOnChangedHpInfo
    {
        private readonly List<TargetResultData> mTargetResultDataList = [];
        private readonly BattleCharacter mOwner;
        private bool mCanInvoke;

        protected InvokeOnChangedHpInfo(StatusEffect_InvokeOnConditionBase effect, BattleCharacter owner)
        {
            // Both have to be set before Reflesh below, as Damageable reads mOwner and CheckInvoke
            // reads StatusEffect.
            StatusEffect = effect;
            mOwner = owner;
            Damageable.OnHpChangedCallback += _ => Reflesh();
            Damageable.OnCharacterDeadCallback += _ => ResetInvoke();
            Damageable.OnCharacterReviveCallback += _ => ResetInvoke();
            Reflesh();
        }

        public StatusEffect_InvokeOnConditionBase StatusEffect { get; }
        public bool IsInvoked { get; private set; }
        public bool CanInvoke => mCanInvoke && !IsInvoked;
        private DamageableComponent Damageable => mOwner.GetComponent<DamageableComponent>();

        /// <summary>Looks at the HP anew; what the rule gave stays.</summary>
        public void Reflush() => mCanInvoke = CheckInvoke(Damageable);

        /// <summary>What the rule gives its targets; they keep it until its condition ends.</summary>
        public List<TargetResultData> Invoke(BattleCharacter character)
        {
            if (IsInvoked)
                return mTargetResultDataList;
            foreach (var target in InvokeTargets(character, StatusEffect))
            {
                // A result of the rule's own, not the shared one, so that TakeBack finds only
                // effects that this rule gave.
                var result = new TargetResultData(character, target, EBattleTriggerType.Buff);
                StatusEffect.ApplyToTargetResultData(result);
                mTargetResultDataList.Add(result);
            }
            // Also set when there were no targets; the rule then counts as used until it is reset.
            IsInvoked = true;
            return mTargetResultDataList;
        }

        public void ForceReset()
        {
            TakeBack();
            // Ready without a look at the HP, but StatusComponent calls Reflush before it invokes
            // a rule, so the condition still decides.
            mCanInvoke = true;
        }

        protected abstract bool CheckInvoke(DamageableComponent damageable);

        /// <summary>After a change of the HP; what the rule gave goes once it no longer holds.</summary>
        private void Reflesh()
        {
            bool holds = CheckInvoke(Damageable);
            if (holds && !IsInvoked)
                mCanInvoke = true;
            if (!holds && IsInvoked)
                ResetInvoke();
        }

        private void ResetInvoke()
        {
            TakeBack();
            Reflush();
        }

        private void TakeBack()
        {
            // Needs the very effects that Invoke recorded, so the list is cleared only after the
            // targets have lost them.
            foreach (var result in mTargetResultDataList)
            foreach (var effect in result.StatusEffectList)
                result.Target.GetComponent<StatusComponent>().RemoveStatusEffect(effect);
            mTargetResultDataList.Clear();
            IsInvoked = false;
        }
    }

    private sealed class InvokeOnRestHpInfo(StatusEffect_InvokeOnRestHp effect, BattleCharacter owner)
        : InvokeOnChangedHpInfo(effect, owner)
    {
        /// <summary>
        /// The threshold is cut to a whole number: 999 MaxHp at a rate of 0.5 gives 499, so the
        /// rule holds at 499 HP and not at 500.
        /// </summary>
        protected override bool CheckInvoke(DamageableComponent damageable) =>
            (int)(damageable.MaxHp * ((StatusEffect_InvokeOnRestHp)StatusEffect).InvokeRestHpRate) >= damageable.Hp;
    }

    private sealed class InvokeOnMaxHpInfo(StatusEffect_InvokeOnMaxHp effect, BattleCharacter owner)
        : InvokeOnChangedHpInfo(effect, owner)
    {
        protected override bool CheckInvoke(DamageableComponent damageable) => damageable.Hp == damageable.MaxHp;
    }
}
