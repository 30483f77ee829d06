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

    public override float ForceRate => mData.Force + base.ForceRate;
    public override float ChainRate => mData.Chain + base.ChainRate;
    public override float HealRate => mData.Heal + base.HealRate;
    public override float AttributeRate => mData.Attribute + base.AttributeRate;
    public override float GuardRate => mData.Guard + base.GuardRate;

    public void SetStaticData(StaticBattleComponentData_Status_Doll data) =>
        mData = (data.ForceRate, data.ChainRate, data.HealRate, data.AttributeRate, data.GuardRate);
}
