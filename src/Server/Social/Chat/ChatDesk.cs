using Vantrel.Records;
using Vantrel.Server.Net;

namespace Vantrel.Server.Social;

/// <summary>
/// The chat in one venue: who follows which log, and how far he has been told. That outlasts a pause and a broken socket.
/// </summary>
internal sealed class ChatDesk(Venue venue)
{
    private readonly List<Reader> mReaders = [];

    /// <summary>His visit has ended or begins anew: he hears nothing until he asks again.</summary>
    public void Forget(int userId) => mReaders.RemoveAll(reader => reader.UserId == userId);

    /// <summary>A log has a new line.</summary>
    public void Changed(string logKey)
    {
        bool isFollowed = false;
        foreach (var reader in mReaders.Where(reader => reader.LogKey == logKey))
        {
            isFollowed = true;
            reader.IsBehind = true;
        }
        if (isFollowed)
            venue.Realm.Afterwards(Deliver);
    }

    /// <summary>Nobody knows which lines his last socket took with it. His game drops those that it has.</summary>
    public void Resume(Peer peer)
    {
        foreach (var reader in mReaders.Where(reader => reader.UserId == peer.Account.UserId))
        {
            reader.Told = reader.Since;
            reader.IsBehind = true;
        }
        Deliver();
    }

    /// <summary>Sends all who listen what they have missed.</summary>
    public void Deliver()
    {
        foreach (var reader in mReaders)
        {
            var peer = venue.Realm.Sockets.PeerOf(reader.UserId);
            if (!reader.IsBehind || peer?.Venue != venue || !peer.IsListening)
                continue;
            reader.IsBehind = false;
            if (venue.ChatLogOf(peer.Account, reader.Channel)?.Newest(line => line.Id > reader.Told) is not [.., var last] lines)
                continue;
            reader.Told = last.Id;
            peer.Send(Ops.Downlink_Chat_SetChatLogList, ChatLine.List(reader.Channel, lines));
        }
    }

    // Pushes begin only after this answer, because the game takes its first list for history.
    private void Read(Peer peer, Uplink_Chat_GetChatLogMessageList asked)
    {
        int userId = peer.Account.UserId;
        var channel = (EChatType)asked.ChatType;
        var log = venue.ChatLogOf(peer.Account, channel);
        peer.Send(Ops.Downlink_Chat_SetChatLogList, ChatLine.List(channel, log?.Read(venue.Realm, asked) ?? []));
        if (log == null || mReaders.Exists(reader => reader.UserId == userId && reader.LogKey == log.Key))
            return;
        mReaders.RemoveAll(reader => reader.UserId == userId && reader.Channel == channel);
        mReaders.Add(new Reader(userId, channel, log.Key, log.LastId) { Told = log.LastId });
    }

    private void Post(Peer peer, Uplink_Chat_SendChatLogMessage sent)
    {
        var channel = (EChatType)sent.ChatType;
        if (venue.ChatLogOf(peer.Account, channel) is { } log)
            venue.Heard(peer, channel, log.Post(peer.Account, sent.Message));
    }

    private sealed record Reader(int UserId, EChatType Channel, string LogKey, int Since)
    {
        public int Told { get; set; }

        /// <summary>Spares the ticks a look into the log.</summary>
        public bool IsBehind { get; set; }
    }

    private sealed class Sockets : ISockets
    {
        public void Register(SocketTable sockets) =>
            sockets
                .For<Venue>()
                .On(Ops.Uplink_Chat_GetChatLogList, (venue, peer, asked) => venue.Chat.Read(peer, asked))
                .On(Ops.Uplink_Chat_SendChatLogMessage, (venue, peer, sent) => venue.Chat.Post(peer, sent));
    }
}
