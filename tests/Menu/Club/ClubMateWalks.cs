/*
 * Changes a club behind a client that already has its screens open, and checks that saves are
 * merged, refused or questioned by the server's present state. The other party is either a second
 * Player on the same server, set up by WithASubMaster, or a direct change through Server.With.
 * What matters is the order: the screen is opened first, the change comes next, and the tap on the
 * now outdated screen comes last. Opening the screen later would show the new state and leave
 * nothing to test.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Records.ClubPositionType;
using static Vantrel.Tests.Menu.ClubSteps;

namespace Vantrel.Tests.Menu;

/// <summary>What others do in a club while its screens are in use.</summary>
public class ClubMateWalks
{
    /// <summary>
    /// The question put to someone whose save would replace what another member has saved since he
    /// opened the screen. Answering no keeps the other's version, answering yes replaces it.
    /// </summary>
    private const string Overwrites = "ほかのメンバーが先に変更しています。";

    [Fact]
    public void OfficersWhoWorkAtOnceKeepEachOthersChanges()
    {
        using var anna = Player.Start();
        using var ben = WithASubMaster(anna);
        // Both popups are open before either officer saves, so both start from the same old
        // conditions.
        foreach (var one in new[] { ben, anna })
        {
            one.OpensClubMenu();
            one.Tap("募集条件");
            one.Sees("承認なし");
        }
        foreach (var (one, condition) in new[] { (anna, "募集停止"), (ben, "しっかり") })
        {
            one.Tap(condition);
            Saves(one);
            one.Escape();
        }
        // Anna changed the join status and ben the mood. Ben's popup still held the old join
        // status when he saved, so her choice survives only if his save touches nothing but the
        // field he changed.
        Assert.Equal((JoinStatusType.Non, MoodType.Decent), anna.InClub(club => (club.JoinStatus, club.Mood)));

        // Now both write to the same field, which cannot be merged.
        foreach (var (one, text) in new[] { (anna, "10時集合です。"), (ben, "のんびりどうぞ。") })
        {
            one.Tap("紹介文");
            one.Writes("mcInputArea", text);
        }
        Saves(anna);
        // Tried twice because a no must not count as having seen the newer text: the second
        // attempt has to raise the question again.
        for (int attempt = 0; attempt < 2; attempt++)
        {
            ben.Tap("決定");
            ben.Confirms("変更した内容で保存しますか？");
            ben.Sees(Overwrites);
            ben.Picture("overwriting");
            ben.Tap(HomeSteps.No);
        }
        ben.Escape();
        ben.LooksAt("紹介文", "10時集合です。", "introduction");
    }

    /// <summary>
    /// Merges two drafts entry by entry. Additions at different times are both kept, a deletion
    /// holds against a board that still lists the entry, and a question is asked only about the
    /// time that both have changed.
    /// </summary>
    [Fact]
    public void ABoardTakesInWhatOthersHaveSavedMeanwhile()
    {
        using var anna = Player.Start();
        using var ben = WithASubMaster(anna);
        // Set before the boards are opened, so that both drafts start from the entries at 0 and
        // 15.
        anna.Server.With(account => account.Club!.Strategies = new() { [0] = "あいさつ。", [15] = "総攻撃。" });
        foreach (var one in new[] { ben, anna })
        {
            one.OpensClubMenu();
            one.Tap("作戦ボード");
            one.Sees("あいさつ。");
        }
        foreach (var (one, time) in new[] { (anna, 5), (ben, 10) })
        {
            one.Tap("追加");
            one.Tap($"mcBtnTimeChange{time}");
            one.Writes("mcInputTouchArea", $"{time}分の作戦");
            one.Tap("決定");
            one.SeesNo("作戦追加");
        }
        Changes(anna, "総攻撃。", "守りに徹する。");
        anna.Tap("変更", beside: "あいさつ。");
        anna.Tap("削除");
        Changes(ben, "総攻撃。", "休む。");
        anna.Tap("保存");
        anna.Confirms("設定した作戦を保存しますか？", "保存しました。");

        ben.Tap("保存");
        ben.Confirms("設定した作戦を保存しますか？");
        ben.Confirms(Overwrites, "保存しました。");
        ben.Picture("board");
        // Time 0 is gone through anna's deletion, 5 is her addition, 10 is ben's, and 15 has his
        // text because he agreed to replace hers.
        Assert.Equal("[5, 5分の作戦][10, 10分の作戦][15, 休む。]", anna.InClub(club => string.Concat(club.Strategies)));

        // Demotes ben while his board is open. Single relies on the club having just these two
        // members and throws otherwise. The save button is still open to him, so it is the server
        // that refuses, and the refusal then closes the button.
        anna.Server.With(account => account.Club!.Members.Single(member => member.UserId != account.UserId).Position = MEMBER);
        ben.Tap("保存");
        ben.Confirms("設定した作戦を保存しますか？");
        ben.ReadsTheRefusal("この操作を行う権限がありません。");
        ben.CannotTap("保存");

        // Finds the entry by its present text and waits for the popup to go, so that the next tap
        // meets the board. This alters the draft and saves nothing.
        static void Changes(Player player, string old, string text)
        {
            player.Tap("変更", beside: old);
            player.Writes("mcInputTouchArea", text);
            player.Tap("決定");
            player.SeesNo("作戦変更");
        }
    }

    [Fact]
    public void WhoIsAppointedOrDemotedInTheRoomSeesItInTheMenu()
    {
        using var player = Player.Start("veteran");
        player.EntersClub();
        // Comes before the menu is opened, so the menu must show the new right at once.
        Becomes(ADOPTER);
        player.Tap(MenuButton);
        player.LooksAt("加入申込", "加入申込一覧", "applicants");
        player.Escape();

        player.Tap(MenuButton);
        // Comes after the menu is opened: the tile still looks open, the tap is refused, and the
        // tile is closed from then on.
        Becomes(MEMBER);
        player.Tap("加入申込");
        player.ReadsTheRefusal("この操作を行う権限がありません。");
        player.CannotTap("加入申込");

        void Becomes(ClubPositionType position) => player.Server.With(account => Seat.Of(account).Member.Position = position);
    }

    /// <summary>
    /// Uses up all invitations and lets time pass while the menu is open. Once those invited have
    /// answered, the count must be back at 0/9 and a new tick must be accepted.
    /// </summary>
    [Fact]
    public void ScoutsWhoHaveAnsweredMakeRoomForOthers()
    {
        using var player = Player.Start();
        player.ComesBackTo(account =>
        {
            Found(account);
            var candidates = Scouting.Candidates(Seat.Of(account), _ => true);
            // Invites through Scouting, whose candidates do answer as time passes; the count would
            // stay full otherwise.
            Scouting.Invite(Seat.Of(account), candidates.Take(ClubLimits.MostInvitations).Select(other => other.UserId));
        });
        player.OpensClubMenu();
        player.LetPass(TimeSpan.FromMinutes(2));
        player.Tap("スカウト");
        player.Sees("txtMember", "0/9");
        player.Tap("mcCheckBox");
        player.Tap("一括スカウト");
        player.Sees("スカウトしますか？");
    }

    [Fact]
    public void ALetterTellsOfAnApplicantWhoStillWaits_ButNotInTheNextClubOfWhoWasExpelled()
    {
        using var player = Player.Start();
        player.KnowsClubs();
        string[] names = player.Server.With(account =>
        {
            Found(account);
            // ToArray makes the two knocks happen here and once; a lazy sequence would knock again
            // whenever it was read.
            var applicants = new[] { 0, 1 }.Select(_ => Knock(account)).ToArray();
            Membership.Approve(Seat.Of(account), applicants[1].UserId);
            return Array.ConvertAll(applicants, applicant => applicant.Name);
        });
        player.Tap("mcLetter");
        player.Sees($"{names[0]}さんが入団を希望しています。");
        player.SeesNo(names[1]);
        player.Escape();
        // Single holds because the other applicant was approved above, which leaves one waiting.
        player.Server.With(account => Membership.Reject(Seat.Of(account), account.Club!.Applicants.Single()));
        player.Tap("mcLetter");
        player.SeesNo("入団申請が届いています");
        player.Escape();

        player.Server.With(Knock);
        player.Tap("mcLetter");
        player.Sees("入団申請が届いています");
        // The letter is already on the screen when he loses the club, so tapping it leads to a
        // refusal and not to the list.
        player.Server.With(account => Membership.Leave(Seat.Of(account)));
        player.Tap("mcPnl", beside: "入団申請が届いています");
        player.ReadsTheRefusal("クラブに所属していません。");
        // Puts him into club 8 in a post that may see applicants. If the list from the old letter
        // were still pending, it would open here.
        player.Server.With(account => Membership.Admit(account.Realm.Find<Vantrel.Server.Menu.Club>(8)!, account, SUB_MASTER));
        player.Escape();
        player.EntersClub();
        player.SeesNo("加入申込一覧");

        static ServerAccount Knock(ServerAccount master)
        {
            var resident = FreeResident(master);
            Membership.Knock(resident, master.Club!);
            return resident;
        }
    }

    [Fact]
    public void TheAttendanceShowsWhatHeHasJustPlanned()
    {
        using var player = Player.Start("veteran");
        player.OpensClubMenu();
        player.Tap("mcMenuBtn04/mcMenuButton");
        player.Tap("出欠表を見る");
        // Read before the change, as the later check is relative: the walk needs him to be down as
        // attending at first, so that declining lowers the count by one.
        int before = int.Parse(player.Reads("txtWeekCount00"));
        player.Tap("一覧にもどる");
        player.ScrollTo("脱退");
        player.Tap("mcMemberPnl00", beside: "脱退");
        player.ScrollTo("mcSecondRound00");
        player.Tap("mcSBtn01");
        player.Tap("mcGameAttendance1/mcUnJoinBtn");
        // Closes only as far as the member list. The table is thus opened again within the same
        // visit and must not show its earlier count.
        player.Escape();
        player.Escape();
        player.Tap("出欠表を見る");
        player.Sees("txtWeekCount00", $"{before - 1}");
    }

    /// <summary>
    /// The row is drawn under one join status and tapped under another. In the first case it offers
    /// direct entry but the tap ends as an application; in the second it offers an application but
    /// he is let in at once.
    /// </summary>
    [Theory]
    [InlineData(JoinStatusType.NonApply, JoinStatusType.Apply)]
    [InlineData(JoinStatusType.Apply, JoinStatusType.NonApply)]
    public void WhoFindsAClubIsToldWhetherHeIsInIt(JoinStatusType listed, JoinStatusType now)
    {
        using var player = Player.Start();
        player.KnowsClubs();
        void Opens(JoinStatusType status) =>
            player.Server.With(account => account.Realm.Find<Vantrel.Server.Menu.Club>(8)!.JoinStatus = status);
        Opens(listed);
        player.Tap(RoomSteps.ClubButton);
        player.Tap("クラブを探す");
        player.Tap("条件で探す");
        player.Writes("mcInputArea", "留守番座");
        player.Tap("検索");
        player.Sees("mcPopupClubList/mcBtnChange");
        Opens(now);
        player.Tap("mcPopupClubList/mcBtnChange");
        player.Tap(HomeSteps.Yes);
        if (now == JoinStatusType.NonApply)
            player.Reaches("MenuClub");
        else
            player.Sees("に申請しました。");
    }

    /// <summary>
    /// The ways in are a button on the home screen, a button inside a menu, and, for null, a jump
    /// by Destination without any tap. The null arrives as the array itself, hence the fallback to
    /// an empty one in the loop.
    /// </summary>
    [Theory]
    [InlineData("mcAreaArena2")]
    [InlineData("mcFooter/mcMenuBtn", "mcMenuBtn00")]
    [InlineData(null)]
    public void WhoHasJustBeenAdmittedMayEnterTheArena_AndWhoIsExpelledFindsAnotherClub(params string[]? way)
    {
        using var player = Player.Start();
        player.KnowsClubs();
        player.Sees("txtClubName", "未所属");
        // Happens on the server alone, while the home screen still says that he has no club.
        player.Server.With(account => Membership.Admit(account.Realm.Find<Vantrel.Server.Menu.Club>(8)!, account));
        foreach (string button in way ?? [])
            player.Tap(button);
        if (way == null)
            Destination.To(DestinationType.MenuGvg);
        player.Reaches("MenuArena");
        player.Tap("mcFooter/mcHomeBtn");
        player.IsAtHome();

        player.Server.With(account => Membership.Leave(Seat.Of(account)));
        player.Tap(RoomSteps.ClubButton);
        // The first tap still goes by the lost membership and is refused; that corrects the
        // screen, and the second tap offers the search.
        player.ReadsTheRefusal("クラブに所属していません。");
        player.Sees("txtClubName", "未所属");
        player.Tap(RoomSteps.ClubButton);
        player.Sees("クラブを探す");
    }

    /// <summary>Another player in a new club of the first one's.</summary>
    private static Player WithASubMaster(Player master)
    {
        master.ComesBackTo(account => Found(account));
        var other = master.StartAnother();
        // His account has to exist before the next step, which takes the last account that is not
        // a resident's and so counts on the newest standing last.
        other.IsAtHome();
        master.Server.With(account =>
            Membership.Admit(account.Club!, account.Realm.Accounts.Last(one => !one.IsResident), SUB_MASTER)
        );
        return other;
    }

    /// <summary>
    /// Leaves closing the popup to the caller.
    /// </summary>
    private static void Saves(Player player)
    {
        player.Tap("決定");
        player.Confirms("変更した内容で保存しますか？", "変更完了しました");
    }
}
