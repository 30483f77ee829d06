namespace Vantrel.Battle;

/// <summary>One hit of a normal attack on one target, or the sum of several.</summary>
public class DamageResultData_NormalAttack(BattleCharacter attacker, BattleCharacter target, EBattleTriggerType battleType)
    : DamageResultDataBase(attacker, target),
        IStatusEffectResultData,
        IArtEffectResultData
{
    private StatusEffectResultData? mStatusEffectResultData;

    public override EBattleTriggerType BattleType => battleType;
    public bool IsIgnoreDefense { get; private set; }
    public StatusEffectResultData StatusEffectResultData => mStatusEffectResultData ??= new(Target);
    public List<StatusEffectBase> StatusEffectList => StatusEffectResultData.StatusEffectList;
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
        if (other.mStatusEffectResultData is { } effects)
            mStatusEffectResultData = StatusEffectResultData + effects;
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

    public void AddStatusEffect(StatusEffectBase statusEffect) => StatusEffectResultData.AddStatusEffect(statusEffect);

    /// <summary>
    /// Leaves the target with the ailments that the hit has inflicted, unless it fell: it would be revived with them.
    /// </summary>
    public void ApplyStatusEffects()
    {
        if (mStatusEffectResultData == null || Target.GetComponent<DamageableComponent>().IsDead)
            return;
        var status = Target.GetComponent<StatusComponent>();
        foreach (var effect in StatusEffectList)
            status.AddStatusEffect(Attacker, effect);
    }
}
