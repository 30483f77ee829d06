using System.Collections;
using GameEngine.SharedData;

namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>Takes all downloaded bundles off this device. What is in use goes on.</summary>
    public IEnumerator ClearCacheAsync()
    {
        while (IsLoading || IsUnloading)
            yield return null;
        App.Bundles.Clear();
        var saves = ServiceLocator.Require<SharedDataManager>().SaveData;
        saves.Set(SharedDataKey.AssetBundleVersion, "");
        saves.Flush();
    }
}
