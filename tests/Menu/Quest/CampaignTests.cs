/*
 * Checks the server's quest rules through its calls, with no screens involved. A test starts a
 * TestServer from a named state, joins as a visitor, often moves the account to a chosen quest
 * with SkipTo, then compares what the calls answer with what the account holds. Fight returns a
 * battle's report that the test still has to send with GetFinalizeData, so reports can be
 * repeated, delayed or mixed with other calls, while Win goes on to the result. A story quest
 * without a battle is finished by the report that Told builds. Where tables or the open quest are
 * changed, a Restart follows before the visitor in question joins.
 */
using Menu;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;
using static Vantrel.Tests.Server.Questing;

namespace Vantrel.Tests.Server;

public class CampaignTests
{
    private const int NextBattle = 101010301;
    private const int NextTale = 101010302;
    private const int Boss = 101010401;
    private const int Monday = 200010101;
    private const int Wednesday = 200030101;
    private const int FirstSearch = 400010101;

    [Fact]
    public async Task TheWholeStoryCanBePlayedAndPaysWhatItsResultsSay()
    {
        // Plays the main story from a new account until the island offers no further main quest.
        // What each result claims to pay is added up beside the account and compared with the real
        // holdings only at the end, so a wrong payment anywhere on the way shows up there.
        await using var server = new TestServer("new");
        var anna = await server.Join();
        // The keys are one-unit items, one for each row of Goods, and the values are the account's
        // holdings. Items work as keys here because two with equal contents count as equal.
        Dictionary<Item, int> Purse() =>
            anna.With(account =>
                account.World.All<Goods>().Select(goods => goods.Times(1)).ToDictionary(item => item, account.Count)
            );
        var expected = Purse();
        List<int> played = [];
        List<string> told = [];
        List<string> opened = [];
        // The number of main quests in the first episode. With 3 of them the counter checked below
        // would read 2, 1, 0 and then stay at 0, however many quests follow.
        int gateway = SampleWorld.Tables.All<MainQuest>().Count(step => step.IsOfFirstEpisode);

        var top = await anna.Island();
        // The pattern takes the first main quest of the latest island answer and ends the loop
        // once the list is empty. The loop therefore depends on top being fetched again after each
        // report; otherwise the same story would be played over and over.
        while (top.MainQuestPlaceList is [{ Story: var story }, ..])
        {
            played.Add(story.StoryId);
            // A story on offer is unlocked and not yet cleared. The product covers both kinds of
            // quest: 3 missions for a battle (flag 1) and none for a tale (flag 0).
            Assert.Equal((1, 0, 3 * story.BattleFlag), (story.IsUnLock, story.IsCleared, story.MissionListListCount));
            var result =
                story.BattleFlag == 1
                    ? await anna.Win(story.StoryId)
                    : await anna.Call(Calls.GetFinalizeData, Told(story.StoryId));
            // A payment of 5 is looked up under its one-unit form and then adds 5 to that entry.
            // What has no entry in the purse is passed over, since the purse could not confirm it.
            foreach (var item in result.Paid().Where(item => expected.ContainsKey(item with { Count = 1 })))
                expected[item with { Count = 1 }] += item.Count;

            // This answer carries the news of the clear and has to be kept, because the next
            // request for the island, at the end of the loop, must find that news gone.
            top = await anna.Island();
            Assert.Equal(Math.Max(0, gateway - played.Count), anna.With(account => account.Player.OpenGvgContents));
            var clear = top.ClearInfo;
            var from = result.CheatedStoryLocation;
            var to = result.NextStoryLocation;
            // Feeds the places from the server's result to the game's own choice of cutscene, so
            // the test covers both sides together. Null means that no voyage is shown.
            var voyage = TransitionCutScene.After(
                new()
                {
                    clearedAreaId = from.AreaId,
                    clearedIslandId = from.IslandId,
                    nextAreaId = to.AreaId,
                    nextIslandId = to.IslandId,
                    IsNewLocationReleased = result.IsNewLocationReleased,
                }
            );
            if (clear.Type != 0 || voyage != null)
                told.Add($"{clear.Type} {clear.ReleasedSearchIslandName} {voyage?.Scripts} {top.IslandId}");
            // Collected apart from told, because an island's search quests can be announced while
            // the clear type is None, in which case told may have no entry.
            if (clear.ReleasedSearchIslandName != "")
                opened.Add(clear.ReleasedSearchIslandName);
            Assert.Equal(clear.Type == (int)ClearType.Story, clear.NoticeInfo != "");
            Assert.Equal(0, (await anna.Island()).ClearInfo.Type);
        }

        Assert.Equal(SampleWorld.Tables.All<MainQuest>().Select(step => step.Id), played);
        // An entry reads clear type, released island, cutscene scripts, and the island where the
        // player then stands. The third has two spaces after the 2 because no island was released
        // there. At least four entries are needed, or the range itself throws.
        Assert.Equal(
            [
                "1 こもれび島 Area/AreaFirstLanding_1000 2",
                "1 ぜんまい島 Area/AreaMove_1000 1",
                "2  Area/AreaDropDown_1000 3",
                "1 しらゆき島 Area/AreaFirstLanding_1000 4",
            ],
            told[..4]
        );
        Assert.StartsWith($"{(int)ClearType.Story} ", told[^1]);
        // Compares names and order, so an island announced twice, left out or announced too early
        // fails here.
        Assert.Equal(SampleWorld.Tables.All<Island>().Select(island => island.Name), opened);
        Assert.Equal(expected, Purse());
        // top is still the answer that ended the loop, so this counts the places with a search
        // quest on the island where the story stops.
        Assert.Equal(
            SampleWorld
                .Tables.All<Vantrel.Server.Worlds.Place>()
                .Count(place => place.Island.Id == top.IslandId && place.Search != null),
            top.SearchQuestPlaceListListCount
        );
        Assert.Equal(0, anna.With(account => account.Player.OpenGvgContents));
        Assert.All((await anna.Call(Calls.GetWorldData)).IslandListList, island => Assert.Equal(0, island.IsNew));
    }

    [Fact]
    public async Task SearchQuestsThatOpenInTheMiddleOfAChapterAreToldToo()
    {
        // The initializer sets Tables after the constructor has run, so the server is restarted
        // before anyone joins. The changed cell makes the first island's search quests open after
        // NextBattle, which does not end a chapter.
        await using var server = new TestServer("ready")
        {
            Tables = SampleWorld.With("World/islands.tsv", "1", "searchAfter", $"{NextBattle}"),
        };
        await server.Restart();
        var anna = await JoinBefore(server, NextBattle);

        await anna.Win(NextBattle);

        var clear = (await anna.Island()).ClearInfo;
        // No chapter ends, so the type stays None, yet the island's name must still be reported.
        // The request after it finds the name empty: the news is given once.
        Assert.Equal(((int)ClearType.None, "こもれび島"), (clear.Type, clear.ReleasedSearchIslandName));
        Assert.Equal("", (await anna.Island()).ClearInfo.ReleasedSearchIslandName);
    }

    [Fact]
    public async Task OnlyANewPlayerIsPutBeforeTheQuestThatIsToBeTried()
    {
        // The order matters: one visitor joins before OpenQuest is set and the server restarted,
        // the other after. Only the later one may stand at the last main quest; the earlier keeps
        // a place in the second episode.
        await using var server = new TestServer("veteran");
        var old = await server.Join();
        server.OpenQuest = SampleWorld.Tables.All<MainQuest>()[^1].Id;
        await server.Restart();
        var young = await server.Join();

        Assert.Equal(server.OpenQuest, young.With(account => account.Get<Voyage>().Next!.Id));
        Assert.Equal(2, old.With(account => account.World.Get<Chapter>(account.Get<Voyage>().Next!.ChapterId).EpisodeNumber));
    }

    [Fact]
    public async Task RewardsComeOnceInALifetimeAndARepeatedReportPaysNothing()
    {
        await using var server = new TestServer("ready");
        var anna = await JoinBefore(server, NextBattle);
        int Money() => anna.With(account => account.Count(Item.Money(1)));
        int before = Money();

        // Fight leaves the report unsent, so the same one can be sent twice. The second sending
        // must leave the money at one battle's gold above the start.
        var report = await anna.Fight(Alone(NextBattle), meetsMissions: false);
        var first = await anna.Call(Calls.GetFinalizeData, report);
        await anna.Call(Calls.GetFinalizeData, report);
        Assert.Equal(before + first.RewardGold, Money());
        // The elements are awaited from left to right, so they are the first, second and third
        // clear. The first met no missions and reports status 0, the second 1, and the third, with
        // nothing new to earn, 2.
        Downlink_Battle_QuestResultData[] results = [first, await anna.Win(NextBattle), await anna.Win(NextBattle)];

        Assert.Equal([(1, 0), (0, 1), (0, 2)], results.Select(result => (result.IsFirstClear, result.MissionStatus)));
        // Four reports were sent but only three battles fought, hence three times the gold.
        Assert.Equal(before + 3 * first.RewardGold, Money());
    }

    [Fact]
    public async Task APrizeWhoIsThereAlreadyComesAsHerStarAndDropsAreAddedUp()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var prize = SampleWorld.Tables.Get<Quest>(Boss).FirstReward;
        // The prize is granted before the battle, so the first clear hands out someone the account
        // already has. The reward must then be her star, counted exactly once.
        anna.With(account =>
        {
            account.SkipTo(Boss);
            account.Grant(prize);
        });

        var result = await anna.Win(Boss);

        var star = Item.Star(prize.Id);
        Assert.Equal(((int)star.Kind, star.Id), (result.RewardFirstClear.Type, result.RewardFirstClear.Id));
        Assert.Equal(1, anna.With(account => account.Count(star)));
        // A thing that drops more than once must appear as a single line, so no pair of type and
        // id may repeat.
        Assert.Distinct(result.RewardDropListList.Select(drop => (drop.Type, drop.Id)));
    }

    [Fact]
    public async Task GrowthIsToldInTotalsAndEndsAtTheTop()
    {
        await using var server = new TestServer("ready");
        var anna = await JoinBefore(server, NextBattle);

        // One point below the next level, so any experience from the battle raises the level.
        anna.With(account => account.Player.Exp = account.Player.LevelRow.Exp - 1);
        var result = await anna.Win(NextBattle);
        var user = result.UserResultData;
        var closer = result.GetCardResultList(0);
        var grown = result.GetCardResultList(3);
        // The thresholds are running totals, not the cost of one level. Level 5 runs from 390 to
        // 570 and the player starts at 569, one point short; level 6 then reaches up to 800.
        Assert.Equal([390, 570, 800], user.GrowthListList);
        Assert.Equal(
            (5, 569, 6, 38, 40),
            (
                user.Level,
                user.Exp,
                user.UserLevelUpInfoList[0].Level,
                user.UserLevelUpInfoList[0].MaxAp,
                user.UserLevelUpInfoList[0].MaxApAfter
            )
        );
        Assert.Equal([5, 6], grown.CardLevelUpInfoList.Select(info => info.Level));
        Assert.Equal([0, 100, 200], closer.FriendshipGrowthListList);

        // Puts the player at level 100 and the doll at level 50, where neither can grow further.
        // The result must claim no experience for them, and the header must show a full bar
        // although Exp is 0.
        anna.With(account =>
        {
            account.Player.Level = 100;
            account.Player.Exp = 0;
            account.Doll(1001).Level = 50;
            account.Doll(1001).Exp = 0;
        });
        result = await anna.Win(NextBattle);
        Assert.Equal((0, 0), (result.UserResultData.RewardExp, result.GetCardResultList(0).RewardExp));
        var header = await anna.Call(Calls.GetPlayer);
        Assert.Equal(header.UserExpMaxValue, header.UserExpCurrentValue);
    }

    /// <summary>
    /// Each row pairs a quest with a fragment of the refusal's text. Wednesday itself is open on
    /// this server's first day, so its second quest is refused for the missing beginner's quest
    /// (初級), while Monday's is refused because the day is closed (閉じています).
    /// </summary>
    [Theory]
    [InlineData(Boss, "メインクエスト")]
    [InlineData(NextTale, "メインクエスト")]
    [InlineData(FirstSearch, "メインクエスト")]
    [InlineData(Monday, "閉じています")]
    [InlineData(Wednesday + 1, "初級")]
    [InlineData(310010101, "親密度Lv1")]
    [InlineData(310020201, "親密度Lv2")]
    [InlineData(310020102, "アオイの朝げいこ")]
    [InlineData(310600101, "仲間")]
    [InlineData(300000101, "ありません")]
    public async Task AQuestThatIsNotOpenIsRefusedWithTheReason(int questId, string reason)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();

        Assert.Contains(reason, await anna.Refusal(Calls.GetInitializeData, Alone(questId)));
    }

    [Fact]
    public async Task AnEmptyReportClearsOnlyAnOpenTaleAndLeavesTheBattleAlone()
    {
        await using var server = new TestServer("ready");
        var anna = await JoinBefore(server, NextBattle, NextTale, Boss);
        // Three attempts to get ahead of the story while NextBattle is still to be won: finishing
        // the tale, sailing to island 2, and entering the battle as a tutorial quest.
        await anna.Refusal(Calls.GetFinalizeData, Told(NextTale));
        await anna.Refusal(Calls.GetIslandTop, new UpLink_IslandTopGenerator { IslandId = 2 });
        await anna.Refusal(Calls.StartTutorialQuest, new Uplink_GetTutorialInitializeDataGenerator { StoryId = NextBattle });
        await anna.Win(NextBattle);

        // Leaves a battle open whose report is not yet sent. An empty report for that battle is
        // refused, and a tale can be started and finished in between without making the waiting
        // report invalid.
        var report = await anna.Fight(Alone(NextBattle));
        await anna.Refusal(Calls.GetFinalizeData, Told(NextBattle));
        await anna.Call(Calls.GetInitializeData, new() { StoryId = NextTale });
        await anna.Call(Calls.GetFinalizeData, Told(NextTale));
        await anna.Call(Calls.GetFinalizeData, report);

        Assert.Equal(Boss, (await anna.Island()).GetMainQuestPlace(0).Story.StoryId);
    }

    [Fact]
    public async Task DaysOpenByTheClockAndByKeys()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        anna.With(account => account.Holds("weekKey*2"));
        // One number per entry of the weekly list, in whole hours until it closes; 0 stands for
        // closed.
        async Task<string> Hours() =>
            string.Join(' ', (await anna.Call(Calls.GetWeeklyInfo)).WeeklyListList.Select(day => day.RemainingTime / 3600));

        Assert.Equal("0 0 12 0 0 0", await Hours());
        // Three uses cost one key of the two. Monday is opened for 6 hours by the first, is
        // already open at the second, and Wednesday is open by the calendar.
        foreach (int day in new[] { 1, 1, 3 })
            await anna.Call(Calls.UseWeekKey, new() { WeekNumber = day });
        Assert.Equal(("6 0 12 0 0 0", 1), (await Hours(), (await anna.Call(Calls.GetWeeklyInfo)).WeekKeyCount));

        // The battle starts within Monday's 6 hours and is reported after 8, when the day has
        // closed. It still counts, since only the start needs an open day.
        var report = await anna.Fight(Alone(Monday));
        server.Pass(TimeSpan.FromHours(8));
        Assert.Equal(1, (await anna.Call(Calls.GetFinalizeData, report)).IsFirstClear);
        await anna.Call(Calls.UseWeekKey, new() { WeekNumber = 4 });
        // Wednesday has 12 - 8 = 4 hours left. The key opens Thursday now, and it stays open
        // through its own day: 4 + 24 = 28. That was the last key, so the next use is refused.
        Assert.Equal("0 0 4 28 0 0", await Hours());
        await anna.Refusal(Calls.UseWeekKey, new Uplink_UseWeekKeyGenerator { WeekNumber = 2 });

        // From Wednesday evening to Saturday evening. The sixth entry covers both days of the
        // weekend, hence 4 hours of Saturday and 24 of Sunday.
        server.Pass(TimeSpan.FromDays(3));
        Assert.Equal("0 0 0 0 0 28", await Hours());
    }

    [Fact]
    public async Task AStartTakesTheApThatWasShown()
    {
        await using var server = new TestServer("ready");
        var anna = await JoinBefore(server, NextBattle);
        int usual = (await anna.Island()).GetMainQuestPlace(0).Story.UseAP;
        // Four days and 11 hours after midday on Wednesday is late Sunday, when the cost is
        // halved. The 2 hours between opening the quest and starting the battle lead into Monday,
        // yet the AP taken must be the halved amount that was shown.
        server.Pass(TimeSpan.FromHours(4 * 24 + 11));
        int shown = (await anna.Island()).GetMainQuestPlace(0).Story.UseAP;

        await anna.Call(Calls.GetInitializeData, Alone(NextBattle));
        server.Pass(TimeSpan.FromHours(2));
        await anna.Call(Calls.BattleStart);

        Assert.Equal((usual / 2, shown), (shown, anna.With(account => account.Get<Ap>().Max - account.Get<Ap>().Value)));
    }

    [Fact]
    public async Task OnlyAnOfferedHelperComesAlongAndCanBeFollowedUpToTheLimit()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        var lists = (await anna.Call(Calls.GetHelperList, new() { TeamId = 1, StoryId = NextBattle })).AttributeHelperListList;
        var offered = lists[0].SupporterListList;
        Assert.Equal((6, 1), (lists.Count, offered[0].NpcFlag));
        Assert.Equal([0, 1, 2, 3], offered.Select(helper => helper.FollowState).Distinct().Order());
        await anna.Call(Calls.GetNpcPinoDetail, new() { StoryId = NextBattle, DollId = offered[0].DollId });

        // Looks for another account that is not among the offered helpers and takes a doll it
        // really owns, so the refusal can only concern the missing offer.
        var (otherId, otherDoll) = anna.With(account =>
            account
                .Realm.Accounts.Where(other =>
                    other.UserId != account.UserId && offered.All(helper => helper.UserId != other.UserId)
                )
                .Select(other => (other.UserId, other.Get<Dolls>().All[0].DollId))
                .First()
        );
        var start = Alone(NextBattle);
        start.HelperUserId = otherId;
        start.DollId = otherDoll;
        await anna.Refusal(Calls.GetInitializeData, start);
        // Helper and doll are replaced together in the same start, so that the doll belongs to the
        // helper named.
        start.HelperUserId = offered[^1].UserId;
        start.DollId = offered[^1].DollId;
        var result = await anna.Call(Calls.GetFinalizeData, await anna.Fight(start));
        Assert.Equal((offered[^1].UserName, 4), (result.SupporterData.UserName, result.CardResultListListCount));

        var strangers = anna.With(account =>
            account
                .Realm.Accounts.Select(other => other.UserId)
                .Where(other =>
                    other != account.UserId
                    && account.Realm.Get<Follows>().Between(account.UserId, other) == FriendType.NOT_FOLLOW
                )
                .ToList()
        );
        Assert.Equal((await anna.Call(Calls.GetProfile)).CurrentFollow, result.FollowCount);
        // The places left for one-sided follows. With room for 2, the loop follows strangers 0 and
        // 1, then 0 again once the room is used up, and stranger 2 is refused for the limit (上限).
        // The sample needs more strangers than there is room.
        int room = anna.With(account => Follows.Limit - account.Realm.Get<Follows>().OneWayCount(account.UserId));
        foreach (int userId in strangers.Take(room).Append(strangers[0]))
            await anna.Call(Calls.Follow, new() { UserId = userId });
        Assert.Contains("上限", await anna.Refusal(Calls.Follow, new UpLink_SendFollowerGenerator { UserId = strangers[room] }));
    }

    /// <summary>
    /// Joins and moves the new account straight to questId on the server, without playing what
    /// comes before. The ids in following are handed on to SkipTo unchanged.
    /// </summary>
    private static async Task<Visitor> JoinBefore(TestServer server, int questId, params int[] following)
    {
        var visitor = await server.Join();
        visitor.With(account => account.SkipTo(questId, following));
        return visitor;
    }
}
