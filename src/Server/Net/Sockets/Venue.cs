using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Net;

/// <summary>How a socket came to its end.</summary>
internal enum Parting
{
    /// <summary>The player said goodbye.</summary>
    Left,

    /// <summary>The line broke or was of no use any more; his game will try again.</summary>
    Broken,

    /// <summary>He has opened another, here or elsewhere.</summary>
    Replaced,

    /// <summary>The server closed it.</summary>
    SentAway,
}

/// <summary>
/// What sockets lead into: a room or a battle. It lives in memory, and all its members are called inside the realm.
/// </summary>
internal abstract class Venue(Realm realm)
{
    public Realm Realm { get; } = realm;

    /// <summary>The open sockets, the oldest first. Only the hub changes the list, and never during a venue's own work.</summary>
    public List<Peer> Peers { get; } = [];

    public ChatDesk Chat => field ??= new ChatDesk(this);

    /// <summary>Whether it still needs its ticks. Every new socket wakes it.</summary>
    public virtual bool IsAwake => Peers.Count > 0;

    /// <summary>Asked at the handshake and ever after; whoever is no longer admitted is sent away.</summary>
    public virtual bool Admits(Account account) => true;

    /// <summary>The socket is among the <see cref="Peers"/> already.</summary>
    public virtual void Opened(Peer peer) { }

    /// <summary>The socket is no longer among them.</summary>
    public virtual void Closed(Peer peer, Parting how) { }

    /// <summary>Comes every <see cref="SocketHub.Beat"/> or later; the clock tells how much time has passed.</summary>
    public virtual void Tick() { }

    /// <summary>The log that a channel means for somebody who is here; none where he has no such channel.</summary>
    public virtual ChatLog? ChatLogOf(Account account, EChatType channel) => ChatLog.Of(account, channel);

    /// <summary>A player who is here has said something.</summary>
    public virtual void Heard(Peer peer, EChatType channel, ChatLine line) { }

    /// <summary>Sends a record to all who listen.</summary>
    public void Push<TView, TWriter>(DownOp<TView, TWriter> op, TWriter record, Peer? except = null)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        byte[]? package = null;
        foreach (var peer in Peers)
            if (peer.IsListening && peer != except)
                peer.Send(package ??= Peer.Pack(op, record));
    }
}
