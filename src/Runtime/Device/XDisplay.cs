using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Tells beforehand whether a window can open, since the window library crashes where it cannot.</summary>
internal static partial class XDisplay
{
    private static nint sDisplay;

    /// <summary>
    /// Connects to the display and stays connected: some start afresh when their last program leaves, and answer nobody
    /// meanwhile.
    /// </summary>
    public static void Connect()
    {
        if (sDisplay == 0) sDisplay = XOpenDisplay(null);
        if (sDisplay != 0) return;
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        throw new NoDisplayException(string.IsNullOrEmpty(name)
            ? "There is no display to open a window on: DISPLAY is not set."
            : $"The display {name} does not answer, so no window can open.");
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);
}
