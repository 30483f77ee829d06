using SDL;
using static SDL.SDL3;

namespace Vantrel.Runtime.Device;

/// <summary>Turns what happens in the window into the game's fingers, keys and text.</summary>
internal sealed unsafe class WindowInput(SDL_Window* window)
{
    private static readonly Dictionary<SDL_Keycode, Key> sKeys = new()
    {
        [SDL_Keycode.SDLK_ESCAPE] = Key.Escape,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_F1] = Key.F1,
        [SDL_Keycode.SDLK_F2] = Key.F2,
        [SDL_Keycode.SDLK_F3] = Key.F3,
    };

    private Keyboard? mKeyboard;
    private Area mCaret;
    private bool mIsComposing;

    /// <summary>An input method composes only for an open keyboard, at its caret, and takes the keys that it needs.</summary>
    public void Follow(InputState input, Screen screen)
    {
        // A key on its way through the input method has to come back first, or the next field would get its first letter raw.
        if (mKeyboard != null && input.Keyboard != mKeyboard && IsKeyHeld())
            return;
        // What the game has settled, the input method has to forget.
        if (input.Keyboard != mKeyboard || (mIsComposing && mKeyboard?.Composition == ""))
        {
            if (mKeyboard != null)
                SDL_StopTextInput(window);
            (mKeyboard, mIsComposing) = (input.Keyboard, false);
            if (mKeyboard != null)
                SDL_StartTextInput(window);
        }
        if (mKeyboard == null || mKeyboard.CaretArea == mCaret)
            return;
        mCaret = mKeyboard.CaretArea;
        var view = WindowView.Of(screen);
        var corner = view.ToWindow(new Vector2(mCaret.X, mCaret.Y));
        var place = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)(mCaret.Width * view.Scale),
            h = (int)(mCaret.Height * view.Scale),
        };
        SDL_SetTextInputArea(window, &place, 0);
    }

    public void Take(in SDL_Event happened, GameRuntime game)
    {
        var input = game.Input;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                input.Move(ToGame(happened.motion.x, happened.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.Press(ToGame(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                input.Release(ToGame(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                input.Turn(happened.wheel.y);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                input.Type(happened.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                string composed = happened.edit.GetText() ?? "";
                mIsComposing = composed != "";
                input.Keyboard?.Compose(composed, happened.edit.start, happened.edit.length);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when !happened.key.repeat:
                Strike(happened.key, input);
                break;
        }

        Vector2 ToGame(float x, float y) => WindowView.Of(game.Screen).ToGame(new Vector2(x, y));
    }

    private static bool IsKeyHeld()
    {
        int count;
        var keys = SDL_GetKeyboardState(&count);
        return new ReadOnlySpan<byte>(keys, count).ContainsAnyExcept((byte)0);
    }

    private static void Strike(in SDL_KeyboardEvent struck, InputState input)
    {
        bool isPaste = struck.key == SDL_Keycode.SDLK_V && (struck.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0;
        var key = Key.Paste;
        if (!isPaste && !sKeys.TryGetValue(struck.key, out key))
            return;
        if (struck.down)
            input.Press(key);
        if (!struck.down || isPaste)
            input.Release(key);
    }
}
