using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Something in a character's favour that is more than a raised value.</summary>
public abstract class StatusEffectGoodBase(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectBase(id, enableType, enableTime)
{
    public float[] EffectValueList => values;

    public override void Apply(StatusEffectParameter parameter) { }

    public override float[] GetEffectValueList() => values;
}

/// <summary>A good effect that only has its share in the parameter set.</summary>
public sealed class StatusEffect_Good(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    Action<StatusEffectGoodBadParameter, float[]> apply
) : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    public override float Quantity => EffectValueList is [var value, ..] ? value : 1;

    public override void Apply(StatusEffectParameter parameter) => apply(parameter.GoodBadParameter, EffectValueList);
}

/// <summary>Heals an attacker by a part of the damage that it does.</summary>
public sealed class StatusEffect_Drain(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    StatusEffect_Drain.EType type
) : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    public static readonly float[] DrainHpRateList = [0.1f, 0.2f];

    public enum EType
    {
        Drain,
        DrainHigh,
        Number,
    }

    public float DrainSuccessRate => EffectValueList[0];
    public float DrainHpRate => DrainHpRateList[(int)type];
    public override float Quantity => DrainSuccessRate;
}
