using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Tells beforehand whether a window can open, since the window library crashes where it cannot.</summary>
internal static unsafe partial class XDisplay
{
    private const string X11 = "libX11.so.6",
        Glx = "libGL.so.1";
    private const int MajorVersion = 0x2091,
        MinorVersion = 0x2092,
        Profile = 0x9126,
        CoreProfile = 1;

    private static nint sDisplay;

    /// <summary>
    /// Connects to the display and stays connected: some start afresh when their last program leaves, and answer nobody
    /// meanwhile.
    /// </summary>
    public static void Connect()
    {
        if (sDisplay == 0)
            sDisplay = XOpenDisplay(null);
        if (sDisplay != 0)
            return;
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        throw new NoDisplayException(
            string.IsNullOrEmpty(name)
                ? "There is no display to open a window on: DISPLAY is not set."
                : $"The display {name} does not answer, so no window can open."
        );
    }

    /// <summary>Asks for a context of this version, as the window library will.</summary>
    public static bool HasOpenGl(int major, int minor)
    {
        if (!NativeLibrary.TryLoad(Glx, out _))
            return false;
        // On a connection of its own, with which the driver's threads and memory go again.
        nint display = XOpenDisplay(null);
        if (display == 0)
            return false;
        // A refusal comes as an error of the display, which would end the program.
        var before = XSetErrorHandler(&Ignore);
        bool isGiven = TryContext(display, [MajorVersion, major, MinorVersion, minor, Profile, CoreProfile, 0]);
        _ = XCloseDisplay(display);
        XSetErrorHandler(before);
        return isGiven;
    }

    private static bool TryContext(nint display, ReadOnlySpan<int> wishes)
    {
        nint* kinds = glXChooseFBConfig(display, XDefaultScreen(display), [0], out _);
        if (kinds == null)
            return false;
        var create = (delegate* unmanaged<nint, nint, nint, int, int*, nint>)glXGetProcAddress("glXCreateContextAttribsARB");
        nint context;
        fixed (int* first = wishes)
            context = create == null ? 0 : create(display, kinds[0], 0, 1, first);
        _ = XFree(kinds);
        if (context != 0)
            glXDestroyContext(display, context);
        return context != 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Ignore(nint display, nint error) => 0;

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial int XDefaultScreen(nint display);

    [LibraryImport(X11)]
    private static partial int XFree(void* data);

    [LibraryImport(X11)]
    private static partial delegate* unmanaged[Cdecl]<nint, nint, int> XSetErrorHandler(
        delegate* unmanaged[Cdecl]<nint, nint, int> handler
    );

    [LibraryImport(Glx)]
    private static partial nint* glXChooseFBConfig(nint display, int screen, ReadOnlySpan<int> wishes, out int count);

    [LibraryImport(Glx, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint glXGetProcAddress(string name);

    [LibraryImport(Glx)]
    private static partial void glXDestroyContext(nint display, nint context);
}
