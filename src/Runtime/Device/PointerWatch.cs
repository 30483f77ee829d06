/*
 * Listens to raw X11 button events on a background thread and keeps a running count of clicks for
 * other threads to read. Watch opens the connection, Select asks for the events, and Listen hands
 * each one to Take, which updates mClicks under the lock. Where the system is not Linux, libXi is
 * absent or no display opens, the count stays at zero. Dispose stops the thread and waits for it.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Counts the clicks of the left mouse button from a thread of its own. The window library forgets a click that begins and
/// ends between two looks at the window, and on a slow machine a whole click fits into one frame.
/// </summary>
internal sealed unsafe partial class PointerWatch : IDisposable
{
    /// <summary>
    /// In milliseconds. It also bounds how long an idle thread takes to notice mEnds, and so how
    /// long Dispose usually waits.
    /// </summary>
    private const int LongestSleep = 50;
    private const short Readable = 1;
    private const int AllMasterDevices = 1;
    private const int RawPress = 15;
    private const int RawRelease = 16;
    private const int GenericEvent = 35;
    private const int LeftButton = 1;

    /// <summary>
    /// Guards mClicks: count and place are written together, and a reader without the lock could
    /// see one new and the other old.
    /// </summary>
    private readonly Lock mLock = new();
    private readonly Thread? mThread;
    private volatile bool mEnds;
    private (int Count, Vector2 Place) mClicks;

    public PointerWatch()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // Checked here because a missing library would otherwise throw on the watching thread,
        // where an uncaught exception ends the process.
        if (!NativeLibrary.TryLoad("libXi.so.6", out _))
            return;
        mThread = new Thread(Watch) { IsBackground = true, Name = "Pointer watch" };
        mThread.Start();
    }

    /// <summary>How many clicks have ended, and where the last one began, in pixels of the desktop.</summary>
    public (int Count, Vector2 Place) Clicks
    {
        get
        {
            lock (mLock)
                return mClicks;
        }
    }

    public void Dispose()
    {
        // The flag must be set before the join, or the loop would never end. Without a thread
        // there is nothing to wait for.
        mEnds = true;
        mThread?.Join();
    }

    private void Watch()
    {
        // A connection may serve one thread only, so this one has its own.
        nint display = XOpenDisplay(0);
        if (display == 0)
            return;
        if (Select(display))
            Listen(display);
        _ = XCloseDisplay(display);
    }

    private void Listen(nint display)
    {
        var start = Vector2.Zero;
        var connection = new Awaited { File = XConnectionNumber(display), Wanted = Readable };
        while (!mEnds)
        {
            // Empties the queue before sleeping: Xlib may already have read events from the
            // socket, and poll would not wake for those. XPending also sends requests still
            // waiting in the buffer.
            while (XPending(display) > 0)
                Take(display, ref start);
            _ = Poll(&connection, 1, LongestSleep);
        }
    }

    private static bool Select(nint display)
    {
        int major = 2,
            minor = 2;
        // Tells the server which version is spoken here; a result other than zero means it lacks
        // version 2 of the extension.
        if (XIQueryVersion(display, ref major, ref minor) != 0)
            return false;
        // Event n is bit n % 8 of byte n / 8: 15 sets bit 7 of byte 1, and 16 sets bit 0 of byte
        // 2.
        byte* wanted = stackalloc byte[4] { 0, 1 << RawPress % 8, 1 << RawRelease % 8, 0 };
        var mask = new EventMask
        {
            Device = AllMasterDevices,
            Length = 4,
            Mask = wanted,
        };
        _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
        return true;
    }

    /// <summary>
    /// A press only stores the place; the release adds the click with that place. Call it only when
    /// an event is pending, as XNextEvent blocks otherwise.
    /// </summary>
    private void Take(nint display, ref Vector2 start)
    {
        Event happened = default;
        _ = XNextEvent(display, &happened);
        if (happened.Type != GenericEvent || XGetEventData(display, &happened) == 0)
            return;
        // Button must be copied before XFreeEventData, which releases the memory behind Data.
        int button = happened.Data->Button,
            kind = happened.Kind;
        XFreeEventData(display, &happened);
        if (button != LeftButton)
            return;
        if (kind == RawPress)
        {
            // Raw events carry no pointer position, so the server is asked for it, relative to the
            // root window.
            _ = XQueryPointer(display, XDefaultRootWindow(display), out _, out _, out int x, out int y, out _, out _, out _);
            start = new Vector2(x, y);
        }
        else if (kind == RawRelease)
            lock (mLock)
                mClicks = (mClicks.Count + 1, start);
    }

    /// <summary>
    /// Overlays the native event of 64-bit Xlib. The size must cover the whole union, because
    /// XNextEvent fills it; only the fields used here are named.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(36)]
        public int Kind;

        [FieldOffset(48)]
        public RawEvent* Data;
    }

    /// <summary>
    /// Only read through the pointer Xlib supplies, so nothing beyond the button's offset needs
    /// declaring.
    /// </summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)]
        public int Button;
    }

    /// <summary>
    /// Field order and types must match the native struct; Length counts bytes of the mask, not
    /// events.
    /// </summary>
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Mask;
    }

    /// <summary>
    /// Has the layout of pollfd, which poll reads and writes in place.
    /// </summary>
    private struct Awaited
    {
        public int File;
        public short Wanted,
            Happened;
    }

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(Awaited* files, nuint count, int milliseconds);

    [LibraryImport("libX11.so.6")]
    private static partial int XConnectionNumber(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* happened);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* happened);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* happened);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(
        nint display,
        nint window,
        out nint root,
        out nint child,
        out int rootX,
        out int rootY,
        out int x,
        out int y,
        out uint mask
    );

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
