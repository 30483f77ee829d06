/*
 * Keeps one download popup at a time in sPopup and ties it to the AssetBundleDownloader.
 * ShowAssetBundleDownloadPopup creates it, lets Show subscribe to the downloader, and then starts
 * the download. Progress arrives through OnDownloading, and OnFinished swaps the waiting parts for
 * the end button. A tap on that button runs Finish, which takes the popup down and tells the
 * caller. Leave undoes what Show changed, whether the popup goes by the button or is destroyed in
 * another way.
 */
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Download;

/// <summary>Covers the screen while a download runs, shows tips meanwhile and waits for the player at the end.</summary>
public class DownloadPopupWidget : StatefulAnimationWidget, IPopupWidget
{
    private static readonly string[] sTestImages = ["Tip/Tip_1001", "Tip/Tip_1002", "Tip/Tip_1003", "Tip/Tip_1004"];
    private static readonly PerGame<DownloadPopupWidget?> sPopup = new();

    private readonly Action? mOnFinished;
    private readonly TipsScrollWidget mTipsScroll;
    private SpacerType mLastSpacerType;

    private DownloadPopupWidget(Action? onFinished)
        : base("GameTop.swf:mcDownLoad")
    {
        mOnFinished = onFinished;
        SetKeyframe_OpeningBegin(0);
        SetKeyframe_OpeningEnd(4);
        SetKeyframe_ClosingEnd(9);
        Bind<FrameImage>("mcBG/mcBackground").MouseEnabled = true;
        mTipsScroll = Bind<TipsScrollWidget>("mcBG/mcDLImage");
        mTipsScroll.SetImages(sTestImages);
        BindArrow("mcArrowL", mTipsScroll.FlickToPrev);
        BindArrow("mcArrowR", mTipsScroll.FlickToNext);
        // A total of 1 starts the bars at 0 percent; with 0 of 0 they would start full.
        SetProgress(0, 1, 0, 1);
        BindButton("mcDLend", SystemSound.Confirm, Finish).IsVisible = false;
    }

    public Action<IPopupWidget>? OnOpened { get; set; }
    public Action<IPopupWidget>? OnClosed { get; set; }

    private static AssetBundleDownloader Downloader => AssetBundleDownloader.Instance;
    private static SpacerManager Spacers => ServiceLocator.Require<SpacerManager>();

    /// <summary>Shows the download that runs; without one, that of everything begins.</summary>
    public static void ShowAssetBundleDownloadPopup(Action? onFinished)
    {
        // While a popup is up, a further call does nothing, and its onFinished is dropped without
        // being invoked.
        if (sPopup.Value != null)
            return;
        sPopup.Value = new DownloadPopupWidget(onFinished);
        sPopup.Value.Show();
        // Must follow Show, so that the callbacks are in place when the first progress, or an
        // immediate end, is reported.
        Downloader.StartDownloadAllAssetBundles();
    }

    public void SetProgress(ulong doneCount, ulong totalCount, ulong doneFileSize, ulong fileSize)
    {
        int percent = Percent(doneCount, totalCount);
        // At 0 percent the text keeps what it showed before, while the bars below are still set.
        if (percent > 0)
            SetText("mcDLImage/txtDL00", $"{percent}%");
        SetFrame("mcDLImage/mcDLbarBlue", percent);
        SetFrame("mcDLImage/mcDLbarPurple", Percent(doneFileSize, fileSize));
    }

    protected override void OnDestroy() => Leave();

    /// <summary>
    /// Rounds down, so 199 of 200 gives 99, and 100 means that all is done. An empty total counts
    /// as complete, which also avoids a division by zero.
    /// </summary>
    private static int Percent(ulong done, ulong total) => total == 0 ? 100 : (int)Math.Min(done * 100 / total, 100);

    private void BindArrow(string name, Action turn)
    {
        var arrow = Bind<AnimationWidget>("mcBG/mcArrowAll/" + name);
        arrow.PlayAll();
        arrow.OnTap(SystemSound.Choose, turn);
    }

    private void Show()
    {
        Downloader.RemoveIndicator();
        Downloader.IsIndicatorVisible = false;
        Downloader.DownloadingCallback += OnDownloading;
        Downloader.FinishAllDownloadCallback += OnFinished;
        mLastSpacerType = Spacers._SpacerType;
        Spacers._SpacerType = SpacerType.Both;
        IsVisible = true;
        TriggerEnter();
        this.Open(false, false);
        mTipsScroll.ResetAutoFlick();
    }

    private void OnDownloading(ulong doneFileSize, ulong totalFileSize)
    {
        var (done, total) = Downloader.FileCount;
        SetProgress((ulong)done, (ulong)total, doneFileSize, totalFileSize);
    }

    private void OnFinished()
    {
        foreach (string waiting in (string[])["mcDLImage", "mcBG/txtDL2", "mcBG/txtDL3"])
            SetVisible(waiting, false);
        SetVisible("mcDLend", true);
    }

    private void Finish()
    {
        if (sPopup.Value != this)
            return;
        Leave();
        TriggerExit();
        IPopupWidgetExtension.Close(this);
        DestroySelf();
        // Runs last, when sPopup is already empty, so the callback can open a new popup.
        mOnFinished?.Invoke();
    }

    private void Leave()
    {
        // Finish calls this before DestroySelf, and OnDestroy calls it too. The check lets the
        // restoring happen once, and keeps an old popup from clearing the entry of a newer one.
        if (sPopup.Value != this)
            return;
        sPopup.Value = null;
        Spacers._SpacerType = mLastSpacerType;
        Downloader.IsIndicatorVisible = true;
        Downloader.DownloadingCallback -= OnDownloading;
        Downloader.FinishAllDownloadCallback -= OnFinished;
    }
}
