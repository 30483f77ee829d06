using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>How the interface, drawn for 640 x 1136, lies on the screen. Points count from the top left.</summary>
public static class MovieClipOverlayCameraBehaviour
{
    private static readonly PerGame<Stage> sInstance = new(() => GameManager.Instance.Object.RequireInChildren<Stage>());

    /// <summary>The stage that shows all widgets.</summary>
    public static Stage instance
    {
        get => sInstance.Value;
        set => sInstance.Value = value;
    }

    /// <summary>How much of the screen the interface covers in each direction.</summary>
    public static Vector3 UiCameraScale => new(instance.Mapping.CameraScale, 1);
    public static Vector2 UiDeviceOffset => instance.Mapping.DeviceOffset;

    /// <summary>Fits an interface of this size into the screen.</summary>
    public static void SetUiResolution(int width, int height) => instance.SetUiResolution(width, height);

    public static Vector2 ScreenToUi(Vector2 pixel) => instance.Mapping.ScreenToUi(pixel);

    public static Vector2 ScreenToUi(float x, float y) => ScreenToUi(new Vector2(x, y));

    /// <summary>The part of the interface's space that the screen shows.</summary>
    public static Area ScreenRectToUi() => instance.Mapping.ScreenRectToUi();

    /// <summary>
    /// A point of the interface in pixels of the device, as they were before the game chose its own resolution.
    /// </summary>
    public static Vector2 UiToScreenBeforeInitialize(Vector2 point)
    {
        var device = new Vector2(
            GameManager.Instance.ScreenWidthBeforeInitialize,
            GameManager.Instance.ScreenHeightBeforeInitialize
        );
        float scale = MathF.Min(device.X / GameConfig.BASE_SCREEN_WIDTH, device.Y / GameConfig.BASE_SCREEN_HEIGHT);
        return point * scale + (device - GameConfig.BASE_SCREEN_RESOLUSION * scale) / 2;
    }

    public static Area UiToScreenBeforeInitialize(Area area)
    {
        var from = UiToScreenBeforeInitialize(new Vector2(area.X, area.Y));
        var to = UiToScreenBeforeInitialize(new Vector2(area.Right, area.Bottom));
        return new Area(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }
}
