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
            {
                while (!bundle.IsDone)
                    yield return null;
                bundle.loadingRef?.OnCompleted();
            }
            isSettled = true;
        }
        finally
        {
            mLoadingCount--;
            if (!isSettled)
                LetGo(held); // the routine was stopped, and nobody will get the bundle
        }
        Deliver(held);
    }

    /// <summary>Loads a bundle before it returns. Everything else waits meanwhile.</summary>
    public AssetBundle? LoadAssetBundleRecursively(string? assetPath)
    {
        AssetBundle? loaded = null;
        void Take(AssetBundle? bundle, ErrorCode error) => loaded = bundle;
        if (Hold(assetPath, Take) is not { } held)
            return loaded;
        foreach (var bundle in held)
        {
            while (!bundle.IsDone)
                Thread.Sleep(1);
            bundle.loadingRef?.OnCompleted();
        }
        Deliver(held);
        return loaded;
    }

    /// <summary>
    /// Counts a holder for the bundle and for all that it needs, and fetches what is missing. Calls back at once where
    /// there is nothing to wait for.
    /// </summary>
    private List<WaitInfo>? Hold(string? assetPath, Action<AssetBundle?, ErrorCode>? onLoadedCallback)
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
        var held = new List<WaitInfo>();
        foreach (string name in WithNeeds(manifest, assetPath))
        {
            if (manifest.Find(name) is not { } info)
                continue;
            if (!mAssetBundleRefList.TryGetValue(info.Hash, out var bundle))
            {
                bundle = new AssetBundleRef();
                mAssetBundleRefList[info.Hash] = bundle;
            }
            bundle.RefCount++;
            if (!bundle.IsDone && bundle.LoadingRef == null)
                bundle.StartAssetLoading(name, $"{BundleUrlBase}{name}?{info.Hash}", info.Hash);
            held.Add(new WaitInfo(name, bundle, bundle.LoadingRef));
        }
        held[^1] = held[^1] with { onLoadedCallback = onLoadedCallback };
        if (!held.TrueForAll(bundle => bundle.assetBundleRef.IsDone))
            return held;
        Deliver(held);
        return null;
    }

    /// <summary>Hands over the bundle. Where one that it needs is missing, nobody gets it and nobody holds it.</summary>
    private static void Deliver(List<WaitInfo> held)
    {
        var missing = held.Find(bundle => !bundle.assetBundleRef.IsDone);
        if (missing != null)
            LetGo(held);
        var asked = held[^1];
        asked.onLoadedCallback?.Invoke(
            missing == null ? asked.assetBundleRef.AssetBundleInstance : null,
            missing?.loadingRef?.Error ?? ErrorCode.NoError
        );
    }

    private static void LetGo(List<WaitInfo> held)
    {
        foreach (var bundle in held)
            bundle.assetBundleRef.RefCount--;
    }

    private static IEnumerable<string> WithNeeds(BundleManifest manifest, string assetPath) =>
        manifest.AllNeeds(assetPath).Append(assetPath);
}
