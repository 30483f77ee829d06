/*
 * Simulates the sockets between one game and its server within the process. Dial creates a Socket
 * that is the game's link and the server's wire at once, and the hub gives it a peer. Packages of
 * both directions go through Passes, which drops those marked by Lose and records the rest. The
 * list of sockets decides which are open: a socket joins it after a successful handshake and
 * leaves it in End.
 */
using Vantrel.Records;
using Vantrel.Server;
using Vantrel.Server.Net;
using Vantrel.Tests.Server;

namespace Vantrel.Tests;

// His sockets go straight to the server's hub: a package is carried out as it is sent, and its answer is there in the next frame.
internal sealed partial class Line
{
    private readonly List<Socket> mSockets = [];
    private readonly List<NetworkOpCode> mToLose = [];

    public List<NetworkOpCode> Packages { get; } = [];
    public int OpenSockets => mSockets.Count;

    public ISocketLink Dial(Uri address, ISocketListener game)
    {
        var socket = new Socket(this, ground, game);
        // The failure is reported before Dial returns, so the game hears of it before it holds the
        // link.
        if (IsCut || ground.Connection == null)
            game.Failed(Broken);
        else
            ground.Serve(() => socket.Open(address.AbsolutePath));
        return socket;
    }

    public void Lose(Op op) => mToLose.Add((NetworkOpCode)op.Code);

    public void BreakSockets(bool isServerGone = false)
    {
        // End takes each socket out of the list, so the loop needs a copy.
        foreach (var socket in mSockets.ToArray())
            socket.End(isServerGone ? null : Parting.Broken);
    }

    private bool Passes(byte[] package)
    {
        var code = TestSocket.CodeOf(package);
        // Each call of Lose costs one package: the mark is used up here, and the lost package is
        // not recorded.
        if (mToLose.Remove(code))
            return false;
        Packages.Add(code);
        Coverage.Note(code);
        return true;
    }

    private sealed class Socket(Line line, Playground ground, ISocketListener game) : ISocketLink, IWire
    {
        /// <summary>
        /// What the server sends while Hub.Open is still running, when there is no peer yet. It is
        /// delivered after game.Opened, so that the game does not receive before it is open.
        /// </summary>
        private readonly List<byte[]> mBeforeOpening = [];
        private Peer? mPeer;

        private SocketHub Hub => ground.Server.Realm.Sockets;
        private bool IsOpen => line.mSockets.Contains(this);

        public void Open(string path)
        {
            try
            {
                mPeer = Hub.Open(path, this);
            }
            catch (Refused refusal)
            {
                game.Failed($"The handshake was answered with {refusal.Status}.");
                return;
            }
            line.mSockets.Add(this);
            game.Opened();
            foreach (byte[] message in mBeforeOpening)
                TrySend(message);
            // If the server closes during the handshake, End finds the socket not yet listed and
            // does nothing. This makes up for it.
            if (!mPeer.IsOpen)
                End(null);
        }

        /// <param name="how">What the server notices, if anything.</param>
        public void End(Parting? how)
        {
            // Leaving the list first makes a second or nested End return here, so the game hears
            // Closed only once.
            if (!line.mSockets.Remove(this))
                return;
            if (how != null)
                ground.Serve(() => Hub.Ended(mPeer!, how.Value));
            game.Closed();
        }

        public void Send(byte[] message)
        {
            if (IsOpen && line.Passes(message))
                ground.Serve(() => Hub.Receive(mPeer!, message));
        }

        public bool TrySend(byte[] message)
        {
            if (mPeer == null)
                mBeforeOpening.Add(message);
            else if (IsOpen && line.Passes(message))
                game.Received(message);
            // True even for a lost package, so the server does not learn of the loss.
            return true;
        }

        void ISocketLink.Close() => End(Parting.Left);

        /// <summary>
        /// The server closes by its own will and needs no parting reported back; only the game is
        /// told.
        /// </summary>
        void IWire.Close() => End(null);
    }
}
