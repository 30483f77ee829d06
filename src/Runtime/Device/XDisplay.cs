using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Tells beforehand whether a window can open, since the window library crashes where it cannot.</summary>
internal sealed partial class XDisplay : IDisposable
{
    private readonly nint mDisplay;

    // Some displays start afresh when their last program leaves, and answer nobody meanwhile. So this stays connected
    // until the window is.
    public XDisplay()
    {
        mDisplay = XOpenDisplay(null);
        if (mDisplay != 0) return;
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        throw new NoDisplayException(string.IsNullOrEmpty(name)
            ? "There is no display to open a window on: DISPLAY is not set."
            : $"The display {name} does not answer, so no window can open.");
    }

    public void Dispose() => _ = XCloseDisplay(mDisplay);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
