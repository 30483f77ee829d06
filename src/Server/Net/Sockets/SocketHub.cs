/*
 * Keeps the open socket of each account and the list of venues to tick. Handshakes, packages,
 * ticks and ends each enter the realm, and changes to the peers are put off with Realm.Afterwards
 * until the present work has succeeded. A socket comes in through Open and Add, its messages go
 * through Receive and CarryOut to the venue's operations, and it leaves through Remove, which
 * Peer.Close asks for.
 */
using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>
/// All open sockets, one for each account at most, and the venues that are awake. It knows nothing of the network.
/// </summary>
internal sealed class SocketHub(Realm realm, Action<string> log)
{
    public static readonly TimeSpan Beat = TimeSpan.FromMilliseconds(200);

    private readonly Dictionary<int, Peer> mPeers = [];
    private readonly List<Venue> mAwake = [];
    /// <summary>
    /// Tick reads this outside the realm, so an idle server need not enter it at every beat; hence
    /// volatile. It is written inside, after mAwake has changed.
    /// </summary>
    private volatile bool mIsAnyAwake;

    public SocketTable Table { get; } = new();
    public IReadOnlyList<Venue> Awake => mAwake;

    public Peer? PeerOf(int userId) => mPeers.GetValueOrDefault(userId);

    /// <summary>Lets a socket in, or throws <see cref="Refused"/> with the status for its handshake.</summary>
    public Peer Open(string path, IWire wire) =>
        realm.Enter(() =>
        {
            if (ClosedWith() is { } status)
                throw new Refused("", status);
            if (SocketAddress.Parse(path) is not { } address || Table.FindDoor(address.Door) is not { } door)
                throw new Refused("", StatusCodes.Status404NotFound);
            var account = Session.ByToken(realm, address.Token);
            var venue = door(account, address);
            if (!venue.Admits(account))
                throw new Refused("");
            account.Get<Player>().Visit();
            var peer = new Peer(account, venue, address.Token, wire);
            // The old socket's removal must be queued before the new one's Add. Both use the same
            // user id as key, and Add throws on a key that is still there.
            PeerOf(account.UserId)?.Close(Parting.Replaced);
            realm.Afterwards(() => Add(peer));
            return peer;
        });

    /// <summary>Carries out the packages of a message, each in a transaction of its own.</summary>
    public void Receive(Peer peer, byte[] message)
    {
        // The header gives each package's size: packages of 12 and 18 bytes in a message of 30 are
        // read at offsets 0 and 12. A peer closed by one package gets none of the rest carried
        // out.
        for (int offset = 0, size; offset < message.Length && peer.IsOpen; offset += size)
        {
            if (!WebSocketPackageUtility.TryParseHeader(message, offset, out int opCode, out size))
            {
                Drop(peer, "a package does not fit its message");
                return;
            }
            CarryOut(peer, opCode, message, offset);
        }
    }

    /// <summary>The connection has ended from the other side.</summary>
    public void Ended(Peer peer, Parting how) => Guard("a socket's end", () => peer.Close(how));

    public void Tick()
    {
        if (!mIsAnyAwake)
            return;
        Guard(
            "a tick",
            () =>
            {
                // Close only queues the removal, so mPeers does not change while it is being
                // walked through.
                foreach (var peer in mPeers.Values.Where(peer => !IsWelcome(peer)))
                    peer.Close();
                // A venue dropped here is ticked again only after Add has put it back.
                mAwake.RemoveAll(venue => !venue.IsAwake);
                mIsAnyAwake = mAwake.Count > 0;
                // Apart from each other: one that fails must not undo what the others have paid.
                foreach (var venue in mAwake)
                    realm.Afterwards(venue.Tick);
                foreach (var venue in mAwake)
                    realm.Afterwards(venue.Chat.Deliver);
            }
        );
    }

    /// <summary>For <see cref="Peer.Close"/>.</summary>
    public void Remove(Peer peer, Parting how)
    {
        // A removal can be asked for twice, as when a replaced socket's connection then ends.
        // Without this check the late one would take the successor out of mPeers, since both have
        // the same user id.
        if (!peer.IsOpen)
            return;
        // Hanging up comes first, so that nothing Closed sends can still go to him.
        peer.HangUp();
        mPeers.Remove(peer.Account.UserId);
        peer.Venue.Peers.Remove(peer);
        peer.Venue.Closed(peer, how);
    }

    public void Report(string what, Exception error) => log($"Server: {what}: {error.GetType().Name}: {error.Message}");

    private void Add(Peer peer)
    {
        mPeers.Add(peer.Account.UserId, peer);
        peer.Venue.Peers.Add(peer);
        if (!mAwake.Contains(peer.Venue))
            mAwake.Add(peer.Venue);
        mIsAnyAwake = true;
        // He is already among the venue's Peers when Opened runs, and the chat resumes only after
        // it.
        peer.Venue.Opened(peer);
        peer.Venue.Chat.Resume(peer);
    }

    /// <summary>
    /// Null means open. The other conditions, Slow among them, leave sockets alone.
    /// </summary>
    private int? ClosedWith() =>
        realm.Condition switch
        {
            ServerCondition.Maintenance => StatusCodes.Status503ServiceUnavailable,
            ServerCondition.Banned => Refused.NotLoggedIn,
            _ => null,
        };

    /// <summary>
    /// Asked again for each package and at each tick, because the condition, the session and the
    /// venue's admission can change after the handshake.
    /// </summary>
    private bool IsWelcome(Peer peer) => ClosedWith() == null && peer.IsLoggedIn && peer.Venue.Admits(peer.Account);

    private void CarryOut(Peer peer, int opCode, byte[] message, int offset)
    {
        try
        {
            realm.Enter(() =>
            {
                // Receive looked at IsOpen outside the realm, and the peer may have been closed
                // before this work got its turn.
                if (!peer.IsOpen)
                    return;
                if (!IsWelcome(peer))
                    peer.Close();
                else if (Table.FindOp(peer.Venue, opCode) is { } act)
                    act(peer, message, offset);
                else if (!peer.IsOdd)
                {
                    // An unknown op code does not cost the player his socket; later ones are
                    // passed over in silence.
                    peer.IsOdd = true;
                    log($"Server: a socket has sent the unknown op code {opCode:X4}.");
                }
            });
        }
        catch (RecordException error)
        {
            // A damaged record closes the socket, whereas the failures below cost only this
            // package, and the next one in the message is still carried out.
            Drop(peer, error.Message);
        }
        catch (Exception error)
        {
            if (error is not Refused)
                Report($"{(NetworkOpCode)opCode}", error);
        }
    }

    private void Drop(Peer peer, string damage)
    {
        log($"Server: a socket is closed for a damaged message: {damage}");
        Ended(peer, Parting.Broken);
    }

    /// <summary>
    /// Failures end in the log. One that escaped from Tick would end the timer's loop, and with it
    /// all further ticks.
    /// </summary>
    private void Guard(string what, Action work)
    {
        try
        {
            realm.Enter(work);
        }
        catch (Exception error)
        {
            Report(what, error);
        }
    }
}
