/*
 * Counts bytes through callbacks and lets the base class write the totals about once a second of
 * game time. The callbacks only add; Write reads the sums and sets them back to zero for the next
 * interval. The HTTP line holds its slot from the start, while the socket line takes one when a
 * socket registers and frees it when that socket goes.
 */
using Vantrel.Net;

namespace Vantrel.DevTools;

/// <summary>The bytes that calls have sent and received in the last second.</summary>
public class HttpDebugInfoBehaviour() : DebugInfoLine(isCounting: true)
{
    private int mUpBytes;
    private int mDownBytes;

    protected override void Start()
    {
        base.Start();
        HttpRequest.OnHttpSendCallback += OnSend;
        HttpRequest.OnHttpReceiveCallback += OnReceive;
    }

    /// <summary>
    /// The events belong to HttpRequest, not to this object, so handlers left on them would go on
    /// counting for a destroyed line.
    /// </summary>
    protected override void OnDestroy()
    {
        HttpRequest.OnHttpSendCallback -= OnSend;
        HttpRequest.OnHttpReceiveCallback -= OnReceive;
    }

    protected override string Write(float seconds)
    {
        // Totals, not rates: 300 and 500 bytes sent within an interval of 1.02 seconds show as
        // 800.
        string line = $"{HostConfig.Instance.mDomainType} http ↑{mUpBytes} ↓{mDownBytes}";
        mUpBytes = 0;
        mDownBytes = 0;
        return line;
    }

    private void OnSend(int bytes) => mUpBytes += bytes;

    /// <summary>
    /// Failed answers count too, as isOk is not looked at.
    /// </summary>
    private void OnReceive(bool isOk, int bytes) => mDownBytes += bytes;
}

/// <summary>The same for the newest socket, or its state while it is not connected. Without a socket there is no line.</summary>
public class WebSocketDebugInfoBehaviour() : DebugInfoLine(isCounting: true)
{
    private WebSocketClient? mTargetSocketClient;
    private int mUpBytes;
    private int mDownBytes;

    /// <summary>
    /// The base Start is left out on purpose of the slot: without one the base Update returns
    /// early, and Write is not called until a socket is there.
    /// </summary>
    protected override void Start()
    {
        ServiceLocator.OnServiceRegisteredCallback += OnRegistered;
        ServiceLocator.OnServiceUnregisteredCallback += OnUnregistered;
    }

    protected override void OnDestroy()
    {
        ServiceLocator.OnServiceRegisteredCallback -= OnRegistered;
        ServiceLocator.OnServiceUnregisteredCallback -= OnUnregistered;
        Release();
    }

    protected override string Write(float seconds)
    {
        var state = mTargetSocketClient?.CurrentStateType;
        string line = state == WebSocketClient.EStateType.Connected ? $"ws ↑{mUpBytes} ↓{mDownBytes}" : $"{state}";
        mUpBytes = 0;
        mDownBytes = 0;
        return line;
    }

    private void OnRegistered(IService service)
    {
        if (service is not WebSocketClient client)
            return;
        // Lets go of the previous socket first; otherwise both would add to the same sums, and its
        // slot would stay taken when TakeSlot gets another.
        Release();
        mTargetSocketClient = client;
        client.OnSendMessageCallback += OnSend;
        client.OnReceiveMessageCallback += OnReceive;
        TakeSlot();
    }

    private void OnUnregistered(IService service)
    {
        // An older socket may be unregistered after a newer one has taken its place; that must not
        // end the newer one's line.
        if (service == mTargetSocketClient)
            Release();
    }

    private void Release()
    {
        mTargetSocketClient?.OnSendMessageCallback -= OnSend;
        mTargetSocketClient?.OnReceiveMessageCallback -= OnReceive;
        mTargetSocketClient = null;
        mUpBytes = 0;
        mDownBytes = 0;
        FreeSlot();
    }

    private void OnSend(int opCode, int length) => mUpBytes += length;

    private void OnReceive(int opCode, int length) => mDownBytes += length;
}
