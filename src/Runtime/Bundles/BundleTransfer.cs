using System.Diagnostics;

namespace Vantrel.Runtime;

/// <summary>
/// The way of one bundle into the game: from the cache, else from the server. It needs no frames to get on, so that
/// a caller may also block until it ends.
/// </summary>
public sealed class BundleTransfer
{
    private static readonly TimeSpan sLongestSilence = TimeSpan.FromSeconds(30);
    private const int ChunkSize = 64 * 1024;

    /// <summary>
    /// After so long a frame waits for no further bundle. One alone is mostly read in less, and so is there at once.
    /// </summary>
    private static readonly TimeSpan sPatience = TimeSpan.FromMilliseconds(2);

    private static readonly PerGame<(int Frame, TimeSpan Time)> sWaited = new();

    private readonly CancellationTokenSource mSilence = new(Timeout.InfiniteTimeSpan, GameRuntime.Current.Platform.Time);
    private readonly ContentMemo? mMemo = GameRuntime.Current.Platform.Memo;
    private readonly string mName;
    private readonly string mUrl;
    private AssetBundle? mBundle;
    private bool mIsMounted;
    private bool mIsReceiving;

    /// <summary>Starts the transfer. What has a hash is checked against it and kept in the cache.</summary>
    public BundleTransfer(string name, string url, string? hash = null)
    {
        mName = name;
        mUrl = url;
        Work = Start(App.Network.For(new Uri(url)), hash, App.Bundles);
    }

    /// <summary>Ends with the transfer, however that went.</summary>
    public Task Work { get; }

    public bool IsDone => Work.IsCompleted;

    /// <summary>The status of the server's answer, 0 without one.</summary>
    public int ResponseCode { get; private set; }

    /// <summary>Whether the server could not be reached, or fell silent.</summary>
    public bool IsNetworkError { get; private set; }

    /// <summary>Why there is no bundle, or why one that is there could not be kept in the cache.</summary>
    public string? Error { get; private set; }

    public long DownloadedBytes { get; private set; }

    /// <summary>The bundle, once the transfer is done; none if it did not come whole.</summary>
    public AssetBundle? Bundle
    {
        get
        {
            if (!IsDone)
                return null;
            if (!mIsMounted)
                Mount();
            return mBundle;
        }
    }

    private void Mount()
    {
        mIsMounted = true;
        try
        {
            mBundle?.Mount();
        }
        catch (ContentException error)
        {
            mBundle = null;
            Error = error.Message;
        }
    }

    /// <summary>To read a large bundle from the cache would hold up a frame that somebody sees.</summary>
    private Task Start(HttpClient http, string? hash, BundleCache cache)
    {
        bool isSeen = GameRuntime.Current.Platform.LoadingPerFrame != null && !App.Screen.IsCovered;
        if (!isSeen || hash == null || !cache.Holds(hash))
            return Run(http, hash, cache);
        var work = Task.Run(() => Run(http, hash, cache));
        var waited = sWaited.Value.Frame == App.Clock.Frame ? sWaited.Value.Time : TimeSpan.Zero;
        if (waited < sPatience)
        {
            long began = Stopwatch.GetTimestamp();
            // Waits count whole milliseconds: the rest of two would mostly be none.
            Task.WaitAny([work], sPatience);
            sWaited.Value = (App.Clock.Frame, waited + Stopwatch.GetElapsedTime(began));
        }
        return work;
    }

    private async Task Run(HttpClient http, string? hash, BundleCache cache)
    {
        try
        {
            if (hash != null && cache.Read(hash) is { } kept)
            {
                mBundle = AssetBundle.Open(mName, kept, mMemo);
                return;
            }
            byte[] data = await Download(http).ConfigureAwait(false);
            if (hash != null && ContentHash.Of(data) != hash)
                throw new InvalidDataException($"The bundle {mName} arrived damaged.");
            mBundle = AssetBundle.Open(mName, data, mMemo);
            if (hash != null)
                cache.Store(hash, data);
        }
        catch (Exception error)
        {
            Error = error.Message;
            IsNetworkError = mIsReceiving && error is not (InvalidDataException or HttpRequestException { StatusCode: not null });
        }
        finally
        {
            mSilence.Dispose();
        }
    }

    private async Task<byte[]> Download(HttpClient http)
    {
        mIsReceiving = true;
        mSilence.CancelAfter(sLongestSilence);
        using var answer = await http.GetAsync(mUrl, HttpCompletionOption.ResponseHeadersRead, mSilence.Token)
            .ConfigureAwait(false);
        ResponseCode = (int)answer.StatusCode;
        answer.EnsureSuccessStatusCode();
        using var received = new MemoryStream();
        await using var stream = await answer.Content.ReadAsStreamAsync(mSilence.Token).ConfigureAwait(false);
        var chunk = new byte[ChunkSize];
        while (true)
        {
            int count = await stream.ReadAsync(chunk, mSilence.Token).ConfigureAwait(false);
            if (count == 0)
                break;
            if (received.Length + count > AssetBundle.LargestSize)
                throw new InvalidDataException($"The bundle {mName} is too large.");
            received.Write(chunk, 0, count);
            DownloadedBytes += count;
            mSilence.CancelAfter(sLongestSilence);
        }
        mIsReceiving = false;
        return received.ToArray();
    }
}
