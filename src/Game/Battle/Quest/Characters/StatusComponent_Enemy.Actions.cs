/*
 * Keeps, for each special effect of an enemy, whether its skill is due. StatusComponent_Enemy
 * creates an info when such an effect is added, tells it of each enemy phase that begins while the
 * enemy stands, and calls RemoveCallback when the effect goes or the component is destroyed. The
 * kinds arm themselves by HP changes, phases or hits; CanTrigger reads the result and Trigger
 * spends it. IsArmed and Count hold the progress that is saved.
 */
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

public partial class StatusComponent_Enemy
{
    /// <summary>Follows the condition of one special action.</summary>
    public abstract class EnemyActionInfo(StatusEffect_EnemyActionBase effect, BattleCharacter enemy)
    {
        public StatusEffect_EnemyActionBase StatusEffect => effect;
        public BattleCharacter _BattleCharacter => enemy;
        public virtual bool CanTrigger => IsArmed;

        /// <summary>
        /// Lets two saved entries with the same effect id reach two infos: ApplySaveData passes
        /// over an info that already had its entry.
        /// </summary>
        internal bool IsRestored { get; private set; }
        protected bool IsArmed { get; set; }

        /// <summary>What the kind of action remembers besides: its turns, or how often it was used.</summary>
        protected int Count { get; set; }

        /// <summary>The enemy uses the action's skill now.</summary>
        public abstract void Trigger();

        /// <summary>
        /// ExtraDataList must not be null, as ApplySaveData takes an entry without it for an
        /// ordinary effect.
        /// </summary>
        public BattleSaveData.StatusBase GenerateSaveData() =>
            new()
            {
                Id = (int)effect.ArtEffectId,
                Type = (int)effect.EnableType,
                Time = effect.EnableTime,
                EffectValueList = effect.EffectValueList,
                ExtraDataList = [IsArmed, Count],
            };

        // Snapshots of earlier versions have a 1 for an armed one.
        internal void Restore(object?[] saved)
        {
            // Set before the data is checked, so a broken entry still uses up its info and the
            // next one goes to the next info.
            IsRestored = true;
            if (saved is [var isArmed, int count])
            {
                IsArmed = isArmed is true or 1;
                Count = count;
            }
            else
                GDebug.LogError("Status data is broken");
        }

        /// <summary>Only while the enemy stands.</summary>
        internal virtual void OnEnemyPhaseEntered() { }

        internal virtual void RemoveCallback() { }
    }

    /// <summary>Once, when the enemy's HP have sunk far enough.</summary>
    public sealed class EnemyActionRevengeInfo : EnemyActionInfo
    {
        private readonly DamageableComponent mDamageable;
        private readonly float mHpRate;

        public EnemyActionRevengeInfo(StatusEffect_EnemyActionRevenge effect, BattleCharacter enemy)
            : base(effect, enemy)
        {
            mDamageable = enemy.GetComponent<DamageableComponent>();
            mHpRate = effect.TriggerHpRate;
            mDamageable.OnHpChangedCallback += OnHpChanged;
        }

        /// <summary>
        /// Count outlasts healing, so HP that sink a second time do not bring the action back.
        /// </summary>
        public override bool CanTrigger => IsArmed && Count == 0;

        public override void Trigger() => Count++;

        internal override void RemoveCallback() => mDamageable.OnHpChangedCallback -= OnHpChanged;

        /// <summary>
        /// With MaxHp 1000 and a rate of 0.5 it arms at 500 HP, and disarms again if healed to 501
        /// before use.
        /// </summary>
        private void OnHpChanged(DamageableComponent damageable) => IsArmed = damageable.Hp <= damageable.MaxHp * mHpRate;
    }

    /// <summary>Every so many enemy phases.</summary>
    public sealed class EnemyActionTurnInfo(StatusEffect_EnemyActionTurn effect, BattleCharacter enemy)
        : EnemyActionInfo(effect, enemy)
    {
        private readonly float mTriggerTurnCount = effect.TriggerTurnCount;

        public int TurnCount
        {
            get => Count;
            private set
            {
                Count = value;
                // With a TriggerTurnCount of 3 the third enemy phase arms it. It stays armed while
                // the count runs on, until Trigger sets 0.
                IsArmed = value >= mTriggerTurnCount;
            }
        }

        public override void Trigger() => TurnCount = 0;

        internal override void OnEnemyPhaseEntered() => TurnCount++;
    }

    /// <summary>After each hit of a force that beats the enemy's own.</summary>
    public sealed class EnemyActionMirrorInfo : EnemyActionInfo
    {
        private readonly BattleListener mEventListener;

        public EnemyActionMirrorInfo(StatusEffect_EnemyActionMirror effect, BattleCharacter enemy)
            : base(effect, enemy) => mEventListener = new BattleListener(Hear);

        public override void Trigger() => IsArmed = false;

        internal override void RemoveCallback() => mEventListener.Dispose();

        private void Hear(EventArgumentBase heard)
        {
            var enemy = _BattleCharacter;
            if (heard is not EventArgument_ApplyDamage hit || hit.Defender != enemy || hit.Attacker == enemy)
                return;
            if (!QuestBattleManager.IsStanding(enemy))
                return;
            // An armed action stays armed when a weaker force hits later, and several strong hits
            // before Trigger still give one use.
            IsArmed |= DamageType.GetDamageType(hit.Attacker.ForceType, enemy.ForceType) is DamageType.Up or DamageType.HighUp;
        }
    }

    /// <summary>Once, in the enemy phase after the one in which it was prepared.</summary>
    public sealed class EnemyActionNextTurnInfo(StatusEffect_EnemyActionNextTurn effect, BattleCharacter enemy)
        : EnemyActionInfo(effect, enemy)
    {
        /// <summary>
        /// StatusComponent_Enemy removes a triggered effect at its next Update, before it tells the
        /// infos of the new phase.
        /// </summary>
        public bool IsTriggered => Count > 0;
        public override bool CanTrigger => IsArmed && !IsTriggered;

        public override void Trigger() => Count++;

        internal override void OnEnemyPhaseEntered() => IsArmed = true;
    }
}
