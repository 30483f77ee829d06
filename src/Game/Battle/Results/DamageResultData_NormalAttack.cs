namespace Vantrel.Battle;

/// <summary>One hit of a normal attack on one target, or the sum of several.</summary>
public class DamageResultData_NormalAttack(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType battleType)
    : DamageResultDataBase(attacker, target), IStatusEffectResultData, IArtEffectResultData
{
    private List<StatusEffectBase>? mStatusEffectList;

    public override EBattleTriggerType BattleType => battleType;
    public bool IsCritical { get; private set; }
    public bool IsAvoid { get; private set; }
    public bool IsMiss { get; private set; }
    public bool IsBurstGaugeUpWhenWeakForce { get; private set; }
    public bool IsIgnoreDefense { get; private set; }
    public List<StatusEffectBase> StatusEffectList => mStatusEffectList ??= [];
    public List<EArtEffectDisplayId> ArtEffectDisplayIdList => ArtEffectIdListCreator.CreateWithoutCalculateQuantity(StatusEffectList);

    public static DamageResultData_NormalAttack operator +(DamageResultData_NormalAttack one, DamageResultData_NormalAttack other)
    {
        bool hasDamage = one.HasDamage || other.HasDamage;
        return new(one.Attacker, one.Target, one.BattleType)
        {
            Damage = one.Damage + other.Damage,
            HasDamage = hasDamage,
            HasHeal = one.HasHeal || other.HasHeal,
            HasRevive = one.HasRevive || other.HasRevive,
            IsGuts = one.IsGuts || other.IsGuts,
            IsUsedGuts = one.IsUsedGuts || other.IsUsedGuts,
            IsCritical = one.IsCritical || other.IsCritical,
            // One hit that lands makes up for all that do not.
            IsAvoid = !hasDamage && (one.IsAvoid || other.IsAvoid),
            IsMiss = !hasDamage && (one.IsMiss || other.IsMiss),
            IsBurstGaugeUpWhenWeakForce = one.IsBurstGaugeUpWhenWeakForce || other.IsBurstGaugeUpWhenWeakForce,
            mStatusEffectList = [.. one.mStatusEffectList ?? [], .. other.mStatusEffectList ?? []],
        };
    }

    public void SetDamage(int damage) => (Damage, HasDamage) = (damage, true);
    public void SetIsCritical() => IsCritical = true;
    public void SetIsIgnoreDefense() => IsIgnoreDefense = true;
    public void SetAvoid() => IsAvoid = true;
    public void SetMiss() => IsMiss = true;
    public void SetGuts() => IsGuts = true;
    public void UseGuts() => IsUsedGuts = true;
    public void SetBurstGaugeUpWhenWeakForce() => IsBurstGaugeUpWhenWeakForce = true;
    public void AddStatusEffect(StatusEffectBase statusEffect) => StatusEffectList.Add(statusEffect);
}
