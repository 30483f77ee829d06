/*
 * Hands each SDL event on to the game's input state. Take chooses by the event's type: pointer
 * events have their point turned into game pixels first, finished text goes straight on, and
 * unfinished text and keys go through Compose and Strike. An event that matches no case, such as
 * another mouse button, changes nothing.
 */
using SDL;

namespace Vantrel.Runtime.Device;

/// <summary>Turns what happens in the window into the game's fingers, keys and text.</summary>
internal sealed class WindowInput(WindowTyping typing)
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
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_F1] = Key.F1,
        [SDL_Keycode.SDLK_F2] = Key.F2,
        [SDL_Keycode.SDLK_F3] = Key.F3,
    };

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
                Compose(happened.edit, input);
                break;
            case SDL_EventType.SDL_EVENT_USER:
                typing.TakeEdit(input);
                break;
            // The condition covers both types, so the repeats of a held key are dropped here.
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP when !happened.key.repeat:
                Strike(happened.key, input);
                break;
        }

        // Works out the view anew for each point, so a resized window counts at once. In a window
        // of 1600 by 900 with a screen of 800 by 400, the scale is 2 and Y is 50, so (400, 250)
        // becomes (200, 300).
        Vector2 ToGame(float x, float y) => WindowView.Of(game.Screen).ToGame(new Vector2(x, y));
    }

    private static void Compose(in SDL_TextEditingEvent edited, InputState input)
    {
        string composed = edited.GetText() ?? "";
        // A negative length counts as 0. Start 3 with length 0 then gives place 3, but start 0
        // with length 0 gives null.
        int count = Math.Max(edited.length, 0);
        // Some input methods name no place.
        int? from = edited.start + count > 0 ? edited.start : null;
        input.Edit(keyboard => keyboard.Compose(composed, from, count));
    }

    private static void Strike(in SDL_KeyboardEvent struck, InputState input)
    {
        bool isPaste = struck.key == SDL_Keycode.SDLK_V && (struck.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0;
        var key = Key.Paste;
        if (!isPaste && !sKeys.TryGetValue(struck.key, out key))
            return;
        if (struck.down)
            input.Press(key);
        // A paste is let go at once: if control rises before V, the later V is neither a paste nor
        // in the table, and would release nothing.
        if (!struck.down || isPaste)
            input.Release(key);
    }
}
