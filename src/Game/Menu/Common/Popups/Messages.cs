using Vantrel.Localize;

namespace Menu;

/// <summary>Tells or asks the player something in the message window of the menus.</summary>
public static class Messages
{
    /// <summary>A notice with one button. The action runs when it is closed, by that button or by the back key.</summary>
    public static void Show(DisplayText title, DisplayText text, Action? onClose = null) =>
        Open(BasicCommonPopupWidget.BUTTON_SET_ENTER_ONLY, title, text, onClose, null);

    /// <summary>The same with the red button, mostly for what cannot be done.</summary>
    public static void Refuse(DisplayText title, DisplayText text, Action? onClose = null) =>
        Open(BasicCommonPopupWidget.BUTTON_SET_CANCEL_ONLY, title, text, null, onClose);

    /// <summary>A question. The back key is a no.</summary>
    public static void Ask(DisplayText title, DisplayText text, Action onYes, Action? onNo = null) =>
        Open(BasicCommonPopupWidget.BUTTON_SET_YES_NO, title, text, onYes, onNo);

    private static void Open(int buttons, DisplayText title, DisplayText text, Action? onEnter, Action? onCancel)
    {
        var popup = ServiceLocator.Require<CommonPopupWidget>();
        popup.SetMain(buttons, title.ToString(), text.ToString(), onEnter, onCancel, null);
        popup.OpenPopup(true);
    }
}
