/*
 * Keeps the calls into the park in one in-memory list, oldest first. Set adds a call; withdrawal,
 * arrival, age or an unfollow takes it out through End. Either way the called player is sent his
 * new count, if he is listening in a lobby room. An expired call stays listed until Park runs
 * Tidy: CallersOf already leaves it out, while Has and IsCalling still count it.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>Who is calling whom into the park. A call points to wherever its caller is.</summary>
internal sealed class ParkCalls(Park park, Realm realm)
{
    private static readonly TimeSpan sLife = TimeSpan.FromMinutes(10);

    private readonly List<Calling> mCalls = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Calling> All => mCalls;

    public bool Has(int from, int to) => mCalls.Exists(call => call.From == from && call.To == to);

    public bool IsCalling(int userId) => mCalls.Exists(call => call.From == userId);

    public List<int> CallersOf(int userId) =>
        [.. mCalls.Where(call => call.To == userId && !IsOver(call)).Select(call => call.From)];

    /// <summary>Only between two who follow each other.</summary>
    public void Set(int from, int to)
    {
        // Has keeps a pair to one call in each direction, and a repeat does not renew Since.
        if (Has(from, to) || realm.Get<Follows>().Between(from, to) != FriendType.FRIEND)
            return;
        mCalls.Add(new Calling(from, to, realm.Clock.Now));
        Tell(to);
    }

    public void Withdraw(int from, int to) => End(call => call.From == from && call.To == to);

    /// <summary>He has followed the calls from that room. A resident also stops calling those whom he finds there.</summary>
    public void Arrived(Occupant occupant, LobbyRoom room) =>
        End(call =>
            call.To == occupant.Id && park.RoomOf(call.From) == room
            || occupant.IsResident && call.From == occupant.Id && room.Find(call.To) != null
        );

    public void Tidy() => End(IsOver);

    /// <summary>
    /// Duration drops the sign, so a clock set back by ten minutes or more ends a call too. At
    /// exactly ten minutes it is over.
    /// </summary>
    private bool IsOver(Calling call) => (realm.Clock.Now - call.Since).Duration() >= sLife || park.RoomOf(call.From) == null;

    private void End(Predicate<Calling> isEnded)
    {
        // Picked out before the removal, so that the called are still known. Each is told once and
        // afterwards, so his count no longer holds the ended calls.
        var ended = mCalls.FindAll(isEnded);
        mCalls.RemoveAll(ended.Contains);
        foreach (int userId in ended.Select(call => call.To).Distinct())
            Tell(userId);
    }

    private void Tell(int userId)
    {
        if (realm.Sockets.PeerOf(userId) is { Venue: LobbyRoom, IsListening: true } peer)
            peer.Send(
                Ops.DownlinkReceive_Lobby_CalledAvatarCount,
                new() { CalledAvatarCount = LobbyRecords.Small(CallersOf(userId).Count) }
            );
    }

    public sealed record Calling(int From, int To, DateTime Since);

    private sealed class Estrangement : IListener
    {
        public void Hear(Account account, Happening happening)
        {
            if (happening.Kind != Happened.Unfollowed)
                return;
            int one = account.UserId;
            int other = happening.Id;
            // Calls in both directions end, since Set demands that the two follow each other.
            account.Realm.Afterwards(() =>
                account
                    .Realm.InMemory<Park>()
                    .Calls.End(call => (call.From, call.To) == (one, other) || (call.From, call.To) == (other, one))
            );
        }
    }
}
