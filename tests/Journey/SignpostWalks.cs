/*
 * Walks the client to check where its signposts lead. Destinations, go buttons, banners and
 * letters have a test each, and the first three look up in sSigns what must be seen on arrival.
 * Begin sets up a veteran for these, and ComesHome brings him back between two trips with the same
 * player. Letters start from another player: Cause makes the server side bring about the letter
 * and returns the sign to look for. A sign proves something only if it cannot be seen elsewhere,
 * so take care when screens change.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using Vantrel.Tests.Menu;
using Vantrel.Tests.Rooms;
using Vantrel.Tests.Server;
using static Vantrel.Records.DestinationType;
using Banner = Vantrel.Server.Menu.Banner;

namespace Vantrel.Tests.Journey;

/// <summary>Every destination, banner, go button and letter leads where it says.</summary>
public class SignpostWalks
{
    /// <summary>
    /// Text within one particular notice, whereas FirstNotice stands for arrival at the notices in
    /// general.
    /// </summary>
    private const string OpeningNotice = "舞台の幕が上がりました";
    private const string FirstNotice = "【お知らせ】劇場、開幕！";

    /// <summary>What tells a place from all others.</summary>
    private static readonly Dictionary<DestinationType, string> sSigns = new()
    {
        [DestinationType.MenuQuest] = "mcWorldBtn",
        [PinoQuest] = "mcPinoBtn",
        [DailyQuest] = "txtWeekName",
        [DestinationType.MenuGacha] = "mc10GachaBtn",
        [MenuGacha_HistoryPopup] = "ガチャ履歴",
        [MenuEnhance] = "ピノ一覧(強化)",
        [DestinationType.MenuFilm] = "フィルム一覧(強化)",
        [MenuGvg] = "mcBtnAstroMenu00",
        [DestinationType.MenuArchive] = "mc01Btn00_Doll",
        [DestinationType.MenuClub] = ClubSteps.MenuButton,
        [MenuPark] = "フリー広場",
        [Header_FriendPopup] = "mcYellSign",
        [Header_FriendPopup_Search] = "mcPopupFriend/mcChangePage01",
        [Header_FriendPopup_Fllow] = "人/",
        [ProfilePopup] = "mcPopupProfileMy",
        [MenuEdit_Quest] = "mcMainQuest",
        [MenuEdit_Gvg] = "mcMainGvg",
        [MenuEdit_Support] = "mcSupportEdit",
        [Header_EtcPopup] = "mcVolGauge00",
        [Header_EtcPopup_AccountChangePopup] = "パスワード",
        [MenuMall_Top] = "mcSalonIconTop",
        [MenuMall_ExchangeTop] = "アストロメダルで交換",
        [exchangeAstroPopup] = "ミモザ",
        [MenuMall_ExchangeArchivePopup] = "夜の仮面舞踏会",
        [MenuMall_ShopTop] = "アイテム購入",
        [MenuMall_ShopPurchasePopup] = "アイテム購入",
        [MenuMall_ShopItemPopup] = "アイテム購入",
        [MenuMall_SalonTop] = "着せ替え",
        [MenuMall_SalonTopsProductionPopup] = "しましまセーター",
        [MenuMall_SalonBottomsProductionPopup] = "ロングプリーツ",
        [ReleaseEvent_Top] = "mcTitleBtn03",
        [Webview_Help] = "ヘルプ",
        [DestinationType.Notice] = FirstNotice,
        [Notice_Gacha] = FirstNotice,
        [Notice_Event] = FirstNotice,
        [Notice_Error] = FirstNotice,
    };

    private static World World => SampleWorld.Tables;

    /// <summary>
    /// A festival carries its banner in its own row, so it is turned into one that leads to the
    /// event's top page and is open as long as the festival. In this way both sorts go through the
    /// same test.
    /// </summary>
    private static IEnumerable<Banner> Banners =>
        World
            .All<Banner>()
            .Concat(World.All<Festival>().Select(row => new Banner(row.Banner, ReleaseEvent_Top, row.Id, row.Open, 0, true)));

    /// <summary>
    /// Ids must differ across banners and festivals alike, as the test finds its banner with
    /// Single.
    /// </summary>
    public static TheoryData<int> BannerIds => [.. Banners.Select(banner => banner.Id)];

    /// <summary>
    /// Taken from the enum, so a new kind is tested as soon as it exists; Cause then needs a case
    /// for it.
    /// </summary>
    public static TheoryData<LetterKind> LetterKinds => [.. Enum.GetValues<LetterKind>()];

    // The offer wall is the device's, and has a walk of its own.
    [Fact]
    public void EveryDestinationShowsWhatItIsNamedAfter()
    {
        using var player = Begin();
        foreach (var destination in Enum.GetValues<DestinationType>().Except([Kiveth_Offer]))
        {
            // Were the sign already in sight at home, seeing it afterwards would prove nothing.
            player.SeesNo(SignOf(destination));
            Destination.To(destination);
            player.Sees(SignOf(destination));
            ComesHome(player);
        }
    }

    [Fact]
    public void EveryGoButtonLeadsToItsMissionsPlace()
    {
        using var player = Begin();
        // One mission for each pair of place and season, since others of that pair would only
        // repeat the trip.
        var missions = World.All<Mission>().Where(row => row.LeadsTo != null).DistinctBy(row => (row.LeadsTo, row.Season));
        foreach (var mission in missions)
        {
            // With all others received, the list has just this mission to offer, so its button can
            // be found.
            player.ComesBackTo(account => LeavesOnly(account.Get<Missions>(), mission));
            // Missions of a drive have a button and a window of their own.
            player.Tap(mission.Drive == null ? "mcMission/mcMissionBtn" : "mcSpecialMission/mcMissionBtn");
            // The tab's number is the kind less one, in two digits: a kind of value 3 is under
            // mcScoutTab02. Beginners' missions are reached without a tab.
            if (mission is { Drive: null, Kind: not MissionKind.Beginner })
                player.Tap($"mcScoutTab{(int)mission.Kind - 1:D2}");
            player.Tap("mcGoBtn", beside: mission.Title);
            player.Sees(SignOf(mission.LeadsTo!.Value));
            ComesHome(player);
        }

        static void LeavesOnly(Missions missions, Mission open)
        {
            // Both lists are emptied before the refill, or the open mission could still stand
            // among the received ones. It is left out of the refill and so remains open, with
            // nothing counted.
            missions.Counts.Clear();
            missions.Received.Clear();
            missions.Received.AddRange(World.All<Mission>().Where(row => row != open).Select(row => row.Id));
        }
    }

    [Theory, MemberData(nameof(BannerIds))]
    public void ABannerLeadsToWhatItShows(int id)
    {
        var banner = Banners.Single(row => row.Id == id);
        using var player = Begin();
        // Goes on day by day until the banner shows. What is open may hang on the player's first
        // day as well as on the date, so the account is asked; a banner already open costs no day.
        while (!player.Server.With(account => banner.Open.Includes(account.Clock.Now, account.FirstDay)))
            player.LetPass(TimeSpan.FromDays(1));
        // Changes nothing on the server; he only has to come back so that the client sees what the
        // days have opened.
        player.ComesBackTo(_ => { });
        player.IsAtHome();

        // A banner among the small ones is tapped where it is found. Any other is taken to be the
        // large one.
        if (player.FindsBanner(item => item is BannerItem small && small.ItemBannerId == id) is { } place)
            player.Tap(place);
        else
            player.Tap("mcBannerBase");

        // The comparison relies on the enum's order, in which the notices start at Notice. A
        // banner there with an About of its own must open that notice's text; any other shows the
        // usual sign of its place.
        player.Sees(banner.LeadsTo >= DestinationType.Notice && banner.About != 0 ? OpeningNotice : SignOf(banner.LeadsTo));
        // A pick-up banner must also open the right set, which the sign cannot tell. The set that
        // the client has chosen is known by its opening time, which has to equal the banner's.
        if (banner is { LeadsTo: DestinationType.MenuGacha, IsPickUp: true })
            Assert.Equal(banner.Open, World.Get<GachaSet>(GachaSteps.Storage.gachaSetId).Open);
    }

    [Theory, MemberData(nameof(LetterKinds))]
    public void ALetterLeadsToWhatItTellsOf(LetterKind kind)
    {
        using var player = Player.Start();
        player.KnowsClubs();
        // Only of a master who has long been away may his place be asked.
        player.LetPass(Offices.LongAbsence + TimeSpan.FromHours(1));
        // Filled inside the callback below, because name and title exist only once the letter has
        // been caused.
        string title = "";
        string sign = "";
        player.ComesBackTo(account =>
        {
            // Cause must come first, as it brings the letter whose title is read next. Last passes
            // over older letters of the same kind.
            sign = Cause(kind, account, ClubSteps.FreeResident(account));
            title = account.Get<Letters>().All.Last(letter => letter.Kind == kind).Title;
        });

        player.Tap("mcLetter");
        // A plain one says all it has to say in the box.
        if (kind != LetterKind.Plain)
            player.Tap("mcPnl", beside: title);

        // These name their sender themselves, so his name tells the place only once they are gone.
        if (kind is LetterKind.Follower or LetterKind.Message or LetterKind.ClubApplication)
            player.SeesNo(title);
        player.Sees(sign);
        player.Picture("there");
    }

    /// <summary>
    /// A destination without a sign fails with a hint at what to add, instead of a bare missing
    /// key.
    /// </summary>
    private static string SignOf(DestinationType destination)
    {
        Assert.True(sSigns.ContainsKey(destination), $"Add to {nameof(sSigns)} what the player sees only at {destination}.");
        return sSigns[destination];
    }

    /// <summary>A veteran at home, whom no welcome and no opening story keeps from where he is going.</summary>
    private static Player Begin()
    {
        var player = Player.Start("veteran");
        player.KnowsClubs();
        player.Server.With(account =>
        {
            foreach (var festival in World.All<Festival>())
                account.Get<QuestProgress>().Clear(festival.Opening.Id, []);
        });
        return player;
    }

    private static void ComesHome(Player player)
    {
        // Most places are left by the home button but the park by its own, so he taps whichever of
        // the two he gets back to.
        player.Tap(player.BacksOutTo("mcHomeBtn", LobbySteps.LeaveButton));
        player.IsAtHome();
    }

    /// <summary>Lets others do what brings such a letter, and tells what it must lead to.</summary>
    private static string Cause(LetterKind kind, ServerAccount account, ServerAccount other)
    {
        switch (kind)
        {
            case LetterKind.Follower:
                // Cleared first, so that the follow below is a new one even if the sample data
                // already had it.
                account.Realm.Get<Follows>().All.Clear();
                account.Realm.Get<Follows>().Follow(other, account.UserId);
                return other.Name;
            case LetterKind.Message:
                account.Get<Yells>().Receive(other, "今夜もよい舞台を");
                return other.Name;
            case LetterKind.Invitations:
                // Causes nothing: the account must already have an invitation, or the index
                // throws.
                return account.Get<Letters>().Invitations[0].Name;
            case LetterKind.ClubApplication:
                // The player's club receives the application, so he gets the letter and the
                // applicant's name is the sign.
                Knocks(other, at: account);
                return other.Name;
            case LetterKind.ClubNews:
                // The other way round: the player applies and the other master lets him in, after
                // which the letter leads to the club's menu.
                Knocks(account, at: other);
                Membership.Approve(Seat.Of(other), account.UserId);
                return ClubSteps.MenuButton;
            case LetterKind.LeadOffered:
                // The club must exist and the player be its second before the master can offer him
                // the lead.
                ClubSteps.Found(other);
                Membership.Admit(other.Club!, account, ClubPositionType.SUB_MASTER);
                Offices.Appoint(Seat.Of(other), account.UserId, ClubPositionType.MASTER);
                return "承認する";
            case LetterKind.LeadRequested:
                // The same steps with the roles exchanged: the player is master and his second
                // makes the call. That is allowed only after the long absence which the test lets
                // pass beforehand.
                ClubSteps.Found(account);
                Membership.Admit(account.Club!, other, ClubPositionType.SUB_MASTER);
                Offices.Appoint(Seat.Of(other), account.UserId, ClubPositionType.MASTER);
                return "承認する";
            default:
                // A refused application, which brings the plain letter. Any kind without a case
                // above ends up here too, and would then fail when its title is looked for.
                Knocks(account, at: other);
                Membership.Reject(Seat.Of(other), account.UserId);
                return "ほかのクラブも探してみましょう。";
        }

        static void Knocks(ServerAccount applicant, ServerAccount at)
        {
            // Founding comes first, as there is no club to set or knock at before. The club is
            // then set to take applications, so that the knock waits for an answer.
            ClubSteps.Found(at);
            at.Club!.JoinStatus = JoinStatusType.Apply;
            Membership.Knock(applicant, at.Club);
        }
    }
}
