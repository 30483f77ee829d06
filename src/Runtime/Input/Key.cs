namespace Vantrel.Runtime;

/// <summary>The keys that the game itself reads. Escape is the back key.</summary>
public enum Key
{
    Backspace = 8,
    Tab = 9,
    Enter = 13,
    Escape = 27,
    End = 35,
    Home = 36,
    Left = 37,
    Up = 38,
    Right = 39,
    Down = 40,
    Delete = 46,
    Paste = 86,
    F1 = 112,
    F2 = 113,
    F3 = 114,
}
