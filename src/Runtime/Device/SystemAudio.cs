using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using Vantrel.Runtime.Audio;
using static Vantrel.Runtime.Device.SoundLibrary;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The sound of this machine, whose server may start late, end and start again while the game plays. A thread of its own
/// looks after it, as a server that does not answer would hold up the game.
/// </summary>
public sealed unsafe class SystemAudio : IAudioOutput
{
    private const string PipeWire = "pipewire";

    // What sounds in advance, in samples. The less, the sooner a tap is heard; a machine that is late gets more.
    private const int LeastAhead = 4096;
    private const int MostAhead = 16384;

    private static readonly TimeSpan sBetweenLooks = TimeSpan.FromMilliseconds(500);
    private static readonly TimeSpan sLongestEnd = TimeSpan.FromSeconds(1.5);

    // A server that has just got its first samples may ask for no more for two seconds. That is not late.
    private static readonly TimeSpan sFirstRest = TimeSpan.FromSeconds(3);

    // The card's own thread asks for samples and knows no objects.
    private static Mixer? sMixer;
    private static TimeSpan sLongestPause;
    private static long sOpened;
    private static long sLastAsked;
    private static volatile bool sIsLate;

    private readonly ManualResetEventSlim mEnds = new();
    private Thread? mThread;

    // Two processors are late now and then, and the sound breaks off for a moment when it gets more.
    private int mAhead = Environment.ProcessorCount > 2 ? LeastAhead : 2 * LeastAhead;

    // Which of the system's ways leads to the sound. Once one did, a pause of its server is no reason to try others.
    private string mDrivers = $"pulseaudio,{PipeWire}";

    public bool IsAudible { get; private set; } = true;

    public void Start(Mixer mixer)
    {
        sMixer = mixer;
        // Where there is no card, its library would write dozens of lines about it to the player's terminal.
        if (File.Exists("/proc/asound/card0/id"))
            mDrivers += ",alsa";
        mThread = new Thread(LookAfter) { IsBackground = true, Name = "Sound" };
        mThread.Start();
    }

    public void Stop()
    {
        mEnds.Set();
        mThread?.Join(sLongestEnd);
    }

    private void LookAfter()
    {
        SDL_SetHint(SDL3.SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL3.SDL_HINT_APP_NAME, "Vantrel");
        do
        {
            if (HasDriver() && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            {
                while (Play())
                    mAhead *= 2;
                SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
            }
            IsAudible = false;
        } while (!mEnds.Wait(sBetweenLooks));
    }

    private bool HasDriver()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        // Without its server, this one's library would write lines to the player's terminal at every look.
        string drivers = string.Join(',', mDrivers.Split(',').Where(driver => driver != PipeWire || HasPipeWire()));
        SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, drivers);
        return drivers != "";
    }

    private static bool HasPipeWire()
    {
        string?[] folders =
        [
            Environment.GetEnvironmentVariable("PIPEWIRE_RUNTIME_DIR"),
            Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR"),
            "/run/pipewire",
        ];
        string socket = Environment.GetEnvironmentVariable("PIPEWIRE_REMOTE") ?? "pipewire-0";
        return folders.OfType<string>().Any(folder => File.Exists(Path.Combine(folder, socket)));
    }

    /// <summary>Plays until the device or the game is gone; true if it ended because more has to sound in advance.</summary>
    private bool Play()
    {
        var stream = Open();
        if (stream == null)
            return false;
        IsAudible = true;
        mDrivers = Marshal.PtrToStringUTF8(SDL_GetCurrentAudioDriver()) ?? mDrivers;
        bool wantsMore = false;
        while (!wantsMore && HasDevice() && !mEnds.Wait(sBetweenLooks))
            wantsMore = sIsLate && mAhead < MostAhead;
        SDL_DestroyAudioStream(stream);
        return wantsMore;
    }

    private SDL_AudioStream* Open()
    {
        sIsLate = false;
        sOpened = Stopwatch.GetTimestamp();
        sLongestPause = TimeSpan.FromSeconds(1.25 * mAhead / Mixer.Rate);
        SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, $"{mAhead}");
        var wanted = new SDL_AudioSpec
        {
            format = BitConverter.IsLittleEndian ? SDL_AudioFormat.SDL_AUDIO_F32LE : SDL_AudioFormat.SDL_AUDIO_F32BE,
            channels = 2,
            freq = Mixer.Rate,
        };
        var stream = SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Fill, 0);
        if (stream != null)
            SDL_ResumeAudioStreamDevice(stream);
        return stream;
    }

    private static bool HasDevice()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint data, SDL_AudioStream* stream, int wanted, int total)
    {
        sIsLate |= Stopwatch.GetElapsedTime(sOpened) > sFirstRest && Stopwatch.GetElapsedTime(sLastAsked) > sLongestPause;
        sLastAsked = Stopwatch.GetTimestamp();
        Span<float> samples = stackalloc float[512];
        for (; wanted > 0; wanted -= samples.Length * sizeof(float))
        {
            sMixer!.Read(samples);
            fixed (float* first = samples)
                SDL_PutAudioStreamData(stream, (nint)first, samples.Length * sizeof(float));
        }
    }
}
