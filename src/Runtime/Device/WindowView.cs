using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The part of the window that shows the game, in the window's pixels from the top left.</summary>
internal readonly record struct WindowView(float X, float Y, float Width, float Height, float Scale, int ScreenHeight)
{
    /// <summary>The largest place in the window that keeps the shape of the game's screen.</summary>
    public static WindowView Of(Screen screen)
    {
        float width = Raylib.GetRenderWidth(),
            height = Raylib.GetRenderHeight();
        float scale = MathF.Min(width / screen.Width, height / screen.Height);
        float shownWidth = screen.Width * scale,
            shownHeight = screen.Height * scale;
        return new WindowView(
            (width - shownWidth) / 2,
            (height - shownHeight) / 2,
            shownWidth,
            shownHeight,
            scale,
            screen.Height
        );
    }

    /// <summary>A point of the window as pixels of the game, which count from the bottom left.</summary>
    public Vector2 ToGame(Vector2 point) => new((point.X - X) / Scale, ScreenHeight - (point.Y - Y) / Scale);

    /// <summary>Where a pixel of the game, counted from the top left, lies on the display.</summary>
    public Vector2 ToDisplay(Vector2 pixel) => Raylib.GetWindowPosition() + new Vector2(X, Y) + pixel * Scale;
}
