/*
 * Walks through stories as a player meets them: from a menu, in a list, in a battle, or by the
 * name of a script. Most tests start a story through AdventureUtility and then drive the screen
 * with Player, which reads on to given words, taps named parts and takes pictures. The order of
 * the steps follows the script being played, so a change to its lines or choices has to be
 * followed here.
 */
using GameEngine.Resource;
using Vantrel.Adventure;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Tests.Story;

public class StoryWalks
{
    /// <summary>
    /// Follows the rehearsal script from its title to the return to the menu, and opens the log and
    /// the skip window on the way.
    /// </summary>
    [Fact]
    public void TheDressRehearsal()
    {
        using var player = Player.Start();
        AdventureUtility.PlayThenGoTo(StoryId.FromMaster(101010302), 0, "MenuMain");
        player.Reaches("SceneAdventure");
        See("通しげいこ", "title");
        See("が上がるよ", "ruby");
        player.Sees("mcName/txtName", "アカネ");
        See("ひとつ残らず", "two-balloons");
        See("天井うら", "rain");
        See("あぶなーい", "crowd");

        player.Tap("mcLogBtn");
        player.Sees("ミドリ・アオイ:");
        player.Picture("log");
        // The log opens with other speakers in sight; the wheel has to bring アカネ into view before
        // she can be seen.
        player.Wheel("mcScrollArea", 30);
        player.Sees("アカネ:");
        player.Escape();
        player.Tap("mcSkipBtn");
        player.Picture("skip");
        // Backs out of the skip window, since the rest of the walk needs the story to go on.
        player.Tap("もどる");

        See("選んでね", "choice");
        // The first answer leads through a second choice and back to this one, where the second
        // answer is then taken. Both branches are thus walked in one reading.
        player.Tap("mcChoicesBtn1");
        See("踊り子", "object");
        player.ReadsOnTo("消えないのに");
        player.Tap("mcChoicesBtn1");
        player.ReadsOnTo("選んでね");
        player.Tap("mcChoicesBtn2");
        See("草原も舞台", "cut-scene");
        See("倉庫の底", "term");
        player.Sees("用語　「夢のフィルム」");
        player.Tap("mcTouchArea");
        // Gives the movie time to start and run, so that the picture is taken in the middle of it.
        player.Idles(4.5f);
        player.Picture("movie", atOnce: true);
        See("下りなければ", "sepia");
        See("初演", "letter");
        player.ReadsOnTo("灯台のむこうへ");
        player.Idles(1);
        player.Tap("mcTouchArea");
        player.Reaches("MenuMain");

        // The pause of 0.8 seconds lets movements that come with the line settle before the
        // picture is taken.
        void See(string words, string picture)
        {
            player.ReadsOnTo(words);
            player.Idles(0.8f);
            player.Picture(picture, atOnce: true);
        }
    }

    [Fact]
    public void PlacesAndFaces()
    {
        using var player = Player.Start();
        (string Place, string Who, string Face)[] views =
        [
            ("森", "ミドリ", "wink"),
            ("灯台", "イグニ", "angry"),
            ("甲板", "カモメ", "normal"),
            ("市場", "ネネ", "sad"),
            ("時計塔", "ソラネ", "cry"),
            ("雪原", "ザクロ", "shy"),
            ("闇の劇場", "仮面の座長", "normal"),
            ("星空", "影法師", "wow"),
            ("楽屋", "コハク", "worried"),
        ];
        // One compiled story holds the nine views. Each clears the stage first, and its line
        // contains the name of the place, which is what the loop below reads on to.
        var reading = new Reading(
            player,
            Reading.Compile(
                string.Concat(
                    views.Select(view =>
                        $"@leave all\n@background {view.Place}\n@enter {view.Who} centre\n"
                        + $"{view.Who} ({view.Face}): {view.Place}です。\n"
                    )
                )
            )
        );
        foreach (var view in views)
        {
            player.ReadsOnTo(view.Place);
            player.Sees("mcName/txtName", view.Who);
            player.Idles(0.8f);
            player.Picture(view.Face, atOnce: true);
        }
        // The last line is still open after the loop, so the story is skipped to its end before
        // the ends are counted.
        player.SkipsStory();
        Assert.Equal(1, reading.Ends);
    }

    [Fact]
    public void TheLastSceneOfTheTale()
    {
        using var player = Player.Start();
        AdventureUtility.StartSceneAdventure("Main_0205_04_01_01_00", null);
        player.ReadsOnTo("雨のように");
        player.Picture("applause");
        player.Tap("mcChoicesBtn1");
        player.ReadsOnTo("おはよう、ステラ");
        player.Tap("mcTouchArea");
        // The cut scene is a scene of its own; a picture taken before it is active would still
        // show the stage.
        player.WaitsUntil(() => App.Scenes.Active.Name == "Adv_0002");
        player.Idles(1.5f);
        player.Picture("star", atOnce: true);
        // Waits for the fade to reach white before reading on to the line that follows.
        player.WaitsUntil(() => Reading.Stage.ScreenFader.Color == Colour.White);
        player.ReadsOnTo("空は満員");
        player.Picture("sky");
    }

    /// <summary>
    /// The same script is queued twice. After the first skip the callback must not have run, as the
    /// second story is still to come; after the second it has run once.
    /// </summary>
    [Fact]
    public void SeveralStoriesFollowEachOtherAndTellTheirEndOnce()
    {
        using var player = Player.Start();
        int ends = 0;
        AdventureUtility.StartSceneAdventureList([Reading.Rehearsal, Reading.Rehearsal], () => ends++);
        player.SkipsStory();
        Assert.Equal(0, ends);
        player.SkipsStory();
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// FramesToScene is read straight after each call, before a frame has passed. Sequence 10 has
    /// no story and must not hold the picture; sequence 20 has one, and the picture is held until
    /// the executor runs.
    /// </summary>
    [Fact]
    public void ABattleStaysInSightUntilItsStoryPlays()
    {
        var quest = StoryId.FromMaster(101010401);
        using var player = Player.Start();
        AdventureUtility.PlayInBattle(quest, sequenceId: 10, () => { });
        Assert.True(App.Screen.FramesToScene <= 0, "The picture stays, though no story follows.");
        AdventureUtility.PlayInBattle(quest, sequenceId: 20, () => { });
        Assert.True(App.Screen.FramesToScene > 0, "The empty field shows before the story.");
        player.WaitsUntil(() => ServiceLocator.Require<AdventureExecutor>().IsExecuting);
        player.Idles(0.1f);
        Assert.True(App.Screen.FramesToScene <= 0, "The picture hides the story.");
    }

    /// <summary>
    /// The press falls on the skip button right after the story has been requested, and the release
    /// follows 0.3 seconds later. Such a tap must not count as a click.
    /// </summary>
    [Fact]
    public void ATapThatWasMeantForTheBattleDoesNotReachItsStory()
    {
        using var player = Player.Start();
        AdventureUtility.PlayInBattle(StoryId.FromMaster(101010401), sequenceId: 20, () => { });
        var skip = AdvGuiManager.Current.BaseRoot.SkipBtn;
        int clicks = 0;
        skip.OnButtonClickedCallback += _ => clicks++;
        var place = Sight.ToPixel(skip.LocalToGlobal(Vector2.Zero));
        App.Input.Press(place);
        player.Idles(0.3f);
        App.Input.Release(place);
        player.Idles(0.3f);
        Assert.Equal(0, clicks);
        // A proper skip raises the counter to 1, which proves that the zero above did not come
        // from a callback that was never called.
        player.SkipsStory();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AStoryWhoseReportIsRefusedClosesAfterTheMessage()
    {
        using var player = Player.Start();
        // Announces the complaint before the call that brings it about.
        player.Provokes("script of a story is missing");
        AdventureUtility.PlayStoryQuest(StoryId.FromMaster(199990101), "MenuMain");
        player.Tap("閉じる");
        player.Reaches("MenuMain");
    }

    [Fact]
    public void MenusGetACharactersPictureAndKeepNoSheet()
    {
        using var player = Player.Start();
        Sprite? picture = null;
        ResourceManager.Instance.CreateCharacterTextureAsync(1002, 1, 8, made => picture = made);
        player.WaitsUntil(() => picture != null);
        Assert.Equal(768, picture!.Rect.Width);
        // The finished picture stands on its own, so the body sheet it was made from is no longer
        // held.
        Assert.Null(ResourceManager.Instance.GetReferenceItem<Texture>(AdventureCharacterFactory.GetBodyPath(1002, 1), false));

        player.Provokes("Not support facial");
        // The contrast to the case above: this body has no such face, so the sprite uses the sheet
        // itself, and the sheet has to stay loaded.
        var bare = ResourceManager.Instance.CreateCharacterTexture(5001, 0, 11)!;
        Assert.Same(
            bare.Texture,
            ResourceManager.Instance.GetReferenceItem<Texture>(AdventureCharacterFactory.GetBodyPath(5001, 0), false)
        );
    }
}
