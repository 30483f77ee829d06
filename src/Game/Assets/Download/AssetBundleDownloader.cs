using System.Collections;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Startup;

namespace Vantrel.Download;

/// <summary>
/// Brings everything to this device that the game would otherwise fetch when it needs it, and shows how far it is. There is
/// one list of bundles yet, so the prologue's part is the whole.
/// </summary>
public class AssetBundleDownloader : Component
{
    private const ulong k100KB = 100000;
    /// <summary>So many files come at once, as most are small.</summary>
    private const int FilesAtOnce = 12;

    private static readonly PerGame<AssetBundleDownloader?> sInstance = new();

    private DLGaugeWidget? mDLGaugeWidget;
    private ulong mDoneSize;
    private ulong mTotalSize;

    public static AssetBundleDownloader? Instance => sInstance.Value;

    public bool IsRunning { get; private set; }
    public bool IsIndicatorVisible { get; set; } = true;
    public bool IsIndicatorHorizontal { get; set; }

    /// <summary>Gets the bytes that are there and those of the whole.</summary>
    public Action<ulong, ulong>? DownloadingCallback { get; set; }
    public Action? FinishAllDownloadCallback { get; set; }

    public void StartDownloadPrologueAssetBundles() => StartDownloadAllAssetBundles();

    public void StartDownloadAllAssetBundles()
    {
        if (IsRunning) return;
        IsRunning = true;
        StartRoutine(DownloadAll());
    }

    public void RetrieveAllDownloadSize(Action<ulong> onRetrieve) =>
        ServiceLocator.Require<TimerManager>().RegisterOneTick(() =>
            onRetrieve((ulong)AssetBundleManager.Instance.MissingBundles.Sum(bundle => bundle.Size)));

    /// <summary>Asks before the download without which the game cannot go on.</summary>
    public void ShowForceAssetUpdateDialog() => RetrieveAllDownloadSize(size => ErrorPopup.ShowDownloadSizeNotice(size, () =>
    {
        StartDownloadAllAssetBundles();
        DownloadPopupWidget.ShowAssetBundleDownloadPopup(() =>
            Menu.CommonUtility.StartPreloadChangeScene(LoadingManager.SceneLogoName, true, ELoadingEffectType.Type0));
    }, ErrorPopup.GotoTop, true));

    public void UpdateIndicator()
    {
        if (!IsIndicatorVisible)
        {
            mDLGaugeWidget?.IsVisible = false;
            return;
        }
        if (!IsRunning)
        {
            mDLGaugeWidget?.SetFinish();
            return;
        }
        if (mDLGaugeWidget == null || mDLGaugeWidget is HorzDLGaugeWidget != IsIndicatorHorizontal)
        {
            RemoveIndicator();
            mDLGaugeWidget = IsIndicatorHorizontal ? new HorzDLGaugeWidget() : new VertDLGaugeWidget();
        }
        ServiceLocator.Require<GuiManager>().Root_DontDestroyOnReset.AddChild(mDLGaugeWidget);
        mDLGaugeWidget.IsVisible = true;
        mDLGaugeWidget.SetProgress((int)Math.Max(mDoneSize / k100KB, 1), (int)Math.Max(mTotalSize / k100KB, 1));
    }

    public void RemoveIndicator()
    {
        mDLGaugeWidget?.RemoveFromParent();
        mDLGaugeWidget = null;
    }

    protected override void Wake() => sInstance.Value ??= this;

    private IEnumerator DownloadAll()
    {
        while (!AssetBundleManager.Instance.IsInitialized) yield return null;
        var missing = AssetBundleManager.Instance.MissingBundles;
        mDoneSize = 0;
        mTotalSize = (ulong)missing.Sum(bundle => bundle.Size);
        foreach (var some in missing.Chunk(FilesAtOnce))
        {
            var transfers = some.Select(bundle => AssetBundleManager.Instance.Download(bundle.Name)).ToList();
            while (transfers.Exists(transfer => !transfer.IsDone)) yield return null;
            if (transfers.Find(transfer => transfer.Error != null) is { } failed)
            {
                App.Log.Write($"The download ended: {failed.Error}");
                IsRunning = false;
                UpdateIndicator();
                ErrorPopup.ShowCommErrorRetryOnly(StartDownloadAllAssetBundles);
                yield break;
            }
            mDoneSize += (ulong)some.Sum(bundle => bundle.Size);
            DownloadingCallback?.Invoke(mDoneSize, mTotalSize);
            UpdateIndicator();
        }
        IsRunning = false;
        AssetBundleVersionUtility.UpdateCachedAssetVersion();
        UpdateIndicator();
        FinishAllDownloadCallback?.Invoke();
    }
}
