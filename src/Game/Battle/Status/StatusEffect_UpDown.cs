using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Raises or lowers one of a character's values.</summary>
public sealed class StatusEffect_UpDown(
    EArtEffectId id,
    float value,
    EEnableType enableType,
    float enableTime,
    StatusEffectUpDownParameter.Rate rate
) : StatusEffectBase(id, enableType, enableTime)
{
    public override float Quantity => EffectType == EStatusEffectType.StatusDown ? -value : value;

    public override void Apply(StatusEffectParameter parameter) => parameter.UpDownParameter.Add(rate, Quantity);

    public override float[] GetEffectValueList() => [value];
}
