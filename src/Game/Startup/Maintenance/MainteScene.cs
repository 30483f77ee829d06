/*
 * Stops the music and opens the maintenance page as soon as the GUI manager is ready, while the
 * scene manager reports the scene as loaded only once that has begun.
 */
using Vantrel.Media;

namespace Vantrel.Title;

/// <summary>Shows nothing but the page about the maintenance, in silence.</summary>
public class MainteScene : Component
{
    public bool IsReady { get; private set; }

    protected override void Start()
    {
        // Until the GUI manager is ready, IsReady stays false and the scene counts as loading.
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        ServiceLocator.Require<SoundManager>().StopMusic(false);
        IsReady = true;
        WebViewMaintePopupWidget.ShowWebViewMaintePopup();
    }
}

/// <summary>The scene of the maintenance.</summary>
public class MainteSceneManager : StartUpSceneManager
{
    private MainteScene? mScene;

    /// <summary>
    /// Also false before OnStart has found the component, as null does not match the pattern.
    /// </summary>
    public override bool IsLoadingFinished() => mScene is { IsReady: true };

    protected override void OnStart()
    {
        base.OnStart();
        mScene = Get<MainteScene>();
    }
}
