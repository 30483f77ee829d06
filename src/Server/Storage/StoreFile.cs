using System.Globalization;

namespace Vantrel.Server.Accounts;

/// <summary>The store's file with its second copy, from which the server goes on when the first is damaged.</summary>
internal sealed class StoreFile(string path, Action<string> log)
{
    // What SQLite has not yet written into the file itself lies beside it.
    private static readonly string[] sParts = ["", "-wal", "-shm"];

    private string Previous => path + ".previous";
    private string Coming => path + ".new";

    public Database Open()
    {
        while (true)
        {
            bool hasPrevious = File.Exists(Previous);
            if (!hasPrevious || new FileInfo(path) is { Exists: true, Length: > 0 })
                try
                {
                    var database = new Database(path);
                    // Without a copy, a few damaged rows are the lesser loss.
                    if (database.HasWholeRows() || !hasPrevious)
                        return database;
                    database.Dispose();
                }
                catch (StoreDamage) { }
            ReplaceBy(hasPrevious ? Previous : null);
        }
    }

    /// <summary>Takes some milliseconds. A store that is not whole leaves the copy as it is.</summary>
    public void Copy(Database database)
    {
        try
        {
            if (!database.HasWholeRows())
                return;
            File.Delete(Coming);
            database.CopyTo(Coming);
            File.Move(Coming, Previous, overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            log($"Server: the store has no fresh copy: {error.Message}");
        }
    }

    private void ReplaceBy(string? copy)
    {
        string name =
                $"{Path.GetFileName(path)}.damaged-{DateTime.Now.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture)}",
            folder = Path.GetDirectoryName(path)!;
        string found = File.Exists(path) ? $"was damaged, and lies there as {name}" : "was gone";
        foreach (string part in sParts.Where(part => File.Exists(path + part)))
            File.Move(path + part, Path.Combine(folder, name + part));
        string goesOn = "There was no second copy, so all players begin anew";
        if (copy != null)
        {
            goesOn = $"The game goes on from its copy of {File.GetLastWriteTime(copy):yyyy-MM-dd HH:mm}";
            File.Move(copy, path);
        }
        log($"The players' store in {folder} {found}. {goesOn}.");
    }
}
