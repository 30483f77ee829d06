/*
 * Gives the client two sockets behind one interface: one that dials an address and one that works
 * without a network. In the networked one, ConnectAsync starts an Attempt that listens to the link
 * and posts each event to the game. Opening, closing and errors are raised when the posted action
 * runs, while messages wait in a queue until OnUpdate hands them out. Only the current attempt is
 * heard, so replacing or clearing mAttempt silences the earlier one.
 */
namespace Vantrel.Net;

public partial class WebSocketClient
{
    /// <summary>A socket as the client sees it.</summary>
    public interface IWebSocket
    {
        event Action OnOpen;
        event Action OnClose;
        event Action<string> OnError;
        event Action<byte[]> OnMessage;

        bool IsAlive { get; }
        bool IsConnected { get; }
        bool IsLocalSocket { get; }

        void ConnectAsync();
        void Close();
        void CloseAsync();
        void SendAsync(byte[] message);
        /// <summary>
        /// Has to be called regularly, since the networked socket raises OnMessage from here and
        /// nowhere else.
        /// </summary>
        void OnUpdate();
    }

    private sealed class WebSocketNormal(Uri address) : IWebSocket
    {
        private readonly Queue<byte[]> mOnMessageEventList = [];
        private Attempt? mAttempt;
        private ISocketLink? mWebSocket;

        public event Action? OnOpen;
        public event Action? OnClose;
        public event Action<string>? OnError;
        public event Action<byte[]>? OnMessage;

        public bool IsAlive => IsConnected;
        public bool IsConnected { get; private set; }
        public bool IsLocalSocket => false;

        public void ConnectAsync()
        {
            // Drops the earlier link without raising OnClose, so a repeated dial does not look
            // like a lost connection.
            HangUp();
            // The runtime is taken at dialling time, so late events go to the game that dialled.
            mAttempt = new Attempt(this, GameRuntime.Current);
            mWebSocket = App.Network.Dial(address, mAttempt);
        }

        /// <summary>The goodbye goes on in the background; nothing more is heard of it.</summary>
        public void Close()
        {
            HangUp();
            OnClose?.Invoke();
        }

        public void CloseAsync() => Close();

        /// <summary>
        /// Without a link the message is dropped silently; nothing is queued for a later
        /// connection.
        /// </summary>
        public void SendAsync(byte[] message) => mWebSocket?.Send(message);

        public void OnUpdate()
        {
            // A handler may close the socket in the middle of the loop: HangUp empties the queue,
            // and the loop ends.
            while (mOnMessageEventList.TryDequeue(out byte[]? message))
                OnMessage?.Invoke(message);
        }

        /// <summary>
        /// Clearing the queue keeps messages of the old link from being delivered as if they came
        /// from the next one.
        /// </summary>
        private void HangUp()
        {
            mWebSocket?.Close();
            mWebSocket = null;
            mAttempt = null;
            IsConnected = false;
            mOnMessageEventList.Clear();
        }

        /// <summary>
        /// Brings the events to the game's thread in their order, unless the attempt has been given up by then.
        /// </summary>
        private sealed class Attempt(WebSocketNormal socket, GameRuntime game) : ISocketListener
        {
            /// <summary>
            /// Only reports the reason; the link and IsConnected stay as they are until a close or
            /// a new dial.
            /// </summary>
            public void Failed(string reason) => Post(() => socket.OnError?.Invoke(reason));

            public void Received(byte[] message) => Post(() => socket.mOnMessageEventList.Enqueue(message));

            public void Closed() => Post(socket.Close);

            public void Opened() =>
                Post(() =>
                {
                    socket.IsConnected = true;
                    socket.OnOpen?.Invoke();
                });

            private void Post(Action action) =>
                game.Post(() =>
                {
                    // Compared when the action runs, not when it is posted. If attempt A posts its
                    // opening and attempt B starts before that runs, A no longer matches and its
                    // opening is ignored.
                    if (socket.mAttempt == this)
                        action();
                });
        }
    }

    /// <summary>
    /// Needs no server: connecting succeeds within the call, and messages sent are discarded.
    /// </summary>
    private sealed class WebSocketOffline : IWebSocket
    {
        public event Action? OnOpen;
        public event Action OnClose
        {
            add { }
            remove { }
        }
        public event Action<string> OnError
        {
            add { }
            remove { }
        }
        public event Action<byte[]> OnMessage
        {
            add { }
            remove { }
        }

        public bool IsAlive => true;
        public bool IsConnected { get; private set; }
        public bool IsLocalSocket => true;

        public void ConnectAsync()
        {
            if (IsConnected)
                return;
            // Set before the event, so that a subscriber already finds the socket connected. A
            // second call while connected raises nothing.
            IsConnected = true;
            OnOpen?.Invoke();
        }

        public void Close() => IsConnected = false;

        public void CloseAsync() => Close();

        public void SendAsync(byte[] message) { }

        public void OnUpdate() { }
    }
}
