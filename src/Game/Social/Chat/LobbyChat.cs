/*
 * Sets up the lobby's channel over a WebSocket connection, ignores stamps to be sent, and filters
 * the log by a player option.
 */
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>The talk of everybody in the lobby, in words only.</summary>
public class LobbyChat() : ChatBase(new ChatConnection_WebSocket(EChatType.Lobby), limitCount: 0)
{
    public override string Name { get; } = DisplayText.Of(LobbyLocalizeKey.Lobby);

    public override void SendStampMessage(ChatStampMessageDataGenerator message) { }

    /// <summary>
    /// System entries pass only while ParkDisplay_SystemInfo is on; other types pass regardless.
    /// </summary>
    protected override bool IsAllowAddLog(Chatlog log) =>
        GameSettingValue.ParkDisplay_SystemInfo || log.Type != EChatMessageType.System;
}
