/*
 * Checks the server from outside, by calls over the network, and its state folder from inside.
 * Most tests start a TestServer, log in for a token and send calls by path, then compare the
 * status, the answer and the log. Calls added through MoreCalls take effect with the next start,
 * which is why those tests restart the server first.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public class SampleServerTests
{
    /// <summary>
    /// A fixed login leads to the same account each time and is easy to search for in the files.
    /// </summary>
    private static readonly string sLoginId = new('a', 64);

    [Fact]
    public async Task AnAccountAndItsSessionLiveThroughARestartOfTheServer()
    {
        await using var server = new TestServer();
        var first = await server.LogIn(sLoginId);
        Assert.Equal(
            200,
            (
                await server.Send("menuTutorial/updateProgress", first.Token, new TutorialProgressDataGenerator { Progress = 30 })
            ).Status
        );
        await server.Stop();
        server.Start();

        // The first token must be tried before the second login, because that login ends the first
        // session, as the 401 at the end shows.
        var progress = await server.Send("menuTutorial/getProgress", first.Token);
        var second = await server.LogIn(sLoginId);

        Assert.Equal(30, progress.Data!.As<TutorialProgressData>().Progress);
        Assert.Equal((first.AccountID, 30), (second.AccountID, second.TutorialProgress));
        Assert.Equal(401, (await server.Send("menuTutorial/getProgress", first.Token)).Status);
    }

    [Fact]
    public async Task TheStateFolderHoldsNoSecretInTheClear()
    {
        await using var server = new TestServer();
        string token = (await server.LogIn(sLoginId)).Token;
        // An unknown call leaves a line in the log, so the search below also covers what is logged
        // about a request carrying the token.
        await server.Send("no/such", token);

        var files = Directory.GetFiles(server.StateFolder, "*", SearchOption.AllDirectories);
        string written = string.Concat(files.Select(File.ReadAllText)) + string.Concat(server.Log);

        Assert.DoesNotContain(sLoginId, written);
        Assert.DoesNotContain(token, written);
    }

    [Fact]
    public async Task EveryDeclaredCallIsAnswered()
    {
        await using var server = new TestServer { HasDevTools = true };
        Api api = null!;
        // The hook hands over the table of calls of the server being started, so it is set before
        // the restart and filled by it.
        server.MoreCalls = table => api = table;
        await server.Restart();

        // The static fields are read by reflection, so a newly declared call without a handler
        // fails here by its path.
        var declared = typeof(Calls).GetFields().Select(field => field.GetValue(null)).OfType<ApiCall>();

        Assert.DoesNotContain(declared.Select(call => call.Path), path => api.Find(path) == null);
    }

    [Fact]
    public async Task WhatTheServerCannotDoIsSaidAndChangesNothing()
    {
        await using var server = new TestServer("ready");
        string token = (await server.LogIn()).Token;
        // Differs from the real token in its last character only: a 0 becomes 1, anything else
        // becomes 0.
        string stranger = token[..^1] + (token[^1] == '0' ? '1' : '0');

        // %1B and %07 are the control characters escape and bell. The log must show each as a
        // question mark, or a terminal displaying it would obey them.
        Assert.Equal(501, (await server.Send("menuMain/noSuchCall%1B[2J%07", token)).Status);
        Assert.Contains("menuMain/noSuchCall?[2J?", Assert.Single(server.Log));
        Assert.Equal(401, (await server.Send("menuTutorial/getProgress", stranger)).Status);
        Assert.Equal(401, (await server.Send("menuTutorial/getProgress", "")).Status);
        Assert.Equal(401, (await server.Send("menuTutorial/getProgress", "../../../etc/passwd")).Status);
        // This call needs a body, and none is sent.
        Assert.Equal(422, (await server.Send("menuTutorial/updateProgress", token)).Status);
        // The second name is a letter with 99 combining accents. It looks like one character but
        // has a length of 100, so counting visible characters would let it through.
        foreach (string name in (string[])["123456789", "a" + new string('\u0301', 99)])
            Assert.Equal(
                403,
                (
                    await server.Send(
                        "menuTutorial/updateLoginName",
                        token,
                        new UpLink_RegisterInfoGenerator { RegisterUserName = name }
                    )
                ).Status
            );
        // The refused update has left the progress at the value that this beginning has.
        Assert.Equal(1210, (await server.Send("menuTutorial/getProgress", token)).Data!.As<TutorialProgressData>().Progress);
    }

    [Fact]
    public async Task AnAnswerThatCannotBeWrittenIsTheServersFault()
    {
        // The handler returns an answer with its text unset, so the failure comes while the answer
        // is being written, after the handler has ended. The log must name the field at fault.
        var call = new AskingCall<DownLink_RegisterInfo, DownLink_RegisterInfoGenerator>("test/unset");
        await using var server = new TestServer { MoreCalls = api => api.On(call, _ => new()) };
        await server.Restart();

        Assert.Equal(500, (await server.Send(call.Path, (await server.LogIn()).Token)).Status);
        Assert.Contains("QuerinGameUserId", Assert.Single(server.Log));
    }

    [Fact]
    public async Task AFirstStartMovesTheResidentsIntoAFolderOfItsOwnersOnly()
    {
        var data = Directory.CreateTempSubdirectory("vantrel-first-");
        // The folder does not exist yet, so this is a true first start, with SampleServer used
        // directly.
        string state = Path.Combine(data.FullName, "server");
        await using (var server = SampleServer.Start(new() { ContentFolder = SampleWorld.ContentFolder, StateFolder = state }))
        {
            // Each resident in the tables becomes one account, so the two counts agree before
            // anybody has logged in.
            Assert.Equal(SampleWorld.Tables.All<Resident>().Count, server.Realm.Enter(() => server.Realm.Accounts.Count));
        }
        // A running server still replaces its files.
        if (!OperatingSystem.IsWindows())
            foreach (string path in Directory.GetFiles(state).Append(state))
                Assert.Equal(default, File.GetUnixFileMode(path) & (UnixFileMode.GroupRead | UnixFileMode.OtherRead));
        data.Delete(recursive: true);
    }

    [Fact]
    public async Task OnlyItsOwnCertificateIsTrusted()
    {
        await using var server = new TestServer();
        await using var other = new TestServer();
        // Both servers run and both certificates are genuine, so a refusal can only come from the
        // pairing. The second Network gets no certificate and relies on what the system trusts.
        using var wrong = new Network(server.Running.Address, other.Running.Certificate);
        using var system = new Network(server.Running.Address);

        await Assert.ThrowsAsync<HttpRequestException>(() =>
            wrong.For(server.Running.Address).GetAsync(server.Running.Address, TestContext.Current.CancellationToken)
        );
        await Assert.ThrowsAsync<HttpRequestException>(() =>
            system.For(server.Running.Address).GetAsync(server.Running.Address, TestContext.Current.CancellationToken)
        );
    }
}
