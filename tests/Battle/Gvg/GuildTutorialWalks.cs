/*
 * Plays the guild battle tutorial through the game's screens, tapping page after page and checking
 * the battle's state behind them. sScript holds the page expected before each tap. Reads waits
 * until Shown, which takes its number from the highlight clip, agrees with that page, and only
 * then may the tap follow. The tests come in through InTheTutorial, or through their own route to
 * BeginsTheBattle when something must happen on the way. PlaysTo stops with its last page still
 * open, so its caller decides how to leave it.
 */
using Menu;
using Vantrel.Battle;
using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.Gvg;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Tests.Menu;
using static Vantrel.Tests.Battle.GuildBattleSteps;

namespace Vantrel.Tests.Battle;

public class GuildTutorialWalks
{
    private const string Hole = "mcTapArea";

    /// <summary>The page of each tap.</summary>
    private const int DuelBegins = 5;

    /// <summary>
    /// One entry stands for one tap, so a repeated number means that the page stays open for
    /// further taps: four on 4, three on 30, four on 13. Range(14, 16) yields 14 to 29, which makes
    /// 39 taps in total. Page 30 comes between 7 and 8, so the numbers must not be sorted or
    /// compared as if they gave the order.
    /// </summary>
    private static readonly int[] sScript =
    [
        0,
        1,
        2,
        3,
        4,
        4,
        4,
        4,
        5,
        6,
        7,
        30,
        30,
        30,
        8,
        9,
        10,
        11,
        12,
        13,
        13,
        13,
        13,
        .. Enumerable.Range(14, 16),
    ];

    /// <summary>
    /// The seeds also choose the reader's habits: 1 takes the pictures, 2 idles for a long time on
    /// some pages, and 3 does neither.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void ASlowReaderPlaysItToItsEnd(int seed)
    {
        using var player = InTheTutorial(seed);
        foreach (var (i, page) in sScript.Index())
        {
            Reads(player, page);
            // A page is pictured only at the first tap of its run. The test for i == 0 comes first
            // because there is no entry before it to compare with.
            if (seed == 1 && (i == 0 || page != sScript[i - 1]))
                player.Picture($"page{page}");
            if (page is 0 or 9 or 14)
                Pauses(player);
            // Longer than a duel, a core attack and a break last.
            if (seed == 2 && page is (6 or 11 or 17))
                player.Idles(page == 6 ? 125 : 65);
            // The half hour that passed on page 0 must not have been taken from the battle's time,
            // or this range is missed.
            if (page == 1)
                Assert.InRange(Game.RemainBattleTime, 58, 60);
            if (page == 8)
                Assert.InRange(Game.OwnTeam.Score, 201019, 201018 + 14999);
            if (page == 8)
                Assert.DoesNotContain(Game.OwnPlayer.SlaveList, doll => doll.GetComponent<DamageableComponent>().Hp == 0);
            if (page == 14)
                Assert.InRange(Game.OwnTeam.Score - Game.OpponentTeam.Score, 1000, 1999);
            if (page is 17 or 18 or 19)
                Assert.True(Game.OwnPlayer.IsDead());
            if (page is 17 or 20)
                Assert.Equal(page == 20, Game.OwnPlayer.IsForward());
            if (page == 20)
                Assert.All(
                    Game.OwnPlayer.SlaveList.Select(doll => doll.GetComponent<DamageableComponent>()),
                    life => Assert.Equal(life.MaxHp, life.Hp)
                );
            if (page == 29)
                Assert.True(Game.RemainBattleTime > 0);
            // The icon has to be found before the tap, while the hole still lies over it. On other
            // pages lit is null, and null differs from true, so the check after the tap only bites
            // on page 30, where the tap must leave the icon off.
            var lit = page == 30 ? LitDrive() : null;
            player.Tap(Hole);
            Assert.NotEqual(true, lit?._TouchIcon.IsOn);
        }
        player.Reaches(MenuArena.SceneName);
        Assert.DoesNotContain(player.Packages, op => (int)op < 0x1000);
    }

    /// <summary>
    /// Covers a page with several taps (4), the one out of numerical order (30), and later ones up
    /// to 19, where the player is dead.
    /// </summary>
    [Theory]
    [InlineData(4)]
    [InlineData(30)]
    [InlineData(10)]
    [InlineData(15)]
    [InlineData(19)]
    public void AfterASkipNothingOfItIsLeftAndARealBattleWorks(int page)
    {
        using var player = InTheTutorial(seed: 1);
        PlaysTo(player, page);
        player.Tap("mcSkipButton");
        player.Tap("mcBtnSkip");
        player.Reaches(MenuArena.SceneName);
        // A skip must bring back what the tutorial changed globally: normal time scale, the
        // tutorial flag off, and no page in the highlight layer, for which Shown gives -1.
        Assert.Equal((1f, false, -1), (App.Clock.TimeScale, GvgBattleManager.IsTutorial, Shown()));

        player.Tap("出場する");
        player.Awaits(BattleManager.EStateType.BattleLoop, within: 100);
        player.SeesNo("mcSkipButton");
        Assert.Equal(10, Game.OwnTeam.CharacterList.Count);
    }

    [Fact]
    public void ARefusalWhileItLoadsLeadsBackToTheArena()
    {
        // Either call is refused in a session of its own. The refusal holds for one call only, so
        // the second entry can load and must reach page 0.
        foreach (var call in new ApiCall[] { Calls.GetGvgTutorialSetUp, Calls.GetGvgTutorialState })
        {
            using var player = Player.Start("veteran");
            player.Tap("mcAreaArena");
            player.IsRefusedOnce(call);
            GoesIn(player);
            player.SkipsStory();
            player.Sees(Player.Refusal);
            player.Tap("閉じる");
            player.Reaches(MenuArena.SceneName);
            GoesIn(player);
            BeginsTheBattle(player);
            Reads(player, 0);
        }
    }

    [Fact]
    public void APlayerWithoutAClubGetsItFromHomeAndIsLedToTheClubs()
    {
        using var player = Player.Start();
        // Both values are reset before the player comes home, because home is where the unlock is
        // announced.
        player.ComesBackTo(account =>
        {
            account.Player.GvgTutorialProgress = 0;
            account.Player.OpenGvgContents = 0;
        });
        player.Sees("アストロ解放！");
        player.Tap(new Vector2(320, 560));
        player.Tap("mcAreaArena2");
        BeginsTheBattle(player);
        // Page 29 is the last of the script, so the tap after it ends the tutorial. This player
        // lands in the main menu, not in the arena as the veteran does.
        PlaysTo(player, 29);
        player.Tap(Hole);
        player.Reaches("MenuMain");
        player.Sees("アストロに出よう");
        player.Tap("閉じる");
        player.Sees("クラブ解放！");
        player.Tap(new Vector2(320, 560));
        player.Sees("このボタンから");
        player.Tap(new Vector2(550, 50));
        player.Tap("決定");
        player.Sees("クラブに入ろう");
        player.Tap("閉じる");
        player.Tap("mcClubMember/mcBtnGreen");
        player.Picture("clubs");
        player.Sees("txtClubName");
        // Read from the server's account, so the end must have been stored there and not merely
        // shown by the client.
        Assert.Equal(
            Vantrel.Server.Accounts.Player.GvgTutorialEnd,
            player.Server.With(account => account.Player.GvgTutorialProgress)
        );
    }

    /// <summary>
    /// The caller owns the returned player and has to dispose of it.
    /// </summary>
    private static Player InTheTutorial(int seed)
    {
        var player = Player.Start("veteran", seed);
        player.Tap("mcAreaArena");
        GoesIn(player);
        BeginsTheBattle(player);
        return player;
    }

    private static void GoesIn(Player player)
    {
        player.Tap("mcBtnAstroMenu00");
        player.Tap("チュートリアル");
    }

    private static void BeginsTheBattle(Player player)
    {
        player.SkipsStory();
        player.Sees("10人ずつで競い合う");
        player.Idles(5);
        player.Tap("閉じる");
    }

    /// <summary>
    /// Taps through what comes before the first occurrence of last, then waits for last without
    /// tapping it. For 10 that is 16 taps, with page 4 counted four times and page 30 three times.
    /// </summary>
    private static void PlaysTo(Player player, int last)
    {
        foreach (int page in sScript.TakeWhile(page => page != last))
        {
            Reads(player, page);
            player.Tap(Hole);
        }
        Reads(player, last);
    }

    private static void Reads(Player player, int page)
    {
        player.WaitsUntil(() => Shown() == page);
        // This one comes by itself, perhaps between two taps, and cannot be turned at once.
        if (page == DuelBegins)
            player.Idles(0.6f);
    }

    /// <summary>
    /// Finds the drive icon under the hole by position: the middle of the thing must lie within the
    /// hole's bounds. Single throws when there is no such icon or more than one, so an ambiguous
    /// page fails here.
    /// </summary>
    private static DrivePanelWidgetBase.DriveIcon LitDrive()
    {
        var sight = new Sight();
        var hole = sight.Named(Hole).Last().Whole;
        return sight
            .Things.Where(thing => hole.Contains(thing.Whole.Middle))
            .Select(thing => thing.Object.UserData)
            .OfType<DrivePanelWidgetBase.DriveIcon>()
            .Single();
    }

    /// <summary>
    /// Half an hour away must count as no time in the game: the times of pause and resume may
    /// differ by 0.01 at most. The idling afterwards lets the battle run on before the next check.
    /// </summary>
    private static void Pauses(Player player)
    {
        player.LetPass(TimeSpan.FromMinutes(30));
        Assert.Equal(Game.LastPauseTime, Game.LastResumeTime, 0.01f);
        player.Idles(3);
    }

    /// <summary>
    /// Looks only at the first child of the highlight layer. The last four characters of its
    /// linkage are the number, so a name ending in 0012 gives 12; int.Parse throws if they are not
    /// digits. Anything else gives -1, which cannot be confused with page 0.
    /// </summary>
    private static int Shown() =>
        (ServiceLocator.Require<GuiManager>().Root_HighLight.GetChildObjectAtIndex(0) as Vantrel.Runtime.Clips.MovieClip)?.Linkage
            is { } name
        && name.Contains("gvg_Tuto")
            ? int.Parse(name[^4..])
            : -1;
}
