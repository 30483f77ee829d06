using Vantrel.Chat;

namespace Vantrel.Lobby;

/// <summary>
/// A chat with the lobby's channel on the socket and the club's two over HTTP. A room brings a chat of its own instead.
/// </summary>
public class LobbyChatlogManager : ChatlogManager
{
    public enum EChatType
    {
        Lobby = 0,
        Guild = 1,
        Team = 2,
        Number = 3,
    }

    protected override int ReadChatlogCount { get; set; }

    private ChatBase Lobby => ChatList[(int)EChatType.Lobby];

    public void RegisterOnLogAddedCallback(Action<Chatlog[]> callback) => Lobby.RegisterOnLogAddedCallback(callback);

    public void UnregisterOnLogAddedCallback(Action<Chatlog[]> callback) => Lobby.UnregisterOnLogAddedCallback(callback);

    protected override List<ChatBase> CreateChatList() =>
        [new LobbyChat(), new GuildChat(isHttp: true), new AstroChat(isHttp: true)];

    /// <summary>It knows no figures, so every icon is made of what the line tells of its sender.</summary>
    protected override SceneObject? FindPlayer(string accountId) => null;

    protected override void InitializeGui(ChatWidget footer)
    {
        base.InitializeGui(footer);
        footer.SetChatList(ChatList, (int)EChatType.Lobby);
    }
}
