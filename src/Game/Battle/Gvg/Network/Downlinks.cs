using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// The messages that others than the battle's state hear of, after the state has.

/// <summary>The local player may begin his duel.</summary>
public static class Downlink_Battle_PlayNormalAttack
{
    private static readonly PerGame<Action<Downlink_Battle_PlayNormalAttackData>?> sListeners = new();

    public static Action<Downlink_Battle_PlayNormalAttackData>? OnReceivedCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}

/// <summary>Whether the local player's wait in the back row is over.</summary>
public static class Downlink_Battle_Recover
{
    private static readonly PerGame<Action<Downlink_Battle_RecoverData>?> sListeners = new();

    public static Action<Downlink_Battle_RecoverData>? OnReceivedCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}

/// <summary>The local player has been healed for BP.</summary>
public static class Downlink_Battle_UseHpRecovery
{
    private static readonly PerGame<Action<Downlink_Battle_UpdateHpRecoveryData>?> sListeners = new();

    public static Action<Downlink_Battle_UpdateHpRecoveryData>? OnReceivedCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}
