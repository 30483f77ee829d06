using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>A frame that opens, shows a page of the web in it and closes with that page.</summary>
public abstract class BasicWebViewFramePopupWidget(string path) : StartUpPopupWidget(path)
{
    protected static readonly Area WebViewFrame = new(0, 0, 640, 1047);

    private readonly WebViewManager mPages = ServiceLocator.Require<WebViewManager>();
    private string mUrl = "";
    private bool mIsFullScreen;
    private SpacerType mSpacerType;

    private static SpacerManager? Spacers => ServiceLocator.Get<SpacerManager>();

    public virtual void OpenUrl(string url, bool isFullScreen)
    {
        mUrl = url;
        mIsFullScreen = isFullScreen;
        if (Spacers is { } spacers)
        {
            mSpacerType = spacers._SpacerType;
            spacers._SpacerType = SpacerType.Both;
        }
        OnOpened += OpenPage;
        this.Open(false, false);
    }

    /// <summary>Closes the page, and the frame with it.</summary>
    public void Close() => mPages.Close();

    protected override void OnBackKey() => Close();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        mPages.Abandon();
    }

    protected void ShowPage()
    {
        mPages.OnLoadFailed = OfferRetry;
        mPages.ShowUrl(mUrl, WebViewFrame, ClosePopup, mIsFullScreen);
    }

    private void OpenPage(IPopupWidget popup)
    {
        OnOpened -= OpenPage;
        ShowPage();
    }

    /// <summary>A page that did not come may have brought the only way out.</summary>
    private void OfferRetry() => ErrorPopup.ShowPageError(ShowPage, Close);

    private void ClosePopup()
    {
        Spacers?._SpacerType = mSpacerType;
        SystemSound.Play(SystemSound.Cancel);
        IPopupWidgetExtension.Close(this);
    }
}
