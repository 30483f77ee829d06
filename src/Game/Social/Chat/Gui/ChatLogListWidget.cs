using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>The lines of one channel, the newest at the bottom: the player's own on the right, the others' on the left.</summary>
public partial class ChatLogListWidget : ScrollParentWidget
{
    public const float PaddingSize = 20;

    /// <summary>Rows show their height only when they are drawn, and so move the end a few times.</summary>
    private const int MostJumpsToTheEnd = 8;

    private ChatBase? mBoundChat;

    public ChatLogListWidget()
    {
        ScrollArea.Padding_ScrollDirection = PaddingSize;
    }

    private enum MessageWidgetType
    {
        Self = 0,
        Others = 1,
        System = 2,
        Number = 3,
    }

    public void BindChat(ChatBase chat, bool isForceRefresh)
    {
        if (chat == mBoundChat && !isForceRefresh)
            return;
        Unbind();
        mBoundChat = chat;
        chat.RegisterOnLogAddedCallback(OnLogAdded);
        chat.RegisterOnLogRemovedCallback(OnLogRemoved);
        RefreshList(isMoveToEnd: true);
    }

    public void RefreshList(bool isMoveToEnd)
    {
        ScrollArea.ClearItem();
        foreach (var log in mBoundChat?.GetLogList() ?? [])
            AddLogItem(log);
        if (isMoveToEnd)
            GotoEnd();
    }

    public void GotoEnd()
    {
        ScrollArea.GotoFinalPosition();
        for (int jumps = 0; jumps < MostJumpsToTheEnd; jumps++)
        {
            float position = ScrollArea.ScrollPosition_ScrollDirection;
            ScrollArea.RefreshItemWidget();
            ScrollArea.GotoFinalPosition();
            if (ScrollArea.ScrollPosition_ScrollDirection == position)
                return;
        }
    }

    protected virtual bool IsAllowAddLogItem(Chatlog log) => true;

    protected virtual ChatLogMessageWidget CreateSelfMessageWidget() =>
        new ChatLogPersonMessageWidget("ChatFooter.swf:mcCommentPlayer", isOwn: true);

    protected virtual ChatLogMessageWidget CreateOthersMessageWidget() =>
        new ChatLogPersonMessageWidget("ChatFooter.swf:mcCommentMember", isOwn: false);

    protected virtual ChatLogMessageWidget CreateSystemMessageWidget() =>
        new ChatLogSystemMessageWidget("ChatFooter.swf:mcCommentSystem");

    protected override void OnDestroy()
    {
        Unbind();
        base.OnDestroy();
    }

    protected override Widget OnCreateItemWidget(int itemType) =>
        (MessageWidgetType)itemType switch
        {
            MessageWidgetType.Self => CreateSelfMessageWidget(),
            MessageWidgetType.Others => CreateOthersMessageWidget(),
            _ => CreateSystemMessageWidget(),
        };

    protected override bool OnDrawItem(object reference, Widget widget)
    {
        ((ChatLogMessageWidget)widget).SetChatLog((Chatlog)reference);
        return true;
    }

    protected override void OnDestroyItemWidget(int itemType, Widget widget) => ((ChatLogMessageWidget)widget).OnFinalize();

    private static MessageWidgetType GetWidgetType(Chatlog log) =>
        log.Type == EChatMessageType.System ? MessageWidgetType.System
        : log.PlayerAccountId == ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID() ? MessageWidgetType.Self
        : MessageWidgetType.Others;

    private static int IdOf(ScrollWidget.Item? item) => (item?.Reference as Chatlog)?.LogId ?? 0;

    private void Unbind()
    {
        mBoundChat?.UnregisterOnLogAddedCallback(OnLogAdded);
        mBoundChat?.UnregisterOnLogRemovedCallback(OnLogRemoved);
    }

    private void AddLogItem(Chatlog log)
    {
        if (log.Stamp is not { IsGesture: true } && IsAllowAddLogItem(log))
            ScrollArea.AddItem(log, (int)GetWidgetType(log));
    }

    private void OnLogRemoved(Chatlog[] logs) => RefreshList(isMoveToEnd: true);

    private void OnLogAdded(Chatlog[] logs)
    {
        int lastShown = IdOf(ScrollArea.ItemList.Last?.Value);
        int newest = logs.Max(log => log.LogId);
        if (logs.Any(log => log.LogId < lastShown))
            RefreshList(isMoveToEnd: false);
        else
            foreach (var log in logs.OrderBy(log => log.LogId))
                AddLogItem(log);

        // Whoever has scrolled up for older lines reads on at the last of them.
        if (newest < lastShown && ScrollArea.ItemList.LastOrDefault(item => IdOf(item) <= newest) is { } older)
            ScrollArea.GotoItem(older);
        else
            GotoEnd();
    }
}
