namespace Vantrel.Records;

/// <summary>What a player did in a guild battle, as the chat reports it.</summary>
public enum EGvgChatActionId
{
    GetPoint,
    ReceiveEffect,
    Cheer,
    Tactics,
    EndBuff,
    Retire,
    EndDebuff,
}
