using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>Turns what the window reports into the game's fingers, keys and text.</summary>
internal sealed class WindowInput : IDisposable
{
    private readonly WindowKeys mKeys = new();
    private readonly PointerWatch mWatch = new();
    private Vector2 mPointer;
    private int mClicks;

    // Whether the window has told of the click that the watch will count next.
    private bool mIsToldOfClick;

    public void Dispose() => mWatch.Dispose();

    public void Read(InputState input, Screen screen)
    {
        ReadPointer(input, screen);
        mKeys.Read(input);
        float notches = Raylib.GetMouseWheelMove();
        if (notches != 0)
            input.Turn(notches);
    }

    private void ReadPointer(InputState input, Screen screen)
    {
        var position = WindowView.Of(screen).ToGame(Raylib.GetMousePosition());
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            input.Press(position);
        if (position != mPointer)
            input.Move(mPointer = position);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            input.Release(position);
        AddMissedClick(input, screen);
    }

    // A click counts here when it ends. One that the window did not tell of happened since the last look.
    private void AddMissedClick(InputState input, Screen screen)
    {
        var (clicks, place) = mWatch.Clicks;
        if (Raylib.IsMouseButtonPressed(MouseButton.Left) || Raylib.IsMouseButtonDown(MouseButton.Left))
            mIsToldOfClick = true;
        if (clicks == mClicks)
            return;
        mClicks = clicks;
        bool isMissed = !mIsToldOfClick && Raylib.IsCursorOnScreen();
        mIsToldOfClick = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (!isMissed)
            return;
        var position = WindowView.Of(screen).ToGame(place - Raylib.GetWindowPosition());
        input.Press(position);
        input.Release(position);
    }
}
