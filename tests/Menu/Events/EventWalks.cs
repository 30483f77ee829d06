/*
 * Walks a player through the event's screens and the limited missions of the real client, served
 * by a sample server. A walk starts a player, taps widgets by name or by shown text, waits for
 * what should appear and keeps pictures of some screens. Server state is set directly where
 * playing towards it would take too long, and time is moved on to cross the event's dates while a
 * screen is open. Refusals, lost answers and made-up answers are set before the tap that meets
 * them, so these lines must stay in order.
 */
using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Tests.Net;

namespace Vantrel.Tests.Menu;

/// <summary>The event's scene in its three periods, and the limited-time missions.</summary>
public class EventWalks
{
    private const string Scene = EventRelease.SceneName;
    /// <summary>
    /// These are widget names, whereas Easy and Hard below are texts shown on the screen. Tap and
    /// Sees are given both kinds.
    /// </summary>
    private const string Quests = "mcTitleBtn00";
    private const string Missions = "mcTitleBtn01";
    private const string Calendar = "mcTitleBtn02";
    private const string Exchange = "mcTitleBtn03";
    private const string Easy = "消えたちょうちん";
    private const string Hard = "宵闇の参道";
    private const string Update = "更新があります。";
    private const int Opening = 800040001;
    private const int Taps = 80;

    /// <summary>At home on a day of the first round, with the opening story behind him.</summary>
    private static Player Begin(int daysLater = 0)
    {
        var player = Player.Start();
        // Without this the top would begin by playing the opening story, which is still due for a
        // new player, and the walks could not reach the buttons.
        player.Server.With(account => account.Get<QuestProgress>().Clear(Opening, []));
        if (daysLater == 0)
            return player;
        // After the jump the client is started anew, so the walk begins with data of the later day
        // and not with a home loaded before it.
        player.LetPass(TimeSpan.FromDays(daysLater));
        player.KillAndRestart();
        return player;
    }

    /// <summary>
    /// Goes straight to the event without the banner, which is gone once the exchange has closed.
    /// The exchange button is awaited because the top shows it in all three periods.
    /// </summary>
    private static void Enters(Player player)
    {
        Destination.To(DestinationType.ReleaseEvent_Top);
        player.Reaches(Scene);
        player.Sees(Exchange);
    }

    /// <summary>
    /// Needs the list of prizes to be open and ends with the notice closed, so trades can follow
    /// one another. A prize that starts a story leaves that story for the caller to skip.
    /// </summary>
    private static void Trades(Player player, string prize)
    {
        player.ScrollTo(prize);
        player.Tap(prize);
        player.Tap("交換");
        player.Sees("交換しました。");
        player.Tap("mcEnterBtn");
    }

    /// <summary>From now on the call gets an answer that the sample server would never give.</summary>
    private static void IsTold(Player player, ApiCall call, BinarizedDataGenerator data)
    {
        byte[] body = NetGame.Envelope(player.Server.Realm.Clock.Now, appMinVersion: "", assetMinVersion: "", data: data);
        var answer = NetGame.Answer(200, body);
        // Keeps the handler that was there before, and calls to other paths go on to it. Several
        // made-up answers can therefore stand at once, as with the top and the exchange. The body
        // is built once, and later calls to the same path get it again.
        var usual = player.Server.Fault;
        player.Server.Fault = (context, serve) =>
            (context.Request.Path.Value!.EndsWith(call.Path) ? answer : usual)(context, serve);
    }

    /// <summary>
    /// A top that is running now and ends in a day. The two end dates are equal, so no time is left
    /// for the exchange after the end; counts and story keep their defaults until a walk sets them.
    /// </summary>
    private static EventReleaseTopInfoGenerator RunningTop(Player player)
    {
        var now = player.Server.Realm.Clock.Now;
        return new()
        {
            EventStartDate = now,
            EventEndDate = now.AddDays(1),
            EventEndingEndDate = now.AddDays(1),
        };
    }

    private static int BadgeOf(Widget holder) => holder.Bind<BadgeWidget>("mcBadge").CurrentBadgeCount;

    [Fact]
    public void FromTheBannerThroughAQuestToMissionsCalendarAndHelp()
    {
        // Starts without Begin because the opening story itself belongs to this walk.
        using var player = Player.Start();
        player.IsAtHome();
        player.Picture("home");
        player.Tap("mcBannerBase");
        player.ReadsOnTo("わたしはアイネ");
        player.Picture("opening");
        player.SkipsStory();
        player.Sees("txtPeriod", "1/6 0:00 ～ 1/24 0:00");
        // The 8 agrees with a fresh day's five easy and three hard challenges.
        player.Sees("txtCount01", "8");
        player.Idles(2);
        player.Picture("top");

        // The hard tab is chosen while the answer with the quests is still held back. The callback
        // is called directly for this, as a tap made by the walk might wait. When the answer
        // comes, the list has to show the hard quests.
        player.DelayAnswer(2, "getQuestInfo");
        player.Tap(Quests);
        player.Finds<EventReleaseQuestPopup>().Bind<FrameImage>("mcQuestListWin/mcQuestBtnB").OnMouseClickCallback!(null!);
        player.Sees(Hard);
        player.Sees("txtPlayerName", "ヒューゴ");
        player.Picture("quests");
        player.Tap("mcMissionBtn", beside: Hard);
        player.Sees("コンティニューせず");
        player.Escape();
        player.Tap(Hard);
        player.SetsOut();
        player.WinsTheBattle();
        player.SkipsStoriesUntil(sight => sight.Showing("ドロップアイテム").Any(), within: 600);
        player.Sees("txtItemCounts", "55");
        player.Picture("medals");
        player.LeavesTheResult(Scene);
        player.Sees("迷い火の森");
        // Leaving the result leads back to the event with the quest list open and renewed: one of
        // three hard challenges is used.
        player.Sees("今日はあと 2 回");
        player.SeesNo("mcFooter");
        player.Escape();
        player.SeesNo("txtPlayerName");

        var top = player.Finds<EventReleaseTop>();
        Assert.Equal(1, BadgeOf(top));
        player.Tap(Missions);
        player.Sees("お祭りへようこそ");
        player.Picture("missions");
        // The first request to receive is refused, and the mission must remain to be received on
        // its own afterwards. The wording for receiving several at once may not appear for a
        // single one.
        player.IsRefusedOnce(Calls.ReceiveEventReleaseMissionReward);
        player.Tap("一括受取");
        player.ReadsTheRefusal(Player.Refusal);
        player.Tap("受取");
        player.Sees("[星あかりメダル]を獲得しました。");
        player.Escape();
        player.SeesNo("まとめて");
        player.Escape();
        // This is the same top that showed 1 before, so the badge has to be renewed in place when
        // the popup closes.
        Assert.Equal(0, BadgeOf(top));

        player.Tap(Calendar);
        player.Sees("受取済");
        player.Picture("calendar");
        // Scrolled to the tenth day, the first day's mark is out of sight. A mark seen here would
        // belong to a day not yet earned.
        player.ScrollTo("10日目");
        player.SeesNo("受取済");
        player.Escape();

        player.Tap("mcHelpBtn");
        player.Sees("灯りのない祭り");
        player.SeesNo("第一幕");
        player.Picture("help");
        player.Tap("mcHelpBanner");
        player.Sees("1日5回");
        player.Escape();
        player.Tap("序幕　灯りのない祭り");
        player.ReadsOnTo("りんごあめ");
        player.Picture("replay");
        player.SkipsStory();
        player.Sees("イベントヘルプ");
        player.SeesNo("mcFooter");
        player.Escape();
        player.Tap("Bannerposition");
        player.Reaches("MenuGacha");
    }

    [Fact]
    public void PrizesAreTradedOnceThroughRefusalsLostAnswersAndARestart()
    {
        using var player = Begin();
        Enters(player);
        player.Tap(Exchange);
        player.Sees("アイネ");
        player.Picture("exchange");
        player.Tap("アイネ");
        // This is what would remain after the trade, not the price: the top shows the same 1000
        // once the doll is bought.
        player.Sees("txtCounts02", "1000");
        player.Picture("question");
        player.IsRefusedOnce(Calls.EventExchange);
        player.Tap("交換");
        player.ReadsTheRefusal(Player.Refusal);
        player.Tap("アイネ");
        // The trade reaches the server but its answer is lost, and the retry sends it again. One
        // doll and 1000 medals left show that it was carried out once.
        player.LoseAnswer("exchange");
        player.Tap("交換");
        player.Tap("リトライ");
        player.Sees("アイネを1個\n交換しました。");
        player.Escape();
        player.ReadsOnTo("真夜中の鐘");
        player.Picture("encounter");
        player.SkipsStory();
        player.Sees("txtCount02", "1000");
        player.SeesNo("mcFooter");
        // The story covers the event's field, so all roots of that scene have to be active again
        // when it ends.
        Assert.All(App.Scenes.Get(EventRelease.OpenFieldSceneName)!.Roots, root => Assert.True(root.ActiveSelf));

        player.Tap(Exchange);
        Trades(player, "星まつりの夜");
        // This prize makes the client ask for its stamp sets, and the walk waits for that call
        // before it goes on.
        player.WaitsUntil(() => player.Sent("getUnlockStampSetList") > 0);
        player.ScrollTo("ガチャチケット");
        player.Tap("ガチャチケット");
        player.Sees("txtCounts02", "400");
        // Two clicks within one frame may buy one ticket only. The player holds 600 medals and a
        // ticket costs 200, so 400 must be left; the second ticket, bought on purpose, leaves 200
        // and no stock.
        player.ClicksTwiceInAFrame("Btn_Double00/mcGreenBtn");
        player.Tap("mcEnterBtn");
        player.Sees("mcPayItemStatus/txtCount", "400");
        Trades(player, "ガチャチケット");
        player.KillAndRestart();
        Enters(player);
        player.Sees("txtCount02", "200");
        player.Tap(Exchange);
        player.Sees("SOLD OUT");
        player.Picture("sold out");
        player.ScrollTo("ガチャチケット");
        player.Sees("txtCount01", "0/2", beside: "ガチャチケット");
        Assert.Equal((1, 0), (player.Owns("doll:1017"), player.Owns("star:1017")));
    }

    [Fact]
    public void AResumedBattleFindsItsListAndAnAbandonedOneLeadsNoOtherQuestThere()
    {
        using var player = Begin();
        // Expects the quest list to be open on its hard tab. It waits for CanResume before the
        // kill, because until then there would be no battle to offer on the next start.
        void IsKilledInABattle()
        {
            player.Tap(Hard);
            player.SetsOut();
            player.WaitsUntil(() => QuestEntry.CanResume);
            player.KillAndRestart();
        }
        player.Server.With(account => account.Strong().Get<Ap>().Add(50));
        Enters(player);
        player.Tap(Quests);
        player.Tap("mcQuestBtnB");
        IsKilledInABattle();
        player.Tap("再開する");
        player.WinsTheBattle();
        player.LeavesTheResult(Scene);
        // The resumed battle must remember where it came from: its result leads back to the event
        // and its list, which the next kill then starts from.
        player.Sees("今日はあと 2 回");

        IsKilledInABattle();
        player.Tap("あきらめる");
        // After the abandoned battle an ordinary quest is played from the island, so that a
        // remembered way back to the event would show itself.
        player.Tap(HomeSteps.Yes);
        player.ToTheIsland();
        player.Tap("mcClearBtn");
        player.Plays("はじめての舞台");
        // Two hard battles were begun, the abandoned one included, so one more uses up the day's
        // three. With the AP emptied too, the easy quest offers recovery, while the hard one names
        // the missing challenges and not the AP.
        player.Server.With(account => account.Get<Festivities>().Attended[4].Challenged[1]++);
        player.Server.With(account => account.Get<Ap>().Spend(account.Get<Ap>().Value));
        Enters(player);
        player.Tap(Quests);
        player.Tap(Easy);
        player.Finds<PopupRecoveryItemWidet>();
        player.Escape();
        player.Tap("mcQuestBtnB");
        player.Tap(Hard);
        player.Sees("挑戦回数が０になりました。");
    }

    [Fact]
    public void TheBossEndsTheTaleAlthoughTheEventEndsInHisBattle()
    {
        using var player = Begin();
        player.Server.With(account =>
        {
            // The boss opens only after the three hard quests before him, so these are cleared
            // directly on the server.
            foreach (int quest in new[] { 800040201, 800040202, 800040203 })
                account.Strong().Get<QuestProgress>().Clear(quest, []);
        });
        Enters(player);
        player.Tap(Quests);
        player.Tap("mcQuestBtnB");
        player.ScrollTo("灯喰いのヨイヤミ");
        player.Tap("灯喰いのヨイヤミ");
        player.Tap("決定");
        player.Sees("出発");
        player.Tap(QuestSteps.FirstHelper);
        player.Tap("出発");
        player.ReadsOnTo("ぼくの灯りだ");
        player.WinsTheBattle(beforeTheReport: () => player.WaitsUntil(() => QuestEntry.CanResume));
        // Eighteen days take the clock past the event's end before the result is looked at. The
        // result and the closing story still have to come, and only then is the player told of the
        // end and led home.
        player.Server.Pass(TimeSpan.FromDays(18));
        player.Sees("灯喰いのヨイヤミ", within: 600);
        player.Idles(2.5f);
        player.Picture("boss", atOnce: true);
        player.LeavesTheResult("SceneStoryAdventure");
        player.ReadsOnTo("大きなくしゃみ");
        player.SkipsStory();
        player.Sees("イベントは終了しました");
        player.Escape();
        player.Reaches("MenuMain");
    }

    [Fact]
    public void EachDateGivesWayToTheNextPeriodAndAtLastLeadsHome()
    {
        using var player = Begin(daysLater: 17);
        Enters(player);
        player.Tap(Calendar);
        // Two marks, from the first day and from day 17: the calendar counts visits, so the days
        // between leave no gap.
        player.WaitsUntil(() => new Sight().Texts.Count(text => text.Reads("受取済")) == 2);
        player.Escape();
        // Day 18 comes while the running top is still open. The next tap meets the change, and
        // after the notice the top returns in its ending form, where the exchange still works.
        player.LetPass(TimeSpan.FromDays(1));
        player.Tap(Quests);
        player.Sees(Update);
        player.Escape();
        player.Sees("イベントは終了しました");
        player.Idles(1);
        player.Picture("closed");
        player.Tap(Exchange);
        Trades(player, "アイネ");
        player.SkipsStory();
        player.Sees("txtCount02", "1000");
        // The field of the running event must be unloaded and not merely hidden, while the roots
        // of the closing field are active again after the doll's story.
        Assert.Equal(
            (true, null),
            (
                App.Scenes.Get(EventRelease.CloseFieldSceneName)!.Roots.All(root => root.ActiveSelf),
                App.Scenes.Get(EventRelease.OpenFieldSceneName)
            )
        );
        player.Tap("mcHomeBtn");
        player.IsAtHome();
        player.Picture("ended banner");
        player.Tap("mcBannerBase");
        player.Sees("イベントは終了しました");

        // Day 25, again with an old top on the screen. Now the notice leads home, and the banner
        // there no longer belongs to the event but opens the gacha.
        player.LetPass(TimeSpan.FromDays(7));
        player.Tap("mcHelpBtn");
        player.Sees(Update);
        player.Tap("mcEnterBtn");
        player.IsAtHome();
        player.Tap("mcBannerBase");
        player.Reaches("MenuGacha");
    }

    [Fact]
    public void ARefusedTopLeadsHomeAndAStoryThatCannotBeToldLeavesTheTop()
    {
        using var player = Player.Start();
        player.IsRefusedOnce(Calls.GetEventTop);
        Destination.To(DestinationType.ReleaseEvent_Top);
        player.ReadsTheRefusal(Player.Refusal);
        player.Reaches("MenuMain");

        // The top itself is answered this time and only the due story is refused, so the player
        // stays at the top with its buttons usable.
        player.IsRefusedOnce(Calls.GetInitializeData);
        Destination.To(DestinationType.ReleaseEvent_Top);
        player.ReadsTheRefusal(Player.Refusal);
        player.Sees(Quests);
        player.Escape();
        player.Reaches("MenuMain");

        var top = RunningTop(player);
        // No story has this id, so loading its script fails. Provokes announces the expected error
        // beforehand, and the top has to open all the same.
        top.StoryId = Opening + 50;
        IsTold(player, Calls.GetEventTop, top);
        player.Provokes("cannot be loaded");
        Enters(player);
        player.Tap("mcHomeBtn");
        player.Reaches("MenuMain");
    }

    [Fact]
    public void TheTopBearsAClosedGachaAHundredMissionsAndNoExchange()
    {
        using var player = Begin();
        var top = RunningTop(player);
        top.IsGachaClose = 1;
        // A count of three digits goes to a badge widget of its own, mcBadge3, and is shown in
        // full.
        top.MissionBadgeCount = 120;
        top.MedalCount = 77;
        IsTold(player, Calls.GetEventTop, top);
        IsTold(player, Calls.GetEventExchangeItemInfo, new EventReleaseExchangeInfoGenerator { ExchangeItemList = [] });
        Enters(player);
        player.Sees("mcBadge3/Txt", "120");
        player.CannotTap("Bannerposition");
        player.Picture("top");
        player.Tap(Exchange);
        player.Sees("交換できる景品はありません。");
        player.Picture("empty");
        player.Escape();
        player.Sees("txtCount02", "77");
        player.Escape();
        player.Reaches("MenuMain");
    }

    [Fact]
    public void AMissionLeadsToTheTopAndListsThatOutliveTheirDatesLetHimGo()
    {
        using var player = Begin();
        Enters(player);
        player.Tap(Missions);
        player.Tap("挑戦", beside: "お祭りへようこそ");
        // One call came from entering and the second from the mission's button, so the walk knows
        // that the top was loaded again before it taps on.
        player.WaitsUntil(() => player.Calls.Count(call => call == "eventRelease/getTop") == 2);
        player.Tap(Quests);
        player.Tap(Easy);
        player.Tap("決定");
        player.Sees("出発");
        player.Tap(QuestSteps.FirstHelper);
        // The event ends while the helper is being chosen, so the refusal meets three open popups.
        // Closing them must leave the top, not an outdated quest list.
        player.LetPass(TimeSpan.FromDays(18));
        player.Tap("出発");
        player.ReadsTheRefusal("このイベントは終了しました。");
        player.Picture("too late");
        for (int popups = 0; popups < 3; popups++)
            player.Escape();
        player.SeesNo<EventReleaseQuestPopup>();
        player.Tap(Exchange);
        player.Sees(Update);
        player.Escape();
        player.Sees("イベントは終了しました");

        player.Tap(Exchange);
        player.Tap("アイネ");
        // Seven days more reach day 25 with the question for a prize still open. The refused trade
        // also renews the list, which is now empty.
        player.LetPass(TimeSpan.FromDays(7));
        player.Tap("交換");
        player.ReadsTheRefusal("このイベントは終了しました。");
        player.Sees("交換できる景品はありません。");
        player.Escape();
        player.Escape();
        player.Reaches("MenuMain");
    }

    [Fact]
    public void LimitedMissionsAreReceivedAtHomeAndOnTheIslandAndTheEventsInTheirTab()
    {
        using var player = Begin();
        // Announces the cleared quest to the account without a battle. This readies the event's
        // mission, which is received further down in the event tab at home.
        player.ComesBackTo(account => account.Announce(Happened.QuestCleared, 800040101, 2));
        player.IsAtHome();
        Assert.Equal(2, HomeSteps.Badge("mcSpecialMission"));
        player.Tap("mcSpecialMission/mcMissionBtn");
        // The campaign counts for nine days, until 1/15, and pays for twelve, until 1/18. The sign
        // between the dates is a different character in the two texts, so they must be compared as
        // they stand.
        player.Sees("txtPeriod", "開催期間：1/6 0:00 ～ 1/15 0:00");
        player.Sees("txtChangePeriod", "受取期間：1/6 0:00 〜 1/18 0:00");
        player.Sees("挑戦");
        player.Picture("limited");
        player.Tap("受取", beside: "場数をふもう");
        player.Sees("獲得しました");
        player.Escape();
        player.Escape();
        Assert.Equal(1, HomeSteps.Badge("mcSpecialMission"));

        // Marks the guides as seen, so that none stands before the mission button after the
        // restart.
        player.Server.With(account => account.Player.Seen = Guide.All);
        player.KillAndRestart();
        player.IsAtHome();
        player.Tap("mcMission/mcMissionBtn");
        player.Tap("イベント");
        player.Tap("受取", beside: "お祭りへようこそ");
        player.Sees("獲得しました");
        player.Escape();
        player.SeesNo("お祭りへようこそ");
        player.Tap("デイリー");
        player.Sees("今日も開幕");
        player.Escape();
        player.SeesBadgesCountTheirLists();

        player.ToTheIsland();
        // After nine days nothing can be attempted any more, so the buttons leading to quests are
        // gone, but finished missions still pay. Three days later opening the popup only brings
        // the notice, and the button vanishes with it.
        player.LetPass(TimeSpan.FromDays(9));
        player.Tap("mcSpecialMission/mcMissionBtn");
        player.Sees("強化週間、はじまる");
        player.SeesNo("挑戦");
        player.Tap("一括受取");
        player.Sees("まとめて");
        player.Escape();
        player.Escape();
        player.LetPass(TimeSpan.FromDays(3));
        player.Tap("mcSpecialMission/mcMissionBtn");
        player.Sees("期間限定ミッションは終了しました。");
        player.Tap("mcEnterBtn");
        player.SeesNo<LimitedMissionPopup>();
        player.SeesNo("mcSpecialMission");
    }

    /// <summary>
    /// Days 0, 20 and 26 fall in the three periods: running until day 18, exchange only until day
    /// 25, and closed until day 28.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    [InlineData(26)]
    public void TheTapperFindsNoFaultInAnyPeriod(int daysLater)
    {
        using var player = Begin(daysLater);
        // A fixed seed for each period makes the same taps come again when a run fails.
        var tapper = new Tapper(player, seed: 1 + daysLater);
        Enters(player);

        // Counting draws the whole sequence of taps. Reaching all 80 shows that none ended the run
        // early; the callback gives the tapper a way back into the event.
        Assert.Equal(Taps, tapper.StaysIn(Scene, () => Destination.To(DestinationType.ReleaseEvent_Top), Taps).Count());
    }
}
