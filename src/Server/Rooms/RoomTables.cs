using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

/// <summary>What the server knows of a room's field.</summary>
/// <param name="Spots">The field's landing points, in their order.</param>
[Table("Rooms/rooms")]
internal sealed record RoomPlan(int Field, RoomPlan.Area Floor, [MinLength(6)] RoomPlan.Spot[] Spots)
{
    public sealed record Area(float Left, float Near, float Right, float Far)
    {
        public Vector3 Hold(Vector3 place) => new(Math.Clamp(place.X, Left, Right), 0, Math.Clamp(place.Z, Near, Far));
    }

    /// <param name="Facing">In degrees.</param>
    public sealed record Spot(float X, float Z, float Facing)
    {
        public Vector3 Position => new(X, 0, Z);
    }
}

/// <summary>Somebody who works in the rooms and has no account.</summary>
/// <param name="Spot">The landing point that no guest is given.</param>
[Table("Rooms/staff")]
internal sealed record Staff(
    int Id,
    [Length(1, 8)] string Name,
    [Unique(within: nameof(IsInPark))] int Spot,
    Hair Hair,
    Face Face,
    int Top,
    int Bottom,
    int Accessory,
    bool IsInPark
);
