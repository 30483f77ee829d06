using System.Collections;
using GameEngine.SharedData;

namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>The bundles that are not on this device yet, with their sizes in bytes.</summary>
    public IReadOnlyList<(string Name, long Size)> MissingBundles =>
        [.. (mAssetBundleManifest?.Bundles ?? new Dictionary<string, BundleInfo>())
            .Where(bundle => !App.Bundles.Holds(bundle.Value.Hash)).Select(bundle => (bundle.Key, bundle.Value.Size))];

    /// <summary>Brings one bundle to this device without loading it into the game.</summary>
    public BundleTransfer Download(string name)
    {
        string hash = mAssetBundleManifest!.Find(name)!.Hash;
        return new BundleTransfer(name, $"{BundleUrlBase}{name}?{hash}", hash);
    }

    /// <summary>Takes all downloaded bundles off this device. What is in use goes on.</summary>
    public IEnumerator ClearCacheAsync()
    {
        while (IsLoading || IsUnloading) yield return null;
        App.Bundles.Clear();
        var saves = ServiceLocator.Require<SharedDataManager>().SaveData;
        saves.Set(SharedDataKey.AssetBundleVersion, "");
        saves.Flush();
    }
}
