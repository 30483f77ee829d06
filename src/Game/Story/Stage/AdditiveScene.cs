using Vantrel.Cutscene;

namespace Vantrel.Adventure;

/// <summary>A scene that a story loads beside the player's own, and may give up while it is still on its way.</summary>
public sealed class AdditiveScene
{
    private Scene? mLastActiveScene;
    private bool mIsGivenUp;

    /// <param name="onLoaded">Not called for one that is missing or given up.</param>
    public AdditiveScene(string name, Action<AdditiveScene> onLoaded)
    {
        Name = name;
        // Its actors take their roles as they wake: those must be free before, and again afterwards for the next scene.
        Manager.Instance.Reset();
        ResourceManager.Instance.RunAsyncTask(ResourceManager.Instance.LoadSceneOfBundle(name, Take));

        void Take(Scene? scene)
        {
            Manager.Instance.Reset();
            Scene = scene;
            IsLoaded = true;
            if (scene == null)
                App.Log.Write($"The scene {name} of the story is missing.");
            else if (mIsGivenUp)
                Unload();
            else
                onLoaded(this);
        }
    }

    public string Name { get; }

    /// <summary>None until it is loaded, and for one that is missing.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>The same for one that has come.</summary>
    public Scene Loaded => Scene ?? throw new InvalidOperationException($"The scene {Name} is not loaded.");

    public bool IsLoaded { get; private set; }

    /// <summary>Makes it the active scene until it is unloaded.</summary>
    public void MakeActive()
    {
        mLastActiveScene = App.Scenes.Active;
        App.Scenes.SetActive(Loaded);
    }

    public SceneOperation? Unload()
    {
        mIsGivenUp = true;
        if (Scene == null)
            return null;
        if (App.Scenes.Active == Scene && mLastActiveScene is { IsLoaded: true })
            App.Scenes.SetActive(mLastActiveScene);
        foreach (var root in Scene.Roots.ToArray())
            root.SetActive(false);
        return App.Scenes.UnloadAsync(Scene);
    }
}
