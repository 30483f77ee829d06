/*
 * Checks that an account neither loses anything nor is paid twice when the server's clock jumps
 * and returns. Pass moves that clock, also backwards, and Visit makes the calls of a player who
 * looks in. Boxed and Counts turn presents and belongings into plain text and numbers, which can
 * be compared before and after. Other tests follow the daily visit, a guild battle and the list of
 * gachas through such jumps.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Battle.Gvg;
using Vantrel.Server.Menu;

namespace Vantrel.Tests.Server;

/// <summary>A clock that was ahead for a while and is right again.</summary>
public class SetBackTests
{
    /// <summary>
    /// Time that passes normally after a jump, as if the player stayed for a while.
    /// </summary>
    private static readonly TimeSpan sSession = TimeSpan.FromMinutes(5);

    /// <summary>
    /// The numbers are hours. Each jump is made and then undone, so a negative one is a clock that
    /// was behind for a while.
    /// </summary>
    [Theory]
    [InlineData("veteran", 7.5)]
    [InlineData("veteran", 74.0)]
    [InlineData("ready", 40 * 24.0)]
    [InlineData("veteran", 40 * 24 + 5.0)]
    [InlineData("ready", 400 * 24 - 3.0)]
    [InlineData("veteran", 64 * 24.0, 99 * 24.0)]
    [InlineData("veteran", -10 * 24.0)]
    [InlineData("ready", -400 * 24.0)]
    public async Task TheGameGoesOnAtOnceAndNothingIsLost(string beginning, params double[] leaps)
    {
        await using var server = new TestServer(beginning);
        var anna = await server.Join();
        await Visit(anna);
        server.Pass(TimeSpan.FromDays(5));
        await Visit(anna);
        // The state to compare with is taken after two visits five days apart, before the clock
        // goes wrong.
        var (presents, counts) = anna.With(account => (Boxed(account), Counts(account)));

        foreach (double hours in leaps)
        {
            await Leap(hours);
            await Leap(-hours);
        }

        // Leap ends by spending the whole Ap, so recovery starts from 0 and gives one point a
        // minute: 0 at once, 3 after three minutes. A time kept from the wrong clock would give
        // nothing or far too much.
        Assert.Equal([0, 3], new[] { 0, 3 }.Select(Recovered));
        // Presents and items may have been added during the jumps, but what was there before must
        // remain.
        Assert.Empty(presents.Except(anna.With(Boxed)));
        Assert.All(counts, had => Assert.True(anna.With(Counts).GetValueOrDefault(had.Key) >= had.Value, had.Key));
        if (beginning == "veteran")
            Assert.InRange(anna.With(ArenaCalls.Countdown).Left, TimeSpan.Zero, TimeSpan.FromHours(24));
        for (int day = 0; day < 2; day++)
        {
            // A new Ear for each day hears that day's visit alone. It has to be made after the
            // restarts, since it listens to the realm of the moment.
            var ear = new Ear(server);
            server.Pass(TimeSpan.FromDays(1));
            await Visit(anna);
            Assert.Single(ear.Heard(Happened.FirstVisitOfDay));
            // Presents from days reached by the jumps may be in the box as well; the date in the
            // text singles out today's.
            Assert.Single(anna.With(Boxed).Except(presents), text => text.StartsWith($"本日のご来場記念です。{Today()}"));
        }
        Assert.Empty(server.Log);

        async Task Leap(double way)
        {
            server.Pass(TimeSpan.FromHours(way));
            await server.Restart();
            await Visit(anna);
            server.Pass(sSession);
            anna.With(account => account.Get<Ap>().Spend(account.Get<Ap>().Value));
        }

        int Recovered(int minutes)
        {
            server.Pass(TimeSpan.FromMinutes(minutes));
            return anna.With(account => account.Get<Ap>().Value);
        }

        string Today() => anna.With(account => $"{account.Clock.Today:d}");
    }

    [Fact]
    public async Task ToAndFroPaysNobodyTwice()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        await Visit(anna);
        List<string> after = [];
        for (int round = 0; round < 3; round++)
        {
            // The days add up to 0, so with the extra minutes a round moves the clock on by just
            // six minutes and returns to days already visited.
            foreach (int days in new[] { 1, -1, 20, -20, -3, 3 })
            {
                server.Pass(TimeSpan.FromDays(days) + TimeSpan.FromMinutes(1));
                await Visit(anna);
                int ap = anna.With(account => account.Get<Ap>().Value);
                anna.With(account => account.Get<Ap>().Spend(ap));
                // The first round may pay for time it reaches first. After that only the few
                // minutes that really passed count, not the 20 days of a jump.
                if (round > 0)
                    Assert.InRange(ap, 0, 10);
            }
            after.Add(
                anna.With(account => string.Join(' ', Counts(account).Select(pair => pair.ToString()).Concat(Boxed(account))))
            );
        }

        // The rounds must end with identical belongings and presents, since the later ones reach
        // no new day.
        Assert.Equal(after[0], after[1]);
        Assert.Equal(after[0], after[2]);
    }

    [Fact]
    public async Task AClockThatWasWrongForLongLeavesNoDayEmpty()
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        server.Pass(TimeSpan.FromDays(30));
        // 120 visits eight hours apart cover 40 days, so the clock reaches day 70 before it is set
        // back to day 40. The days that follow have then all been visited once already.
        for (int session = 0; session < 120; session++)
            await VisitAfter(TimeSpan.FromHours(8));

        server.Pass(TimeSpan.FromDays(-30));
        for (int minutes = 0; minutes <= 60; minutes += 10)
            await VisitAfter(TimeSpan.FromMinutes(10));
        // The short visits come before the Ear, so a first visit among them is not counted. The
        // three days after must still bring one each.
        var ear = new Ear(server);
        for (int day = 0; day < 3; day++)
            await VisitAfter(TimeSpan.FromDays(1));
        Assert.Equal(3, ear.Heard(Happened.FirstVisitOfDay).Count);

        Task VisitAfter(TimeSpan time)
        {
            server.Pass(time);
            return anna.Call(Calls.GetPlayer);
        }
    }

    [Theory]
    [InlineData(false, -40 * 24.0)]
    [InlineData(true, -40 * 24.0)]
    [InlineData(false, -0.1)]
    [InlineData(false, -3.0, 3.0)]
    [InlineData(true, -3.0, 3.0)]
    public async Task AGuildBattleGoesOnFromWhereItStands_AndCountsAsItWasFought(bool isRestarted, params double[] leaps)
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        server.Pass(TimeSpan.FromDays(40));
        // The battle is ten minutes old before the jumps: five with the player connected and five
        // without.
        var socket = LeagueTests.Enter(anna);
        server.Pass(TimeSpan.FromMinutes(5));
        socket.Close();
        server.Pass(TimeSpan.FromMinutes(5));
        await anna.Call(Calls.GetPlayer);

        foreach (double hours in leaps)
        {
            server.Pass(TimeSpan.FromHours(hours));
            if (isRestarted)
                await server.Restart();
            Assert.True(await IsRunning());
            // After a restart the match is no longer in memory from before, so finding it here
            // shows that it was taken up again.
            Assert.False(anna.With(account => account.Realm.InMemory<Matches>().Of(account, isPractice: false)!.Battle.IsOver));
        }
        server.Pass(TimeSpan.FromMinutes(8));
        Assert.True(await IsRunning());
        // The points are read while the battle still runs, because its end adds the score. The
        // last check thus proves that the score counts exactly once.
        int points = anna.With(account => account.Club!.Standing.Points);
        server.Pass(TimeSpan.FromMinutes(15));
        Assert.False(await IsRunning());

        var id = (await anna.Call(Calls.GetAstroInfoData)).Astro1stData.GameId;
        var result = await anna.Call(Calls.GetAstroResult, new() { GameId = $"{id}" });
        Assert.True(result.MyTeamResultData.TeamScore > 0);
        Assert.Equal(points + result.MyTeamResultData.TeamScore, anna.With(account => account.Club!.Standing.Points));

        async Task<bool> IsRunning() => (await anna.Call(Calls.GetAstroInfoData)).Astro1stData.AstroStatus == 2;
    }

    [Fact]
    public async Task NoRowOfLeapsClosesAGacha()
    {
        for (int seed = 0; seed < 25; seed++)
        {
            // The seed makes a failing row of jumps repeatable.
            var random = new Random(seed);
            await using var server = new TestServer("ready");
            List<Visitor> players = [];
            string way = "";
            for (int leap = 0; leap < 5; leap++)
            {
                // One more player joins before each jump, so the first lives through five jumps
                // and the last through one.
                players.Add(await server.Join());
                // The length spreads evenly over powers of ten, from 0.1 to 1000 days; a random
                // value of 0.5 gives 10. One jump in three goes forward, the others back.
                double days = Math.Pow(10, random.NextDouble() * 4 - 1) * (random.Next(3) == 0 ? 1 : -1);
                way += $" {days:0.0}";
                server.Pass(TimeSpan.FromDays(days));
                foreach (var player in players)
                    Assert.True((await player.Call(Calls.GetGachaTop)).GachaSetListList.Count == 4, $"After{way} days");
                server.Pass(sSession);
            }
        }
    }

    /// <summary>
    /// The guild call is made only with a club, which not every beginning has.
    /// </summary>
    private static async Task Visit(Visitor anna)
    {
        await anna.Call(Calls.GetPlayer);
        if (anna.With(account => account.Club != null))
            await anna.Call(Calls.GetAstroInfoData);
        await anna.Call(Calls.GetPresentList);
    }

    /// <summary>
    /// Text, date and number together identify a present, so lists can be compared by value, even
    /// across a restart.
    /// </summary>
    private static List<string> Boxed(ServerAccount account) =>
        [.. account.Get<Presents>().All.Select(present => $"{present.Text}{present.Date:d} {present.Number}")];

    /// <summary>
    /// Sorted by ordinal order, so that the text made from it does not depend on the order in which
    /// items were gained.
    /// </summary>
    private static Dictionary<string, int> Counts(ServerAccount account) =>
        account
            .Get<Purse>()
            .Counts.SelectMany(kind => kind.Value.Select(item => ($"{kind.Key} {item.Key}", item.Value)))
            .OrderBy(pair => pair.Item1, StringComparer.Ordinal)
            .ToDictionary(pair => pair.Item1, pair => pair.Value);
}
