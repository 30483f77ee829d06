namespace GameEngine.Resource;

/// <summary>
/// Brings the game's assets from the server, bundle by bundle with the bundles that it needs, and lets go of those that
/// nobody holds any more.
/// </summary>
public partial class AssetBundleManager : IService
{
    private const string PlatformName = "Android";
    private const string Shaders = "shaders/shaders" + Ending;

    /// <summary>Every scene draws with these, so they are always offered and stay loaded until the game ends.</summary>
    public static readonly string[] AlwaysLoaded = [Shaders, "effects/effects" + Ending];

    private static readonly PerGame<AssetBundleManager?> sInstance = new();

    /// <summary>By the hash of their content: a new version of a bundle stands beside the old one.</summary>
    private readonly Dictionary<string, AssetBundleRef> mAssetBundleRefList = [];
    private BundleManifest? mAssetBundleManifest;
    private int mLoadingCount;
    private int mUnloadingCount;

    /// <summary>Parts of the game that run without its start get one of their own.</summary>
    public static AssetBundleManager Instance => sInstance.Value ??= new();

    /// <summary>A part of the address of every bundle.</summary>
    public string LatestAssetVersion { get; private set; } = "";

    public bool IsAvailable => mAssetBundleManifest != null;
    public IEnumerable<string> BundleNames => mAssetBundleManifest?.Bundles.Keys ?? [];
    public bool IsInitialized { get; private set; }
    public bool IsLoading => mLoadingCount != 0;
    public bool IsUnloading => mUnloadingCount != 0;

    /// <summary>The number of bundles in memory.</summary>
    public int LoadedCount => mAssetBundleRefList.Count;

    public string BundleUrlBase =>
        LatestAssetVersion == ""
            ? $"{HostConfig.Instance.ResourceDomain}/{PlatformName}/"
            : $"{HostConfig.Instance.ResourceDomain}/{LatestAssetVersion}/{PlatformName}/";

    /// <summary>From now on the game asks this one for its bundles, unless it has one already.</summary>
    public void InitializeAsync() => sInstance.Value ??= this;

    /// <summary>The game lives on bundles; what is built in only stands in for missing ones.</summary>
    public bool GetUseLocalResource() => false;

    public void SetLatestAssetVersion(string latestAssetVersion)
    {
        LatestAssetVersion = latestAssetVersion;
        App.Services.CrashReports.Call("setExtra", "AssetVersion", latestAssetVersion);
    }
}
