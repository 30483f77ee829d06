using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A guild battle plays a normal attack. Nobody receives these messages yet.</summary>
public static class Downlink_Battle_PlayNormalAttack
{
    private static readonly PerGame<Action<Downlink_Battle_PlayNormalAttackData>?> sOnReceived = new();

    public static Action<Downlink_Battle_PlayNormalAttackData>? OnReceivedCallback
    {
        get => sOnReceived.Value;
        set => sOnReceived.Value = value;
    }
}
