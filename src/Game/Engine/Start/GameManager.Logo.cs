namespace Vantrel.Engine;

public partial class GameManager
{
    private bool mIsPreInitializeFinished;
    private bool mIsPreInitialize2Finished;

    /// <summary>Runs one stage of the game's own preparation; without any it is over at once.</summary>
    private void Prepare(Func<OnGameInitialized, Action<Action>> stage, Action onFinished)
    {
        if (Get<OnGameInitialized>() is { } hook)
            stage(hook)(onFinished);
        else
            onFinished();
    }

    /// <summary>Loads the logo once everything is prepared; asks again in the next frame until then.</summary>
    private void TryStartInternal()
    {
        if (!mIsPreInitializeFinished || !mIsPreInitialize2Finished)
        {
            NextTick(TryStartInternal);
            return;
        }
        if (Get<SceneLoader>() is not { } loader)
            return;
        loader.Load(LoadingManager.SceneLogoName, LoadSceneMode.Additive);
        SetActiveLogoScene();
        App.Scenes.Find("DebugInfo")?.SetActive(false);
    }

    private void SetActiveLogoScene()
    {
        if (App.Scenes.Get(LoadingManager.SceneLogoName) is not { } logo)
        {
            NextTick(SetActiveLogoScene);
            return;
        }
        App.Scenes.SetActive(logo);
        Get<OnGameInitialized>()?.OnInitialized(null);
    }

    private static void NextTick(Action action) => ServiceLocator.Require<TimerManager>().RegisterOneTick(action);
}
