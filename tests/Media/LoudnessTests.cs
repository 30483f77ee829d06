using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Media;

public class LoudnessTests
{
    private const float Seconds = 2.5f;
    private const float Silence = 0.004f;

    public static TheoryData<string> Sheets =>
        [
            .. Directory
                .GetFiles(Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"), "*.acb", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(AppContext.BaseDirectory, file)[..^4]),
        ];

    [Theory, MemberData(nameof(Sheets))]
    public void EverySoundIsHeardAndNoneIsTooLoud(string path)
    {
        var output = new Listener();
        using var game = new TestGame(new Platform { Audio = output });
        var read = game.Runtime.Platform.ReadBuiltIn;
        var sheet = App.Audio.AddSheet(path, false, new CueFiles(() => read(path + ".acb"), () => read(path + ".awb")));
        Assert.False(sheet.IsError, sheet.Name);
        foreach (var cue in sheet.Cues.DistinctBy(cue => cue.Name))
        {
            var player = App.Audio.CreatePlayer(1);
            player.SetCue(cue);
            player.Start();
            var samples = new float[(int)(Math.Min(Seconds, cue.Variants[0].Sound.WholeLength) * Mixer.Rate) * 2];
            output.Mixer!.Read(samples);
            player.Stop(true);
            float power = MathF.Sqrt(samples.Sum(sample => sample * sample) / samples.Length),
                peak = samples.Max(MathF.Abs);
            Assert.True(
                power > Silence && peak < 0.97f && power < 0.25f,
                $"{path} {cue.Id} {cue.Name}: {power:0.000} on average, {peak:0.00} at most"
            );
            output.Mixer.Read(new float[Mixer.Rate / 2]);
        }
    }

    private sealed class Listener : IAudioOutput
    {
        public Mixer? Mixer { get; private set; }
        public bool IsAudible => true;

        public void Start(Mixer mixer) => Mixer = mixer;

        public void Stop() { }
    }
}
