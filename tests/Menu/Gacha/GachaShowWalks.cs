/*
 * Walks a player through the draw screen of the running game, to see that the show looks right and
 * that skips, taps, slow loading and leaving early do no harm. InTheGacha brings the player to the
 * screen. Stage then puts chosen results into Storage and starts the cutscene without a draw call,
 * and Films waits for a scene and takes pictures of it. Show.Playing tells what is on and is null
 * once the show is over. Other tests draw through the buttons instead, with answers or asset
 * bundles held back by DelayAnswer.
 */
using GameEngine.Resource;
using Menu;
using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Menu.GachaSteps;
using Granted = Vantrel.Server.Accounts.Granted;
using Outcome = Vantrel.Server.Accounts.Outcome;

namespace Vantrel.Tests.Menu;

/// <summary>The show of a draw, in the real scene.</summary>
public class GachaShowWalks
{
    /// <summary>
    /// Idles takes seconds, so a number of frames is multiplied by this.
    /// </summary>
    private const float Frame = 1f / Playground.FramesPerSecond;

    private static readonly Lot sGoddess = new(Item.Doll(1060), 4, 1);

    /// <summary>
    /// The caller owns the player and must dispose of it.
    /// </summary>
    private static Player InTheGacha()
    {
        var player = Player.Start("veteran");
        player.EntersTheGacha();
        return player;
    }

    /// <summary>Begins the show of results that the test has chosen; an equal one after the first is a duplicate.</summary>
    private static void Stage(Player player, int effectCode, params List<Lot> lots)
    {
        // IndexOf finds the first equal lot, so three equal lots become one New and two
        // Duplicates.
        var result = player.Server.With(account =>
            GachaRecords.Result(
                account,
                lots,
                [
                    .. lots.Select(
                        (lot, index) => new Granted(lot.Item, lots.IndexOf(lot) == index ? Outcome.New : Outcome.Duplicate)
                    ),
                ],
                new()
            )
        );
        // The code is set by hand, so that a test can choose the omen independently of the
        // results.
        result.ExpectedEffectCode = effectCode;
        Storage.Store(new GachaResultData(Records.SampleRecords.Bytes(result), 0));
        var resources = ServiceLocator.Require<GachaResourcesManager>();
        // A test may stage several shows in a row, so the results of the last one and the views of
        // the page are hidden first.
        resources.GachaResultPopup.HidePopup();
        ServiceLocator.Require<GachaTop>().HideAllView();
        // The callback may come during Load itself or some frames later, so waiting is needed only
        // if it has not come yet. The cutscene must not start before its objects are there.
        bool isLoaded = false;
        resources.ShowObjects.Load(() => isLoaded = true);
        if (!isLoaded)
            player.WaitsUntil(() => isLoaded);
        Show.StartCutscene();
    }

    /// <summary>
    /// Each gap counts from the picture before, so 0.7 and 1.9 give pictures at about 0.7 and 2.6
    /// seconds. The wait goes by the kind of scene alone, so it cannot tell one DollReveal from the
    /// next.
    /// </summary>
    private static void Films(Player player, GachaScene scene, string name, params float[] gaps)
    {
        player.WaitsUntil(() => Show.Playing?.Scene == scene);
        foreach (var (index, seconds) in gaps.Index())
        {
            player.Idles(seconds);
            player.Picture($"{name}-{index}", atOnce: true);
        }
    }

    [Fact]
    public void EveryKindOfResultHasItsScenes()
    {
        using var player = InTheGacha();
        Lot low = new(Item.Doll(1006), 2, 1);
        // Covers both kinds of result at high and lower grades. The three equal dolls at the end
        // have the indexes 4 to 6, of which only 4 is new.
        Stage(player, 9, sGoddess, new(Item.Film(45), 4, 1), new(Item.Doll(1017), 3, 1), new(Item.Film(1), 1, 1), low, low, low);
        Films(player, GachaScene.Staging1, "curtain", 0.7f, 1.9f);
        Films(player, GachaScene.Staging2, "reel", 1.4f, 1);
        Films(player, GachaScene.Branch, "star", 0.45f);
        Films(player, GachaScene.DollIntro, "intro", 0.8f, 1.6f);
        Films(player, GachaScene.DollReveal, "grade4", 1.5f);
        Films(player, GachaScene.FilmIntro, "film-intro", 1);
        Films(player, GachaScene.FilmReveal, "film4", 1.5f);
        Films(player, GachaScene.DollReveal, "grade3", 1.5f);
        Films(player, GachaScene.FilmReveal, "film1", 1.5f);
        // The new doll at index 4 has a DollReveal too, so the wait must be for a duplicate before
        // the pictures are taken.
        player.WaitsUntil(() => Show.Playing?.Prize.IsOverlapping == true);
        Films(player, GachaScene.DollReveal, "duplicate", 1, 0.35f, 0.7f);
        player.WaitsUntil(() => Show.Playing is (GachaScene.DollReveal, { ResultIndex: 6 }));
        Show.OnAllSkip();
        player.Sees("Icon_Doll06");

        // Here index 1 is the first duplicate, and a tap during its reveal leads to the short one.
        Stage(player, 0, low, low, low);
        player.WaitsUntil(() => Show.Playing is (GachaScene.DollReveal, { ResultIndex: 1 }));
        player.Tap(new Vector2(320, 500));
        Films(player, GachaScene.ShortReveal, "short", 0.7f);
        player.Sees(Results);
    }

    [Fact]
    public void TheOmensRiseFromModestToSplendid()
    {
        using var player = InTheGacha();
        for (int code = 0; code < 10; code++)
        {
            // The lot stays the same, so any difference between the pictures comes from the code.
            Stage(player, code, sGoddess);
            Films(player, GachaScene.Staging2, $"omen{code}", 1.5f);
            Show.OnAllSkip();
        }
    }

    [Fact]
    public void ASkipInAnyFrameLeavesTheResultsAndNothingElse()
    {
        using var player = InTheGacha();
        var resources = ServiceLocator.Require<GachaResourcesManager>();
        // Tapped in every frame, the show is short, and yet goes through every scene of a doll.
        for (int frames = 0; frames < 14; frames++)
        {
            // Each round stages the show afresh and skips it one frame later than the round
            // before, from 0 to 13 frames in.
            Stage(player, 9, sGoddess, sGoddess);
            for (int i = 0; i < frames; i++)
            {
                Show.OnSkip();
                player.Idles(Frame);
            }
            Show.OnAllSkip();
            player.Sees(Results);
            // Three more frames give anything still pending the chance to appear before the
            // checks.
            player.Idles(3 * Frame);
            Assert.Null(Show.Playing);
            Assert.Null(resources.ResultDollObject);
            // One process is expected after every round, so a cutscene left running would show up
            // as a second.
            Assert.Single(Vantrel.Cutscene.Manager.Instance.Processes);
        }
        // After all the rounds the page must still work: the results close, the story can be
        // skipped, and the player gets back to the main menu.
        player.Escape();
        player.SkipsStory();
        player.Sees("mcHistoryBtn");
        player.Escape();
        player.Reaches("MenuMain");
    }

    [Fact]
    public void WhoeverTapsQuicklyIsNotFlashedAt()
    {
        using var player = InTheGacha();
        Lot low = new(Item.Doll(1006), 2, 1);
        Stage(player, 0, low, new(Item.Film(45), 4, 1), low, low, low);
        player.WaitsUntil(() => Show.Playing != null);
        var begins = new List<float>();
        // A tap follows every pass, whether or not the scene has changed. The scene already
        // playing only sets the starting value, so it is not among the 14 begins.
        for (var last = Show.Playing; Show.Playing != null; player.Tap(new Vector2(320, 500)))
            if (Show.Playing != last)
            {
                last = Show.Playing;
                begins.Add(App.Clock.Time);
                // A branch must not begin while the white of an earlier one is still showing.
                Assert.False(last?.Scene == GachaScene.Branch && new Sight().Showing("whiteOut").Any());
            }
        Assert.Equal(14, begins.Count);
        // Each begin is paired with the one two places later, so three scenes never begin within
        // one second, however fast the taps.
        Assert.All(begins.Zip(begins.Skip(2)), pair => Assert.True(pair.Second - pair.First > 1));
    }

    [Theory]
    [InlineData(0, 2, 4)]
    [InlineData(0, 4, 2)]
    [InlineData(2, 0, 4)]
    [InlineData(2, 4, 0)]
    [InlineData(4, 0, 1)]
    [InlineData(4, 6, 0)]
    public void AnswerFieldAndModelMayComeInAnyOrder(float answer, float field, float model)
    {
        using var player = Player.Start("veteran");
        // Each delay is set before the step that makes the request, for the page here and for the
        // draw further down.
        player.DelayAnswer(answer, "getTop");
        player.DelayAnswer(field, "fie_6004.assetbundle");
        player.DelayAnswer(model, "dol_1060.assetbundle");
        player.EntersTheGacha();
        player.DelayAnswer(answer, "getResult");
        player.DelayAnswer(field, "gacha_0000_bg.assetbundle");
        player.Draws("mc1GachaBtn");
        player.SkipsTheShow();
        // The doll of the page must be gone while the results are up, and returns with its name
        // once they are closed.
        Assert.Null(ServiceLocator.Require<GachaResourcesManager>().GachaTopDollObject);
        player.ClosesTheResults();
        player.Sees("txt_Status01", "ユカリ");
        // A slow answer must not lead to a second request.
        Assert.Equal((1, 1), (player.Sent("getTop"), player.Sent("getResult")));
    }

    [Fact]
    public void DrawsAndWaitingLeaveNoModelsOrPicturesBehind()
    {
        using var player = InTheGacha();
        // A doll that is already owned brings no story, so nothing comes between closing the
        // results and the next draw.
        foreach (var doll in player.Server.Realm.World.All<Doll>())
            player.Server.With(account => account.Doll(doll.Id)); // no stories
        var held = new List<(int Models, int Pictures)>();
        for (int draw = 0; draw < 4; draw++)
        {
            player.Draws();
            player.Sees("mcSkipBtn");
            for (; Show.Playing != null; player.Idles(4 * Frame))
                Show.OnSkip();
            player.ClosesTheResults();
            player.Idles(19);
            held.Add((ResourceManager.Instance.CachedNumber, ResourceManager.Instance.ReferencedNumber));
        }
        // Only the equality of the four counts matters, not their size. A single model or picture
        // left over by one draw makes the pairs differ.
        Assert.Single(held.Distinct());
        Assert.DoesNotContain(
            App.Scenes.All.SelectMany(scene => scene.Roots),
            root => root.ActiveSelf && root.Name.Contains("Dol_")
        );
    }

    [Fact]
    public void LeavingAtAnyStepOfTheStartLeavesNothingBehind()
    {
        using var player = Player.Start("veteran");
        // Leaves after 0, 5 and so on up to 55 frames. Every other round also delays the answer by
        // a second, so the player is gone before it arrives.
        for (int frames = 0; frames < 60; frames += 5)
        {
            if (frames % 10 == 0)
                player.DelayAnswer(1, "getTop");
            CommonUtility.GoTo("MenuGacha");
            player.Idles(frames * Frame);
            CommonUtility.GoTo("MenuDoll");
            player.Reaches("MenuDoll");
            // Whatever the page hangs on the main camera must have been removed on leaving.
            Assert.Empty(Camera.Main!.Transform.Children);
        }
        player.EntersTheGacha();
        player.Sees("txt_Status01", "ユカリ");
        // After all the broken visits a full one still works, and only its own field is loaded.
        Assert.Single(App.Scenes.All, scene => scene.Name.StartsWith("Fie_"));
    }

    [Fact]
    public void ARareSetWithNothingFeaturedHasAnEmptyStage()
    {
        using var player = InTheGacha();
        var result = player.Server.With(account => GachaRecords.Result(account, [sGoddess], [], new()));
        // Both lists are emptied in every set before the result is turned into bytes, so whichever
        // set the page shows has nothing featured.
        foreach (var set in result.GachaViewInfo!.GachaSetList!)
        {
            set.PickUpDollList = [];
            set.PickUpFilmList = [];
        }
        Storage.Store(new GachaResultData(Records.SampleRecords.Bytes(result), 0));

        ServiceLocator.Require<GachaTop>().SetViewMain();
        // The wait gives a doll time to load, so that its absence is not merely lateness.
        player.Idles(7);

        player.SeesNo("txt_Status01");
        player.SeesNo("mcDetailBtn");
    }

    [Fact]
    public void ADollThatComesAfterThePageHasTurnedIsDropped()
    {
        using var player = InTheGacha();
        // The model takes three seconds and the page turns away before that. Idling for four lets
        // it arrive, and it must not be put on the stage of the later page.
        player.DelayAnswer(3, "dol_1041.assetbundle");
        player.PagesTo(1);
        player.PagesTo(3);
        player.Idles(4);
        Assert.Null(ServiceLocator.Require<GachaResourcesManager>().GachaTopDollObject);
        player.SeesNo("txt_Status01");
    }
}
