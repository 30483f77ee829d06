/*
 * Holds one change of HP as a signed number, together with flags that tell what went into it.
 * Damage raises the number, while healing and revival lower it, and DamageResultDataApplyer reads
 * the flags to decide how to write it into the target. Derived classes add up several changes
 * through AddChange.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What all changes of a character's HP have in common.</summary>
public abstract class DamageResultDataBase(BattleCharacter attacker, BattleCharacter target) : IDamageResultData
{
    public BattleCharacter Attacker { get; } = attacker;
    public BattleCharacter Target { get; } = target;
    public abstract EBattleTriggerType BattleType { get; }
    public EForceType ForceType { get; set; }
    /// <summary>
    /// Taken from the characters' forces at construction; setting ForceType later does not change
    /// it.
    /// </summary>
    public virtual int ForceDamageType { get; } = DamageType.GetDamageType(attacker.ForceType, target.ForceType);
    /// <summary>
    /// Positive for loss and negative for gain: 120 damage and 50 healing give 70, with both
    /// HasDamage and HasHeal set.
    /// </summary>
    public int Damage { get; protected set; }
    public bool HasDamage { get; protected set; }
    public bool HasHeal { get; protected set; }
    public bool HasRevive { get; protected set; }
    public bool IsCritical { get; protected set; }
    public bool IsAvoid { get; protected set; }
    public virtual bool IsMiss { get; protected set; }
    public bool IsBurstGaugeUpWhenWeakForce { get; protected set; }
    public bool IsGuts { get; protected set; }
    public bool IsUsedGuts { get; protected set; }

    /// <summary>The damage is the same whatever the forces are.</summary>
    public bool IsFixDamage { get; protected set; }
    public IReadOnlyList<EArtParticleEffectId> ParticleEffectIdList { get; set; } = [];
    public IReadOnlyList<EArtSoundEffectId> SoundEffectIdList { get; set; } = [];

    public virtual void AddDamage(int damage)
    {
        Damage += damage;
        // Set even for a damage of 0, so a hit that lands without effect still counts as damage.
        HasDamage = true;
    }

    /// <summary>Does nothing for a target that cannot be healed now.</summary>
    public void AddHealHp(int healHp)
    {
        if (!Target.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter.CanNotHeal)
            Heal(healHp);
    }

    public void AddReviveHp(int reviveHp)
    {
        // Unlike AddHealHp, this does not ask whether the target can be healed.
        Damage -= reviveHp;
        HasRevive = true;
    }

    /// <summary>Adds another change of the same target's HP.</summary>
    protected void AddChange(DamageResultDataBase other)
    {
        // Critical, avoid, miss and the burst mark are not merged here;
        // DamageResultData_NormalAttack combines those itself.
        Damage += other.Damage;
        HasDamage |= other.HasDamage;
        HasHeal |= other.HasHeal;
        HasRevive |= other.HasRevive;
        IsGuts |= other.IsGuts;
        IsUsedGuts |= other.IsUsedGuts;
    }

    protected virtual void Heal(int healHp)
    {
        Damage -= healHp;
        HasHeal = true;
    }
}
