using Vantrel.Gui;

namespace Menu;

/// <summary>A page over the whole screen, until it closes itself or the back key does.</summary>
public class InterruptWebView(string path) : IInterruptView
{
    public Action? cbNextShowEvent { get; set; }

    public void Show()
    {
        WebViewClosePopupWidget.ShowWebViewPopup(path, null);
        ServiceLocator.Require<WebViewManager>().OnCloseWebViewEvent = cbNextShowEvent;
    }

    // The end of the page goes on with the queue.
    public void ShowNext() => ServiceLocator.Require<WebViewManager>().Close();
}
