/*
 * Sends the developers' calls straight to a test server, with no game client between, and checks
 * the answers and what the account keeps. InitializeAsync restarts the server with the developers'
 * tools switched on and joins one visitor. xUnit makes a new instance for each case, so the cases
 * share neither server nor account. Ids, Battle and Place turn short texts and numbers into
 * requests.
 */
using Vantrel.Records;
using Vantrel.Server.Battle;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.DevTools;

public sealed class DevToolsCallTests : IAsyncLifetime
{
    /// <summary>
    /// Five parts that the practice battle accepts. The refused battles start from such good values
    /// and are odd in one respect each.
    /// </summary>
    private const string Look = "10011 20011 30001 40001 50000";

    private readonly TestServer mServer = new("ready") { HasDevTools = true };
    private Visitor mAnna = null!;

    public async ValueTask InitializeAsync()
    {
        await mServer.Restart();
        mAnna = await mServer.Join();
    }

    public ValueTask DisposeAsync() => mServer.DisposeAsync();

    [Fact]
    public async Task AnOrdinaryServerKnowsNoneOfThePaths()
    {
        mServer.HasDevTools = false;
        // The switch is set first and the server restarted after it, in the same order as in
        // InitializeAsync.
        await mServer.Restart();
        ApiCall[] calls = [Calls.DebugHttpStatus, Calls.RequestViewerBattle, Calls.ListGvgRoomUsers, Calls.UpdateGvgRoomUser];
        foreach (var call in calls)
            Assert.Equal(501, (await mServer.Send(call.Path, mAnna.Token)).Status);
    }

    [Theory]
    [InlineData("400 401 503 410 599", "400 401 503 410 599")]
    [InlineData("404 404 404 404 500 404", "404 404 403 404 500 403")]
    [InlineData("500 500 410 500", "500 500 410 500")]
    [InlineData("401 401 401", "401 401 401")]
    [InlineData("399 600 200 -404 x", "403 403 403 403 403")]
    public async Task AStatusIsAnsweredAndChangesNothing(string asked, string answered)
    {
        // The second row shows the count: the third 404 is answered 403 and counting begins anew,
        // so 404 and 500 pass and the sixth status is 403 again. In the third row the 410 breaks
        // the run, so the last 500 passes, and 401 may be repeated freely. The asked values stay
        // text because "x" is no number.
        foreach (var (status, expected) in asked.Split(' ').Zip(Ids(answered)))
            Assert.Equal(expected, (await mServer.Send($"{Calls.DebugHttpStatus.Path}?status={status}", mAnna.Token)).Status);
        // Without a token the answer is 401 although 500 is asked for, so the token counts before
        // the status.
        Assert.Equal(401, (await mServer.Send($"{Calls.DebugHttpStatus.Path}?status=500")).Status);
        await mAnna.Call(Calls.GetProgress);
    }

    [Theory]
    [InlineData("", "2001", Look)]
    [InlineData("1001", "", Look)]
    [InlineData("1001 1002 1003 1004 1005 1006", "2001", Look)]
    [InlineData("1001", "2001 2001 2001 2001 2001 2001 2001", Look)]
    [InlineData("1999", "2001", Look)]
    [InlineData("1001", "2999", Look)]
    [InlineData("1001", "2001", "10011 20011 30001 40001")]
    [InlineData("1001", "2001", "10011 20011 40001 30001 50000")]
    [InlineData("1001", "2001", "10011 20011 30001 40001 50999")]
    [InlineData("1001", "2001", Look, 1054)]
    [InlineData("1001", "2001", Look, 1001 + 65536)]
    public async Task AnOddBattleIsRefused(string dolls, string enemies, string parts, int field = 1001)
    {
        // The field 1001 + 65536 is 66537, whose low 16 bits are 1001 again, so it must be refused
        // as a whole number and not pass as field 1001. The row with 40001 before 30001 shows that
        // the order of the parts matters too.
        await mAnna.Refusal(Calls.RequestViewerBattle, Battle(dolls, enemies, parts, field));
        Assert.Null(mAnna.With(account => account.Get<OpenBattle>().Run));
    }

    [Theory]
    [InlineData("gems*0"), InlineData("gems*50")]
    public async Task APracticeBattleIsContinuedAndWonForNothing(string gems)
    {
        // Taken after Holds has set the gems, so the comparison at the end shows only what the
        // battle changed.
        string before = mAnna.With(account => account.Holds(gems).Belongings());
        var setUp = await mAnna.Call(Calls.RequestViewerBattle, Battle("1060 1001 1060", "2003 2001", Look));
        Assert.Equal([1060, 1001, 1060], setUp.Get_PlayerData(0)._DollDataList.Select(doll => doll.DollId));
        Assert.Equal([2003, 2001], setUp.Get_WaveData(0)._StaticEnemyDataList.Select(enemy => enemy._EnemyMaster.Prefab));

        await mAnna.Call(Calls.BattleStart);
        // With gems*0 the account owns none, yet at least 5 must be reported and the continue must
        // succeed.
        Assert.True((await mAnna.Call(Calls.GetGemData, new())).GemNumber >= 5);
        Assert.Equal(1, (await mAnna.Call(Calls.QuestContinue)).IsSuccess);
        // A report for another story is refused and must leave the battle open, since the right
        // report on the next line still has to be accepted.
        await mAnna.Refusal(Calls.GetFinalizeData, Report(StoryId.FromMaster(101010102)));
        var result = await mAnna.Call(Calls.GetFinalizeData, Report(setUp.StoryId));
        Assert.Equal((0, 0, 0), (result.IsFirstClear, result.RewardGold, result.RewardDropListListCount));
        Assert.Equal(before, mAnna.With(account => account.Belongings()));

        static Uplink_QuestResultDataGenerator Report(int story) =>
            new()
            {
                StoryId = story,
                QuestMissionData = [],
                WaveResult = [],
            };
    }

    [Fact]
    public async Task PlacesAreTakenByTheTokenAndFixTheLineUp()
    {
        var ben = await mServer.Join();
        string annaId = mAnna.With(account => account.Id);
        string benId = ben.With(account => account.Id);
        // Anna names Ben here, but her token decides whose place it is. Her next call moves her,
        // which leaves place 3 "Empty" again.
        await mAnna.Call(Calls.UpdateGvgRoomUser, Place(0, 3, named: benId));
        await mAnna.Call(Calls.UpdateGvgRoomUser, Place(1, 9, named: benId));
        await ben.Call(Calls.UpdateGvgRoomUser, Place(0, 5));
        await ben.Refusal(Calls.UpdateGvgRoomUser, Place(1, 9));
        // Main ids run from 0 to 9 in each team, so 10 is outside. The call before fails because
        // Anna holds that place.
        await ben.Refusal(Calls.UpdateGvgRoomUser, Place(1, 10));

        var list = (await mServer.Send(Calls.ListGvgRoomUsers.Path)).Data!.As<ClientGvgRoomLoginListData>();
        string[] holders = [.. list.LoginListList.Select(place => place.SnsUserAccountId)];
        // The index is team * 10 + main: Ben's (0, 5) is 5 and Anna's (1, 9) is 19.
        Assert.Equal((20, "Empty", benId, annaId), (holders.Length, holders[3], holders[5], holders[19]));

        var contestant = new Contestant(mServer, mAnna);
        contestant.Enter();
        string[] seated = [.. contestant.Battle.Members.Select(member => member.AccountId)];
        // Whoever took a place must sit at the same index in the battle. An "Empty" place may be
        // filled by anyone, as long as no account sits twice.
        Assert.All(holders.Zip(seated), place => Assert.True(place.First == "Empty" || place.First == place.Second));
        Assert.Distinct(seated);
        // Once the battle has been entered, Anna may confirm the place she holds but not move to
        // another.
        await mAnna.Call(Calls.UpdateGvgRoomUser, Place(1, 9));
        await mAnna.Refusal(Calls.UpdateGvgRoomUser, Place(0, 3));
    }

    /// <summary>
    /// Empty entries are dropped, so "" gives an empty list instead of failing in int.Parse.
    /// </summary>
    private static List<int> Ids(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    private static BattleViewerRequestDataGenerator Battle(string dolls, string enemies, string parts, int field = 1001) =>
        new()
        {
            Field = field,
            DollId = Ids(dolls),
            EnemyId = Ids(enemies),
            AvatarId = Ids(parts),
        };

    private static ServerGvgRoomRegisterLoginGenerator Place(int team, int main, string named = "") =>
        new()
        {
            _CharacterId = new CharacterId(team, main, 0, CharacterId.ECharacterType.Normal).Id,
            SnsUserId = "",
            SnsUserAccountId = named,
        };
}
