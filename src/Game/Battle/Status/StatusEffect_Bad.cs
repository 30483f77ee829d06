namespace Vantrel.Battle;

/// <summary>An ailment. From its second turn on it may heal by itself.</summary>
public sealed class StatusEffect_Bad(StatusBadInfo info, float value)
    : StatusEffectBase(info.Id, EEnableType.Limited, info.EnableTime)
{
    private bool mIsRevoked;

    public bool IsPastFirstTurn { get; set; }
    public float RevokeRate => info.RevokeRate;
    public override float Quantity => info.HasValue ? value : 1;

    public override void Apply(StatusEffectParameter parameter) => info.Apply(parameter.GoodBadParameter, value);

    public override void UpdateOnTurn()
    {
        if (IsPastFirstTurn)
            mIsRevoked = BattleManager.Instance.RulesRandom.Float(0, 1) < RevokeRate;
        IsPastFirstTurn = true;
    }

    public override bool CheckRevoke() => mIsRevoked;

    public override float[] GetEffectValueList() => [info.HasValue ? value : RevokeRate];
}
