using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>What a doll's status effects add up to, together with what the doll has learned.</summary>
public class DollStatusEffectParameter : StatusEffectParameter
{
    public void SetStaticData(StaticBattleComponentData_Status_Doll data) =>
        ((DollStatusEffectUpDownParameter)UpDownParameter).SetStaticData(data);

    protected override StatusEffectUpDownParameter CreateUpDownParameter() => new DollStatusEffectUpDownParameter();
}

/// <summary>How far a doll's values are raised, its own rates included.</summary>
public class DollStatusEffectUpDownParameter : StatusEffectUpDownParameter
{
    private (float Force, float Chain, float Heal, float Attribute, float Guard) mData;

    // csharpier-ignore-start
    public override float ForceRate { get => mData.Force + base.ForceRate; set => base.ForceRate = value; }
    public override float ChainRate { get => mData.Chain + base.ChainRate; set => base.ChainRate = value; }
    public override float HealRate { get => mData.Heal + base.HealRate; set => base.HealRate = value; }
    public override float AttributeRate { get => mData.Attribute + base.AttributeRate; set => base.AttributeRate = value; }
    public override float GuardRate { get => mData.Guard + base.GuardRate; set => base.GuardRate = value; }
    // csharpier-ignore-end

    public void SetStaticData(StaticBattleComponentData_Status_Doll data) =>
        mData = (data.ForceRate, data.ChainRate, data.HealRate, data.AttributeRate, data.GuardRate);
}
