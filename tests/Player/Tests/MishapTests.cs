/*
 * Checks how the game and its server come through lost calls, slow answers, a killed game, a
 * second player and a clock that jumps. The tests start a player, send getProgress as a harmless
 * probe and compare answers, arrivals or times. AccountId and ServerTime are read anew at each
 * use, so they tell of the game that is current at that moment, and a value to compare with must
 * be kept beforehand.
 */
using Vantrel.Account;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Tests;

/// <summary>What a player suffers really befalls his game, and the server.</summary>
public sealed class MishapTests
{
    private const string Failed = "通信に失敗しました";

    /// <summary>
    /// Arrivals counts the getProgress calls that reach the server, the retry included. A lost
    /// request never gets there, which leaves 1; a lost or late answer belongs to a call that did
    /// arrive, which makes 2. The late one comes a second after the timeout.
    /// </summary>
    private static readonly Dictionary<string, (Action<Player> Break, Action<Player> Mend, int Arrivals)> sMishaps = new()
    {
        ["lost request"] = (player => player.LoseRequest("getProgress"), _ => { }, 1),
        ["lost answer"] = (player => player.LoseAnswer(), _ => { }, 2),
        ["too late an answer"] = (player => player.DelayAnswer(GameConfig.HTTPTimeOutSeconds + 1), _ => { }, 2),
        ["cut connection"] = (player => player.CutConnection(), player => player.MendConnection(), 1),
        ["killed server"] = (player => player.KillServer(), player => player.StartServer(), 1),
    };

    public static TheoryData<string> Mishaps => [.. sMishaps.Keys];

    private static string AccountId => ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID();
    private static DateTime ServerTime => HttpRequest.LastAccessedServerTime;

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void ACallThatFailsIsAskedAgain(string mishap)
    {
        using var player = Player.Start();
        int answers = 0;
        int before = player.Calls.Count;
        sMishaps[mishap].Break(player);
        Calls.GetProgress.Send(_ => answers++);
        player.Sees(Failed);
        sMishaps[mishap].Mend(player);
        player.Tap("リトライ");
        player.SeesNo(Failed);
        // Two more seconds give a late or doubled answer the chance to show up, which would raise
        // the count above one.
        player.Idles(2);
        int arrivals = player.Calls.Skip(before).Count(call => call == Calls.GetProgress.Path);
        Assert.Equal((1, sMishaps[mishap].Arrivals), (answers, arrivals));
    }

    [Fact]
    public void ASlowServerTakesNoGameTimeAndADelayJustItsOwn()
    {
        using var player = Player.Start();
        var prompt = TimeOfACall(player);
        // This delay is in real time, while Played counts game time, so the call must seem just as
        // quick as before. DelayAnswer below is in game time and does show.
        player.Server.Fault = async (context, serve) =>
        {
            await Task.Delay(200);
            await serve(context);
        };
        Assert.Equal(prompt, TimeOfACall(player));
        player.DelayAnswer(0.5f);
        Assert.InRange((TimeOfACall(player) - prompt).TotalSeconds, 0.4, 0.6);
    }

    [Fact]
    public void AKilledGameLosesWhatItHadNotSavedAndKeepsItsAccount()
    {
        using var player = Player.Start();
        string account = AccountId;
        App.Preferences.SetInt("unsaved", 1);
        player.KillAndRestart();
        Assert.Equal((account, 0, "MenuMain"), (AccountId, App.Preferences.GetInt("unsaved", 0), Sight.Scene));
    }

    [Fact]
    public void TwoPlayersHaveAccountsOfTheirOwnAndShareTheirTime()
    {
        using var first = Player.Start();
        string account = AccountId;
        using var second = first.StartAnother();
        Assert.NotEqual(account, AccountId);
        // The second player's game is the current one when this call is sent. Idling with the
        // first makes his game current again, yet the call is answered, so time passes for both.
        bool isAnswered = false;
        Calls.GetProgress.Send(_ => isAnswered = true);
        first.Idles(1);
        Assert.Equal((account, true), (AccountId, isAnswered));
    }

    [Fact]
    public void TheServersClockGoesWithTheGames()
    {
        using var player = Player.Start();
        // ServerTime is only as recent as the last answer, so a call is needed both before and
        // after the wait.
        TimeOfACall(player);
        var before = ServerTime;
        player.Idles(30);
        player.LetPass(TimeSpan.FromHours(5));
        TimeOfACall(player);
        Assert.InRange((ServerTime - before - TimeSpan.FromHours(5)).TotalSeconds, 29, 31);
    }

    /// <summary>
    /// Rounds to whole milliseconds, so that two calls can be compared for equality in spite of
    /// tiny differences in the sum of the frames.
    /// </summary>
    private static TimeSpan TimeOfACall(Player player)
    {
        var start = player.Played;
        bool isAnswered = false;
        Calls.GetProgress.Send(_ => isAnswered = true);
        player.WaitsUntil(() => isAnswered);
        return TimeSpan.FromMilliseconds(Math.Round((player.Played - start).TotalMilliseconds));
    }
}
