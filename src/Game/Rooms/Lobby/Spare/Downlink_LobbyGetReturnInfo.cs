namespace Vantrel.Lobby;

/// <summary>
/// Keeps a place on a scene's object for what the lobby will do when the player comes back to it. It does nothing yet.
/// </summary>
public class Downlink_LobbyGetReturnInfo : Component;
