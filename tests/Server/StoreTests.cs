/*
 * Checks what the store keeps across failed calls, retries, damaged rows, changed logins and
 * restarts. Tests add their own calls through MoreCalls, or put rows into the database with
 * Rewrite, and then restart the server so that it takes them up. Results are read twice where it
 * matters, once from the running server and once after a restart, because memory and disk could
 * differ. Heard and Counter give the tests a listener whose effect is itself stored with the
 * account.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Social;
using Vantrel.Server.Storage;
using Vantrel.Server.Worlds;
using Yelling = Vantrel.Server.Social.FriendLife.Yelling;

namespace Vantrel.Tests.Server;

public class StoreTests
{
    private static readonly PlainCall sGift = new("test/gift");
    private static readonly AskingCall<TutorialProgressData, TutorialProgressDataGenerator> sBuy = new("test/buy");

    [Theory]
    [InlineData("refusal", 403)]
    [InlineData("fault", 500)]
    [InlineData("disk", 404)]
    public async Task ACallThatFailsHalfwayLeavesEverybodyAsHeWas(string failure, int status)
    {
        await using var server = new TestServer("ready");
        var giver = await server.Join();
        var taker = await server.Join();
        giver.With(account => account.Realm.Add(98, new Club { Id = 98, Members = [new() { UserId = taker.UserId }] }));
        // The calls are registered at the next start, hence the restart below. The handler reads
        // the variable failure each time it runs, so the test can later switch the failure off
        // without registering anything again.
        server.MoreCalls = api =>
        {
            api.Realm.Listeners.Add(new Counter());
            api.On(
                sGift,
                account =>
                {
                    // Both accounts and both clubs are changed before any failure, so that undoing
                    // the caller's changes alone would not be enough.
                    account.Pay(Item.Money(100));
                    account.Realm.FindAccount(taker.UserId)!.Grant(Item.Money(100), Item.Film(1));
                    account.Realm.Remove<Club>(98);
                    account.Realm.Add(99, new Club { Id = 99, Members = [new() { UserId = account.UserId }] });
                    if (failure == "refusal")
                        throw new Refused("No.");
                    if (failure == "fault")
                        throw new InvalidOperationException();
                    // SQLite then refuses writes on this connection. The handler itself ends
                    // normally, and the failure comes only when the changes are to be stored.
                    if (failure == "disk")
                        account.Realm.Database.Execute("PRAGMA query_only = ON");
                }
            );
        };
        await server.Restart();
        var before = State();

        var answer = await server.Send(sGift.Path, giver.Token);

        Assert.Equal(status, answer.Status);
        Assert.Equal(failure == "disk", server.Log.Exists(line => line.Contains(Realm.FileName)));
        // Compared first in the running server and then after a restart, so that neither memory
        // nor disk may keep half of the call.
        Assert.Equal(before, State());
        await server.Restart();
        Assert.Equal(before, State());

        // The same call now succeeds, which shows that the failed one left nothing behind that
        // blocks it.
        failure = "";
        await giver.Call(sGift);
        await server.Restart();
        // The giver pays 100, keeps 10 films, moves into club 99 and has heard 1 happening. The
        // taker gets the money and an eleventh film, loses club 98 and has heard 2, matching the
        // two items granted.
        Assert.Equal([(before[0].Money - 100, 10, 99, 1), (before[1].Money + 100, 11, null, 2)], State());

        List<(int Money, int Films, int? Club, int Heard)> State() =>
            [
                .. new[] { giver, taker }.Select(visitor =>
                    visitor.With(account =>
                        (account.Count("money"), account.Get<Films>().All.Count, account.Club?.Id, account.Get<Heard>().Count)
                    )
                ),
            ];
    }

    [Fact]
    public async Task ARetryIsDoneOnceAndAnEqualNewRequestTwice()
    {
        await using var server = new TestServer();
        server.MoreCalls = api => api.On(sBuy, account => new() { Progress = ++account.Player.Progress }).Once();
        await server.Restart();
        var buyer = await server.Join();
        var other = await server.Join();
        // The number identifies the request; the body is the same each time, so only the number
        // tells a retry from a new purchase.
        async Task<int> Buy(Visitor who, ulong number) =>
            (await server.Send(sBuy.Path, who.Token, null, number)).Data!.As<TutorialProgressData>().Progress;

        Assert.Equal((1, 2), (await Buy(buyer, 71), await Buy(buyer, 72)));
        await server.Restart();
        // The repeated 71 and 72 get their first answers even after a restart. Another account
        // using 72 gets 1, because numbers count for each account separately.
        Assert.Equal((1, 2, 1), (await Buy(buyer, 71), await Buy(buyer, 72), await Buy(other, 72)));
        for (ulong number = 0; number < 20; number++)
            await Buy(buyer, number);
        // Twenty new requests took the progress from 2 to 22. Number 19 is still remembered and
        // answers 22 again, but 71 has been forgotten by then and is carried out anew, giving 23.
        Assert.Equal((22, 23), (await Buy(buyer, 19), await Buy(buyer, 71)));
    }

    /// <summary>
    /// The rows are cut-off JSON, a JSON null and a value of the wrong type. Each must fail the
    /// call, be named in the log and remain in the database as it was.
    /// </summary>
    [Theory]
    [InlineData("{\"Name\":")]
    [InlineData("null")]
    [InlineData("{\"Level\":\"high\"}")]
    public async Task ARowThatCannotBeReadFailsTheCallAndStays(string damaged)
    {
        await using var server = new TestServer("ready");
        var visitor = await server.Join();
        await Rewrite(server, "Player", visitor.UserId, damaged);

        var answer = await server.Send(Calls.UpdateProgress.Path, visitor.Token, new TutorialProgressDataGenerator());

        Assert.Equal(404, answer.Status);
        Assert.Contains(server.Log, line => line.Contains($"Player {visitor.UserId} is damaged"));
        Assert.Contains(("Player", $"{visitor.UserId}", damaged), server.Realm.Database.Read());
    }

    [Fact]
    public async Task AFieldThatARowLacksTakesItsDefault()
    {
        await using var server = new TestServer("ready");
        var visitor = await server.Join();
        // \"Gone\" matches no property and is ignored, while the missing level becomes 1.
        await Rewrite(server, "Player", visitor.UserId, """{"Name":"Anna","Gone":3}""");

        Assert.Equal(("Anna", 1), visitor.With(account => (account.Player.Name, account.Player.Level)));
    }

    [Fact]
    public async Task ASecondServerOnTheFolderIsTurnedAway()
    {
        await using var server = new TestServer();
        await server.Restart();

        var error = Assert.Throws<StoreFailure>(() => new Database(Path.Combine(server.StateFolder, Realm.FileName)));

        Assert.Contains("another program", error.Message);
        // The first server must still work after the second attempt to open its store has failed.
        await server.Join();
    }

    [Fact]
    public async Task AnAccountGivenToAnotherLoginIsLostToTheFirst()
    {
        string first = new('a', 64);
        string second = new('b', 64);
        await using var server = new TestServer();
        var start = await server.LogIn(first);

        // From here on the old token is refused, the second login gets the account, and the first
        // login is given a different one.
        server.With(account => account.Get<Session>().GiveTo(second));

        Assert.Equal(401, (await server.Send(Calls.GetProgress.Path, start.Token)).Status);
        Assert.Equal(start.AccountID, (await server.LogIn(second)).AccountID);
        Assert.NotEqual(start.AccountID, (await server.LogIn(first)).AccountID);
    }

    [Fact]
    public async Task ThingsDueAreDoneInOrderAndOneThatFailsHoldsNothingUp()
    {
        await using var server = new TestServer();
        var visitor = await server.Join();
        const int Nobody = 9999;
        // Added out of order on purpose. The two entries for minute 1 must keep the order in which
        // they were added, 1 before 2. Those from Nobody and from the visitor himself must yield
        // no yell.
        foreach (var (minutes, from) in new[] { (5, 3), (1, 1), (2, Nobody), (2, visitor.UserId), (1, 2), (90, 4) })
            visitor.With(account => account.Realm.Later(TimeSpan.FromMinutes(minutes), new Yelling(from, visitor.UserId)));
        await server.Restart();

        // The calls run from left to right and move the clock to 0, 60, 0 and 90 minutes. Setting
        // it back must not repeat anything, and the entry for minute 90 comes only with the last
        // step.
        Assert.Equal(["", "1 2 3", "1 2 3", "1 2 3 4"], [YellsAfter(0), YellsAfter(60), YellsAfter(-60), YellsAfter(90)]);
        Assert.Contains(nameof(Yelling), Assert.Single(server.Log));

        string YellsAfter(int minutes)
        {
            server.Pass(TimeSpan.FromMinutes(minutes));
            return visitor.With(account => string.Join(' ', account.Get<Yells>().All.Select(yell => yell.From)));
        }
    }

    [Fact]
    public async Task WhatIsDueIsKnownByItsClassWhereverThatLayWhenItWasStored()
    {
        await using var server = new TestServer();
        var visitor = await server.Join();
        // The quotes carry backslashes because this JSON is placed as a string inside the JSON of
        // the entry.
        string due = $$"""{\"From\":1,\"To\":{{visitor.UserId}}}""";
        string entry = $$"""{"Time":"2027-01-01","Kind":"Before.Moving\u002BYelling","Assembly":"Old","Json":"{{due}}"}""";
        await Rewrite(server, "Agenda", "", $$"""{"Entries":[{{entry}}]}""");

        Assert.Equal(1, Assert.Single(visitor.With(account => account.Get<Yells>().All)).From);
    }

    /// <summary>
    /// Writes past the server's objects and restarts, so that the row is read afresh from the
    /// database.
    /// </summary>
    private static Task Rewrite(TestServer server, string kind, object id, string json)
    {
        server.Realm.Database.Write([(kind, $"{id}", json)]);
        return server.Restart();
    }

    private sealed class Heard : ISubject
    {
        public int Count { get; set; }
    }

    /// <summary>
    /// Writes into the account during the call that caused the happening, so a failed call has to
    /// take this count back as well.
    /// </summary>
    private sealed class Counter : IListener
    {
        public void Hear(ServerAccount account, Happening happening) => account.Get<Heard>().Count++;
    }
}
