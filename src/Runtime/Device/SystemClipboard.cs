using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The clipboard of the desktop, reached through the window.</summary>
public sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
