/*
 * Leads a club member to his club's room in two steps. GetLoginInfo answers with the server and
 * room to connect to, and the "FreeRun" door checks that same address when the socket opens.
 */
using Vantrel.Records;
using Vantrel.Server.Accounts;

namespace Vantrel.Server;

/// <summary>The way into the rooms: a call that names the room, and the socket that leads there.</summary>
internal sealed class RoomCalls : ICalls, ISockets
{
    private const int ClubRooms = 0;
    private const int OnlyServer = 1;

    public void Register(Api api) => api.On(Calls.GetLoginInfo, GetLoginInfo);

    /// <summary>
    /// The address comes from the client, so the club is looked up again: one who has left it since
    /// the call is turned away.
    /// </summary>
    public void Register(SocketTable sockets) => sockets.Door("FreeRun", (account, address) =>
        address.Server == OnlyServer && address.Room == ClubOf(account).Id ? ClubRoom.Of(account.Realm, address.Room) : throw NoMember());

    private static FreeRunDownlinkGetLoginInfoGenerator GetLoginInfo(Account account, FreeRunUplinkGetLoginInfo asked)
    {
        // Other connection types get a plain failure, before membership is even looked at.
        if (asked.ConnectionType != ClubRooms) return new() { IsSuccess = 0 };
        int room = ClubOf(account).Id;
        // Ends a visit that is still open, so the player is not in two rooms at once.
        account.Realm.InMemory<Whereabouts>().RoomOf(account.UserId)?.EndVisit(account.UserId);
        return new() { IsSuccess = 1, ServerId = OnlyServer, RoomId = room };
    }

    private static Club ClubOf(Account account) => account.Club ?? throw NoMember();

    private static Refused NoMember() => new("クラブに所属していません。");
}
