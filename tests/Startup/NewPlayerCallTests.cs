/*
 * Plays a new account's calls against a real TestServer, without the game: prologue battles,
 * tutorial quests, naming, partner links and sound downloads. The tests start a server with a
 * named kind of account, join as a player, and then either send calls or set the account's
 * progress directly through With. Call expects an answer and Refusal expects the server to
 * decline. Two tests go past the calls and use plain HTTP through Network, and the last one needs
 * no server at all.
 */
using System.Text;
using Vantrel.Battle.Quest;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Worlds;
using Vantrel.Startup;
using Vantrel.Tests.Battle;

namespace Vantrel.Tests.Server;

public class NewPlayerCallTests
{
    /// <summary>
    /// The set-up is granted while the prologue lasts, yet it opens no ordinary battle, so
    /// BattleStart is refused. Once progress is 100, the request that worked before is refused too.
    /// </summary>
    [Theory]
    [
        InlineData(PrologueDataCreator.FirstBattle),
        InlineData(PrologueDataCreator.SecondBattle),
        InlineData(PrologueDataCreator.ThirdBattle)
    ]
    public async Task ABattleOfThePrologueOpensNothingAndEndsWithIt(int id)
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        await anna.Call(Calls.GetInitializeData, new() { StoryId = id });
        await anna.Refusal(Calls.BattleStart);
        await anna.Call(Calls.UpdateProgress, new() { Progress = 100 });
        await anna.Refusal(Calls.GetInitializeData, new UpLink_GetInitializeDataGenerator { StoryId = id });
    }

    [Theory]
    [InlineData(PrologueDataCreator.SecondBattle), InlineData(109990101), InlineData(109990102)]
    public async Task ACopyOfASetUpLosesNothing(int id)
    {
        await using var server = new TestServer("veteran");
        var anna = await server.Join();
        // A prologue battle is refused at progress 100, so the veteran is put back to 0 before
        // asking for one.
        anna.With(account => account.Player.Progress = 0);
        var setUp = await anna.Call(Calls.GetInitializeData, Questing.Alone(id));
        byte[] copy = Vantrel.Server.Net.Call.Bytes(QuestDataChanger.ChangeQuestInitializeData(setUp));
        // The copy is compared with as many bytes of the answer, counted from its BaseOffset;
        // bytes outside that stretch are not looked at.
        Assert.Equal(setUp.GetByteData().AsSpan(setUp.BaseOffset, copy.Length).ToArray(), copy);
    }

    [Fact]
    public async Task TheTutorialsQuestsAreFreeAndEachClearMovesItOn()
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        int ap = anna.With(account => account.Get<Ap>().Value);
        // Each pair is the step set by hand and the step the server must report after the next
        // quest is cleared: from 1120, one clear leads to 1140.
        foreach (var (from, to) in ((int, int)[])[(100, 1010), (1020, 1030), (1120, 1140), (1140, 1160), (1160, 1180)])
        {
            await anna.Call(Calls.UpdateProgress, new() { Progress = from });
            // A tale has no fight, so it is finished by GetFinalizeData alone, while other quests
            // have to be won.
            var step = anna.With(account => account.Get<Voyage>().Next!);
            if (step.IsTale)
                await anna.Call(Calls.GetFinalizeData, Questing.Told(step.Id));
            else
                await anna.Win(step.Id);
            Assert.Equal(to, (await anna.Call(Calls.GetProgress)).Progress);
            // Compared with the value before the first quest. A gain is allowed; ending up below
            // the start means that a quest was charged.
            Assert.True(anna.With(account => account.Get<Ap>().Value) >= ap);
        }
    }

    /// <summary>
    /// An account that is past the tutorial reports step 1200 again. The fight must still cost
    /// something, or repeating a step would be a way to play for nothing.
    /// </summary>
    [Fact]
    public async Task AStepThatComesAgainMakesNoQuestFree()
    {
        await using var server = new TestServer("ready");
        var anna = await server.Join();
        await anna.Call(Calls.UpdateProgress, new() { Progress = 1200 });
        Assert.NotEqual(0, anna.With(account => account.ApOf(account.World.QuestOf(Proving.SampleFight))));
    }

    /// <summary>
    /// At 1000 an empty name is accepted and moves the player on to 1010, at 1030 it is accepted
    /// without effect on the step, and at 1040 and 1050 it is refused and the step stays.
    /// </summary>
    [Theory]
    [InlineData(1000, true, 1010), InlineData(1030, true, 1030), InlineData(1040, false, 1040), InlineData(1050, false, 1050)]
    public async Task AnEmptyNamePassesUnlessTheNameIsAskedFor(int progress, bool passes, int after)
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        anna.With(account => account.Player.Progress = progress);
        if (passes)
            await anna.Call(Calls.UpdateLoginName, new() { RegisterUserName = "" });
        else
            await anna.Refusal(Calls.UpdateLoginName, new UpLink_RegisterInfoGenerator { RegisterUserName = "" });
        Assert.Equal(after, (await anna.Call(Calls.GetProgress)).Progress);
    }

    /// <summary>
    /// The two words are the answers to the same link sent twice: STAR gives OK first and
    /// DUPLICATE_CODE after. With the present box filled to Presents.Limit both answers are
    /// PLAYBIT_ERROR, so a failed delivery does not count as received.
    /// </summary>
    [Theory]
    [InlineData("atom", "serial=STAR", "OK DUPLICATE_CODE")]
    [InlineData("atom", "serial=100", "INVALID_CODE INVALID_CODE")]
    [InlineData("atom", "cid=1", "NONE NONE")]
    [InlineData("playbit", "id=100", "PLAYBIT_COMPLETE PLAYBIT_DUPLICATE")]
    [InlineData("playbit", "id=7", "PLAYBIT_IGNORE PLAYBIT_IGNORE")]
    [InlineData("playbit", "id=100", "PLAYBIT_ERROR PLAYBIT_ERROR", Presents.Limit)]
    public async Task ALinkIsAnsweredWithAWord(string partner, string pairs, string words, int presents = 0)
    {
        await using var server = new TestServer("new");
        var anna = await server.Join();
        var bert = await server.Join();
        // Select is lazy; without ToList no present would be added and the box would stay empty.
        anna.With(account =>
            Enumerable
                .Range(0, presents)
                .Select(_ => account.Get<Presents>().Add(Vantrel.Server.Worlds.Item.Gems(1), ""))
                .ToList()
        );
        using var network = new Network(server.Running.Address, server.Running.Certificate);
        string query = $"{pairs}&scheme=vantrel.{partner}&guid={anna.With(account => account.Id)}";

        // The link names Anna, so Bert's token and an empty one get no success. This runs first,
        // so that Anna's OK afterwards also shows that the failed tries did not use up the code.
        Assert.Equal((null, null), (await Report(bert.Token), await Report("")));
        // The zero byte marks the end of the word, so a longer word that begins alike does not
        // pass.
        foreach (string word in words.Split(' '))
            Assert.Contains(word + '\0', await Report(anna.Token));

        async Task<string?> Report(string token)
        {
            var address = new Uri(server.Running.Address, "/vantrel/api/webview/startup/notice?" + query);
            using var answer = await network.Http.SendAsync(
                new(HttpMethod.Get, address) { Headers = { { ApiCall.TokenHeader, token } } }
            );
            // Latin1 turns each byte into one character, so the binary body can be searched as
            // text without decoding errors.
            return answer.IsSuccessStatusCode ? Encoding.Latin1.GetString(await answer.Content.ReadAsByteArrayAsync()) : null;
        }
    }

    [Fact]
    public async Task ASlowServerHoldsBackOnlyWhatNobodyWaitsFor()
    {
        await using var server = new TestServer("new", hasAssets: true);
        var anna = await server.Join();
        server.Realm.Condition = Vantrel.Server.ServerCondition.Slow;
        using var network = new Network(server.Running.Address, server.Running.Certificate);
        using var leaving = new CancellationTokenSource();
        byte[] sound = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Android/StaticAssets/Music/001.awb"));
        // Before the prologue has moved on, even a download that nobody waits for arrives whole on
        // the slow server.
        Assert.Equal(sound, await Fetch(isAwaited: false));

        // Through the prologue a sound takes minutes, so that some are left for the opening movie.
        await anna.Call(Calls.UpdateProgress, new() { Progress = 20 });
        // Started without await, so that it is still running while the awaited request for the
        // same file overtakes it.
        var trickle = Fetch(isAwaited: false);
        Assert.Equal(sound, await Fetch(isAwaited: true));
        await Assert.ThrowsAsync<TimeoutException>(() => trickle.WaitAsync(TimeSpan.FromSeconds(2), leaving.Token));
        // WaitAsync gives up waiting but does not stop the request, so it is cancelled here before
        // client and server are disposed.
        await leaving.CancelAsync();

        async Task<byte[]> Fetch(bool isAwaited)
        {
            using var request = new HttpRequestMessage(
                HttpMethod.Get,
                new Uri(server.Running.Address, "/assetbundle/Android/cri/Music/001.awb")
            );
            // Only the lowest priority header tells the two kinds of request apart; the address is
            // the same.
            if (!isAwaited)
                request.Headers.Add(FileTransfer.PriorityHeader, FileTransfer.LowestPriority);
            using var answer = await network.Http.SendAsync(request, leaving.Token);
            return await answer.Content.ReadAsByteArrayAsync(leaving.Token);
        }
    }

    /// <summary>
    /// The account's own id 7 replaces the 9 that the link carries. Inside serial the = becomes %3D
    /// and the %26 stays escaped, so the value cannot add a second guid.
    /// </summary>
    [Fact]
    public void ALinkCannotSpeakForAnotherAccount() =>
        Assert.Equal(
            "serial=A%26guid%3D2&guid=7&scheme=vantrel.atom",
            UrlSchemeRewardManager.QueryOf(
                new()
                {
                    ["schemeName"] = "vantrel.atom://",
                    ["serial"] = "A%26guid=2",
                    ["guid"] = "9",
                },
                "7"
            )
        );
}
