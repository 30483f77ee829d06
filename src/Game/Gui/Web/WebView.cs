using System.Text;

namespace Vantrel.Gui;

/// <summary>Loads a page and lays it over the interface, where it takes every touch.</summary>
public class WebView
{
    private const int LargestPage = 1 << 20;

    private Transfer? mTransfer;
    private WebPage? mPage;
    private WebPageWidget? mWidget;

    public Action<WebView, WebViewMessage>? OnMessageReceived { get; set; }

    /// <summary>Takes the status, 0 when there was no answer, and the address of the page.</summary>
    public Action<WebView, int, string>? OnPageFinished { get; set; }

    /// <summary>The address of the page that is loaded.</summary>
    public string Url => mPage?.Address.AbsoluteUri ?? "";

    /// <summary>Loads a page for a part of the interface. It stays hidden until <see cref="Show"/>.</summary>
    public void Load(string url, Area area)
    {
        StopLoading();
        var transfer = new Transfer(HttpMethod.Get, url) { MostBytes = LargestPage };
        mTransfer = transfer;
        transfer.Start();
        GameManager.Instance.After(transfer.Abort, GameConfig.HTTPTimeOutSeconds);
        transfer.WhenDone(() =>
        {
            if (transfer != mTransfer)
                return;
            mTransfer = null;
            if (transfer.Status == 200)
                Open(new WebPage(Encoding.UTF8.GetString(transfer.Received), new Uri(url)), area);
            OnPageFinished?.Invoke(this, transfer.Status, url);
        });
    }

    public void Show(float seconds) => mWidget?.Fade(true, seconds);

    public void Hide(float seconds)
    {
        StopLoading();
        mWidget?.Fade(false, seconds);
    }

    /// <summary>Calls a function of the page's scripts; one that is not there is left out.</summary>
    public void Call(string function, params string[] arguments)
    {
        mPage?.Call(function, arguments);
        mWidget?.Arrange();
    }

    private void StopLoading()
    {
        var transfer = mTransfer;
        mTransfer = null;
        transfer?.Abort();
    }

    private void Open(WebPage page, Area area)
    {
        mWidget?.Fade(false, 0);
        mPage = page;
        mWidget = new WebPageWidget(page, area);
        ServiceLocator.Require<GuiManager>().Root_Popup.AddChild(mWidget);
        page.Navigate = address => Navigate(page, address);
        page.Start();
    }

    private void Navigate(WebPage page, string address)
    {
        if (page != mPage || mWidget == null)
            return;
        if (WebViewMessage.Parse(address) is { } message)
            OnMessageReceived?.Invoke(this, message);
        else if (Uri.TryCreate(page.Address, address, out var target) && target.Scheme == Uri.UriSchemeHttps)
            Load(target.AbsoluteUri, mWidget.Area);
    }
}
