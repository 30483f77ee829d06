using Menu;
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>A window of the lobby: a background that swallows taps, and a clip with a button that closes it.</summary>
public abstract class LobbyGuiWindowWidget : FreeRunGuiWindowWidget
{
    public const string SwfPrefix = "LobbyPopup.swf:";

    protected LobbyGuiWindowWidget(string symbol, string window)
        : base(SwfPrefix + symbol)
    {
        Bind<FrameImage>("mcBG").MouseEnabled = true;
        Window = Bind<FrameImage>(window);
        Window.BindButton("mcCloseBtn", OnCloseButton);
        OnBackKey = OnCloseButton;
    }

    public LobbyGuiManager.WindowType _WindowType { get; init; }

    protected FrameImage Window { get; }

    public void OnCloseButton()
    {
        if (!IsVisible)
            return;
        LobbyUtility.PlaySe(SystemSound.Cancel);
        Close();
    }
}

/// <summary>Tells what has been done.</summary>
public class LobbyGuiCommonWindowWidget : FreeRunGuiMessageWindowWidget;

/// <summary>Tells that something could not be done, or that the visit is over.</summary>
public class LobbyGuiErrorWindowWidget : LobbyGuiCommonWindowWidget
{
    /// <summary>The server gives no reasons.</summary>
    public void OpenPlain(Action<AnimationWidget>? onClosed = null) => Open(LobbyLocalizeKey.Message_Error, onClosed: onClosed);
}

/// <summary>Shows what the wheel or the station has brought.</summary>
public class LobbyGuiRewardWindowWidget() : LobbyGuiWindowWidget("mc06Popup_Message", "mc06_Popup")
{
    /// <summary>The frame after those of the wheel's four awards.</summary>
    public const int Gift = 4;

    public void Open(int award, string itemName, Action onClosed)
    {
        Window.SetFrame("mc06_PartsResult", award);
        Window.SetText("TxtPopup01", itemName);
        Open(onClosed: _ => onClosed());
        Bars.Refresh();
    }
}
