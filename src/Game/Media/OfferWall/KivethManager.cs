/*
 * Runs the player's session with the offer wall and tells screens what comes of it. Connect starts
 * a chain: when the wall answers with success, ConnectCallBack sends the player's id and the
 * action, tells the screens, and asks for the state of the widget. Failed answers go to Retry,
 * which counts each kind of request on its own. Pausing suspends the wall, and resuming connects
 * again with the stored id. Callbacks, counts and widget flags are kept in the one Instance, and
 * the static properties reach into it.
 */
using ResultState = Vantrel.Media.Kiveth.ResultState;

namespace Vantrel.Media;

/// <summary>Connects the player with the offer wall and opens its banner, its widget and the wall itself.</summary>
public class KivethManager
{
    /// <summary>
    /// Limits how often each kind of request is sent again after a failure. At 0 a failed request
    /// is not repeated.
    /// </summary>
    private const int RETRYMAX = 0;

    private static readonly PerGame<KivethManager> sInstance = new(() => new KivethManager());

    private string mGuid = "";
    private int mCommitRetryCount;
    private int mConnectRetryCount;
    private int mGuidRetryCount;
    private bool mIsWidgetOpen;
    private bool mIsWidgetAvailable;
    private bool mIsWidgetUpdated;
    private Action<ResultState>? mOnOffer;
    private Action<ResultState>? mOnWidget;
    private Action<bool>? mOnWidgetStatus;
    private Action? mOnConnected;
    /// <summary>
    /// Only kept here for others to read; this class does not start the music.
    /// </summary>
    private int mMusicNo;

    public static KivethManager Instance => sInstance.Value;

    // Screens come and go, so each sets its callbacks and takes them back.
    public static Action<ResultState>? offerDelegate
    {
        get => Instance.mOnOffer;
        set => Instance.mOnOffer = value;
    }
    public static Action<ResultState>? widgetDelegate
    {
        get => Instance.mOnWidget;
        set => Instance.mOnWidget = value;
    }
    public static Action<bool>? widgetStatusDelegate
    {
        get => Instance.mOnWidgetStatus;
        set => Instance.mOnWidgetStatus = value;
    }
    public static Action? connetSuccessDelegate
    {
        get => Instance.mOnConnected;
        set => Instance.mOnConnected = value;
    }

    /// <summary>The music that goes on when the offer wall closes.</summary>
    public static int offerCloseRePlayuMusicNo
    {
        get => Instance.mMusicNo;
        set => Instance.mMusicNo = value;
    }

    /// <summary>
    /// The flag is from the last status answer, so it counts only while the connection stands.
    /// </summary>
    public bool IsWidgetAvailable => Kiveth.IsConnecting() && mIsWidgetAvailable;

    /// <summary>Whether the widget shows something new.</summary>
    public bool IsWidgetUpdated => mIsWidgetUpdated;
    public bool IsWidgetOpen => mIsWidgetOpen;

    /// <summary>Whether offers may be shown to this player.</summary>
    public bool getOfferFlag => Kiveth.GetOfferFlag();

    public void Connect(string gameUserId)
    {
        // While connected the call ends here, and the given id is not taken over.
        if (Kiveth.IsConnecting())
            return;
        // Stored before connecting, because ConnectCallBack sends it to the wall and later the
        // widget and the offers use it.
        mGuid = gameUserId;
        ResetParam();
        Kiveth.SetDebugMode(KivethHandler.KivethDebug);
        SendConnect();
    }

    /// <summary>Shows the banner in the middle, below the menu button and as wide as fits.</summary>
    public void OpenBanner(Area safeArea, int width, int height, float screenScaleY, Area menuButtonRect, float menuButtonPosY)
    {
        if (!Kiveth.IsConnecting())
            return;
        // Tries the large banner first: at 640 wide it does not fit a safe area of 600, so the one
        // of 320 is taken.
        var size = Kiveth.BannerSize.SizeStandard2x;
        if (Kiveth.GetBannerSize(size).X > safeArea.Width)
            size = Kiveth.BannerSize.SizeStandard;
        var banner = Kiveth.GetBannerSize(size);
        Kiveth.SetOfferWebViewOrientation(Kiveth.Orientation.Portrait);
        // Centres the banner: a width of 1080 and a banner of 640 leave 220 on the left.
        float x = (width - banner.X) * 0.5f;
        // Adds 0.7 of the banner's height, the menu button's extent in screen pixels, and the
        // strip beyond the safe area. With a banner of 100, a button of 80 at 20, a scale of 1.5,
        // a height of 1920 and a safe area of 1800 from 60, that is 70 + 150 + 60 = 280.
        float y =
            banner.Y * 0.7f + (menuButtonRect.Height + menuButtonPosY) * screenScaleY + (height - (safeArea.Height + safeArea.Y));
        Kiveth.ShowBannerView(size, (int)x, (int)y, ShowBannerViewCallBack);
    }

    public void CloseBanner() => Kiveth.CloseBanner();

    public void ShowWidget() => Kiveth.StartWidgetView(mGuid, Kiveth.Orientation.Sensor, WidgetCallback);

    public void OpenOffer()
    {
        if (!Kiveth.IsConnecting())
            return;
        Kiveth.SetOfferWebViewOrientation(Kiveth.Orientation.Portrait);
        Kiveth.OfferGlobalOrientation(mGuid, OfferCallBack);
    }

    public void OnApplicationPause(bool flag)
    {
        if (!flag)
        {
            // The wall is woken before Connect, which asks it whether the connection still stands
            // and only then connects anew.
            Kiveth.Resume();
            Connect(mGuid);
            return;
        }
        // Clears the counts, so that requests after the return start with their full number of
        // repeats.
        ResetParam();
        CloseBanner();
        Kiveth.Suspend();
    }

    public void OnDestroy()
    {
        ResetParam();
        Kiveth.Suspend();
        Kiveth.Close();
    }

    public void ResetParam()
    {
        mCommitRetryCount = 0;
        mConnectRetryCount = 0;
        mGuidRetryCount = 0;
    }

    private void SendConnect() => Kiveth.Connect(KivethHandler.consumer_key, KivethHandler.secret_key, ConnectCallBack);

    private void SendCommit() => Kiveth.Commit(KivethHandler.action_id, CommitCallBack);

    private void SendGUID() => Kiveth.SetGUID(mGuid, GUIDCallBack);

    private void ConnectCallBack(Dictionary<string, string>? answer)
    {
        // A null answer ends the chain here, without a repeat and without telling the screens.
        if (answer == null)
            return;
        if (Kiveth.ConvertResultState(answer) != ResultState.Success)
        {
            ConnectRetry();
            return;
        }
        // The id and the action go out one after the other without waiting; their answers come to
        // GUIDCallBack and CommitCallBack.
        SendGUID();
        SendCommit();
        Multicast.Raise(connetSuccessDelegate);
        Kiveth.GetWidgetStatus(WidgetStatusCallBack);
    }

    private void CommitCallBack(Dictionary<string, string>? answer)
    {
        if (answer == null)
            return;
        var result = Kiveth.ConvertResultState(answer);
        // CommitOver counts as done just like Success, so neither is sent again.
        if (result is ResultState.CommitOver or ResultState.Success)
            return;
        // A lost connection goes back to connecting, since success there sends the action again
        // anyway. Other failures concern the action alone.
        if (result == ResultState.Unconnected)
            ConnectRetry();
        else
            CommitRetry();
    }

    private void GUIDCallBack(Dictionary<string, string>? answer)
    {
        if (answer == null)
            return;
        var result = Kiveth.ConvertResultState(answer);
        if (result == ResultState.Success)
            return;
        // As with the action, a lost connection starts from connecting, which sends the id again
        // on success.
        if (result == ResultState.Unconnected)
            ConnectRetry();
        else
            GUIDRetry();
    }

    private void WidgetStatusCallBack(Dictionary<string, string>? answer)
    {
        if (answer == null)
            return;
        // A failed answer leaves both flags as they were, and the screens are then told the
        // earlier value.
        if (Kiveth.ConvertResultState(answer) == ResultState.Success)
        {
            mIsWidgetAvailable = Kiveth.IsConvertResultWidgetAvailable(answer);
            mIsWidgetUpdated = Kiveth.IsConvertResultWidgetUpdated(answer);
        }
        Multicast.Raise(widgetStatusDelegate, mIsWidgetAvailable);
    }

    private void WidgetCallback(Dictionary<string, string>? answer)
    {
        if (answer == null)
            return;
        var result = Kiveth.ConvertResultState(answer);
        // Only these two results change the flag: 900 opens it and 903 closes it. Others leave it
        // alone but still reach widgetDelegate.
        if (result is ResultState.Success or ResultState.Close)
            mIsWidgetOpen = result == ResultState.Success;
        // Set with each answer, so that an offer wall opened from inside the widget reports to
        // offerDelegate.
        Kiveth.SetOfferCallback(OfferCallBack);
        Multicast.Raise(widgetDelegate, result);
    }

    private void ShowBannerViewCallBack(Dictionary<string, string>? answer)
    {
        if (answer != null)
            Kiveth.SetOfferCallback(OfferCallBack);
    }

    private void OfferCallBack(Dictionary<string, string>? answer)
    {
        if (answer != null)
            Multicast.Raise(offerDelegate, Kiveth.ConvertResultState(answer));
    }

    private void ConnectRetry() => Retry(ref mConnectRetryCount, SendConnect);

    private void CommitRetry() => Retry(ref mCommitRetryCount, SendCommit);

    private void GUIDRetry() => Retry(ref mGuidRetryCount, SendGUID);

    private static void Retry(ref int count, Action again)
    {
        // The count is compared before it rises: a limit of 2 would send again at 0 and 1 and stop
        // at 2, while the present 0 stops at once. Passing it by reference keeps the rise in the
        // field, and only ResetParam sets it back.
        if (count++ < RETRYMAX)
            again();
    }
}
