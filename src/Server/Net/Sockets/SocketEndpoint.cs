/*
 * Carries a WebSocket from its handshake to its end: the hub admits it as a Peer, a SocketPump
 * passes its messages to the hub, and the hub is told how it ended. Beside that, a timer started
 * by StartTicking drives the hub's ticks. One cancellation source, mEnd, stops the timer and is
 * handed to each running pump.
 */
using Microsoft.AspNetCore.Http;
using Vantrel.Runtime;

namespace Vantrel.Server.Net;

/// <summary>Joins real WebSockets and a real timer to the hub.</summary>
internal sealed class SocketEndpoint(SocketHub hub, TimeSpan ping) : IAsyncDisposable
{
    public const int LongestMessage = 16 * 1024;

    /// <summary>So many messages may wait for one reader.</summary>
    public const int LongestQueue = 1024;

    private readonly CancellationTokenSource mEnd = new();
    /// <summary>
    /// Completed from the start, so that DisposeAsync can await it even if ticking was never
    /// started.
    /// </summary>
    private Task mTicking = Task.CompletedTask;

    /// <summary>
    /// Looks at the beginning only. A path such as /vantrel/serverX is taken here and then refused
    /// with 404 by the hub.
    /// </summary>
    public static bool IsMeant(HttpContext context) => PathOf(context).StartsWith(SocketAddress.Root, StringComparison.Ordinal);

    public void StartTicking() =>
        mTicking = Task.Run(async () =>
        {
            using var timer = new PeriodicTimer(SocketHub.Beat);
            // Disposing the timer makes the pending wait return false, so the loop ends without an
            // exception. Cancelling the wait itself would make DisposeAsync throw when it awaits
            // the loop.
            using var stop = mEnd.Token.Register(timer.Dispose);
            while (await timer.WaitForNextTickAsync().ConfigureAwait(false))
                hub.Tick();
        });

    public async Task Answer(HttpContext context)
    {
        // The hub may send to the peer as soon as he is admitted, before the socket is accepted,
        // so the pump must exist first.
        var pump = new SocketPump(LongestMessage, LongestQueue);
        if (Admit(context, pump) is not { } peer)
            return;
        bool isClean = false;
        try
        {
            var pings = new WebSocketAcceptContext { KeepAliveInterval = ping, KeepAliveTimeout = ping };
            using var socket = await context.WebSockets.AcceptWebSocketAsync(pings).ConfigureAwait(false);
            isClean = await pump.Run(socket, message => hub.Receive(peer, message), mEnd.Token).ConfigureAwait(false);
        }
        finally
        {
            // A failed accept or a throwing pump leaves isClean false and counts as Broken. Once
            // the server is ending, the hub is told nothing.
            if (!mEnd.IsCancellationRequested)
                hub.Ended(peer, isClean ? Parting.Left : Parting.Broken);
        }
    }

    /// <summary>Cuts all sockets; the server's end waits for nobody.</summary>
    public async ValueTask DisposeAsync()
    {
        await mEnd.CancelAsync().ConfigureAwait(false);
        await mTicking.ConfigureAwait(false);
    }

    private static string PathOf(HttpContext context) => context.Request.Path.Value ?? "";

    /// <summary>
    /// Returns null once the refusal's status is set, which is possible only because the socket is
    /// not yet accepted.
    /// </summary>
    private Peer? Admit(HttpContext context, SocketPump pump)
    {
        try
        {
            if (!context.WebSockets.IsWebSocketRequest)
                throw new Refused("", StatusCodes.Status400BadRequest);
            // Only a browser sends one, and any page that it shows may ask it to connect to this machine.
            if (context.Request.Headers.Origin.Count > 0)
                throw new Refused("");
            return hub.Open(PathOf(context), new Wire(pump));
        }
        catch (Exception error)
        {
            if (error is not Refused)
                hub.Report("a handshake", error);
            context.Response.StatusCode = (error as Refused)?.Status ?? StatusCodes.Status500InternalServerError;
            return null;
        }
    }

    private sealed class Wire(SocketPump pump) : IWire
    {
        public bool TrySend(byte[] message) => pump.TrySend(message);

        public void Close() => pump.Close();
    }
}
