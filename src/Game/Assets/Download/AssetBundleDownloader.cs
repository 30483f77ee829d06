/*
 * Runs two downloads at once, bundles through AssetBundleManager and sounds through
 * CriAssetDownloader, and treats them as one. A start sets mSidesAtWork to 2; each side that ends
 * well takes one off, and at zero the finish callback is invoked. The first failure stops both
 * sides and shows an error dialog, whose retry repeats the same start. Progress from either side
 * redraws the gauge from the sums of both lists. The sizes can be asked for beforehand without
 * starting a download.
 */
using System.Collections;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Net;
using ErrorCode = GameEngine.Resource.AssetBundleManager.ErrorCode;

namespace Vantrel.Download;

/// <summary>
/// Brings to this device what the game would otherwise fetch when it needs it: a list of bundles and a list of sounds side by
/// side, either those of the prologue or those of everything. A small gauge shows how far it is.
/// </summary>
public class AssetBundleDownloader : Component
{
    public const string DL_LIST_PROLOGUE_AB = "assetBundle_downloadList_prologue.json";
    public const string DL_LIST_PROLOGUE_CRI = "criAsset_downloadList_prologue.json";
    public const string DL_LIST_MAIN_AB = "assetBundle_downloadList_main.json";
    public const string DL_LIST_MAIN_CRI = "criAsset_downloadList_main.json";

    /// <summary>
    /// The unit in which the gauge counts, in bytes.
    /// </summary>
    private const long HundredKilobytes = 100000;
    private const int BundleWorkers = 2;

    /// <summary>
    /// The first component to wake in a game takes this place, and later ones leave it as it is.
    /// </summary>
    private static readonly PerGame<AssetBundleDownloader?> sInstance = new();

    private readonly List<Routine> mSides = [];
    /// <summary>
    /// 2 after a start, 1 when one side is done, 0 when both are done or the download was stopped.
    /// IsRunning rests on it.
    /// </summary>
    private int mSidesAtWork;
    private bool mIsEverything;
    private Action? mOnRetry;
    /// <summary>
    /// Set while a communication error waits for its retry, so that a further failure does not open
    /// a second dialog.
    /// </summary>
    private bool mComErrorDialogExist;
    private DLGaugeWidget? mDLGaugeWidget;
    /// <summary>
    /// Hides the gauge after a failure until the next start, whatever IsIndicatorVisible says.
    /// </summary>
    private bool mIndicatorTemporaryHidden;

    public static AssetBundleDownloader Instance =>
        sInstance.Value ?? throw new InvalidOperationException("The root scene has no downloader.");

    public bool IsRunning => mSidesAtWork > 0;
    /// <summary>
    /// Setting this or IsIndicatorHorizontal redraws nothing by itself; the next UpdateIndicator
    /// applies it.
    /// </summary>
    public bool IsIndicatorVisible { get; set; } = true;
    public bool IsIndicatorHorizontal { get; set; }

    /// <summary>Gets the bytes that are there of a file that is on its way, and its size.</summary>
    public Action<ulong, ulong>? DownloadingCallback { get; set; }
    public Action? FinishAllDownloadCallback { get; set; }

    /// <summary>Of both lists, the files that are there and all of them.</summary>
    public (long Done, long Total) FileCount =>
        (Sum(list => list.assetDoneCount + list.doneCount), Sum(list => list.assetTotalCount));

    private static AssetBundleManager Bundles => AssetBundleManager.Instance;
    private static CriAssetDownloader Sounds => CriAssetDownloader.Instance;

    /// <summary>
    /// Passes itself as the retry, so a retry reads both lists anew. While a download runs, the
    /// call does nothing.
    /// </summary>
    public void StartDownloadPrologueAssetBundles() =>
        StartDownloadAssetBundles(DL_LIST_PROLOGUE_AB, DL_LIST_PROLOGUE_CRI, StartDownloadPrologueAssetBundles);

    public void StartDownloadAllAssetBundles() =>
        StartDownloadAssetBundles(DL_LIST_MAIN_AB, DL_LIST_MAIN_CRI, StartDownloadAllAssetBundles);

    /// <summary>False while another download runs.</summary>
    public bool StartDownloadAssetBundles(string dlList, string criDlList, Action onRetry)
    {
        if (IsRunning)
            return false;
        // Must be set before a side starts, because OnFinishAllDownloadCallback drops results
        // while the count is zero.
        mSidesAtWork = 2;
        // Only the name of the bundle list decides this; it later allows FinishAllDownload to
        // update the cached asset version.
        mIsEverything = dlList == DL_LIST_MAIN_AB;
        mOnRetry = onRetry;
        mIndicatorTemporaryHidden = false;
        mSides.Clear();
        var bundles = Bundles.StartDownloadAssetBundles(
            dlList,
            OnFinishAllDownloadCallback,
            OnDownloadingCallback,
            BundleWorkers
        );
        mSides.Add(StartRoutine(bundles));
        var sounds = Sounds.StartDownloadCriAsset(criDlList, OnFinishAllDownloadCallback, OnDownloadingCallback);
        mSides.Add(StartRoutine(sounds));
        return true;
    }

    /// <summary>
    /// Ends both sides without invoking FinishAllDownloadCallback.
    /// </summary>
    public void StopDownloadAllAssetBundles()
    {
        Stop();
        UpdateIndicator();
    }

    public void RetrievePrologueDownloadSize(Action<ulong> onRetrieve) =>
        StartRoutine(RetrieveSize(DL_LIST_PROLOGUE_AB, DL_LIST_PROLOGUE_CRI, onRetrieve));

    public void RetrieveAllDownloadSize(Action<ulong> onRetrieve) =>
        StartRoutine(RetrieveSize(DL_LIST_MAIN_AB, DL_LIST_MAIN_CRI, onRetrieve));

    /// <summary>Asks before the download without which the game cannot go on.</summary>
    public void ShowForceAssetUpdateDialog()
    {
        // The notice needs the size, so it appears only once both lists have answered; a failed
        // query leads to a communication error and another try first.
        RetrieveAllDownloadSize(size => ErrorPopup.ShowDownloadSizeNotice(size, Download, ErrorPopup.GotoTop, true));

        static void Download() => DownloadPopupWidget.ShowAssetBundleDownloadPopup(ErrorPopup.StartAgain);
    }

    public void UpdateIndicator()
    {
        // Hiding is checked before finishing, so a hidden gauge is not set to finished.
        if (!IsIndicatorVisible || mIndicatorTemporaryHidden)
        {
            mDLGaugeWidget?.IsVisible = false;
            return;
        }
        if (!IsRunning)
        {
            mDLGaugeWidget?.SetFinish();
            return;
        }
        // Builds a gauge when there is none or when its direction no longer fits: a vertical one
        // is replaced once IsIndicatorHorizontal is true.
        if (mDLGaugeWidget == null || mDLGaugeWidget is HorzDLGaugeWidget != IsIndicatorHorizontal)
        {
            RemoveIndicator();
            mDLGaugeWidget = IsIndicatorHorizontal ? new HorzDLGaugeWidget() : new VertDLGaugeWidget();
        }
        // A new gauge has no parent yet, and one that was detached elsewhere is put back here.
        if (mDLGaugeWidget.Parent == null)
            ServiceLocator.Require<GuiManager>().Root_DontDestroyOnReset.AddChild(mDLGaugeWidget);
        mDLGaugeWidget.IsVisible = true;
        mDLGaugeWidget.SetProgress(InSteps(list => list.assetDoneSize + list.doneSize), InSteps(list => list.assetTotalSize));
    }

    public void RemoveIndicator()
    {
        mDLGaugeWidget?.RemoveFromParent();
        mDLGaugeWidget = null;
    }

    protected override void Wake() => sInstance.Value ??= this;

    protected override void OnDestroy() => Stop();

    private static long Sum(Func<DownloadList, long> count) => count(Bundles.Downloads) + count(Sounds.Downloads);

    /// <summary>
    /// Dividing first keeps large byte counts within an int: 250,000,000 bytes become 2500 steps.
    /// Anything below one step counts as 1, so the total is not zero even before the lists are
    /// read.
    /// </summary>
    private static int InSteps(Func<DownloadList, long> bytes) => (int)Math.Max(Sum(bytes) / HundredKilobytes, 1);

    private void Stop()
    {
        // Comes first, so that a result arriving while the sides are being stopped is ignored.
        mSidesAtWork = 0;
        mSides.ForEach(side => side.Stop());
        Bundles.StopDownloadWorkers();
        Sounds.Downloads.Stop();
    }

    /// <summary>
    /// Asks both sides at the same time and waits, frame by frame, until two sizes are in, with the
    /// busy icon open meanwhile.
    /// </summary>
    private IEnumerator RetrieveSize(string dlList, string criDlList, Action<ulong> onRetrieve)
    {
        var busy = ServiceLocator.Require<BusyIconManager>();
        busy.Open(BusyIconManager.Category.HTTP);
        List<long> sizes = [];
        StartRoutine(Bundles.GetDownloadSizeAsync(dlList, sizes.Add));
        StartRoutine(Sounds.GetDownloadSizeAsync(criDlList, sizes.Add));
        while (sizes.Count < 2)
            yield return null;
        busy.Close(BusyIconManager.Category.HTTP);
        // A negative size means a list could not be had. With -1 and 5000000 the sum would look
        // valid, so the smaller one is tested, and the retry asks for both again.
        if (sizes.Min() < 0)
            ErrorPopup.ShowCommError(() => StartRoutine(RetrieveSize(dlList, criDlList, onRetrieve)));
        else
            onRetrieve((ulong)sizes.Sum());
    }

    private void OnDownloadingCallback(DownloadData file)
    {
        // A file without a web request counts as 0 bytes so far.
        DownloadingCallback?.Invoke((ulong)(file.webRequest?.DownloadedBytes ?? 0), (ulong)file.size);
        UpdateIndicator();
    }

    private void OnFinishAllDownloadCallback(ErrorCode result)
    {
        // After a stop or a failure the other side may still report; its result no longer counts.
        if (!IsRunning)
            return;
        if (result != ErrorCode.NoError)
            Fail(result);
        else if (--mSidesAtWork == 0)
            FinishAllDownload();
    }

    /// <summary>
    /// Runs only when both sides ended without error. IsRunning is already false, so the gauge
    /// shows the finish and the callback may start another download.
    /// </summary>
    private void FinishAllDownload()
    {
        if (mIsEverything)
            AssetBundleVersionUtility.UpdateCachedAssetVersion();
        UpdateIndicator();
        FinishAllDownloadCallback?.Invoke();
    }

    private void Fail(ErrorCode error)
    {
        // Set before the stop, which calls UpdateIndicator: otherwise the gauge would show a
        // finished download.
        mIndicatorTemporaryHidden = true;
        StopDownloadAllAssetBundles();
        // A storage error gets its own dialog, which is given no retry, and leaves the flag for
        // communication errors unchanged.
        if (error == ErrorCode.StorageError)
            ErrorPopup.ShowDownloadStorageError();
        else if (!mComErrorDialogExist)
            ErrorPopup.ShowCommErrorRetryOnly(OnRetry);
        mComErrorDialogExist |= error != ErrorCode.StorageError;
    }

    private void OnRetry()
    {
        // Cleared before the new start, so that a failure of the retry can show the dialog again.
        mComErrorDialogExist = false;
        mOnRetry?.Invoke();
    }
}
