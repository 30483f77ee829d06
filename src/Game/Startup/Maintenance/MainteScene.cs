using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Shows nothing but the page about the maintenance, in silence.</summary>
public class MainteScene : Component
{
    public bool IsReady { get; private set; }

    protected override void Start()
    {
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start)) return;
        ServiceLocator.Get<SoundManager>()!.StopMusic(false);
        IsReady = true;
        WebViewMaintePopupWidget.ShowWebViewMaintePopup();
    }
}

/// <summary>The scene of the maintenance.</summary>
public class MainteSceneManager : VantrelSceneManager
{
    private MainteScene? mScene;

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => mScene is { IsReady: true };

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
        mScene = Get<MainteScene>();
    }
}
