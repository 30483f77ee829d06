using Vantrel.Gui;

namespace Vantrel.Title;

/// <summary>The scene of the title, which is uncovered when its opening begins.</summary>
public class TitleSceneManager : VantrelSceneManager
{
    private TitleScene? mTitleScene;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mTitleScene is { IsReady: true };

    public override bool IsUnloadingFinished()
    {
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", false);
        ServiceLocator.Get<GuiManager>()?.Reset();
        App.Scenes.UnloadAsync(Object.Scene!);
        return true;
    }

    protected override void OnStart()
    {
        base.OnStart();
        mTitleScene = Get<TitleScene>();
    }
}
