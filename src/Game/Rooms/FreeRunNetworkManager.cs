using Vantrel.Account;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>The room's socket, with one handler for each op code.</summary>
public class FreeRunNetworkManager : FreeRunBaseManager
{
    private static readonly string[] sConnectPathTable = ["{0}/server{1:D2}/FreeRun/{2}/{3}", "{0}/server{1:D2}/Lobby/{2}/{3}"];

    private readonly Dictionary<int, Action<byte[], int>> mDownlinkCallbackDic = [];
    private WebSocketClient mWebSocketClient = null!;
    private Action? mUpdateCallback;
    private float mAutoSendTime;
    private bool mIsConnected;

    /// <summary>Whether signs of life are sent; the first leaves at once.</summary>
    public bool IsAutoSend
    {
        get;
        set => (field, mAutoSendTime) = (value && mIsConnected, 0);
    }

    public override void Initialize(FreeRunService service)
    {
        base.Initialize(service);
        // The address holds the session's token: it belongs in no log.
        string url = string.Format(
            sConnectPathTable[(int)mInformation._ConnectionType],
            HostConfig.Instance.FreeRunWebSocketDomain,
            FreeRunInformationData.CurrentServerId,
            AccountManager_Vantrel.GetToken(),
            mInformation.CurrentRoomId
        );
        mWebSocketClient = new WebSocketClient(ref mUpdateCallback, url);
        mWebSocketClient.OnSendMessageCallback += (_, _) => mTimerManager.ResetTimer();
        mWebSocketClient.OnReceiveMessageCallback += (_, _) => mTimerManager.ResetTimer();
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
        if (!IsAutoSend || (mAutoSendTime -= App.Clock.Delta) > 0)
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
        IsAutoSend = mIsConnected = false;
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
        mDownlinkCallbackDic[op.Code] = mWebSocketClient.On(op, handler);
    }

    public void RemoveDownlinkCallback(Op op)
    {
        if (mDownlinkCallbackDic.Remove(op.Code, out var reader))
            mWebSocketClient.UnregisterCallback(op.Code, reader);
    }

    public void Send<TView, TWriter>(UpOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        if (mIsConnected)
            mWebSocketClient.Send(op, record);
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
