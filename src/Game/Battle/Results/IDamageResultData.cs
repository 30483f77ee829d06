using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A change of HP: damage counts up, healing counts down.</summary>
public interface IDamageResultData : IParticleEffectAndSoundEffectResultData
{
    BattleCharacter Attacker { get; }
    EBattleTriggerType BattleType { get; }

    /// <summary>The relation of the forces, as in <see cref="DamageType"/>.</summary>
    int ForceDamageType => DamageType.Normal;
    int Damage { get; }
    bool HasDamage => false;
    bool HasHeal => false;
    bool HasRevive => false;
    bool IsCritical => false;
    bool IsAvoid => false;
    bool IsMiss => false;

    /// <summary>The target keeps its last hit point.</summary>
    bool IsGuts => false;

    /// <summary>With this hit the target has used up one of the killing hits that it can survive.</summary>
    bool IsUsedGuts => false;
    bool IsBurstGaugeUpWhenWeakForce => false;
}
