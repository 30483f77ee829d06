using Vantrel.Gui;

namespace Vantrel.DevTools;

/// <summary>
/// Runs any of the developers' scenes: it clears the interface, and lets the screen on its object, if any, show itself.
/// </summary>
public class DeveloperSceneManager : VantrelSceneManager
{
    private bool mIsLoaded;
    private bool mIsUnloadCalled;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mIsLoaded;

    public override bool IsUnloadingFinished()
    {
        if (!mIsUnloadCalled)
        {
            mIsUnloadCalled = true;
            ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
            App.Scenes.UnloadAsync(Scene);
        }
        return true;
    }

    protected override void OnStart()
    {
        ServiceLocator.Require<GuiManager>().Reset();
        Object.Get<DeveloperScreen>()?.Show();
        mIsLoaded = true;
    }
}
