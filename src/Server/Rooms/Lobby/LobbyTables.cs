using System.ComponentModel.DataAnnotations;
using Vantrel.Records;
using Vantrel.Server.Worlds;

namespace Vantrel.Server.Rooms;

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
