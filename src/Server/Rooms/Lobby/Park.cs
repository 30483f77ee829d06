using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>All rooms of the lobby, and who may go into which. It lives in memory.</summary>
internal sealed class Park
{
    /// <summary>A VIP room's id is this and the user id of its host.</summary>
    private const int VipRooms = 1000;

    private static readonly TimeSpan sHold = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan sStillAbout = TimeSpan.FromMinutes(5);

    private readonly Realm mRealm;
    private readonly List<LobbyRoom> mRooms;
    private readonly Dictionary<int, (LobbyRoom Room, DateTime Until)> mHolds = [];
    private readonly Dictionary<int, LobbyRoom> mGiven = [];
    private readonly Dictionary<int, DateTime> mLastSeen = [];
    private readonly ParkLife mLife;

    public Park(Realm realm)
    {
        mRealm = realm;
        Calls = new ParkCalls(this, realm);
        mLife = new ParkLife(this, realm);
        mRooms = [.. realm.World.All<ParkRoom>().Select(row => new LobbyRoom(realm, row))];
    }

    public ParkCalls Calls { get; }
    public IReadOnlyList<LobbyRoom> Rooms => mRooms;

    private DateTime Now => mRealm.Clock.Now;
    private Whereabouts Whereabouts => mRealm.InMemory<Whereabouts>();

    /// <summary>Where somebody is, or is on his way to; none outside the park.</summary>
    public LobbyRoom? RoomOf(int userId) => HeldFor(userId) ?? Whereabouts.RoomOf(userId) as LobbyRoom;

    public IEnumerable<int> ExpectedIn(LobbyRoom room) => mHolds.Keys.Where(userId => HeldFor(userId) == room);

    /// <summary>The residents who are in no room at all, and have not given up the game.</summary>
    public List<Account> IdleResidents() =>
        [
            .. mRealm
                .Get<Residents>()
                .UserIds.Where(pair =>
                    mRealm.World.Find<Resident>(pair.Key) is { Away: 0 } && Whereabouts.RoomOf(pair.Value) == null
                )
                .Select(pair => new Account(mRealm, pair.Value)),
        ];

    /// <summary>When somebody was last in the game, wherever that is shown: a resident may be here outside his hours.</summary>
    public static DateTime LastSeen(Account account)
    {
        var park = account.Realm.InMemory<Park>();
        if (park.Whereabouts.RoomOf(account.UserId) != null || account.Realm.Sockets.PeerOf(account.UserId) != null)
            return park.Now;
        // A clock that was set back has left some moments in the future.
        return new[] { park.mLastSeen.GetValueOrDefault(account.UserId), ChatLog.LastWordOf(account) }
            .Where(moment => moment <= park.Now)
            .Append(account.LastVisit)
            .Max();
    }

    public bool IsAbout(Account account) => Now - LastSeen(account) <= sStillAbout;

    /// <summary>The public rooms and the player's own.</summary>
    public List<LobbyRoom> ListFor(Account player)
    {
        mLife.Fill(player);
        var own = VipRoomOf(player);
        return mRooms.FindAll(room => room.Host == null || room == own);
    }

    /// <summary>None unless it is open.</summary>
    public LobbyRoom? VipRoomOf(Account host)
    {
        if (host.Get<ParkPass>().VipSecondsLeft == 0)
            return null;
        if (mRooms.Find(room => room.Host == host) is { } known)
            return known;
        mRooms.Add(
            new LobbyRoom(mRealm, new ParkRoom(VipRooms + host.UserId, $"{host.Name}のVIPルーム", LobbyRoomType.Vip, 0), host)
        );
        return mRooms[^1];
    }

    /// <summary>Keeps a place for a player who wants to change rooms; none if he may not go there.</summary>
    /// <param name="roomId">0 is his own VIP room.</param>
    public LobbyRoom? HoldPlace(Account player, int roomId)
    {
        int userId = player.UserId;
        var room = roomId == 0 || roomId == VipRooms + userId ? VipRoomOf(player) : mRooms.Find(one => one.Id == roomId);
        if (room is not { IsOpen: true } || room.Find(userId) != null || !room.HasPlaceFor(userId))
            return null;
        bool isWelcome =
            room.Host == null || room.Host == player || Calls.CallersOf(userId).Exists(caller => RoomOf(caller) == room);
        if (!isWelcome)
            return null;
        mHolds[userId] = (room, Now + sHold);
        return room;
    }

    /// <summary>The room that is held for a player, or else the free square; none when players fill that.</summary>
    public LobbyRoom? GivePlace(Account player)
    {
        Tidy();
        mLife.Fill(player);
        var held = HeldFor(player.UserId);
        var room = held ?? mRooms.First(one => one.Kind == LobbyRoomType.Free);
        if (!room.MakeWayFor(player.UserId))
            return null;
        if (held == null)
            mLife.BeginVisit(player);
        mHolds[player.UserId] = (room, Now + sHold);
        mGiven[player.UserId] = room;
        return room;
    }

    /// <summary>The room behind a handshake; none unless it is the one that he was given last.</summary>
    public LobbyRoom? Admit(Account player, int roomId) =>
        mGiven.GetValueOrDefault(player.UserId) is { HasEnded: false } room && room.Id == roomId && room.MakeWayFor(player.UserId)
            ? room
            : null;

    /// <summary>A player has been given a place outside the park.</summary>
    public void Forget(int userId)
    {
        mHolds.Remove(userId);
        mGiven.Remove(userId);
    }

    public void Arrived(Occupant occupant, LobbyRoom room)
    {
        mHolds.Remove(occupant.Id);
        Calls.Arrived(occupant, room);
    }

    public void Left(Occupant occupant) => mLastSeen[occupant.Id] = Now;

    public void Tick()
    {
        Tidy();
        mLife.Tick();
    }

    private LobbyRoom? HeldFor(int userId) =>
        mHolds.TryGetValue(userId, out var hold) && hold.Until > Now && !hold.Room.HasEnded ? hold.Room : null;

    private void Tidy()
    {
        foreach (var room in mRooms.FindAll(room => room is { IsAwake: false, HasEnded: true }))
        {
            room.Wheel.Tick();
            foreach (var resident in room.Occupants.ToList())
                room.Leave(resident);
            foreach (var (userId, _) in mGiven.Where(given => given.Value == room).ToList())
                Forget(userId);
            mRooms.Remove(room);
        }
        Calls.Tidy();
    }
}
