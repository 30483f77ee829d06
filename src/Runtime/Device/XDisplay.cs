using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Tells beforehand whether a window can open, since the window library crashes where it cannot.</summary>
internal static partial class XDisplay
{
    public static void Check()
    {
        nint display = XOpenDisplay(null);
        if (display != 0)
        {
            _ = XCloseDisplay(display);
            return;
        }
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        throw new NoDisplayException(string.IsNullOrEmpty(name)
            ? "There is no display to open a window on: DISPLAY is not set."
            : $"The display {name} does not answer, so no window can open.");
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
