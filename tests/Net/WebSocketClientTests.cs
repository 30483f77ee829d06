/*
 * Tests the socket client at three distances: over a real connection to a running server, through
 * a test player's simulated line, and against links answered by hand. The first two check
 * reconnecting and what the server's hall records as partings. The last checks timing, damaged
 * input and a client without an address. In each case the client's update must be registered with
 * the timer before anything can be heard.
 */
using Vantrel.Net;
using Vantrel.Server;
using Vantrel.Server.Net;
using Vantrel.Tests.Server;
using static Vantrel.Net.WebSocketClient;

namespace Vantrel.Tests.Net;

public class WebSocketClientTests
{
    [Fact]
    public void ItTalksToTheRealServerComesBackAfterABreakAndSaysGoodbye()
    {
        using var game = new NetGame("ready");
        var hall = EchoHall.BuildIn(game.Server);
        string path = game.Join().PathTo(EchoHall.Door);
        Action? update = null;
        var client = new WebSocketClient(ref update, $"wss://{game.Server.Running.Address.Authority}{path}");
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(update!, EUpdateFrequency.Frequency_1);
        var heard = new List<int>();
        client.On(EchoHall.Greeting, _ => heard.Add(0));
        client.On(EchoHall.Echo, echo => heard.Add(echo.QuerinGameUserId.Length));

        // Sent before the test has waited for any connection, so the client must keep both and
        // deliver them in order after the greeting. Each echo is as long as the number sent, hence
        // 50,000 and 2 in the list.
        client.Send(EchoHall.Shout, new() { TargetRoomId = 50_000 });
        client.Send(EchoHall.Shout, new() { TargetRoomId = 2 });
        ServiceLocator.RegisterService(client);
        game.WaitFor(() => heard.Count == 3);
        // Breaks the connection from the server's side. The fourth entry is the greeting of a
        // second connection, which the client has made by itself.
        game.Server.Realm.Enter(() => hall.Peers[0].Close(Parting.Broken));
        game.WaitFor(() => heard.Count == 4);
        // Unregistering must say goodbye properly: the hall empties and notes Left rather than
        // Broken.
        ServiceLocator.UnregisterService<WebSocketClient>();
        game.WaitFor(() => game.Server.Realm.Enter(() => hall.Peers.Count == 0));

        Assert.Equal([0, 50_000, 2, 0], heard);
        Assert.Equal([Parting.Broken, Parting.Left], hall.Partings);

        bool hasFailed = false;
        client.OnErrorCallback = () => hasFailed = true;
        // A server in maintenance turns the new attempt down, which must reach the error callback
        // and leave the client closed.
        game.Server.Realm.Condition = ServerCondition.Maintenance;
        client.Connect();
        game.WaitFor(() => hasFailed);
        Assert.Equal(EStateType.Closed, client.CurrentStateType);
    }

    [Fact]
    public void ATestPlayersSocketBreaksAndFailsAsARealOneDoes()
    {
        using var player = Player.Start();
        var hall = EchoHall.BuildIn(player.Server);
        Action? update = null;
        string token = Vantrel.Account.AccountManager_Vantrel.GetToken();
        var client = new WebSocketClient(ref update, $"{HostConfig.Instance.FreeRunWebSocketDomain}/server01/Echo/{token}");
        ServiceLocator.Require<TimerManager>().RegisterUpdate(update!, EUpdateFrequency.Frequency_1);
        int greetings = 0;
        client.On(EchoHall.Greeting, _ => greetings++);

        ServiceLocator.RegisterService(client);
        player.WaitsUntil(() => greetings == 1 && hall.Ticks > 0, within: 0.5f);
        player.BreakSocket();
        // The next attempt comes a second after the break, so 1.2 seconds leave a small margin.
        player.WaitsUntil(() => greetings == 2, within: 1.2f);
        player.KillServer();
        player.WaitsUntil(() => client.CurrentStateType == EStateType.Closed, within: 1.2f);

        // The killed server notes no parting, so the earlier break stays the only one.
        Assert.Equal([Parting.Broken], hall.Partings);
    }

    [Fact]
    public void AttemptsAreASecondApartGiveUpAfterFiveAndEndWithTheClient()
    {
        using var game = new SocketGame();
        game.Links[0].Listener.Opened();
        game.Links[0].Listener.Closed();
        game.Play(0.9);
        Assert.Single(game.Links);
        // This reaches 5.9 seconds after the break. The second attempt, begun at about one second,
        // is still waiting for its answer.
        game.Play(5);
        Assert.Equal(2, game.Links.Count);
        // At 6.2 seconds the second attempt has had its five seconds: it is closed and a third has
        // been dialled.
        game.Play(0.3);
        Assert.Equal([true, true, false], game.Links.Select(link => link.IsClosed));

        ServiceLocator.UnregisterService<WebSocketClient>();
        // An answer that comes after the client has ended must not revive it: the late link is
        // closed, and twenty seconds bring no fourth.
        game.Links[2].Listener.Opened();
        game.Play(20);

        Assert.Equal([true, true, true], game.Links.Select(link => link.IsClosed));
        Assert.Equal(EStateType.Closed, game.Client.CurrentStateType);
    }

    [Theory]
    [InlineData("", "ab", null)]
    [InlineData("02F00000", "a", "damaged message")]
    [InlineData("02F0000000000000", "a", "damaged message")]
    [InlineData("02F0000004000000", "a", "damaged message")]
    [InlineData("02F00000FFFFFF7F", "a", "damaged message")]
    [InlineData("02F000000C000000FFFFFF7F", "ab", "damaged package")]
    [InlineData("77F7000008000000", "ab", "Received op code(F777) is missing.")]
    public void ADamagedMessageLosesNoMoreThanItMust(string between, string heard, string? flaw)
    {
        using var game = new SocketGame();
        string texts = "";
        var flaws = new List<string>();
        App.Log.OnFlaw = flaws.Add;
        var gone = game.Client.On(EchoHall.Echo, _ => texts += "!");
        game.Client.On(EchoHall.Echo, echo => texts += echo.QuerinGameUserId);
        // Removes one of two callbacks for the same code. A "!" in the text would mean that it is
        // still called.
        game.Client.UnregisterCallback(EchoHall.Echo.Code, gone);

        game.Links[0].Listener.Opened();
        game.Links[0]
            .Listener.Received([.. Echo("a"), .. Convert.FromHexString(between), .. between.Length == 8 ? [] : Echo("b")]);
        game.Play(0.1);

        Assert.Equal(heard, texts);
        // An expected flaw must be the only one logged. Without one, the empty list does not match
        // the pattern, so Contains is not reached with null.
        Assert.Equal(flaw != null, flaws is [var only] && only.Contains(flaw!));
        Assert.Equal(EStateType.Connected, game.Client.CurrentStateType);
    }

    [Fact]
    public void WithoutAnAddressItIsConnectedToNobodyAndOpensNoSessions()
    {
        using var game = new SocketGame(url: "");
        var sessions = new SessionManager();

        sessions.Open(sessions.CreateSessionId());
        game.Client.Send(EchoHall.Shout, new());
        game.Play(0.1);

        // With an empty address the client counts as connected and local, Send goes through
        // without a link, and an opened session is not counted.
        Assert.Equal((true, true, 0), (game.Client.IsConnected, game.Client.IsLocalSocket, sessions.OpenedSessionCount));
        Assert.Empty(game.Links);
    }

    private static byte[] Echo(string text) => EchoHall.Echo.Pack(new() { QuerinGameUserId = text });
}
