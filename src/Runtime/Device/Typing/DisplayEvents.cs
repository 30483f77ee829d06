using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantrel.Runtime.Device;

/// <summary>Sees what the player does on an X display before the window does.</summary>
internal sealed unsafe partial class DisplayEvents : IDisposable
{
    private const int KeyPress = 2;
    private const int KeyRelease = 3;
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;
    private const int FocusIn = 9;
    private const int FocusOut = 10;
    private const int LastOfPlayer = 11;

    private const int LeftButton = 1;

    private const uint ControlOrAlt = 4 | 8;

    /// <summary>The display counts its keys from here, an input method from 0.</summary>
    private const uint FirstKey = 8;

    /// <summary>Another program has the keyboard to itself for a while, as a locked screen does.</summary>
    private const int Grabbed = 1;

    private static DisplayEvents? sCurrent;

    private readonly InputMethod? mMethod;
    private readonly Stack<DisplayEvent> mWaiting = [];
    private bool mHasClicked;
    private ulong mClickedAt;

    public DisplayEvents(InputMethod? method)
    {
        mMethod = method;
        sCurrent = this;
        SDL_SetX11EventHook(&Look, 0);
    }

    public void Dispose()
    {
        SDL_SetX11EventHook(null, 0);
        sCurrent = null;
    }

    /// <summary>
    /// The game has answered the last click, so what the player did after it may follow, as may a key that waits.
    /// </summary>
    public void GoOn()
    {
        mHasClicked = false;
        while (mWaiting.TryPop(out var happened))
            PutBack(happened.Display, happened);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool Look(nint state, nint happened) => sCurrent?.LetsPass(*(DisplayEvent*)happened) ?? true;

    private bool LetsPass(in DisplayEvent happened)
    {
        if (happened.Type > LastOfPlayer || ComesBack(happened))
            return true;
        // Only after the answer to a click is it known which field is open, and nothing overtakes a key that waits.
        if (mHasClicked && AwaitsAnswer(happened) || mWaiting.Count > 0)
        {
            mWaiting.Push(happened);
            return false;
        }
        switch (happened.Type)
        {
            case KeyPress:
                return LetsPassKey(happened);
            case KeyRelease:
                mMethod?.Release(SymbolOf(happened), happened.Code - FirstKey, happened.Modifiers);
                break;
            case ButtonPress or ButtonRelease:
                mHasClicked = happened.Code == LeftButton;
                mClickedAt = happened.Time;
                break;
            // The release of a key that is held now will never be heard of.
            case FocusOut when happened.FocusMode == Grabbed:
                SDL_ResetKeyboard();
                break;
        }
        return true;
    }

    /// <summary>
    /// On the library's own way, a method may give a key back only after the click that followed it. It is meant for the field
    /// before that click. What another program types into the window may be without a time, and is new.
    /// </summary>
    private bool ComesBack(in DisplayEvent happened) =>
        mMethod == null && happened.Type is KeyPress or KeyRelease && happened.Time is not 0 && happened.Time < mClickedAt;

    /// <summary>Further clicks wait in the game, which forgets old ones. The wheel would overtake them there.</summary>
    private static bool AwaitsAnswer(in DisplayEvent happened) =>
        happened.Type is ButtonPress or ButtonRelease
            ? happened.Code != LeftButton
            : happened.Type is KeyPress or KeyRelease or FocusIn or FocusOut;

    private bool LetsPassKey(in DisplayEvent key)
    {
        if (mMethod == null)
        {
            LiftModifiers(key);
            return true;
        }
        bool? isTaken = mMethod.Takes(SymbolOf(key), key.Code - FirstKey, key.Modifiers);
        if (isTaken == null)
            mWaiting.Push(key);
        return isTaken == false;
    }

    /// <summary>One that a method gives back only after its release would stay down, and no key would be a letter.</summary>
    private static void LiftModifiers(in DisplayEvent key)
    {
        bool isHeld = (key.Modifiers & ControlOrAlt) != 0;
        if (!isHeld && (SDL_GetModState() & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_ALT)) != 0)
            SDL_ResetKeyboard();
    }

    /// <summary>What a key means with its modifiers, in the layout of the moment.</summary>
    private static uint SymbolOf(in DisplayEvent key)
    {
        _ = LookUp(key, 0, 0, out nint symbol, 0);
        return (uint)symbol;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XLookupString")]
    private static partial int LookUp(in DisplayEvent key, nint text, int size, out nint symbol, nint state);

    [LibraryImport("libX11.so.6", EntryPoint = "XPutBackEvent")]
    private static partial int PutBack(nint display, in DisplayEvent happened);

    /// <summary>An event of any kind. The code is that of the key or the button.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct DisplayEvent
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(24)]
        public nint Display;

        [FieldOffset(40)]
        public int FocusMode;

        [FieldOffset(56)]
        public ulong Time;

        [FieldOffset(80)]
        public uint Modifiers;

        [FieldOffset(84)]
        public uint Code;
    }
}
