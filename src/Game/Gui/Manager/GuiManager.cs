using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>Owns everything that lies over the scene: the layers, the popups, the fades and the loaded clip libraries.</summary>
public partial class GuiManager : IService
{
    public const int DefaultFps = 30;

    private const string UserFonts = "DYN::_UserFonts";
    private const float Degree = MathF.PI / 180;

    private readonly List<string> mPreloaSwfList = [];
    private readonly RootWidget mRoot;
    private readonly Stage mCameraBehaviour;

    public GuiManager(Stage stage)
    {
        mCameraBehaviour = stage;
        MovieClipOverlayCameraBehaviour.instance = stage;
        SetGuiFps(DefaultFps);
        mRoot = new RootWidget(stage.Root) { Position = -stage.Mapping.DeviceOffset };
        _FadeWidget = [.. Enumerable.Range(0, GameConfig.FadeInFrames.Length).Select(MakeFade)];
    }

    /// <summary>What covers the screen while the scene changes, one for each kind of loading effect.</summary>
    public FadeWidget[] _FadeWidget { get; set; }

    /// <summary>Libraries that a reset never unloads.</summary>
    public string[] IgnoreSwfList { get; set; } = [];

    /// <summary>How many libraries are still being loaded.</summary>
    public int LoadingDataNumber { get; set; }

    public Vector2 StageScale { get; set; } = Vector2.One;
    public Vector2 StageScaleInverse { get; set; } = Vector2.One;

    /// <summary>Whether the player can touch anything.</summary>
    public bool IsTapEnabled
    {
        get => mCameraBehaviour.IsMouseEnabled;
        set
        {
            mCameraBehaviour.IsMouseEnabled = value;
            mCameraBehaviour.IsTouchEnabled = value;
        }
    }

    /// <summary>
    /// The angle of view with which a camera shows the scene as large beside the interface as on the reference screen.
    /// </summary>
    public static float ConvertFieldOfViewForScreenFit(float fieldOfView)
    {
        var screen = GameConfig.ScreenSize;
        float fit = MathF.Min(screen.X / GameConfig.BASE_SCREEN_WIDTH, screen.Y / GameConfig.BASE_SCREEN_HEIGHT);
        float distance = GameConfig.BASE_SCREEN_HEIGHT * fit / 2 / MathF.Tan(fieldOfView * Degree / 2);
        return 2 * MathF.Atan(screen.Y / 2 / distance) / Degree;
    }

    public void SetGuiFps(int framesPerSecond) => mCameraBehaviour.UpdateFps(framesPerSecond);

    /// <summary>Where a widget must stand to lie over a point of the screen, both counted from the top left.</summary>
    public Vector2 ScreenToUi(Vector2 screen) => MovieClipOverlayCameraBehaviour.ScreenToUi(screen * StageScaleInverse);

    /// <summary>The same for a place of the field.</summary>
    public Vector2 WorldToUi(Camera camera, Vector3 place)
    {
        var pixel = FlickManager.ConvertScreenPositionToSwfPosition(camera.WorldToScreen(place));
        return ScreenToUi(new Vector2(pixel.X, pixel.Y));
    }

    /// <summary>Loads a library ahead and keeps it until the list of these is emptied.</summary>
    public void PreloadData(string path)
    {
        LoadingDataNumber++;
        App.Clips.PreloadAsync(path, () => LoadingDataNumber--);
        mPreloaSwfList.Add(path);
    }

    public void ResetPreloadSwfList() => mPreloaSwfList.Clear();

    /// <summary>Clears the screen for the next scene. Fades and topmost popups stay.</summary>
    public void Reset()
    {
        for (var layer = RootWidget.ELayer.Untouchable3d; layer <= RootWidget.ELayer.Debug; layer++)
            mRoot[layer].RemoveAllChildren(true);
        mHighlightDic.Clear();
        SetGuiFps(DefaultFps);
        App.Clips.Unload([.. IgnoreSwfList, UserFonts, .. mPreloaSwfList]);
    }

    /// <summary>Frees what the graphics card holds for pictures that are no longer drawn.</summary>
    public void ClearDynamicMaterial() => App.Graphics.ForgetUnused();

    /// <summary>Shows or hides all layers.</summary>
    public void SetVisible(bool isVisible)
    {
        foreach (var layer in mRoot.Layers)
            layer.IsVisible = isVisible;
    }

    private FadeWidget MakeFade(int type)
    {
        var fade = new FadeWidget("NowLoading.swf:mcLoading");
        fade.Setup(
            Root_DontDestroyOnReset,
            GameConfig.FadeOutWaitFrames[type],
            GameConfig.FadeOutFrames[type],
            GameConfig.FadeInFrames[type]
        );
        return fade;
    }
}
