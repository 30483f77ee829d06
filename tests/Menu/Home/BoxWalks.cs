/*
 * Plays through the boxes of the home screen as a user would, from the tap to the badge that is
 * left. Player.Start brings up game and server, taps and checks go through the widgets' names or
 * texts, and Server.With looks at the account behind them. Several walks lose an answer, kill the
 * server or restart the game in the middle of a call, and then check that nothing was granted
 * twice. Between steps the badges are compared with the lists that they count.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Rooms;
using static Vantrel.Tests.Menu.HomeSteps;

namespace Vantrel.Tests.Menu;

/// <summary>Missions, presents and letters.</summary>
public class BoxWalks
{
    private static void Retry(Player player) => player.Tap("リトライ");

    [Fact]
    public void MissionsPayIntoThePresentBox()
    {
        using var player = Player.Start();
        player.Tap("mcMission/mcMissionBtn");
        player.Tap("mcPopupEtcWebView00/mcRedBtn");
        player.Sees("クエストをクリアする 3/3");
        player.Picture("missions");
        // Set up before the tap: the server grants the reward, the game never hears of it, and the
        // retry has to bring the same answer without a second grant.
        player.LoseAnswer("receiveMissionReward");
        player.Tap("mcReceiptBtn", beside: "今日も開幕");
        Retry(player);
        player.Sees("[アップルジェム]を獲得しました。");
        player.Picture("one");
        player.Escape();
        player.SeesBadgesCountTheirLists();
        player.Tap("mcBtnAll");
        player.Picture("all");
        player.Tap("mcPopupAccept2/mcRedBtn");
        // Nothing is left to receive, so the button for all has to be dead.
        player.CannotTap("mcBtnAll");
        player.SeesBadgesCountTheirLists();
        Assert.Equal(12, Badge("mcPresentBox"));

        player.Tap("実績");
        player.Picture("performance");
        // Marks the mission as received behind the open list, which now offers a reward that the
        // server must refuse. Opening the window afresh then shows the next rank in its place.
        player.Server.With(account => account.Get<Missions>().Received.Add(301));
        player.Tap("mcReceiptBtn", beside: "支配人の風格 Ⅰ");
        player.Sees("受け取れません");
        player.Tap(Enter);
        player.Tap("mcMissionWin/mcBtnClose");
        player.Tap("mcMission/mcMissionBtn");
        player.Sees("支配人の風格 Ⅱ");
        player.SeesNo("獲得しました");
        player.SeesBadgesCountTheirLists();
        player.Tap("デイリー");
        player.Tap("mcGoBtn", beside: "今日の運だめし");
        player.Reaches("MenuGacha");
    }

    [Fact]
    public void TheLastRewardOfAnEventTakesItsTabAway()
    {
        using var player = Player.Start();
        player.Server.With(account =>
        {
            var missions = account.Get<Missions>();
            var rows = account.World.All<Mission>().Where(row => row.Season is Festival);
            // All rewards of the festival but the last count as received, and the last is brought
            // to its goal, so a single tap empties the tab.
            missions.Received.AddRange(rows.Select(row => row.Id).SkipLast(1));
            missions.Counts[rows.Last().Id] = rows.Last().Goal;
        });
        player.Tap("mcMission/mcMissionBtn");
        player.Tap("mcPopupEtcWebView00/mcRedBtn");
        player.Tap("イベント");
        player.Tap("mcReceiptBtn");
        player.Tap("mcPopupAccept1/mcRedBtn");
        player.SeesNo("イベント");
        // The tab vanishes while it is the one being shown; the page must stand empty and the
        // daily tab must still work.
        player.Sees("表示できるものがありません");
        player.Tap("デイリー");
        player.Sees("今日も開幕");
    }

    [Fact]
    public void ABeginnersListBecomesTheTabsWithItsLastReward()
    {
        using var player = Player.Start("veteran");
        // Gives two beginner missions back to a veteran. While they are open, the beginner's list
        // takes the place of the daily tab.
        player.ComesBackTo(account => account.Get<Missions>().Received.RemoveAll(id => id is 1 or 2));
        player.Tap("mcMission/mcMissionBtn");
        player.SeesNo("デイリー");
        player.Picture("beginner");
        player.Tap("mcBtnAll");
        player.Tap("mcPopupAccept2/mcRedBtn");
        player.Escape();
        player.SeesBadgesCountTheirLists();
        // The tabs are looked for after the window has been closed and opened again, as the list
        // was still the beginner's when it was opened before.
        player.Tap("mcMission/mcMissionBtn");
        player.Sees("デイリー");
    }

    [Fact]
    public void PresentsArriveOnceAndTheNewDollTellsHerStory()
    {
        using var player = Player.Start();
        player.Tap("mcPresent");
        // The day shown is the last one, thirty days after 27/1/6, the day on which the history
        // below dates what was received.
        player.Sees("txtDay", "27/02/05", beside: "アップルジェム×300");
        player.Picture("presents");
        player.LoseAnswer("receivePresent");
        player.Tap("mcApplicationBtn", beside: "アップルジェム×300");
        player.Sees("リトライ");
        // The server dies after it has granted the present but before the game knows. The retry
        // reaches a fresh process, which has to know the request from what was saved.
        player.KillServer();
        player.StartServer();
        Retry(player);
        player.Sees("アップルジェム×300を受け取りました。");
        // 1000 gems at the start and 300 from the present; a second grant would show 1600.
        player.Sees("mcTxtApple", "1300");
        player.Tap(Enter);
        player.Tap("mcApplicationBtn", beside: "ユズ");
        player.Tap(Enter);
        player.SeesBadgesCountTheirLists();
        player.Tap("mcBtnAll");
        player.Picture("received");
        player.Tap(Enter);
        player.CannotTap("mcBtnAll");
        player.Tap("mcBtnHistory");
        player.Sees("txtDay", "27/1/6", beside: "ジェニー×10000");
        player.Picture("history");
        player.Escape();
        player.Tap("mcLetterBoxWin/mcBtnClose");

        // The story waits until the box is closed, although the doll was received several steps
        // earlier.
        player.SkipsStory();
        player.SeesBadgesCountTheirLists();
        player.KillAndRestart();
        player.Sees("mcTxtApple", "1300");
        // A doll granted twice could have turned up as a star, so both are counted.
        Assert.Equal((1, 0), (player.Owns("doll:1014"), player.Owns("star:1014")));
    }

    [Fact]
    public void ADollThatExpiredInTheOpenBoxTellsNoStory()
    {
        using var player = Player.Start();
        player.Tap("mcPresent");
        player.Sees("ユズ");
        // The open list still shows the doll after thirty days have passed, so the tap asks for
        // something that the server no longer has.
        player.LetPass(TimeSpan.FromDays(30));
        player.Tap("mcApplicationBtn", beside: "ユズ");
        player.Sees("期限の切れたものは削除されました。");
        player.Tap(Enter);
        player.Escape();

        player.SeesBadgesCountTheirLists();
        // The letter box can be tapped at once, which it could not be if a story had begun.
        player.Tap("mcLetter");
    }

    [Fact]
    public void TheBadgeFollowsABoxThatHasChangedOvernight()
    {
        using var player = Player.Start();
        // Home has to have its old count first, or the badge would be right without ever being
        // brought up to date.
        player.IsAtHome();
        player.LetPass(TimeSpan.FromDays(1));

        player.Tap("mcPresent");
        player.Sees("本日のご来場記念です。");

        Assert.Equal(11, Badge("mcPresentBox"));
    }

    [Fact]
    public void APresentWhoseAnswerDiedWithTheGameIsGrantedOnce()
    {
        using var player = Player.Start();
        player.Tap("mcPresent");
        player.LoseAnswer("receivePresent");
        player.Tap("mcApplicationBtn", beside: "アップルジェム×300");
        player.Sees("リトライ");

        // Here the game is restarted instead of retrying, so the pending request is lost with it.
        // Taking the whole box afterwards must not pay the 300 gems again.
        player.KillAndRestart();

        player.Tap("mcPresent");
        player.Tap("mcBtnAll");
        player.Sees("を受け取りました。");
        player.Sees("mcTxtApple", "1300");
    }

    [Fact]
    public void AFullBoxShowsFiveHundredAndATapThatComesTwiceAsksOnce()
    {
        using var player = Player.Start();
        // ToList makes the lazy Select add all 600 presents, one hundred more than the badge and
        // the list show.
        player.ComesBackTo(account =>
            Enumerable.Range(1, 600).Select(count => account.Get<Presents>().Add(Item.Money(count), "")).ToList()
        );
        player.IsAtHome();
        Assert.Equal(500, Badge("mcPresentBox"));
        player.Tap("mcPresent");
        player.Sees("ジェニー×600");
        player.Picture("full");

        // The callback is called twice on the same widget with no frame between, before any busy
        // sign could block the second; Sent shows that one call went out.
        var button = player.Finds<PresentItem>().Bind<Vantrel.Gui.ButtonWidget>("mcApplicationBtn");
        button.OnButtonClickedCallback!(button);
        button.OnButtonClickedCallback(button);

        player.Tap(Enter);
        Assert.Equal(1, player.Sent("receivePresent"));
    }

    [Fact]
    public void OneInvitationIsRefusedAndTheOtherTaken()
    {
        using var player = Player.Start();
        // ConvertAll copies the names now, since the invitations are gone from the account by the
        // time they are compared.
        var clubs = player.Server.With(account => account.Get<Letters>().Invitations.ConvertAll(club => club.Name));
        // The second slot is set to 9, which the scout page has to show as "--".
        player.Server.With(account => account.Get<Letters>().Invitations[0].Slots = [1, 9]);
        player.Tap("mcLetter");
        player.Picture("letters");
        // A plain letter has nothing to open, so its panel takes no tap.
        player.CannotTap("mcPnl", beside: "開幕おめでとうございます！");
        player.Tap("mcPnl", beside: "クラブからスカウトが届いています");
        player.Sees(clubs[1]);
        player.Sees("txtAstroTime2", "--", beside: clubs[0]);
        player.Picture("scout");
        player.Tap("却下", beside: clubs[0]);
        player.Tap(Yes);
        player.SeesNo(clubs[0]);
        player.Tap("入団");
        player.Tap(Yes);
        player.Sees("に入団しました");
        // Joining leads on to the club's welcome, which has to be dealt with before the back key
        // can lead to MenuClub.
        player.HadClubWelcome();
        player.Escape();

        player.Reaches("MenuClub");
        player.Sees("mcClubBtn/txtClubName", clubs[1]);
        player.Tap("mcHomeBtn");
        player.IsAtHome();
        player.Sees("ただいま開演中！"); // his club's battle waits for him
        player.SeesBadgesCountTheirLists();
        Assert.Equal(0, Badge("mcLettertBox"));
    }

    [Fact]
    public void EachKindOfLetterDoesItsOwn()
    {
        using var player = Player.Start("veteran");
        player.ComesBackTo(account =>
        {
            var offer = account.Get<Letters>().Post(LetterKind.LeadOffered, "手紙1");
            // The offer is posted first because the succession holds its number. Heir, asked
            // member and the rank of ADOPTER go together, so that accepting the letter finds a
            // handover under way.
            account.Club!.Succession = new(Heir: account.UserId, Asked: account.UserId, offer.Number);
            account.Club.Member(account.UserId)!.Position = ClubPositionType.ADOPTER;
            // The applicant gives the letter that leads to the club something to be about.
            account.Club.Applicants.Add(ClubSteps.FreeResident(account).UserId);
            foreach (int kind in new[] { 4, 7, 8, 9 })
                account.Get<Letters>().Post((LetterKind)kind, $"手紙{kind}");
        });
        player.Tap("mcLetter");
        player.Picture("letters");
        player.Tap("mcPnl", beside: "手紙9");
        player.Tap("mcPnl", beside: "手紙1");
        player.Picture("lead");
        player.Escape();
        // Letter 9 and the offer have both been tapped, yet nothing was reported as received.
        // Leaving the offer with the back key is no answer, and so it can be opened again.
        Assert.Equal(0, player.Sent("receiveNotice"));
        player.Tap("mcPnl", beside: "手紙1");
        player.Tap("承認する");
        player.SeesNo("手紙1");
        foreach (string letter in new[] { "手紙7", "手紙8" })
        {
            player.Tap("mcPnl", beside: letter);
            player.Picture("opened");
            player.Escape();
            // Letters 7 and 8 go once they have been opened and closed.
            player.SeesNo(letter);
        }
        player.Escape();
        player.SeesBadgesCountTheirLists();

        player.Tap("mcLetter");
        player.Tap("mcPnl", beside: "手紙4");
        player.Reaches("MenuClub");
        // Accepting the offer has made him master, and of the letters one is left.
        Assert.Equal(
            (1, ClubPositionType.MASTER),
            player.Server.With(account => (account.Get<Letters>().All.Count, account.Club!.Member(account.UserId)!.Position))
        );
    }
}
