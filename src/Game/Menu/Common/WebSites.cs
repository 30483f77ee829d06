namespace Menu;

/// <summary>The makers' pages. A server without addresses of its own for them shows those that it brings along.</summary>
public static class WebSites
{
    public static string Official => Address("OfficialSite", "/html/site/official.html");
    public static string Support => Address("SupportSite", "/html/site/support.html");
    public static string LegalNotice => Address("LegalNotice", "/html/site/transaction.html");
    public static string PrivacyPolicy => Address("PrivacyPolicy", "/html/terms/privacy.html");

    /// <summary>
    /// Shows a site in the player's browser. The server's own pages open inside the game, as browsers do not trust its
    /// certificate.
    /// </summary>
    public static void Visit(string address, Action? onClose = null)
    {
        if (HostConfig.Instance.IsOwnPage(address))
            WebViewClosePopupWidget.ShowWebViewClosePopupUrl(address, onClose, true);
        else
            App.OpenBrowser(address);
    }

    private static string Address(string setting, string ownPage) =>
        App.Services.Setting(setting) is { Length: > 0 } address ? address : HostConfig.Instance.WebResourceDomain + ownPage;
}
