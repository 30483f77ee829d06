/*
 * Follows players who do not run a club: one who reads and leaves, others who search, apply, join
 * or are admitted, and officers whose buttons depend on their posts. The player acts through taps,
 * while Server.With prepares accounts and clubs or supplies the figures that the screens must
 * match. Several walks change the server after a list or button has been drawn, then check that
 * the tap is judged by the new state. The clubs found by name or by number belong to the server's
 * starting data, so the walks depend on their ranks, conditions and free places.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Records.ClubPositionType;
using static Vantrel.Tests.Menu.ClubSteps;
using Guide = Vantrel.Server.Accounts.Guide;

namespace Vantrel.Tests.Menu;

public class ClubMemberWalks
{
    [Fact]
    public void AMemberIsWelcomedOnce_ReadsEverything_AndLeaves()
    {
        using var player = Player.Start("veteran");
        // Clears the one flag that says the club's guide has been seen and leaves the others as
        // they are; with it set, no welcome would come up.
        player.ComesBackTo(account => account.Player.Seen &= ~Guide.Club);
        player.Tap(RoomSteps.ClubButton);
        foreach (string words in new[] { "クラブへようこそ！", "アストロ参戦！" })
        {
            player.Sees(words);
            player.Picture("welcome");
            player.Escape();
        }
        // On the second visit the menu button is tapped straight away, which would fail if the
        // welcome covered the room again.
        player.Tap(RoomSteps.HomeButton);
        player.IsAtHome();
        player.Tap(RoomSteps.ClubButton);
        player.Tap(MenuButton);
        player.Sees("あなたの役職");
        player.Picture("menu");
        // These tiles are closed to a plain member. The ones opened further down may be read by
        // him, but their saving and choosing buttons are closed as well.
        foreach (string closed in new[] { "01", "02", "03", "07", "08", "0b" })
            player.CannotTap($"mcMenuBtn{closed}/mcMenuButton");

        // Taken from the server, so that the profile and the search row are compared with the
        // club's real results and not with fixed numbers.
        var record = player.Server.With(account => ClubRecords.Info(account, account.Club));
        player.LooksAt("クラブ情報", $"{record.TotalWinRecord}勝{record.TotalLoseRecord}敗", "profile");
        player.Tap("アストロ時間");
        player.Sees("12:30～12:50");
        player.Picture("hours");
        player.CannotTap("mcPnlTime3");
        player.CannotTap("決定");
        player.Escape();
        player.Tap("作戦ボード");
        player.Sees("HPが減ったら後衛でひと休み。");
        foreach (string closed in new[] { "追加", "保存", "変更" })
            player.CannotTap(closed);
        player.Escape();

        player.Tap("施設・投資");
        player.Sees("施設効果:クエストで得るジェニーが7%アップ");
        player.Picture("facilities");
        player.CannotTap("mcFacilityIcon03");
        player.Tap("mcFacilityIcon00");
        // The amount may be chosen, yet investing in a facility stays closed to him.
        player.Tap("+1000");
        player.CannotTap("投資する");
        player.CannotTap("外す");
        player.Escape();
        player.Tap("ショップ");
        player.Sees("星くずの荷車");
        player.CannotTap("mcPnlFacilityShop00");
        player.Escape();
        player.SeesNo("施設ショップ");
        player.Escape();

        player.Tap("クラブ検索");
        player.Tap("検索");
        player.Sees("mcPnlClub/txtWinLose", $"{record.WeeklyWinRecord}勝{record.WeeklyLoseRecord}敗", beside: "所属中");
        player.CannotTap("所属中");
        player.Escape();
        player.Sees("指定なし");
        player.Escape();

        player.Tap("mcMenuBtn04/mcMenuButton");
        player.Sees("mcMemberList/txtMember", $"{player.InClub(club => club.Members.Count)}/10");
        player.Sees("mcPnlMember");
        player.SeesNo("除名");
        player.Picture("members");
        player.Tap("出欠表を見る");
        // Recounts the column from the server: the members whose SecondBattles entry at index 6 is
        // 2. The digits in txtWeekCount16 correspond to the second battle and to that index.
        player.Sees(
            "txtWeekCount16",
            player.Server.With(account =>
                $"{account.Club!.Members.Count(member =>
            account.Realm.AccountOf(member.UserId).Get<Vantrel.Server.Social.Profile>().SecondBattles[6] == 2)}"
            )
        );
        player.Picture("attendance");
        player.Tap("一覧にもどる");
        player.Tap("mcMemberPnl00");
        player.Sees("mcPopupProfile");
        player.Escape();
        player.ScrollTo("脱退");
        // His own row is the one with the button for leaving, and it opens a different popup from
        // the one that another member's row opens.
        player.Tap("mcMemberPnl00", beside: "脱退");
        player.Sees("mcPopupProfileMy");
        player.Escape();
        player.Tap("脱退");
        player.Confirms("脱退しますか？");
        player.IsAtHome();
        player.Sees("txtClubName", "未所属");
    }

    /// <summary>
    /// Takes a player without a club from the search to full membership. His money is fixed at the
    /// start because the end counts it down: 10000, then 9000, then nothing.
    /// </summary>
    [Fact]
    public void APlayerSearches_Applies_AndInvestsHisWayToMembership()
    {
        using var player = Player.Start();
        player.IsAtHome();
        player.Server.With(account => account.Holds("money*10000"));
        player.KnowsClubs();
        player.Tap(RoomSteps.ClubButton);
        player.Sees("クラブを作る");
        player.Picture("introduction");
        player.Tap("クラブを探す");
        player.Sees("mcPnlClub");
        player.Picture("recommended");
        player.Tap("条件で探す");
        // A search without a match gives a notice over the result popup, so two escapes are needed
        // to return to the conditions.
        player.Writes("mcInputArea", "どこにもない");
        player.Tap("検索");
        player.Sees("検索対象が見つかりません。");
        player.Escape();
        player.SeesNo("検索対象が見つかりません。");
        player.Escape();

        // The row that had a button for another club shows the closed one next.
        player.Tap("mcInputArea");
        player.Tap("mcRankBtn05");
        player.Tap("検索");
        player.Sees("mcPopupClubList/mcBtnChange", "入団申請");
        player.Escape();
        player.Tap("mcRankBtn06");
        player.Tap("検索");
        player.Sees("mcPopupClubList/mcBtnChange", "募集停止");
        player.CannotTap("mcPopupClubList/mcBtnChange");
        player.Escape();

        string[] filters =
        [
            "mcRankBtn04",
            "mcConditionJoinStatus02",
            "mcConditionExperience02",
            "mcConditionMood02",
            "mcTimeBtn03",
        ];
        // Narrows the search by rank, join status, experience, mood and time until the wanted club
        // comes first in the list.
        foreach (string filter in filters)
            player.Tap(filter);
        player.Picture("filters");
        player.Tap("検索");
        player.Sees("mcPopupClubList/txtClubName", "夜ふかし歌劇団");
        player.Tap("mcPopupClubList/mcBase");
        player.Sees("mcPnlMember");
        // Members of another club may be looked at, but not their attendance.
        player.SeesNo("出欠表を見る");
        player.Picture("their-members");
        player.Escape();
        player.Tap("mcPopupClubList/mcBtnChange");
        player.Confirms("「夜ふかし歌劇団」に申請しますか？", "に申請しました。");
        player.CannotTap("申請済み");
        player.Picture("applied");

        // The club's side answers as time passes; half a minute is enough for the approval whose
        // letter is read after the restart.
        player.LetPass(TimeSpan.FromSeconds(30));
        player.KillAndRestart();
        player.IsAtHome();
        player.Tap("mcLetter");
        player.Tap("mcPnl", beside: "「夜ふかし歌劇団」への入団が承認されました");
        player.Tap(MenuButton);
        player.Sees("mcPositionMark", "見習い");
        player.Tap("施設・投資");
        // The reset discards the 11000 chosen so far, so just 1000 is invested and 9000 remains.
        player.Invests("+1000", "+10000", "リセット", "+1000");
        player.Tap("投資");
        player.Sees("mcAnime/txtMoney", "9000");
        // 10000 is more than the 9000 left, which closes the button.
        player.Tap("+10000");
        player.CannotTap("投資する");
        player.Escape();
        // Nine times 1000 spends the rest. With the first 1000 he has put in 10000 altogether, and
        // he is no longer an apprentice.
        player.Invests([.. Enumerable.Repeat("+1000", 9)]);
        player.Sees("mcPositionMark", "メンバー");
        // The popup must also open for someone with an empty purse.
        player.Tap("投資");
        player.Sees("所持ジェニー");
    }

    [Fact]
    public void AnOpenClubIsJoinedFromItsRow_UnlessItHasFilledUpMeanwhile()
    {
        using var player = Player.Start();
        player.KnowsClubs();
        player.Tap(RoomSteps.ClubButton);
        player.Tap("クラブを探す");
        player.Tap("条件で探す");
        player.Writes("mcInputArea", "ひだまり");
        player.Tap("検索");
        player.Sees("mcPopupClubList/mcBtnChange", "入団");
        // Fills the last place while the row still offers entry. Knocking at a club that is open
        // to all makes the resident a member at once, which is why he can leave it further down.
        int rival = player.Server.With(account =>
        {
            var resident = FreeResident(account);
            Membership.Knock(resident, account.Realm.Find<Vantrel.Server.Menu.Club>(2)!);
            return resident.UserId;
        });
        player.Tap("mcPopupClubList/mcBtnChange");
        player.Confirms("劇団ひだまりに加入しますか？");
        player.ReadsTheRefusal("そのクラブは満員です。");

        player.Server.With(account => Membership.Leave(Seat.Of(account.Realm.AccountOf(rival))));
        // Taps the same row again without a new search: the earlier refusal must not have closed
        // it.
        player.Tap("mcPopupClubList/mcBtnChange");
        player.Confirms("劇団ひだまりに加入しますか？");
        player.Reaches("MenuClub");
        player.Tap(MenuButton);
        player.Sees("mcPositionMark", "見習い");
    }

    /// <summary>
    /// The client still believes that he has no club in both cases. While searching he learns
    /// better from a refused application; from the home screen his tap leads straight into the
    /// club.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoIsAdmittedWhileHeLooksForAClubLearnsOfIt(bool isSearching)
    {
        using var player = Player.Start();
        player.KnowsClubs();
        player.Sees("txtClubName", "未所属");
        if (isSearching)
        {
            player.Tap(RoomSteps.ClubButton);
            player.Tap("クラブを探す");
            player.Tap("条件で探す");
            player.Writes("mcInputArea", "夜ふかし");
            player.Tap("検索");
            player.Sees("入団申請");
        }
        player.Server.With(account =>
            Membership.Admit(account.Realm.All<Vantrel.Server.Menu.Club>().First(club => club.Name == "夜ふかし歌劇団"), account)
        );
        if (isSearching)
        {
            player.Tap("入団申請");
            player.Confirms("「夜ふかし歌劇団」に申請しますか？");
            player.ReadsTheRefusal("すでにクラブに所属しています。");
            // The refusal also has to bring the club's name to the button, before he backs out and
            // enters.
            player.Sees("mcClubBtn/txtClubName", "夜ふかし歌劇団");
            player.BacksOutTo(RoomSteps.ClubButton);
        }
        player.Tap(RoomSteps.ClubButton);
        player.Reaches("MenuClub");
    }

    /// <summary>
    /// The third value lists the buttons seen in the member list, the fourth the closed menu tiles.
    /// Both are joined by blanks in the order of the arrays below, so a new case has to keep that
    /// order; an empty text means none.
    /// </summary>
    [Theory]
    [InlineData(MASTER, SUB_MASTER, "任命 除名", "")]
    [InlineData(MASTER, APPRENTICE, "除名", "")]
    [InlineData(SUB_MASTER, SUB_MASTER, "任命", "01")]
    [InlineData(ADOPTER, MEMBER, "", "01 02 03 07")]
    public void ButtonsFollowThePositions(ClubPositionType own, ClubPositionType other, string inHisRow, string closedInMenu)
    {
        using var player = Player.Start();
        player.ComesBackTo(account =>
        {
            // Found makes the player master. When he is to hold another post, a second master is
            // added first, so that the club still has one after his own position is overwritten.
            Found(account, own == MASTER ? [other] : [other, MASTER]);
            Seat.Of(account).Member.Position = own;
        });
        player.OpensClubMenu();
        bool IsClosed(string tile) => !player.Finds<global::Menu.ClubMenuButton>($"mcMenuBtn{tile}").Btn.IsButtonEnabled;
        Assert.Equal(closedInMenu, string.Join(' ', new[] { "01", "02", "03", "07", "08", "0b" }.Where(IsClosed)));

        player.Tap("mcMenuBtn04/mcMenuButton");
        // Waits until the list is drawn. The check that follows looks at the screen as it is at
        // that moment, and would find no buttons if it came too early.
        player.Sees("脱退");
        Assert.Equal(
            inHisRow,
            string.Join(' ', new[] { "任命", "交代申請", "申請取消", "除名" }.Where(label => new Sight().Showing(label).Any()))
        );
    }

    /// <summary>
    /// In club 8 a sub-master is offered the request for the master's post, though he cannot simply
    /// appoint a master himself.
    /// </summary>
    [Fact]
    public void ASubMasterTakesOverFromAMasterWhoIsAway()
    {
        using var player = Player.Start();
        player.ComesBackTo(account => Membership.Admit(account.Realm.Find<Vantrel.Server.Menu.Club>(8)!, account, SUB_MASTER));
        player.OpensClubMenu();
        player.Tap("mcMenuBtn04/mcMenuButton");
        player.Tap("任命");
        player.CannotTap("mcPositionBtn00");
        player.Escape();
        player.Tap("交代申請");
        player.Sees("3日間返事がないときは");
        player.Picture("request");
        player.Decides("マスター交代申請を送りますか？");
        player.LetPass(TimeSpan.FromMinutes(1));
        // The list is closed and opened again to show the posts as they are after the wait.
        player.Escape();
        player.Tap("mcMenuBtn04/mcMenuButton");
        // A sub-master's list has no button for expelling, as ButtonsFollowThePositions shows;
        // seeing one here means that he has become master.
        player.Sees("除名");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OneWhoseClubIsRefusedIsLedHome(bool isEntering)
    {
        using var player = Player.Start("veteran");
        player.KnowsClubs();
        if (!isEntering)
            player.OpensClubMenu();
        // Set after the menu has been opened in the second case. Earlier, the single refusal could
        // be used up on the way in and the member tile would work.
        player.IsRefusedOnce(Calls.GetClubInfo);
        player.Tap(isEntering ? RoomSteps.ClubButton : "mcMenuBtn04/mcMenuButton");
        player.ReadsTheRefusal(Player.Refusal);
        player.IsAtHome();
        // The refusal was for one call, so the way into the club must be open again from home.
        player.OpensClubMenu();
    }
}
