using System.Numerics;
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>
/// A field on which players and residents walk about. Both kinds act through the same members, and nothing here is stored.
/// </summary>
internal abstract partial class Room : Venue
{
    /// <summary>Seconds of silence after which a game shows its player out.</summary>
    private const float TimeOut = 120;

    private readonly List<Occupant> mOccupants = [];

    protected Room(Realm realm, int field)
        : base(realm)
    {
        Plan = realm.World.Get<RoomPlan>(field);
        Cheers = new Cheers(this);
        Company = new Company(this);
    }

    public RoomPlan Plan { get; }
    public Cheers Cheers { get; }
    public Company Company { get; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Occupant> Occupants => mOccupants;

    /// <summary>The log in which the room's own talk is written.</summary>
    public abstract ChatLog Log { get; }

    /// <summary>The residents who could come now.</summary>
    public abstract List<Account> Regulars { get; }

    /// <summary>Between these numbers residents come and go.</summary>
    public abstract (int Fewest, int Most) CompanySize { get; }

    /// <summary>Whether its residents are there before the first player and after the last.</summary>
    public virtual bool KeepsResidents => false;

    public virtual Occasion SmallTalk => Occasion.SmallTalk;

    public abstract IEnumerable<Staff> StaffOnDuty { get; }

    /// <summary>The landing points that are not the staff's.</summary>
    public IEnumerable<int> GuestSpots =>
        Enumerable.Range(0, Plan.Spots.Length).Except(Realm.World.All<Staff>().Select(staff => staff.Spot));

    public override bool IsAwake => mOccupants.Exists(occupant => !occupant.IsResident);

    public IEnumerable<FreeRunAvatarDataGenerator> Everybody() =>
        mOccupants.Select(occupant => occupant.Write()).Concat(StaffOnDuty.Select(Occupant.Write));

    public Occupant? Find(int userId) => mOccupants.Find(occupant => occupant.Id == userId);

    public Occupant Get(int userId) =>
        Find(userId) ?? throw new InvalidOperationException($"Account {userId} is not in the room.");

    /// <summary>Whether a resident has something to do where he stands.</summary>
    public virtual bool IsOccupied(Occupant resident) => false;

    /// <summary>Whether nobody would miss a resident.</summary>
    public virtual bool CanSpare(Occupant resident) => true;

    /// <summary>Takes somebody in, out of whichever room he was in.</summary>
    public virtual Occupant Enter(Account account)
    {
        var whereabouts = Realm.InMemory<Whereabouts>();
        if (whereabouts.RoomOf(account.UserId) is { } before)
            before.Leave(before.Get(account.UserId));
        int spot = FreeSpot(account);
        var occupant = new Occupant(account, spot, Plan.Spots[spot]);
        Push(
            Ops.DownlinkReceive_FreeRun_AvatarLogin,
            new() { AvatarDataList = [occupant.Write()] },
            except: Realm.Sockets.PeerOf(account.UserId)
        );
        mOccupants.Add(occupant);
        whereabouts.Note(account.UserId, this);
        return occupant;
    }

    public virtual void Leave(Occupant occupant)
    {
        if (!mOccupants.Remove(occupant))
            return;
        Realm.InMemory<Whereabouts>().Note(occupant.Id, null);
        Cheers.Forget(occupant);
        Chat.Forget(occupant.Id);
        Push(Ops.DownlinkReceive_FreeRun_AvatarLogout, new() { AvatarIdList = [occupant.Id] }, except: occupant.Peer);
        if (!occupant.IsResident && !IsAwake)
            Company.Disperse();
    }

    public void Move(Occupant occupant, Vector3 target)
    {
        occupant.MoveTo(Plan.Floor.Hold(target));
        Push(
            Ops.DownlinkReceive_FreeRun_AvatarMovePosition,
            new() { AvatarMoveList = [PlaceOf(occupant)] },
            except: occupant.Peer
        );
    }

    public void Turn(Occupant occupant, Quaternion rotation)
    {
        occupant.TurnTo(rotation);
        Push(
            Ops.DownlinkReceive_FreeRun_AvatarRotation,
            new() { AvatarRotationList = [new() { AvatarId = occupant.Id, Rotation = rotation }] },
            except: occupant.Peer
        );
    }

    /// <summary>Shows the others a motion of his.</summary>
    public void Show(Occupant occupant, int motion) =>
        Push(
            Ops.DownlinkReceive_FreeRun_AvatarMotion,
            new() { AvatarMotionList = [new() { AvatarId = occupant.Id, MotionId = motion }] },
            except: occupant.Peer
        );

    public override void Tick()
    {
        foreach (var occupant in mOccupants.FindAll(IsGone))
            Leave(occupant);
        if (!IsAwake)
            return;
        Company.Tick();
        Cheers.Tick();
    }

    public override void Heard(Peer peer, EChatType channel, ChatLine line) => Company.Hear(OccupantOf(peer), channel);

    /// <summary>The first word on each socket.</summary>
    protected abstract void SendLogin(Peer peer);

    /// <summary>Fills in what the login of every kind of room says.</summary>
    protected T Login<T>(Peer peer, T login)
        where T : FreeRunDownlinkLoginGenerator
    {
        login.LocalAvatarId = peer.Account.UserId;
        login.AvatarDataList = [.. Everybody()];
        login.FieldId = Plan.Field;
        login.TimeOut = TimeOut;
        return login;
    }

    private static FreeRunAvatarMoveDataGenerator PlaceOf(Occupant occupant) =>
        new() { AvatarId = occupant.Id, MovePosition = occupant.Position };

    private bool IsGone(Occupant occupant) =>
        occupant.AwaitedUntil <= Realm.Clock.Now || occupant.IsResident && !Admits(occupant.Account);

    // Players get the first points, from which one sees the room best, and residents the last.
    private int FreeSpot(Account account)
    {
        const float elbowRoom = 1.2f;
        var spots = account.Beginning == Beginning.Resident ? GuestSpots.Reverse() : GuestSpots;
        return spots.MinBy(spot =>
            (
                mOccupants.Count(other => other.PositionId == spot),
                mOccupants.Count(other => Vector3.Distance(other.Position, Plan.Spots[spot].Position) < elbowRoom)
            )
        );
    }
}

/// <summary>Who is in which room. Nobody is in two.</summary>
internal sealed class Whereabouts
{
    private readonly Dictionary<int, Room?> mRooms = [];

    public Room? RoomOf(int userId) => mRooms.GetValueOrDefault(userId);

    public void Note(int userId, Room? room) => mRooms[userId] = room;
}
