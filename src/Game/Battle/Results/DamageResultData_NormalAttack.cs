namespace Vantrel.Battle;

/// <summary>One hit of a normal attack on one target, or the sum of several.</summary>
public class DamageResultData_NormalAttack(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType battleType)
    : DamageResultDataBase(attacker, target),
        IStatusEffectResultData,
        IArtEffectResultData
{
    private List<StatusEffectBase>? mStatusEffectList;

    public override EBattleTriggerType BattleType => battleType;
    public bool IsIgnoreDefense { get; private set; }
    public List<StatusEffectBase> StatusEffectList => mStatusEffectList ??= [];
    public List<EArtEffectDisplayId> ArtEffectDisplayIdList =>
        ArtEffectIdListCreator.CreateWithoutCalculateQuantity(StatusEffectList);

    /// <summary>Adds another hit on the same target. One that lands makes up for all that do not.</summary>
    public void Add(DamageResultData_NormalAttack other)
    {
        AddChange(other);
        IsCritical |= other.IsCritical;
        IsAvoid = !HasDamage && (IsAvoid || other.IsAvoid);
        IsMiss = !HasDamage && (IsMiss || other.IsMiss);
        IsBurstGaugeUpWhenWeakForce |= other.IsBurstGaugeUpWhenWeakForce;
        if (other.mStatusEffectList is { } effects)
            StatusEffectList.AddRange(effects);
    }

    public void SetDamage(int damage)
    {
        Damage = damage;
        HasDamage = true;
    }

    public void SetIsCritical() => IsCritical = true;

    public void SetIsIgnoreDefense() => IsIgnoreDefense = true;

    public void SetAvoid() => IsAvoid = true;

    public void SetMiss() => IsMiss = true;

    public void SetGuts() => IsGuts = true;

    public void UseGuts() => IsUsedGuts = true;

    public void SetBurstGaugeUpWhenWeakForce() => IsBurstGaugeUpWhenWeakForce = true;

    public void AddStatusEffect(StatusEffectBase statusEffect) => StatusEffectList.Add(statusEffect);

    /// <summary>
    /// Leaves the target with the ailments that the hit has inflicted, unless it fell: it would be revived with them.
    /// </summary>
    public void ApplyStatusEffects()
    {
        if (mStatusEffectList == null || Target.GetComponent<DamageableComponent>().IsDead)
            return;
        var status = Target.GetComponent<StatusComponent>();
        foreach (var effect in mStatusEffectList)
            status.AddStatusEffect(Attacker, effect);
    }
}
