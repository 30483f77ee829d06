/*
 * Checks each shipped sound sheet by playing its cues one after another through a mixer that the
 * test reads itself. Starting a game hands the mixer to Listener; each cue is then started, read
 * into a buffer, stopped and judged by Loudness.Of and by its highest sample. The cues share one
 * mixer, so each must be stopped and drained before the next begins.
 */
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Media;

public class LoudnessTests
{
    private const float Seconds = 2.5f;

    // The music lies below all else. Short sounds seem louder than they measure.
    private static readonly (double Least, double Most) sMusic = (-27, -17);
    private static readonly (double Least, double Most) sOther = (-25, -8);

    /// <summary>
    /// The last four characters, ".acb", are cut off because the test adds both ".acb" and ".awb"
    /// to the same path.
    /// </summary>
    public static TheoryData<string> Sheets =>
        [
            .. Directory
                .GetFiles(Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"), "*.acb", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(AppContext.BaseDirectory, file)[..^4]),
        ];

    [Theory, MemberData(nameof(Sheets))]
    public void EverySoundIsHeardOverTheMusicAndNoneIsTooLoud(string path)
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
            // The cast cuts to whole moments before the doubling, so the buffer always holds
            // complete pairs of left and right.
            var samples = new float[(int)(Math.Min(Seconds, cue.Variants[0].Sound.WholeLength) * Mixer.Rate) * 2];
            output.Mixer!.Read(samples);
            player.Stop(true);
            double loudness = Loudness.Of(samples);
            float peak = samples.Max(MathF.Abs);
            var (least, most) = cue.Category == "Music" ? sMusic : sOther;
            Assert.True(
                loudness > least && loudness < most && peak < 0.97f,
                $"{path} {cue.Id} {cue.Name}: {loudness:0.0} LUFS, but {least} to {most} are wanted; {peak:0.00} at most"
            );
            // A quarter of a second for both sides is read and dropped, so that what remains of
            // this cue is not measured with the next.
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
