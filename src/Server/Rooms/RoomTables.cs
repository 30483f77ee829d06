using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Vantrel.Records;

namespace Vantrel.Server;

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

/// <summary>A room of the lobby that is open to all.</summary>
/// <param name="Residents">How many are usually there.</param>
[Table("Rooms/Lobby/rooms")]
internal sealed record ParkRoom(
    [Range(1, 999)] int Id,
    string Name,
    LobbyRoomType Kind,
    [Range(0, LobbyRoom.Capacity)] int Residents
);

/// <summary>What the money wheel looks like for a number of players. Both lists begin with the best award.</summary>
[Table("Rooms/Lobby/wheel")]
internal sealed record WheelFace(
    [Range(1, MoneyWheel.MostPlayers)] int Players,
    [Length(4, 4)] int[] Odds,
    [Length(4, 4)] Item[] Prizes
);

/// <summary>Something that the collection station hands out.</summary>
[Table("Rooms/Lobby/gifts")]
internal sealed record StationGift(int Id, [Range(1, 100)] int Odds, Item Item);
