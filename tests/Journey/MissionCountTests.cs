/*
 * Ties the text of a mission to what the server counts. The table sKinds gives, for each kind, the
 * event it hears, words from its text, the places its go button may name and the ways to do it,
 * mostly from Deeds. Missions picks one mission of each group that counts alike; the theory finds
 * its row in the table, checks the place and tries each way with a player of his own. A second
 * test looks at go buttons alone, before and after clubs and the arena close to a player.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Tests.Server;
using static Vantrel.Records.DestinationType;
using static Vantrel.Server.Accounts.Happened;

namespace Vantrel.Tests.Journey;

/// <summary>Every mission moves when the player does what it says, and its go button points at where that is done.</summary>
public class MissionCountTests
{
    /// <summary>
    /// A new sort of mission needs a row here. Rows may share an event, as the two for ItemGranted
    /// do, but then their words must tell them apart. A null place stands for a mission without a
    /// go button. The ways are delegates, so nothing in them runs before the test calls them.
    /// </summary>
    private static readonly Kind[] sKinds =
    [
        new(FirstVisitOfDay, "訪れ", [null], ComesBackTomorrow),
        new(PlayerLevelled, "プレイヤーLv", [MenuQuest], at => at.Player.ReachesTheNextLevel()),
        new(QuestCleared, "クリア|踏破", [MenuQuest, ReleaseEvent_Top], at => at.Player.WinsAQuestFor(at.Mission)),
        new(EnemyBeaten, "たおす", [MenuQuest, ReleaseEvent_Top], at => at.Player.WinsAQuestFor(at.Mission)),
        new(ItemGranted, "メダルを集める", [ReleaseEvent_Top], at => at.Player.WinsAQuestFor(at.Mission)),
        new(ItemGranted, "ピノを仲間に", [MenuGacha], at => at.Player.TakesADollOutOfTheBox()),
        new(StoryRead, "ストーリーを読む", [MenuQuest], at => at.Player.ReadsATale()),
        new(TeamSaved, "編成", [MenuEdit_Quest], at => at.Player.SavesATeam()),
        new(DollLevelled, "ピノを強化", [MenuEnhance], at => at.Player.LevelsADoll()),
        new(DollLimitBroken, "ピノを限界突破", [MenuEnhance], at => at.Player.BreaksADollsLimit()),
        new(DollAwakened, "覚醒", [MenuEnhance], at => at.Player.AwakensAnAbility(), at => at.Player.AwakensADollFully()),
        new(FilmGrown, "フィルムを強化", [MenuFilm], at => at.Player.FeedsAFilm(), at => at.Player.BreaksAFilmsLimit()),
        new(
            DrawMade,
            "ガチャ",
            [MenuGacha],
            at => at.Player.Draws(EGachaType.Rare),
            at => at.Player.Draws(EGachaType.Normal),
            at => at.Player.Draws(EGachaType.Step),
            at => at.Player.DrawsForATicket()
        ),
        new(Bought, "ショップ", [MenuMall_ShopTop], at => at.Player.Buys()),
        new(Exchanged, "交換所", [MenuMall_ExchangeTop], at => at.Player.ExchangesInTheMall()),
        new(Exchanged, "イベントの景品", [ReleaseEvent_Top], at => at.Player.ExchangesAtTheFestival()),
        new(ClothesMade, "仕立てる", [MenuMall_SalonTop], at => at.Player.HasClothesMade()),
        new(DressedUp, "着せ替え", [MenuMall_SalonTop], at => at.Player.DressesUp()),
        new(Followed, "フォロー", [Header_FriendPopup_Search], at => at.Player.Follows()),
        new(
            YellSent,
            "エール",
            [Header_FriendPopup, Header_FriendPopup_Fllow],
            at => at.Player.Yells(),
            at => at.Player.AnswersAYell()
        ),
        new(
            IntroductionWritten,
            "自己紹介",
            [ProfilePopup],
            at => at.Player.Call(Calls.UpdateComment, new() { Comment = "どうぞ" })
        ),
        new(
            PasswordSet,
            "パスワード",
            [Header_EtcPopup_AccountChangePopup],
            at => at.Player.Call(Calls.SetPassword, new() { Password = "curtain-call" })
        ),
        new(
            ArchiveEntryRead,
            "アーカイブ",
            [MenuArchive],
            at => at.Player.ReadsInTheArchive(ArchiveType.DOLL, Dolls.First),
            at => at.Player.ReadsInTheArchive(ArchiveType.GLOSSARY, SampleWorld.Tables.All<Word>()[0].Id)
        ),
        new(WheelSpun, "ホイール", [MenuPark], at => at.Player.SpinsTheWheel(at.Server)),
        new(
            ClubJoined,
            "クラブに入る",
            [MenuClub],
            at => at.Player.JoinsAClub(),
            at => at.Player.AcceptsAnInvitation(),
            at => at.Player.Call(Calls.CreateClub, new() { ClubName = "朝顔座" })
        ),
        new(GuildBattleFought, "アストロに参加", [MenuGvg], at => at.Player.WinsALeagueBattle(at.Server)),
        new(GuildBattleWon, "アストロで勝利", [MenuGvg], at => at.Player.WinsALeagueBattle(at.Server)),
    ];

    /// <summary>One of all missions that count the same and lead to the same place.</summary>
    public static TheoryData<int> Missions =>
        [
            .. SampleWorld
                .Tables.All<Mission>()
                .GroupBy(row => (row.Hears, row.ItemKind, row.About?[0], row.About?[1], row.Season, row.Text, row.LeadsTo))
                .Select(alike => alike.MaxBy(row => row.Goal)!.Id),
        ];

    /// <summary>
    /// The id names one mission of its group, the one with the highest goal.
    /// </summary>
    [Theory, MemberData(nameof(Missions))]
    public async Task AMissionCountsEveryWayOfDoingWhatItSays(int id)
    {
        var mission = SampleWorld.Tables.Get<Mission>(id);
        // Exactly one row must fit. A mission that none describes fails here, and so does one that
        // two describe: a text with メダルを集める finds the festival row of ItemGranted and not the one
        // about a new doll.
        var kind = Assert.Single(sKinds, kind => kind.Hears == mission.Hears && kind.IsNamedIn(mission.Text));
        Assert.Contains(mission.LeadsTo, kind.Places);

        await using var server = new TestServer("ready");
        // The ways share a server but not a player, so what one way counts cannot make the next
        // one pass.
        foreach (var (index, way) in kind.Ways.Index())
        {
            var player = await server.Join();
            // Asked before the counts are cleared, so that anything this first call enters is
            // wiped too and only the deed remains.
            await player.Call(Calls.GetMission);
            player.With(account => account.Get<Missions>().Counts.Clear());

            await way(new Attempt(server, player, mission));
            // Progress is read only after the missions have been asked for again, as the game
            // would do to show them.
            await player.Call(Calls.GetMission);

            // Anything above 0 will do, since a single deed need not reach the goal. The index
            // starts at 0, so the message adds 1 to name the first way Way 1.
            Assert.True(
                player.With(account => account.Get<Missions>().Progress(mission)) > 0,
                $"Way {index + 1} does not count."
            );
        }
    }

    [Fact]
    public async Task NoGoButtonLeadsToClubsOrTheArenaBeforeTheyOpen()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Asks the server at each use, so the two assertions see the state before and after the
        // change.
        async Task<int> WaysThere() =>
            (await anna.Call(Calls.GetMission)).ListMissionList.Count(row =>
                (DestinationType)row.MissionArea is MenuClub or MenuGvg
            );
        // Shows that such buttons exist at all; without this the zero below would prove nothing.
        Assert.NotEqual(0, await WaysThere());

        // Puts the same player back before the tutorial for guild battles, which is the only thing
        // that differs between the two counts.
        anna.With(account => account.Player.GvgTutorialProgress = 0);

        Assert.Equal(0, await WaysThere());
    }

    /// <summary>
    /// A whole day has to pass first, because this mission hears the first visit of a day and the
    /// player has been here today.
    /// </summary>
    private static Task ComesBackTomorrow(Attempt at)
    {
        at.Server.Pass(TimeSpan.FromDays(1));
        return at.Player.Call(Calls.GetMyPageInfo);
    }

    /// <summary>
    /// Gives all ways one shape, though most need only the player, some the server and some the
    /// mission.
    /// </summary>
    private sealed record Attempt(TestServer Server, Visitor Player, Mission Mission);

    /// <summary>A kind of mission: the words by which its text names it, where it is done, and the ways of doing it.</summary>
    private sealed record Kind(Happened Hears, string Words, DestinationType?[] Places, params Func<Attempt, Task>[] Ways)
    {
        /// <summary>
        /// The bar parts alternatives, and one of them is enough: `クリア|踏破` fits a text that has
        /// either word. Each is sought as it stands, letter for letter.
        /// </summary>
        public bool IsNamedIn(string text) => Words.Split('|').Any(text.Contains);
    }
}
