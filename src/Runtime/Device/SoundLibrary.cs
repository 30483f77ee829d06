using System.Runtime.InteropServices;
using SDL;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The window's library a second time, for the sound alone. With every event that the window fetches, the library looks into
/// its sound, which another thread must not open or close meanwhile; and the window cannot wait for a server of sound.
/// </summary>
internal static unsafe partial class SoundLibrary
{
    private const string Library = "SDL3-sound";

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_SetHint(ReadOnlySpan<byte> name, string value);

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_InitSubSystem(SDL_InitFlags flags);

    [LibraryImport(Library)]
    public static partial void SDL_QuitSubSystem(SDL_InitFlags flags);

    [LibraryImport(Library)]
    public static partial nint SDL_GetCurrentAudioDriver();

    [LibraryImport(Library)]
    public static partial SDL_AudioStream* SDL_OpenAudioDeviceStream(
        SDL_AudioDeviceID device,
        SDL_AudioSpec* wanted,
        delegate* unmanaged[Cdecl]<nint, SDL_AudioStream*, int, int, void> fill,
        nint data
    );

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_ResumeAudioStreamDevice(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    [return: MarshalAs(UnmanagedType.U1)]
    public static partial bool SDL_PutAudioStreamData(SDL_AudioStream* stream, nint data, int length);

    [LibraryImport(Library)]
    public static partial void SDL_DestroyAudioStream(SDL_AudioStream* stream);

    [LibraryImport(Library)]
    public static partial SDL_AudioDeviceID* SDL_GetAudioPlaybackDevices(int* count);

    [LibraryImport(Library)]
    public static partial void SDL_free(void* memory);
}
