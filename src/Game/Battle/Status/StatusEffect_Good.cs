/*
 * Holds the beneficial effects, which carry an array of numbers whose meaning depends on position
 * and class. Those that override Apply add their share to the GoodBadParameter when StatusInfo
 * recalculates after a change. Drain inherits the empty Apply, so code that wants it has to find
 * the effect object itself, for example with GetGoodStatusEffectList. Because shares are added up,
 * the set has to be reset before each recalculation.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Something in a character's favour that is more than a raised value.</summary>
public abstract class StatusEffectGoodBase(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectBase(id, enableType, enableTime)
{
    /// <summary>
    /// Hands out the array itself, so writing to an element alters the effect without marking
    /// StatusInfo for recalculation.
    /// </summary>
    public float[] EffectValueList => values;

    /// <summary>
    /// Empty by default, so a subclass that is only looked up by its class leaves the parameter set
    /// alone.
    /// </summary>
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
    /// <summary>
    /// The first number counts as the quantity; an effect with an empty array has a quantity of 1.
    /// </summary>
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
    /// <summary>
    /// Indexed by EType, so the order must match: Drain gives 0.1 and DrainHigh 0.2. EType.Number
    /// is 2 and would be out of range.
    /// </summary>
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

/// <summary>Survives killing hits.</summary>
public sealed class StatusEffect_Guts(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectGoodBase(id, [(int)values[0]], enableType, enableTime)
{
    /// <summary>
    /// The constructor cuts the number down to a whole one, so 2.9 is stored and applied as 2. Read
    /// EffectValueList here, not the values argument, which still has the fraction.
    /// </summary>
    public override float Quantity => EffectValueList[0];

    public override void Apply(StatusEffectParameter parameter) =>
        parameter.GoodBadParameter.GutsCount += (int)EffectValueList[0];
}

/// <summary>Steps in for others, and takes less damage when it does.</summary>
public sealed class StatusEffect_Protect(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectGoodBase(id, [values[0], values[1]], enableType, enableTime)
{
    public override float Quantity => EffectValueList[0];

    public override void Apply(StatusEffectParameter parameter)
    {
        // Effects of this kind add up: [0.3, 0.2] and [0.2, 0.1] give a success rate of 0.5 and a
        // damage cut of 0.3. No upper limit is applied here.
        parameter.GoodBadParameter.ProtectSuccessRate += EffectValueList[0];
        parameter.GoodBadParameter.DamageCutRateOnProtect += EffectValueList[1];
    }
}

/// <summary>Normal attacks can inflict an ailment.</summary>
public sealed class StatusEffect_Enchant(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime,
    EStatusBadType type
) : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    public override float Quantity => EffectValueList[0];

    /// <summary>
    /// Makes a new entry at every call, so it relies on the parameter having been reset first, as
    /// StatusInfo does.
    /// </summary>
    public override void Apply(StatusEffectParameter parameter) =>
        parameter.GoodBadParameter._EnchantList.Add(type, new StatusEffectGoodBadParameter.EnchantEffectValue(EffectValueList));
}

/// <summary>Hits certain enemies harder.</summary>
public abstract class StatusEffect_SpecialAttack(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffectGoodBase(id, values, enableType, enableTime)
{
    public override float Quantity => EffectValueList[0];

    /// <summary>
    /// The second number is the key and the first the rate: [0.5, 12] passes on 0.5 for key 12 in
    /// the dictionary that RatesOf picks. The key travels as a float, which holds every whole
    /// number exactly only up to 16,777,216.
    /// </summary>
    public override void Apply(StatusEffectParameter parameter) =>
        StatusEffectGoodBadParameter.Add(RatesOf(parameter.GoodBadParameter), (int)EffectValueList[1], EffectValueList[0]);

    /// <summary>
    /// Must return the dictionary that the parameter itself holds, not a copy, because Apply has
    /// the rate written into it.
    /// </summary>
    protected abstract Dictionary<int, float> RatesOf(StatusEffectGoodBadParameter parameter);
}

/// <summary>One enemy.</summary>
public sealed class StatusEffect_SpecialAttackByEnemyId(EArtEffectId id, float[] values, EEnableType enableType, float enableTime)
    : StatusEffect_SpecialAttack(id, values, enableType, enableTime)
{
    protected override Dictionary<int, float> RatesOf(StatusEffectGoodBadParameter parameter) => parameter.AttackUpByEnemyId;
}

/// <summary>One kind of enemy.</summary>
public sealed class StatusEffect_SpecialAttackByEthnicType(
    EArtEffectId id,
    float[] values,
    EEnableType enableType,
    float enableTime
) : StatusEffect_SpecialAttack(id, values, enableType, enableTime)
{
    protected override Dictionary<int, float> RatesOf(StatusEffectGoodBadParameter parameter) => parameter.AttackUpByEthnicType;
}
