using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>An ailment. From its second turn on it may heal by itself.</summary>
/// <param name="revokeRate">The chance a turn to heal by itself.</param>
public abstract class StatusEffectBadBase(EArtEffectId id, int enableTime, float revokeRate)
    : StatusEffectBase(id, EEnableType.Limited, enableTime)
{
    private bool mIsRevoked;

    public bool IsPastFirstTurn { get; set; }

    public float RevokeRate => revokeRate;

    public sealed override void Apply(StatusEffectParameter parameter) => Apply(parameter.GoodBadParameter);

    public override void UpdateOnTurn()
    {
        if (IsPastFirstTurn)
            mIsRevoked = BattleManager.Instance.RulesRandom.Float(0, 1) < RevokeRate;
        IsPastFirstTurn = true;
    }

    public override bool CheckRevoke() => mIsRevoked;

    public override float[] GetEffectValueList() => [RevokeRate];

    protected abstract void Apply(StatusEffectGoodBadParameter parameter);
}

/// <summary>An ailment in two forms. The high one heals less easily, and nothing else heals its character meanwhile.</summary>
/// <param name="type">0, or 1 for the high form.</param>
public abstract class StatusEffectBadHighBase(EArtEffectId id, int type)
    : StatusEffectBadBase(id + type, EnableTimeList[type], RevokeRateList[type])
{
    public static readonly float[] RevokeRateList = [0.4f, 0.3f];
    public static readonly int[] EnableTimeList = [3, 3];

    protected override void Apply(StatusEffectGoodBadParameter parameter) => parameter.CanNotHeal |= type > 0;
}
