using Vantrel.Records;

namespace Vantrel.Battle.Gvg;

// The messages that others than the battle's state hear of, after the state has.

/// <summary>Another player has attacked.</summary>
public static class Downlink_Battle_AttackResult
{
    private static readonly PerGame<Action<Downlink_Battle_AttackResultData>?> sListeners = new();

    public static Action<Downlink_Battle_AttackResultData>? OnNormalAttackTriggeredCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}

/// <summary>Lines for the battle's log.</summary>
public static class Downlink_Battle_BattleLogMessage
{
    private static readonly PerGame<Action<string>?> sListeners = new();

    public static Action<string>? OnMessageCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }

    /// <summary>Two entries to a line.</summary>
    public static string TextOf(Downlink_Battle_LogMessageData data) =>
        string.Concat(data.MessagesList.Select((entry, i) => entry + (i % 2 == 0 ? " " : "\n")));
}

/// <summary>A person has come into the battle.</summary>
public static class Downlink_Battle_CharacterAttendance
{
    private static readonly PerGame<Action<CharacterId>?> sListeners = new();

    public static Action<CharacterId>? OnCharacterAttendCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}

/// <summary>One player has broken another.</summary>
public static class Downlink_Battle_CharacterKilled
{
    private static readonly PerGame<Action<CharacterId, CharacterId>?> sListeners = new();

    /// <summary>Told the attacker and the defender.</summary>
    public static Action<CharacterId, CharacterId>? OnCharacterKilledCallback
    {
        get => sListeners.Value;
        set => sListeners.Value = value;
    }
}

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
