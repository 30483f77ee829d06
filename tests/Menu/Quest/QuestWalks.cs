/*
 * Walks through the quest screens as a player would, by taps, drags and the back key, with a
 * server behind the game that the test can change directly. Most tests start a Player, prepare the
 * account through player.Server.With, go to the island and then check texts, scenes and pictures;
 * the steps shared by quests come from QuestSteps. Sees and Reaches also serve as waiting points,
 * so the order of steps is part of what is tested. A few tests open a single popup or widget with
 * made-up data instead. Refusals and lost answers are arranged before the step that sends the
 * call.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Gui;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Menu;

public class QuestWalks
{
    private const int Battle = 101010301;
    private const int Tale = 101010302;
    private const int Boss = 101010401;

    [Fact]
    public void AtTheWeekendAQuestsPanelTellsThatItCostsLess()
    {
        using var player = Player.Start();
        // The clock is moved and the game restarted before the island is opened, so the panel is
        // built with the weekend's price and its campaign mark.
        player.Server.Pass(TimeSpan.FromDays(3));
        player.KillAndRestart();
        player.ToTheIsland();
        player.Sees("mcCPpanelPosition/mcCPmarkPanel00");
        player.Picture("campaign");
    }

    [Fact]
    public void FromTheIslandThroughABattleToEveryPopupOfItsResult()
    {
        using var player = Player.Start("ready");
        player.Server.With(account =>
        {
            // Prepares what the result has to show. Being one point short of a level brings the
            // level popup, and 99 is a value that the server must replace with the true count
            // before the club button is read near the end.
            account.SkipTo(Battle, Tale, Boss);
            account.Realm.Get<Follows>().All.Clear(); // so that his helper is a stranger
            account.Player.Exp = account.Player.LevelRow.Exp - 1;
            account.Player.GvgTutorialProgress = 0;
            account.Player.OpenGvgContents = 99;
        });
        player.KillAndRestart();
        player.ToTheIsland();
        player.Picture("island");
        var island = player.Finds<IslandWidget>();
        // The finger goes 400 to the right but also 60 down. The island may follow only sideways,
        // so the wait asks for Y to be exactly 0 once the flick has carried it past -230.
        player.Drag(new Vector2(100, 300), new Vector2(500, 360));
        player.Flick(new Vector2(200, 300), Way.Right);
        player.WaitsUntil(() => island.Position.X > -230 && island.Position.Y == 0);
        player.Picture("dragged");
        player.Tap("mcPnlAnime/mcMissionBtn");
        player.Sees("コンティニューせず");
        player.Picture("missions");
        player.Escape();

        // Page 1 has no left arrow. Two taps lead to page 3, which must still be shown after the
        // window was closed and opened again. Two more reach page 5, where the right arrow
        // disappears, and four back return to page 1.
        player.Tap("mcQuestPnlBase");
        player.Sees("txtPageing", "1/5");
        player.SeesNo("mcArrowL");
        player.Picture("team");
        player.Tap("mcArrowR");
        player.Tap("mcArrowR");
        player.Escape();
        player.Tap("mcQuestPnlBase");
        player.Sees("txtPageing", "3/5");
        player.Tap("mcArrowR");
        player.Tap("mcArrowR");
        player.SeesNo("mcArrowR");
        for (int i = 0; i < 4; i++)
            player.Tap("mcArrowL");
        // Read before a helper is chosen, to be compared with the total of the next window once
        // one is.
        string alone = player.Reads("mcSelectWin/txtTotal");
        player.Tap("決定");
        // Without a helper the departure button must not react. Holding a helper only opens her
        // details and chooses no one; the tap further down does.
        player.CannotTap("出発");
        player.Hold("一座の助っ人");
        player.Finds<DollDetailPopup>();
        player.Escape();
        player.Tap("mcAttributeBtn01");
        player.Tap(QuestSteps.FirstHelper);
        Assert.NotEqual(alone, player.Reads("mcPopupBase/txtTotal"));
        player.Picture("helper");
        player.Tap("出発");
        // Arranged before the battle is fought, because the report goes out by itself when the
        // battle ends. The lost answer brings up the retry button (リトライ), and the full row of
        // result popups must still appear afterwards.
        player.LoseAnswer("getFinalizeData");
        player.ReadsOnTo("物干し");
        player.WinsTheBattle();
        // A story breaks into the battle. The wait is long because the dolls fight on their own
        // and the moment depends on them.
        player.WaitsUntil(() => ServiceLocator.Get<Adventure.AdventureExecutor>() != null, within: 600);
        player.ReadsOnTo("物干しの主");
        player.Picture("interruption");
        player.SkipsStory();
        player.Tap("リトライ", within: 600);

        player.Sees("ドロップアイテム");
        player.Idles(3);
        player.Picture("drops");
        player.Tap("閉じる");
        // The popups in the order in which they must come; a missing one stops the walk at Sees.
        // The rise from 38 to 40 AP belongs to the level gained through the single missing point
        // of experience set above.
        foreach (
            string popup in new[]
            {
                "初回クリア報酬",
                "ミッションコンプリート報酬",
                "RESULT",
                "APの最大値が38から40",
                "アカネのレベル",
                "アカネのピノストーリー",
                "アオイのレベル",
                "ミドリのレベル",
                "コハクのレベル",
            }
        )
        {
            player.Sees(popup);
            player.Idles(2);
            player.Picture("result");
            player.Tap("Area_Touch");
        }
        player.Picture("follow");
        player.Tap("はい");
        player.Sees("フォローしました。");
        // Taken while the popup is open, since the check needs its frame after it has been told to
        // close. The wait ends at whichever comes first, the curtain covering the screen or the
        // popup leaving its opened frame, and only the curtain may be first.
        var last = player.Finds<FollowUserPopup>();
        player.Escape();
        player.WaitsUntil(() => App.Screen.IsCovered || last.CurrentFrame != last.Keyframe_Opened);
        Assert.True(App.Screen.IsCovered, "The last window went before the curtain had closed.");

        player.SkipsStory();
        player.Reaches("MenuQuest");
        player.Sees("txtQuest", "通しげいこ");
        // The expected text is built from the server's present count, so it fails if the button
        // still shows the 99 set at the start.
        player.Sees("mcClubBtn", $"あと{player.Server.With(account => account.Player.OpenGvgContents)}話で解放");
        player.Picture("tale");
        player.Server.With(account =>
            Assert.Equal((6, 1), (account.Player.Level, account.Realm.Get<Follows>().Of(account.UserId).Count))
        );

        // A tale has no choice of team: the tap leads straight into the story, and skipping it
        // must count as reading it. The restart shows that the progress is held by the server and
        // not just by the screen.
        player.Tap("mcQuestPnlBase");
        player.Reaches("SceneStoryAdventure");
        player.SkipsStory();
        player.Sees("txtQuest", "灯台の火竜");
        player.KillAndRestart();
        player.ToTheIsland();
        player.Sees("txtQuest", "灯台の火竜");
    }

    [Fact]
    public void TheBossEndsTheChapterAndTheShipSailsOnAndBack()
    {
        using var player = Player.Start("ready");
        // Strong dolls keep the boss battle short, as this walk is about what follows it: the new
        // chapter, the newly opened quests, the island's search quests, a guide and the voyage, in
        // that order.
        player.Server.With(account => account.Strong().SkipTo(Boss));
        player.ToTheIsland();
        player.Plays("mcQuestPnlBase");
        player.Sees("2編 止まった時計の町");
        player.Idles(0.6f);
        player.Picture("chapter", atOnce: true);
        player.Sees("曜日クエスト\nピノクエスト");
        player.Escape();
        player.Sees("txtIslandName", "こもれび島");
        player.Picture("released");
        player.Tap("閉じる");
        player.ReadsTheGuide();
        player.WatchesTheVoyage("Fie_1111");
        player.Sees("歯車の港");
        player.Picture("second island");

        // The first island lies outside the visible part of the map, so the map is dragged before
        // it can be tapped. Its search quest must be on offer now that the chapter is over.
        player.Tap("mcWorldBtn");
        player.Picture("map");
        player.Drag(new Vector2(100, 800), new Vector2(600, 800));
        player.Tap("こもれび島");
        player.Sees("txtQuest", "木綿の畑の探索");
        player.Picture("search");
        // The walk returns to the island that was visited, not to the one where the story goes on,
        // so the other search place there can be tapped at once.
        player.Plays("mcQuestPnlBase");
        player.Tap("貝がらの浜");
        player.Sees("txtQuest", "貝がらの浜の宝さがし");
        player.Escape();
        player.Reaches("MenuMain");
    }

    /// <summary>
    /// A row holds the quest that ends a stretch of the story, the scene of the voyage after it,
    /// and a place seen on arrival.
    /// </summary>
    [Theory]
    [InlineData(101020302, "Fie_6002", "ひだまり草原")]
    [InlineData(101030302, "Fie_1112", "こおりの入江")]
    public void TheOtherVoyages(int boss, string field, string place)
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.Strong().SkipTo(boss));
        // Marks the guides as seen, so none stands between the result and the voyage.
        player.Server.With(account => account.Player.Seen = Guide.All);
        player.KillAndRestart();
        player.ToTheIsland();
        player.Plays("mcQuestPnlBase");
        // In this case a window has to be closed before the ship sails; in the other the voyage
        // starts without one.
        if (field == "Fie_6002")
            player.Tap("閉じる", within: 10);
        player.WatchesTheVoyage(field);
        player.Sees(place);
        player.Picture("island");
    }

    [Fact]
    public void TheLastQuestEndsWithANotice()
    {
        using var player = Player.Start("veteran");
        var last = SampleWorld.Tables.All<MainQuest>()[^1];
        // Finishes the last quest on the server without a battle. The record of the clear and the
        // position in the story are kept apart, so both are set, after SkipTo has brought the
        // account to that quest.
        player.Server.With(account =>
        {
            account.SkipTo(last.Id);
            account.Get<QuestProgress>().Clear(last.Id, []);
            account.Get<Voyage>().Pass(last);
        });
        player.ToTheIsland();
        player.Sees("？？？");
        player.Idles(0.8f);
        player.Picture("episode", atOnce: true);
        // The window about released search quests appears only if some island's row names the last
        // quest, so the step depends on the tables. Left in without such a row, the tap would have
        // nothing to hit.
        if (SampleWorld.Tables.All<Island>().Any(island => island.SearchAfter == last.Id))
            player.Tap("閉じる");
        // The first line of the chapter's notice is enough to recognise it, and saves matching
        // text across a line break.
        player.Sees(SampleWorld.Tables.Get<Chapter>(last.ChapterId).Notice.Split('\n')[0]);
        player.Picture("notice");
        player.Escape();
        player.Tap("mcWorldBtn");
        player.Picture("map");
    }

    [Fact]
    public void EachListIsOpenAgainAfterItsQuest()
    {
        using var player = Player.Start("veteran");
        // Gives the doll the highest closeness and clears her series except for its last quest, so
        // that one is still to be played. Its title is returned because the walk taps it by name
        // later.
        string last = player.Server.With(account =>
        {
            account.Doll(Dolls.First).Closeness = Levels.HighestClosenessLevel * Levels.ClosenessPerLevel;
            var series = account.World.Series(QuestKind.Doll, Dolls.First).ToList();
            series.SkipLast(1).ToList().ForEach(quest => account.Get<QuestProgress>().Clear(quest.Id, []));
            return series[^1].Title;
        });
        player.ToTheIsland();
        player.Tap("mcClearBtn");
        player.Sees("txtChapter", "影の一座");
        // Goes back one chapter from the one first shown. After the battle the list must open at
        // that earlier chapter again, with the same quest in sight.
        player.Tap("mcArrowL");
        player.ScrollTo("大時計の番人");
        player.Picture("memories");
        player.Tap("mcSynopsisBtn", beside: "大時計の番人");
        player.Sees("大番人ゴルドラが、");
        player.Picture("synopsis");
        player.Escape();
        player.Plays("大時計の番人");
        player.Sees("txtChapter", "止まった時計の町");
        player.Sees("大時計の番人");
        player.Escape();

        player.Tap("mcWeekBtn");
        player.Sees("txtWeekName", "水曜日クエスト");
        // Wednesday is the day shown by the calendar, so Monday needs a key. Coming back to
        // Monday's list after the battle proves that the chosen day was kept. The counter reads
        // 05:59 because a moment of the 6 hours has already passed.
        player.Tap("mcMonday/mcBtn");
        player.Picture("key");
        player.Tap("解放する");
        player.Sees("txtCounts", "05:59");
        player.Picture("week");
        player.Plays("紅の稽古場　初級");
        player.Sees("txtWeekName", "月曜日クエスト");
        player.Escape();

        player.Tap("mcPinoBtn");
        player.Picture("dolls");
        player.Tap("アカネ");
        player.Tap(last);
        player.Escape();
        player.Escape();
        // Changes the order of the dolls and filters them, which hides アカネ. The last check of the
        // walk looks for the same order after a battle and two steps back.
        player.Tap("進捗順");
        player.Tap("mcAttriBtn00");
        player.SeesNo("アカネ");
        player.Tap("アオイ");
        player.Sees("騎士の休日");
        player.Picture("doll");
        player.Plays("アオイの朝げいこ");
        player.Sees("はぐれた小道具");
        // The quest just won has moved from the doll's open quests to her memories, while the next
        // of her quests is on offer in the list.
        player.Tap("mcMemoryBtn");
        player.Sees("アオイの朝げいこ");
        player.Picture("doll memories");
        player.Escape();
        player.Escape();
        player.Sees("進捗順");
    }

    [Theory]
    [InlineData(true, QuestType.DOLL)]
    [InlineData(false, QuestType.NONE)]
    public void AVisitToTheMallLeavesTheWayBackFromABattleThatCanBeResumed(bool canResume, QuestType kept)
    {
        using var game = new GuiGame();
        // Stores a way back as a doll quest would. StartAfresh must hand out empty scene data in
        // both cases, but the stored data may be emptied only when no battle can be resumed, since
        // a resumed one still needs it.
        QuestUtilty.SetQuestSceneData(new QuestSceneData { questType = QuestType.DOLL });
        QuestSaves.IsEnabled = canResume;
        Assert.Equal(QuestType.NONE, QuestSceneDataService.StartAfresh().sceneData.questType);
        Assert.Equal(kept, QuestUtilty.GetQuestSceneData().questType);
    }

    [Fact]
    public void ADollAmongTheRewardsIsSeenInFullBesideHerIcon()
    {
        using var player = Player.Start();
        Shows(GenericItemType.Cha_Icon_c, "ヨモギ", "が仲間になりました！");
        Shows(GenericItemType.Cha_Icon_d, "ヨモギのスター", "を手に入れました！");

        // Shows one reward in its popup and taps it away. The two calls differ in type but share
        // the id, so the words must come from the type. The flag is set by the popup's own
        // callback, so the second popup opens only after the first has finished.
        void Shows(GenericItemType type, string name, string words)
        {
            var reward = new RewardItemDataGenerator
            {
                Type = (int)type,
                Id = 1013,
                Name = name,
                Count = 1,
                DropEffect = new() { ShortEffectName = "", LongEffectName = "" },
            };
            bool isOver = false;
            new NewClearPopup(reward.ToView<RewardItemData>()).Show(() => isOver = true);
            player.Sees("txtItemCounts", "1");
            player.Sees(words);
            player.Idles(1);
            player.Picture(type == GenericItemType.Cha_Icon_c ? "doll" : "star");
            player.Tap("Area_Touch");
            player.WaitsUntil(() => isOver);
        }
    }

    /// <summary>
    /// Gauges are read as frames from 0 to 100. In the second row the player has 100 + 12 = 112 of
    /// the 180 points of level 5, which is 62 percent, and closeness 140 + 12 = 152 is 52 points
    /// into its level. At the highest levels the gauges are full even if nothing was gained; with
    /// lower ones a result that brings nothing leaves them at 0.
    /// </summary>
    [Theory]
    [InlineData(5, 10, 140, 0, 0, 0, 0)]
    [InlineData(5, 10, 140, 12, 62, 22, 52)]
    [InlineData(99, 49, 390, 30_000, 100, 100, 99)]
    [InlineData(100, 50, 399, 12, 100, 100, 100)]
    [InlineData(100, 50, 399, 0, 100, 100, 100)]
    public void AResultFillsTheGaugesOfTheHighestLevelsWhateverItBrings(
        int rank,
        int level,
        int closeness,
        int gained,
        int rankGauge,
        int levelGauge,
        int closenessGauge
    )
    {
        using var player = Player.Start();
        var result = player.Server.With(account =>
        {
            var doll = account.Doll(1001);
            account.Player.Level = rank;
            account.Player.Exp = 0;
            doll.Level = level;
            doll.Exp = 0;
            doll.Closeness = closeness;
            // Experience is there before the result is made, so the gained amount is added to a
            // gauge that has already begun. Level and Exp have to be set first, as AddExp counts
            // from them.
            account.Player.AddExp(100);
            Levels.AddExp(account.World, doll, 100);
            var result = QuestResult.Empty(account, gained);
            // Replaces the list with a single doll, whose first panel is the one read below.
            result.CardResultList = [QuestGrowth.RaiseDoll(account, doll, gained, gained)];
            return result.ToView<Downlink_Battle_QuestResultData>();
        });

        new QuestGageAnimPopup(result).Show(() => { });
        var popup = player.Finds<QuestGageAnimPopup>();
        int Gauge(string name) => popup.Bind<GageAnimWidget>($"mcPopupWin/{name}/mcExpGauge").CurrentFrame;
        // The frames move while the gauges fill, so they are read only after the doll's animation
        // has ended.
        player.WaitsUntil(() => !popup.Bind<DollGageAnimWidget>("mcPopupWin/mcPinoStatus00").isPlayGage);
        player.Picture("gauges");

        Assert.Equal(
            (rankGauge, levelGauge, closenessGauge),
            (Gauge("mcPlayerStatus/mcExp"), Gauge("mcPinoStatus00/mcExp"), Gauge("mcPinoStatus00/mcCloseness"))
        );
    }

    [Fact]
    public void ASynopsisRemindsOnlyOfAStoryThatWasTold()
    {
        using var player = Player.Start();
        // One panel serves for the three checks. It shows the button first, so the later calls
        // also prove that SetView hides it again.
        var panel = new MemoryQuestPanelWidget();
        Assert.True(Offers(Battle, isNew: false));
        Assert.False(Offers(Battle, isNew: true));
        Assert.False(Offers(SampleWorld.Tables.All<Quest>().First(quest => quest.Title == "木綿の畑の探索").Id, isNew: false));

        // Sets the two flags by hand, so the answer depends only on the kind of quest and on
        // whether it is new. The search quest is refused a synopsis although it is neither locked
        // nor new.
        bool Offers(int quest, bool isNew)
        {
            var story = player.Server.With(account => QuestRecords.Story(account, account.World.FindQuest(quest)!));
            story.IsUnLock = 1;
            story.NewFlag = isNew ? 1 : 0;
            panel.SetView(story.ToView<StoryData>());
            return panel.Bind<Vantrel.Gui.ButtonWidget>("mcSynopsisBtn").IsVisible;
        }
    }

    [Fact]
    public void TheSceneOfAResultIsNoDeadEndWithoutABattle()
    {
        using var player = Player.Start("ready");
        // Enters the result scene directly, with no battle before it. Its window must still appear
        // and closing it must lead to the quest menu.
        CommonUtility.GoTo(MenuQuestResult.SceneName);
        player.Tap("閉じる");
        player.Reaches(MenuQuest.SceneName);
    }

    [Fact]
    public void RefusalsAndShortagesLeaveEveryScreenUsable()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.Strong().Holds("weekKey*1"));
        player.ToTheIsland();
        player.Tap("mcWeekBtn");
        player.ReadsTheGuide();
        player.Tap("mcMonday/mcBtn");
        // The key is taken away on the server while the window that offers it is open, so the game
        // learns of it only from the refusal. With the key given back, the same button must work
        // without leaving the window.
        player.Server.With(account => account.Holds("weekKey*0"));
        player.Tap("解放する");
        player.ReadsTheRefusal("不足");
        player.Server.With(account => account.Holds("weekKey*1"));
        player.Tap("解放する");
        player.Sees("txtWeekName", "月曜日クエスト");

        player.Tap("紅の稽古場　初級");
        player.Tap("決定");
        player.Sees("出発");
        player.Tap(QuestSteps.FirstHelper);
        // A key opens Monday for 6 hours, so 7 hours later the departure is refused. Setting index
        // 1, Monday, to an hour from now lets the same window try again.
        player.LetPass(TimeSpan.FromHours(7));
        player.Tap("出発");
        player.ReadsTheRefusal("閉じています");
        player.Server.With(account => account.Get<WeekDays>().Unlocked[1] = account.Clock.Now.AddHours(1));
        player.Tap("出発");
        // Closes the battle on the server once it has begun in the game, so its report finds none
        // in progress. The AP is spent in the meantime, which prepares the shortage met after the
        // return.
        player.WinsTheBattle(beforeTheReport: () => player.Server.With(account => account.Get<OpenBattle>().Close()));
        player.Server.With(account => account.Get<Ap>().Spend(account.Get<Ap>().Value));
        player.ReadsTheRefusal("進行中のバトルがありません");

        player.Reaches("MenuQuest");
        // The refused battle must not be kept for resuming, or the next start would lead back into
        // it.
        Assert.False(QuestEntry.CanResume);
        player.Tap("紅の稽古場　初級");
        player.Finds<PopupRecoveryItemWidet>();
        player.Picture("no AP");
        player.Escape();
        // Half an hour restores enough AP for this quest, and still falls within the hour for
        // which Monday was opened.
        player.LetPass(TimeSpan.FromMinutes(30));
        player.Tap("紅の稽古場　初級");
        player.Tap("決定");
    }

    [Fact]
    public void ATapAndTheBackKeyInOneFrameCloseOnePopupAndARefusedFollowCanBeAskedAgain()
    {
        using var player = Player.Start("ready");
        // No follows are left, so the helper is a stranger and the question about following comes
        // up; one missing point of experience brings the level popup.
        player.Server.With(account =>
        {
            account.Strong().Realm.Get<Follows>().All.Clear();
            account.Player.Exp = account.Player.LevelRow.Exp - 1;
        });
        player.ToTheNextBattle();
        player.Tap("mcQuestPnlBase");
        player.Tap("決定");
        player.Tap("mcAttributeBtn01");
        player.Tap(QuestSteps.FirstHelper);
        player.Tap("出発");
        // Done after the departure, when the offered helpers are fixed and can be left out of the
        // new friendships.
        player.Server.With(MakeFriendsOfOthers);
        player.WinsTheBattle();
        player.SkipsStoriesUntil(sight => sight.Showing("ドロップアイテム").Any(), within: 600);
        player.Tap("閉じる");
        player.Sees("初回クリア報酬");
        player.Idles(2);

        var middle = Sight.ToPixel(new Vector2(320, 600));
        // Press and release are sent by hand so that the release falls into the same frame as the
        // back key. If both counted, the window about the missions would be closed unseen.
        App.Input.Press(middle);
        player.Idles(0.1f);
        App.Input.Release(middle);
        player.Press(Key.Escape, atOnce: true);
        player.Sees("ミッションコンプリート報酬");
        foreach (string next in new[] { "RESULT", "APの最大値", "アカネのピノストーリー", "フォローしますか" })
        {
            player.Escape();
            player.Sees(next);
        }
        // The list of friends is full, yet the helper can still be followed, because friends on
        // both sides do not use up the places for one-sided follows.
        player.Sees("Txt_Win01", "30/30");

        // Two calls are refused in turn: first the friend list when the popup is shown anew, then
        // the follow itself. After each refusal the popup must still take the next tap.
        player.IsRefusedOnce(Calls.GetFriendList);
        player.Finds<FollowUserPopup>().Show(onClosed: () => { });
        player.ReadsTheRefusal(Player.Refusal);
        player.IsRefusedOnce(Calls.Follow);
        player.Tap("はい");
        player.ReadsTheRefusal(Player.Refusal);
        player.Tap("はい");
        player.Sees("フォローしました。");

        // They leave room for those who do not follow him.
        static void MakeFriendsOfOthers(ServerAccount account)
        {
            // Leaves out the player and the helpers offered to him, so the helper in the battle
            // remains a stranger who can be followed.
            var strangers = account.Realm.Accounts.Where(other =>
                other != account && !account.Get<Helpers>().Offered.Contains(other.UserId)
            );
            foreach (var other in strangers.Take(Follows.Limit))
            {
                // A friendship is two follows, one in each direction; one alone would count as
                // one-sided.
                account.Realm.Get<Follows>().Add(account.UserId, other.UserId);
                account.Realm.Get<Follows>().Add(other.UserId, account.UserId);
            }
        }
    }

    [Fact]
    public void ARefusedVoyageLeavesTheOldIslandAndTheMapUsable()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.SkipTo(101020101));
        player.ToTheIsland();
        player.Tap("mcWorldBtn");
        player.Drag(new Vector2(100, 800), new Vector2(600, 800));
        // Refuses only the next request for an island, the one the tap on the map sends. The game
        // must stay on the old island, and the same journey must succeed at the second try.
        player.IsRefusedOnce(Calls.GetIslandTop);
        player.Tap("こもれび島");
        player.ReadsTheRefusal(Player.Refusal);
        player.Escape();
        player.Sees("歯車の港");

        player.Tap("mcWorldBtn");
        player.Drag(new Vector2(100, 800), new Vector2(600, 800));
        player.Tap("こもれび島");
        player.Sees("txtQuest", "木綿の畑の探索");
    }

    [Fact]
    public void ApIsRefilledByAnItemAndByGemsAndAllStandsAfterARestart()
    {
        using var player = Player.Start("ready");
        int MissionsCounted() => player.Server.With(account => account.Get<Missions>().Counts.Values.Sum());
        // Empties the AP on the server and refreshes the header so that the game knows of it. The
        // tap on the quest then opens the remedies instead of the choice of team, and the button
        // is picked by the remedy it stands beside.
        void RunsOutAndRefillsWith(string remedy)
        {
            player.Server.With(account => account.Get<Ap>().Spend(account.Get<Ap>().Value));
            Bars.Refresh();
            player.Tap("紅の稽古場　初級");
            player.Picture("remedies");
            player.Tap("使う", beside: remedy);
            player.Picture("question");
            player.Tap("はい");
            player.Sees("APを回復しました");
            player.Picture("refilled");
            player.Tap("閉じる");
        }

        player.Server.With(account => account.Strong().Player.Seen = Guide.All);
        player.KillAndRestart();
        player.ToTheIsland();
        player.Tap("mcWeekBtn");
        player.Tap("mcMonday/mcBtn");
        player.Tap("解放する");
        RunsOutAndRefillsWith("元気ソーダ");
        RunsOutAndRefillsWith("アップルジェム5個");
        // Counted after both refills, so that growth seen at the end comes from the quest and not
        // from them.
        int counted = MissionsCounted();
        player.Plays("紅の稽古場　初級");
        // A game that ends before the list is open again opens it after the restart.
        player.Sees("txtWeekName", "月曜日クエスト");
        int ap = player.Server.With(account => account.Get<Ap>().Value);

        player.KillAndRestart();
        player.ToTheIsland();
        // One point more is allowed, as AP may recover while the game restarts.
        Assert.InRange(Bars.Header.GetCurrentAp(), ap, ap + 1);
        // Of the 6 hours opened by the key, 2 pass here, leaving just under 4. The prefix 03:5
        // accepts 03:50 to 03:59, which leaves time for the battle and the restart.
        player.LetPass(TimeSpan.FromHours(2));
        player.Tap("mcWeekBtn");
        player.Tap("mcMonday/mcBtn");
        Assert.StartsWith("03:5", player.Reads("txtCounts"));
        player.Sees("mcClearedRewardItemMask");
        player.SeesNo("「紅の稽古場　初級」を");
        Assert.True(MissionsCounted() > counted);
    }

    [Fact]
    public void AStoryWithoutItsScriptIsReportedAndTheIslandComesBack()
    {
        using var player = Player.Start("ready");
        player.Server.With(account => account.SkipTo(Tale, Boss));
        player.ToTheIsland();
        // Announced before the tap, because the error is expected and would otherwise count
        // against the walk.
        player.Provokes("script of a story is missing");
        player.Tap("mcQuestPnlBase");
        // Takes the place of whatever the tap has stored for the story, so it must come after the
        // tap. It holds no script but still names the next scene, which gives the game a way back.
        // The title at the end belongs to the next quest: the tale counts as read.
        var lost = Adventure.AdventureInitializeData.CreateAdventureInitializeData(null, 0);
        lost.NextSceneName = MenuQuest.SceneName;
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.AdventureInitializeData, lost);
        player.Sees("txtQuest", "灯台の火竜");
    }

    [Fact]
    public void AGlideLosesTheSameInEveryFrameAndStopsAtTheBorder()
    {
        using var player = Player.Start("ready");
        var slider = new SliderWidget { Position = new(-100, 0) };
        // The speed drops by 10 in each frame: 25, 15, 5, then nothing. The slider moves against
        // the sign of this value, so at 60 frames a second it would end at -100 - 45/60 = -100.75.
        slider.OnFlick(new(25, 0, 0), Vector3.Zero);
        player.Idles(1);
        Assert.Equal(-100 - (25 + 15 + 5) * App.Clock.Delta, slider.Position.X, 0.01f);

        // The second argument drives the slider to the right, far enough to overshoot. It must
        // come to rest exactly on the border at 0.
        slider.OnFlick(Vector3.Zero, new(600, 0, 0));
        player.Idles(3);
        Assert.Equal(Vector2.Zero, slider.Position);
    }

    [Fact]
    public void TheTutorialLeadsThroughItsBattles()
    {
        using var player = Player.Start("ready");
        // Sets the tutorial's step on the server and restarts, since the game takes up its step at
        // the start. SkipTo is called before it, so the restart finds the fitting quest too.
        void StandAt(ETutorialProgress progress)
        {
            player.Server.With(account => account.Strong().Player.Progress = (int)progress);
            player.KillAndRestart();
        }

        player.Server.With(account => account.SkipTo(Battle));
        StandAt(ETutorialProgress.TU010);
        player.Picture("welcome");
        player.Tap("mcTouchEvent");
        // During this step the map is locked, so the player can only follow the pointer to the
        // first quest.
        player.CannotTap("mcWorldBtn");
        player.Picture("first quest");
        player.Tap("mcQuestPnlBase");
        player.WinsTheBattle();
        // The first battle returns to the main menu and moves the tutorial from TU010 to TU030;
        // the second, with team and helper explained, returns to the quest menu and moves it from
        // TU120 to TU140.
        player.LeavesTheResult("MenuMain");
        Assert.Equal(ETutorialProgress.TU030, TutorialProgressUtility.GetProgress());

        player.Server.With(account => account.SkipTo(101020102));
        StandAt(ETutorialProgress.TU120);
        player.Tap("mcQuestPnlBase");
        player.Picture("team");
        player.Tap("決定");
        player.Sees("助っ人のピノがひとり");
        player.Picture("helper");
        player.Tap(QuestSteps.FirstHelper);
        player.Picture("advance");
        player.Tap("出発");
        player.WinsTheBattle();
        player.LeavesTheResult("MenuQuest");
        Assert.Equal(ETutorialProgress.TU140, TutorialProgressUtility.GetProgress());
        player.Sees("次のクエストをタップ");
    }
}
