using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Chat;

/// <summary>The window of the log: a tab for each channel over one list.</summary>
public class ChatLogWidget : StatefulAnimationWidget
{
    public Action<ChatBase>? OnChangeCurrentChat;

    private readonly List<FrameImage> mTabButtonWidgetList;
    private IReadOnlyList<ChatBase> mChatList = [];

    public ChatLogWidget(string path)
        : base(path)
    {
        LogListWidget = CreateChatLogListWidget("mcChatWindow");
        LogListWidget.Bind<FrameImage>("mcPopWin00").MouseEnabled = true;
        mTabButtonWidgetList = LogListWidget.Bind<FrameImage>("mcTabAll").LoadWidgetListByName<FrameImage>("mcTabBtn");
        foreach (var (index, tab) in mTabButtonWidgetList.Index())
        {
            tab.IsVisible = false;
            tab.OnTap(SystemSound.Choose, () => OnTabButtonMouseUpped(index));
        }
    }

    /// <summary>What a tab shows, by its frames.</summary>
    public enum EStateType
    {
        Unselected = 0,
        Selected = 1,
        Number = 2,
    }

    public ChatLogListWidget LogListWidget { get; }
    public ChatBase? CurrentChat { get; private set; }

    public override bool IsVisibleInClosedState => true;
    public override int Keyframe_OpeningEnd => 7;

    public void SetChatList(IReadOnlyList<ChatBase> chats, int currentIndex)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(chats.Count, mTabButtonWidgetList.Count);
        mChatList = chats;
        foreach (var (index, tab) in mTabButtonWidgetList.Index())
        {
            tab.IsVisible = index < chats.Count;
            if (tab.IsVisible)
                tab.SetText("txtTabBtn", chats[index].Name);
        }
        Choose(currentIndex);
    }

    protected virtual ChatLogListWidget CreateChatLogListWidget(string name) => Bind<ChatLogListWidget>(name);

    private void OnTabButtonMouseUpped(int index)
    {
        Choose(index);
        mChatList[index].RequestUpdatelog();
    }

    private void Choose(int chosen)
    {
        foreach (var (index, tab) in mTabButtonWidgetList.Index())
            tab.CurrentFrame = (int)(index == chosen ? EStateType.Selected : EStateType.Unselected);
        var chat = mChatList[chosen];
        if (chat == CurrentChat)
            return;
        CurrentChat?.UnbindChatLogWidget(this);
        CurrentChat = chat;
        chat.BindChatLogWidget(this);
        LogListWidget.BindChat(chat, isForceRefresh: false);
        Multicast.Raise(OnChangeCurrentChat, chat);
    }
}
