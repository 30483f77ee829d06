/*
 * Decides what the client does with calls and socket events, depending on the state of its
 * connection. Connect leads from Closed to Connecting, which dials repeatedly until the socket
 * opens; Connected then flushes and dispatches on the client. A lost connection leads back to
 * Connecting, while Close leads through Closing to Closed. The state objects are shared by all
 * clients, so the times of the attempts are kept on the client that is passed in.
 */
namespace Vantrel.Net;

public partial class WebSocketClient
{
    private static readonly StateBase sStateClosed = new State_Closed();
    private static readonly StateBase sStateConnecting = new State_Connecting();
    private static readonly StateBase sStateConnected = new State_Connected();
    private static readonly StateBase sStateClosing = new State_Closing();

    /// <summary>
    /// Apart from None each value is a single bit, so several states can be tested with one mask.
    /// </summary>
    public enum EStateType
    {
        None = 0,
        Closed = 1,
        Connecting = 2,
        Connected = 4,
        Closing = 8,
    }

    private abstract class StateBase : StateMachine<WebSocketClient, StateBase>.StateBase
    {
        public static readonly StateBase Null = new StateNull();

        public abstract EStateType StateType { get; }

        /// <summary>
        /// The empty bodies are the rule for what a state does not expect: it ignores it. A message
        /// that arrives while connecting, for instance, is not dispatched.
        /// </summary>
        public virtual void OnUpdate(WebSocketClient client) { }

        public virtual void Connect(WebSocketClient client) { }

        public virtual void Close(WebSocketClient client) { }

        public virtual void OnOpen(WebSocketClient client) { }

        public virtual void OnMessage(WebSocketClient client, byte[] message) { }

        public virtual void OnClose(WebSocketClient client) { }

        private sealed class StateNull : StateBase
        {
            public override EStateType StateType => EStateType.None;
        }
    }

    private sealed class State_Closed : StateBase
    {
        public override EStateType StateType => EStateType.Closed;

        public override void Connect(WebSocketClient client) => client.State = sStateConnecting;
    }

    private sealed class State_Connecting : StateBase
    {
        /// <summary>Seconds between two attempts, so that a server which closes at once is not stormed.</summary>
        private const float ShortestPause = 1;
        private const float LongestAttempt = 5;

        public override EStateType StateType => EStateType.Connecting;

        public override void OnEnter(WebSocketClient client)
        {
            // Counts from the last dial, not from now. If that was at second 20 and the connection
            // drops at 20.4, the next dial waits until 21; if it drops at 100, the OnUpdate below
            // dials at once.
            client.mNextAttempt = client.mLastAttempt + ShortestPause;
            OnUpdate(client);
        }

        public override void OnUpdate(WebSocketClient client)
        {
            float now = App.Clock.Realtime;
            if (now < client.mNextAttempt)
                return;
            client.mLastAttempt = now;
            // An attempt that has not opened after this time is replaced by a new dial. This state
            // ignores OnClose, so one that fails early also waits: dialled at 20 and closed at
            // 20.2, it is followed by the next at 25.
            client.mNextAttempt = now + LongestAttempt;
            client.mWebSocket.ConnectAsync();
        }

        public override void Close(WebSocketClient client) => client.State = sStateClosing;

        public override void OnOpen(WebSocketClient client) => client.State = sStateConnected;
    }

    private sealed class State_Connected : StateBase
    {
        public override EStateType StateType => EStateType.Connected;

        public override void OnUpdate(WebSocketClient client) => client.Flush();

        public override void Close(WebSocketClient client) => client.State = sStateClosing;

        public override void OnMessage(WebSocketClient client, byte[] message) => client.Dispatch(message);

        /// <summary>
        /// Goes to Connecting and not to Closed, so a lost connection is restored without another
        /// call to Connect.
        /// </summary>
        public override void OnClose(WebSocketClient client) => client.State = sStateConnecting;
    }

    private sealed class State_Closing : StateBase
    {
        public override EStateType StateType => EStateType.Closing;

        /// <summary>
        /// The networked socket raises OnClose inside this call, so the change to Closed may come
        /// before OnEnter has returned.
        /// </summary>
        public override void OnEnter(WebSocketClient client) => client.mWebSocket.CloseAsync();

        public override void OnClose(WebSocketClient client) => client.State = sStateClosed;
    }
}
