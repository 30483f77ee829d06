/*
 * Keeps each file as a byte array under its exact path; folders exist only as the beginnings of
 * paths. Read, Write, Move and Delete call Before first, so a throw from it leaves the files as
 * they were.
 */
using System.Collections.Concurrent;

namespace Vantrel.Runtime;

/// <summary>Files that end with their game, and that fail when a test asks for it. Any thread may use them.</summary>
public sealed class MemoryFiles : IFiles
{
    private readonly ConcurrentDictionary<string, byte[]> mFiles = new(StringComparer.Ordinal);

    /// <summary>Called before each access with "read", "write", "move" or "delete" and the path; may throw.</summary>
    public Action<string, string> Before { get; set; } = (_, _) => { };

    public bool Exists(string path) => mFiles.ContainsKey(path);

    public byte[] Read(string path)
    {
        Before("read", path);
        // A copy, so that a caller who changes the array does not change the stored file.
        return mFiles.TryGetValue(path, out var data)
            ? (byte[])data.Clone()
            : throw new FileNotFoundException($"No file {path}", path);
    }

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        Before("write", path);
        mFiles[path] = data.ToArray();
    }

    public Stream Create(string path)
    {
        // The file exists at once, empty, and Before can refuse it here. Closing the stream stores
        // the content without asking Before again.
        Write(path, []);
        return new Growing(data => mFiles[path] = data);
    }

    public long? Length(string path) => mFiles.GetValueOrDefault(path)?.Length;

    public void Move(string from, string to)
    {
        Before("move", from);
        if (!mFiles.TryRemove(from, out var data))
            throw new FileNotFoundException($"No file {from}", from);
        mFiles[to] = data;
    }

    public void Delete(string path)
    {
        Before("delete", path);
        mFiles.TryRemove(path, out _);
    }

    /// <summary>
    /// The slash keeps neighbours out: "a/b" and "a/b/" both find "a/b/c", but not "a/bc".
    /// </summary>
    public IReadOnlyList<string> List(string folder) =>
        [
            .. mFiles
                .Keys.Where(path => path.StartsWith(folder.TrimEnd('/') + "/", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal),
        ];

    private sealed class Growing(Action<byte[]> keep) : MemoryStream
    {
        protected override void Dispose(bool disposing)
        {
            // False once the stream is closed, so a second Dispose cannot put old content over
            // what was written since.
            if (CanWrite)
                keep(ToArray());
            base.Dispose(disposing);
        }
    }
}
