using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Holds the folder of the saves for one running game, since two would overwrite each other's changes.</summary>
internal sealed class DataFolder : IDisposable
{
    public const string LockFile = "in-use";

    // The system lets go of it with the process, however that ends.
    private readonly FileStream mLock;

    public DataFolder(string path)
    {
        DiskFiles.MakeFolder(path);
        string file = Path.Combine(path, LockFile);
        try
        {
            mLock = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new FatalException(
                $"The game is running already with the data folder {path}. A second one needs --data FOLDER."
            );
        }
        // Here a folder that cannot be written says so; the server's store would only tell of a disk error.
        File.Create(file + ".new", 1, FileOptions.DeleteOnClose).Dispose();
    }

    public static string Default
    {
        get
        {
            string home = Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            );
            return Path.IsPathRooted(home)
                ? Path.Combine(home, "vantrel")
                : throw new UsageException("Without a home folder the game needs --data.");
        }
    }

    public void Dispose() => mLock.Dispose();
}
