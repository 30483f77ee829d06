using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Hands on the keys and characters of the window. The window library keeps only sixteen of each between two looks and forgets
/// their order, while an input method sends a whole sentence at once; so they are heard at the layer below it where that can be
/// found.
/// </summary>
internal sealed unsafe class WindowKeys
{
    private const int Released = 0;
    private const int Pressed = 1;
    private const int WithControl = 2;

    private static readonly Dictionary<KeyboardKey, Key> sKeys = new()
    {
        [KeyboardKey.Escape] = Key.Escape,
        [KeyboardKey.Enter] = Key.Enter,
        [KeyboardKey.KpEnter] = Key.Enter,
        [KeyboardKey.Backspace] = Key.Backspace,
        [KeyboardKey.Delete] = Key.Delete,
        [KeyboardKey.Tab] = Key.Tab,
        [KeyboardKey.Left] = Key.Left,
        [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Up] = Key.Up,
        [KeyboardKey.Down] = Key.Down,
        [KeyboardKey.F1] = Key.F1,
        [KeyboardKey.F2] = Key.F2,
        [KeyboardKey.F3] = Key.F3,
    };

    // There is one window at a time, and it calls back on the thread that polls it.
    private static readonly Queue<Action<InputState>> sHeard = [];

    private readonly bool mIsListening = Listen();

    public void Read(InputState input)
    {
        if (!mIsListening)
            ReadQueues();
        while (sHeard.TryDequeue(out var tell))
            tell(input);
    }

    private static bool Listen()
    {
        sHeard.Clear();
        if (ElfSymbols.Of("libraylib.so", "GetWindowHandle") is not { } symbols)
            return false;
        var window = (delegate* unmanaged<nint>)symbols.Find("glfwGetCurrentContext");
        var hearKeys = (delegate* unmanaged<nint, void*, nint>)symbols.Find("glfwSetKeyCallback");
        var hearCharacters = (delegate* unmanaged<nint, void*, nint>)symbols.Find("glfwSetCharCallback");
        if (window == null || hearKeys == null || hearCharacters == null)
            return false;
        hearKeys(window(), (delegate* unmanaged<nint, int, int, int, int, void>)&OnKey);
        hearCharacters(window(), (delegate* unmanaged<nint, int, void>)&OnCharacter);
        return true;
    }

    private static void ReadQueues()
    {
        bool hasControl = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl);
        for (int code = Raylib.GetCharPressed(); code != 0; code = Raylib.GetCharPressed())
            Hear(code);
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            Hear((KeyboardKey)code, Pressed, hasControl);
            if (!Raylib.IsKeyDown((KeyboardKey)code))
                Hear((KeyboardKey)code, Released, false); // down and up since the last look
        }
        foreach (var key in sKeys.Keys)
            if (Raylib.IsKeyReleased(key))
                Hear(key, Released, false);
    }

    [UnmanagedCallersOnly]
    private static void OnKey(nint window, int key, int scanCode, int action, int modifiers) =>
        Hear((KeyboardKey)key, action, (modifiers & WithControl) != 0);

    [UnmanagedCallersOnly]
    private static void OnCharacter(nint window, int character) => Hear(character);

    private static void Hear(int character)
    {
        if (Rune.IsValid(character))
            sHeard.Enqueue(input => input.Type(char.ConvertFromUtf32(character)));
    }

    private static void Hear(KeyboardKey struck, int action, bool hasControl)
    {
        bool isPaste = struck == KeyboardKey.V && hasControl && action == Pressed;
        var key = Key.Paste;
        if (!isPaste && !sKeys.TryGetValue(struck, out key))
            return;
        if (action == Pressed)
            sHeard.Enqueue(input => input.Press(key));
        if (action == Released || isPaste)
            sHeard.Enqueue(input => input.Release(key));
    }
}
