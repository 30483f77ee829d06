using Vantrel.Account;

namespace Vantrel.Chat;

/// <summary>
/// The chat of the home screen: the club's two channels over HTTP, in a footer that is there only while it is open.
/// </summary>
public class CommonChatlogManager(bool isCloseOnOpenButtonClosing) : ChatlogManager
{
    public enum EChatType
    {
        Guild = 0,
        Team = 1,
        Number = 2,
    }

    public Action? OnOpenedCallback { get; set; }
    public Action? OnClosedCallback { get; set; }

    protected override int ReadChatlogCount
    {
        get => ServiceLocator.Require<AccountManager_Vantrel>().ReadChatlogCount;
        set => ServiceLocator.Require<AccountManager_Vantrel>().ReadChatlogCount = value;
    }

    public void Open()
    {
        var footer = EnableChatFooterWidget();
        CurrentChat.RequestUpdatelog();
        footer.Open();
        Multicast.Raise(OnOpenedCallback);
    }

    public void Close()
    {
        UpdateReadCount();
        _ChatWidget?.Disable();
        Multicast.Raise(OnClosedCallback);
    }

    protected override List<ChatBase> CreateChatList() => [new GuildChat(isHttp: true), new AstroChat(isHttp: true)];

    protected override SceneObject? FindPlayer(string accountId) => null;

    protected override void Initialize()
    {
        ServiceLocator.GetOrRegister(() => new ChatlogPreloader());
        base.Initialize();
    }

    protected override void InitializeGui(ChatWidget footer)
    {
        base.InitializeGui(footer);
        footer.SetChatList(ChatList, (int)EChatType.Guild);
        if (isCloseOnOpenButtonClosing)
            footer.OnOpenButtonClosingEnterCallback += Close;
    }
}
