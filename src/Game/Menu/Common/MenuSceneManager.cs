/*
 * Carries a menu scene from start to unload on behalf of the FrontScreen found in it. OnStart
 * hands that screen a callback, and the loading poll answers true once the screen has called it
 * and a one-tick timer has run. On the way out the unloading poll waits for the screen, then
 * clears up and unloads the scene.
 */
using Vantrel.Cutscene;

namespace Menu;

/// <summary>Runs the scene of a menu and tells its screen when it is seen and when it ends.</summary>
public class MenuSceneManager : VantrelSceneManager
{
    private bool mIsUnloadCalled;
    private bool mIsLoaded;
    private FrontScreen? mFront;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mIsLoaded;

    public override bool IsBeingBuilt => mFront is { IsBeingBuilt: true };

    /// <summary>Clears up the scene as soon as its screen lets go.</summary>
    public override bool IsUnloadingFinished()
    {
        // Later polls stop here, so the clean-up and the unload run only once.
        if (mIsUnloadCalled)
            return true;
        // Without a FrontScreen the pattern does not match, and the scene unloads at the first
        // poll.
        if (mFront is { ReadyFinishedProcess: false })
            return false;
        mFront?.MenuUnloadingFinished();
        mIsUnloadCalled = true;
        Manager.Instance.ForceClear();
        Manager.Instance.Reset();
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", true);
        App.Scenes.UnloadAsync(Scene);
        return true;
    }

    protected override void OnStart()
    {
        base.OnStart();
        mFront = Get<FrontScreen>();
        if (mFront == null)
            mIsLoaded = true;
        else
            mFront.SceneStart(OnLoadingSceneFinished);
    }

    protected override void OnLoadingFadeOutStartedInternal() => mFront?.LoadingFadeOutFinished();

    protected override void OnLoadingFadeInFinishedInternal() => mFront?.LoadingFadeInStarted();

    protected override void OnDestroyInternal() => mFront?.SceneDestroy();

    private void OnLoadingSceneFinished() => ServiceLocator.Require<TimerManager>().RegisterOneTick(() => mIsLoaded = true);
}
