using Vantrel.Chat;
using Vantrel.Gui;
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

    protected override void InitializeGui(ChatWidget footer)
    {
        base.InitializeGui(footer);
        footer.SetChatList(ChatList, 0);
        footer.OnKeyboardOpenedCallback += _ => room.StartAutoSend();
        footer.OnKeyboardClosedCallback += _ => room.StopAutoSend();
        footer.OpenButtonCallback += isOpen => room.NetworkManager.IsAutoSend = isOpen;
    }
}

/// <summary>
/// The lobby's talk for those who are in one of its rooms: with stamps, and with what was said before they came.
/// </summary>
public sealed class FreeRunChat : LobbyChat
{
    public override void Enable() => RequestLatestLog();

    public override void BindChatLogWidget(ChatLogWidget widget) =>
        widget.LogListWidget.ScrollArea.OnScrollClampedFirst += OnScrollClampedFirst;

    public override void UnbindChatLogWidget(ChatLogWidget widget) =>
        widget.LogListWidget.ScrollArea.OnScrollClampedFirst -= OnScrollClampedFirst;

    public override void SendStampMessage(ChatStampMessageDataGenerator message) => Connection.SendMessage(message);

    private void OnScrollClampedFirst(ScrollWidget list) => RequestBeforeLog();
}
