using System.Collections;

namespace GameEngine.Resource;

public partial class ResourceManager
{
    public int GetResourceCategory() => mReferenceManager.CurrentCategory;

    /// <summary>Whatever is loaded from now on counts for this category. 0 is none.</summary>
    public void SetResourceCategory(int category) => mReferenceManager.CurrentCategory = category;

    /// <summary>Gives back everything that a category holds.</summary>
    public void DestroyResourceCategory(int category) => mReferenceManager.DestroyCategory(category);

    /// <summary>A plain asset, loaded before this returns, with one more use counted; none where it is missing.</summary>
    public T? LoadSimpleObject<T>(string resourcePath)
        where T : class
    {
        if (mReferenceManager.GetData(resourcePath, isCountUp: true) is { } held)
            return held as T;
        string bundlePath = AssetBundleManager.ConvertResourcesPathToAssetBundlePath(resourcePath);
        var bundle = AssetBundleManager.Instance.LoadAssetBundleRecursively(bundlePath);
        return Count<T>(GetResourceCategory(), resourcePath, bundlePath, bundle);
    }

    /// <summary>The same over several frames. What is held already arrives at once.</summary>
    /// <param name="isAwaited">Somebody is about to show it, so a picture is painted before others.</param>
    public IEnumerator LoadSimpleObjectCoroutine<T>(string resourcePath, Action<T?>? callback, bool isAwaited = true)
        where T : class
    {
        int category = GetResourceCategory();
        if (mReferenceManager.GetData(resourcePath, isCountUp: true) is { } held)
        {
            callback?.Invoke(held as T);
            yield break;
        }
        string bundlePath = AssetBundleManager.ConvertResourcesPathToAssetBundlePath(resourcePath);
        AssetBundle? bundle = null;
        while (IsFrameFull())
            yield return null;
        yield return AssetBundleManager.Instance.LoadAssetBundleRecursivelyAsync(bundlePath, (loaded, _) => bundle = loaded);
        // Pictures are painted in any order, and need not wait for the models of others.
        if (typeof(T) == typeof(SceneObject))
            yield return MakeModels(bundle, resourcePath);
        while (IsFrameFull())
            yield return null;
        var loaded = Count<T>(category, resourcePath, bundlePath, bundle);
        if (isAwaited && loaded is Sprite { Texture: var picture })
        {
            picture.Hurry();
            while (picture.IsBeingPainted)
                yield return null;
        }
        callback?.Invoke(loaded);
    }

    public void LoadSimpleObjectAsync<T>(string resourcePath, Action<T?>? callback, bool isAwaited = true)
        where T : class => RunAsyncTask(LoadSimpleObjectCoroutine(resourcePath, callback, isAwaited));

    /// <summary>Gives back one use; true when it was the last one of all.</summary>
    public bool UnloadSimpleObject(string resourcePath) => mReferenceManager.ReleaseReference(resourcePath);

    public bool UnloadSimpleObject(object? data) => mReferenceManager.ReleaseReference(data);

    /// <summary>Lets go of an asset, in whichever categories it is counted.</summary>
    public void DestroyReference(object? data) => mReferenceManager.DestroyReference(data);

    /// <summary>Ends an object whatever its count says.</summary>
    public void DestroySimpleObject(object? data) => End(data);

    /// <summary>What somebody registered under a key of his own.</summary>
    public T? GetReferenceItem<T>(string key, bool isCountUp)
        where T : class => mReferenceManager.GetData(key, isCountUp) as T;

    public void AddResourceReference(
        string resourcePath,
        string? assetBundlePath,
        object? data,
        bool isAssetBundle,
        bool isCreate,
        bool isCreateRelation
    ) => mReferenceManager.AddReference(resourcePath, assetBundlePath, data, isAssetBundle, isCreate, isCreateRelation);

    /// <summary>Takes an asset out of its bundle, which stays with it, and counts its use.</summary>
    private T? Count<T>(int category, string resourcePath, string bundlePath, AssetBundle? bundle)
        where T : class
    {
        // Another request may have been faster.
        object? data = mReferenceManager.GetData(category, resourcePath, isCountUp: true);
        bool isHeld = data != null;
        data ??= Take<T>(bundle, resourcePath);
        if (!isHeld)
            mReferenceManager.AddReference(category, resourcePath, bundlePath, data, bundle != null, false, false);
        if (bundle != null && (isHeld || data == null))
            AssetBundleManager.Instance.UnloadAssetBundleRecursively(bundlePath);
        return data as T;
    }
}
