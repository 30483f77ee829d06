using Menu;
using Vantrel.Common;

namespace Vantrel.Title;

/// <summary>Tells the player that the server is down for maintenance. Closing it tries the start again.</summary>
public class WebViewMaintePopupWidget : BasicWebViewFramePopupWidget
{
    private const string SceneMainte = "SceneMainte";
    private const string Page = "/html/maintenance/maintenance.html";

    public WebViewMaintePopupWidget()
        : base("CommonPopup.swf:mcPopupWebView01")
    {
        BindButton($"{Window}/mcMenuBtn01", () => WebSites.Visit(WebSites.Official, ShowPage));
        BindButton($"{Window}/mcMenuBtn02", () => WebSites.Visit(WebSites.Support, ShowPage));
    }

    protected override string Window => "mcPopupEtcWebView01";

    /// <summary>Leads to the scene of the maintenance. Every request that fails asks for it; once is enough.</summary>
    public static void ShowWebViewMainteScene()
    {
        var loading = ServiceLocator.Require<LoadingManager>();
        bool isThere = VantrelSceneManager.CurrentScene is { IsAlive: true, Object.Scene.Name: SceneMainte };
        if (!isThere && !loading.IsComing(SceneMainte))
            loading.StartLoading(SceneMainte, ELoadingEffectType.Type2);
    }

    public static WebViewMaintePopupWidget ShowWebViewMaintePopup()
    {
        var popup = new WebViewMaintePopupWidget();
        popup.OnClosed += _ => ErrorPopup.GotoTop();
        popup.OpenUrl(HostConfig.Instance.WebResourceDomain + Page, false);
        return popup;
    }

    protected override void OnBackKey() { }
}
