using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server.Net;

/// <summary>The doors and op codes of one feature. Every such class is found.</summary>
internal interface ISockets
{
    void Register(SocketTable sockets);
}

/// <summary>Where each kind of socket leads, and what each op code does there: one line each, typed by its record.</summary>
internal sealed class SocketTable
{
    private readonly Dictionary<string, Func<Account, SocketAddress, Venue>> mDoors = [];
    private readonly Dictionary<int, (Type Venue, Action<Peer, byte[], int> Act)> mOps = [];

    /// <param name="name">The word of the path that stands before the token.</param>
    /// <param name="enter">Finds the venue that the account asks for, or refuses.</param>
    public void Door(string name, Func<Account, SocketAddress, Venue> enter) => mDoors.Add(name, enter);

    /// <summary>For the op codes that only venues of this class know.</summary>
    public Lines<TVenue> For<TVenue>()
        where TVenue : Venue => new(this);

    public Func<Account, SocketAddress, Venue>? FindDoor(string name) => mDoors.GetValueOrDefault(name);

    public Action<Peer, byte[], int>? FindOp(Venue venue, int opCode) =>
        mOps.TryGetValue(opCode, out var line) && line.Venue.IsInstanceOfType(venue) ? line.Act : null;

    public sealed class Lines<TVenue>(SocketTable table)
        where TVenue : Venue
    {
        /// <summary>A package whose work is <see cref="Refused"/> is dropped without a word.</summary>
        public Lines<TVenue> On<TView, TWriter>(UpOp<TView, TWriter> op, Action<TVenue, Peer, TView> act)
            where TView : BinarizedData, new()
            where TWriter : BinarizedDataGenerator
        {
            table.mOps.Add(
                op.Code,
                (typeof(TVenue), (peer, message, offset) => act((TVenue)peer.Venue, peer, op.Unpack(message, offset)))
            );
            return this;
        }
    }
}
