using Vantrel.Records;
using Vantrel.Server.Accounts;
using Vantrel.Server.Menu;
using Vantrel.Server.Net;
using Vantrel.Server.Social;

namespace Vantrel.Server.Rooms;

/// <summary>The room of one club, for its members alone.</summary>
internal sealed class ClubRoom(Realm realm, int clubId) : Room(realm, Field)
{
    public const int Field = 7002;

    private const int FewestMembersForStaff = 5;

    private bool mHasStaff;

    public override ChatLog Log => ChatLog.Of(Realm, clubId, EChatType.Club);

    // Also those who are in the park, as long as no player sees them there.
    public override List<Account> Regulars =>
        [
            .. Members
                .Select(member => new Account(Realm, member.UserId))
                .Where(account =>
                    account.IsResident
                    && Realm.Get<Residents>().RowOf(account) is not { Away: > 0 }
                    && Realm.InMemory<Whereabouts>().RoomOf(account.UserId) is null or LobbyRoom { IsAwake: false }
                ),
        ];

    public override (int Fewest, int Most) CompanySize => (3, 5);

    // Settled when the first player comes, so that all who meet here see the same.
    public override IEnumerable<Staff> StaffOnDuty => Realm.World.All<Staff>().Where(staff => mHasStaff && !staff.IsInPark);

    private List<ClubMember> Members => Realm.Find<Club>(clubId)?.Members ?? [];

    public static ClubRoom Of(Realm realm, int clubId)
    {
        var rooms = realm.InMemory<Dictionary<int, ClubRoom>>();
        if (!rooms.TryGetValue(clubId, out var room))
        {
            room = new ClubRoom(realm, clubId);
            rooms[clubId] = room;
        }
        return room;
    }

    public override bool Admits(Account account) => Members.Exists(member => member.UserId == account.UserId);

    public override void Opened(Peer peer)
    {
        if (!IsAwake)
            mHasStaff = Members.Count >= FewestMembersForStaff;
        base.Opened(peer);
    }

    protected override void SendLogin(Peer peer) =>
        peer.Send(Ops.Downlink_FreeRun_Login, Login(peer, new FreeRunDownlinkLoginGenerator()));
}
