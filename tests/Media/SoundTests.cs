/*
 * Drives SoundManager, SystemSound and the audio engine in a stepped game and reads back what is
 * playing, what is loaded and what the mixer gives out. Start serves cue sheets from sFiles and
 * one short sound for every bank, so no shipped sound is needed. Many requests take effect only
 * with a later frame, which is why the tests step the game between asking and checking.
 */
using Vantrel.Media;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Media;

public class SoundTests
{
    /// <summary>
    /// One beat at tempo 60 lasts a second, so an unlooped cue is still sounding a few frames after
    /// its start.
    /// </summary>
    private const string Bank = "sound beat tempo=60 beats=1\n  bell | a4 |\n";

    /// <summary>
    /// Each line of a sheet gives the cue's number, the sound in the bank, the category and then
    /// options. The keys are paths below Android/StaticAssets/.
    /// </summary>
    private static readonly Dictionary<string, string> sFiles = new()
    {
        ["SoundEffect/System.acb"] = "100 beat Sfx\n157 beat Sfx loop",
        ["Music/001.acb"] = "0 beat Music loop release=1",
        ["Music/002.acb"] = "0 beat Music loop",
        ["Music/003.acb"] = "0 beat Music loop",
        ["SoundEffect/SFX_9.acb"] = "3 beat Sfx",
    };

    /// <summary>
    /// A sheet that is not listed throws FileNotFoundException, as a missing file on disk would.
    /// </summary>
    private static TestGame Start(IFiles? files = null)
    {
        var game = new TestGame(
            new Platform
            {
                Files = files ?? new MemoryFiles(),
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                ReadBuiltIn = path =>
                    System.Text.Encoding.UTF8.GetBytes(
                        path.EndsWith(".awb")
                            ? Bank
                            : sFiles.GetValueOrDefault(path["Android/StaticAssets/".Length..])
                                ?? throw new FileNotFoundException(path)
                    ),
            }
        );
        App.Scenes.Load(RootScene.Name);
        game.Step(3);
        return game;
    }

    private static SoundManager Sound => ServiceLocator.Require<SoundManager>();

    /// <summary>
    /// Category and number of each playing cue, such as "Sfx100". All tracks here use cue 0, so
    /// "Music0" does not tell which one plays.
    /// </summary>
    private static string Playing =>
        string.Join(' ', App.Audio.Playing.Select(playing => $"{playing.Cue.Category}{playing.Cue.Id}"));

    [Fact]
    public void AnInterfaceSoundBeginsOnceInAFrame()
    {
        using var game = Start();
        SystemSound.Play(SystemSound.Confirm);
        SystemSound.Play(SystemSound.Confirm);
        // The second request in the same frame is dropped. After a step the same sound may start
        // again, over the first.
        Assert.Equal("Sfx100", Playing);
        game.Step();
        SystemSound.Play(SystemSound.Confirm);
        Assert.Equal("Sfx100 Sfx100", Playing);
    }

    [Fact]
    public void TheLastTrackThatWasAskedForPlaysAndTwoStayLoaded()
    {
        using var game = Start();
        Sound.PlayMusic(1);
        Sound.PlayMusic(2);
        game.Step();
        Assert.Equal("Music0", Playing);
        // Track 1 was loaded although track 2 replaced it within the same frame. Asking for track
        // 3 later drops track 1, the oldest.
        Assert.Equal(["001", "002", "SystemSoundEffect"], App.Audio.SheetNames.Order(StringComparer.Ordinal));
        uint first = App.Audio.LastPlayback;
        Sound.PlayMusic(2);
        game.Step();
        // Asking for the track that already plays must not start it again, so the playback number
        // stays the same.
        Assert.Equal(first, App.Audio.LastPlayback);
        Sound.PlayMusic(3);
        game.Step();
        Assert.Equal(["002", "003", "SystemSoundEffect"], App.Audio.SheetNames.Order(StringComparer.Ordinal));
        Sound.StopMusic(true);
        game.Step(2);
        Assert.Equal("", Playing);
        Sound.PlayMusic(3);
        game.Step();
        Assert.Equal("Music0", Playing);
    }

    [Fact]
    public void ATrackFadesUnlessItIsCutAndComesBackWhenAskedForMeanwhile()
    {
        using var game = Start();
        Sound.PlayMusic(1);
        game.Step();
        Sound.StopMusic(false);
        game.Step(20);
        // Track 1 has a release, so 20 frames after the stop it is still fading. Asked for again,
        // it starts anew beside the fading one, which is gone 21 frames later.
        Assert.Equal("Music0", Playing);
        Sound.PlayMusic(1);
        game.Step();
        Assert.Equal("Music0 Music0", Playing);
        game.Step(20);
        Assert.Equal("Music0", Playing);
    }

    [Fact]
    public void RepeatedSoundsGoOnUntilTheyAreStoppedByNumber()
    {
        using var game = Start();
        Sound.PlaySoundEffect(100, 0);
        Sound.PlaySoundEffect_Loop(157, 0);
        Sound.PlaySoundEffect_Loop(157, 0);
        // Cue 999 is not in the sheet; the answer is a playback with number 0, not an exception.
        Assert.Equal(0u, Sound.PlaySoundEffect(999, 0).Id);
        game.Step();
        // The loop was asked for twice but plays once, so a single stop by its number ends it.
        Assert.Equal("Sfx100 Sfx157", Playing);
        Sound.StopAllSoundEffect();
        game.Step(2);
        Assert.Equal("Sfx157", Playing);
        Sound.StopSoundEffect_Loop(157);
        game.Step(2);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void TheMusicGoesOnHoweverMuchElseSounds()
    {
        using var game = Start();
        Sound.PlayMusic(1);
        game.Step();
        for (int i = 0; i < 50; i++)
            Sound.PlaySoundEffect(100, 1);
        // Fifty effects must not push the music out; it still stands first in the list.
        Assert.StartsWith("Music0 Sfx100", Playing);
    }

    [Fact]
    public void DamagedDownloadsAndNamesThatLeadElsewhereDoNoHarm()
    {
        var files = new MemoryFiles();
        // These stand for a broken download of track 1. The music plays all the same, from the
        // built-in files.
        files.Write("/data/cri/Music/001.acb", "nonsense"u8);
        files.Write("/data/cri/Music/001.awb", "nonsense"u8);
        // This pair is a valid sound at the place where "../../secret" leads from /data/cri/Music.
        // Silence therefore shows that the name was refused, not that the file could not be read.
        files.Write("/data/secret.acb", "0 beat Music"u8);
        files.Write("/data/secret.awb", System.Text.Encoding.UTF8.GetBytes(Bank));
        using var game = Start(files);
        Sound.PlayMusic("001");
        game.Step();
        Assert.Equal("Music0", Playing);
        Sound.StopMusic(true);
        Sound.PlayMusic("../../secret");
        game.Step(2);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void AChangedVolumeIsSavedAndHeardAtOnce()
    {
        var files = new MemoryFiles();
        using (var game = Start(files))
        {
            SoundConfig.SoundEffectVolume = 0.3f;
            // The volume for effects also rules the ambience, but not the music.
            Assert.Equal(
                (0.3f, 0.3f, 1f),
                (App.Audio.CategoryVolume("Sfx"), App.Audio.CategoryVolume("Ambience"), App.Audio.CategoryVolume("Music"))
            );
        }
        // A new game over the same files must find the saved volume.
        using (Start(files))
            Assert.Equal(0.3f, App.Audio.CategoryVolume("Sfx"));
    }

    [Fact]
    public void ASoundWhosePlaceIsLostIsSilentAndSpoilsNoOther()
    {
        using var game = Start();
        var sheet = App.Audio.AddSheet(
            "World",
            false,
            new CueFiles(() => "0 beat Sfx far=9"u8.ToArray(), () => System.Text.Encoding.UTF8.GetBytes(Bank))
        );
        using var player = App.Audio.CreatePlayer(1);
        // Any sum with NaN is NaN, so one such sound would spoil all that is mixed with it.
        player.Source = new AudioSource { Position = new Vector3(float.NaN) };
        player.SetCue(sheet.Find(0));
        player.Start();
        var samples = new float[2 * Mixer.Rate];
        App.Audio.Mixer.Read(samples);
        Assert.All(samples, sample => Assert.True(float.IsFinite(sample)));
    }

    [Fact]
    public void ASoundOfTheWorldIsHeardFromItsSideAndFadesWithDistance()
    {
        using var game = Start();
        Camera.Main!.Transform.Position = Vector3.Zero;
        // The last two numbers are the near and far limits: a sound 2 to the right is heard more
        // on that side, and one at 20 is beyond 11 and silent.
        var (left, right) = AudioListener.Hear(new Vector3(2, 0, 0), 1, 11);
        Assert.True(right > left);
        Assert.Equal((0f, 0f), AudioListener.Hear(new Vector3(0, 0, 20), 1, 11));
    }

    [Fact]
    public void ATuneComesBackInSeveralBarsAndSwings()
    {
        // Two beats at tempo 60 make bars of 2 seconds, so bars 1, 3 and 4 begin at 0, 4 and 6. A
        // swing of 60 puts the second half-beat at 0.6 instead of 0.5. The sign % repeats the bar
        // before, so bar 4 is G again, pitch 67.
        var score = ScoreReader.Read(
            "Mine",
            "sound tune tempo=60 beats=2 swing=60\n  chords | C | % | G | % |\n  piano oct=4 bars=1,3-4 | 1 1 . . | % |"
        )["tune"];
        (float, float)[] notes = [(0, 60), (0.6f, 60), (4, 67), (4.6f, 67), (6, 67), (6.6f, 67)];
        Assert.Equal(notes, score.Notes.Select(note => (MathF.Round(note.Start, 2), note.Pitch)));
    }

    [Fact]
    public void AMistakeInASoundIsReportedWithItsPlace()
    {
        var log = new List<string>();
        using var game = new TestGame(new Platform { LogOutput = log.Add });
        var files = new CueFiles(() => "1 beat Sfx"u8.ToArray(), () => "sound beat tempo=60\n  bel | a4 |"u8.ToArray());
        Assert.True(App.Audio.AddSheet("Mine", inBackground: false, files).IsError);
        Assert.Contains("Mine:2: There is no instrument 'bel'", Assert.Single(log));
    }
}
