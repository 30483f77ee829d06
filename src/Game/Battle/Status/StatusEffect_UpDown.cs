using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Raises or lowers one of a character's values.</summary>
public sealed class StatusEffect_UpDown(
    EArtEffectId id,
    float value,
    EEnableType enableType,
    float enableTime,
    Action<StatusEffectUpDownParameter, float> apply
) : StatusEffectBase(id, enableType, enableTime)
{
    public override float Quantity => EffectType == EStatusEffectType.StatusDown ? -value : value;

    public override void Apply(StatusEffectParameter parameter) => apply(parameter.UpDownParameter, Quantity);

    public override float[] GetEffectValueList() => [value];
}
