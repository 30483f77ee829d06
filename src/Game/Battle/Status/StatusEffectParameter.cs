namespace Vantrel.Battle;

/// <summary>Everything that a group of status effects adds up to. The rules of combat read it rather than the effects.</summary>
public class StatusEffectParameter
{
    public StatusEffectParameter()
    {
        UpDownParameter = CreateUpDownParameter();
        GoodBadParameter = CreateGoodBadParameter();
    }

    public StatusEffectUpDownParameter UpDownParameter { get; }
    public StatusEffectGoodBadParameter GoodBadParameter { get; }

    public void Reset()
    {
        UpDownParameter.Reset();
        GoodBadParameter.Reset();
    }

    public void Merge(StatusEffectParameter other)
    {
        UpDownParameter.Merge(other.UpDownParameter);
        GoodBadParameter.Merge(other.GoodBadParameter);
    }

    protected virtual StatusEffectUpDownParameter CreateUpDownParameter() => new();

    protected virtual StatusEffectGoodBadParameter CreateGoodBadParameter() => new();
}
