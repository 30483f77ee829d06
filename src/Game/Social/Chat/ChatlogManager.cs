using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Chat;

/// <summary>The chat of one scene: its channels, what the player can send, and the footer in which he does it.</summary>
public abstract partial class ChatlogManager : IService
{
    protected ChatlogManager()
    {
        var master = ChatlogPreloader.InitializeChatData()?.MasterData;
        FixedPhraseList = master?.FixedPhraseDataList.ToArray() ?? [];
        StampList = master?.StampDataList.ToArray() ?? [];
    }

    public IReadOnlyList<ChatFixedPhraseData> FixedPhraseList { get; }
    public IReadOnlyList<ChatStampData> StampList { get; }
    public IReadOnlyList<int> EmotionIdList => StampId.Gestures;

    /// <summary>The channels in the order of their tabs.</summary>
    public List<ChatBase> ChatList { get; private set; } = [];

    /// <summary>The channel to which the footer sends.</summary>
    public ChatBase CurrentChat
    {
        get => field ?? ChatList[0];
        protected set;
    }

    /// <summary>None until the footer is enabled.</summary>
    public ChatWidget? _ChatWidget { get; private set; }

    public Action<bool>? OnIsExistUnreadLogChangedCallback { get; set; }

    public bool IsExistUnreadLog
    {
        get;
        protected set
        {
            if (field == value)
                return;
            field = value;
            Multicast.Raise(OnIsExistUnreadLogChangedCallback, value);
        }
    }

    protected abstract int ReadChatlogCount { get; set; }

    public virtual void OnRegisteredByServiceLocator() => Initialize();

    public virtual void OnUnregisteredByServiceLocator()
    {
        OnDisabled();
        DisableChatFooterWidget();
    }

    public ChatWidget EnableChatFooterWidget()
    {
        if (_ChatWidget is { } enabled)
            return enabled;
        var footer = CreateChatWidget("ChatFooter.swf:mcMain");
        _ChatWidget = footer;
        InitializeGui(footer);
        ServiceLocator.Require<GuiManager>().Root_HeaderFooter.AddChild(footer);
        return footer;
    }

    public void DisableChatFooterWidget()
    {
        _ChatWidget?.Parent?.RemoveChild(_ChatWidget, isDestroy: true);
        _ChatWidget = null;
    }

    /// <summary>Says something in the channel that is chosen.</summary>
    public void SendTextMessage(string text) => OnSendTextMessage(ChatWidget.TextMessage(text));

    public virtual void UpdateReadCount()
    {
        ReadChatlogCount = GetChatlogCount();
        IsExistUnreadLog = false;
    }

    protected abstract List<ChatBase> CreateChatList();

    protected virtual void Initialize()
    {
        ChatList = CreateChatList();
        foreach (var chat in ChatList)
        {
            chat.RegisterOnLogAddedCallback(OnChatlogAdded);
            chat.Enable();
        }
    }

    protected virtual void InitializeGui(ChatWidget footer)
    {
        footer.SendTextMessageCallback += OnSendTextMessage;
        footer.SendStampMessageCallback += OnSendStampMessage;
        footer.OnChangeCurrentChat += chat => CurrentChat = chat;
    }

    protected virtual ChatWidget CreateChatWidget(string path) => new(path);

    protected virtual void OnDisabled()
    {
        foreach (var chat in ChatList)
            chat.Disable();
    }

    protected virtual void OnSendTextMessage(ChatTextMessageDataGenerator message) => CurrentChat.SendTextMessage(message);

    protected virtual void OnSendStampMessage(ChatStampMessageDataGenerator message) => CurrentChat.SendStampMessage(message);

    protected virtual void OnChatlogAdded(Chatlog[] logs) => IsExistUnreadLog = ReadChatlogCount < GetChatlogCount();

    protected virtual int GetChatlogCount() => ChatList.Sum(chat => chat.ChatlogCount);
}
