using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Runtime.Audio;

namespace Vantrel.Runtime.Device;

/// <summary>The sound card of this machine. Without one the game is silent.</summary>
public sealed unsafe partial class RaylibAudio : IAudioOutput
{
    private const int BufferFrames = 1024;

    // The card's own thread asks for samples and knows no objects.
    private static Mixer? sMixer;

    private AudioStream mStream;

    public RaylibAudio()
    {
        if (OperatingSystem.IsLinux())
            SilenceAlsa();
        Raylib.InitAudioDevice();
        IsAudible = Raylib.IsAudioDeviceReady();
    }

    public bool IsAudible { get; }

    public void Start(Mixer mixer)
    {
        if (!IsAudible)
            return;
        sMixer = mixer;
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        mStream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(mStream, &Fill);
        Raylib.PlayAudioStream(mStream);
    }

    public void Stop()
    {
        if (!IsAudible)
            return;
        Raylib.UnloadAudioStream(mStream);
        Raylib.CloseAudioDevice();
        sMixer = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        if (sMixer is { } mixer)
            mixer.Read(samples);
        else
            samples.Clear();
    }

    // Where there is no sound card, the system's library writes dozens of lines about it to the player's terminal.
    private static void SilenceAlsa()
    {
        try
        {
            SetAlsaErrorHandler(&Ignore);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format) { }

    [LibraryImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    private static partial int SetAlsaErrorHandler(delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler);
}
