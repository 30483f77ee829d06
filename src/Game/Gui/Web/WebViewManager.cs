using Vantrel.Account;
using Vantrel.Media;

namespace Vantrel.Gui;

/// <summary>Shows pages of the web over the interface, one at a time, and does what the game's own pages ask for.</summary>
public class WebViewManager : IService
{
    /// <summary>The number by which pages know the back key.</summary>
    public const int KeyCodeBack = 4;

    private const float FadeSeconds = 0.4f;

    private readonly WebView mWebView = new();
    private Action? mCloseCallback;

    public WebViewManager()
    {
        mWebView.OnMessageReceived = OnEventMessageReceived;
        mWebView.OnPageFinished = OnPageFinished;
    }

    /// <summary>Runs once when the view closes, after the callback of whoever opened it.</summary>
    public Action? OnCloseWebViewEvent { get; set; }

    /// <summary>Hears what the game's pages say beyond the commands that are known here.</summary>
    public Action<WebView, WebViewMessage>? OnMessageReceived { get; set; }

    /// <summary>Runs when the page that was asked for did not come.</summary>
    public Action? OnLoadFailed { get; set; }

    public Area FullScreenRect { get; } = new(0, 0, GameConfig.BASE_SCREEN_WIDTH, GameConfig.BASE_SCREEN_HEIGHT);

    /// <summary>Whether the page may show itself once it has loaded.</summary>
    public bool IsOpened { get; private set; } = true;

    public void OnUnregisteredByServiceLocator() => mWebView.Hide(0);

    /// <summary>Loads a page and shows it over a part of the interface when it is there.</summary>
    public void ShowUrl(string url, Area frame, Action? closeCb, bool isFullScreen)
    {
        IsOpened = true;
        mCloseCallback = closeCb;
        mWebView.Load(url, isFullScreen ? FullScreenRect : frame);
    }

    /// <summary>Pages are never kept, so there is nothing to clear.</summary>
    public void ClearCache() { }

    public void Close()
    {
        IsOpened = false;
        OnEventShouldClose(mWebView);
    }

    /// <summary>Takes the page away without a word, as the screen that asked for it has ended.</summary>
    public void Abandon()
    {
        IsOpened = false;
        mCloseCallback = null;
        OnCloseWebViewEvent = null;
        OnLoadFailed = null;
        mWebView.Hide(0);
    }

    /// <summary>The view is only hidden; the next page uses it again.</summary>
    public void OnEventShouldClose(WebView view)
    {
        IsOpened = false; // a page that is still loading must not appear after all
        view.Hide(FadeSeconds);
        var callback = mCloseCallback;
        var listener = OnCloseWebViewEvent;
        mCloseCallback = null;
        OnCloseWebViewEvent = null;
        Multicast.Raise(callback);
        Multicast.Raise(listener);
    }

    public void OnPageStarted(WebView view, string url) { }

    /// <summary>For views that take the keys themselves: the back key does what it does everywhere.</summary>
    public void OnKeyCodeReceived(WebView view, int keyCode)
    {
        if (keyCode == KeyCodeBack)
            ServiceLocator.Get<InputManager>()?._SpecialKeyManager.PressBackKey();
    }

    public void OnPageFinished(WebView view, int statusCode, string url)
    {
        if (statusCode != 200)
        {
            if (IsOpened)
                OnLoadFailed?.Invoke();
            return;
        }
        if (HostConfig.Instance.IsOwnPage(url))
            view.Call("OnLoadedBase", "", AccountManager_Vantrel.GetToken());
        if (IsOpened)
            view.Show(FadeSeconds);
    }

    /// <summary>Does what a page asks for. Pages from elsewhere are shown, but have nothing to say.</summary>
    public void OnEventMessageReceived(WebView view, WebViewMessage message)
    {
        if (!HostConfig.Instance.IsOwnPage(view.Url))
            return;
        switch (message.Path)
        {
            case "PlayVoice":
                PlayVoice(message);
                break;
            case "PlaySoundEffect":
                PlaySoundEffect(message);
                break;
            case "PlaySeVo":
                PlaySoundEffect(message);
                PlayVoice(message);
                break;
            case "Close":
                OnEventShouldClose(view);
                break;
            case "OpenBrowser":
                App.OpenBrowser(message.Args.GetValueOrDefault("url"));
                break;
            default:
                Multicast.Raise(OnMessageReceived, view, message);
                break;
        }
    }

    private static void PlaySoundEffect(WebViewMessage message)
    {
        if (ReadNumber(message, "soundEffectId") is { } id)
            ServiceLocator.Get<SoundManager>()?.PlaySoundEffect(id, 0);
    }

    private static void PlayVoice(WebViewMessage message)
    {
        if (ReadNumber(message, "soundId") is { } id && message.Args.GetValueOrDefault("cueId") is { } cue)
            ServiceLocator.Get<SoundManager>()?.PlayVoice(cue, id, VoiceType.Common);
    }

    private static int? ReadNumber(WebViewMessage message, string name)
    {
        string? text = message.Args.GetValueOrDefault(name);
        if (int.TryParse(text, out int number))
            return number;
        App.Log.Write($"A page gave '{text}' as {name}, which is no number.");
        return null;
    }
}
