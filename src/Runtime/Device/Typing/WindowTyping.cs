using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Leads what is typed in the window into the open field, by way of the desktop's input method. Where none is reached over
/// the bus, the window's library speaks to one in its own way.
/// </summary>
internal sealed unsafe partial class WindowTyping : IDisposable
{
    /// <summary>Of a locale, the part that tells letters apart.</summary>
    private const int LettersOfLocale = 0;

    private readonly SDL_Window* mWindow;
    private readonly SessionBus? mBus;
    private readonly InputMethod? mMethod;
    private readonly DisplayEvents? mDisplay;
    private readonly Queue<Action<Keyboard>> mEdits = [];
    private Keyboard? mKeyboard;
    private SDL_Rect mPlace;

    public WindowTyping(SDL_Window* window, SessionBus? bus)
    {
        mWindow = window;
        mBus = bus;
        if (SDL_GetCurrentVideoDriver() != "x11")
            return;
        // On the display's own way, its library would look for ever for the end of a letter that the locale does not know.
        SetLocale(LettersOfLocale, "C.UTF-8");
        if (bus != null)
            mMethod = new InputMethod(bus, Edit);
        mDisplay = new DisplayEvents(mMethod);
    }

    /// <summary>
    /// Chooses the way to the input method, before the window's library starts: the bus, or none for the library's own way.
    /// </summary>
    public static SessionBus? ChooseWay()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        string asked = Environment.GetEnvironmentVariable("XMODIFIERS") ?? "";
        bool isOnBus = asked == "" || asked.Contains("ibus") || asked.Contains("fcitx");
        bool isOnDisplay = Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 };
        if (!isOnBus || !isOnDisplay)
            return null;
        var bus = SessionBus.Connect();
        if (bus == null)
            // The window's library would wait for ever for one that hangs.
            SDL_setenv_unsafe("DBUS_SESSION_BUS_ADDRESS", "disabled:", 1);
        else if (InputMethod.IsOnlyOnDisplay(bus))
        {
            bus.Dispose();
            return null;
        }
        else
            SDL_setenv_unsafe("XMODIFIERS", "@im=none", 1);
        return bus;
    }

    public void Dispose()
    {
        mDisplay?.Dispose();
        mBus?.Dispose();
    }

    /// <summary>To be called before each frame's events: they are meant for the field that is open now.</summary>
    public void Follow(InputState input, Screen screen)
    {
        var keyboard = SDL_GetKeyboardFocus() == mWindow ? input.Keyboard : null;
        if (keyboard != mKeyboard)
            Change(keyboard);
        if (mKeyboard != null)
            Attend(mKeyboard, screen);
        if (!input.HasClicksWaiting)
            mDisplay?.GoOn();
        Listen();
    }

    /// <summary>Carries out an edit of the input method when its turn among the window's events comes.</summary>
    public void TakeEdit(InputState input) => input.Edit(mEdits.Dequeue());

    private void Edit(Action<Keyboard> edit)
    {
        mEdits.Enqueue(edit);
        var mark = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_USER };
        SDL_PushEvent(&mark);
    }

    private void Change(Keyboard? keyboard)
    {
        if (mKeyboard != null)
        {
            SDL_StopTextInput(mWindow);
            mMethod?.Close();
        }
        mKeyboard = keyboard;
        if (mKeyboard == null)
            return;
        SDL_StartTextInput(mWindow);
        mMethod?.Open();
    }

    private void Attend(Keyboard keyboard, Screen screen)
    {
        // What the game has settled, the input method has to forget.
        if (keyboard.WasSettled)
        {
            keyboard.WasSettled = false;
            SDL_StopTextInput(mWindow);
            SDL_StartTextInput(mWindow);
            mMethod?.Forget();
        }
        var view = WindowView.Of(screen);
        var caret = keyboard.CaretArea;
        var corner = view.ToWindow(new Vector2(caret.X, caret.Y));
        var place = new SDL_Rect
        {
            x = (int)corner.X,
            y = (int)corner.Y,
            w = (int)(caret.Width * view.Scale),
            h = (int)(caret.Height * view.Scale),
        };
        if (!place.Equals(mPlace))
            SDL_SetTextInputArea(mWindow, &place, 0);
        mPlace = place;
        int left;
        int top;
        SDL_GetWindowPosition(mWindow, &left, &top);
        mMethod?.Place(left + place.x, top + place.y, place.w, place.h);
    }

    private void Listen()
    {
        if (mMethod == null)
            return;
        mMethod.Fetch();
        // A method drops what is composed when another window gets the focus, of which the field has to hear first.
        SDL_PumpEvents();
        mMethod.Hear();
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int part, string name);
}
