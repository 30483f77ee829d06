using System.Collections;
using Vantrel.Download;

namespace GameEngine.Resource;

// Bringing bundles to this device before they are needed.
public partial class AssetBundleManager
{
    /// <summary>The list of the last download; a question about a size has its own.</summary>
    public DownloadList Downloads { get; private set; } = new();

    /// <summary>Tells the bytes that are still to be fetched, or -1 without a list.</summary>
    public IEnumerator GetDownloadSizeAsync(string downloadListName, Action<long> sizeCallback) =>
        MakeDownloadListAsync(downloadListName, list => sizeCallback(list?.totalSize ?? -1));

    public IEnumerator StartDownloadAssetBundles(
        string downloadListName,
        Action<ErrorCode> onAllDownloadedCallback,
        Action<DownloadData>? onDownloadingCallback,
        int workerMax
    )
    {
        DownloadList? read = null;
        yield return MakeDownloadListAsync(downloadListName, list => read = list);
        if (read == null)
            onAllDownloadedCallback(ErrorCode.CommError);
        else
        {
            Downloads = read;
            yield return read.Download(workerMax, onDownloadingCallback, onAllDownloadedCallback);
        }
    }

    public void StopDownloadWorkers() => Downloads.Stop();

    private IEnumerator MakeDownloadListAsync(string downloadListName, Action<DownloadList?> callback)
    {
        while (!IsAvailable)
            yield return null;
        // The number keeps every cache on the way from answering.
        yield return DownloadList.Read<SerializableJsonData>(
            $"{BundleUrlBase}{downloadListName}?{Guid.NewGuid()}",
            MakeDownloadList,
            callback
        );
    }

    private DownloadList? MakeDownloadList(SerializableJsonData json)
    {
        if (
            json is not { Names: { } names, Crcs: { } crcs, Hashes: { } hashes, Sizes: { } sizes }
            || names.Length != hashes.Length
            || crcs.Length != hashes.Length
            || sizes.Length != hashes.Length
        )
            return null;
        var list = new DownloadList();
        string urlBase = BundleUrlBase;
        foreach (var (name, hash, size) in names.Zip(hashes, sizes))
        {
            if (name == null || hash == null || !ContentHash.IsValid(hash) || size is < 0 or > AssetBundle.LargestSize)
                return null;
            var download = HashOf(name) == null ? null : DownloadAssetBundleRecursivelyAsync($"{urlBase}{name}?{hash}", hash);
            list.Add(new DownloadAssetBundleData(name, size, download), App.Bundles.Holds(hash));
        }
        return list;
    }

    /// <summary>How one bundle comes to this device; every call is a new attempt, on any thread.</summary>
    private static Func<FileTransfer> DownloadAssetBundleRecursivelyAsync(string url, string hash)
    {
        var cache = App.Bundles;
        return () => new FileTransfer(url, () => cache.Receive(hash));
    }

    /// <summary>The file of a download list: the same place in each array tells of one bundle.</summary>
    public sealed record SerializableJsonData(string?[]? Names, uint[]? Crcs, string?[]? Hashes, long[]? Sizes);

    /// <param name="download">None for a bundle that the manifest does not name.</param>
    private sealed class DownloadAssetBundleData(string name, long size, Func<FileTransfer>? download) : DownloadData(name, size)
    {
        protected internal override FileTransfer? CreateTransfer() => download?.Invoke();
    }
}
