using GameEngine.SharedData;

namespace Vantrel.Net;

/// <summary>Decides whether the downloaded content is too old for the server.</summary>
public static class AssetBundleVersionUtility
{
    public const bool ASSET_VERSION_CHECK_ENABLE = true;

    private static readonly PerGame<string> sCheckedAssetVersion = new(() => "");

    /// <summary>The version of the last complete download; empty before there was one.</summary>
    public static string CachedAssetVersion => SaveData.Get(SharedDataKey.AssetBundleVersion, "");

    private static SharedData RuntimeData => ServiceLocator.Require<SharedDataManager>().RuntimeData;
    private static SharedData SaveData => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>Notes that everything of the latest version is on this device.</summary>
    public static void UpdateCachedAssetVersion()
    {
        SaveData.Set(SharedDataKey.AssetBundleVersion, AssetBundleManager.Instance.LatestAssetVersion);
        SaveData.Flush();
    }

    public static bool IsRefreshAssetsNeeded()
    {
        if (!ASSET_VERSION_CHECK_ENABLE || AssetBundleManager.Instance.GetUseLocalResource())
        {
            GDebug.Log("asset version check disabled.");
            return false;
        }
        string minimum = HttpRequest.AssetMinVersion;
        if (minimum == "" || RuntimeData.Get(SharedDataKey.TutorialProgress, ETutorialProgress.OP0) < ETutorialProgress.TU000)
            return false;
        string cached = CachedAssetVersion;
        if (cached == "")
            return true;
        if (minimum == sCheckedAssetVersion.Value)
            return false;
        if (VersionText.Compare(cached, minimum) < 0)
            return true;
        sCheckedAssetVersion.Value = minimum;
        return false;
    }
}
