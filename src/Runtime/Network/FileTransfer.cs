namespace Vantrel.Runtime;

/// <summary>
/// Takes a file as it arrives, on any thread. It throws <see cref="InvalidDataException"/> at bytes that cannot be the file's.
/// </summary>
public interface IDownloadHandler : IDisposable
{
    void ReceiveData(ReadOnlySpan<byte> data);

    /// <summary>All has arrived. A handler that is disposed of without this leaves nothing behind.</summary>
    void CompleteContent();
}

/// <summary>
/// The way of one file from the server into a handler. It needs no frames, except to notice that it has stalled.
/// </summary>
public sealed class FileTransfer(string url, Func<IDownloadHandler> openHandler)
{
    // The header that tells a server that nobody waits for this file.
    public const string PriorityHeader = "Priority";
    public const string LowestPriority = "u=7";

    private const int BufferSize = 4096;

    private readonly CancellationTokenSource mAbort = new();
    private long mWatchedBytes;
    private float mStallTime;

    public enum Outcome
    {
        Done,

        /// <summary>No answer, a refusal, or other bytes than were promised.</summary>
        NotReceived,
        NotStored,
    }

    public long DownloadedBytes { get; private set; }

    public void Abort() => mAbort.Cancel();

    /// <summary>Called once a frame: so many seconds without a byte end the transfer.</summary>
    public void WatchForStall(float seconds, float longestStall)
    {
        mStallTime = DownloadedBytes == mWatchedBytes ? mStallTime + seconds : 0;
        mWatchedBytes = DownloadedBytes;
        if (mStallTime >= longestStall)
            Abort();
    }

    public async Task<Outcome> Run(HttpClient http)
    {
        bool isStoring = true;
        try
        {
            using var handler = openHandler();
            isStoring = false;
            using var request = new HttpRequestMessage(HttpMethod.Get, url) { Headers = { { PriorityHeader, LowestPriority } } };
            using var answer = await http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, mAbort.Token)
                .ConfigureAwait(false);
            await using var stream = await answer
                .EnsureSuccessStatusCode()
                .Content.ReadAsStreamAsync(mAbort.Token)
                .ConfigureAwait(false);
            var buffer = new byte[BufferSize];
            while (await stream.ReadAsync(buffer, mAbort.Token).ConfigureAwait(false) is > 0 and var count)
            {
                isStoring = true;
                handler.ReceiveData(buffer.AsSpan(0, count));
                isStoring = false;
                DownloadedBytes += count;
            }
            isStoring = true;
            handler.CompleteContent();
            return Outcome.Done;
        }
        catch (Exception error)
        {
            return isStoring && error is not InvalidDataException ? Outcome.NotStored : Outcome.NotReceived;
        }
    }
}
