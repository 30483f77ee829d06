/*
 * Drives the event's calls and the limited missions' calls straight against a test server and
 * checks the answers, with no client screen between. Apart from the table check at the end, a test
 * starts its own server, joins one visitor, moves the server's clock with GoTo or Pass and then
 * compares what several calls say at that moment. State lives in the server and the visitor's
 * account, so the order of calls within a test matters: a later assertion rests on the wins,
 * purchases and days before it. The clock is only moved forward, and boundaries are probed one
 * second or one minute before a date and again at or after it.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Server.Questing;

namespace Vantrel.Tests.Server;

/// <summary>The event and the campaign of missions through their rounds. The clock begins at noon of the first day.</summary>
public class EventCallTests
{
    private const int Festival = 4;
    private const int Drive = 101;
    private const int Opening = 800040001;
    private const int Closing = 800040002;
    private const int Easy = 800040101;
    /// <summary>
    /// The hard quests have consecutive ids from Hard to Boss, four in all. The tests count on this
    /// when they ask for Hard + 1 and when they loop from Hard to Boss.
    /// </summary>
    private const int Hard = 800040201;
    private const int Boss = 800040204;
    private const int Doll = 401;
    private const int Ticket = 408;
    private const int Keys = 410;
    private const int FirstClear = 801;
    private const int FirstVisit = 901;
    private const int FiveQuests = 903;
    /// <summary>
    /// A quest outside the event. Winning it moves the campaign's count of quests but does not earn
    /// the event's FirstClear mission.
    /// </summary>
    private const int OfTheStory = 101010102;
    private const string Ended = "終了しました";

    private static readonly DateTime sFirstDay = new(2027, 1, 6);

    private static UpLink_EventReleaseGenerator Current => new();

    /// <summary>
    /// Passes the difference between the wanted time and the server's present time, so the target
    /// has to lie ahead of the clock. Going to the present moment passes nothing, as when a day is
    /// listed twice.
    /// </summary>
    private static void GoTo(TestServer server, DateTime time) => server.Pass(time - server.Realm.Clock.Now);

    private static UpLink_EventReleaseExchangeItemGenerator Prize(int id) => new() { EventId = Festival, ExchangeItemId = id };

    private static UpLink_ReceiveMissionRewardGenerator Reward(int eventId, int missionId) =>
        new() { EventId = eventId, MissionId = [missionId] };

    private static int Medals(Visitor anna) => anna.With(account => account.Count("eventMedals"));

    /// <summary>
    /// Expects exactly one list in the answer and returns its rows. This holds after the exchange
    /// has closed too: the one list is still there, with no rows in it.
    /// </summary>
    private static async Task<IReadOnlyList<ExchangeItemData>> Prizes(Visitor anna) =>
        Assert.Single((await anna.Call(Calls.GetEventExchangeItemInfo, Current)).ExchangeItemListList).ExchangeItemListList;

    [Fact]
    public async Task EachDateOfTwoRoundsChangesBannerTopAndListsTogether()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Sums up one moment as a line of text: event banner shown, easy and hard challenges left,
        // status of the quest call, number of event missions, number of prizes. It takes the
        // round's start because the three dates are checked against it: end after 18 days, closing
        // after 25.
        async Task<string> Seen(DateTime start)
        {
            var top = await anna.Call(Calls.GetEventTop, Current);
            // Single demands one picked-up banner in all periods, so when the event's banner goes,
            // a different one has to hold the place. That is why the destination is compared
            // before the dates are.
            var banner = (await anna.Call(Calls.GetBanner)).BannerItemListList.Single(row => row.IsPickUp == 1);
            bool hasBanner = banner.MissionArea == (int)DestinationType.ReleaseEvent_Top;
            Assert.Equal(
                (start, start.AddDays(18), start.AddDays(25)),
                (top.EventStartDate, top.EventEndDate, top.EventEndingEndDate)
            );
            if (hasBanner)
                Assert.Equal(
                    (start, top.EventEndDate, top.EventEndingEndDate),
                    (banner.StartDate, banner.EndDate, banner.CloseDate)
                );
            if (top.QuestCount1 > 0)
                Assert.Equal(0, top.IsGachaClose);
            int missions = (await anna.Call(Calls.GetMission)).ListMissionList.Count(row =>
                row.MissionType == (int)MissionTab.Event
            );
            // Send is used in place of Call because a refusal is an expected result here: the
            // status itself, 200 or 403, becomes part of the text.
            int quests = (await server.Send(Calls.GetEventQuestInfo.Path, anna.Token, Current)).Status;
            return $"{hasBanner} {top.QuestCount1}+{top.QuestCount2} {quests} {missions} {(await Prizes(anna)).Count}";
        }

        // Between Running and Late only one prize goes, on day 10. On day 18 quests and missions
        // end while the 14 prizes stay, and on day 25 the banner and the prizes go as well.
        const string Running = "True 5+3 200 12 15";
        const string Late = "True 5+3 200 12 14";
        const string Ending = "True 0+0 403 0 14";
        const string Over = "False 0+0 403 0 0";
        // Two rounds are walked, 28 days apart. A row tests the last second before its date and
        // then the date itself, so day 18 reads Late at 23:59:59 and Ending at midnight.
        foreach (var start in new[] { sFirstDay, sFirstDay.AddDays(28) })
        foreach (
            var (day, before, after) in new[] { (10, Running, Late), (18, Late, Ending), (25, Ending, Over), (28, Over, Running) }
        )
        {
            GoTo(server, start.AddDays(day).AddSeconds(-1));
            Assert.Equal(before, await Seen(start));
            server.Pass(TimeSpan.FromSeconds(1));
            // At day 28 the next round has begun, so the expected dates move on by 28 days. One
            // second earlier, in the gap after day 25, the top still gave the dates of the old
            // round.
            Assert.Equal(after, await Seen(day == 28 ? start.AddDays(28) : start));
        }
        await anna.Refusal(Calls.GetEventTop, new UpLink_EventReleaseGenerator { EventId = 5 });
    }

    [Fact]
    public async Task TheGachaOnTheTopClosesByItsOwnDatesWhileTheEventGoesOn()
    {
        await using var server = new TestServer("ready")
        {
            Tables = SampleWorld.With("sets.tsv", "6", "open", "days 1-3 every 28"),
        };
        // The changed table is assigned after the server has been constructed, so it is restarted
        // before anyone joins.
        await server.Restart();
        var anna = await server.Join();

        // "days 1-3" includes the whole third day, so the gacha is open until the last second
        // before start plus three days. The five easy challenges show that the event itself goes
        // on.
        GoTo(server, sFirstDay.AddDays(3).AddSeconds(-1));
        Assert.Equal(0, (await anna.Call(Calls.GetEventTop, Current)).IsGachaClose);
        server.Pass(TimeSpan.FromSeconds(1));
        var top = await anna.Call(Calls.GetEventTop, Current);
        Assert.Equal((1, 5), (top.IsGachaClose, top.QuestCount1));
    }

    [Fact]
    public async Task ANewRoundForgetsMedalsStockMissionsAndCalendarButNoStoryOrClear()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task<int> Marks() => (await anna.Call(Calls.GetEventLoginBonusInfo, Current)).ItemIListList.Sum(day => day.IsGet);
        await anna.Call(Calls.GetFinalizeData, Told(Opening));
        await anna.Win(Easy);
        await anna.Call(Calls.EventExchange, Prize(Doll));
        await anna.Call(Calls.ReceiveEventReleaseMissionReward, new() { MissionIdList = [FirstClear] });
        List<int> marks = [];
        // The visits fall on days 0, 0, 2 and 4 to 13, thirteen in all. A second visit on one day
        // adds no mark and a missed day costs none, so the marks run 1, 1, 2, 3 and onward, and
        // stop at 10 on day 11.
        foreach (int day in (int[])[0, 0, 2, .. Enumerable.Range(4, 10)])
        {
            GoTo(server, sFirstDay.AddDays(day).AddHours(13));
            marks.Add(await Marks());
        }
        Assert.Equal([1, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10, 10], marks);
        Assert.Equal(10, anna.With(account => account.Get<Presents>().All.Count(present => present.Text.Contains("日目"))));

        GoTo(server, sFirstDay.AddDays(28));
        var top = await anna.Call(Calls.GetEventTop, Current);
        // Asking for the calendar marks the visit, so the new round stands at 1 and not 0. StoryId
        // is 0 because the opening was finished in the first round and does not fall due again.
        Assert.Equal((0, 0, 0, 1), (top.MedalCount, top.StoryId, top.MissionBadgeCount, await Marks()));
        Assert.Equal(
            50,
            anna.With(account =>
                account.Get<Presents>().All.Where(present => present.Item.Id == 1041).Sum(present => present.Item.Count)
            )
        );
        Assert.Equal((1, 0), ((await Prizes(anna))[0].CurrentExchange, (await Prizes(anna))[0].PlayDollAdv));
        Assert.Equal(
            0,
            (await anna.Call(Calls.GetEventMission, Current)).ListMissionList.Single(row => row.MissionId == FirstClear).IsClear
        );
        // The quest was won in the first round. A new round leaves that clear in place, so this
        // win no longer counts as a first one.
        Assert.Equal(0, (await anna.Win(Easy)).IsFirstClear);
    }

    [Fact]
    public async Task AChallengeIsTakenOnceWithTheApAndABattleOutlastsTheEnd()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task<(int, int)> Left()
        {
            var lists = await anna.Call(Calls.GetEventQuestInfo, Current);
            return (lists.QuestCount1, lists.QuestCount2);
        }

        Assert.Contains("クリアすると解放", await anna.Refusal(Calls.GetInitializeData, Alone(Hard + 1)));
        // Asking for a quest's data takes no challenge, so 5 and 3 remain. The count falls only
        // once the fight has been set up and BattleStart called, even though this battle is never
        // reported.
        await anna.Call(Calls.GetInitializeData, Alone(Hard));
        Assert.Equal((5, 3), await Left());
        await anna.Fight(Alone(Hard));
        await anna.Call(Calls.BattleStart);
        Assert.Equal((5, 2), await Left());
        await anna.Win(Hard);
        await anna.Win(Hard + 1);
        // The hard quests share three challenges a day: the unreported battle, the win of Hard and
        // the win of Hard + 1 use them up. Hard is then refused although it has been cleared.
        Assert.Contains("挑戦回数", await anna.Refusal(Calls.GetInitializeData, Alone(Hard)));

        GoTo(server, sFirstDay.AddDays(18).AddMinutes(-1));
        Assert.Equal((5, 3), await Left());
        // The battle begins one minute before the end of day 18 and is reported one minute after
        // it. The report is sent twice, yet the medals may rise by the drop only once; a new quest
        // is refused by then.
        var report = await anna.Fight(Alone(Hard));
        int medals = Medals(anna);
        server.Pass(TimeSpan.FromMinutes(2));
        var drop = (await anna.Call(Calls.GetFinalizeData, report)).GetRewardDropList(0);
        await anna.Call(Calls.GetFinalizeData, report);
        Assert.Equal(("星あかりメダル", medals + drop.Count), (drop.Name, Medals(anna)));
        Assert.Contains(Ended, await anna.Refusal(Calls.GetInitializeData, Alone(Easy)));
    }

    [Fact]
    public async Task StoriesAreDueUntilFinishedAndListedOnceSeen()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        async Task<int> Due() => (await anna.Call(Calls.GetEventTop, Current)).StoryId;
        async Task<string> Listed() =>
            string.Concat((await anna.Call(Calls.GetEventHelp, Current)).ItemIListList.Select(story => story.IsCleared));

        await anna.Call(Calls.GetInitializeData, new() { StoryId = Opening });
        // Finishing a story other than the one begun is refused. The opening stays due, none of
        // the five stories is marked, and beginning a story has left no battle run in the account.
        await anna.Refusal(Calls.GetFinalizeData, Told(Closing));
        Assert.Equal(
            (Opening, "00000", null),
            (await Due(), await Listed(), anna.With(account => account.Get<OpenBattle>().Run))
        );
        await anna.Call(Calls.GetFinalizeData, Told(Opening));
        await anna.Fight(Alone(Easy));
        // The second story is marked once the easy quest has been fought; no report of the battle
        // is needed.
        Assert.Equal((0, "11000"), (await Due(), await Listed()));

        // A day passes after each win because the four hard quests would not fit into the three
        // challenges of one day.
        for (int quest = Hard; quest <= Boss; quest++, server.Pass(TimeSpan.FromDays(1)))
            await anna.Win(quest);
        Assert.Equal(Closing, await Due());
        await anna.Call(Calls.GetFinalizeData, Told(Closing));
        // The third story stays unmarked: neither the hard quests nor the closing story brings it
        // into the list.
        Assert.Equal((0, "11011"), (await Due(), await Listed()));
    }

    [Fact]
    public async Task TheExchangeSellsOnePieceForEachRequestAndRefusesWithAText()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        anna.With(account => account.Holds("eventMedals*1000", "weekKey*0"));
        // The repeated number 1 is the same request sent again, so three sends make two purchases.
        // At 80 medals apiece, 1000 falls to 840, with two keys gained and one of three left in
        // stock.
        foreach (ulong number in (ulong[])[1, 1, 2])
            await server.Send(Calls.EventExchange.Path, anna.Token, Prize(Keys), number);
        Assert.Equal((840, 2), (Medals(anna), anna.With(account => account.Count("weekKey"))));
        Assert.Equal(1, (await Prizes(anna)).Single(prize => prize.ExchangeItemId == Keys).CurrentExchange);
        await anna.Call(Calls.EventExchange, Prize(Keys));

        // The balance of 760 is what remains after the third key, 840 less 80. Checking it after
        // each refusal proves that a refused exchange takes no medals, so no purchase may be added
        // between these calls.
        async Task IsRefused(int prize, string reason)
        {
            var (status, _, text) = await server.Send(Calls.EventExchange.Path, anna.Token, Prize(prize));
            Assert.Equal((403, true, 760), (status, text.Contains(reason), Medals(anna)));
        }
        await IsRefused(Keys, "売り切れ");
        await IsRefused(Doll, "不足");
        await IsRefused(203, Ended);
        anna.With(account =>
        {
            // Fills the present box to its limit, since a ticket would be delivered there. On day
            // 10 the same ticket is refused for its own end date instead, and from day 25 its
            // neighbour is refused as well.
            while (account.Get<Presents>().HasRoom())
                account.Get<Presents>().Add(Item.Money(1), "");
        });
        await IsRefused(Ticket, "いっぱい");
        GoTo(server, sFirstDay.AddDays(10));
        await IsRefused(Ticket, Ended);
        GoTo(server, sFirstDay.AddDays(25));
        await IsRefused(Ticket + 1, Ended);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task AnEventsMissionIsReceivedInOnePlaceAndGoneInBoth(bool isAtHome)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var inEvent = new UpLink_EventReleaseMissionRewardGenerator { EventId = Festival, MissionIdList = [FirstClear] };
        await anna.Win(OfTheStory);
        await anna.Refusal(Calls.ReceiveEventReleaseMissionReward, inEvent);
        await anna.Win(Easy);
        // Counted after both wins, so that presents from the wins are not mistaken for the
        // mission's reward. The final check then allows exactly one more, although the mission was
        // asked for again in both places.
        int presents = anna.With(account => account.Get<Presents>().All.Count);

        var answered = isAtHome
            ? (await anna.Call(Calls.ReceiveEventMissionReward, Reward(Festival, FirstClear))).ListMissionList
            : (await anna.Call(Calls.ReceiveEventReleaseMissionReward, inEvent)).ListMissionList;
        var home = (await anna.Call(Calls.GetMission)).ListMissionList;
        var own = (await anna.Call(Calls.GetEventMission, Current)).ListMissionList;

        Assert.Equal((isAtHome ? home : own).Select(row => row.MissionId), answered.Select(row => row.MissionId));
        Assert.DoesNotContain(home.Concat(own), row => row.MissionId == FirstClear);
        await anna.Refusal(Calls.ReceiveEventMissionReward, Reward(Festival, FirstClear));
        await anna.Refusal(Calls.ReceiveEventReleaseMissionReward, inEvent);
        Assert.Equal(presents + 1, anna.With(account => account.Get<Presents>().All.Count));
    }

    [Fact]
    public async Task TheCampaignCountsWhileItRunsAndPaysUntilItCloses()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Reads the badge from home and from the island and requires them to agree. After the
        // campaign has closed the value is -1, which differs from 0 for an open campaign with
        // nothing to receive.
        async Task<int> Badge()
        {
            int atHome = (await anna.Call(Calls.GetMyPageInfo)).LimitedMissionBadgeCount;
            Assert.Equal(atHome, (await anna.Island()).LimitedMissionBadgeCount);
            return atHome;
        }
        async Task<int> QuestsCounted() =>
            (await anna.Call(Calls.GetLimitedMission))
                .ListMissionList.Single(row => row.MissionId == FiveQuests)
                .MissionComplateCount;

        foreach (var start in new[] { sFirstDay, sFirstDay.AddDays(14) })
        {
            GoTo(server, start.AddDays(9).AddSeconds(-1));
            int counted = await QuestsCounted();
            // One win falls in the last second of the nine days and one right at their end. Only
            // the first is counted, while the badge stays at 1 because rewards can be received
            // until day 12.
            await anna.Win(OfTheStory);
            server.Pass(TimeSpan.FromSeconds(1));
            await anna.Win(OfTheStory);
            Assert.Equal((counted + 1, 1), (await QuestsCounted(), await Badge()));

            GoTo(server, start.AddDays(12).AddSeconds(-1));
            await anna.Refusal(Calls.ReceiveEventMissionReward, Reward(Festival, FirstVisit));
            // The first round leaves the reward unclaimed and the second receives it. Both must
            // lead to a fresh round with a count of 0 and a badge of 1.
            if (start != sFirstDay)
            {
                var left = await anna.Call(Calls.ReceiveEventMissionReward, Reward(Drive, FirstVisit));
                Assert.Equal(
                    (7, start, start.AddDays(9), start.AddDays(12)),
                    (left.ListMissionListCount, left.StartDate, left.EndDate, left.CloseDate)
                );
            }
            server.Pass(TimeSpan.FromSeconds(1));
            Assert.Equal(-1, await Badge());
            await anna.Refusal(Calls.GetLimitedMission);
            await anna.Refusal(Calls.ReceiveEventMissionReward, Reward(Drive, FirstVisit));
            GoTo(server, start.AddDays(14));
            Assert.Equal((0, 1), (await QuestsCounted(), await Badge()));
        }
    }

    [Fact]
    public void TheDollTakesAboutAWeekAndEveryStoryHasItsScript()
    {
        var world = SampleWorld.Tables;
        // A full day's medals come from five easy and three hard wins. The division drops the
        // remainder, so 8 still admits just under nine days: a price of 1000 would pass with 112
        // to 166 medals a day.
        int aDay = 5 * world.Get<Quest>(Easy).Prize!.Value.Count + 3 * world.Get<Quest>(Hard).Prize!.Value.Count;
        string scripts = File.ReadAllText(Path.Combine(SampleWorld.ContentFolder, "Story", "Scripts", "festival.story"));

        Assert.InRange(world.Get<Offer>(Doll).Cost.Count / aDay, 6, 8);
        Assert.All(world.All<EventStory>(), story => Assert.Contains($"story {StoryId.FromMaster(story.Id)}_00_00", scripts));
    }
}
