using System.Numerics;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>What residents do between the rooms of the park: they fill them, come when they are called, and call.</summary>
internal sealed class ParkLife(Park park, Realm realm)
{
    private const int CallsForAVipRoom = 3;

    /// <summary>Long enough to think better of a call.</summary>
    private static readonly TimeSpan sWay = TimeSpan.FromSeconds(10);
    private static readonly (double, double) sLanding = (3.5, 4.5);

    /// <summary>From the caller, by his own axes.</summary>
    private static readonly Vector3 sBesideHim = new(1.3f, 0, 1.8f);

    /// <summary>When each player who has not been called in this visit will be.</summary>
    private readonly Dictionary<int, DateTime> mRings = [];

    private DateTime Now => realm.Clock.Now;

    public void BeginVisit(Account player) => mRings[player.UserId] = Now.AddSeconds(realm.Random.Next(50, 71));

    /// <summary>
    /// Gives the rooms that no player sees their usual crowd. His friends are seated first, where he can visit them.
    /// </summary>
    public void Fill(Account player)
    {
        LobbyRoom[] seats =
        [
            .. park
                .Rooms.Where(room => !room.IsAwake)
                .SelectMany(room =>
                    Enumerable.Repeat(room, Math.Max(0, room.UsualResidents - (LobbyRoom.Capacity - room.FreePlaces)))
                ),
        ];
        if (seats.Length == 0)
            return;
        Account[] residents = [.. park.IdleResidents()];
        realm.Random.Shuffle(seats);
        realm.Random.Shuffle(residents);
        var friends = FriendsOf(player);
        var inOrder = seats.OrderBy(room => room.Kind == LobbyRoomType.Free || room.UsualResidents == LobbyRoom.Capacity);
        foreach (var (room, resident) in inOrder.Zip(residents.OrderByDescending(friends.Contains)))
            room.Seat(resident);
    }

    public void Tick()
    {
        foreach (var call in park.Calls.All.Where(call => Now - call.Since >= sWay).ToList())
            if (realm.FindAccount(call.To) is { IsResident: true } resident && park.RoomOf(call.From) is { } room)
                Follow(resident, room, room.Find(call.From));
        foreach (var (userId, _) in mRings.Where(ring => ring.Value <= Now).ToList())
        {
            var player = new Account(realm, userId);
            if (park.RoomOf(userId) is not { } room || Ring(player, room))
                mRings.Remove(userId);
            else
                BeginVisit(player);
        }
    }

    private List<Account> FriendsOf(Account player) =>
        realm.Get<Follows>().FriendsOf(player.UserId).ConvertAll(id => new Account(realm, id));

    private void Follow(Account resident, LobbyRoom room, Occupant? caller)
    {
        var present = room.Find(resident.UserId);
        if (caller == null || present is { IsLeaving: true } || !room.MakeWayFor(resident.UserId))
            return;
        var guest = present ?? room.Seat(resident);
        park.Calls.Withdraw(caller.Id, guest.Id);
        var place = caller.Position + Vector3.Transform(sBesideHim, caller.Rotation);
        room.Company.Send(guest, sLanding, place, caller.Position, () => room.Company.Say(guest, Occasion.Called, caller));
    }

    /// <summary>False when no friend of his is free to call.</summary>
    private bool Ring(Account player, LobbyRoom his)
    {
        var whereabouts = realm.InMemory<Whereabouts>();
        var free = FriendsOf(player)
            .FindAll(friend =>
                friend.IsResident
                && whereabouts.RoomOf(friend.UserId) is not { IsAwake: true }
                && !park.Calls.IsCalling(friend.UserId)
                && !park.Calls.Has(player.UserId, friend.UserId)
            );
        // With a place for the caller and one for the called.
        LobbyRoom[] roomy = [.. park.Rooms.Where(room => room != his && room.Host == null && room.FreePlaces >= 2)];
        if (free.Count == 0 || roomy.Length == 0)
            return false;

        var caller = free[realm.Random.Next(free.Count)];
        bool isVip = ++player.Get<ParkPass>().TimesCalled % CallsForAVipRoom == 0;
        if (isVip)
            caller.Get<ParkPass>().VipEnd = Now + ParkPass.VipTime;
        var room = isVip ? park.VipRoomOf(caller) : Array.Find(roomy, one => one.Find(caller.UserId) != null);
        room ??= roomy[realm.Random.Next(roomy.Length)];
        if (room.Find(caller.UserId) == null && room.MakeWayFor(caller.UserId))
            room.Seat(caller);
        park.Calls.Set(caller.UserId, player.UserId);
        return true;
    }
}
