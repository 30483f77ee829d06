using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Server.Worlds;

namespace Vantrel.Tests.Server;

/// <summary>
/// The smallest venue, behind the door "Echo". It greets with <see cref="Greeting"/>; for a <see cref="Shout"/> it pays the
/// number in gems and pushes an <see cref="Echo"/> with a text of that length. It refuses a negative one after all that.
/// </summary>
internal sealed class EchoHall(Realm realm) : Venue(realm), IEnding
{
    public const string Door = "Echo";

    // Codes that no feature has.
    public static readonly UpOp<LobbyUplinkGotoRoom, LobbyUplinkGotoRoomGenerator> Shout = new((NetworkOpCode)0x7001);
    public static readonly UpOp<UpLink_GvgStateData, UpLink_GvgStateDataGenerator> Unheard = new((NetworkOpCode)0x7002);
    public static readonly DownOp<FreeRunDownlinkLogout, FreeRunDownlinkLogoutGenerator> Greeting = new((NetworkOpCode)0xF001);
    public static readonly DownOp<DownLink_RegisterInfo, DownLink_RegisterInfoGenerator> Echo = new((NetworkOpCode)0xF002);

    public List<Parting> Partings { get; } = [];
    public HashSet<int> Banned { get; } = [];
    public int Ticks { get; private set; }

    /// <summary>Gives a running server the hall, and again after each restart.</summary>
    public static EchoHall BuildIn(TestServer server)
    {
        server.MoreCalls = api => Register(api.Realm.Sockets.Table);
        Register(server.Realm.Sockets.Table);
        return server.Realm.Enter(server.Realm.InMemory<EchoHall>);
    }

    public override bool Admits(ServerAccount account) => !Banned.Contains(account.UserId);

    public override void Opened(Peer peer) => peer.Send(Greeting, new());

    public override void Closed(Peer peer, Parting how) => Partings.Add(how);

    public override void Tick() => Ticks++;

    public void End()
    {
        foreach (var peer in Peers)
            peer.Account.Get<Vantrel.Server.Accounts.Player>().Name = "最後の客";
    }

    private static void Register(SocketTable sockets)
    {
        sockets.Door(Door, (account, _) => account.Realm.InMemory<EchoHall>());
        sockets
            .For<EchoHall>()
            .On(
                Shout,
                (hall, peer, shout) =>
                {
                    int number = Math.Abs(shout.TargetRoomId);
                    peer.Account.Grant(Item.Gems(number));
                    hall.Push(Echo, new() { QuerinGameUserId = new string('a', number) });
                    if (shout.TargetRoomId < 0)
                        throw new Refused("");
                }
            );
    }
}
