/*
 * Words the game's messages and decides what follows each answer. A call takes a popup of the
 * wanted size from CreateErrorPopup, sets its texts, adds the caller's action behind the button
 * handlers that Reset installed, and opens it through the private Show. Connection failures share
 * state: ShowCommError gathers retries in sNetErrorRetry while sNetPopupOpened marks the open
 * window, and RetryAll runs them. GotoTop and StartAgain drop those retries before they load the
 * logo scene.
 */
using System.Globalization;
using Vantrel.Gui;
using Vantrel.Localize;
using Key = Vantrel.Localize.ErrorPopupLocalizeKey;
using TitleKey = Vantrel.Localize.TitleSceneMenuLocalizeKey;

namespace Vantrel.Common;

// What the game has to say. Each message is built on one of the first two.
public abstract partial class ErrorPopup
{
    /// <summary>
    /// 1 &lt;&lt; 20 is 1,048,576 bytes; it is a float so that dividing by it keeps the fraction.
    /// </summary>
    private const float Megabyte = 1 << 20;

    /// <summary>
    /// True while the shared connection window is open; ShowCommError then only gathers retries.
    /// </summary>
    private static readonly PerGame<bool> sNetPopupOpened = new();
    private static readonly PerGame<Action?> sNetErrorRetry = new();

    public static void ShowMessage(
        string mainText,
        string? extent = null,
        string? enterButtonText = null,
        string? titleText = null,
        Action? onClose = null
    )
    {
        var popup = CreateErrorPopup(extent, ButtonSet.EnterOnly);
        if (enterButtonText != null)
            popup.EnterButtonText.Text = enterButtonText;
        // Added to the handler from Reset, which plays the sound and closes the window; a plain
        // assignment would leave the window open.
        popup.EnterButton.OnButtonClickedCallback += _ => onClose?.Invoke();
        popup.Show(mainText, titleText);
    }

    public static ErrorPopup ShowYesNoPopup(
        string mainText,
        string? extent,
        string? greenButtonText,
        string? redButtonText,
        string? titleText,
        Action<bool>? onClose,
        BackKeyButton backKeyButton
    )
    {
        var popup = CreateErrorPopup(extent, ButtonSet.YesNo);
        // Reset has put the close text on both buttons, so a missing label must be replaced here.
        popup.GreenButtonText.Text = greenButtonText ?? Text(Key.Yes);
        popup.RedButtonText.Text = redButtonText ?? Text(Key.No);
        popup.GreenButton.OnButtonClickedCallback += _ => onClose?.Invoke(true);
        popup.RedButton.OnButtonClickedCallback += _ => onClose?.Invoke(false);
        // Reset sets this to None, under which the back key does nothing; RedButton makes the key
        // raise the red button's callback, and so onClose(false).
        popup._BackKeyButton = backKeyButton;
        popup.Show(mainText, titleText);
        return popup;
    }

    /// <summary>A question whose window size and buttons the text table has too. The back key is a no.</summary>
    public static void Ask(Enum main, Enum extent, Enum yes, Enum no, Enum? title, Action onYes) =>
        ShowYesNoPopup(
            Text(main),
            Text(extent),
            Text(yes),
            Text(no),
            title == null ? null : Text(title),
            isYes =>
            {
                if (isYes)
                    onYes();
            },
            BackKeyButton.RedButton
        );

    /// <summary>Says that the connection failed. One window serves all requests that fail while it is open.</summary>
    public static void ShowCommError(Action? onRetry)
    {
        // Comes before the check, so a request that fails while the window is open is still
        // retried: three failures give one window and three retries. A null retry adds nothing.
        sNetErrorRetry.Value += onRetry;
        if (sNetPopupOpened.Value)
            return;
        sNetPopupOpened.Value = true;
        var popup = ShowYesNoPopup(
            Text(Key.CommErrorMain),
            Text(Key.CommErrorExtent),
            Text(Key.CommErrorCloseButtonText),
            Text(Key.CommErrorRetryButtonText),
            null,
            isGreen =>
            {
                // Green bears the close text here and red the retry text, so a yes gives up and a
                // no tries again.
                if (isGreen)
                    GotoTop();
                else
                    RetryAll();
            },
            BackKeyButton.None
        );
        // If this stayed true, later failures would add their retries and show no window. It is
        // added with += because _OnClosed must still run.
        popup.OnClosed += _ => sNetPopupOpened.Value = false;
    }

    /// <summary>
    /// Stays out of the shared retries: each call opens a window of its own, and its one button
    /// runs only the retry given here.
    /// </summary>
    public static void ShowCommErrorRetryOnly(Action? onRetry) =>
        ShowMessage(Text(Key.CommErrorMain), Text(Key.CommErrorExtent), Text(Key.CommErrorRetryButtonText), null, onRetry);

    /// <summary>Says that a web page did not come.</summary>
    public static void ShowPageError(Action onRetry, Action onClose) =>
        ShowYesNoPopup(
            Text(Key.CommErrorMain),
            Text(Key.CommErrorExtent),
            Text(Key.CloseButtonText),
            Text(Key.CommErrorRetryButtonText),
            null,
            isGreen => (isGreen ? onClose : onRetry)(),
            BackKeyButton.None
        );

    /// <summary>
    /// Without an action of its own the message ends in GotoTop, so a caller of this overload gives
    /// up the current screen once the button is pressed.
    /// </summary>
    public static void ShowSimpleError(string mainText, string? extent) => ShowSimpleError(mainText, extent, GotoTop);

    public static void ShowSimpleError(string mainText, string? extent, Action? action) =>
        ShowMessage(mainText, extent, onClose: action);

    public static void ShowSystemError(string text) => ShowSimpleError(text, "20x4");

    /// <summary>Shows what the server says of its error; a server that says nothing gets the common text.</summary>
    public static void ShowDataError(object? returnData, Action? onClose) =>
        ShowMessage($"{returnData}" is { Length: > 0 } text ? text : Text(Key.CommErrorMain), onClose: onClose);

    public static void ShowItemExpiredError(Action? onClose) => ShowMessage(Text(Key.ItemExpiredErrorMain), onClose: onClose);

    public static void ShowUserError() => ShowSimpleError(Text(Key.UserErrorMain), Text(Key.UserErrorExtent));

    public static void ShowAssetVersionError() =>
        ShowSimpleError(Text(Key.AssetVersionErrorMain), Text(Key.AssetVersionErrorExtent));

    public static void ShowDownloadError() => ShowSimpleError(Text(Key.DownloadErrorMain), Text(Key.DownloadErrorExtent));

    public static void ShowDownloadStorageError() =>
        ShowSimpleError(Text(Key.DownloadStorageErrorMain), Text(Key.DownloadStorageErrorExtent));

    public static void ShowVersionError() =>
        ShowMessage(
            Text(TitleKey.ConfirmGotoStoreMain),
            Text(TitleKey.ConfirmGotoStoreExtent),
            Text(TitleKey.ConfirmGotoStoreButtonText),
            Text(TitleKey.ConfirmGotoStoreTitle),
            () =>
            {
                OpenStoreUrl();
                StartAgain();
            }
        );

    public static void ShowGachaNotice(Action? onClose) =>
        ShowMessage(Text(Key.GachaNoticeMain), Text(Key.GachaNoticeExtent), Text(Key.GachaNoticeOKButtonText), null, onClose);

    /// <summary>
    /// Goes through the overload with an action, so a null onClose just closes the window instead
    /// of leading to GotoTop.
    /// </summary>
    public static void ShowChargeLimitError(Action? onClose) =>
        ShowSimpleError(Text(Key.ChargeLimitErrorMain), Text(Key.ChargeLimitErrorExtent), onClose);

    public static void ShowResumeQuest(Action? onResume, Action? onAbort) =>
        ShowYesNoPopup(
            Text(Key.ResumeQuestMain),
            Text(Key.ResumeQuestExtent),
            Text(Key.ResumeQuestResumeButtonText),
            Text(Key.ResumeQuestAbortButtonText),
            null,
            isGreen => (isGreen ? onResume : onAbort)?.Invoke(),
            BackKeyButton.None
        );

    /// <summary>Asks before a download of so many bytes.</summary>
    public static void ShowDownloadSizeNotice(ulong size, Action? onNext, Action? onCancel, bool bgEnable)
    {
        // 1,572,864 bytes give "1.5", and a size under about 0.05 megabytes reads "0.0". The
        // invariant culture keeps the point as the decimal sign.
        string megabytes = (size / Megabyte).ToString("0.0", CultureInfo.InvariantCulture);
        ShowYesNoPopup(
            DisplayText.Of(Key.DownloadSizeNoticeMain, megabytes),
            Text(bgEnable ? Key.DownloadSizeNoticeExtent : Key.DownloadSizeNoticeExtent_noBG),
            null,
            null,
            Text(Key.DownloadSizeNoticeTitle),
            isGreen => (isGreen ? onNext : onCancel)?.Invoke(),
            BackKeyButton.RedButton
        );
    }

    /// <summary>
    /// Starts the whole game again from its logo. Requests that wait for a retry belong to screens that end here.
    /// </summary>
    public static void GotoTop()
    {
        // Left in place, these would run with the retries of the next connection failure, after
        // their screens are gone.
        sNetErrorRetry.Value = null;
        ServiceLocator.Require<LoadingManager>().StartLoading(LoadingManager.SceneLogoName, ELoadingEffectType.Type0);
    }

    /// <summary>The same from a screen that goes on until then: the menus put away first what is theirs.</summary>
    public static void StartAgain()
    {
        sNetErrorRetry.Value = null;
        ServiceLocator
            .Require<LoadingManager>()
            .StartPreloadChangeScene(LoadingManager.SceneLogoName, true, ELoadingEffectType.Type0);
    }

    /// <summary>For the end of a web page after which nothing can go on.</summary>
    public static void OnWebViewCloseGotoTop()
    {
        // Takes itself off first, or a later closing of a web page would also lead to the logo.
        ServiceLocator.Require<WebViewManager>().OnCloseWebViewEvent -= OnWebViewCloseGotoTop;
        GotoTop();
    }

    public static void Quit() => App.Quit();

    public static void OpenStoreUrl() => App.OpenBrowser(GameRuntime.Current.Platform.StorePage?.AbsoluteUri);

    private static void RetryAll()
    {
        // Copied and cleared before the call: a retry that fails at once adds itself again through
        // ShowCommError, and clearing afterwards would lose it.
        var retries = sNetErrorRetry.Value;
        sNetErrorRetry.Value = null;
        Multicast.Raise(retries);
    }

    private void Show(string mainText, string? titleText)
    {
        MainText.Text = mainText;
        TitleFrame.IsVisible = titleText != null;
        TitleText.IsVisible = titleText != null;
        // The window comes from a pool and Reset only hides the title, so an old text is
        // overwritten even when none is given.
        TitleText.Text = titleText ?? "";
        this.Open(true, false);
    }

    private static string Text(Enum key) => DisplayText.Of(key);
}
