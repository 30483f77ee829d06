using System.Collections;

namespace GameEngine.Resource;

/// <summary>Whether a scene replaces the others or stands beside them.</summary>
public enum LoadSceneMode
{
    Single,
    Additive,
}

public partial class ResourceManager
{
    /// <summary>Stands in for every scene that does not exist.</summary>
    private const string DummyScene = "Fie_6002";

    public void LoadSceneAsync(string sceneName, LoadSceneMode mode, string? assetBundlePath = null, Action? callback = null) =>
        RunAsyncTask(LoadSceneCoroutine(sceneName, mode, assetBundlePath, callback));

    /// <summary>Ends when the scene is there; a missing one is replaced by an empty field.</summary>
    public IEnumerator LoadSceneCoroutine(
        string sceneName,
        LoadSceneMode mode,
        string? assetBundlePath = null,
        Action? callback = null
    )
    {
        Scene? scene = null;
        yield return LoadSceneOfBundle(sceneName, loaded => scene = loaded, mode, assetBundlePath);
        if (scene == null)
        {
            App.Log.Write($"The scene {sceneName} is missing.");
            yield return LoadSceneOfBundle(DummyScene, _ => { }, mode);
        }
        callback?.Invoke();
    }

    /// <summary>Loads a scene from its bundle, or from what is built in; reports none where it is in neither.</summary>
    public IEnumerator LoadSceneOfBundle(
        string sceneName,
        Action<Scene?> onLoaded,
        LoadSceneMode mode = LoadSceneMode.Additive,
        string? assetBundlePath = null
    )
    {
        var bundles = AssetBundleManager.Instance;
        if (string.IsNullOrEmpty(assetBundlePath))
            assetBundlePath = AssetBundleManager.ConvertSceneFileNameToAssetBundleScenePath(sceneName);
        AssetBundle? bundle = null;
        yield return bundles.LoadAssetBundleRecursivelyAsync(assetBundlePath, (loaded, _) => bundle = loaded);
        var load = mode == LoadSceneMode.Single ? App.Scenes.Load(sceneName) : App.Scenes.LoadAsync(sceneName);
        yield return load;
        if (bundle != null)
            bundles.UnloadAssetBundleRecursively(assetBundlePath);
        onLoaded(load?.Scene);
    }
}
