using System.Collections;
using Vantrel.Common;

namespace GameEngine.Resource;

// The list of bundles, without which none can be had.
public partial class AssetBundleManager
{
    private const string ManifestAsset = "AssetBundleManifest";

    /// <summary>Fetches the list of bundles; the callback runs once it is there and the shaders are loaded.</summary>
    public void InitializeManifest(Action? callback)
    {
        IsInitialized = false;
        GameManager.Instance.StartRoutine(FetchManifest(callback));
    }

    private IEnumerator FetchManifest(Action? callback)
    {
        yield return null;
        yield return UnloadUnusedAssetBundleAsync(false, SweepLimit);
        // The number keeps every cache on the way from answering.
        var transfer = new BundleTransfer(PlatformName, $"{BundleUrlBase}{PlatformName}?{Guid.NewGuid()}");
        while (!transfer.IsDone)
            yield return null;
        if (ReadManifest(transfer) is not { } manifest)
        {
            ErrorPopup.ShowCommError(() => InitializeManifest(callback));
            yield break;
        }
        mAssetBundleManifest = manifest;
        IsInitialized = true;
        yield return LoadAssetBundleRecursivelyAsync(Shaders, null);
        callback?.Invoke();
    }

    private static BundleManifest? ReadManifest(BundleTransfer transfer)
    {
        try
        {
            var text = transfer.Bundle?.Load<TextAsset>(ManifestAsset);
            if (text != null)
                return BundleManifest.Parse(text.Bytes);
            App.Log.Write($"The list of bundles is missing: {transfer.Error ?? "the archive is empty"}");
        }
        catch (InvalidDataException error)
        {
            App.Log.Write(error.Message);
        }
        finally
        {
            transfer.Bundle?.Unload(false);
        }
        return null;
    }
}
