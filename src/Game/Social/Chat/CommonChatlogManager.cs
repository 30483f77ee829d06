using System.Collections;
using Vantrel.Account;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>
/// The chat of the home screen: the club's two channels over HTTP, in a footer that is there only while it is open.
/// </summary>
public class CommonChatlogManager(bool isCloseOnOpenButtonClosing) : ChatlogManager
{
    private const int LinesInView = 6;
    private const int FramesPerFace = 8;

    private readonly int mCategory = ResourceManager.Instance.GetResourceCategory();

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

    /// <summary>Draws the faces of the lines at which the log opens. All at once, they would hold up the game.</summary>
    public IEnumerator DrawFacesAhead()
    {
        Chatlog? newest = null;
        while (true)
        {
            yield return null;
            if (CurrentChat.LastLog == newest)
                continue;
            newest = CurrentChat.LastLog;
            foreach (var log in CurrentChat.GetLogList().TakeLast(LinesInView))
            {
                if (log.Type == EChatMessageType.System)
                    continue;
                // What is drawn during a story would go with it.
                while (ResourceManager.Instance.GetResourceCategory() != mCategory)
                    yield return null;
                bool isDrawn = false;
                CreatePlayerIconAsync(log.PlayerAccountId, PartsOf(log.ModelData), () => isDrawn = true);
                for (int frame = 0; frame < FramesPerFace || !isDrawn; frame++)
                    yield return null;
            }
        }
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
