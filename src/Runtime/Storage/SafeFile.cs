namespace Vantrel.Runtime;

/// <summary>
/// A file that is always whole: a crash during a save leaves the new content or the one before, never a part.
/// </summary>
public sealed class SafeFile(IFiles files, string path)
{
    private string Previous => path + ".previous";
    private string Coming => path + ".new";

    public string Path => path;

    /// <summary>True when there is something to load, be it damaged.</summary>
    public bool Exists => files.Exists(path) || files.Exists(Previous);

    public void Save(ReadOnlySpan<byte> data)
    {
        files.Write(Coming, data);
        if (files.Exists(path)) files.Move(path, Previous);
        files.Move(Coming, path);
    }

    /// <summary>
    /// The newest content that can be read and that the parser accepts; default when nothing was ever saved.
    /// When content exists and none of it is good, the error of the newest one is thrown.
    /// </summary>
    public T? Load<T>(Func<byte[], T> parse)
    {
        Exception? first = null;
        foreach (var candidate in new[] { path, Previous })
        {
            if (!files.Exists(candidate)) continue;
            try
            {
                return parse(files.Read(candidate));
            }
            catch (Exception error)
            {
                first ??= error;
            }
        }
        return first == null ? default : throw new InvalidDataException($"{path} cannot be read: {first.Message}", first);
    }
}
