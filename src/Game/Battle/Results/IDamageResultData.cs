namespace Vantrel.Battle;

/// <summary>What one hit, heal or revival does to its target.</summary>
public interface IDamageResultData
{
    bool IsAvoid { get; }
    bool IsMiss { get; }
    bool HasDamage { get; }
    bool HasHeal { get; }
    bool HasRevive { get; }
    int Damage { get; }
}
