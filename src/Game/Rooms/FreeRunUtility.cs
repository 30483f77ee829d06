namespace Vantrel.Rooms;

/// <summary>The way into the rooms in which players meet.</summary>
public static class FreeRunUtility
{
    /// <summary>There is no server for the rooms yet, so this leads straight to their scenes.</summary>
    public static void RequestGetLoginInfo(FreeRunInformationData.ConnectionType type, Action? onAnswer = null, int serverId = 0, int roomId = 0)
    {
        onAnswer?.Invoke();
        Menu.CommonUtility.GoTo(type == FreeRunInformationData.ConnectionType.Club ? "MenuClub" : "MenuLobby");
    }
}

/// <summary>The room that the player is in.</summary>
public class FreeRunInformationData
{
    public enum ConnectionType
    {
        Club = 0,
        Lobby = 1,
    }
}
