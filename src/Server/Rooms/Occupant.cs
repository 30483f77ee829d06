using System.Numerics;
using Vantrel.Records;
using Vantrel.Runtime;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;

namespace Vantrel.Server.Rooms;

/// <summary>A player or a resident in a room, and where he stands.</summary>
internal sealed class Occupant(Account account, int landingPoint, RoomPlan.Spot spot)
{
    public const int HasMoved = -1;

    private const int MostStepsInASecond = 5;

    private readonly Queue<DateTime> mSteps = [];

    public Account Account => account;
    public int Id => account.UserId;
    public string Name => account.Get<Player>().Name;
    public bool IsResident { get; } = account.Beginning == Beginning.Resident;

    /// <summary>None for a resident, and while a player's socket is broken.</summary>
    public Peer? Peer { get; set; }

    /// <summary>Until when his place is kept without a socket.</summary>
    public DateTime? AwaitedUntil { get; set; }

    /// <summary>He is on his way out, so nothing is kept or planned for him.</summary>
    public bool IsLeaving { get; set; }

    public int PositionId { get; private set; } = landingPoint;
    public Vector3 Position { get; private set; } = spot.Position;
    public Quaternion Rotation { get; private set; } = Rotations.Euler(0, spot.Facing, 0);

    public void MoveTo(Vector3 position)
    {
        PositionId = HasMoved;
        Rotation = Rotations.Look(position - Position, Vector3.UnitY, Rotation);
        Position = position;
    }

    public void TurnTo(Quaternion rotation)
    {
        PositionId = HasMoved;
        Rotation = rotation;
    }

    /// <summary>Counts a move or a turn that his game has sent; false for one too many.</summary>
    public bool MayStep(DateTime now)
    {
        while (mSteps.TryPeek(out var oldest) && (now - oldest).Duration() >= TimeSpan.FromSeconds(1))
            mSteps.Dequeue();
        if (mSteps.Count >= MostStepsInASecond)
            return false;
        mSteps.Enqueue(now);
        return true;
    }

    public FreeRunAvatarDataGenerator Write() =>
        new()
        {
            Guid = Id,
            AvatarId = Id,
            AccountId = account.Id,
            AvatarName = Name,
            PositionId = PositionId,
            Position = Position,
            Rotation = Rotation,
            ModelData = AvatarRecords.Model(account.Get<Wardrobe>().Worn),
        };

    /// <summary>The ids of the staff are below those of all accounts.</summary>
    public static FreeRunAvatarDataGenerator Write(Staff staff) =>
        new()
        {
            Guid = -staff.Id,
            AvatarId = -staff.Id,
            AccountId = $"staff-{staff.Id}",
            AvatarName = staff.Name,
            PositionId = staff.Spot,
            Rotation = Quaternion.Identity,
            IsDummy = 1,
            ModelData = new()
            {
                HairId = staff.Hair.Id,
                FaceId = staff.Face.Id,
                UpperId = staff.Top,
                LowerId = staff.Bottom,
                AccessoryId = staff.Accessory,
            },
        };
}
