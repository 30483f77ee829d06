namespace Vantrel.Runtime.Clips;

/// <summary>
/// The clip libraries in a folder and the folders below it. A library goes by its file's name, wherever that lies.
/// </summary>
public sealed class ClipFiles
{
    private readonly SortedDictionary<string, string> mPaths = new(StringComparer.Ordinal);

    public ClipFiles(string folder)
    {
        foreach (string path in Directory.EnumerateFiles(folder, "*.mcl", SearchOption.AllDirectories))
        {
            string name = Path.GetFileNameWithoutExtension(path);
            if (!mPaths.TryAdd(name, path))
                throw new ContentException(path, 1, $"{mPaths[name]} has this name already.");
        }
    }

    /// <summary>Those that lie beside the program.</summary>
    public static ClipFiles Installed => field ??= new(Path.Combine(AppContext.BaseDirectory, "content"));

    public IEnumerable<string> Names => mPaths.Keys;

    public DateTime LastChange => mPaths.Values.Select(File.GetLastWriteTimeUtc).DefaultIfEmpty().Max();

    public string? PathOf(string name) => mPaths.GetValueOrDefault(name);

    public string? Read(string name) => PathOf(name) is { } path ? File.ReadAllText(path) : null;
}
