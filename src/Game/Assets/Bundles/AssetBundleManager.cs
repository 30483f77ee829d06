using System.Collections;

namespace GameEngine.Resource;

/// <summary>
/// Brings the game's assets from the server, bundle by bundle with the bundles that it needs, and lets go of those that
/// nobody holds any more.
/// </summary>
public partial class AssetBundleManager : IService
{
    private const string PlatformName = "Android";
    private const string ManifestAsset = "AssetBundleManifest";
    private const string Shaders = "shaders/shaders" + Ending;

    /// <summary>Every scene draws with these, so they are always offered and stay loaded until the game ends.</summary>
    public static readonly string[] AlwaysLoaded = [Shaders, "effects/effects" + Ending];

    private static readonly PerGame<AssetBundleManager> sInstance = new(() => new());

    /// <summary>By the hash of their content: a new version of a bundle stands beside the old one.</summary>
    private readonly Dictionary<string, AssetBundleRef> mAssetBundleRefList = [];
    private BundleManifest? mAssetBundleManifest;
    private int mLoadingCount;
    private int mUnloadingCount;

    public static AssetBundleManager Instance => sInstance.Value;

    /// <summary>A part of the address of every bundle.</summary>
    public string LatestAssetVersion { get; private set; } = "";

    public bool IsAvailable => mAssetBundleManifest != null;
    public IEnumerable<string> BundleNames => mAssetBundleManifest?.Bundles.Keys ?? [];
    public bool IsInitialized { get; private set; }
    public bool IsLoading => mLoadingCount != 0;
    public bool IsUnloading => mUnloadingCount != 0;

    /// <summary>Asks the player, where the list of bundles does not come, and then does it again.</summary>
    public Action<Action>? AskForRetry { get; set; }

    /// <summary>The number of bundles in memory.</summary>
    public int LoadedCount => mAssetBundleRefList.Count;

    public string BundleUrlBase =>
        LatestAssetVersion == ""
            ? $"{HostConfig.Instance.ResourceDomain}/{PlatformName}/"
            : $"{HostConfig.Instance.ResourceDomain}/{LatestAssetVersion}/{PlatformName}/";

    /// <summary>The game lives on bundles; what is built in only stands in for missing ones.</summary>
    public bool GetUseLocalResource() => false;

    public void SetLatestAssetVersion(string latestAssetVersion)
    {
        LatestAssetVersion = latestAssetVersion;
        App.Services.CrashReports.Call("setExtra", "AssetVersion", latestAssetVersion);
    }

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
            AskForRetry?.Invoke(() => InitializeManifest(callback));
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
