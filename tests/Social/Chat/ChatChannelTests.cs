/*
 * Feeds packed chat lists through a test socket and checks what a ChatBase keeps, tells its
 * callbacks and asks for after a reconnect. The constructor opens the first link, so a test can
 * receive at once, and Receive plays the game briefly so that the lines arrive. Channel is tied to
 * the club, so astro lines must leave no trace.
 */
using Vantrel.Chat;
using Vantrel.Records;
using Vantrel.Server.Social;
using Vantrel.Tests.Net;

namespace Vantrel.Tests.Social;

public sealed class ChatChannelTests : IDisposable
{
    private readonly SocketGame mGame = new();

    public ChatChannelTests() => mGame.Links[0].Listener.Opened();

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// With limit 4 and 5, 6, 7 stored, three more lines make six, so two must go. 5 and 6 leave
    /// although the new ids are lower, and the removal is told before the addition.
    /// </summary>
    [Fact]
    public void AChannelHoldsItsOwnLinesOnceInOrderAndEvictsOnlyStoredOnes()
    {
        var chat = new Channel(limit: 4);
        var events = new List<string>();
        chat.RegisterOnLogAddedCallback(logs => events.Add($"+{Ids(logs)}"));
        chat.RegisterOnLogRemovedCallback(logs => events.Add($"-{Ids(logs)}"));

        Receive(EChatType.Club, 7, 5, 6, 6);
        Receive(EChatType.Club, 5, 7);
        Receive(EChatType.Astro, 9);
        Receive(EChatType.Club, 1, 2, 3);

        Assert.Equal(["+756", "-56", "+123"], events);
        Assert.Equal("1237", Ids(chat.GetLogList()));
    }

    /// <summary>
    /// The callback runs before LatestLog moves on: ids 3 and 4 are told with 0, and id 5 still
    /// with 4. An empty list and the older id 1 are told too, but leave 4 in place.
    /// </summary>
    [Fact]
    public void AListenerCanTellHistoryAndRepeatsFromNews()
    {
        var chat = new Channel(limit: 0);
        var seen = new List<(bool IsHistory, int Latest)>();
        chat.AddReceivedChatlogCallback((_, _) => seen.Add((chat.Connection.IsFirstResponse, chat.Connection.LatestLog)));

        Receive(EChatType.Astro, 9);
        Receive(EChatType.Club, 3, 4);
        Receive(EChatType.Club);
        Receive(EChatType.Club, 1);
        Receive(EChatType.Club, 5);

        Assert.Equal([(true, 0), (false, 4), (false, 4), (false, 4)], seen);
    }

    /// <summary>
    /// The request on the second socket starts from id 4, the last line received, and not from the
    /// 0 that was first asked for.
    /// </summary>
    [Fact]
    public void AChannelAsksAgainOnEveryNewSocket()
    {
        var chat = new Channel(limit: 0);
        mGame.Play(0.1);
        chat.Connection.RequestChatlogList(0, 100, isBeforeLogId: false);
        Receive(EChatType.Club, 4);

        mGame.Links[0].Listener.Closed();
        mGame.Play(1.1);
        mGame.Links[1].Listener.Opened();
        mGame.Play(0.1);

        Assert.Equal(4, Ops.Uplink_Chat_GetChatLogList.Unpack(Assert.Single(mGame.Links[1].Sent)).BaseLogId);
    }

    private static string Ids(IEnumerable<Chatlog> logs) => string.Concat(logs.Select(log => log.LogId));

    private void Receive(EChatType channel, params int[] ids)
    {
        var lines = ids.Select(id => new ChatLine(id, new DateTime(2027, 1, 6), ChatContent.Words("やあ"), null));
        mGame.Links[0].Listener.Received(Ops.Downlink_Chat_SetChatLogList.Pack(ChatLine.List(channel, lines)));
        mGame.Play(0.1);
    }

    private sealed class Channel(int limit) : ChatBase(new ChatConnection_WebSocket(EChatType.Club), limit)
    {
        public override string Name => "";
    }
}
