/*
 * Checks the voices of speakers: that the dolls' shipped lines are complete and distinct, and that
 * voices start, stop and unload as they should. One test runs on the real content; the others use
 * Start, where only speaker 7 can be found. They count playing sounds and loaded voice sheets,
 * since a voice that has ended must not leave its sheet behind.
 */
using Vantrel.Media;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Media;

public class VoiceTests
{
    private const string Bank = "sound beat tempo=60 beats=1\n  bell | a4 |\n";

    private static SoundManager Sound => ServiceLocator.Require<SoundManager>();

    /// <summary>
    /// Counts every playing sound, which works because these tests start nothing but voices.
    /// </summary>
    private static int Voices => App.Audio.Playing.Count();

    private static string[] VoiceSheets => [.. App.Audio.SheetNames.Where(name => name.StartsWith("Voice"))];

    /// <summary>Speaker 7 has a battle voice and story lines; nobody else can speak.</summary>
    private static TestGame Start()
    {
        var game = new TestGame(
            new Platform
            {
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                ReadBuiltIn = path =>
                    System.Text.Encoding.UTF8.GetBytes(
                        path.EndsWith(".awb") ? Bank
                        : path.EndsWith("BattleVoice/7.acb") || path.EndsWith("StoryVoice/7.acb") ? "2 beat System"
                        : throw new FileNotFoundException(path)
                    ),
            }
        );
        App.Scenes.Load(RootScene.Name);
        game.Step(3);
        return game;
    }

    [Theory]
    [InlineData(VoiceType.Battle, new[] { 3, 6, 7, 11, 20, 21, 22, 42 })]
    [InlineData(VoiceType.Common, new[] { 0, 1, 2, 33, 34, 35, 36, 39, 40, 41 })]
    [InlineData(VoiceType.Story, new[] { 0, 1, 2 })]
    public void EveryDollHasAllHerLinesInAVoiceOfHerOwn(VoiceType type, int[] lines)
    {
        using var game = new TestGame(new Platform { Scenes = new SceneTable { [RootScene.Name] = RootScene.Build } });
        App.Scenes.Load(RootScene.Name);
        game.Step(3);
        var speakers = new Dictionary<string, string>();
        Assert.All(
            SampleWorld.Tables.All<Doll>(),
            doll =>
            {
                Sound.RegisterVoicePlayer($"{doll.Id}", 0, out var sheet, type);
                // Only missing lines fail here; a sheet may hold more than the list.
                Assert.Empty(lines.Except(sheet!.Cues.Select(cue => cue.Id)));
                var line = sheet.Cues[0].Variants[0].Sound;
                // The starts and pitches of the first line serve as the speaker's mark, so two
                // dolls with the same tune are found out.
                string tune = string.Join(' ', line.Notes.Select(note => $"{note.Start:0.00} {note.Pitch}"));
                // TryAdd runs before the message is built, so speakers[tune] exists even when the
                // tune is new.
                Assert.True(
                    speakers.TryAdd(tune, doll.Name),
                    $"content/Media/Sound/shared.txt: {doll.Name} sounds like {speakers[tune]}."
                );
            }
        );
    }

    [Fact]
    public void LinesOfOneSpeakerOverlapAndLeaveNothingBehind()
    {
        using var game = Start();
        Sound.PlayVoice(7, 2, VoiceType.Story);
        Sound.PlayVoice("7", 2, VoiceType.Story);
        Sound.PlayVoice("nobody", 2, VoiceType.Common);
        Sound.PlayVoice("../../secret", 2, VoiceType.Common);
        game.Step(2);
        // The number 7 and the text "7" name the same speaker. Each playback has a sheet of its
        // own, while the two unknown names add neither a sound nor a sheet.
        Assert.Equal((2, 2), (Voices, VoiceSheets.Length));
        // Once the lines have ended, their sheets must be gone within 300 frames.
        Assert.True(game.Runtime.RunUntil(() => VoiceSheets.Length == 0, 300));
    }

    [Fact]
    public void EveryLineCanBeStoppedAndASpeakerStaysRegistered()
    {
        using var game = Start();
        var player = Sound.RegisterVoicePlayer(7, 1, out var sheet)!;
        game.Step();
        player.SetCue(sheet!.Find(2));
        player.Start();
        Sound.PlayVoice(7, 2, VoiceType.Story);
        Sound.PlayVoice(7, 2, VoiceType.Story);
        game.Step(2);
        Sound.StopVoice(7);
        game.Step(2);
        // Three sounds were playing, and StopVoice leaves one of them, which StopAllVoice then
        // ends.
        Assert.Equal(1, Voices);
        Sound.StopAllVoice();
        game.Step(2);
        // Stopping silences the registered player but keeps its sheet, until UnregisterVoicePlayer
        // removes it at once, without a further step.
        Assert.Equal((0, "Voice_7_1"), (Voices, VoiceSheets.Single()));
        Sound.UnregisterVoicePlayer(7, 1);
        Assert.Empty(VoiceSheets);
    }
}
