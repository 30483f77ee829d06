using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The memory of the system's C library, from which a software renderer takes and returns megabytes in every frame.
/// Where that library has no such settings, nothing happens.
/// </summary>
internal static unsafe class NativeHeap
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    /// <summary>Keeps what a frame returns for the next one, while each large picture gets pages that go with it.</summary>
    public static void Tune()
    {
        var set = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (set == null)
            return;
        set(TrimThreshold, 64 << 20);
        set(MapThreshold, 1 << 20);
    }

    /// <summary>Gives what is free back to the system.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    private static nint Find(string name) =>
        NativeLibrary.TryLoad("libc.so.6", out nint library) && NativeLibrary.TryGetExport(library, name, out nint address)
            ? address
            : 0;
}
