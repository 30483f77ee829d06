using System.Collections;
using Vantrel.Media;
using ErrorCode = GameEngine.Resource.AssetBundleManager.ErrorCode;

namespace Vantrel.Download;

/// <summary>
/// Brings sounds and movies to this device, one after the other. A file of the listed length counts as being there.
/// </summary>
public class CriAssetDownloader : Component
{
    public const string CriDirectoryName = "cri";

    private static readonly PerGame<CriAssetDownloader?> sInstance = new();

    public static CriAssetDownloader Instance =>
        sInstance.Value ?? throw new InvalidOperationException("The root scene has no downloader for sounds.");

    private Action<DownloadData>? mOnDownloadingCallback;
    private Action<ErrorCode>? mOnAllDownloadedCallback;

    /// <summary>The list of the last download; a question about a size has its own.</summary>
    public DownloadList Downloads { get; private set; } = new();

    public static string GetUrlBase() => $"{HostConfig.Instance.ResourceDomain}/Android/{CriDirectoryName}/";

    /// <summary>Tells the bytes that are still to be fetched, or -1 without a list.</summary>
    public IEnumerator GetDownloadSizeAsync(string downloadListName, Action<long> sizeCallback) =>
        ReadList(downloadListName, list => sizeCallback(list?.totalSize ?? -1));

    /// <summary>Whoever listened to the last download hears of this one too, unless others take his place.</summary>
    public IEnumerator StartDownloadCriAsset(
        string downloadListName,
        Action<ErrorCode>? allDownloadedCallback = null,
        Action<DownloadData>? downloadingCallback = null
    )
    {
        SetAllDownloadedCallback(allDownloadedCallback ?? mOnAllDownloadedCallback);
        SetDownloadingCallback(downloadingCallback ?? mOnDownloadingCallback);
        DownloadList? read = null;
        yield return ReadList(downloadListName, list => read = list);
        if (read == null)
            mOnAllDownloadedCallback?.Invoke(ErrorCode.CommError);
        else
        {
            Downloads = read;
            yield return read.Download(
                workerMax: 1,
                file => mOnDownloadingCallback?.Invoke(file),
                result => mOnAllDownloadedCallback?.Invoke(result)
            );
        }
    }

    public void SetDownloadingCallback(Action<DownloadData>? callback) => mOnDownloadingCallback = callback;

    public void SetAllDownloadedCallback(Action<ErrorCode>? callback) => mOnAllDownloadedCallback = callback;

    protected override void Wake() => sInstance.Value ??= this;

    private static IEnumerator ReadList(string name, Action<DownloadList?> onRead) =>
        DownloadList.Read<SerializableJsonData>(GetUrlBase() + name, MakeDownloadList, onRead);

    private static DownloadList? MakeDownloadList(SerializableJsonData json)
    {
        if (json is not { AssetPaths: { } paths, Sizes: { } sizes } || paths.Length != sizes.Length)
            return null;
        var list = new DownloadList();
        foreach (var (path, size) in paths.Zip(sizes))
        {
            if (path == null || !StaysBelow(path) || size is < 0 or > int.MaxValue)
                return null;
            string target = Path.Combine(SoundManager.CriPersistentDataPath, path);
            list.Add(new DownloadCriAssetData(path, size, GetUrlBase(), target, App.Files), App.Files.Length(target) == size);
        }
        return list;
    }

    private static bool StaysBelow(string path) =>
        path.Split('/').All(part => part.Trim('.', ' ') != "" && !part.Any(sign => sign is '\\' or ':' || char.IsControl(sign)));

    /// <summary>The file of a download list: the same place in both arrays tells of one file.</summary>
    public sealed record SerializableJsonData(string?[]? AssetPaths, long[]? Sizes);

    private sealed class DownloadCriAssetData(string name, long size, string urlBase, string target, IFiles files)
        : DownloadData(name, size)
    {
        protected internal override FileTransfer CreateTransfer() =>
            new(urlBase + string.Join('/', name.Split('/').Select(Uri.EscapeDataString)), OpenHandler);

        private FileStreamDownloadHandler OpenHandler()
        {
            var handler = new FileStreamDownloadHandler(files, target);
            handler.ReceiveContentLength(size);
            return handler;
        }
    }
}
