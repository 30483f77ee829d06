/*
 * Gives the calling thread an OpenGL context through GLX, with a small off-screen buffer to be
 * current with. CurrentConfig is read on the thread whose context is to be matched, and its number
 * goes to Enter on the other thread, as a context is current per thread. Enter opens the display
 * and TryEnter builds buffer and context on it; when that fails, Dispose takes back whatever
 * exists and the caller gets null.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// OpenGL for another thread than the game's, with a connection of its own to the display. On the same one, the software
/// renderer looks through what both contexts have yet to draw without a lock, and may end the game.
/// </summary>
internal sealed unsafe partial class SecondContext : IDisposable
{
    private const string X = "libX11.so.6";
    private const string Glx = "libGL.so.1";

    private const int ConfigId = 0x8013;
    private const int PbufferWidth = 0x8041;
    private const int PbufferHeight = 0x8040;
    private const int MajorVersion = 0x2091;
    private const int MinorVersion = 0x2092;
    private const int Profile = 0x9126;
    private const int Core = 1;

    private readonly nint mDisplay;
    /// <summary>
    /// This and mPlace stay 0 until TryEnter makes them, which is how Dispose knows what there is
    /// to destroy after a partial start.
    /// </summary>
    private nint mContext;
    private nint mPlace;

    private SecondContext(nint display) => mDisplay = display;

    /// <summary>In which form this thread's context draws; 0 where it came about in another way.</summary>
    public static int CurrentConfig
    {
        get
        {
            int config = 0;
            // The order matters: loading the library first keeps a Linux system without it at 0,
            // where the GLX calls would throw.
            if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Glx, out _) && CurrentDisplay() is var display and not 0)
                QueryContext(display, CurrentContext(), ConfigId, &config);
            return config;
        }
    }

    /// <summary>Makes one that draws in the same form, for this thread; none where the display gives no second one.</summary>
    public static SecondContext? Enter(int config)
    {
        // A config of 0 opens no connection at all. The null name makes Xlib take the display from
        // the DISPLAY variable.
        nint display = config == 0 ? 0 : OpenDisplay(null);
        if (display == 0)
            return null;
        var opened = new SecondContext(display);
        if (opened.TryEnter(config))
            return opened;
        opened.Dispose();
        return null;
    }

    public void Dispose()
    {
        // Acts on the calling thread, so it belongs on the one that entered. GLX puts off
        // destroying a context while it is current, hence the release first; the connection closes
        // last because the calls before it use it.
        MakeCurrent(mDisplay, 0, 0, 0);
        if (mContext != 0)
            DestroyContext(mDisplay, mContext);
        if (mPlace != 0)
            DestroyPbuffer(mDisplay, mPlace);
        CloseDisplay(mDisplay);
    }

    private bool TryEnter(int config)
    {
        int count;
        // Pairs of attribute and value, ended by 0. Asking by id leaves just the one config with
        // that number.
        int* wish = stackalloc int[] { ConfigId, config, 0 };
        nint* found = ChooseConfig(mDisplay, DefaultScreen(mDisplay), wish, &count);
        if (found == null)
            return false;
        int* size = stackalloc int[] { PbufferWidth, 8, PbufferHeight, 8, 0 };
        mPlace = CreatePbuffer(mDisplay, *found, size);
        int* version = stackalloc int[] { MajorVersion, 3, MinorVersion, 3, Profile, Core, 0 };
        // An extension function, so its address is asked for at run time. The 0 shares no objects
        // with another context, and the 1 asks for direct rendering.
        var create = (delegate* unmanaged<nint, nint, nint, int, int*, nint>)AddressOf("glXCreateContextAttribsARB");
        mContext = create == null ? 0 : create(mDisplay, *found, 0, 1, version);
        // Frees the list only after its first entry has been read for the last time.
        Free(found);
        return mContext != 0 && MakeCurrent(mDisplay, mPlace, mPlace, mContext) != 0;
    }

    [LibraryImport(X, EntryPoint = "XOpenDisplay")]
    private static partial nint OpenDisplay(byte* name);

    [LibraryImport(X, EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);

    [LibraryImport(X, EntryPoint = "XDefaultScreen")]
    private static partial int DefaultScreen(nint display);

    [LibraryImport(X, EntryPoint = "XFree")]
    private static partial int Free(void* data);

    [LibraryImport(Glx, EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentDisplay();

    [LibraryImport(Glx, EntryPoint = "glXGetCurrentContext")]
    private static partial nint CurrentContext();

    [LibraryImport(Glx, EntryPoint = "glXQueryContext")]
    private static partial int QueryContext(nint display, nint context, int attribute, int* value);

    [LibraryImport(Glx, EntryPoint = "glXChooseFBConfig")]
    private static partial nint* ChooseConfig(nint display, int screen, int* attributes, int* count);

    [LibraryImport(Glx, EntryPoint = "glXCreatePbuffer")]
    private static partial nint CreatePbuffer(nint display, nint config, int* attributes);

    [LibraryImport(Glx, EntryPoint = "glXDestroyPbuffer")]
    private static partial void DestroyPbuffer(nint display, nint place);

    [LibraryImport(Glx, EntryPoint = "glXGetProcAddressARB", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint AddressOf(string name);

    [LibraryImport(Glx, EntryPoint = "glXMakeContextCurrent")]
    private static partial int MakeCurrent(nint display, nint draw, nint read, nint context);

    [LibraryImport(Glx, EntryPoint = "glXDestroyContext")]
    private static partial void DestroyContext(nint display, nint context);
}
