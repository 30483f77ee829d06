/*
 * Decides at start which file the server goes on from, and keeps a second copy to fall back on.
 * Open checks the stamp, the log and the rows of the store. One that cannot be read, or is worse
 * than a whole copy, is moved aside by Replace, which puts the copy in its place and opens again.
 * Copy fills a new file and renames it over the old copy only once its rows are whole.
 */
using System.Globalization;

namespace Vantrel.Server.Storage;

/// <summary>The store's file with its second copy. The server goes on from the better of them.</summary>
internal sealed class StoreFile(string path, Action<string> log)
{
    /// <summary>
    /// Set when Copy fails, so that NeedsCopy asks again even if the store has not changed since.
    /// </summary>
    private bool mHasFailed;

    private string? Folder => Path.GetDirectoryName(path);
    private string Log => path + "-wal";
    private string Previous => path + ".previous";
    private string Coming => path + ".new";

    /// <summary>Anything is left of it. A first start that was cut off leaves an empty file.</summary>
    public bool Exists => new FileInfo(path) is { Exists: true, Length: > 0 } || File.Exists(Log) || File.Exists(Previous);

    public Database Open()
    {
        if (!Exists)
            return new Database(path);
        var (store, isWhole, isLogStrange) = OpenOwn();
        if (store == null)
            return Replace(File.Exists(path) ? "was damaged" : "was gone");
        // If the copy has no stamp, the comparison with null is false and the store does not count
        // as older.
        bool isOlder = store.Stamp.Number < Stamp.Of(Previous)?.Number;
        // A copy that is not whole is no gain: then the store goes on, even with damaged rows.
        if ((isOlder || !isWhole) && HasWholeCopy())
        {
            store.Abandon();
            return Replace(isWhole ? "was older than its copy" : "was damaged");
        }
        bool needsLog = store.Stamp.NeedsLog;
        bool hadLog = store.Merge();
        if (isLogStrange || (needsLog && !hadLog))
            log($"The players' store in {Folder} goes on without its log, which was lost or damaged. A minute may be missing.");
        return store;
    }

    public bool NeedsCopy(Database store) => mHasFailed || store.HasChanged || !File.Exists(Previous);

    /// <summary>Rows that are not whole leave the copy as it is.</summary>
    public void Copy(Database store, IReadOnlyList<(string Kind, string Id, string Json)> rows)
    {
        mHasFailed = false;
        try
        {
            store.Merge();
            File.Delete(Coming);
            // The block ends before the rename, so the new file is closed by then.
            using (var copy = new Database(Coming, isCopy: true))
            {
                copy.Fill(rows, store.Stamp.NumberOfCopy);
                if (!copy.HasWholeRows())
                    return;
            }
            File.Move(Coming, Previous, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            mHasFailed = true;
            log($"Server: the store has no fresh copy: {error.Message}");
        }
    }

    private (Database? Store, bool IsWhole, bool IsLogStrange) OpenOwn()
    {
        // Nothing is left of an empty file, and SQLite would delete its log.
        if (Stamp.Of(path) is not { } stamp)
            return default;
        Database? store = null;
        try
        {
            store = new Database(path);
            // The stamp was taken before SQLite opened the file with its log. If the two do not
            // fit, the log is set aside and the file opened again without it.
            bool isLogStrange = !store.Stamp.GoesOnFrom(stamp);
            if (isLogStrange)
            {
                store.Abandon();
                File.Move(Log, NameAside() + "-wal");
                store = new Database(path);
            }
            return (store, store.HasWholeRows(), isLogStrange);
        }
        catch (StoreDamage)
        {
            store?.Abandon();
            return default;
        }
    }

    private bool HasWholeCopy()
    {
        if (!File.Exists(Previous))
            return false;
        try
        {
            using var copy = new Database(Previous, isCopy: true);
            return copy.HasWholeRows();
        }
        catch (StoreDamage)
        {
            return false;
        }
    }

    private Database Replace(string found)
    {
        string aside = NameAside();
        if (new FileInfo(Log) is { Exists: true, Length: 0 })
            File.Delete(Log);
        if (File.Exists(path))
            found += $", and lies there as {Path.GetFileName(aside)}";
        // What follows the path is empty for the store and "-wal" for its log, so the two still
        // match under the new name.
        foreach (string file in new[] { path, Log }.Where(File.Exists))
            File.Move(file, aside + file[path.Length..]);
        string goesOn = "There was no second copy, so all players begin anew";
        if (File.Exists(Previous))
        {
            goesOn = $"The game goes on from its copy of {File.GetLastWriteTime(Previous):yyyy-MM-dd HH:mm}";
            File.Move(Previous, path);
        }
        log($"The players' store in {Folder} {found}. {goesOn}.");
        // The copy is used up by now, so this ends: if it fails too, the next round finds no file
        // at all and starts a new store.
        return Open();
    }

    private string NameAside() =>
        $"{path}.damaged-{DateTime.Now.ToString("yyyyMMdd-HHmmss-fffffff", CultureInfo.InvariantCulture)}";
}
