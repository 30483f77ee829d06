namespace Menu;

/// <summary>A text of the quest menu with a button to close it.</summary>
public abstract class QuestNoticePopup : FrontPopupBaseWidget
{
    private readonly Action? mOnClose;

    protected QuestNoticePopup(string symbol, string field, string text, Action? onClose = null)
        : base($"{MenuQuest.SwfName}:{symbol}")
    {
        mOnClose = onClose;
        SetText($"mcPopupBase/{field}", text);
        BindButton("mcPopupBase/mcCloseBtn", ClosePopup);
    }

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        base.ClosePopup();
        mOnClose?.Invoke();
    }
}

/// <summary>An island can be searched for more quests.</summary>
public class PopupReleaseSearchWidget(string islandName, Action onClose)
    : QuestNoticePopup("mcPopupOpenPast", "txtIslandName", islandName, onClose);

/// <summary>What the next story will be about.</summary>
public class PopupNextNoticeWidet(string text) : QuestNoticePopup("mcPopupPreview", "txtStory", text);
