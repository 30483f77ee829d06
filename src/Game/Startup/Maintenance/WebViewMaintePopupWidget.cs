using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Startup;

namespace Vantrel.Title;

/// <summary>Tells the player that the server is down for maintenance. Closing it tries the start again.</summary>
public class WebViewMaintePopupWidget() : BasicWebViewFramePopupWidget("CommonPopup.swf:mcPopupWebView01")
{
    private const string SceneMainte = "SceneMainte";
    private const string Page = "/html/maintenance/maintenance.html";

    /// <summary>Every request that fails asks for the scene; one is enough.</summary>
    private static readonly PerGame<bool> sIsComing = new();

    public ButtonWidget OfficialLinksButton { get; private set; } = null!;
    public ButtonWidget ContactButton { get; private set; } = null!;

    protected override string Window => "mcPopupEtcWebView01";

    public static void ShowWebViewMainteScene()
    {
        if (sIsComing.Value) return;
        sIsComing.Value = true;
        var loading = ServiceLocator.Get<LoadingManager>()!;
        loading.RegisterOnLoadingFinishedCallback(() => sIsComing.Value = false);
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

    protected override void OnInitialize()
    {
        base.OnInitialize();
        OfficialLinksButton = Button("mcMenuBtn01", () => App.OpenBrowser(WebSites.Official));
        ContactButton = Button("mcMenuBtn02", () => App.OpenBrowser(WebSites.Support));
    }
}
