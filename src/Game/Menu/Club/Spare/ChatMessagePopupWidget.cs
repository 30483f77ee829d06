/*
 * Listens to the first chat list from construction until OnDestroy. Each batch of logs it is
 * handed goes through OnLogListAdded, which shows the last text entry and makes the widget
 * visible.
 */
using Vantrel.Chat;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The latest text of the club's chat, with its sender. It stands ready for a screen that wants one.</summary>
public class ChatMessagePopupWidget : FrameImage
{
    private readonly SpriteWidget mAvatarIcon = new();

    public ChatMessagePopupWidget()
    {
        Bind<FrameImage>("mcAvatarPosition").AddChild(mAvatarIcon);
        IsVisible = false;
        // Without a chat manager at this moment nothing is registered, and the widget stays hidden
        // unless OnLogListAdded is called directly.
        Chats?.ChatList[0].RegisterOnLogAddedCallback(OnLogListAdded);
    }

    private static CommonChatlogManager? Chats => ServiceLocator.Get<CommonChatlogManager>();

    public void OnLogListAdded(Chatlog[] logs)
    {
        // A batch without a text entry returns here and leaves the previous message standing.
        if (logs.LastOrDefault(log => log.Type == EChatMessageType.Text) is not { } latest)
            return;
        mAvatarIcon.SetSprite(Chats?.FindPlayerIcon(latest.PlayerAccountId, latest.ModelData), false);
        SetText("txtPlayerName", latest.Name);
        SetText("txtDate", latest.SentDateTime);
        SetText("txtComment", latest.Message.As<ChatTextMessageData>().TextMessage);
        IsVisible = true;
    }

    protected override void OnDestroy()
    {
        Chats?.ChatList[0].UnregisterOnLogAddedCallback(OnLogListAdded);
        base.OnDestroy();
    }
}
