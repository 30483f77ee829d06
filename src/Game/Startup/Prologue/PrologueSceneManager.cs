/*
 * Ties the prologue scene to the loading screen: loading is finished once PrologueScene has
 * something to show, and unloading ends its running state first.
 */
using Vantrel.Title;

namespace Vantrel.Prologue;

/// <summary>Runs the prologue's scene, whose screen is covered and uncovered several times.</summary>
public class PrologueSceneManager : StartUpSceneManager
{
    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();

    public override bool IsLoadingFinished() => Get<PrologueScene>() is { IsLoaded: true };

    public override bool IsUnloadingFinished()
    {
        // The base resets the GUI and unloads the scene, so the state's OnExit has to run before
        // it.
        Get<PrologueScene>()?.End();
        return base.IsUnloadingFinished();
    }

    protected override void RegsiterLoadingEventCallback()
    {
        // Both handlers stay on the loading manager until OnDestroyInternal takes them off.
        Loading.OnFadeInStartPermanentCallback += OnLoadingFadeInStarted;
        Loading.OnFadeOutFinishPermanentCallback += OnLoadingFadeOutFinished;
    }

    protected override void OnDestroyInternal()
    {
        ServiceLocator.Get<LoadingManager>()?.OnFadeInStartPermanentCallback -= OnLoadingFadeInStarted;
        ServiceLocator.Get<LoadingManager>()?.OnFadeOutFinishPermanentCallback -= OnLoadingFadeOutFinished;
    }
}
