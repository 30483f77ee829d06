using Vantrel.Chat;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>
/// The chat of a room, over the room's socket. While the player reads or writes in it, he is not taken for idle.
/// </summary>
public class FreeRunChatLogManager(FreeRunService room) : ChatlogManager
{
    protected override int ReadChatlogCount { get; set; }

    protected override List<ChatBase> CreateChatList() =>
        room.InformationData.IsClub
            ? [new GuildChat(isHttp: false), new AstroChat(isHttp: false)]
            : [new FreeRunChat(), new GuildChat(isHttp: false), new AstroChat(isHttp: false)];

    protected override SceneObject? FindPlayer(string accountId) =>
        room.AvatarManager.FindAvatarForAccountId(accountId)?.Model.ModelObject;

    protected override void Initialize()
    {
        base.Initialize();
        EnableChatFooterWidget();
    }

    protected override void InitializeGui()
    {
        base.InitializeGui();
        _ChatWidget!.SetChatList(ChatList, 0);
        _ChatWidget.OnKeyboardOpenedCallback += _ => room.StartAutoSend();
        _ChatWidget.OnKeyboardClosedCallback += _ => room.StopAutoSend();
        _ChatWidget.SendStampMessageCallback += ShowGesture;
        _ChatWidget.OpenButtonCallback += isOpen => room.NetworkManager.IsAutoSend = isOpen;
    }

    // The avatar makes it behind the log.
    private void ShowGesture(ChatStampMessageDataGenerator message)
    {
        if (((StampId)message.StampId).IsGesture)
            _ChatWidget!.CloseChatLog();
    }
}

/// <summary>The channel of everybody in a room of the lobby.</summary>
public sealed class FreeRunChat() : ChatBase(new ChatConnection_WebSocket(EChatType.Lobby), limitCount: 0)
{
    public override string Name { get; } = DisplayText.Of(LobbyLocalizeKey.Lobby);

    public override void Enable() => Connection.RequestChatlogList(0, GuildGroupChatBase.RequestLogSize, isBeforeLogId: false);

    protected override bool IsAllowAddLog(Chatlog log) =>
        GameSettingValue.ParkDisplay_SystemInfo || log.Type != EChatMessageType.System;
}
