/*
 * Walks through the arena: its top screen, ranking, match history, results, rewards and the way
 * into a battle. InTheArena is the common start, and Listed reads the clubs that the ranking
 * holds. Many tests move the clock with LetPass or delay an answer, then check that countdowns,
 * late answers and abandoned loads leave the right scene standing. Expected values mostly come
 * from the server's account or from text read earlier on another screen. In such tests the order
 * matters: a delay is set before the tap that makes the call, and a name is read before the tap
 * that leaves its screen.
 */
using Menu;
using Vantrel.Battle.Gvg;
using Vantrel.Records;
using Vantrel.Server.Menu;
using Vantrel.Tests.Battle;
using static Vantrel.Battle.BattleManager;

namespace Vantrel.Tests.Menu;

public class ArenaWalks
{
    /// <summary>
    /// The ranking's page call, used both to delay its answer and to count how often it was made.
    /// </summary>
    private const string RankingCall = "getAstroRankingData";

    [Fact]
    public void TheArenaTellsItsRulesAndLeadsToAnEarlierResultAndItsRewards()
    {
        using var player = Player.Start("veteran");
        player.Tap("mcAreaArena");
        player.Sees("mcMyTeamStatus/txtTeamName", player.Server.With(account => account.Club!.Name));
        player.Sees("出場する");
        player.Picture("open");
        player.Tap("mcBtnAstroMenu00");
        player.Picture("menu");
        foreach (var (entry, words) in new[] { ("アストロとは", "星のかけら"), ("ルール", "試合の流れ") })
        {
            player.Tap(entry);
            player.Sees(words);
            player.Picture("page");
            player.Escape();
        }
        player.Tap("対戦履歴");
        player.Sees("1/5の結果");
        // The other tab holds an earlier day's results, and the tab that is already open doesn't
        // take a tap.
        player.Tap("mcPopupTab12");
        player.Sees("1/3の結果");
        player.CannotTap("mcPopupTab12");
        player.Picture("history");
        // Read before the tap, because the history is gone once the result scene opens. The name
        // is then expected there as the enemy team and again as the club behind the emblem.
        string opponent = player.Reads("mc2ndGamePnl/TxtAstroName");
        player.Tap("mc2ndGamePnl");

        player.Reaches(MenuGvgResult.SceneName);
        player.Sees("mcEnemyTeamName/txtTeamName", opponent);
        Assert.Equal("0(-位)", player.Reads("mcGvgWin/txtScore00"));
        player.Picture("result");
        player.Tap("mcEnemyEmblem");
        player.Sees("txtClubName", opponent);
        player.Escape();
        player.Tap("mcBtnUnder01");
        player.Picture("members");
        player.Tap("mcRankingPanel0/mcPanel0");
        player.Sees("mcPopupProfile");
        player.Escape();
        player.Escape();
        player.Tap("mcBtnRanking");
        // The top of this ranking has to be the person whom the result names as its best. After
        // the left arrow the same holds for the support ranking.
        player.Sees("txtRankPlayer0", player.Reads("txtMVPname"));
        player.Picture("best");
        player.Tap("mcArrowL");
        player.Sees("サポート RANKING");
        player.Sees("txtRankPlayer0", player.Reads("txtSupportname"));
        foreach (string word in new[] { "総合", "味方", "敵" })
            player.Tap(word);
        player.Tap("mcArrowR");
        player.Tap("mcBtnIndividual");
        player.Tap("mcBtnRanking");
        player.Sees("ポイント RANKING");
        player.Tap("報酬");
        player.Picture("rewards");
        player.Tap("モールへ");
        player.Reaches(MenuMall.SceneName);
    }

    [Fact]
    public void TheRankingFetchesEachPageOnceAndDropsALateOne()
    {
        using var player = InTheArena();
        player.DelayAnswer(2, "getAstroResultWeeklyData");
        player.Tap("mcBtnDetail");
        player.WaitsUntil(() => Listed(player).Count > 0);
        Assert.All(Listed(player), club => Assert.Equal(6, club.ClubRank));
        player.Picture("ranking");

        player.Tap("mcPopupTab2");
        player.WaitsUntil(() => Listed(player).Count == 70);
        var list = player.Finds<ArenaRankingScroll>().ScrollArea;
        // Counted after the first 70 clubs have come, so that what follows measures further pages
        // alone.
        int asked = Asked();
        player.DelayAnswer(3, RankingCall);
        // The end of the list is reported twice while the answer is held back. The second report
        // must not fetch the same page again.
        list.OnScrollClampedLast!(list);
        list.OnScrollClampedLast!(list);
        player.WaitsUntil(() => Listed(player).Count > 70);
        // Orders must run 1, 2, 3 and so on, which shows a page that was added twice as well as
        // one that was left out.
        Assert.Equal(Enumerable.Range(1, Listed(player).Count), Listed(player).Select(club => club.ClubOrder));
        for (int pull = 0; pull < 3; pull++)
        {
            list.GotoPosition(float.MaxValue);
            player.Drag("mcScrollParent", Way.Up, 200);
            player.Idles(1);
        }
        // One call belongs to the doubled report above and one to the three pulls together, so
        // pulling on at the end asks for nothing more.
        Assert.Equal(asked + 2, Asked());

        // The answer for tab 1 is held back while the player moves on to his own club. Idling for
        // 5 lets it arrive, and the list must still hold clubs of his rank alone.
        player.DelayAnswer(3, RankingCall);
        player.Tap("mcPopupTab1");
        player.Tap("mcMyClubBtn");
        player.Idles(5);
        var (rank, order) = player.Server.With(account => (account.Club!.Rank, account.Club.Standing.Order));
        Assert.All(Listed(player), club => Assert.Equal(rank, club.ClubRank));
        // The list opens four places above his own club, but not before the first: order 10 starts
        // at 6, and order 3 starts at 1.
        Assert.Equal(Math.Max(1, order - 4), Listed(player)[0].ClubOrder);
        player.Sees("mcScrollParent/txtClubName", player.Server.With(account => account.Club!.Name));
        player.Picture("own");
        player.DelayAnswer(3, RankingCall);
        // Leaves while a page is still being fetched, so the closing of the screen meets an open
        // request.
        player.Tap("mcPopupTab2");
        player.Press(Key.Escape, atOnce: true);
        player.Idles(0.2f);
        Assert.InRange(App.Screen.FramesToPage, int.MinValue, 0);
        player.Escape();
        player.Reaches("MenuMain");

        int Asked() => player.Calls.Count(call => call.EndsWith(RankingCall));
    }

    [Fact]
    public void AResultOpensByItselfOnceAndTheSecondBattleCountsDownAndOpens()
    {
        using var player = Player.Start("veteran");
        player.Tap("mcAreaArena");
        player.Tap("出場する");
        player.Awaits(EStateType.BattleLoop, within: 100);
        player.LetPass(TimeSpan.FromSeconds(1185));
        player.Reaches("MenuClub", within: 120);
        CommonUtility.GoTo(MenuArena.SceneName);
        // Right after the battle the arena shows that the result is being totalled. Another 60
        // seconds later the same visit leads to the result by itself.
        player.Sees("集計中");
        player.Picture("totalling");
        player.Escape();
        player.Reaches("MenuMain");

        player.LetPass(TimeSpan.FromSeconds(60));
        CommonUtility.GoTo(MenuArena.SceneName);
        player.Reaches(MenuGvgResult.SceneName);
        player.Picture("result");
        player.Tap("報酬");
        player.Sees("参加報酬");
        player.Picture("rewards");
        player.Escape();
        player.Tap("アストロへ");
        // This time the arena stays open, since the result has been seen. It counts down to the
        // second battle and then offers it without a new visit.
        player.Reaches(MenuArena.SceneName);
        player.Sees("開始まで");
        player.Picture("waiting");
        player.Sees("出場する", within: 130);
        player.Sees("第2試合");
    }

    [Fact]
    public void ACountdownMayEndJustAsHeLeaves()
    {
        using var player = InTheArena();
        player.Escape();
        // Steps in hundredths of a second until the arena's manager is gone, at most 100 times.
        // Time then jumps at that very moment, so a countdown that is still running would end with
        // its screen already taken down.
        for (int frames = 0; frames < 100 && ServiceLocator.Get<ArenaManeger>() != null; frames++)
            player.Idles(0.01f, isNoted: false);
        player.LetPass(TimeSpan.FromMinutes(21));
        player.Reaches("MenuMain");
    }

    [Fact]
    public void ABattleThatNobodyHasEnteredStaysOpenHoweverLongHeWaits()
    {
        using var player = InTheArena();
        var left = TimeSpan.Parse(player.Reads("txtGameTime"));
        player.LetPass(TimeSpan.FromMinutes(21));
        player.Idles(2);
        // The clock on the screen must have fallen by the 21 minutes. The extra 0.2, which is 12
        // seconds, leaves room for the time that the test itself takes.
        Assert.InRange((left - TimeSpan.Parse(player.Reads("txtGameTime"))).TotalMinutes, 21, 21.2);
        player.Tap("出場する");
        player.Reaches("SceneGvgBattle");
    }

    [Fact]
    public void TwoPeopleFightEachOtherReadOneResultFromTheirSidesAndSpendTheirMedals()
    {
        using var anna = Player.Start("veteran");
        // The second player is started from the first. Time is moved through anna alone, and both
        // restart afterwards, so they meet in the same battle.
        using var ben = anna.StartAnother();
        Player[] both = [anna, ben];
        Assert.NotEqual(anna.Reads("txtPlayerName"), ben.Reads("txtPlayerName"));
        anna.LetPass(TimeSpan.FromHours(13));
        foreach (var one in both)
        {
            one.KillAndRestart();
            one.Tap("mcAreaArena");
            one.Tap("出場する");
            one.Reaches("SceneGvgBattle");
        }
        // Both leave in the middle of the battle, which has to come to a result without them.
        foreach (var one in both)
            one.KillAndRestart();
        anna.LetPass(TimeSpan.FromMinutes(25));
        var scores = Array.ConvertAll(
            both,
            one =>
            {
                one.Tap("mcAreaArena");
                one.Sees("あなたの成績");
                one.Picture("result");
                return (Own: one.Reads("mcScoreAlly/score"), Other: one.Reads("mcScoreEnemy/score"));
            }
        );
        // The scores are compared crosswise: if anna reads 120 to 90, ben has to read 90 to 120.
        Assert.Equal((scores[0].Own, scores[0].Other), (scores[1].Other, scores[1].Own));
        // Index 0 is anna, chosen when her own score is the smaller one, so the loser's screen is
        // the one that must say LOSE.
        both[int.Parse(scores[0].Own) < int.Parse(scores[0].Other) ? 0 : 1].Sees("LOSE");

        // Each word is a button that leads one step further, from the rewards through the mall to
        // the confirmed exchange.
        foreach (string step in new[] { "報酬", "モールへ", "交換所", "アストロメダルで交換", "虹の歯車", "交換" })
            anna.Tap(step);
        anna.Sees("交換しました");
    }

    [Fact]
    public void BeforeTheSeasonAnOpenBattleIsNotOffered()
    {
        using var player = InTheArena();
        var today = player.Server.With(ArenaCalls.Today);
        today.IsComingSoon = 1;
        var shown = player.Finds<MenuArenaTop>();
        var top = new MenuArenaTop();
        // The top already on screen is hidden and a second one gets the changed data, so the
        // checks for missing widgets aren't disturbed by the first.
        shown.IsVisible = false;
        shown.Parent!.AddChild(top);
        top.SetResponse(today.ToView<AstroInfoData>());
        player.Sees("COMING SOON");
        player.SeesNo("mcGamePnlPosition00");
        player.SeesNo("出場する");
        player.Picture("soon");
    }

    [Fact]
    public void ANewClubHasNoHistoryYet()
    {
        using var player = Player.Start("veteran");
        // Takes the settled matches away before the arena is opened, so the history comes back
        // empty. The ranking must still work.
        player.Server.With(account => Vantrel.Server.Menu.League.Of(account.Realm).Fixtures.RemoveAll(past => past.IsSettled));
        foreach (string step in new[] { "mcAreaArena", "mcBtnAstroMenu00", "対戦履歴" })
            player.Tap(step);
        player.Sees("まだ対戦の記録がありません。");
        player.SeesNo("mc1stGamePnl");
        player.Picture("empty");
        player.Tap("ランキング");
        player.Sees("txtClubName");
    }

    /// <summary>
    /// Null enters the result scene without having chosen a match, which leads back without a
    /// message. The number belongs to no match, so a message has to be closed first.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("99999")]
    public void AResultThatCannotBeShownReturnsToTheArena(string? gameId)
    {
        using var player = Player.Start("veteran");
        if (gameId == null)
            CommonUtility.GoTo(MenuGvgResult.SceneName);
        else
        {
            MenuGvgUtil.MoveToGvgResult(int.Parse(gameId));
            player.Sees("その試合の結果はありません。");
            player.Tap("閉じる");
        }
        player.Reaches(MenuArena.SceneName);
        player.Sees("出場する");
    }

    [Fact]
    public void AnAnswerThatComesAfterTheBackKeyChangesNothing()
    {
        using var player = Player.Start("veteran");
        player.DelayAnswer(6, "getAstroInfoData");
        player.Tap("mcAreaArena");
        // Waits until the call has gone out, since leaving earlier would test nothing. The player
        // leaves after 3 of the 6, and the later idling lets the answer arrive in the main menu.
        player.WaitsUntil(() => player.Calls.Any(call => call.EndsWith("getAstroInfoData")));
        player.Idles(3);
        player.Press(Key.Escape, atOnce: true);
        player.Reaches("MenuMain");
        player.Idles(6);
        player.SeesNo<MenuArenaTop>();
        Assert.Null(ServiceLocator.Get<GvgBattlePreloader>());
    }

    [Fact]
    public void LeavingDuringThePreloadLetsGoOfItAndTheNextVisitLeadsIntoTheBattle()
    {
        using var player = Player.Start("veteran");
        CommonUtility.GoTo(MenuArena.SceneName);
        player.WaitsUntil(() => ServiceLocator.Get<GvgBattlePreloader>() != null);
        bool isLoaded = false;
        // Subscribes while the preloader can still be reached. The check below makes sure that
        // loading hasn't finished yet, so the player really leaves in the middle of it.
        ServiceLocator.Require<GvgBattlePreloader>().OnLoadingFinishedCallback += () => isLoaded = true;
        Assert.False(isLoaded);
        CommonUtility.GoTo("MenuMain");
        player.WaitsUntil(() => isLoaded);
        player.Reaches("MenuMain");
        // The load runs to its end after the scene is left, but the preloader must no longer be
        // registered. The next visit then has to prepare the battle anew.
        Assert.Null(ServiceLocator.Get<GvgBattlePreloader>());

        player.Tap("mcAreaArena");
        player.Tap("出場する");
        player.Reaches("SceneGvgBattle");
    }

    /// <summary>
    /// When both battles have status 4, the second is shown. A first battle at 4 is shown while the
    /// second is at 2, but not when the second is at 5. With 5 and 3 there is nothing to show.
    /// </summary>
    [Theory]
    [InlineData(4, 5, null)]
    [InlineData(4, 2, 1)]
    [InlineData(4, 4, 2)]
    [InlineData(5, 3, null)]
    public void AnUnseenResultComesBeforeTheTop(int first, int second, int? shown)
    {
        // The games are numbered 1 and 2, so the expected number says directly which of the two
        // was chosen.
        static AstroData Battle(int id, int status) =>
            new AstroDataGenerator
            {
                GameId = id,
                AstroStatus = status,
                OpponentName = "",
                StartTime = "",
                GameTime = "",
            }.ToView<AstroData>();
        Assert.Equal(shown, MenuArena.Unseen(Battle(1, first), Battle(2, second))?.GameId);
    }

    [Fact]
    public void TheTapperFindsNoFault()
    {
        using var player = InTheArena();
        // The way back asks for the earliest match each time it is used, not once at the start, so
        // it doesn't hold on to a number that has gone.
        Assert.Equal(
            80,
            new Tapper(player, seed: 1)
                .StaysIn(MenuGvgResult.SceneName, () => MenuGvgUtil.MoveToGvgResult(EarliestGame()), taps: 80)
                .Last()
        );
        Assert.Equal(
            80,
            new Tapper(player, seed: 2)
                .StaysIn(MenuArena.SceneName, () => CommonUtility.GoTo(MenuArena.SceneName), taps: 80)
                .Last()
        );

        // Days pass while he taps, and results are not kept for ever.
        int EarliestGame() =>
            player.Server.With(account =>
                Vantrel.Server.Menu.League.Of(account.Realm).Fixtures.First(past => past.Has(account.Club!.Id)).Id
            );
    }

    /// <summary>
    /// Comes in through the main menu and waits for the scene, not for its data. Tests wait for
    /// what they need, and they dispose the player.
    /// </summary>
    private static Player InTheArena()
    {
        var player = Player.Start("veteran");
        player.Tap("mcAreaArena");
        player.Reaches(MenuArena.SceneName);
        return player;
    }

    /// <summary>
    /// Takes the clubs from the scroll's items at the moment of the call. The list doesn't follow
    /// later pages, so tests call it again after waiting.
    /// </summary>
    private static List<ClubInfoData> Listed(Player player) =>
        [
            .. player
                .Finds<ArenaRankingScroll>()
                .ScrollArea.ItemList.Select(item => ((ClubInfoDataModel)item.Reference).ClubInfoData),
        ];
}
