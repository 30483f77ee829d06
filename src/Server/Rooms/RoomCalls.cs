/*
 * Leads a player into a room in two steps. GetLoginInfo picks the room and answers with its server
 * and room ids; the socket names both, and its door checks them again. The club door compares the
 * room with the account's own club, while the lobby door goes by what GivePlace noted in Park, so
 * there the call must come first.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;

namespace Vantrel.Server.Rooms;

/// <summary>The way into the rooms: a call that names the room, and the socket that leads there.</summary>
internal sealed class RoomCalls : ICalls, ISockets
{
    public const int OnlyServer = 1;

    private const int ClubRooms = 0;
    private const int LobbyRooms = 1;

    public void Register(Api api) => api.On(Calls.GetLoginInfo, GetLoginInfo);

    public void Register(SocketTable sockets)
    {
        sockets.Door(
            "FreeRun",
            (account, address) =>
                address.Server == OnlyServer && address.Room == ClubOf(account).Id
                    ? ClubRoom.Of(account.Realm, address.Room)
                    : throw NoMember()
        );
        sockets.Door(
            "Lobby",
            (account, address) =>
                (address.Server == OnlyServer ? account.Realm.InMemory<Park>().Admit(account, address.Room) : null)
                ?? throw new Refused("")
        );
    }

    private static FreeRunDownlinkGetLoginInfoGenerator GetLoginInfo(Account account, FreeRunUplinkGetLoginInfo asked)
    {
        var park = account.Realm.InMemory<Park>();
        int? given = asked.ConnectionType switch
        {
            ClubRooms => ClubOf(account).Id,
            LobbyRooms => park.GivePlace(account)?.Id,
            _ => null,
        };
        // Returns before anything is ended, so a player who gets no place keeps his present visit.
        if (given is not { } room)
            return new() { IsSuccess = 0 };
        // Otherwise RoomOf and Admit would still go by his earlier lobby place.
        if (asked.ConnectionType == ClubRooms)
            park.Forget(account.UserId);
        // With a live socket he stays until it closes, and then leaves without the grace time.
        account.Realm.InMemory<Whereabouts>().RoomOf(account.UserId)?.EndVisit(account.UserId);
        return new()
        {
            IsSuccess = 1,
            ServerId = OnlyServer,
            RoomId = room,
        };
    }

    private static Club ClubOf(Account account) => account.Club ?? throw NoMember();

    private static Refused NoMember() => new("クラブに所属していません。");
}
