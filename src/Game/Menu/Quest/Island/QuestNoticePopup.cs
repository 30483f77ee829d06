namespace Menu;

/// <summary>A text of the quest menu with a button to close it.</summary>
public class QuestNoticePopup : FrontPopupBaseWidget
{
    private readonly Action? mOnClose;

    private QuestNoticePopup(string symbol, string field, string text, Action? onClose)
        : base($"{MenuQuest.SwfName}:{symbol}")
    {
        mOnClose = onClose;
        SetText($"mcPopupBase/{field}", text);
        BindButton("mcPopupBase/mcCloseBtn", ClosePopup);
    }

    public static void ShowReleasedSearch(string islandName, Action onClose) =>
        new QuestNoticePopup("mcPopupOpenPast", "txtIslandName", islandName, onClose).OpenPopup();

    public static void ShowNextNotice(string text) => new QuestNoticePopup("mcPopupPreview", "txtStory", text, null).OpenPopup();

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        base.ClosePopup();
        mOnClose?.Invoke();
    }
}
