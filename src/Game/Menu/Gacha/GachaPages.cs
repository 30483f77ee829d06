/*
 * Builds the paths of the gacha's web pages and opens them in the closable web popup.
 */
namespace Menu;

/// <summary>The web pages that the gacha opens.</summary>
internal static class GachaPages
{
    /// <summary>
    /// Read anew at each call, so the page matches the set then on the carousel.
    /// </summary>
    private static string Rates => $"/html/gacha/gacha_rate.html?id={ServiceLocator.Require<MenuGachaStorage>().gachaSetId}";

    public static void ShowRates() => Show(Rates);

    public static void ShowRates(int ticketId) => Show($"{Rates}&ticketId={ticketId}");

    /// <summary>
    /// D4 pads with zeros: 7 becomes 0007.
    /// </summary>
    public static void ShowHelp(int helpId) => Show($"/html/help/helpTop.html?helpId={helpId:D4}");

    public static void ShowNotice(int setId) => Show($"/html/notice/noticeTop.html?gachaId={setId:D4}");

    private static void Show(string path) => WebViewClosePopupWidget.ShowWebViewClosePopup(path, null);
}
