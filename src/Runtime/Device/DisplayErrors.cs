using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// What an X display refuses, and its end. Its library would end the game for a refusal too, though nothing is lost but that one
/// request.
/// </summary>
internal static unsafe partial class DisplayErrors
{
    private static Action? sBeforeEnd;

    /// <summary>Has effect once the window's library has connected, which sets handlers of its own.</summary>
    /// <param name="beforeEnd">What is left to do when the display ends, on whichever thread has noticed it.</param>
    public static void Take(Action? beforeEnd)
    {
        sBeforeEnd = beforeEnd;
        if (!NativeLibrary.TryLoad("libX11.so.6", out nint library))
            return;
        if (NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint address))
            ((delegate* unmanaged<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)address)(&GoOn);
        if (NativeLibrary.TryGetExport(library, "XSetIOErrorHandler", out address))
            ((delegate* unmanaged<delegate* unmanaged[Cdecl]<nint, int>, nint>)address)(&End);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOn(nint display, nint error) => 0;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int End(nint display)
    {
        try
        {
            sBeforeEnd?.Invoke();
            Console.Error.WriteLine("The display has ended, and the game with it.");
        }
        catch (IOException)
        {
            // The terminal may have ended too.
        }
        // Another thread may be compiling, and would break down if the renderer's library were cleared away under it.
        ExitAtOnce(1);
        return 0;
    }

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void ExitAtOnce(int code);
}
