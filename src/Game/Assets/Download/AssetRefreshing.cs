/*
 * Deletes downloaded bundles, sounds and movies, and opens the popup that fetches content again.
 * RefreshAssets runs ClearAllAssetsAsync as a routine on the game manager, and the message opens
 * only from its finish callback, when both kinds of content are gone. Closing that message runs
 * the caller's action and then goes to the top.
 */
using System.Collections;
using Vantrel.Common;
using Vantrel.Localize;
using Vantrel.Media;

namespace Vantrel.Download;

/// <summary>Takes downloaded content off this device, and brings all of it there.</summary>
public static class AssetRefreshing
{
    /// <summary>Deletes everything that was downloaded, says so and starts the game anew.</summary>
    public static void RefreshAssets(Action? onStartDownload) =>
        GameManager.Instance.StartRoutine(ClearAllAssetsAsync(() => ShowClearAllAssetMessage(onStartDownload)));

    public static IEnumerator ClearAllAssetsAsync(Action? onFinishCallback)
    {
        var busy = ServiceLocator.Require<BusyIconManager>();
        busy.Open(BusyIconManager.Category.GuiInitialize);
        try
        {
            yield return AssetBundleManager.Instance.ClearCacheAsync();
            ClearCriAssets();
        }
        finally
        {
            // Runs even when the clearing throws, so the busy icon does not stay open; the finish
            // callback is skipped in that case.
            busy.Close(BusyIconManager.Category.GuiInitialize);
        }
        onFinishCallback?.Invoke();
    }

    /// <summary>Deletes the downloaded sounds and movies.</summary>
    public static void ClearCriAssets()
    {
        foreach (string file in App.Files.List(SoundManager.CriPersistentDataPath))
            App.Files.Delete(file);
    }

    public static void ShowClearAllAssetMessage(Action? onStartDownload) =>
        ErrorPopup.ShowMessage(
            DisplayText.Of(TitleSceneMenuLocalizeKey.RefreshAssetFinish),
            titleText: DisplayText.Of(TitleSceneMenuLocalizeKey.RefreshAssetTitle),
            onClose: () =>
            {
                // Comes before GotoTop, so an exception in the caller's action would keep the game
                // from going there.
                onStartDownload?.Invoke();
                ErrorPopup.GotoTop();
            }
        );

    public static void StartDownloadAllAssets(Action? onFinish) => DownloadPopupWidget.ShowAssetBundleDownloadPopup(onFinish);
}
