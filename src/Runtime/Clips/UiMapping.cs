namespace Vantrel.Runtime.Clips;

/// <summary>Fits an interface into a screen of another shape: bands stay free beside or above and below it.</summary>
/// <param name="CameraScale">How much of the screen the interface covers in each direction.</param>
/// <param name="DeviceRatio">Units of the interface for one pixel.</param>
/// <param name="DeviceOffset">Where the corner of the screen lies in the interface.</param>
public readonly record struct UiMapping(Vector2 CameraScale, Vector2 DeviceRatio, Vector2 DeviceOffset, Vector2 ScreenSize)
{
    // Shapes that differ less than this are stretched instead.
    private const float SameShape = 0.03f;

    internal static UiMapping Of(float width, float height, Screen screen) => Of(width, height, screen.Width, screen.Height);

    public static UiMapping Of(float width, float height, int screenWidth, int screenHeight)
    {
        float wanted = width / height;
        float given = (float)screenWidth / screenHeight;
        var screen = new Vector2(screenWidth, screenHeight);
        if (MathF.Abs(wanted - given) < SameShape)
            return new UiMapping(Vector2.One, new Vector2(width, height) / screen, Vector2.Zero, screen);
        if (given <= wanted)
        {
            float ratio = width / screenWidth;
            return new UiMapping(new(1, given / wanted), new(ratio), new(0, -0.5f * (screenHeight * ratio - height)), screen);
        }
        else
        {
            float ratio = height / screenHeight;
            return new UiMapping(new(wanted / given, 1), new(ratio), new(-0.5f * (screenWidth * ratio - width), 0), screen);
        }
    }

    /// <summary>A point of the screen in the coordinates of the interface. Neither axis is turned over.</summary>
    public Vector2 ScreenToUi(Vector2 pixel) => DeviceRatio * pixel + DeviceOffset;

    /// <summary>What the screen shows, in the coordinates of the interface.</summary>
    public Area ScreenRectToUi()
    {
        var from = ScreenToUi(Vector2.Zero);
        var to = ScreenToUi(ScreenSize);
        return new Area(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    /// <summary>Pixels count from the bottom left, the stage from the top left.</summary>
    internal Vector2 PixelToStage(Vector2 pixel) => new Vector2(pixel.X, ScreenSize.Y - pixel.Y) * DeviceRatio;
}
