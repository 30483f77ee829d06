using System.Buffers;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Vantrel.Runtime;

/// <summary>Moves whole binary messages through one end of a WebSocket. Nobody who sends ever waits.</summary>
/// <param name="sendsAtOnce">Whether an idle socket is written on the sender's own thread.</param>
public sealed class SocketPump(int longestMessage, int longestQueue, bool sendsAtOnce = false)
{
    /// <summary>So often each end asks whether the other is still there, and so long it waits for the answer.</summary>
    public static readonly TimeSpan Ping = TimeSpan.FromSeconds(15);

    private const int PieceSize = 4096;

    private static readonly TimeSpan sLongestGoodbye = TimeSpan.FromSeconds(2);

    private readonly CancellationTokenSource mAbort = new();
    private readonly Channel<byte[]> mQueue = Channel.CreateBounded<byte[]>(
        new BoundedChannelOptions(longestQueue) { SingleReader = true, AllowSynchronousContinuations = sendsAtOnce }
    );

    /// <summary>False when the other end has let the queue fill, or after the end.</summary>
    public bool TrySend(byte[] message) => mQueue.Writer.TryWrite(message);

    /// <summary>Sends what is queued and says goodbye. Whoever does not take it in time is cut off.</summary>
    public void Close()
    {
        mAbort.CancelAfter(sLongestGoodbye);
        mQueue.Writer.TryComplete();
    }

    /// <summary>Runs until the socket has ended; true when the other end said goodbye.</summary>
    public async Task<bool> Run(WebSocket socket, Action<byte[]> receive, CancellationToken cancel)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel, mAbort.Token);
        var sending = Finishes(SendAll(socket, end.Token));
        bool isClean = await Finishes(ReceiveAll(socket, receive, end.Token)).ConfigureAwait(false);
        if (!isClean)
            socket.Abort();
        Close();
        await sending.ConfigureAwait(false);
        return isClean;
    }

    private static async Task<bool> Finishes(Task work)
    {
        try
        {
            await work.ConfigureAwait(false);
            return true;
        }
        catch (Exception error)
            when (error is WebSocketException or IOException or OperationCanceledException or ObjectDisposedException)
        {
            return false;
        }
    }

    private async Task SendAll(WebSocket socket, CancellationToken cancel)
    {
        // Not cancelled: the queue is completed at every end.
        await foreach (byte[] message in mQueue.Reader.ReadAllAsync(CancellationToken.None).ConfigureAwait(false))
            await socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, cancel).ConfigureAwait(false);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, cancel).ConfigureAwait(false);
    }

    // A receive is always pending, since pings are answered only then.
    private async Task ReceiveAll(WebSocket socket, Action<byte[]> receive, CancellationToken cancel)
    {
        var message = new ArrayBufferWriter<byte>();
        while (true)
        {
            var piece = await socket.ReceiveAsync(message.GetMemory(PieceSize), cancel).ConfigureAwait(false);
            if (piece.MessageType == WebSocketMessageType.Close)
                return;
            message.Advance(piece.Count);
            if (piece.MessageType != WebSocketMessageType.Binary || message.WrittenCount > longestMessage)
                throw new WebSocketException(WebSocketError.InvalidMessageType);
            if (!piece.EndOfMessage)
                continue;
            receive(message.WrittenSpan.ToArray());
            message.ResetWrittenCount();
        }
    }
}
