using System.Diagnostics.CodeAnalysis;
using Vantrel.Records;

namespace Vantrel.Net;

/// <summary>
/// One connection to a room or a battle: registering it connects, and it reconnects whenever an open socket ends. Without an
/// address it is offline and drops what it is given. All of it happens on the game's thread.
/// </summary>
public partial class WebSocketClient : IService
{
    private readonly IWebSocket mWebSocket;
    private readonly StateMachine<WebSocketClient, StateBase> mStateMachine;
    private readonly List<byte[]> mDataToSendList = [];
    private readonly Dictionary<int, Action<byte[], int>?> mOperatorList = [];
    private float mLastAttempt = float.NegativeInfinity;
    private float mNextAttempt;

    /// <param name="onUpdate">The owner's callbacks; packages leave and are handled only when he runs them.</param>
    public WebSocketClient([NotNull] ref Action? onUpdate, string? url)
    {
        mWebSocket = CreateWebSocket(url);
        mWebSocket.OnOpen += OnOpen;
        mWebSocket.OnMessage += OnMessage;
        mWebSocket.OnError += OnError;
        mWebSocket.OnClose += OnClose;
        onUpdate += OnUpdate;
        mStateMachine = new(this, StateBase.Null) { CurrentState = sStateClosed };
    }

    /// <summary>Takes the op code and the length of each package.</summary>
    public Action<int, int>? OnSendMessageCallback { get; set; }
    public Action<int, int>? OnReceiveMessageCallback { get; set; }

    /// <summary>An attempt has failed, and the client has closed.</summary>
    public Action? OnErrorCallback { get; set; }

    /// <summary>The socket has opened, for the first time or again.</summary>
    public Action? OnOpenedCallback { get; set; }

    public bool IsAlive => mWebSocket.IsAlive;
    public bool IsConnected => mWebSocket.IsConnected;
    public bool IsLocalSocket => mWebSocket.IsLocalSocket;
    public EStateType CurrentStateType => State.StateType;

    private StateBase State
    {
        get => mStateMachine.CurrentState;
        set => mStateMachine.CurrentState = value;
    }

    public static IWebSocket CreateWebSocket(string? url) =>
        string.IsNullOrEmpty(url) ? new WebSocketOffline() : new WebSocketNormal(new Uri(url));

    public void OnRegisteredByServiceLocator() => Connect();

    public void OnUnregisteredByServiceLocator() => Close();

    public void Connect() => State.Connect(this);

    public void Close() => State.Close(this);

    public void OnUpdate()
    {
        State.OnUpdate(this);
        mWebSocket.OnUpdate();
    }

    /// <summary>Queues a package; it leaves with the first update at which the client is connected.</summary>
    public void Send<TView, TWriter>(UpOp<TView, TWriter> op, TWriter record)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator => Send(op.Code, op.Pack(record));

    public void Send(int serverOpCode, byte[] package)
    {
        int length = WebSocketPackageUtility.FormatHeader(serverOpCode, package);
        OnSendMessageCallback?.Invoke(serverOpCode, length);
        mDataToSendList.Add(package);
    }

    /// <summary>Sends the queue now, for when no update will follow: before a pause or before closing.</summary>
    public void Flush()
    {
        if (State != sStateConnected)
            return;
        foreach (byte[] package in mDataToSendList)
            mWebSocket.SendAsync(package);
        mDataToSendList.Clear();
    }

    /// <summary>Hands the records of an op code to a handler, and returns what <see cref="UnregisterCallback"/> takes.</summary>
    public Action<byte[], int> On<TView, TWriter>(DownOp<TView, TWriter> op, Action<TView> handler)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        Action<byte[], int> reader = (message, offset) =>
        {
            if (Read(op, message, offset) is { } record)
                handler(record);
        };
        RegisterCallback(op.Code, reader);
        return reader;
    }

    /// <param name="handler">Takes the whole message and the place of the package's header in it.</param>
    public void RegisterCallback(int opCode, Action<byte[], int> handler) =>
        mOperatorList[opCode] = mOperatorList.GetValueOrDefault(opCode) + handler;

    public void UnregisterCallback(int opCode, Action<byte[], int> handler)
    {
        if (mOperatorList.ContainsKey(opCode))
            mOperatorList[opCode] -= handler;
    }

    private static TView? Read<TView, TWriter>(DownOp<TView, TWriter> op, byte[] message, int offset)
        where TView : BinarizedData, new()
        where TWriter : BinarizedDataGenerator
    {
        try
        {
            return op.Unpack(message, offset);
        }
        catch (RecordException error)
        {
            GDebug.LogError($"A damaged package {op} was dropped: {error.Message}");
            return null;
        }
    }

    private void OnOpen()
    {
        State.OnOpen(this);
        Multicast.Raise(OnOpenedCallback);
    }

    private void OnMessage(byte[] message) => State.OnMessage(this, message);

    private void OnClose() => State.OnClose(this);

    private void OnError(string reason)
    {
        GDebug.Log($"WebSocketError: {reason}", isForceLog: true);
        Close();
        Multicast.Raise(OnErrorCallback);
    }

    private void Dispatch(byte[] message)
    {
        for (int offset = 0; offset < message.Length && State == sStateConnected; )
        {
            if (!WebSocketPackageUtility.TryParseHeader(message, offset, out int opCode, out int length))
            {
                GDebug.LogError("The rest of a damaged message was dropped.");
                return;
            }
            OnReceiveMessageCallback?.Invoke(opCode, length);
            if (mOperatorList.GetValueOrDefault(opCode) is { } handlers)
                Multicast.Raise(handlers, message, offset);
            else
                GDebug.LogError($"Received op code({opCode:X4}) is missing.");
            offset += length;
        }
    }
}
