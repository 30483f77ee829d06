namespace Vantrel.Battle;

/// <summary>The hit of a skill or burst on one target.</summary>
public class DamageResultData_SkillBurst(BattleCharacter attacker, BattleCharacter target)
    : DamageResultDataBase(attacker, target)
{
    public override EBattleTriggerType BattleType => EBattleTriggerType.Smash;
    public int FixDamage { get; private set; }
    public float DamageEffectRate { get; private set; }
    public bool IsDead { get; private set; }
    public bool IsIgnoreDefense { get; private set; }

    /// <summary>The relation of the forces counts by rates of its own.</summary>
    public bool IsAlignment { get; private set; }

    public void UseGuts()
    {
        IsGuts = true;
        IsUsedGuts = true;
    }

    public void SetIsDead() => IsDead = true;

    public void SetIsIgnoreDefense() => IsIgnoreDefense = true;

    public void SetAlignment() => IsAlignment = true;

    public void SetDamageEffectRate(float rate) => DamageEffectRate = rate;

    public void SetFixDamage(int fixDamage)
    {
        FixDamage = fixDamage;
        IsFixDamage = true;
    }
}
