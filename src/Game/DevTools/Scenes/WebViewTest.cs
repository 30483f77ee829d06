using Menu;
using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>Shows the notices over the whole screen.</summary>
public class WebViewTest : DeveloperScreen
{
    public const string NoticePage = "/html/notice/noticeTop.html";

    private static WebViewManager Pages => ServiceLocator.Require<WebViewManager>();

    public override void Show()
    {
        AddCanvas("mcGround");
        Pages.ShowUrl(HostConfig.Instance.WebResourceDomain + NoticePage, Pages.FullScreenRect, BackToMenu, isFullScreen: true);
        // The page has no way out of its own, and would cover the button.
        var close = AddButton("Close", Middle, 1080, Pages.Close);
        close.RemoveFromParent();
        Gui.Root_Debug.AddChild(close);
    }
}

/// <summary>Shows the notices in the popup that has a button to close it.</summary>
public class WebViewPopupTest : DeveloperScreen
{
    public override void Show()
    {
        AddCanvas("mcGround");
        WebViewClosePopupWidget.ShowWebViewClosePopup(WebViewTest.NoticePage, BackToMenu);
    }
}
