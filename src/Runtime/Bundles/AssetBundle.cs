using System.IO.Compression;
using System.Text;

namespace Vantrel.Runtime;

/// <summary>Assets that come over the network together. What was taken out of a bundle lives on without it.</summary>
public sealed class AssetBundle
{
    /// <summary>No bundle of ours comes near this; a damaged one may claim anything.</summary>
    public const long LargestSize = 64 * 1024 * 1024;

    private readonly Dictionary<string, TextAsset> mFiles = [];
    private readonly ILookup<string, string> mPaths;
    private readonly ContentPack mContent;
    private ContentLibrary? mLibrary;

    private AssetBundle(string name, ZipArchive archive, ContentMemo? memo)
    {
        Name = name;
        if (archive.Entries.Sum(entry => entry.Length) > LargestSize)
            throw new InvalidDataException("It is too large.");
        string content = "{}";
        foreach (var entry in archive.Entries)
        {
            var bytes = new byte[entry.Length];
            using (var stream = entry.Open())
                stream.ReadExactly(bytes);
            if (entry.Name.EndsWith(".json", StringComparison.Ordinal))
                content = Encoding.UTF8.GetString(bytes);
            else
                mFiles[entry.Name] = new TextAsset(bytes);
        }
        mContent = memo?.Parse(name, content) ?? ContentPack.Parse(name, content);
        mPaths = mContent.Paths.ToLookup(AssetName);
    }

    public string Name { get; }

    /// <summary>
    /// Reads an archive; any thread may do it. Fails with <see cref="InvalidDataException"/> when it is damaged.
    /// </summary>
    public static AssetBundle Open(string name, byte[] archive, ContentMemo? memo = null)
    {
        try
        {
            using var zip = new ZipArchive(new MemoryStream(archive));
            return new AssetBundle(name, zip, memo);
        }
        catch (Exception error) when (error is InvalidDataException or EndOfStreamException or ContentException)
        {
            throw new InvalidDataException($"The bundle {name} is damaged: {error.Message}", error);
        }
    }

    /// <summary>The name that an asset has in its bundle: the last part of its path.</summary>
    public static string AssetName(string path) => path[(path.LastIndexOf('/') + 1)..];

    /// <summary>The asset of a class and name, or none.</summary>
    public T? Load<T>(string name)
        where T : class => (T?)Find(name, typeof(T));

    /// <summary>Where the content of this name stands.</summary>
    public IEnumerable<string> PathsOf(string name) => mPaths[name];

    /// <summary>Makes the assets known to the game that runs on this thread.</summary>
    internal void Mount()
    {
        mLibrary = App.Content;
        mLibrary.Mount(mContent);
    }

    /// <summary>Forgets the bundle; with its objects, also frees what was made from it.</summary>
    public void Unload(bool withObjects)
    {
        if (withObjects)
            mLibrary?.Remove(mContent);
        else
            mLibrary?.Unmount(mContent);
        mLibrary = null;
    }

    private object? Find(string name, Type type)
    {
        if (type == typeof(TextAsset) && mFiles.TryGetValue(name, out var file))
            return file;
        return mPaths[name].Select(path => mLibrary?.Find(path, type)).FirstOrDefault(found => found != null);
    }
}
