using System.Numerics;
using Vantrel.Records;
using Vantrel.Server.Net;

namespace Vantrel.Server.Rooms;

// How players come and go, and what their games may send.
internal abstract partial class Room
{
    /// <summary>So long a player whose socket has broken keeps his place.</summary>
    private static readonly TimeSpan sGrace = TimeSpan.FromSeconds(10);

    public override void Opened(Peer peer)
    {
        var back = Find(peer.Account.UserId);
        // He learns of all this with his login.
        peer.IsListening = false;
        if (!IsAwake)
            Company.Gather();
        var occupant = back ?? Enter(peer.Account);
        occupant.Peer = peer;
        occupant.AwaitedUntil = null;
        peer.IsListening = true;
        SendLogin(peer);
        Company.Stir();
        if (back == null)
            Company.Greet(occupant);
        else
            SendPlaces(peer);
    }

    public override void Closed(Peer peer, Parting how)
    {
        if (Find(peer.Account.UserId) is not { } occupant)
            return;
        occupant.Peer = null;
        // A game that has lost its line often opens the next socket before the server has missed the last.
        if (how is Parting.Broken or Parting.Replaced && !occupant.IsLeaving)
            occupant.AwaitedUntil = Realm.Clock.Now + sGrace;
        else
            Leave(occupant);
    }

    /// <summary>A player has asked for a new visit, here or elsewhere: the one that he is on is not taken up again.</summary>
    public void EndVisit(int userId)
    {
        var occupant = Get(userId);
        occupant.IsLeaving = true;
        if (occupant.Peer == null)
            Leave(occupant);
    }

    /// <summary>Whose socket it is. Whatever he has sent keeps the residents awake.</summary>
    public Occupant OccupantOf(Peer peer)
    {
        Company.Stir();
        return Get(peer.Account.UserId);
    }

    /// <summary>Answers a player who is back from a pause, and lets the pushes reach him again.</summary>
    public void Resume<TView, TWriter>(Peer peer, DownOp<TView, TWriter> op, TWriter answer)
        where TView : BinarizedData, new()
        where TWriter : FreeRunDownlinkGetReturnInfoGenerator
    {
        Company.Stir();
        answer.AvatarDataList = [.. Everybody()];
        answer.RemainingTimeCheers = Cheers.SecondsLeft;
        peer.IsListening = true;
        peer.Send(op, answer);
        SendPlaces(peer);
    }

    // Not his own: a move of his may be on its way.
    private void SendPlaces(Peer peer) =>
        peer.Send(
            Ops.DownlinkReceive_FreeRun_AvatarMovePosition,
            new() { AvatarMoveList = [.. mOccupants.Where(other => other.Peer != peer).Select(PlaceOf)] }
        );

    private void AskMove(Occupant occupant, Vector3 target)
    {
        bool isFinite = float.IsFinite(target.X) && float.IsFinite(target.Y) && float.IsFinite(target.Z);
        if (isFinite && occupant.MayStep(Realm.Clock.Now))
            Move(occupant, target);
    }

    private void AskTurn(Occupant occupant, Quaternion rotation)
    {
        if (float.IsNormal(rotation.LengthSquared()) && occupant.MayStep(Realm.Clock.Now))
            Turn(occupant, Quaternion.Normalize(rotation));
    }

    private static void LogOut(Peer peer)
    {
        peer.Send(Ops.Downlink_FreeRun_Logout, new());
        peer.Close(Parting.Left);
    }

    private sealed class Table : ISockets
    {
        public void Register(SocketTable sockets) =>
            sockets
                .For<Room>()
                .On(
                    Ops.Uplink_FreeRun_SendAvatarMovePosition,
                    (room, peer, asked) => room.AskMove(room.OccupantOf(peer), asked.AvatarMovePosition)
                )
                .On(
                    Ops.Uplink_FreeRun_SendAvatarRotation,
                    (room, peer, asked) => room.AskTurn(room.OccupantOf(peer), asked.AvatarRotation)
                )
                .On(Ops.Uplink_FreeRun_RunCheers, (room, peer, _) => room.Cheers.AskToJoin(peer))
                .On(Ops.Uplink_FreeRun_GetCheersResult, (room, peer, _) => room.Cheers.AskResult(room.OccupantOf(peer)))
                .On(Ops.Uplink_FreeRun_SendPause, (_, peer, _) => peer.IsListening = false)
                .On(
                    Ops.Uplink_FreeRun_GetReturnInfo,
                    (room, peer, _) => room.Resume(peer, Ops.Downlink_FreeRun_GetReturnInfo, new())
                )
                .On(Ops.Uplink_FreeRun_SendEmpty, (room, _, _) => room.Company.Stir())
                .On(Ops.Uplink_FreeRun_Logout, (_, peer, _) => LogOut(peer));
    }
}
