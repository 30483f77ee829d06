/*
 * Checks the mission calls against a test server, without any screen. Each test joins a server as
 * a visitor, lets things happen through Announce or by passing time, and then asks for the list or
 * for rewards. Received rewards are counted as presents, so Presents shows whether a request had
 * any effect.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Tests.Server;

public class MissionCallTests
{
    private const int DailyVisit = 101;
    private const int DailyQuests = 102;
    private const int DailyDraw = 105;
    private const int WeeklyQuests = 202;
    private const int TenQuests = 321;
    private const int FiftyQuests = 322;

    private static UpLink_ReceiveMissionRewardGenerator Asking(params int[] ids) => new() { MissionId = [.. ids] };

    private static async Task<Dictionary<int, int>> Progress(Visitor player) =>
        (await player.Call(Calls.GetMission)).ListMissionList.ToDictionary(row => row.MissionId, row => row.MissionComplateCount);

    private static int Presents(Visitor player) => player.With(account => account.Get<Presents>().All.Count);

    /// <summary>
    /// Each case pairs a mission that is due with one that must spoil the request, among them the
    /// same mission a second time. The 9 presents stay 9 after the refusal; the valid pair then
    /// makes them 11.
    /// </summary>
    [Theory]
    [InlineData(DailyDraw)]
    [InlineData(DailyVisit)]
    [InlineData(1)]
    [InlineData(9999)]
    public async Task OneMissionThatIsNotDueRefusesTheWholeRequest(int other)
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();

        await anna.Refusal(Calls.ReceiveMissionReward, Asking(DailyVisit, other));

        Assert.Equal(9, Presents(anna));
        await anna.Call(Calls.ReceiveMissionReward, Asking(DailyVisit, DailyQuests));
        await anna.Refusal(Calls.ReceiveMissionReward, Asking(DailyVisit));
        Assert.Equal(11, Presents(anna));
    }

    [Fact]
    public async Task DaysAndWeeksBeginAnewWhileAChainCountsOn()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        // Nine more quests on top of the three that the ready account has make the 12 expected
        // below.
        anna.With(account => account.Announce(Happened.QuestCleared, count: 9));
        // The next link of the chain is listed after the reward for TenQuests was received, and
        // then starts from 12, not from 0.
        Assert.DoesNotContain(FiftyQuests, await Progress(anna));
        await anna.Call(Calls.ReceiveMissionReward, Asking(DailyVisit, DailyQuests, TenQuests));

        server.Pass(TimeSpan.FromDays(4));
        var sunday = await Progress(anna);
        server.Pass(TimeSpan.FromHours(12));
        var monday = await Progress(anna);

        // On Sunday the daily quests are back at 0 and the visit counts 1 again, while the week
        // still stands at 12. Twelve hours later it is Monday and the week is at 0 too.
        Assert.Equal((1, 0, 12, 12), (sunday[DailyVisit], sunday[DailyQuests], sunday[WeeklyQuests], sunday[FiftyQuests]));
        Assert.Equal((0, 12), (monday[WeeklyQuests], monday[FiftyQuests]));
    }

    [Fact]
    public async Task ABeginnerHasOnlyHisOwnListUntilAllOfItIsReceived()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var own = (await anna.Call(Calls.GetMission)).ListMissionList.ToList();
        Assert.Equal(Enumerable.Repeat((int)MissionTab.Daily, 8), own.Select(row => row.MissionType));
        await anna.Refusal(Calls.ReceiveMissionReward, Asking(DailyVisit));

        anna.With(account =>
        {
            // Leaves out the first two values of the enum and announces the rest three times each,
            // enough to fulfil the beginner's list.
            foreach (var kind in Enum.GetValues<Happened>()[2..])
                account.Announce(kind, id: 5, count: 3);
        });
        // Fulfilling the list is not enough: he stays a beginner until the rewards are received.
        Assert.Equal(1, (await anna.Call(Calls.GetMyPageInfo)).IsBiginner);
        var rest = await anna.Call(Calls.ReceiveMissionReward, Asking([.. own.Select(row => row.MissionId)]));

        Assert.Equal(0, (await anna.Call(Calls.GetMyPageInfo)).IsBiginner);
        // What happened during the beginner's time has counted for the regular missions too, so
        // DailyQuests is clear at once.
        Assert.Contains(rest.ListMissionList, row => row is { MissionId: DailyQuests, IsClear: 1 });
    }
}
