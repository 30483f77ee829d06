using SDL;

namespace Vantrel.Runtime.Device;

/// <summary>The part of the window that shows the game, in the window's pixels from the top left.</summary>
internal readonly record struct WindowView(float X, float Y, float Width, float Height, float Scale, int ScreenHeight)
{
    public static unsafe (int Width, int Height) Window
    {
        get
        {
            int width;
            int height;
            SDL3.SDL_GetWindowSizeInPixels(SDL3.SDL_GL_GetCurrentWindow(), &width, &height);
            return (width, height);
        }
    }

    /// <summary>The largest place in the window that keeps the shape of the game's screen.</summary>
    public static WindowView Of(Screen screen) => Of(screen, Window);

    internal static WindowView Of(Screen screen, (int Width, int Height) window)
    {
        var (width, height) = window;
        // With fewer digits, some heights would come out just below a whole number, and their last row would stay empty.
        double scale = Math.Min((double)width / screen.Width, (double)height / screen.Height);
        float shownWidth = (float)(screen.Width * scale);
        float shownHeight = (float)(screen.Height * scale);
        return new WindowView(
            (width - shownWidth) / 2,
            (height - shownHeight) / 2,
            shownWidth,
            shownHeight,
            (float)scale,
            screen.Height
        );
    }

    /// <summary>A point of the window as pixels of the game, which count from the bottom left.</summary>
    public Vector2 ToGame(Vector2 point) => new((point.X - X) / Scale, ScreenHeight - (point.Y - Y) / Scale);

    /// <summary>Where a pixel of the game, counted from the top left, lies in the window.</summary>
    public Vector2 ToWindow(Vector2 pixel) => new Vector2(X, Y) + pixel * Scale;

    /// <summary>The same point of the desktop.</summary>
    public unsafe Vector2 ToDisplay(Vector2 pixel)
    {
        int x;
        int y;
        SDL3.SDL_GetWindowPosition(SDL3.SDL_GL_GetCurrentWindow(), &x, &y);
        return new Vector2(x, y) + ToWindow(pixel);
    }
}
