namespace Vantrel.Adventure;

/// <summary>Loads the cut scenes of a story and keeps them out of sight until they play.</summary>
public sealed class ScenePreloader : IService
{
    private readonly Dictionary<string, PreloadingData> mPreloadingDictionary = [];

    /// <summary>A scene that was asked for already is not loaded again.</summary>
    public PreloadingData PreloadSceneAsync(string sceneName)
    {
        if (!mPreloadingDictionary.TryGetValue(sceneName, out var known))
        {
            known = new PreloadingData(sceneName);
            mPreloadingDictionary[sceneName] = known;
        }
        return known;
    }

    /// <summary>Forgets a scene and unloads it.</summary>
    public SceneOperation? RemovePreloadingData(string sceneName) =>
        mPreloadingDictionary.Remove(sceneName, out var data) ? data.Loading.Unload() : null;

    public void OnUnregisteredByServiceLocator()
    {
        foreach (string name in mPreloadingDictionary.Keys)
            RemovePreloadingData(name);
    }

    /// <summary>One scene that waits.</summary>
    public sealed class PreloadingData
    {
        private SceneObject[] mActiveRoots = [];

        public PreloadingData(string sceneName) => Loading = new AdditiveScene(sceneName, Hide);

        public AdditiveScene Loading { get; }

        public void Activate()
        {
            foreach (var root in mActiveRoots)
                root.SetActive(true);
        }

        private void Hide(AdditiveScene scene)
        {
            mActiveRoots = [.. scene.Loaded.Roots.Where(root => root.ActiveSelf)];
            foreach (var root in mActiveRoots)
                root.SetActive(false);
        }
    }
}
