/*
 * Checks the rules that depend on the server's clock: returning AP, the first visit of a day,
 * levelling after a wait, and start times given as text. The tests with a server move its clock
 * through Pass, then read the account or the events that an Ear has heard. Clock and account carry
 * over between assertions, so the order of steps matters.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class TimeTests
{
    [Fact]
    public async Task ApComesBackByTheMinuteAndAClockSetBackNeitherGivesNorTakes()
    {
        await using var server = new TestServer("veteran");
        var visitor = await server.Join();
        int max = visitor.With(account => account.Get<Ap>().Max);
        int After(double minutes, int spent = 0)
        {
            server.Pass(TimeSpan.FromMinutes(minutes));
            return visitor.With(account =>
            {
                account.Get<Ap>().Spend(spent);
                return account.Get<Ap>().Value;
            });
        }

        Assert.Equal(max - 30, After(0.75, spent: 30));
        // Parts of a minute are kept: 0.75 gives nothing yet, 1.5 gives one point, and 11 minutes
        // in all give eleven.
        Assert.Equal([max - 30, max - 29, max - 19], [After(0.75), After(0.75), After(9.5)]);
        Assert.Equal([max - 19, max - 19], [After(-60), After(60)]);
        Assert.Equal(max, After(24 * 60));
        // Here points are spent while the clock is an hour back. Catching up that hour returns
        // nothing, as it was counted before; only the minute beyond it does.
        Assert.Equal([max - 20, max - 20, max - 19], [After(-60, spent: 20), After(60), After(1)]);

        visitor.With(account => account.Get<Ap>().Add(50));
        await server.Restart();
        // Adding 50 to max - 19 goes above the maximum, where waiting neither adds nor cuts.
        Assert.Equal(max + 31, After(600));
        Assert.Equal("APが不足しています。", Assert.Throws<Refused>(() => After(0, spent: max + 32)).Message);
    }

    [Fact]
    public async Task ADayHasOneFirstVisit()
    {
        await using var server = new TestServer();
        var ear = new Ear(server);
        var visitor = await server.Join();
        async Task<int> VisitsAfter(double hours)
        {
            server.Pass(TimeSpan.FromHours(hours));
            await visitor.Call(Calls.GetProgress);
            return ear.Heard(Happened.FirstVisitOfDay).Count;
        }

        // The counts are running totals from noon on. The second step crosses midnight, going back
        // over it counts nothing again, and three days without a call add a single visit.
        foreach (var (hours, visits) in new[] { (11.999, 1), (0.002, 2), (-0.1, 2), (0.1, 2), (-1, 2), (2, 2), (72, 3) })
            Assert.Equal(visits, await VisitsAfter(hours));
    }

    [Fact]
    public async Task EachLevelIsAnnouncedAndTheTimeBeforeItFillsNoHigherMaximum()
    {
        await using var server = new TestServer();
        var visitor = await server.Join();
        var ear = new Ear(server);
        int oldMax = visitor.With(account => account.Get<Ap>().Value);
        server.Pass(TimeSpan.FromDays(1));

        visitor.With(account =>
        {
            account.Player.AddExp(account.World.Get<PlayerLevel>(1).Exp + account.World.Get<PlayerLevel>(2).Exp + 1);
            Assert.Equal((3, 1), (account.Player.Level, account.Player.Exp));
            Assert.Equal([2, 3], ear.Heard(Happened.PlayerLevelled).Select(happening => happening.Id));

            account.Player.AddExp(int.MaxValue);
            // The day passed before the levels came, so it may fill the AP only up to the old
            // maximum.
            Assert.Equal((100, 0, oldMax), (account.Player.Level, account.Player.Exp, account.Get<Ap>().Value));
        });
    }

    [Theory]
    [InlineData("19:29", "2027-01-06 19:29", "2027-01-04")]
    [InlineData("2027-01-10 23:59", "2027-01-10 23:59", "2027-01-04")]
    [InlineData("2027-1-11", "2027-01-11 00:00", "2027-01-11")]
    [InlineData("25:00", null, null)]
    [InlineData("0001-01-01", null, null)]
    public void TheClockStartsWhereItIsToldAndWeeksBeginOnMonday(string text, string? now, string? week)
    {
        var clock = ShiftedTime.StartingAt(text, new SteppedTime(TestServer.Noon)) is { } time
            ? ServerClock.Read(time)
            : (ServerClock?)null;

        Assert.Equal((now, week), (clock?.Now.ToString("yyyy-MM-dd HH:mm"), clock?.ThisWeek.ToString("yyyy-MM-dd")));
    }
}
