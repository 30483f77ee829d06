/*
 * Measures how long the mixer needs to make one second of sound from a cue sheet. Listener stands
 * in for a sound device: it only keeps the mixer that Start hands it, and the benchmark then pulls
 * the samples itself, as fast as they can be made.
 */
using Vantrel.Runtime.Audio;

namespace Vantrel.Bench.Audio;

/// <summary>One second of the title's music, made from its notes.</summary>
[MemoryDiagnoser]
public class Music
{
    /// <summary>
    /// Rate * 2 floats are two for each sample of a second. The buffer is made once, so its
    /// allocation is not measured.
    /// </summary>
    private readonly float[] mSecond = new float[Mixer.Rate * 2];
    private readonly Listener mOutput = new();
    private GameRuntime mGame = null!;

    [GlobalSetup]
    public void Setup()
    {
        var sheet = Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets", "Music", "001");
        mGame = new GameRuntime(new Platform { Audio = mOutput });
        var player = App.Audio.CreatePlayer(1);
        player.SetCue(
            App.Audio.AddSheet(
                    sheet,
                    false,
                    new CueFiles(() => File.ReadAllBytes(sheet + ".acb"), () => File.ReadAllBytes(sheet + ".awb"))
                )
                .Find(0)
        );
        player.Start();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void Second() => mOutput.Mixer!.Read(mSecond);

    private sealed class Listener : IAudioOutput
    {
        /// <summary>
        /// Null until Start has been called, so Second must not run before Setup.
        /// </summary>
        public Mixer? Mixer { get; private set; }
        public bool IsAudible => true;

        public void Start(Mixer mixer) => Mixer = mixer;

        public void Stop() { }
    }
}
