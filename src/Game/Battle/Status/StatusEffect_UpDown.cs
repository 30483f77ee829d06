/*
 * Turns a stored amount into a signed share of one rate in the UpDownParameter. The sign comes
 * from EffectType, not from the amount, and Apply adds Quantity, so both agree. The drive-lowering
 * classes reuse the id of the raising effect, override EffectType to turn the direction round, and
 * each fix the rate they act on.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Raises or lowers one of a character's values.</summary>
public class StatusEffect_UpDown(
    EArtEffectId id,
    float value,
    EEnableType enableType,
    float enableTime,
    StatusEffectUpDownParameter.Rate rate
) : StatusEffectBase(id, enableType, enableTime)
{
    /// <summary>
    /// Expects a positive value in both directions: 0.2 becomes -0.2 for StatusDown, while a
    /// negative value would turn a lowering into a raise.
    /// </summary>
    public override float Quantity => EffectType == EStatusEffectType.StatusDown ? -value : value;

    public override void Apply(StatusEffectParameter parameter) => parameter.UpDownParameter.Add(rate, Quantity);

    /// <summary>
    /// Gives the amount as it was passed in, so a lowering of 0.2 shows 0.2 here.
    /// </summary>
    public override float[] GetEffectValueList() => [value];
}

/// <summary>Lowers what a drive gives; it shares the icon of the raising. No art leaves one so far.</summary>
public abstract class StatusEffect_DriveDown(
    EArtEffectId raising,
    float value,
    EEnableType enableType,
    float enableTime,
    StatusEffectUpDownParameter.Rate rate
) : StatusEffect_UpDown(raising, value, enableType, enableTime, rate)
{
    /// <summary>
    /// The id passed up belongs to a raise, so this override is what marks the effect as a
    /// lowering. StatusInfo also counts and removes by this type.
    /// </summary>
    public override EStatusEffectType EffectType => EStatusEffectType.StatusDown;
}

/// <inheritdoc/>
public sealed class StatusEffect_ForceDown(float value, EEnableType enableType, float enableTime)
    : StatusEffect_DriveDown(EArtEffectId.ForceUp, value, enableType, enableTime, StatusEffectUpDownParameter.Rate.Force);

/// <inheritdoc/>
public sealed class StatusEffect_ChainDown(float value, EEnableType enableType, float enableTime)
    : StatusEffect_DriveDown(EArtEffectId.ChainUp, value, enableType, enableTime, StatusEffectUpDownParameter.Rate.Chain);

/// <inheritdoc/>
public sealed class StatusEffect_HealDown(float value, EEnableType enableType, float enableTime)
    : StatusEffect_DriveDown(EArtEffectId.HealUp, value, enableType, enableTime, StatusEffectUpDownParameter.Rate.Heal);
