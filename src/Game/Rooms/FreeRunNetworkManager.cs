using Vantrel.Account;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>The room's socket, with one handler for each op code.</summary>
public class FreeRunNetworkManager : FreeRunBaseManager
{
    private static readonly string[] sConnectPathTable = ["{0}/server{1:D2}/FreeRun/{2}/{3}", "{0}/server{1:D2}/Lobby/{2}/{3}"];

    /// <summary>What answers each message, or comes to everybody because of it.</summary>
    private static readonly Dictionary<Op, Op> sAnswerTable = new()
    {
        [Ops.Uplink_FreeRun_Logout] = Ops.Downlink_FreeRun_Logout,
        [Ops.Uplink_FreeRun_RunCheers] = Ops.Downlink_FreeRun_RunCheers,
        [Ops.Uplink_FreeRun_GetCheersResult] = Ops.Downlink_FreeRun_GetCheersResult,
        [Ops.Uplink_FreeRun_SendAvatarMovePosition] = Ops.DownlinkReceive_FreeRun_AvatarMovePosition,
        [Ops.Uplink_FreeRun_SendAvatarRotation] = Ops.DownlinkReceive_FreeRun_AvatarRotation,
        [Ops.Uplink_FreeRun_GetReturnInfo] = Ops.Downlink_FreeRun_GetReturnInfo,
    };

    private readonly Dictionary<int, FreeRunNetworkEventData> mDownlinkCallbackDic = [];
    private readonly WebSocketClient mWebSocketClient;
    private Action? mUpdateCallback;
    private float mAutoSendTime;
    private bool mIsConnected;

    public FreeRunNetworkManager(FreeRunService service)
        : base(service)
    {
        // The address holds the session's token: it belongs in no log.
        string url = string.Format(
            sConnectPathTable[(int)mInformation._ConnectionType],
            HostConfig.Instance.FreeRunWebSocketDomain,
            FreeRunInformationData.CurrentServerId,
            AccountManager_Vantrel.GetToken(),
            mInformation.CurrentRoomId
        );
        mWebSocketClient = new WebSocketClient(ref mUpdateCallback, url);
    }

    /// <summary>Whether signs of life are sent; the first leaves at once.</summary>
    public bool IsAutoSend
    {
        get;
        set
        {
            field = value && mIsConnected;
            mAutoSendTime = 0;
        }
    }

    public override void Initialize()
    {
        mWebSocketClient.OnSendMessageCallback += (code, _) => NoteSign(code);
        mWebSocketClient.OnReceiveMessageCallback += (code, _) => NoteSign(code);
        RegisterDownlinkCallback(
            Ops.Downlink_FreeRun_Logout,
            Ops.Downlink_FreeRun_RunCheers,
            Ops.Downlink_FreeRun_GetCheersResult
        );
    }

    public override void Destroy() => CutConnect();

    public override void Update()
    {
        mUpdateCallback?.Invoke();
        if (!IsAutoSend)
            return;
        mAutoSendTime -= App.Clock.Delta;
        if (mAutoSendTime > 0)
            return;
        mAutoSendTime = mInformation.WaitAutoSend;
        Send(Ops.Uplink_FreeRun_SendEmpty, new());
    }

    /// <summary>From now on the socket is opened again whenever it ends, until an attempt fails.</summary>
    public void Connect()
    {
        mIsConnected = true;
        mWebSocketClient.OnErrorCallback = mStateManager.GiveUp;
        GameManager.Instance.ApplicationPauseAction += ApplicationPauseAction;
        ServiceLocator.RegisterService(mWebSocketClient);
    }

    public void CutConnect()
    {
        if (!mIsConnected)
            return;
        mIsConnected = false;
        IsAutoSend = false;
        mWebSocketClient.OnErrorCallback = null;
        GameManager.Instance?.ApplicationPauseAction -= ApplicationPauseAction;
        ServiceLocator.UnregisterService<WebSocketClient>();
    }

    /// <summary>
    /// Names op codes that may come at any time, also while they have no handler. Others are faults of the server.
    /// </summary>
    public void RegisterDownlinkCallback(params Op[] ops)
    {
        foreach (var op in ops)
            mWebSocketClient.RegisterCallback(op.Code, static (_, _) => { });
    }

    /// <summary>Takes the place of the op code's handler so far.</summary>
    public void AddDownlinkCallback<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> handler)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        RemoveDownlinkCallback(op);
        mDownlinkCallbackDic[op.Code] = new(
            mWebSocketClient.On(
                op,
                record =>
                {
                    mDownlinkCallbackDic[op.Code].IsRequest = false;
                    handler(record);
                }
            )
        );
    }

    public void RemoveDownlinkCallback(Op op)
    {
        if (mDownlinkCallbackDic.Remove(op.Code, out var entry))
            mWebSocketClient.UnregisterCallback(op.Code, entry.OnCallback);
    }

    /// <summary>Whether something has been sent whose answer, with this op code, has not come since.</summary>
    public bool GetIsRequest(int opCode) => mDownlinkCallbackDic.GetValueOrDefault(opCode) is { IsRequest: true };

    public bool GetIsRequestAll() => mDownlinkCallbackDic.Values.Any(entry => entry.IsRequest);

    /// <summary>Marks an answer as awaited, if anybody listens for it.</summary>
    public void SetIsRequest(int opCode) => mDownlinkCallbackDic.GetValueOrDefault(opCode)?.IsRequest = true;

    public void Send<TView, TWriter>(UpOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        if (!mIsConnected)
            return;
        if (sAnswerTable.GetValueOrDefault(op) is { } answer)
            SetIsRequest(answer.Code);
        mWebSocketClient.Send(op, record);
    }

    /// <summary>Only what the player does and what happens in the room keeps him in it, and not the talk of his club.</summary>
    private void NoteSign(int opCode)
    {
        var family = (NetworkOpCode)opCode & NetworkOpCode.Type_Mask;
        if (family is NetworkOpCode.TypeFreeRun or NetworkOpCode.TypeLobby && opCode != Ops.Uplink_FreeRun_GetCheersResult.Code)
            mTimerManager.ResetTimer();
    }

    private void ApplicationPauseAction(bool isPaused)
    {
        if (isPaused)
        {
            Send(Ops.Uplink_FreeRun_SendPause, new());
            // No frame follows in which it could leave.
            mWebSocketClient.Flush();
            return;
        }
        ServiceLocator
            .Require<TimerManager>()
            .RegisterOneTick(() =>
            {
                if (mIsConnected && !mWebSocketClient.IsAlive)
                    mStateManager.GiveUp();
            });
    }
}

/// <summary>Who hears an op code, and whether an answer with it is awaited.</summary>
public sealed class FreeRunNetworkEventData(Action<byte[], int> onCallback)
{
    public bool IsRequest { get; set; }
    public Action<byte[], int> OnCallback => onCallback;
}
