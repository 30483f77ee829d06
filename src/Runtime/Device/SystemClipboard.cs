using SDL;

namespace Vantrel.Runtime.Device;

/// <summary>The clipboard of the desktop, reached through the window.</summary>
public sealed class SystemClipboard : IClipboard
{
    public string Text
    {
        get => SDL3.SDL_GetClipboardText() ?? "";
        set => SDL3.SDL_SetClipboardText(value);
    }
}
