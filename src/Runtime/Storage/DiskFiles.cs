/*
 * Carries out file access on the real disk. Write goes through Create, which makes the parent
 * folder first and applies the owner-only options, so both ways of making a file get the same
 * permissions.
 */
namespace Vantrel.Runtime;

/// <summary>The files of this machine. Those that it makes can be read by their owner only.</summary>
public sealed class DiskFiles : IFiles
{
    /// <summary>Makes a folder that only its owner can enter; one that is there stays as it is.</summary>
    public static void MakeFolder(string path)
    {
        // A Unix mode is not supported on Windows and would throw there.
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(path);
        else
            Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    public bool Exists(string path) => File.Exists(path);

    public byte[] Read(string path) => File.ReadAllBytes(path);

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        using var file = (FileStream)Create(path);
        file.Write(data);
        // Asks the system to empty its own buffers too; closing the stream alone would not put the
        // data on the disk.
        file.Flush(flushToDisk: true);
    }

    public Stream Create(string path)
    {
        // A bare file name has an empty folder part, and there is nothing to make.
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder)
            MakeFolder(folder);
        return new FileStream(path, OwnerOnly());
    }

    public long? Length(string path) => new FileInfo(path) is { Exists: true } file ? file.Length : null;

    public void Move(string from, string to) => File.Move(from, to, overwrite: true);

    public void Delete(string path) => File.Delete(path);

    public IReadOnlyList<string> List(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, "*", SearchOption.AllDirectories) : [];

    private static FileStreamOptions OwnerOnly()
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Create,
            Access = FileAccess.Write,
            Share = FileShare.Read,
        };
        // The mode counts only when the file is created; one that is overwritten keeps its
        // permissions.
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
