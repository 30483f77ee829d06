namespace Vantrel.Runtime;

/// <summary>Keeps downloaded bundles on the disk, each under the hash of its bytes.</summary>
public sealed class BundleCache(IFiles files, string folder)
{
    public string Folder => folder;

    public bool Holds(string hash) => files.Exists(PathOf(hash));

    /// <summary>The bytes as they were stored; a copy that has been damaged since is thrown away.</summary>
    public byte[]? Read(string hash)
    {
        string path = PathOf(hash);
        if (!files.Exists(path))
            return null;
        byte[] data = files.Read(path);
        if (ContentHash.Of(data) == hash)
            return data;
        files.Delete(path);
        return null;
    }

    /// <summary>Keeps bytes that have been checked against their hash.</summary>
    public void Store(string hash, ReadOnlySpan<byte> data)
    {
        // Two transfers may bring the same bytes at once.
        string coming = $"{PathOf(hash)}.{Environment.CurrentManagedThreadId}";
        files.Write(coming, data);
        files.Move(coming, PathOf(hash));
    }

    /// <summary>Takes a bundle from a transfer, and keeps it if it is the one with this hash.</summary>
    public IDownloadHandler Receive(string hash) => new Arrival(this, hash);

    private string PathOf(string hash) =>
        ContentHash.IsValid(hash) ? Path.Combine(folder, hash) : throw new ArgumentException($"{hash} is no hash.");

    private sealed class Arrival(BundleCache cache, string hash) : MemoryStream, IDownloadHandler
    {
        public void ReceiveData(ReadOnlySpan<byte> data)
        {
            if (Length + data.Length > AssetBundle.LargestSize)
                throw new InvalidDataException("The bundle is too large.");
            Write(data);
        }

        public void CompleteContent()
        {
            byte[] data = ToArray();
            if (ContentHash.Of(data) != hash)
                throw new InvalidDataException("The bundle arrived damaged.");
            cache.Store(hash, data);
        }
    }
}
