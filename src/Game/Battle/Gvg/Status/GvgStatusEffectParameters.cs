using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// In a guild battle the server's rates come on top of what a character's own effects add up to.

/// <summary>What only the server adds to the status effects of a guild battle.</summary>
public interface IGvgStatusEffectGoodBadParameter
{
    /// <summary>How much more an attack earns at the moment.</summary>
    float DynamicGvgPointUpRate { get; }

    /// <summary>How much more the club's chain counts.</summary>
    float ChainPowerRate { get; }
}

/// <summary>The rates of a player.</summary>
public class GvgPlayerStatusEffectParameter : StatusEffectParameter
{
    public void SetDynamicData(StatusEffectParameterData data)
    {
        ((GvgPlayerStatusEffectUpDownParameter)UpDownParameter).Data = data;
        ((GvgPlayerStatusEffectGoodBadParameter)GoodBadParameter).Data = data;
    }

    protected override StatusEffectUpDownParameter CreateUpDownParameter() => new GvgPlayerStatusEffectUpDownParameter();

    protected override StatusEffectGoodBadParameter CreateGoodBadParameter() => new GvgPlayerStatusEffectGoodBadParameter();
}

/// <inheritdoc/>
public class GvgPlayerStatusEffectUpDownParameter : StatusEffectUpDownParameter
{
    public StatusEffectParameterData? Data { get; set; }
    public override float AttackRate => (Data?.AttackRate ?? 0) + base.AttackRate;
    public override float DefenseRate => (Data?.DefenseRate ?? 0) + base.DefenseRate;
}

/// <inheritdoc/>
public class GvgPlayerStatusEffectGoodBadParameter : StatusEffectGoodBadParameter, IGvgStatusEffectGoodBadParameter
{
    public StatusEffectParameterData? Data { get; set; }
    public float DynamicGvgPointUpRate => Data?.GvgPointUpRate ?? 0;
    public float ChainPowerRate => Data?.ChainPowerRate ?? 0;
}

/// <summary>The rates of the local player, who also has costs, bursts and kill points.</summary>
public class GvgLocalPlayerStatusEffectParameter : GvgPlayerStatusEffectParameter
{
    protected override StatusEffectUpDownParameter CreateUpDownParameter() => new GvgLocalPlayerStatusEffectUpDownParameter();

    protected override StatusEffectGoodBadParameter CreateGoodBadParameter() => new GvgLocalPlayerStatusEffectGoodBadParameter();
}

/// <inheritdoc/>
public class GvgLocalPlayerStatusEffectUpDownParameter : GvgPlayerStatusEffectUpDownParameter
{
    public override float BurstRate => (Data?.BurstRate ?? 0) + base.BurstRate;
}

/// <inheritdoc/>
public class GvgLocalPlayerStatusEffectGoodBadParameter : GvgPlayerStatusEffectGoodBadParameter
{
    public override float KillPointRate => (Data?.KillPointRate ?? 0) + base.KillPointRate;
    public override float AttackRecastSpeedRate => (Data?.AttackRecastSpeedRate ?? 0) + base.AttackRecastSpeedRate;

    // The server says how a cost changes; the formulas want to know how much is saved.
    public override float BpCostRate => base.BpCostRate - (Data?.BpCostRate ?? 0);
    public override float TpCostRate => base.TpCostRate - (Data?.TpCostRate ?? 0);
}

/// <summary>The rates of a doll, which are her owner's.</summary>
public class GvgDollStatusEffectParameter : DollStatusEffectParameter
{
    public void SetDynamicData(StatusEffectParameter? ofOwner, StatusEffectParameterData data)
    {
        var upDown = (GvgDollStatusEffectUpDownParameter)UpDownParameter;
        upDown.OfOwner = ofOwner;
        upDown.Data = data;
        ((GvgDollStatusEffectGoodBadParameter)GoodBadParameter).Data = data;
    }

    protected override StatusEffectUpDownParameter CreateUpDownParameter() => new GvgDollStatusEffectUpDownParameter();

    protected override StatusEffectGoodBadParameter CreateGoodBadParameter() => new GvgDollStatusEffectGoodBadParameter();
}

/// <inheritdoc/>
public class GvgDollStatusEffectUpDownParameter : DollStatusEffectUpDownParameter
{
    public override float AttackRate => (Data?.AttackRate ?? 0) + base.AttackRate;
    public override float DefenseRate => (Data?.DefenseRate ?? 0) + base.DefenseRate;
    public override float BurstRate => (OfOwner?.UpDownParameter.BurstRate ?? 0) + base.BurstRate;

    internal StatusEffectParameter? OfOwner { get; set; }
    internal StatusEffectParameterData? Data { get; set; }
}

/// <inheritdoc/>
public class GvgDollStatusEffectGoodBadParameter : GvgPlayerStatusEffectGoodBadParameter
{
    public override float DamageUpRate => (Data?.DamageRate ?? 0) + base.DamageUpRate;
    public override float AttackFailRate => (Data?.AttackFailRate ?? 0) + base.AttackFailRate;
}
