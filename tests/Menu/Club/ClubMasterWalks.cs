/*
 * Plays a club's master at the game's screens, from founding a club to scouting, appointing,
 * investing and handing over, and compares what the screens show with what the server holds. A
 * Player taps and reads widgets by path or by label, while Server.With and InClub reach past the
 * client into the server's state, to prepare a case or to verify it. Outside the founding walk the
 * club comes from Found and must exist before the club is entered. Steps build on one another: a
 * popup left open, or a changed name, tick or sum, alters what later lines find.
 */
using Vantrel.Gui;
using Vantrel.Server.Menu;
using Vantrel.Tests.Rooms;
using static Vantrel.Records.ClubPositionType;
using static Vantrel.Tests.Menu.ClubSteps;

namespace Vantrel.Tests.Menu;

public class ClubMasterWalks
{
    /// <summary>
    /// Tapping this tile brings up mcMemberList, whose txtMember reads like "2/10".
    /// </summary>
    private const string Members = "mcMenuBtn04/mcMenuButton";

    [Fact]
    public void AFounderSetsUpHisClub_AndFindsItSoAfterARestart()
    {
        using var player = Player.Start();
        player.KnowsClubs();
        player.Tap(RoomSteps.ClubButton);
        player.Tap("クラブを作る");
        player.Tap("決定");
        player.Confirms("で作成しますよろしいですか？", "クラブ名は");
        // Nine characters against a limit of eight: the counter shows 9/8, so the text is taken in
        // whole and it is the closed button that keeps the name from being sent.
        player.Writes("mcInputTouchArea", "ここのつのなまえ座");
        player.Sees("txtCharacterlimit", "9/8");
        player.CannotTap("決定");
        player.Tap("mcChangeIntroBase/mcCloseBtn");
        player.Tap("クラブを作る");
        player.Writes("mcInputTouchArea", "朝顔");
        player.Picture("founding");
        player.Tap("決定");
        player.Confirms("「朝顔」");
        player.Reaches("MenuClub");
        player.IsFreeInRoom();
        player.CannotTap(RoomSteps.CheersButton);
        player.Tap(MenuButton);
        player.Picture("menu");

        // Goes through the question and the notice that follow a change, in that order, then
        // closes the popup so that the next menu entry can be tapped.
        void Saves(string picture)
        {
            player.Picture(picture);
            player.Tap("決定");
            player.Confirms("変更した内容で保存しますか？", "変更完了しました");
            player.Escape();
        }
        player.Tap("クラブ名");
        player.Writes("mcInputArea", OwnName);
        Saves("name");
        // Runs "[g]" through the text command parser and joins the Text of the parts; the outcome
        // has to equal OwnName. Whoever changes that constant breaks this line too, besides the
        // searches for the club by name.
        Assert.Equal(OwnName, string.Concat(new Vantrel.Gui.TextCommandParser().Parse(0, "[g]").Select(part => part.Text)));
        player.Tap("紹介文");
        player.Writes("mcInputArea", "朝いちばんに幕を上げます。");
        player.Sees("txtMass", "13/100");
        Saves("introduction");
        player.LooksAt("紹介文", "朝いちばんに幕を上げます。", "reopened");
        player.Tap("募集条件");
        foreach (string condition in new[] { "承認なし", "上級者", "しっかり" })
            player.Tap(condition);
        Saves("conditions");

        const int ofAnotherOfficer = 3;
        // Changes the emblem on the server while the client stands in the menu. Panels count from
        // zero and emblems from one, so emblem 3 has to be marked on mcPnlEmblem02, which shows
        // that the popup goes by the server's present value.
        player.InClub(club => club.Emblem = ofAnotherOfficer);
        player.Tap("エンブレム");
        player.Sees("mcPnlEmblem02/mcEmblemEx");
        player.SeesNo("mcPnlEmblem00/mcEmblemEx");
        player.Tap("mcPnlEmblem01", beside: "三日月");
        player.Confirms("夜の舞台を見守る紋章。");
        player.Sees("mcPnlEmblem01/mcEmblemEx");
        player.SeesNo("mcPnlEmblem02/mcEmblemEx");
        player.Picture("emblems");
        player.Escape();

        player.Tap("アストロ時間");
        player.Tap("mcPnlTime4");
        player.Tap("決定");
        // One tapped time is not accepted, as the notice asks for two.
        player.Sees("アストロ開催時間は2つ選択してください");
        player.Escape();
        // The taps come in the order 4, 2, 3, 1 and the server ends up with "1 4": the first
        // choice stays, while 2 and 3 give way to later taps.
        foreach (int box in new[] { 2, 3, 1 })
            player.Tap($"mcPnlTime{box}");
        player.LooksAt("決定", "保存しました", "times-saved");
        player.Escape();
        player.Tap("アストロ時間");
        player.Picture("times");
        Assert.True(player.Finds<global::Menu.CheckBoxTimePanelWidget>("mcPnlTime4").IsCheck);

        // After the restart the name, the texts and the conditions have to come from what was
        // saved, not from what the client still remembered.
        player.KillAndRestart();
        player.IsAtHome();
        player.Sees("txtClubName", OwnName);
        player.OpensClubMenu();
        player.Tap("クラブ情報");
        foreach (string words in new[] { "朝いちばんに", "Eランク/", "承認なし", "上級者", "しっかり" })
            player.Sees(words);
        player.Picture("profile");
        // Panel 01 was tapped, hence emblem 2; the slots are those left over from the taps on the
        // time boxes.
        Assert.Equal((2, "1 4"), player.InClub(club => (club.Emblem, string.Join(' ', club.Slots))));
    }

    /// <summary>
    /// Works on the board's draft first: adding, changing and deleting reach the club's Strategies
    /// with the board's own save button, which is why the last entry is lost when the board is
    /// closed without it.
    /// </summary>
    [Fact]
    public void StrategiesHaveATimeEach_AndCountOnlyOnceSaved()
    {
        using var player = Player.Start();
        player.ComesBackTo(account => Found(account));
        player.OpensClubMenu();
        player.Tap("作戦ボード");
        // With null for the mark the popup's preset time is kept. Two such entries in a row
        // therefore ask for the same time.
        void Adds(string text, string? mark)
        {
            player.Tap("追加");
            if (mark != null)
                player.Tap(mark);
            player.Writes("mcInputTouchArea", text);
            player.Tap("決定");
        }
        Adds("最後は全員で。", "mcBtnTimeChange15");
        Adds("まずはあいさつ。", null);
        Adds("ひと休み。", null);
        // The entry before this one already holds the preset time, so the third is turned down and
        // its popup stays open. Mark 15 is closed because the first entry has it; mark 5 is free.
        player.Sees("同一時間帯に複数の作戦を");
        player.Escape();
        player.CannotTap("mcBtnTimeChange15");
        player.Tap("mcBtnTimeChange5");
        player.Picture("adding");
        player.Tap("決定");

        player.Tap("変更", beside: "まずはあいさつ。");
        player.Tap("mcBtnTimeChange10");
        player.Tap("決定");
        player.SeesNo("作戦変更");
        player.Picture("board");
        player.Tap("変更", beside: "最後は全員で。");
        player.Tap("mcBtnTimeChange0");
        player.Tap("削除");
        player.Tap("保存");
        player.Confirms("設定した作戦を保存しますか？", "保存しました。");
        // The first entry went from 15 to 0 and was deleted, the second moved to 10, the third
        // took 5. The text lists them by time, not in the order they were added.
        Assert.Equal("[5, ひと休み。][10, まずはあいさつ。]", player.InClub(club => string.Concat(club.Strategies)));

        Adds("忘れられる作戦", null);
        player.SeesNo("作戦追加");
        player.Escape();
        player.Tap("作戦ボード");
        player.Sees("ひと休み。");
        player.SeesNo("忘れられる作戦");
    }

    /// <summary>
    /// Needs two clients on one server: ben applies through his own screens while anna, the master,
    /// decides on hers, and the effects of her decisions are then read on both sides.
    /// </summary>
    [Fact]
    public void ALetterLeadsToTheApplicants_AndOneOfThemIsAnotherPlayer()
    {
        using var anna = Player.Start();
        anna.ComesBackTo(account => Found(account));
        using var ben = anna.StartAnother();
        ben.KnowsClubs();
        ben.Tap(RoomSteps.ClubButton);
        ben.Tap("クラブを探す");
        ben.Tap("条件で探す");
        ben.Writes("mcInputArea", OwnName);
        ben.Tap("検索");
        ben.Tap("mcPopupClubList/mcBtnChange");
        ben.Confirms("に申請しますか？", "に申請しました。");
        // Backs out of the popups that searching and applying have stacked up, so that ben can
        // reach his footer later.
        for (int popup = 0; popup < 4; popup++)
            ben.Escape();
        // Adds a second applicant, a resident without a client, and hands back his name because
        // the rows are told apart by it.
        string rejected = anna.Server.With(account =>
        {
            var resident = FreeResident(account);
            Membership.Knock(resident, account.Club!);
            return resident.Name;
        });

        anna.KnowsClubs();
        anna.Tap("mcLetter");
        anna.Tap("mcPnl", beside: "入団申請が届いています");
        anna.Sees("加入申込一覧");
        anna.Picture("applicants");
        // The resident goes first. Once his row is gone, the approval button that is left belongs
        // to ben and needs no name beside it.
        anna.Tap("却下", beside: rejected);
        anna.Decides("加入申込を却下しますか？");
        anna.SeesNo(rejected);
        anna.Tap("承認");
        anna.Picture("approval");
        anna.Decides("加入申込を承認しますか？");
        // Waits for the third request for the applicants that anna's client sends, so that the
        // popup is not closed while the approval is still under way.
        anna.WaitsUntil(() => anna.Sent("getClubApplicantData") == 3);
        anna.Escape();
        anna.Tap(MenuButton);

        ben.Tap("mcFooter/mcHomeBtn");
        ben.Reaches("MenuMain");
        ben.EntersClub();
        anna.AgreesWithServer();
        anna.Tap(Members);
        anna.Sees("mcMemberList/txtMember", "2/10");
        anna.Tap("除名");
        anna.Confirms("除名しますか？");
        anna.Sees("mcMemberList/txtMember", "1/10");
        // Ben was in the club when he was expelled; his client learns of it as a lost connection.
        ben.IsShownOut("通信接続が切れたため");
    }

    /// <summary>
    /// Counts invitations sent and ticks together against the limit of nine: 6 sent and 4 ticked
    /// make 10 and close the button, 6 and 2 leave room for one more found by a later search.
    /// </summary>
    [Fact]
    public void ScoutingKeepsItsTicksOverSearches_AndStopsAtNine()
    {
        using var player = Player.Start();
        player.ComesBackTo(account =>
        {
            Found(account);
            // Those who are invited this way never answer.
            foreach (var other in Scouting.Candidates(Seat.Of(account), _ => true)[^6..])
                other.Get<Vantrel.Server.Accounts.Letters>().Invite(account.Club!);
        });
        var names = player.Server.With(account =>
            Scouting.Candidates(Seat.Of(account), _ => true).ConvertAll(other => other.Name)
        );
        player.OpensClubMenu();
        player.DelayAnswer(1, "clubInvitation");
        player.Tap("スカウト");
        // Calls the tab's click handler itself, with null for its argument, while the invitations
        // asked for on opening are held back. A candidate's row has to show all the same.
        player.Finds<FrameImage>("mcScoutTab01").OnMouseClickCallback!(null!);
        player.Sees(names[0]);
        player.Sees("txtMember", "6/9");
        player.CannotTap("一括スカウト");
        foreach (string name in names[..4])
            player.Tap("mcCheckBox", beside: name);
        player.CannotTap("一括スカウト");
        // A second tap takes the tick away, so names[0] and names[1] remain ticked.
        foreach (string name in names[2..4])
            player.Tap("mcCheckBox", beside: name);
        player.Picture("recommended");

        player.Tap("条件で探す");
        foreach (string band in new[] { "151~200", "mcNautsRankBtn1", "14回", "22:30" })
            player.Tap(band);
        player.Picture("search");
        player.Tap("検索");
        player.Sees("検索対象が見つかりません。");
        player.Escape();
        player.Tap("条件で探す");
        // Sets the four filters back to their widest choice; otherwise the bands that have just
        // found nobody would also hide names[9].
        foreach (string any in new[] { "mcUserLevelBtn0", "mcNautsRankBtn0", "mcScore0", "mcTime0" })
            player.Tap(any);
        player.Writes("mcInputArea", names[9]);
        player.Tap("検索");
        player.Tap("mcCheckBox", beside: names[9]);
        player.Tap("一括スカウト");
        player.Confirms("スカウトしますか？", "スカウトしました");
        // The 6 sent before, the two ticks kept from the first list and names[9] make nine. Had
        // the searches dropped the ticks, this would read 7/9.
        player.Sees("txtMember", "9/9");

        player.Tap("mcScoutTab01");
        player.ScrollTo(names[9]);
        player.Tap("mcCheckBox", beside: names[9]);
        player.Picture("invited");
        player.Tap("スカウト中止");
        player.Confirms("スカウトを中止しますか？", "スカウトを中止しました。");
        player.Sees("txtMember", "8/9");
    }

    [Fact]
    public void TheMasterAppointsOfficers_AndHandsTheClubOver()
    {
        using var player = Player.Start();
        player.ComesBackTo(account => Found(account, SUB_MASTER, ADOPTER, ADOPTER));
        // Remembered by name before anyone is appointed, since positions change below and the name
        // is what later tells who is master.
        string heir = player.MemberNamed(ADOPTER);
        player.OpensClubMenu();
        player.Tap(Members);
        player.Tap("任命");
        player.CannotTap("mcPositionBtn02");
        player.CannotTap("mcPositionBtn01");
        player.Picture("positions");
        player.Escape();
        player.Tap("任命");
        player.Tap("mcPositionBtn03");
        player.Decides("作戦担当に任命しますか？");
        player.Sees("mcPnlMember/mcPositionMark", "作戦担当");

        // Run twice: the first request is withdrawn, the second is left standing for the heir to
        // answer.
        void Offers()
        {
            player.Tap("任命");
            player.Tap("mcPositionBtn00");
            player.Decides("マスター交代申請を送りますか？");
            player.Sees("申請取消");
        }
        Offers();
        player.Picture("members");
        player.Tap("申請取消");
        player.Decides("クラブマスター交代申請を取り消しますか？");
        Offers();
        player.Tap("脱退");
        player.Sees("クラブマスターを交代せずに");

        // Time has to pass for the heir to act: within the first minute he accepts, and in the
        // next two he asks the player to take the club back, which the letter after the restart
        // shows.
        player.LetPass(TimeSpan.FromMinutes(1));
        Assert.Equal(heir, player.MemberNamed(MASTER));
        player.LetPass(TimeSpan.FromMinutes(2));
        player.KillAndRestart();
        player.IsAtHome();
        player.Tap("mcLetter");
        player.Tap("mcPnl", beside: "クラブマスター交代の申請が届いています");
        player.Tap("mcBtnGreen06");
        player.WaitsUntil(() => player.MemberNamed(MASTER) != heir);
    }

    /// <summary>
    /// Follows one sum through the club's money: 100000 invested, 85000 after two purchases. That
    /// is why +100000 closes the investing button later and +10000 does not.
    /// </summary>
    [Fact]
    public void FacilitiesAreBoughtPlacedRaisedAndRemoved()
    {
        using var player = Player.Start("veteran");
        player.ComesBackTo(account => Found(account));
        player.OpensClubMenu();
        player.Tap("施設・投資");
        player.Invests("+100000");
        player.Sees("txtMoney", "100000");
        player.Tap("ショップ");
        player.Tap("mcPnlFacilityShop00", beside: "伝書鳩の小屋");
        player.Picture("question");
        player.Confirms("伝書鳩の小屋を購入しますか？", "を購入しました。");
        player.Tap("パッシブ");
        player.Tap("mcPnlFacilityShop10", beside: "木戸銭の金庫");
        player.Confirms("木戸銭の金庫を購入しますか？", "を購入しました。");
        player.Sees("金のシャンデリア");
        player.Picture("active");
        // The shop is back on its active tab after the purchase, so the passive one is tapped
        // again for its count.
        player.Tap("パッシブ");
        player.Sees("txtLimitNum", "1/3");
        player.Picture("passive");
        player.Escape();
        player.Sees("txtMoney", "85000");

        // Puts the strongbox into an empty slot. It can run again with slot 3 because removing the
        // facility returns it to the unplaced ones.
        void Places(int slot)
        {
            player.Tap($"mcFacilityIcon0{slot}");
            player.Sees("伝書鳩の小屋");
            player.Picture("unplaced");
            player.Tap("mcPnlFacilityEquip00", beside: "木戸銭の金庫");
            player.Confirms("木戸銭の金庫を装備しますか？", "を装備しました。");
        }
        player.CannotTap("mcFacilityIcon04");
        Places(0);
        player.Tap("mcFacilityIcon00");
        player.Sees("Rank1:あと200ジェニーでRankUP");
        player.Tap("+100000");
        player.CannotTap("投資する");
        player.Tap("リセット");
        player.Tap("+10000");
        player.Picture("raising");
        player.Tap("投資する");
        player.Confirms("10000ジェニー投資しますか？", "投資しました。");
        player.Sees("mcFacilityIcon00/txtRank", "10");
        player.Tap("mcFacilityIcon00");
        player.Tap("外す");
        player.Confirms("木戸銭の金庫を外しますか？", "を外しました。");
        player.SeesNo("施設効果");
        Places(3);
        player.Sees("txtFacilityEffect03", "施設効果:クエストで得るジェニーが7%アップ");
        player.Picture("slots");
    }

    /// <summary>
    /// Loses either the request, so the server has booked nothing, or the answer, so it has booked
    /// 100000 without the client knowing. After the retry both cases must end with the sum moved
    /// exactly once.
    /// </summary>
    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 100_000)]
    public void AnInvestmentThatIsCutShortLeavesTheMoneyInOnePlace(bool hasArrived, int invested)
    {
        using var player = Player.Start("veteran");
        player.ComesBackTo(account => Found(account));
        int purse = player.Owns("money");
        player.OpensClubMenu();
        player.Tap("施設・投資");
        player.Tap("投資");
        player.Tap("+100000");
        player.Tap("投資する");
        // Has to be arranged before the question is confirmed, as that sends the request.
        if (hasArrived)
            player.LoseAnswer("investmentClub");
        else
            player.LoseRequest("investmentClub");
        player.Confirms("投資しますか？");
        player.Sees("リトライ");
        // Restarting the server before the retry means that the booking, and the knowledge that
        // this request was already carried out, must outlast the process.
        player.KillServer();
        player.StartServer();
        (int, int) Money() => (player.Owns("money"), player.InClub(club => club.House.Money));
        Assert.Equal((purse - invested, invested), Money());

        player.Tap("リトライ");
        player.Sees("投資しました。");
        Assert.Equal((purse - 100_000, 100_000), Money());
    }

    [Fact]
    public void TheTapperFindsNoFault()
    {
        using var player = Player.Start("veteran");
        player.KnowsClubs();
        // Called to bring the player into the club room. Random taps may have cost him the club or
        // his post, so he is given a new club unless he is still master of one; the return leaves
        // the lambda alone, and the room is entered either way.
        void Enter()
        {
            player.Server.With(account =>
            {
                if (account.Club?.Master.UserId == account.UserId)
                    return;
                // Frees the name for Found by calling an older club after its number: one with Id
                // 12 becomes "12".
                foreach (var old in account.Realm.All<Vantrel.Server.Menu.Club>().Where(club => club.Name == OwnName))
                    old.Name = $"{old.Id}";
                Found(account, SUB_MASTER, MEMBER, APPRENTICE);
            });
            global::Menu.ClubUtil.EnterRoom();
        }
        // The fixed seed repeats the same taps on each run. Whenever no popup is open and the menu
        // button can be touched, it is tapped, so that the tapper gets into the menu and does not
        // linger in the room.
        foreach (int _ in new Tapper(player, seed: 1).StaysIn("MenuClub", Enter, taps: 200))
            if (!new Sight().Popups.Any() && new Sight().ToTouch(MenuButton) is { } menu)
                player.Tap(menu);
    }
}
