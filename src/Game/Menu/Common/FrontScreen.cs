using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Menu;

/// <summary>The screen of a menu scene: it builds itself when the scene starts, perhaps before a field of its own.</summary>
public abstract class FrontScreen : Component
{
    private const string FieldCamera = "Main Camera";

    private readonly List<Type> mServices = [];

    protected int mCategory;
    protected Scene? mFieldScene;

    /// <summary>False while something runs that must end before the scene may go.</summary>
    protected bool IsReadyFinishedProcess = true;

    /// <summary>The building that goes on while the player may already see the screen.</summary>
    protected IEnumerator? SplitInitializeRun;

    private bool mIsBuilt;

    public bool ReadyFinishedProcess => IsReadyFinishedProcess;
    public bool IsBeingBuilt => SplitInitializeRun != null;

    public static bool TryGetLoadedScene(string sceneName, [NotNullWhen(true)] out Scene? scene)
    {
        scene = App.Scenes.Get(sceneName);
        return scene != null;
    }

    /// <summary>The player sees the whole scene.</summary>
    public virtual void LoadingFadeOutFinished() => GDebug.Log("LoadingFadeOutFinished");

    /// <summary>The next scene is coming.</summary>
    public virtual void LoadingFadeInStarted() => GDebug.Log("LoadingFadeInStarted");

    /// <summary>
    /// Ends what the screen has begun. It comes once: before the scene is unloaded, or as it goes, since a return to the logo
    /// sweeps it away without asking.
    /// </summary>
    protected virtual void TakeDown() { }

    /// <summary>The scene is being destroyed. A screen that was taken down has nothing left to do here.</summary>
    protected virtual void MenuOnDestroy() { }

    /// <summary>The scene is about to be unloaded.</summary>
    public virtual void MenuUnloadingFinished()
    {
        TakeDownOnce();
        UnloadField();
    }

    /// <summary>
    /// Builds the screen, and gives back what must still end before it is uncovered. With null the player sees it at once.
    /// </summary>
    protected abstract IEnumerator? MenuStart();

    /// <summary>Builds the screen once there is an interface to build it in.</summary>
    public void SceneStart(Action onLoadingSceneFinished)
    {
        if (!CommonUtility.CheckIsGuiManagerInitialized(() => SceneStart(onLoadingSceneFinished)))
            return;
        mIsBuilt = true;
        StartRoutine(GetReady(onLoadingSceneFinished));
    }

    /// <summary>What is loaded from now on goes with this screen.</summary>
    public void SetCategory(EResourceCategory category)
    {
        mCategory = (int)category;
        ResourceManager.Instance.SetResourceCategory(mCategory);
    }

    /// <summary>Goes on building while the player may already see the screen.</summary>
    public void RegisterSplitInitialize(ISplitInitialize target)
    {
        SplitInitializeRun = RunSplitInitialize(target);
        StartRoutine(SplitInitializeRun);
    }

    /// <summary>Waits until that has ended. A screen can give it back from its start, to stay covered for so long.</summary>
    public IEnumerator CheckRunSplitInitialize()
    {
        while (SplitInitializeRun != null)
            yield return null;
    }

    /// <summary>Shows a field behind the screen; the scene change may have begun to load it already.</summary>
    protected IEnumerator StartFieldInitialize(string sceneName)
    {
        while (!CommonUtility.IsFieldReady(sceneName))
        {
            GDebug.LogWarning($"Scene({sceneName}) is not loaded. Wait a second.");
            yield return null;
        }
        if (TryGetLoadedScene(sceneName, out mFieldScene))
        {
            App.Scenes.SetActive(mFieldScene);
            foreach (var root in mFieldScene.Roots.ToArray())
                if (root.Name != FieldCamera)
                    root.SetActive(true);
        }
        if (CommonUtility.CommonBackgroundObject.Exists())
            CommonUtility.CommonBackgroundObject.SetActive(true);
        CommonUtility.IsStartLoadFieldScene = false;
    }

    /// <summary>Lets go of everything that the screen has shown and loaded.</summary>
    public void SceneDestroy()
    {
        var gui = ServiceLocator.Get<Vantrel.Gui.GuiManager>();
        gui?.Reset();
        TakeDownOnce();
        MenuOnDestroy();
        UnregisterServices();
        gui?.Root.RemoveAllChildren();
        ResourceManager.Instance.DestroyResourceCategory(mCategory);
    }

    /// <summary>Enters a service that lasts as long as the screen, or until <see cref="UnregisterServices"/>.</summary>
    protected T Register<T>(T service)
        where T : class, IService
    {
        ServiceLocator.RegisterService(service);
        mServices.Add(typeof(T));
        return service;
    }

    /// <summary>
    /// Takes out the screen's services, in the order in which they came. One that is made on first use is not among them.
    /// </summary>
    protected void UnregisterServices()
    {
        mServices.ForEach(ServiceLocator.UnregisterService);
        mServices.Clear();
    }

    private void TakeDownOnce()
    {
        if (!mIsBuilt)
            return;
        mIsBuilt = false;
        StopAllRoutines();
        SplitInitializeRun = null;
        TakeDown();
    }

    private IEnumerator RunSplitInitialize(ISplitInitialize target)
    {
        yield return target.SplitInitialize();
        SplitInitializeRun = null;
    }

    /// <summary>Lets go of the field that <see cref="StartFieldInitialize"/> has shown.</summary>
    private void UnloadField()
    {
        if (mFieldScene == null)
            return;
        App.Scenes.SetActive(Scene);
        App.Scenes.UnloadAsync(mFieldScene);
        mFieldScene = null;
    }

    private IEnumerator GetReady(Action onReady)
    {
        if (MenuStart() is { } rest)
            yield return rest;
        else
            ServiceLocator.Require<Vantrel.Gui.GuiManager>().ResetPreloadSwfList();
        onReady();
    }
}
