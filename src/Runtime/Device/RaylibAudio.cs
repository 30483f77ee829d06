using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Runtime.Audio;

namespace Vantrel.Runtime.Device;

/// <summary>The sound card of this machine. Without one the game is silent.</summary>
public sealed unsafe class RaylibAudio : IAudioOutput
{
    private const int BufferFrames = 1024;

    // The card's own thread asks for samples and knows no objects.
    private static Mixer? sMixer;

    private AudioStream mStream;

    public RaylibAudio()
    {
        Raylib.InitAudioDevice();
        IsAudible = Raylib.IsAudioDeviceReady();
    }

    public bool IsAudible { get; }

    public void Start(Mixer mixer)
    {
        if (!IsAudible) return;
        sMixer = mixer;
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        mStream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(mStream, &Fill);
        Raylib.PlayAudioStream(mStream);
    }

    public void Stop()
    {
        if (!IsAudible) return;
        Raylib.UnloadAudioStream(mStream);
        Raylib.CloseAudioDevice();
        sMixer = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        if (sMixer != null) sMixer.Read(samples);
        else samples.Clear();
    }
}
