using System.Collections;
using System.Text;
using System.Text.Json;
using ErrorCode = GameEngine.Resource.AssetBundleManager.ErrorCode;

namespace Vantrel.Download;

/// <summary>One file of a download list.</summary>
public abstract class DownloadData(string name, long size)
{
    public string name { get; } = name;
    public long size { get; } = size;

    /// <summary>Its latest attempt.</summary>
    public FileTransfer? webRequest { get; internal set; }

    /// <summary>Called on any thread. None for a file that the game knows nothing of.</summary>
    protected internal abstract FileTransfer? CreateTransfer();
}

/// <summary>What a list on the server names, what of it this device lacks, and how far fetching that has come.</summary>
public sealed class DownloadList
{
    private const int Attempts = 3;

    private readonly List<DownloadData> mMissing = [];
    private readonly Lock mLock = new();
    private DownloadData?[] mAtWork = [];
    private int mDownloadIdx;
    private ErrorCode mDownloadAllResult;
    private bool mIsStopped;

    public long assetTotalSize => assetDoneSize + totalSize;
    public long assetTotalCount => assetDoneCount + totalCount;

    // What was on the device when the list was read.
    public long assetDoneSize { get; private set; }
    public long assetDoneCount { get; private set; }

    // What was missing then.
    public long totalSize { get; private set; }
    public long totalCount => mMissing.Count;

    // What has come since.
    public long doneSize { get; private set; }
    public long doneCount { get; private set; }

    /// <summary>Fetches a list's file. The callback gets none when that does not come or cannot be read.</summary>
    public static IEnumerator Read<TJson>(string url, Func<TJson, DownloadList?> make, Action<DownloadList?> onRead)
    {
        using var transfer = new Transfer(HttpMethod.Get, url);
        yield return Net.HttpRequest.ProcessRequest(transfer);
        onRead(
            transfer is { Error: null, Status: >= 200 and < 300 } && JsonHelper.TryRead<TJson>(transfer.Received) is { } json
                ? make(json)
                : null
        );
    }

    public void Add(DownloadData file, bool isOnDevice)
    {
        if (isOnDevice)
        {
            assetDoneSize += file.size;
            assetDoneCount++;
            return;
        }
        totalSize += file.size;
        mMissing.Add(file);
    }

    /// <summary>Fetches what is missing, and ends at the first file that fails three times.</summary>
    /// <param name="onDownloading">Hears once a frame of the file that the first worker has.</param>
    public IEnumerator Download(int workerMax, Action<DownloadData>? onDownloading, Action<ErrorCode> onFinished)
    {
        var http = App.Network.For(new Uri(HostConfig.Instance.ResourceDomain));
        mAtWork = new DownloadData?[workerMax];
        var workers = Task.WhenAll([.. Enumerable.Range(0, workerMax).Select(worker => DownloadWorker(worker, http))]);
        while (true)
        {
            bool isOver = workers.IsCompleted;
            foreach (var file in mAtWork)
                file?.webRequest?.WatchForStall(App.Clock.Delta, GameConfig.AssetDownLoadTimeOutSeconds);
            if (mAtWork[0] is { } shown)
                onDownloading?.Invoke(shown);
            if (isOver || mDownloadAllResult != ErrorCode.NoError)
                break;
            yield return null;
        }
        Stop();
        onFinished(mDownloadAllResult);
    }

    public void Stop()
    {
        lock (mLock)
            mIsStopped = true;
        foreach (var file in mAtWork)
            file?.webRequest?.Abort();
    }

    // Most files are tiny, so a worker goes from one to the next without waiting for a frame.
    private async Task DownloadWorker(int worker, HttpClient http)
    {
        while (TakeNext() is { } file)
        {
            mAtWork[worker] = file;
            var result = ErrorCode.Unknown;
            for (int attempt = 0; attempt < Attempts && result != ErrorCode.NoError && Begin(file) is { } transfer; attempt++)
                result = CodeOf(await transfer.Run(http).ConfigureAwait(false));
            Book(file, result);
        }
    }

    private static ErrorCode CodeOf(FileTransfer.Outcome outcome) =>
        outcome switch
        {
            FileTransfer.Outcome.Done => ErrorCode.NoError,
            FileTransfer.Outcome.NotStored => ErrorCode.StorageError,
            _ => ErrorCode.CommError,
        };

    private DownloadData? TakeNext()
    {
        lock (mLock)
            return mIsStopped ? null : mMissing.ElementAtOrDefault(mDownloadIdx++);
    }

    private FileTransfer? Begin(DownloadData file)
    {
        lock (mLock)
        {
            if (mIsStopped)
                return null;
            file.webRequest = file.CreateTransfer();
            return file.webRequest;
        }
    }

    private void Book(DownloadData file, ErrorCode result)
    {
        lock (mLock)
        {
            if (result == ErrorCode.NoError)
            {
                doneSize += file.size;
                doneCount++;
            }
            else if (!mIsStopped)
            {
                mDownloadAllResult = result;
                mIsStopped = true;
            }
        }
    }
}

/// <summary>Reads JSON that comes from outside.</summary>
public static class JsonHelper
{
    /// <summary>None for a text that is no such JSON.</summary>
    public static T? TryRead<T>(ReadOnlySpan<byte> json)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json);
        }
        catch (JsonException)
        {
            return default;
        }
    }

    /// <summary>Reads a list, which other readers of JSON want to find in an object.</summary>
    public static List<T>? ListFromJson<T>(string json) =>
        TryRead<Wrapper<T>>(Encoding.UTF8.GetBytes($$"""{ "list": {{json}}}"""))?.list;

    /// <summary>The object around such a list.</summary>
    public sealed class Wrapper<T>
    {
        public List<T> list { get; set; } = [];
    }
}
