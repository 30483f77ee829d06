using System.Collections;

namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>Loads a bundle and all that it needs; the callback gets it, or none with the reason.</summary>
    public IEnumerator LoadAssetBundleRecursivelyAsync(string? assetPath, Action<AssetBundle?, ErrorCode>? onLoadedCallback)
    {
        while (IsInitialized && IsUnloading)
            yield return null;
        if (Hold(assetPath, onLoadedCallback) is not { } held)
            yield break;
        mLoadingCount++;
        bool isSettled = false;
        try
        {
            foreach (var bundle in held)
                while (!bundle.Settle())
                    yield return null;
            isSettled = true;
        }
        finally
        {
            mLoadingCount--;
            if (!isSettled)
                LetGo(held); // the routine was stopped, and nobody will get the bundle
        }
        Deliver(held, onLoadedCallback);
    }

    /// <summary>Loads a bundle before it returns. Everything else waits meanwhile.</summary>
    public AssetBundle? LoadAssetBundleRecursively(string? assetPath)
    {
        AssetBundle? loaded = null;
        void Take(AssetBundle? bundle, ErrorCode error) => loaded = bundle;
        if (Hold(assetPath, Take) is not { } held)
            return loaded;
        foreach (var bundle in held)
            while (!bundle.Settle())
                Thread.Sleep(1);
        Deliver(held, Take);
        return loaded;
    }

    /// <summary>
    /// Counts a holder for the bundle and for all that it needs, and fetches what is missing. Calls back at once where
    /// there is nothing to wait for.
    /// </summary>
    private List<AssetBundleRef>? Hold(string? assetPath, Action<AssetBundle?, ErrorCode>? onLoadedCallback)
    {
        if (assetPath == null || !IsInitialized)
        {
            onLoadedCallback?.Invoke(null, ErrorCode.CommError);
            return null;
        }
        if (mAssetBundleManifest is not { } manifest || manifest.Find(assetPath) == null)
        {
            onLoadedCallback?.Invoke(null, ErrorCode.NoError); // what is built in has no bundle
            return null;
        }
        var held = new List<AssetBundleRef>();
        foreach (string name in WithNeeds(manifest, assetPath))
        {
            if (manifest.Find(name) is not { } info)
                continue;
            if (!mAssetBundleRefList.TryGetValue(info.Hash, out var bundle))
            {
                bundle = new AssetBundleRef(name);
                mAssetBundleRefList[info.Hash] = bundle;
            }
            bundle.RefCount++;
            bundle.Fetch($"{BundleUrlBase}{name}?{info.Hash}", info.Hash);
            held.Add(bundle);
        }
        if (!held.TrueForAll(bundle => bundle.IsDone))
            return held;
        onLoadedCallback?.Invoke(held[^1].AssetBundleInstance, ErrorCode.NoError);
        return null;
    }

    /// <summary>Hands over the bundle. Where one that it needs is missing, nobody gets it and nobody holds it.</summary>
    private static void Deliver(List<AssetBundleRef> held, Action<AssetBundle?, ErrorCode>? onLoadedCallback)
    {
        var missing = held.Find(bundle => !bundle.IsDone);
        if (missing != null)
            LetGo(held);
        onLoadedCallback?.Invoke(missing == null ? held[^1].AssetBundleInstance : null, missing?.Error ?? ErrorCode.NoError);
    }

    private static void LetGo(List<AssetBundleRef> held)
    {
        foreach (var bundle in held)
            bundle.RefCount--;
    }

    private static IEnumerable<string> WithNeeds(BundleManifest manifest, string assetPath) =>
        manifest.AllNeeds(assetPath).Append(assetPath);
}
