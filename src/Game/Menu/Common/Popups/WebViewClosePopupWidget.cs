using Vantrel.Gui;

namespace Menu;

/// <summary>A page of the web with a button that closes it, or over the whole screen without one.</summary>
public class WebViewClosePopupWidget : BasicWebViewFramePopupWidget
{
    private static readonly PerGame<ButtonWidget?> sCloseButton = new();
    private static readonly PerGame<FrameImage?> sBase = new();

    public WebViewClosePopupWidget()
        : base("CommonPopup.swf:mcPopupWebView00")
    {
        mcPopupEtcWebView00 = Bind<FrameImage>(Window);
        mcPopupEtcWebView00.MouseEnabled = true;
        sCloseButton.Value = BindButton($"{Window}/mcRedBtn", Close);
        sBase.Value = mcPopupEtcWebView00.LoadWidgetByName<FrameImage>("mcBase");
        SetCloseBtn(false);
    }

    public FrameImage mcPopupEtcWebView00 { get; }

    /// <summary>The button of the popup that was made last.</summary>
    public static ButtonWidget? CloseButton => sCloseButton.Value;
    public static FrameImage? Base => sBase.Value;

    protected override string Window => "mcPopupEtcWebView00";

    /// <summary>Shows one of the game's own pages.</summary>
    public static void ShowWebViewClosePopup(string webResourcePath, Action? onClose) =>
        ShowOwnPage(webResourcePath, onClose, true);

    /// <summary>Shows one of the game's own pages that closes itself.</summary>
    public static void ShowWebViewPopup(string webResourcePath, Action? onClose) => ShowOwnPage(webResourcePath, onClose, false);

    public static void ShowWebViewClosePopupUrl(string url, Action? onClose, bool isBtnVisible)
    {
        var popup = new WebViewClosePopupWidget();
        if (onClose != null)
            popup.OnClosed += _ => onClose();
        SetCloseBtn(isBtnVisible);
        popup.OpenUrl(url, !isBtnVisible);
    }

    public static void SetCloseBtn(bool btnVisible)
    {
        CloseButton?.IsVisible = btnVisible;
        Base?.IsVisible = btnVisible;
    }

    private static void ShowOwnPage(string path, Action? onClose, bool hasButton)
    {
        string url = HostConfig.Instance.WebResourceDomain + path;
        GDebug.Log($"webview close popup url : {url}");
        ShowWebViewClosePopupUrl(url, onClose, hasButton);
    }
}
