using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>One room of the park, with its own talk and its own wheel.</summary>
internal sealed class LobbyRoom : Room
{
    public const int Capacity = 12;
    public const int DayField = 7001;
    public const int NightField = 7003;

    private const int LogLength = 100;

    /// <summary>So long after its end a VIP room still bears with those who have not left.</summary>
    private static readonly TimeSpan sOvertime = TimeSpan.FromSeconds(30);

    private readonly ParkRoom mRow;

    /// <param name="host">Whose VIP room it is.</param>
    public LobbyRoom(Realm realm, ParkRoom row, Account? host = null)
        : base(realm, host == null ? DayField : NightField)
    {
        mRow = row;
        Host = host;
        Wheel = new MoneyWheel(this);
    }

    public int Id => mRow.Id;
    public string Name => mRow.Name;
    public LobbyRoomType Kind => mRow.Kind;
    public int UsualResidents => mRow.Residents;
    public Account? Host { get; }
    public MoneyWheel Wheel { get; }

    /// <summary>Places that are neither taken nor held. The staff take none.</summary>
    public int FreePlaces => Capacity - Occupants.Count - Park.ExpectedIn(this).Count(userId => Find(userId) == null);

    /// <summary>Whether one may still set out for it.</summary>
    public bool IsOpen => Host == null || Host.Get<ParkPass>().VipSecondsLeft > 0;

    public bool HasEnded => Host != null && Realm.Clock.Now >= Host.Get<ParkPass>().VipEnd + sOvertime;

    public override ChatLog Log { get; } = new() { Length = LogLength };

    // The last place is left for a player.
    public override List<Account> Regulars => FreePlaces > 1 ? Park.IdleResidents() : [];

    public override (int Fewest, int Most) CompanySize =>
        Host == null ? (Math.Max(0, UsualResidents - 1), UsualResidents + 1) : (0, 0);

    public override bool KeepsResidents => true;

    public override Occasion SmallTalk => Occasion.ParkTalk;

    public override IEnumerable<Staff> StaffOnDuty =>
        Realm.World.All<Staff>().Where(staff => staff.IsInPark).Take(Capacity - Occupants.Count);

    private Park Park => Realm.InMemory<Park>();

    /// <summary>What a player here is told: the time of this room if it has one, else that of his own.</summary>
    public float VipSecondsFor(Account player) => (Host ?? player).Get<ParkPass>().VipSecondsLeft;

    public bool HasPlaceFor(int userId) => FreePlaces > 0 || Find(userId) != null || Park.ExpectedIn(this).Contains(userId);

    /// <summary>Sends a resident away if need be. False when players fill the room.</summary>
    public bool MakeWayFor(int userId)
    {
        if (!HasPlaceFor(userId) && Occupants.Where(one => one.IsResident).MaxBy(CanSpare) is { } resident)
            Leave(resident);
        return HasPlaceFor(userId);
    }

    /// <summary>Takes a resident in, whether or not a player is there to see it.</summary>
    public Occupant Seat(Account resident) => IsAwake ? Company.LetIn(resident) : Enter(resident);

    public override bool Admits(Account account) => !HasEnded;

    public override bool IsOccupied(Occupant resident) => Wheel.Has(resident.Id);

    public override bool CanSpare(Occupant resident) =>
        Host == null && !IsOccupied(resident) && !Park.Calls.IsCalling(resident.Id);

    public override ChatLog? ChatLogOf(Account account, EChatType channel) =>
        channel == EChatType.Lobby ? Log : base.ChatLogOf(account, channel);

    public override Occupant Enter(Account account)
    {
        var onDuty = StaffOnDuty.ToList();
        var occupant = base.Enter(account);
        if (onDuty.Except(StaffOnDuty).FirstOrDefault() is { } relieved)
            Push(Ops.DownlinkReceive_FreeRun_AvatarLogout, new() { AvatarIdList = [Occupant.Write(relieved).AvatarId] });
        if (IsAwake)
            Log.Tell(Realm, $"{occupant.Name}さんが入園しました。", EChatSystemCategory.Lobby_System);
        Park.Arrived(occupant, this);
        return occupant;
    }

    public override void Leave(Occupant occupant)
    {
        var onDuty = StaffOnDuty.ToList();
        base.Leave(occupant);
        if (StaffOnDuty.Except(onDuty).FirstOrDefault() is { } back && Peers.Count > 0)
            Push(Ops.DownlinkReceive_FreeRun_AvatarLogin, new() { AvatarDataList = [Occupant.Write(back)] });
        Wheel.Forget(occupant.Id);
        Park.Left(occupant);
    }

    public override void Tick()
    {
        base.Tick();
        Wheel.Tick();
        Park.Tick();
    }

    /// <summary>Answers a player who is back from a pause.</summary>
    public void Resume(Peer peer)
    {
        var (players, seconds) = Wheel.StateFor(peer.Account.UserId);
        Resume(
            peer,
            Ops.Downlink_Lobby_GetReturnInfo,
            new()
            {
                MoneyWheelJoin = players,
                MoneyWheelStartTime = seconds,
                CalledAvatarCount = LobbyRecords.Small(Park.Calls.CallersOf(peer.Account.UserId).Count),
                RemainingTimeVipRoom = VipSecondsFor(peer.Account),
            }
        );
    }

    protected override void SendLogin(Peer peer)
    {
        var account = peer.Account;
        var pass = account.Get<ParkPass>();
        var (players, seconds) = Wheel.StateFor(account.UserId);
        bool getsTicket = pass.TakeDaysTicket();
        var login = new LobbyDownlinkLoginGenerator
        {
            RoomName = Name,
            RoomType = (int)Kind,
            IsEnableCollectionStation = pass.IsGiftWaiting ? 1 : 0,
            IsGetMoneyWheelTicket = getsTicket ? 1 : 0,
            MoneyWheelTicket = account.Count(Item.WheelTicket),
            MoneyWheelJoin = players,
            MoneyWheelMaxJoin = MoneyWheel.MostPlayers,
            MoneyWheelStartTime = seconds,
            CalledAvatarCount = LobbyRecords.Small(Park.Calls.CallersOf(account.UserId).Count),
            VipRoomTicket = LobbyRecords.Small(account.Count(Item.VipKey)),
            RemainingTimeVipRoom = VipSecondsFor(account),
            VipRoomTime = (float)ParkPass.VipTime.TotalSeconds,
        };
        peer.Send(Ops.Downlink_Lobby_Login, Login(peer, login));
    }
}
