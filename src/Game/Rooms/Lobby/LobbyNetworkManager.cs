using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>The lobby's op codes on the room's socket.</summary>
public class LobbyNetworkManager(LobbyService service) : LobbyBaseManager(service)
{
    /// <summary>From the code of a request to that of its answer: the answers begin one later, with the login.</summary>
    private const int AnswerDistance = (int)NetworkOpCode.Downlink + 1;

    private FreeRunNetworkManager Socket => _FreeRunService.NetworkManager;

    /// <summary>Names the answers that may come after whoever asked has stopped listening.</summary>
    public void SetDownlinkCallback() =>
        Socket.RegisterDownlinkCallback(
            Ops.Downlink_Lobby_RunCollectionStation,
            Ops.Downlink_Lobby_RunMoneyWheel,
            Ops.Downlink_Lobby_GetMoneyWheelResult,
            Ops.Downlink_Lobby_GetRemainingTimeVipRoom
        );

    public void AddDownlinkCallback<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> handler)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Socket.AddDownlinkCallback(op, handler);

    public void RemoveDownlinkCallback(Op op) => Socket.RemoveDownlinkCallback(op);

    public void Send<TView, TWriter>(UpOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        Socket.SetIsRequest(op.Code + AnswerDistance);
        Socket.Send(op, record);
    }
}
