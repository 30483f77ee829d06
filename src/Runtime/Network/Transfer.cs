/*
 * Sends one HTTP request and keeps its answer for game code to read. Start sets the request going,
 * and its outcome, answer or failure, is only packed into an action in the background. The game
 * runs that action through Post, where it fills the properties and finishes the operation. Abort
 * finishes it at once instead, and whichever comes first wins.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Vantrel.Runtime;

/// <summary>One HTTP transfer: it moves in the background and ends at the start of a frame.</summary>
public sealed class Transfer(HttpMethod method, string url, byte[]? body = null, string? contentType = null)
    : AsyncOperation,
        IDisposable
{
    private readonly CancellationTokenSource mCancel = new();
    private HttpResponseHeaders? mHeaders;

    public string Method => method.Method;
    public string Url => url;

    /// <summary>A longer answer fails the transfer.</summary>
    public int MostBytes { get; init; } = 8 << 20;

    /// <summary>Headers to send; set them before the start.</summary>
    public Dictionary<string, string> RequestHeaders { get; } = [];

    /// <summary>The status of the answer, 0 while there is none.</summary>
    public int Status { get; private set; }
    public byte[] Received { get; private set; } = [];

    /// <summary>Why there is no whole answer, or none when there is one.</summary>
    public string? Error { get; private set; }
    public int BytesSent { get; private set; }

    /// <summary>
    /// Null until an answer is in; of a repeated header only the first value comes back.
    /// </summary>
    public string? Header(string name) =>
        mHeaders != null && mHeaders.TryGetValues(name, out var values) ? values.FirstOrDefault() : null;

    public void Start() => _ = Run(GameRuntime.Current);

    /// <summary>Gives up, unless the answer is there already.</summary>
    public void Abort()
    {
        if (IsDone)
            return;
        // Set before the cancelling, so that the error Run then posts finds the operation done and
        // cannot replace this one. The network's clients have no timeout, so a time limit has to
        // come from the caller.
        Error = "The server did not answer in time.";
        Finish();
        mCancel.Cancel();
    }

    /// <summary>
    /// Unlike Abort, this leaves the finishing to Run, which posts the cancellation as an Error.
    /// </summary>
    public void Dispose() => mCancel.Cancel();

    private async Task Run(GameRuntime game)
    {
        Action result;
        var upload = body == null ? null : new Upload(body, contentType);
        try
        {
            var address = new Uri(url);
            using var request = new HttpRequestMessage(method, address) { Content = upload };
            foreach (var (name, value) in RequestHeaders)
                request.Headers.Add(name, value);
            using var answer = await game
                .Platform.Network.For(address)
                .SendAsync(request, HttpCompletionOption.ResponseHeadersRead, mCancel.Token)
                .ConfigureAwait(false);
            // Only the headers have been read so far, so the body is buffered under this
            // transfer's own limit; a longer one throws and becomes an Error.
            await answer.Content.LoadIntoBufferAsync(MostBytes, mCancel.Token).ConfigureAwait(false);
            byte[] received = await answer.Content.ReadAsByteArrayAsync(mCancel.Token).ConfigureAwait(false);
            // A refusal is an answer too: a 404 gives Status 404 and leaves Error null.
            result = () =>
            {
                Status = (int)answer.StatusCode;
                Received = received;
                mHeaders = answer.Headers;
            };
        }
        catch (Exception error)
        {
            result = () => Error = error.GetBaseException().Message;
        }
        game.Post(() =>
        {
            if (IsDone)
                return;
            // Either 0 or the whole body's length, as Sent is set only after the full write.
            BytesSent = upload?.Sent ?? 0;
            result();
            Finish();
        });
    }

    private sealed class Upload : HttpContent
    {
        private readonly byte[] mBody;

        public Upload(byte[] body, string? contentType)
        {
            mBody = body;
            if (contentType != null)
                Headers.ContentType = new MediaTypeHeaderValue(contentType);
        }

        public int Sent { get; private set; }

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context)
        {
            await stream.WriteAsync(mBody).ConfigureAwait(false);
            Sent = mBody.Length;
        }

        protected override bool TryComputeLength(out long length)
        {
            // A known length lets the request carry Content-Length.
            length = mBody.Length;
            return true;
        }
    }
}
