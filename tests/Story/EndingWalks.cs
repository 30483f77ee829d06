/*
 * Ends stories in different ways, by finishing early, skipping, returning to the logo or reading
 * damaged bytes, and checks that each way cleans up after itself. A Reading plays compiled script
 * bytes for a Player, counts its ends and gives access to the story object. Belongings takes a
 * snapshot of services, scenes, cameras and resources, which is compared before and after.
 */
using GameEngine.Resource;
using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Story;

/// <summary>However a story ends, it leaves the game as it found it.</summary>
public class EndingWalks
{
    /// <summary>
    /// With false the story is read from its start up to the turn, with true it begins right at it,
    /// so the turn is met both with and without what earlier turns have set up.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheRehearsalCanBeSkippedAtEveryTurn(bool beginsThere)
    {
        using var player = Player.Start();
        player.Sees("mcFooter");
        player.Idles(2);
        // The turn before the first one runs its commands twice.
        if (beginsThere)
            player.Provokes("reentered");
        byte[] script = Reading.Packed(Reading.Rehearsal);
        // Taken once, ahead of all turns, so that something left behind by any of them shows in
        // the comparison after it.
        var before = Belongings();
        for (int turn = 0; turn < new AdventureData(script, 0).TurnListCount; turn++)
        {
            var reading = new Reading(player, script, beginsThere ? turn : 0);
            // Whole-number division gives each answer twice: 0, 0, 1, 1, 2 and so on.
            int answers = 0;
            // The first branch, back from it, and then the second, which leads on to the third.
            reading.Choose = _ => answers++ / 2;
            if (!beginsThere)
                reading.ReadOn(() => reading.Turn == turn);
            // Waits one, two or three steps depending on the turn, so the story is not always
            // ended at the same moment of a turn.
            reading.Look(1 + turn % 3);
            // Finished twice on purpose: the second call must do nothing, as one end is expected
            // below.
            reading.Story.OnFinished();
            reading.Story.OnFinished();
            reading.Look(30);
            Assert.Equal(1, reading.Ends);
            Assert.False(reading.Story.Exists());
            Assert.Equal(before, Belongings());
        }
    }

    [Fact]
    public void ASkipStopsTheMovieAndRepeatingSoundsAlsoWhereThePictureStays()
    {
        using var player = Player.Start();
        var reading = new Reading(
            player,
            Reading.Compile("@silence\n@repeat_sound 100 0.2\n@show_bg off\n@movie Adventure/FirstFilm\n: あ")
        );
        // Set before the skip to get the case in which the picture stays. Movie and sounds have to
        // stop even then.
        reading.Story.IsNotErasedFinished = true;
        // The sound must be heard first, or the silence after the skip would prove nothing.
        Assert.True(IsHeardAfterAWhile());
        var movie = Reading.Stage.VideoPlayer.TargetTexture!;
        player.SkipsStory();
        Assert.True(movie.IsDisposed);
        Assert.False(IsHeardAfterAWhile());

        bool IsHeardAfterAWhile()
        {
            var samples = new float[2 * Mixer.Rate];
            player.Idles(1);
            // Six reads are thrown away so that sounds which are just fading out do not count. The
            // read after them is measured, and a peak of 0.005 or less passes as silence.
            for (int second = 0; second < 6; second++)
                App.Audio.Mixer.Read(samples);
            player.Idles(0.25f);
            App.Audio.Mixer.Read(samples);
            return samples.Max(Math.Abs) > 0.005f;
        }
    }

    [Fact]
    public void TheWayBackToTheLogoTakesTheStoryWithIt()
    {
        using var player = Player.Start();
        var reading = new Reading(
            player,
            Reading.Compile("@repeat_sound 100 0.2\n@light Adv_Footlights\n@cutscene Adv_0002\n: あ")
        );
        player.WaitsUntil(() => App.Scenes.Active.Name == "Adv_0002");
        ErrorPopup.GotoTop();
        player.Reaches("SceneLogo");
        // Going back to the logo is not an end of the story: no end is reported, though the story
        // and its GUI are gone.
        Assert.Equal((0, false, null), (reading.Ends, reading.Story.Exists(), ServiceLocator.Get<AdvGuiManager>()));
        Assert.DoesNotContain(App.Scenes.All, scene => scene.Name.StartsWith("Adv_"));
        player.GoIn();
    }

    [Fact]
    public void DamagedBytesNeitherCrashNorHoldIt()
    {
        using var player = Player.Start();
        foreach (
            string complaint in new[]
            {
                "is damaged",
                "is left out",
                "is missing",
                "stays empty",
                "invalid",
                "facial",
                "RubyedTextField",
                "glyph",
                "is cut off",
            }
        )
            player.Provokes(complaint);
        byte[] whole = Reading.Compile(
            "@background 劇場\n@enter アカネ left\n@effect アカネ あせ\n@vanish アカネ\nアカネ: ああ\n@shake_bg\n---"
        );
        // The fixed seed gives the same damage in every run, so a failure can be repeated.
        var random = new Random(1);
        for (int i = 0; i < 150; i++)
        {
            // Every tenth script is cut off at a random length, possibly zero and always short of
            // the whole. The others are copies with one byte overwritten, which leaves the whole
            // script intact for the next round.
            byte[] damaged = i % 10 == 0 ? whole[..random.Next(whole.Length)] : [.. whole];
            if (i % 10 != 0)
                damaged[random.Next(whole.Length)] = (byte)random.Next(256);
            var reading = new Reading(player, damaged);
            reading.ReadOn();
            // However damaged the bytes are, the story must come to its end exactly once, since a
            // game waiting for that end would otherwise hang.
            Assert.Equal(1, reading.Ends);
        }
    }

    /// <summary>
    /// Services that are not there give null, which is compared like any other value. The last two
    /// entries look up a background and a body picture, so a resource the story has kept is noticed
    /// as well.
    /// </summary>
    private static object?[] Belongings()
    {
        var gui = ServiceLocator.Require<GuiManager>();
        var resources = ResourceManager.Instance;
        return
        [
            ServiceLocator.Get<AdventureExecutor>(),
            ServiceLocator.Get<AdvGuiManager>(),
            ServiceLocator.Get<ScenePreloader>(),
            ServiceLocator.Get<AdventureCutScenePlayer>(),
            string.Join(' ', App.Scenes.All.Select(scene => scene.Name)),
            App.Scenes.Active,
            Camera.Main,
            Camera.All.Count,
            gui.Root_Adventure.GetChildCount(),
            gui.Root_Popup.GetChildCount(),
            resources.Owner,
            ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PressedCallback.Value,
            ServiceLocator.Require<SpacerManager>()._SpacerType,
            resources.GetReferenceItem<Sprite>("Background/Background000001", false),
            resources.GetReferenceItem<Texture>(AdventureCharacterFactory.GetBodyPath(1001, 0), false),
        ];
    }
}
