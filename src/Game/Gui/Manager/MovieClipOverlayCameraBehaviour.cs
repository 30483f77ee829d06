using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>How the interface, drawn for 640 x 1136, lies on the screen. Points count from the top left.</summary>
public static class MovieClipOverlayCameraBehaviour
{
    private static readonly PerGame<Stage> sInstance = new();

    /// <summary>The stage that shows all widgets.</summary>
    public static Stage instance
    {
        get => sInstance.Value;
        set => sInstance.Value = value;
    }
    public static Vector2 UiDeviceOffset => instance.Mapping.DeviceOffset;

    /// <summary>The part of the interface's space that the screen shows.</summary>
    public static Area ScreenRectToUi() => instance.Mapping.ScreenRectToUi();
}
