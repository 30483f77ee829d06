using System.Net.WebSockets;

namespace Vantrel.Runtime;

/// <summary>One attempt to open a socket, and the connection that comes of it.</summary>
public interface ISocketLink
{
    void Send(byte[] message);

    /// <summary>Gives the attempt up, or sends what is left and says goodbye.</summary>
    void Close();
}

/// <summary>Hears, on any thread, either that an attempt has failed, or that it has opened, its messages and its end.</summary>
public interface ISocketListener
{
    void Failed(string reason);
    void Opened();
    void Received(byte[] message);
    void Closed();
}

/// <summary>A real WebSocket.</summary>
internal sealed class SocketLink : ISocketLink
{
    private const int LongestMessage = 8 << 20;

    // A game that quits leaves no other thread the time for its goodbye.
    private readonly SocketPump mPump = new(LongestMessage, longestQueue: int.MaxValue, sendsAtOnce: true);
    private readonly CancellationTokenSource mGiveUp = new();

    public SocketLink(HttpClient http, Uri address, ISocketListener listener, CancellationToken end) =>
        Task.Run(() => Run(http, address, listener, end), CancellationToken.None);

    public void Send(byte[] message) => mPump.TrySend(message);

    public void Close()
    {
        mGiveUp.Cancel();
        mPump.Close();
    }

    private async Task Run(HttpClient http, Uri address, ISocketListener listener, CancellationToken end)
    {
        using var socket = new ClientWebSocket
        {
            Options = { KeepAliveInterval = SocketPump.Ping, KeepAliveTimeout = SocketPump.Ping },
        };
        try
        {
            using var attempt = CancellationTokenSource.CreateLinkedTokenSource(end, mGiveUp.Token);
            await socket.ConnectAsync(address, http, attempt.Token).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            listener.Failed(error.GetBaseException().Message);
            return;
        }
        listener.Opened();
        await mPump.Run(socket, listener.Received, end).ConfigureAwait(false);
        listener.Closed();
    }
}
