/*
 * Finds assets by path and keeps one Resource for each, at once or over several frames. Two
 * dictionaries share these resources: one by path, for quick answers, and one by the asset itself,
 * so that an asset reached by several paths is kept once. Both ways of loading take the asset from
 * its bundle, or from the built-in content, pass it to Keep and then give the bundle back. Async
 * requests for one path join the first through mCallbackMap.
 */
using System.Collections;

namespace GameEngine.Resource;

public partial class ResourceManager
{
    /// <summary>Those who wait for a path that is being loaded.</summary>
    private readonly Dictionary<string, Action> mCallbackMap = [];

    /// <summary>The asset at a path with its copies, loaded before this returns; none where it is missing.</summary>
    public Resource<T>? CheckAndCreateResource<T>(string resourcePath)
        where T : class
    {
        // A known path is never loaded again, even if it is kept as another type and the answer is
        // therefore null.
        if (mNameResourceDictionary.ContainsKey(resourcePath))
            return LoadPrototypeCache<T>(resourcePath);
        var bundles = AssetBundleManager.Instance;
        string bundlePath = AssetBundleManager.ConvertResourcesPathToAssetBundlePath(resourcePath);
        var bundle = bundles.LoadAssetBundleRecursively(bundlePath);
        var resource = Keep(Take<T>(bundle, resourcePath), resourcePath, CurrentTag);
        // Matches the load above, also when Take found nothing.
        if (bundle != null)
            bundles.UnloadAssetBundleRecursively(bundlePath);
        return resource;
    }

    /// <summary>The same for an asset that is there already.</summary>
    public Resource<T>? CheckAndCreateResource<T>(T prototype)
        where T : class => Keep(prototype, null, CurrentTag);

    /// <summary>Looks a path up over several frames. Those who ask for the same path are answered together.</summary>
    public IEnumerator CheckAndCreateResourceAsync<T>(string resourcePath, Action<Resource<T>?>? callback)
        where T : class
    {
        // Read before the first wait, since another screen may have set its own tag by the time
        // the asset is there.
        string tag = CurrentTag;
        mRunningTaskNumber++;
        // Even an asset that is kept already is answered only after this wait.
        yield return null;
        // Looks the path up with the asker's own T. If one asks for a Sprite and another joins for
        // a Texture, the asset is kept as a Sprite and the second gets null.
        void Answer() => callback?.Invoke(LoadPrototypeCache<T>(resourcePath));
        if (mNameResourceDictionary.ContainsKey(resourcePath))
            Multicast.Raise(Answer);
        else if (mCallbackMap.TryGetValue(resourcePath, out var waiting))
            mCallbackMap[resourcePath] = waiting + Answer;
        else
        {
            // Entered before the load starts, so that whoever asks during it joins instead of
            // loading again.
            mCallbackMap[resourcePath] = Answer;
            yield return LoadResource<T>(resourcePath, tag);
            // Removed before the answers go out, so that after a failed load the next request
            // tries afresh.
            mCallbackMap.Remove(resourcePath, out waiting);
            Multicast.Raise(waiting);
        }
        mRunningTaskNumber--;
    }

    public IEnumerator CheckAndCreateResourceAsync<T>(T prototype, Action<Resource<T>?>? callback)
        where T : class
    {
        string tag = CurrentTag;
        mRunningTaskNumber++;
        yield return null;
        // Here the count drops before the callback, unlike in the overload for paths.
        mRunningTaskNumber--;
        callback?.Invoke(Keep(prototype, null, tag));
    }

    /// <summary>What is kept under a path already; none where that is another kind of asset.</summary>
    public Resource<T>? LoadPrototypeCache<T>(string cacheName)
        where T : class => mNameResourceDictionary.GetValueOrDefault(cacheName) as Resource<T>;

    /// <summary>The asset at a path, or none.</summary>
    public T? LoadPrototype<T>(string resourcePath)
        where T : class => CheckAndCreateResource<T>(resourcePath)?.Prototype;

    public void LoadPrototypeAsync<T>(string resourcePath, Action<T?>? callback)
        where T : class =>
        RunAsyncTask(CheckAndCreateResourceAsync<T>(resourcePath, resource => callback?.Invoke(resource?.Prototype)));

    /// <summary>A named asset inside another one, as a sprite of a sheet; or none.</summary>
    public T? LoadPrototype<T>(string containerPath, string resourceName)
        where T : class => PartOf<T>(LoadPrototype<IAssetContainer>(containerPath), resourceName);

    /// <summary>
    /// The container is kept as an IAssetContainer. One kept earlier as another type gives null
    /// here, and so does a part that is no T.
    /// </summary>
    public void LoadPrototypeAsync<T>(string containerPath, string resourceName, Action<T?>? callback)
        where T : class =>
        LoadPrototypeAsync<IAssetContainer>(containerPath, container => callback?.Invoke(PartOf<T>(container, resourceName)));

    public string? LoadTextAsset_Txt(string resourcePath) => LoadPrototype<TextAsset>(resourcePath)?.Text;

    public byte[]? LoadTextAsset_Binary(string resourcePath) => LoadPrototype<TextAsset>(resourcePath)?.Bytes;

    public void LoadTextAsset_BinaryAsync(string resourcePath, Action<byte[]?>? callback) =>
        LoadPrototypeAsync<TextAsset>(resourcePath, asset => callback?.Invoke(asset?.Bytes));

    private IEnumerator LoadResource<T>(string resourcePath, string tag)
        where T : class
    {
        var bundles = AssetBundleManager.Instance;
        string bundlePath = AssetBundleManager.ConvertResourcesPathToAssetBundlePath(resourcePath);
        AssetBundle? bundle = null;
        while (IsFrameFull())
            yield return null;
        // Leaves bundle null where there is none, which sends Take to the built-in content.
        yield return bundles.LoadAssetBundleRecursivelyAsync(bundlePath, (loaded, _) => bundle = loaded);
        yield return MakeModels(bundle, resourcePath);
        // The steps above may have taken frames, so the room in the current one is checked again
        // before the asset is taken.
        while (IsFrameFull())
            yield return null;
        // CheckAndCreateResource may have kept the path during the waits. The asset is then not
        // taken twice, but the bundle is still given back.
        if (!mNameResourceDictionary.ContainsKey(resourcePath))
            Keep(Take<T>(bundle, resourcePath), resourcePath, tag);
        if (bundle != null)
            bundles.UnloadAssetBundleRecursively(bundlePath);
    }

    private static T? PartOf<T>(IAssetContainer? container, string name)
        where T : class => container?.Find(name) as T;

    private Resource<T>? Keep<T>(T? prototype, string? path, string tag)
        where T : class
    {
        if (prototype == null)
            return null;
        // The first request decides type and tag. An asset found under "A" and later under "B" has
        // one resource with both paths, and it stays with the tag that asked for "A".
        if (!mPrototypeResourceDictionary.TryGetValue(prototype, out var resource))
        {
            resource = new Resource<T>(prototype, tag);
            mPrototypeResourceDictionary[prototype] = resource;
            AddResourceToTag(tag, resource);
        }
        // Paths records the names under which the dictionary holds this resource, so the two must
        // change together. An asset handed over directly has no path.
        if (path != null && mNameResourceDictionary.TryAdd(path, resource))
            resource.Paths.Add(path);
        return resource as Resource<T>;
    }

    /// <summary>Takes an asset out of its bundle; where there is none, out of what is built in.</summary>
    private static T? Take<T>(AssetBundle? bundle, string resourcePath)
        where T : class
    {
        try
        {
            return bundle == null ? App.Content.Find<T>(resourcePath) : bundle.Load<T>(AssetBundle.AssetName(resourcePath));
        }
        catch (Exception error) when (App.Survives(error, $"{resourcePath} could not be built")) { }
        return null;
    }
}
