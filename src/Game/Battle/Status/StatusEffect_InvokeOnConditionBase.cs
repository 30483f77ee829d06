using Vantrel.Records;
using Message = Vantrel.Battle.EMiniWindowMessageId;

namespace Vantrel.Battle;

/// <summary>
/// A passive rule: while or when a condition holds, its targets get an effect. The status component watches over it.
/// </summary>
public abstract class StatusEffect_InvokeOnConditionBase(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime
) : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    /// <summary>Who gets the effect.</summary>
    public TargetTypeId _TargetTypeId { get; set; }

    /// <summary>Writes what one target gets.</summary>
    public abstract void ApplyToTargetResultData(TargetResultData resultData);

    /// <summary>The message shown over each target.</summary>
    public virtual Message GetMiniWindowMessageId() => Message.None;
}

/// <summary>A passive rule whose targets get another art effect.</summary>
public abstract class StatusEffect_InvokeArtBase(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EArtEffectId invokeArtEffectId
) : StatusEffect_InvokeOnConditionBase(id, values, enableType, enableTime)
{
    private static readonly Dictionary<EArtEffectId, Message> sMessages = new()
    {
        [EArtEffectId.AttackRateUp] = Message.AttackRateUp,
        [EArtEffectId.DefenseRateUp] = Message.DefenseRateUp,
        [EArtEffectId.SkillRateUp] = Message.SkillRateUp,
        [EArtEffectId.BurstRateUp] = Message.BurstRateUp,
        [EArtEffectId.ForceUp] = Message.ForceUp,
        [EArtEffectId.ChainUp] = Message.ChainUp,
        [EArtEffectId.HealUp] = Message.HealUp,
        [EArtEffectId.AttackRateDown] = Message.AttackRateDown,
        [EArtEffectId.DefenseRateDown] = Message.DefenseRateDown,
        [EArtEffectId.DamageUp] = Message.DamageUp,
        [EArtEffectId.Avoid] = Message.Avoid,
        [EArtEffectId.AutoHeal] = Message.AutoHeal,
        [EArtEffectId.BurstGaugeUp] = Message.BurstRateUp,
        [EArtEffectId.BurstGaugeUpWhenReceiptWeakForce] = Message.BurstRateUp,
    };

    protected abstract (EEnableType Type, float Time) Invoked { get; }

    public override void ApplyToTargetResultData(TargetResultData resultData)
    {
        var (type, time) = Invoked;
        if (ArtEffectInfo.CreateStatusEffect(invokeArtEffectId, [EffectValueList[0], 0], type, time) is { } effect)
            resultData.AddStatusEffect(effect);
    }

    public override Message GetMiniWindowMessageId() => sMessages.GetValueOrDefault(invokeArtEffectId);
}
