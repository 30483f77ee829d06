namespace Vantrel.Records;

/// <summary>The kinds of rooms in the lobby.</summary>
public enum LobbyRoomType
{
    Free = 0,
    IntermediateLevel = 1,
    AdvancedLevel = 2,
    Vip = 3,
    Number = 4,
}
