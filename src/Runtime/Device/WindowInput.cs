using System.Text;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>Turns what the window reports into the game's fingers, keys and text.</summary>
internal sealed class WindowInput : IDisposable
{
    private static readonly Dictionary<KeyboardKey, Key> sKeys = new()
    {
        [KeyboardKey.Escape] = Key.Escape, [KeyboardKey.Enter] = Key.Enter, [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Backspace] = Key.Backspace, [KeyboardKey.Delete] = Key.Delete, [KeyboardKey.Tab] = Key.Tab,
        [KeyboardKey.Left] = Key.Left, [KeyboardKey.Right] = Key.Right, [KeyboardKey.Up] = Key.Up, [KeyboardKey.Down] = Key.Down,
        [KeyboardKey.F1] = Key.F1, [KeyboardKey.F2] = Key.F2, [KeyboardKey.F3] = Key.F3,
    };

    private readonly StringBuilder mTyped = new();
    private readonly PointerWatch mWatch = new();
    private Vector2 mPointer;
    private int mClicks;
    // Whether the window has told of the click that the watch will count next.
    private bool mIsToldOfClick;

    public void Dispose() => mWatch.Dispose();

    public void Read(InputState input, Screen screen)
    {
        ReadPointer(input, screen);
        ReadKeys(input);
        float notches = Raylib.GetMouseWheelMove();
        if (notches != 0) input.Turn(notches);
    }

    private void ReadPointer(InputState input, Screen screen)
    {
        var position = WindowView.Of(screen).ToGame(Raylib.GetMousePosition());
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) input.Press(position);
        if (position != mPointer) input.Move(mPointer = position);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) input.Release(position);
        AddMissedClick(input, screen);
    }

    // A click counts here when it ends. One that the window did not tell of happened since the last look.
    private void AddMissedClick(InputState input, Screen screen)
    {
        var (clicks, place) = mWatch.Clicks;
        if (Raylib.IsMouseButtonPressed(MouseButton.Left) || Raylib.IsMouseButtonDown(MouseButton.Left)) mIsToldOfClick = true;
        if (clicks == mClicks) return;
        mClicks = clicks;
        bool isMissed = !mIsToldOfClick && Raylib.IsCursorOnScreen();
        mIsToldOfClick = Raylib.IsMouseButtonDown(MouseButton.Left);
        if (!isMissed) return;
        var position = WindowView.Of(screen).ToGame(place - Raylib.GetWindowPosition());
        input.Press(position);
        input.Release(position);
    }

    private void ReadKeys(InputState input)
    {
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            if (!sKeys.TryGetValue((KeyboardKey)code, out var struck)) continue;
            input.Press(struck);
            if (!Raylib.IsKeyDown((KeyboardKey)code)) input.Release(struck); // down and up since the last look
        }
        foreach (var (window, game) in sKeys)
            if (Raylib.IsKeyReleased(window))
                input.Release(game);
        if (Raylib.IsKeyPressed(KeyboardKey.V) && Raylib.IsKeyDown(KeyboardKey.LeftControl))
        {
            input.Press(Key.Paste);
            input.Release(Key.Paste);
        }
        for (int code = Raylib.GetCharPressed(); code != 0; code = Raylib.GetCharPressed()) mTyped.Append(new Rune(code));
        if (mTyped.Length == 0) return;
        input.Type(mTyped.ToString());
        mTyped.Clear();
    }
}
