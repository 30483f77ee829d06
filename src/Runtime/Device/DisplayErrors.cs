using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// What an X display refuses. Its library would end the game for it, though nothing is lost but that one request.
/// </summary>
internal static unsafe class DisplayErrors
{
    /// <summary>Has effect once the window's library has connected, which sets a handler of its own.</summary>
    public static void Ignore()
    {
        if (
            NativeLibrary.TryLoad("libX11.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "XSetErrorHandler", out nint address)
        )
        {
            var set = (delegate* unmanaged<delegate* unmanaged[Cdecl]<nint, nint, int>, nint>)address;
            set(&GoOn);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOn(nint display, nint error) => 0;
}
