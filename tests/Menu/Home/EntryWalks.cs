/*
 * Checks the queue of views that can stand between the start of the game and a usable home screen:
 * news, a web page, payments, a change of rank, an interrupted battle and an unseen draw. The
 * walks prepare what waits in the account's Tidings or in the local save, come back to the home
 * screen and press their way through. Views reports what is open at a moment, which lets the
 * random walk check both order and overlap. The rest follow single views, above all that of the
 * interrupted battle, whose traces lie partly in the game and partly on the server.
 */
using GameEngine.SharedData;
using Menu;
using Vantrel.Battle.Quest;
using Vantrel.Gui;
using Vantrel.Net;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Battle;
using static Vantrel.Tests.Menu.HomeSteps;

namespace Vantrel.Tests.Menu;

/// <summary>What the home screen tells on entry.</summary>
public class EntryWalks
{
    private static SharedData Saves => ServiceLocator.Require<SharedDataManager>().SaveData;

    /// <summary>
    /// Sets the flag alone and writes no battle. Flush stores it, so that it is still there after
    /// the game has been killed.
    /// </summary>
    private static void ClaimInterruptedBattle()
    {
        Saves.Set(SharedDataKey.IsQuestSaveDataEnable, 1);
        Saves.Flush();
    }

    // The kinds of view that hold the stage: more than one means that the queue has moved on twice.
    private static List<string> Views()
    {
        var popups = ServiceLocator.Require<GuiManager>().Root_Popup;
        var open = Enumerable
            .Range(0, popups.GetChildCount())
            .Select(popups.GetChildAtIndex)
            .Where(popup =>
                popup is InterruptPopup { IsOpen: true } || popup is global::Menu.WebViewClosePopupWidget { IsVisible: true }
            )
            .Select(popup => popup!.GetType().Name)
            .ToList();
        // The news is no popup; it counts as open while its materials are registered with the
        // locator, and is put before the rest.
        return ServiceLocator.Get<CutSceneGachaNewMaterials>() == null ? open : ["News", .. open];
    }

    [Fact]
    public void TheFirstDayIsToldOnceAndTheNextHasItsOwn()
    {
        // The other walks start without news, so this one has to ask for it.
        using var player = Player.Start(hearsNews: true);
        player.Sees("ガチャニュース");
        player.Idles(1.8f);
        player.Picture("opening", atOnce: true);
        player.Sees("mcNewPinoDetail");
        player.Idles(1);
        player.Picture("doll");
        player.Tap("mcCover");
        player.Sees("mcNewFilmDetail");
        player.SeesNo("mcNewPinoDetail");
        player.Idles(1);
        player.Picture("film");
        player.Tap("mcCover");
        player.Idles(1);
        player.Picture("closing", atOnce: true);
        player.Sees("水曜日の見どころ");
        player.Sees("お知らせとデイリーミッションが新しくなりました。");
        player.Picture("page");
        player.Tap("ホームへ");
        player.Sees("1日目の報酬を獲得しました！ / 全30日");
        player.Picture("pass");
        player.Tap("mcPopupRewardAnimation");
        player.Sees("獲得数:30");
        // Home already stands behind the view, but its buttons must not take a tap until the last
        // one has been closed.
        player.CannotTap("mcQuestBtn");
        player.Picture("helper");
        player.Tap("mcPopupAccept3/mcRedBtn");
        player.IsAtHome();

        player.KillAndRestart();
        // On the same day nothing is told again, and home is free at once.
        player.IsAtHome();
        player.LetPass(TimeSpan.FromDays(2));
        // The server tells things once, so after the lost answer the retry must bring the same
        // tidings and not an empty list.
        player.LoseAnswer("getInterrupt");
        player.KillAndRestart();
        player.Tap("リトライ");
        player.Tap("ホームへ");
        player.Sees("2日 ～ 3日目の報酬を獲得しました！ / 全30日");
        // Two missed days at 10 gems each on top of 1000.
        player.Sees("mcTxtApple", "1020");
        Assert.Equal(11, Badge("mcPresentBox"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AllSevenKindsComeInTheirOrderWhateverIsPressed(int seed)
    {
        using var player = Player.Start();
        // The seed fixes the taps, so a run that fails can be repeated exactly.
        var chance = new Random(seed);
        var seen = new List<string>();
        // Comes before the return home, since the flag is read on entry.
        ClaimInterruptedBattle();
        player.ComesBackTo(account =>
        {
            var tidings = account.Get<Tidings>();
            tidings.News.AddRange(Item.Doll(1060), Item.Film(45));
            tidings.Pages.Add("/html/notice/today.html");
            tidings.Payments.Add(new PassPayment("パス", 10, 2, 2, 30));
            tidings.RankChange = new("一座", 3, 2, 1, 6, ["ジェニー"]);
            tidings.HelperPoints = 20;
            tidings.HasUnconfirmedDraw = true;
        });

        // The limit of steps ends the walk when a view never closes; the comparison below or the
        // tap on the quest button then fails.
        for (int step = 0; step < 3000 && !IsAwake; step++)
        {
            var views = Views();
            // The web page is left out of the count and may overlap with another view; of the
            // others no two may be open together.
            Assert.InRange(views.Count(view => view != "WebViewClosePopupWidget"), 0, 1);
            seen.AddRange([.. views.Except(seen)]);
            // The left half holds no button that leaves the scene.
            var place = new Vector2(chance.Next(20, 300), chance.Next(120, 1000));
            // Between views it lets a thirtieth of a second pass. After the battle's view it goes
            // on pressing even when Views finds nothing, as a question or message that follows is
            // not among the kinds listed there.
            if (views.Count == 0 && seen is not [.., "InterruptRetryQuestView"])
                player.Idles(1 / 30f, isNoted: false);
            else if (chance.Next(6) == 0)
                player.Press(Key.Escape, atOnce: true);
            else
                player.Tap(place);
        }

        Assert.Equal(
            [
                "News",
                "WebViewClosePopupWidget",
                "InterruptGemPassView",
                "InterruptClubRankUpView",
                "InterruptHelperBonusView",
                "InterruptRetryQuestView",
                "InterruptReceiveGachaView",
            ],
            seen
        );
        player.Tap("mcQuestBtn");
        player.Reaches("MenuQuest");
        // The draw was confirmed once, however many presses hit its view.
        Assert.Equal(1, player.Sent("done"));
    }

    [Fact]
    public void TheNewsSkipsWhatItDoesNotKnowAndTwoTapsInAFrameEndOneSegment()
    {
        using var player = Player.Start();
        player.IsAtHome();
        var entries = player.Server.With(account =>
            new GachaNewsInfoBaseGenerator[]
            {
                new() { Type = 9 },
                Vantrel.Server.Accounts.DollRecords.News(account.World, 1060),
                Vantrel.Server.Accounts.FilmRecords.News(account.World, 45),
            }
        );
        int ends = 0;
        var news = new InterruptCutSceneGachaNews(entries.Select(entry => new GachaNewsInfoBase(Written(entry), 0)));
        // Counts how often the queue is told to move on; set before Show, so that no call is
        // missed.
        news.cbNextShowEvent = () => ends++;
        news.Show();
        player.Sees("mcNewPinoDetail");

        var cover = ServiceLocator.Require<GuiManager>().Root_CutIn.GetChildAtIndex(0)!;
        // Two releases reach the same cover in one frame. If the second counted as well, the
        // film's segment would be over before it was seen.
        cover.OnMouseUpCallback!(default!);
        cover.OnMouseUpCallback(default!);

        player.Idles(2);
        player.Sees("mcNewFilmDetail");
        player.IsAtHome();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void ADrawThatWasNotSeenLeadsToTheGachaAndStaysUnconfirmed()
    {
        using var player = Player.Start();
        player.ComesBackTo(account => account.Get<Tidings>().HasUnconfirmedDraw = true);

        player.Tap("履歴を見る");

        player.Reaches("MenuGacha");
        // Going to look at the history is not a confirmation, so the draw may still be told on the
        // next entry.
        Assert.Equal(0, player.Sent("done"));
    }

    [Fact]
    public void AKilledBattleGoesOnFromHomeWithoutASecondStart()
    {
        using var player = Player.Start();
        player.IsAtHome();
        Calls.GetInitializeData.Send(new() { StoryId = 109990101, TeamId = 1 }, QuestEntry.Begin);
        player.Reaches("SceneQuestBattle");
        // The first turn has to be reached before the kill, so that there is a battle to go on
        // with.
        player.AwaitTurn();
        player.KillAndRestart();

        player.Tap("再開する");

        player.Reaches("SceneQuestBattle");
        player.AwaitTurn();
        // The resumed battle comes from what was saved; a second battleStart would mean that it
        // had been opened anew.
        Assert.Equal(1, player.Sent("battleStart"));
    }

    [Fact]
    public void ABattleIsKeptByTheBackKeyAndGoneForGoodOnceDeclined()
    {
        using var player = Player.Start();
        ClaimInterruptedBattle();
        player.KillAndRestart();
        player.Sees("中断したクエスト");
        player.Escape();
        // The back key has left the flag standing, so the view comes again. Now the server holds
        // an open run too, and declining has to clear both.
        player.ComesBackTo(account => account.Get<OpenBattle>().Open(new QuestRun(109990101, 0, 0, [])));

        player.Tap("あきらめる");
        // Answering no to the question leads back to the view with nothing lost.
        player.Tap(No);
        player.Tap("あきらめる");
        player.Tap(Yes);
        player.IsAtHome();
        player.KillAndRestart();

        player.IsAtHome();
        Assert.Null(player.Server.With(account => account.Get<OpenBattle>().Run));
    }

    [Fact]
    public void ABattleThatCannotBeReadIsDroppedWithOneMessage()
    {
        using var player = Player.Start();
        ClaimInterruptedBattle();
        // The account needs no change; just the return home is wanted, with a flag that has no
        // battle behind it.
        player.ComesBackTo(_ => { });

        player.Tap("再開する");
        player.Sees("再開できませんでした");
        player.Tap(Enter);

        player.IsAtHome();
        // The flag has to be cleared along with the message, or the same offer would come at each
        // entry.
        Assert.False(QuestEntry.CanResume);
    }
}
