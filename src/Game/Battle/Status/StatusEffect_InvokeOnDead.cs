/*
 * Supplies the passive rules that take effect at a character's death. IInvokeOnDead marks them,
 * and its CheckSuccess settles whether a rule goes ahead; ApplyToTargetResultData then writes the
 * outcome for one target, and GetMiniWindowMessageId names the message to show. The rules do not
 * touch a target directly, only its TargetResultData. The ailment rule alone replaces the default
 * success with a check of its own.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A passive rule that acts when its character dies.</summary>
public interface IInvokeOnDead
{
    /// <summary>Asked once, before the targets are known.</summary>
    bool CheckSuccess(BattleCharacter character, RandomValue randomValue) => true;
}

/// <summary>The dying character leaves its targets an art effect.</summary>
public sealed class StatusEffect_InvokeArtOnDead(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EArtEffectId invokeArtEffectId
) : StatusEffect_InvokeArtBase(id, values, enableType, enableTime, invokeArtEffectId), IInvokeOnDead
{
    /// <summary>
    /// The first number is the strength and the second the time: with [0.2, 3] the base class
    /// creates the effect from [0.2, 0] with type Limited and time 3.
    /// </summary>
    protected override (EEnableType, float) Invoked => (EEnableType.Limited, EffectValueList[1]);
}

/// <summary>The dying character fills its targets' burst gauges.</summary>
public sealed class StatusEffect_InvokeBurstGaugeUpOnDead(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime
) : StatusEffect_InvokeOnConditionBase(id, values, enableType, enableTime), IInvokeOnDead
{
    public override void ApplyToTargetResultData(TargetResultData resultData) =>
        resultData.AddBurstGaugeUpRate(EffectValueList[0]);

    public override EMiniWindowMessageId GetMiniWindowMessageId() => EMiniWindowMessageId.AllyBurstUp;
}

/// <summary>The dying character makes its targets' skills ready sooner.</summary>
public sealed class StatusEffect_InvokeSkillCountUpOnDead(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime
) : StatusEffect_InvokeOnConditionBase(id, values, enableType, enableTime), IInvokeOnDead
{
    /// <summary>
    /// The cast drops the fraction, so 1.9 adds 1 and 0.9 adds 0.
    /// </summary>
    public override void ApplyToTargetResultData(TargetResultData resultData) =>
        resultData.AddSkillCount((int)EffectValueList[0]);

    public override EMiniWindowMessageId GetMiniWindowMessageId() => EMiniWindowMessageId.SkillCountUp;
}

/// <summary>The dying character may leave its targets an ailment.</summary>
public sealed class StatusEffect_InvokeStatusBadOnDead(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EStatusBadType statusBadType
) : StatusEffect_InvokeOnConditionBase(id, values, enableType, enableTime), IInvokeOnDead
{
    public bool CheckSuccess(BattleCharacter character, RandomValue randomValue)
    {
        var status = character.GetComponent<StatusComponent>().GetEffectedParameter().GoodBadParameter;
        // The flag is read from the character passed in, not from a target. If it is set, the
        // chance is not tried at all; otherwise the first number is the chance.
        return !status.IgnoreStatusBadFlagList[(int)statusBadType] && Chance.Succeeds(EffectValueList[0], randomValue);
    }

    public override void ApplyToTargetResultData(TargetResultData resultData)
    {
        // The second number goes to the creator. If that returns null, the target's data stays as
        // it was.
        if (StatusBadCreator.Create(statusBadType, EffectValueList[1]) is { } ailment)
            resultData.AddStatusEffect(ailment);
    }

    /// <summary>
    /// Types without a case of their own, such as WeakDamage, give None.
    /// </summary>
    public override EMiniWindowMessageId GetMiniWindowMessageId() =>
        statusBadType switch
        {
            EStatusBadType.Poison => EMiniWindowMessageId.Poison,
            EStatusBadType.Sleep => EMiniWindowMessageId.Sleep,
            EStatusBadType.Dark => EMiniWindowMessageId.Dark,
            _ => EMiniWindowMessageId.None,
        };
}
