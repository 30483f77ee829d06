/*
 * Tests the server calls that move an account to another device, by password or by a linked
 * platform identity. Visitors call a TestServer directly, with no game client, and read the
 * outcome from TakeoverResult or expect a refusal. The server can be killed, restarted and moved
 * forward in time, which shows what is stored, what expires and what an interrupted takeover
 * leaves behind.
 */
using System.Text;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Startup;

namespace Vantrel.Tests.Server;

public class TakeoverCallTests
{
    private const string Password = "curtain-call";

    [Fact]
    public async Task TheCallersLoginOpensTheOtherAccountAndTheOldDeviceBeginsAnew()
    {
        await using var server = new TestServer("ready");
        string[] logins = [Credentials.NewLoginId(), Credentials.NewLoginId()];
        var old = new Visitor(server, (await server.LogIn(logins[0])).Token);
        var fresh = new Visitor(server, (await server.LogIn(logins[1])).Token);
        // Seven characters are too few, so the call is refused and no password is set.
        await old.Refusal(Calls.SetPassword, new UpLink_SettingPasswordGenerator { Password = "1234567" });
        string id = (await old.Call(Calls.SetPassword, new() { Password = Password })).Account;
        EchoHall.BuildIn(server);
        var sockets = new[] { old.Connect(EchoHall.Door), fresh.Connect(EchoHall.Door) };

        var question = await fresh.Call(Calls.SendTakeover, new() { Account = id, Password = Password });
        // Result 2 is the question: the account is found and the password right, but nothing has
        // moved until ConfirmTakeover answers 1.
        Assert.Equal((2, id), (question.TakeoverResult, question.TargetAccount));
        Assert.Equal(1, (await fresh.Call(Calls.ConfirmTakeover, new() { Account = id, Password = Password })).TakeoverResult);
        // The takeover ends both sessions, the caller's too, since his login now belongs to
        // another account. Their sockets must close as well, once the server has run on a little.
        foreach (var one in new[] { old, fresh })
            Assert.Equal(401, (await server.Send(Calls.GetPlayer.Path, one.Token)).Status);
        server.Play(1);
        Assert.DoesNotContain(sockets, socket => socket.IsOpen);

        server.Kill();
        // Latin1 turns every byte into one character, so even binary files can be searched for the
        // plain text of the logins and the password.
        foreach (string file in Directory.GetFiles(server.StateFolder))
            Assert.All(logins.Append(Password), secret => Assert.DoesNotContain(secret, File.ReadAllText(file, Encoding.Latin1)));
        server.Start();
        // The logins have changed hands: the caller's opens the old account, and the old device's
        // opens one whose user is neither of the two before.
        Assert.Equal(id, (await server.LogIn(logins[1])).AccountID);
        var newcomer = new Visitor(server, (await server.LogIn(logins[0])).Token);
        Assert.DoesNotContain(newcomer.UserId, new[] { old.UserId, fresh.UserId });
        // The password is used up by the takeover, so the same one now yields 0.
        Assert.Equal(0, (await newcomer.Call(Calls.SendTakeover, new() { Account = id, Password = Password })).TakeoverResult);
    }

    [Fact]
    public async Task AKillAtAnyPointOfATakeoverLeavesItDoneOrUndone()
    {
        const int Page = 4096;
        await using var server = new TestServer("ready");
        string[] logins = [Credentials.NewLoginId(), Credentials.NewLoginId()];
        var old = await server.LogIn(logins[0]);
        var fresh = await server.LogIn(logins[1]);
        await new Visitor(server, old.Token).Call(Calls.SetPassword, new() { Password = Password });
        string journal = Path.Combine(server.StateFolder, Vantrel.Server.Realm.FileName + "-wal");
        // The journal's length before the takeover. Cuts start here, so the setup survives in each
        // state and only the takeover is torn.
        int before = (int)new FileInfo(journal).Length;
        await new Visitor(server, fresh.Token).Call(
            Calls.ConfirmTakeover,
            new() { Account = old.AccountID, Password = Password }
        );
        // Killed and not stopped, so the files are taken as a crash leaves them.
        server.Kill();
        var files = Directory.GetFiles(server.StateFolder).ToDictionary(path => path, File.ReadAllBytes);

        var states = new List<(string?, string?, bool, int)>();
        // Whatever part of the journal has reached the disk.
        for (int end = before; end < files[journal].Length + Page; end += Page)
        {
            // In the first round the server is already down from the kill; later it must let go of
            // the files before they are overwritten.
            if (states.Count > 0)
                await server.Stop();
            // All files are put back each round, not just the journal, because the last start may
            // have changed them.
            foreach (var (path, data) in files)
                File.WriteAllBytes(path, path == journal ? data.AsSpan(0, Math.Min(end, data.Length)) : data);
            server.Start();
            states.Add(
                server.With(first =>
                    (
                        Session.ByLogin(first.Realm, logins[0])?.Id,
                        Session.ByLogin(first.Realm, logins[1])?.Id,
                        first.Get<TakeoverPassword>().IsValid,
                        first.Realm.All<Login>().Count
                    )
                )
            );
        }
        // Distinct keeps the order of first appearance, so this demands the untouched state first
        // and the finished one after it. Any half-done mixture, such as a moved login with a
        // password that is still valid, would add a third entry.
        Assert.Equal([(old.AccountID, fresh.AccountID, true, 2), (null, old.AccountID, false, 1)], states.Distinct());
    }

    [Fact]
    public async Task FiveFailuresBarTheCallerAndTheAccountForAQuarterOfAnHour()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var ben = await server.Join();
        var cleo = await server.Join();
        string id = (await anna.Call(Calls.SetPassword, new() { Password = Password })).Account;
        var right = new UpLink_DataTakeoverGenerator { Account = id, Password = Password };

        // Nobody can take over his own account, and the attempt still counts. With Ben's four
        // wrong guesses the account has five failures, while Ben himself has only four.
        Assert.Equal(0, (await anna.Call(Calls.SendTakeover, right)).TakeoverResult);
        for (int guess = 0; guess < 4; guess++)
            Assert.Equal(
                0,
                (await ben.Call(Calls.ConfirmTakeover, new() { Account = id, Password = $"guess-no-{guess}" })).TakeoverResult
            );
        // The counts must outlive a restart. Cleo has failed at nothing, yet even her right
        // password is refused because the account is barred.
        await server.Restart();
        await cleo.Refusal(Calls.SendTakeover, right);
        // An unknown account is Ben's fifth failure and is still answered with 0; the call after
        // it is refused, although it names an account not tried before.
        Assert.Equal(
            0,
            (await ben.Call(Calls.SendTakeover, new() { Account = "0123456789", Password = Password })).TakeoverResult
        );
        await ben.Refusal(Calls.SendTakeover, new UpLink_DataTakeoverGenerator { Account = "9876543210", Password = Password });

        server.Pass(TimeSpan.FromMinutes(15));
        // On a "new" server the right password gives 1 straight away, without the question that a
        // "ready" one answers with 2.
        Assert.Equal(1, (await cleo.Call(Calls.SendTakeover, right)).TakeoverResult);
    }

    [Fact]
    public async Task AWrongPasswordCountsOnceHoweverOftenItsAnswerIsLost()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var ben = await server.Join();
        string id = (await anna.Call(Calls.SetPassword, new() { Password = Password })).Account;
        // All six carry the same request number, so they are repeats of one call. Counted singly
        // they would pass the limit of five, and the right password below would be refused.
        for (int retry = 0; retry < 6; retry++)
            await server.Send(
                Calls.SendTakeover.Path,
                ben.Token,
                new UpLink_DataTakeoverGenerator { Account = id, Password = "wrong-one" },
                number: 7
            );

        var right = new UpLink_DataTakeoverGenerator { Account = id, Password = Password };
        Assert.Equal(1, (await ben.Call(Calls.SendTakeover, right)).TakeoverResult);
    }

    [Fact]
    public async Task APasswordEndsAfterThirtyDays()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        string id = (await anna.Call(Calls.SetPassword, new() { Password = Password })).Account;
        // The limit itself is already too late: at exactly thirty days the password no longer
        // counts as set and opens nothing.
        server.Pass(TimeSpan.FromDays(30));
        Assert.Equal(0, (await anna.Call(Calls.GetAccountInfo)).IsPasswordSetupComplete);
        Assert.Equal(0, (await ben.Call(Calls.SendTakeover, new() { Account = id, Password = Password })).TakeoverResult);
    }

    [Fact]
    public async Task AnIdentityOfThePlatformBelongsToOneAccountAndOpensIt()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        var ben = await server.Join();
        var code = new UpLink_ConnectForPlayGamesGenerator { AuthCode = "good" };
        Assert.Equal(0, (await anna.Call(Calls.ConnectLink, code)).TakeoverResult);

        // The code got Anna nothing before this; from here on "good" proves the identity
        // "somebody". It belongs to no account yet, so Ben cannot take one over with it.
        server.Realm.VerifyLink = sent => sent == "good" ? "somebody" : null;
        await ben.Refusal(Calls.TakeOverByLink, code);
        // The tuple is evaluated from left to right, so Anna links first and gets 1, and Ben gets
        // 2 because the identity is hers.
        Assert.Equal(
            (1, 2),
            ((await anna.Call(Calls.ConnectLink, code)).TakeoverResult, (await ben.Call(Calls.ConnectLink, code)).TakeoverResult)
        );
        await anna.Call(Calls.DisconnectLink);
        Assert.Equal(1, (await ben.Call(Calls.ConnectLink, code)).TakeoverResult);
        // The link now leads to Ben's account, as Anna gave it up and he took it.
        Assert.Equal(ben.With(account => account.Id), (await anna.Call(Calls.TakeOverByLink, code)).TargetAccount);
    }
}
