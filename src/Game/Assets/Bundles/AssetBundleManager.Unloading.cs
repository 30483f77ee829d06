using System.Collections;

namespace GameEngine.Resource;

public partial class AssetBundleManager
{
    /// <summary>How many bundles a sweep lets go in one frame.</summary>
    public const int SweepLimit = 30;

    private static readonly WaitSeconds sWait100ms = new(0.1f);

    private readonly Dictionary<string, int> mIgnoreUnloadList = [];

    /// <summary>
    /// Gives back one hold of a bundle and of all that it needs. With <paramref name="immediate"/> it goes a moment later
    /// if nobody else holds it, otherwise with the next sweep.
    /// </summary>
    public void UnloadAssetBundleRecursively(
        string? assetPath,
        bool immediate = false,
        bool unloadAllLoadedObjects = false,
        bool isDownloadOnly = false
    )
    {
        if (assetPath == null || mAssetBundleManifest is not { } manifest)
            return;
        foreach (string name in isDownloadOnly ? [assetPath] : WithNeeds(manifest, assetPath))
        {
            if (HashOf(name) is not { } hash || !mAssetBundleRefList.TryGetValue(hash, out var bundle))
                continue;
            bundle.RefCount--;
            if (immediate)
                GameManager.Instance.StartRoutine(UnloadSoon(hash, unloadAllLoadedObjects));
        }
    }

    /// <summary>Lets go of every bundle that nobody holds, so many in a frame; 0 takes all at once.</summary>
    public IEnumerator UnloadUnusedAssetBundleAsync(bool unloadAllLoadedObjects, int oneFrameUnloadLimit)
    {
        while (IsLoading)
            yield return null;
        mUnloadingCount++;
        try
        {
            int count = 0;
            foreach (string hash in mAssetBundleRefList.Keys.ToArray())
            {
                if (!Unload(hash, unloadAllLoadedObjects) || ++count != oneFrameUnloadLimit)
                    continue;
                count = 0;
                yield return null;
            }
        }
        finally
        {
            mUnloadingCount--;
        }
    }

    public void UnloadUnusedAssetBundle(bool unloadAllLoadedObjects)
    {
        foreach (string hash in mAssetBundleRefList.Keys.ToArray())
            Unload(hash, unloadAllLoadedObjects);
    }

    public void UnloadAllAssetBundle(bool unloadAllLoadedObjects)
    {
        foreach (var (hash, bundle) in mAssetBundleRefList)
        {
            if (!bundle.IsDone)
                continue;
            bundle.Unload(unloadAllLoadedObjects);
            mAssetBundleRefList.Remove(hash);
        }
    }

    /// <summary>Keeps a bundle and all that it needs, even if nobody holds them, until it is taken back as often.</summary>
    public void AddIgnoreUnloadList(string assetPath) => Protect(assetPath, 1);

    public void RemoveIgnoreUnloadList(string assetPath) => Protect(assetPath, -1);

    public bool IsIgnoreUnload(string hash) => mIgnoreUnloadList.ContainsKey(hash);

    private IEnumerator UnloadSoon(string hash, bool unloadAllLoadedObjects)
    {
        yield return sWait100ms;
        Unload(hash, unloadAllLoadedObjects);
    }

    private bool Unload(string hash, bool unloadAllLoadedObjects)
    {
        if (!mAssetBundleRefList.TryGetValue(hash, out var bundle) || bundle.RefCount > 0 || IsIgnoreUnload(hash))
            return false;
        bundle.Unload(unloadAllLoadedObjects);
        return mAssetBundleRefList.Remove(hash);
    }

    private void Protect(string assetPath, int change)
    {
        if (mAssetBundleManifest is not { } manifest)
            return;
        foreach (string name in WithNeeds(manifest, assetPath))
        {
            if (HashOf(name) is not { } hash)
                continue;
            int count = mIgnoreUnloadList.GetValueOrDefault(hash) + change;
            if (count > 0)
                mIgnoreUnloadList[hash] = count;
            else
                mIgnoreUnloadList.Remove(hash);
        }
    }

    private string? HashOf(string name) => mAssetBundleManifest?.Find(name)?.Hash;
}
