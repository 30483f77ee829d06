/*
 * Brings up the game's services in stages, each of which reports its end through a callback.
 * OnPreInitialized sets up localization, accounts, the web view and the cameras. OnPreInitialized2
 * then preloads the default SWF list and polls once per tick until no data is loading, and only
 * then starts the common popups and the busy icon. OnInitialized adds nothing and just passes
 * control on.
 */
using Vantrel.Account;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Localize;

namespace Vantrel.Startup;

/// <summary>Starts the services of this game and loads what every screen shows.</summary>
public class OnGameInitialized_Vantrel : OnGameInitialized
{
    private static readonly string[] sInterfaceCameras = ["OverlayCamera", "TapEffectCamera"];
    private static readonly PerGame<string?> sBuildDisplayName = new();

    /// <summary>The name of the build that the player can read; none where it has none.</summary>
    public static string? BuildDisplayName
    {
        get => sBuildDisplayName.Value;
        private set => sBuildDisplayName.Value = value;
    }

    public override void OnPreInitialized(Action onFinished)
    {
        GameManager_Extentions.InitializeResourceCategory();
        ServiceLocator.Require<LoadingManager>().StartPreloadChangeScene = Menu.CommonUtility.StartPreloadChangeScene;
        ServiceLocator.Require<LocalizationManager>().Initialize(new LocalizeDataFactory_Vantrel());
        StartService(new AccountManager_Vantrel());
        StartService(new ThumbnailRenderer());
        StartService(new BusyIconManager());
        StartService(new WidgetPool());
        MovieClipOverlayCameraBehaviour.SetUiResolution(Screen.ReferenceWidth, Screen.ReferenceHeight);
        var web = new WebViewManager();
        StartService(web);
        web.ClearCache();
        // The line break at the end of the text is cut off. Without the asset the name stays null,
        // and InitializeSDKs then leaves it out of the crash reports.
        BuildDisplayName = App.Content.Find<TextAsset>("BuildDisplayName")?.Text.TrimEnd('\n');
        foreach (string camera in sInterfaceCameras)
            Transform.Child(camera)?.LocalScale = MovieClipOverlayCameraBehaviour.UiCameraScale;
        Transform.Child("SystemCanvas")?.Object.Get<CanvasScaler>()?.ReferenceResolution = GameConfig.BASE_SCREEN_RESOLUSION;
        StartService(new GameObjectCacheService());
        // Put off to the timer's tick, so onFinished below is called without waiting for it.
        ServiceLocator.Require<TimerManager>().RegisterOneTick(FitCutinCamera);
        onFinished();
    }

    public override void OnPreInitialized2(Action onFinished)
    {
        Menu.CommonUtility.ResetIgnoreSwfList();
        Menu.CommonUtility.PreloadDefaultSwfList();
        OnPreInitialize2_After(onFinished);
    }

    public override void OnInitialized(Action? onFinished) => onFinished?.Invoke();

    private void OnPreInitialize2_After(Action onFinished)
    {
        // While data is loading, the method registers itself for another tick and returns. The
        // same onFinished is passed along, so it is called once, after the services below have
        // started.
        if (ServiceLocator.Require<GuiManager>().LoadingDataNumber > 0)
        {
            ServiceLocator.Require<TimerManager>().RegisterOneTick(() => OnPreInitialize2_After(onFinished));
            return;
        }
        StartService(new SpacerManager());
        StartService(new Menu.CommonPopupWidget());
        StartService(new Menu.CommonPopupWidget_20x4());
        StartService(new BusyIcon());
        onFinished();
    }

    private void FitCutinCamera()
    {
        // The new angle is worked out from the camera's present one, so a second run would convert
        // a value that is already converted. A missing camera is passed over.
        if (Object.Require<GameManager>().GetCutinCamera()?.Get<Camera>() is { } camera)
            camera.FieldOfView = GuiManager.ConvertFieldOfViewForScreenFit(camera.FieldOfView);
    }

    private static void StartService(IService service) => GameManager.Instance.StartService(service);
}
