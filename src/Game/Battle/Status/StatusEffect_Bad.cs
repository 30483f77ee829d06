/*
 * Defines the ailments, each of which writes its share into a StatusEffectGoodBadParameter through
 * its Apply override. Sleep, poison and dark come in two strengths and pass their own EType to
 * StatusEffectBadHighBase as a number; the others build on StatusEffectBadBase with fixed figures.
 * Rates are added or handed on, while flags are only set to true, so a flag can fall back only if
 * the set is reset before the remaining effects are applied again.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The character cannot act.</summary>
public sealed class StatusEffect_Sleep(StatusEffect_Sleep.EType type) : StatusEffectBadHighBase(EArtEffectId.Sleep, (int)type)
{
    /// <summary>
    /// The base constructor receives this as a plain int, Sleep as 0 and SleepHigh as 1, so
    /// reordering the members changes what the base is told.
    /// </summary>
    public enum EType
    {
        Sleep,
        SleepHigh,
        Number,
    }

    /// <summary>
    /// Sleep is built without a rate of its own, so it gives RevokeRateList where poison and dark
    /// give the rate they were built with.
    /// </summary>
    public override float[] GetEffectValueList() => RevokeRateList;

    protected override void Apply(StatusEffectGoodBadParameter parameter)
    {
        base.Apply(parameter);
        parameter.IsSleep = true;
    }
}

/// <summary>Costs HP every turn.</summary>
public sealed class StatusEffect_Poison(float damageRate, StatusEffect_Poison.EType type)
    : StatusEffectBadHighBase(EArtEffectId.Poison, (int)type)
{
    public enum EType
    {
        Poison,
        PoisonHigh,
        Number,
    }

    public override float Quantity => damageRate;

    public override float[] GetEffectValueList() => [damageRate];

    protected override void Apply(StatusEffectGoodBadParameter parameter)
    {
        base.Apply(parameter);
        // Several poisons add up: starting from 0, rates of 0.05 and 0.1 give 0.15.
        parameter.PoisonDamageRate += damageRate;
    }
}

/// <summary>Makes attacks miss.</summary>
public sealed class StatusEffect_Dark(float attackFailRate, StatusEffect_Dark.EType type)
    : StatusEffectBadHighBase(EArtEffectId.Dark, (int)type)
{
    public enum EType
    {
        Dark,
        DarkHigh,
        Number,
    }

    public override float Quantity => attackFailRate;

    public override float[] GetEffectValueList() => [attackFailRate];

    protected override void Apply(StatusEffectGoodBadParameter parameter)
    {
        base.Apply(parameter);
        // RaiseAttackFail decides how several rates combine; nothing is summed here as it is for
        // poison.
        parameter.RaiseAttackFail(attackFailRate);
    }
}

/// <summary>Other ailments take hold more easily.</summary>
public sealed class StatusEffect_WeakAbnormal() : StatusEffectBadBase(EArtEffectId.WeakAbnormal, enableTime: 3, revokeRate: 0.4f)
{
    /// <summary>
    /// Setting the flag twice changes nothing, so duplicates of this ailment do not add up in the
    /// set.
    /// </summary>
    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.IsWeakAbnormal = true;
}

/// <summary>Hits hurt more.</summary>
public sealed class StatusEffect_WeakDamage() : StatusEffectBadBase(EArtEffectId.WeakDamage, enableTime: 3, revokeRate: 0.3f)
{
    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.IsWeakDamage = true;
}

/// <summary>Keeps the character from skills.</summary>
public sealed class StatusEffect_CanNotUseSkill()
    : StatusEffectBadBase(EArtEffectId.CanNotUseSkill, enableTime: 3, revokeRate: 0.3f)
{
    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.CanNotUseSkill = true;
}

/// <summary>Keeps a player from tactics. It never heals by itself.</summary>
public sealed class StatusEffect_CanNotUseTactics()
    : StatusEffectBadBase(EArtEffectId.CanNotUseTactics, enableTime: 5, revokeRate: 0)
{
    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.CanNotUseTactics = true;
}

/// <summary>Keeps a player from getting BP back. It never heals by itself.</summary>
public sealed class StatusEffect_CanNotUseHealBp()
    : StatusEffectBadBase(EArtEffectId.CanNotUseHealBp, enableTime: 5, revokeRate: 0)
{
    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.CanNotUseHealBp = true;
}
