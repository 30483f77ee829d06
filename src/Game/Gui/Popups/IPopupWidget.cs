namespace Vantrel.Gui;

/// <summary>A widget that opens above the screen and closes again.</summary>
public interface IPopupWidget
{
    Action<IPopupWidget>? OnOpened { get; set; }
    Action<IPopupWidget>? OnClosed { get; set; }
}

/// <summary>Opens and closes popups.</summary>
public static class IPopupWidgetExtension
{
    /// <summary>Shows a popup on its layer, the topmost one for messages that nothing may cover.</summary>
    public static void Open(this IPopupWidget popup, bool isTopMost, bool atTopIndex)
    {
        ServiceLocator.Require<GuiManager>().RegisterPopupWidget(popup, isTopMost, atTopIndex);
        App.Screen.ShowPage();
        Multicast.Raise(popup.OnOpened, popup);
    }

    public static void Open(this IPopupWidget popup, Vector2 position)
    {
        ((Widget)popup).Position = position;
        popup.Open(false, false);
    }

    public static void Close(this IPopupWidget popup) => Multicast.Raise(popup.OnClosed, popup);
}
