/*
 * Drives the server's web sockets from the client side and checks who gets which push, which
 * handshakes are refused, and how a peer's departure is recorded. xUnit makes a new instance for
 * each test case, so each has its own server, hall and network. Tests that only exchange packages
 * use the visitor's TestSocket; those that must control headers, message types or pending reads
 * use a ClientWebSocket, mostly through Open. Outcomes are read from mHall, which belongs to the
 * run the constructor saw, so a test that needs the hall or network after a restart must fetch
 * them anew.
 */
using System.Net.WebSockets;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

public sealed class SocketTests : IAsyncDisposable
{
    private readonly TestServer mServer = new("ready");
    private readonly EchoHall mHall;
    private readonly Network mNetwork;

    /// <summary>
    /// The address and certificate are read once, after the hall is built. The network therefore
    /// does not follow a later restart, whereas Address asks the server each time.
    /// </summary>
    public SocketTests()
    {
        mHall = EchoHall.BuildIn(mServer);
        mNetwork = new Network(mServer.Running.Address, mServer.Running.Certificate);
    }

    private static CancellationToken Cancel => TestContext.Current.CancellationToken;

    public ValueTask DisposeAsync()
    {
        mNetwork.Dispose();
        return mServer.DisposeAsync();
    }

    /// <summary>
    /// A shout's number comes back as the length of the echoed text, so the list of lengths tells
    /// which shouts succeeded and in what order.
    /// </summary>
    [Fact]
    public async Task PushesLeaveOnlyWhenTheirWorkHasSucceededAndOnlyToThoseWhoListen()
    {
        var anna = await mServer.Join();
        var hers = anna.Connect(EchoHall.Door);
        var his = (await mServer.Join()).Connect(EchoHall.Door);
        int gems = anna.With(account => account.Count(Item.Gems(1)));

        byte[] unheard = EchoHall.Unheard.Pack(new());
        // Everything travels in one message, so a shout that fails and two packages nobody handles
        // must not keep Shout(3) from being carried out.
        hers.Send([.. Shout(1), .. Shout(-2), .. unheard, .. unheard, .. Shout(3)]);
        // Peers stand in the order in which they connected: index 1 is the second visitor, who
        // from here on misses the echo of Shout(4).
        mHall.Peers[1].IsListening = false;
        hers.Send(Shout(4));

        Assert.Equal([1, 3, 4], Echoes(hers));
        Assert.Equal([1, 3], Echoes(his));
        // The gems grow by the shouts that succeeded, 1 + 3 + 4 = 8; the failed Shout(-2) leaves
        // no trace in them.
        Assert.Equal(gems + 8, anna.With(account => account.Count(Item.Gems(1))));
        // The unhandled package was sent twice but is logged once, and the failed shout adds no
        // line of its own.
        Assert.Contains("unknown op code 7002", Assert.Single(mServer.Log));
    }

    /// <summary>
    /// The last four bytes of the eight-byte header are the length, low byte first, and it counts
    /// the header too. So 07000000 is 7, one less than the header alone, and 0A000000 is 10, which
    /// promises a record of two bytes where only... one word of data cannot suffice.
    /// </summary>
    [Theory]
    [InlineData("0170")] // half a header
    [InlineData("0170000000000000")] // a length of 0
    [InlineData("0170000007000000")] // shorter than its header
    [InlineData("01700000FFFFFFFF01000000")] // negative
    [InlineData("01700000FFFFFF7F01000000")] // far past the end
    [InlineData("017000000A0000000100")] // half a record
    [InlineData("0170000008000000017000000C00000001000000")] // its record would be the next package
    public async Task ADamagedPackageClosesItsSocketAlone(string bytes)
    {
        var hers = (await mServer.Join()).Connect(EchoHall.Door);
        var his = (await mServer.Join()).Connect(EchoHall.Door);

        // A sound shout goes ahead of the damaged bytes in the same message. It must still be
        // carried out and reach the other peer before the sender's socket is closed.
        hers.Send([.. Shout(2), .. Convert.FromHexString(bytes)]);

        Assert.Equal((false, true), (hers.IsOpen, his.IsOpen));
        Assert.Equal([2], Echoes(his));
        Assert.Equal([Parting.Broken], mHall.Partings);
    }

    /// <summary>
    /// TOKEN is replaced by the visitor's real token, so TOKEN0 is that token with one character
    /// too many. The number 99999999999 does not fit into an int, whose largest value is
    /// 2147483647.
    /// </summary>
    [Theory]
    [InlineData("/vantrel/server01/Echo/TOKEN/3", "", 101)]
    [InlineData("/vantrel/server01/Cellar/TOKEN", "", 404)]
    [InlineData("/vantrel/server01/Echo", "", 404)]
    [InlineData("/vantrel/server01/Echo/TOKEN/-1", "", 404)]
    [InlineData("/vantrel/server01/Echo/TOKEN/99999999999", "", 404)]
    [InlineData("/vantrel/server01/Echo/TOKEN0", "", 401)]
    [InlineData("/vantrel/server01/Echo/TOKEN", "new session", 401)]
    [InlineData("/vantrel/server01/Echo/TOKEN", "no right", 403)]
    [InlineData("/vantrel/server01/Echo/TOKEN", "browser", 403)]
    [InlineData("/vantrel/server01/Echo/TOKEN", "maintenance", 503)]
    [InlineData("/vantrel/server01/Echo/TOKEN", "banned", 401)]
    public async Task AHandshakeIsCheckedBeforeTheUpgrade(string path, string circumstance, int status)
    {
        var anna = await mServer.Join();
        // Without CollectHttpResponseDetails the client does not keep the status code that is
        // compared below.
        using var socket = new ClientWebSocket { Options = { CollectHttpResponseDetails = true } };
        if (circumstance == "browser")
            socket.Options.SetRequestHeader("Origin", "https://localhost");
        Arrange(circumstance, anna);

        // A refused upgrade makes ConnectAsync throw. The exception is caught and dropped, because
        // the status code alone decides the test.
        await Record.ExceptionAsync(() => socket.ConnectAsync(Address(path.Replace("TOKEN", anna.Token)), mNetwork.Http, Cancel));

        Assert.Equal(status, (int)socket.HttpStatusCode);
        // A peer may exist only after a completed upgrade, so a refused handshake must not have
        // reached the hall.
        Assert.Equal(status == 101, mServer.Realm.Enter(() => mHall.Peers.Count > 0));
        Assert.Empty(mServer.Log);
    }

    [Theory]
    [InlineData("new session")]
    [InlineData("no right")]
    [InlineData("maintenance")]
    public async Task WhoeverMayNoLongerBeThereIsSentAwayAndNotLetBackIn(string circumstance)
    {
        var anna = await mServer.Join();
        var socket = anna.Connect(EchoHall.Door);

        // The circumstance changes while the socket is already open, so the handshake's checks
        // cannot catch it; the server has to notice during the play time that follows.
        Arrange(circumstance, anna);
        mServer.Play(0.2);

        Assert.Equal([Parting.SentAway], mHall.Partings);
        Assert.False(socket.IsOpen);
        // The same circumstance still holds, so a fresh handshake must fail as well.
        Assert.NotEqual(101, anna.Knock(EchoHall.Door));
    }

    /// <summary>
    /// Three separate seconds are played: before anyone comes, with the newer socket open, and
    /// after it has closed. The 5 ticks come from the middle second alone, which makes one tick
    /// every 0.2 seconds.
    /// </summary>
    [Fact]
    public async Task ANewerSocketReplacesTheOlderAndAVenueTicksOnlyWhileSomebodyIsThere()
    {
        var anna = await mServer.Join();
        mServer.Play(1);
        var older = anna.Connect(EchoHall.Door);
        var newer = anna.Connect(EchoHall.Door);
        // The older socket has been replaced by now, so its shout must bring no echo, and breaking
        // it must not record a second departure.
        older.Send(Shout(1));
        older.Break();
        mServer.Play(1);
        newer.Close();
        mServer.Play(1);

        Assert.Equal([Parting.Replaced, Parting.Left], mHall.Partings);
        Assert.Empty(Echoes(newer));
        Assert.Equal(5, mHall.Ticks);
    }

    [Fact]
    public async Task AReaderWhoLetsHisQueueFillIsDroppedAndDelaysNobody()
    {
        // Open reads one message and nothing reads after it, so whatever is pushed to this socket
        // piles up.
        using var deaf = await Open(await mServer.Join());
        var hers = (await mServer.Join()).Connect(EchoHall.Door);

        int shouts = 0;
        // Pushes until the hall records a departure. The upper bound ends the loop if nobody is
        // ever dropped, and the assertion on the partings then fails instead of the test hanging.
        for (; shouts < 10 * SocketEndpoint.LongestQueue && mHall.Partings.Count == 0; shouts++)
            mServer.Realm.Enter(() => mHall.Push(EchoHall.Echo, new() { QuerinGameUserId = new string('a', 8000) }));

        Assert.Equal([Parting.Broken], mHall.Partings);
        // The count includes the push during which the deaf reader was dropped, so the other peer
        // must have received that one too.
        Assert.Equal(shouts, Echoes(hers).Count);
    }

    [Fact]
    public async Task APeerWhoAnswersNoPingIsFoundDead()
    {
        // The interval is set before the restart so that the new run starts with it. Hall and
        // network are then fetched again, since the fields still point to the earlier run.
        mServer.Ping = TimeSpan.FromMilliseconds(100);
        await mServer.Restart();
        var hall = mServer.Realm.Enter(mServer.Realm.InMemory<EchoHall>);
        using var network = new Network(mServer.Running.Address, mServer.Running.Certificate);

        // Without a pending receive no ping is answered.
        using var dead = new ClientWebSocket();
        await dead.ConnectAsync(Address((await mServer.Join()).PathTo(EchoHall.Door)), network.Http, Cancel);
        // Waits at most 600 times 100 milliseconds, one minute, and stops as soon as the hall has
        // no peers left.
        for (int waits = 0; waits < 600 && mServer.Realm.Enter(() => hall.Peers.Count > 0); waits++)
            await Task.Delay(100, Cancel);

        Assert.Equal([Parting.Broken], hall.Partings);
        Assert.Empty(mServer.Log);
    }

    [Theory]
    [InlineData(WebSocketMessageType.Text, 12)]
    [InlineData(WebSocketMessageType.Binary, SocketEndpoint.LongestMessage + 4)]
    public async Task OnlyBinaryMessagesOfModestSizeAreTaken(WebSocketMessageType type, int size)
    {
        using var socket = await Open(await mServer.Join());
        byte[] message = Shout(1);
        Array.Resize(ref message, size);
        // The header is written after the resizing, over the message in its final size, so that
        // the type or the size is what the server has to object to.
        Vantrel.Records.WebSocketPackageUtility.FormatHeader(EchoHall.Shout.Code, message);

        await socket.SendAsync(message, type, endOfMessage: true, Cancel);

        // A proper close would arrive as an ordinary receive result. The exception shows that the
        // connection ended without a closing handshake.
        await Assert.ThrowsAsync<WebSocketException>(() => socket.ReceiveAsync(new byte[100], Cancel));
    }

    [Fact]
    public async Task TheServerEndsWithSocketsOpenAndWritesWhatWasInMemory()
    {
        var anna = await mServer.Join();
        using var socket = await Open(anna);

        await mServer.Restart();

        // Nothing in this test sets the name, so the server must have stored it itself while it
        // was ending with the socket still open.
        Assert.Equal("最後の客", anna.With(account => account.Get<Vantrel.Server.Accounts.Player>().Name));
        Assert.Empty(mServer.Log);
    }

    private static byte[] Shout(int number) => EchoHall.Shout.Pack(new() { TargetRoomId = number });

    private static List<int> Echoes(TestSocket socket) =>
        socket.All(EchoHall.Echo).ConvertAll(echo => echo.QuerinGameUserId.Length);

    private Uri Address(string path) => new($"wss://{mServer.Running.Address.Authority}{path}");

    /// <summary>
    /// Takes the first message from the server before returning, so a later receive in a test does
    /// not get it. If the hall sent nothing on arrival, this would wait until the test is
    /// cancelled.
    /// </summary>
    private async Task<ClientWebSocket> Open(Visitor visitor)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(Address(visitor.PathTo(EchoHall.Door)), mNetwork.Http, Cancel);
        await socket.ReceiveAsync(new byte[100], Cancel);
        return socket;
    }

    /// <summary>
    /// Words that name neither a session nor a right are tried as a ServerCondition, whatever their
    /// case; a word that is no such condition, and none of the others, changes nothing.
    /// </summary>
    private void Arrange(string circumstance, Visitor visitor)
    {
        if (circumstance == "new session")
            visitor.With(account => account.Get<Session>().Start());
        if (circumstance == "no right")
            mHall.Banned.Add(visitor.UserId);
        if (Enum.TryParse(circumstance, ignoreCase: true, out ServerCondition condition))
            mServer.Realm.Condition = condition;
    }
}
