using GameEngine.SharedData;
using Vantrel.Cutscene;
using Vantrel.Media;
using Vantrel.Net;

namespace Vantrel.Engine;

public partial class GameManager
{
    private readonly Stack<IService> mServices = new();

    public readonly int ScreenWidthBeforeInitialize = App.Screen.Width;
    public readonly int ScreenHeightBeforeInitialize = App.Screen.Height;

    /// <summary>The part of the device's own screen that nothing covers.</summary>
    public Area ScreenSafeAreaBeforeInitialize { get; private set; }

    protected override void Wake()
    {
        App.Clock.TargetFps = GameConfig.BASE_FRAME_RATE;
        ScreenSafeAreaBeforeInitialize = App.Screen.SafeArea;
        sInstance.Value = this;
        mMainCamera = Transform.Child("MainCamera")?.Object;
        FitScreen();
        StartServices();
    }

    /// <summary>The notices come last, when everybody else has settled what they are about.</summary>
    protected override void OnPause(bool paused)
    {
        Multicast.Raise(ApplicationPauseAction, paused);
        ServiceLocator.Get<LocalNotificationManager>()?.OnApplicationPause(paused);
    }

    /// <summary>Makes the picture as small as it can be while it covers the reference size.</summary>
    private static void FitScreen()
    {
        int width = App.Screen.Width;
        int height = App.Screen.Height;
        float scale = Math.Max((float)Screen.ReferenceWidth / width, (float)Screen.ReferenceHeight / height);
        scale = Math.Min(scale, 1);
        App.Screen.SetResolution((int)(width * scale), (int)(height * scale));
        GameConfig.ScreenSize = new Vector2(App.Screen.Width, App.Screen.Height);
    }

    /// <summary>Each service may use those before it while it is created.</summary>
    private void StartServices()
    {
        GameRuntime.Current.Closing += CloseServices;
        OpenStores();
        InitializeApp();
        StartService(new SimpleJobManager());
        StartService(new TimerManager(ref OnUpdateCallback, ref OnLateUpdateCallback));
        StartService(new TimeManager());
        new AssetBundleManager().InitializeAsync();
        StartService(AssetBundleManager.Instance);
        StartService(ResourceManager.Instance);
        var loading = new LoadingManager(this);
        StartService(loading);
        loading.OnLoadingStartPermanentCallback += OnLoadingStart;
        loading.OnLoadingFinishedPermanentCallback += SoundManager.Set3dListener;
        StartService(new SoundManager());
        InitializeCutSceneScriptManager();
        StartService(new LocalizationManager());
        StartService(new Clipboard());
        StartService(new LocalNotificationManager());
        Prepare(hook => hook.OnPreInitialized, () => mIsPreInitializeFinished = true);
    }

    /// <summary>A scene ends: what it left to the next one and what it ran every frame goes.</summary>
    private void OnLoadingStart()
    {
        FreeMemory();
        ServiceLocator.Require<SharedDataManager>().StageData.Clear();
        ServiceLocator.Require<TimerManager>().ClearOnUpdateCallbacks();
    }

    private void FreeMemory()
    {
        if (!mIsMemoryShort)
            return;
        mIsMemoryShort = false;
        App.Graphics.ForgetUnused();
        GC.Collect();
    }

    /// <summary>Without its saves the game would take the player for a new one, so it does not start.</summary>
    private void OpenStores()
    {
        try
        {
            StartService(new SharedDataManager());
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw SharedDataManager.Unreadable(error);
        }
    }

    /// <summary>Cut scenes play on the root itself, so that they outlive the scenes in which they begin.</summary>
    private void InitializeCutSceneScriptManager() => StartService(Object.Add<Manager>());

    /// <summary>Starts a service that ends with the game, after those that were started later.</summary>
    public void StartService(IService service)
    {
        mServices.Push(service);
        ServiceLocator.RegisterService(service);
    }

    private void CloseServices()
    {
        while (mServices.TryPop(out var service))
            ServiceLocator.UnregisterService(service.GetType());
    }

    /// <summary>Writes the options of a new player; later runs change nothing.</summary>
    public static void InitializeApp()
    {
        var options = ServiceLocator.Require<SharedDataManager>().SaveData;
        if (options.Get(SharedDataKey.SystemInitialized, 0) != 0)
            return;
        options.Set(SharedDataKey.SystemInitialized, 1);
        options.Set(SharedDataKey.CameraViewIndex, 1);
        options.Set(SharedDataKey.IsEnableMiniCutin, 1);
        options.Set(SharedDataKey.MusicVolume, GameConfig.DefaultMusicVolume);
        options.Set(SharedDataKey.SoundEffectVolume, GameConfig.DefaultSfxVolume);
        options.Set(SharedDataKey.VoiceVolume, GameConfig.DefaultVoiceVolume);
        options.Flush();
    }
}
