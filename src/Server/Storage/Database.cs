using Microsoft.Data.Sqlite;
using Vantrel.Runtime;

namespace Vantrel.Server.Accounts;

/// <summary>The server cannot read or write what it keeps.</summary>
internal class StoreFailure(string message, Exception? cause = null) : IOException(message, cause);

/// <summary>What lies on the disk is no store, or only a part of one.</summary>
internal sealed class StoreDamage(string message, Exception? cause = null) : StoreFailure(message, cause);

/// <summary>The store's file: one table of (kind, id, JSON), which this program has alone for as long as it is open.</summary>
internal sealed class Database : IDisposable
{
    private const int Busy = 5,
        Corrupt = 11,
        NoDatabase = 26;

    private readonly SqliteConnection mConnection;
    private readonly SqliteCommand mPut;
    private readonly SqliteCommand mDelete;

    public Database(string path)
    {
        MakeForOwnerOnly(path);
        var settings = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = 1,
        };
        mConnection = new SqliteConnection(settings.ToString());
        try
        {
            mConnection.Open();
            Execute("PRAGMA locking_mode = EXCLUSIVE");
            Execute("PRAGMA journal_mode = WAL");
            Execute("PRAGMA synchronous = FULL");
            Execute("CREATE TABLE IF NOT EXISTS things (kind TEXT, id TEXT, json TEXT NOT NULL, PRIMARY KEY (kind, id))");
            if (Ask("PRAGMA quick_check(1)") is not "ok" and var fault)
                throw new StoreDamage($"{Path.GetFileName(path)}: {fault}");
        }
        catch (SqliteException error)
        {
            mConnection.Dispose();
            throw error.SqliteErrorCode == Busy ? new StoreFailure($"another program is using {path}.") : Failure(error);
        }
        catch (StoreDamage)
        {
            mConnection.Dispose();
            throw;
        }
        mPut = Command("INSERT INTO things VALUES ($kind, $id, $json) ON CONFLICT DO UPDATE SET json = $json");
        mDelete = Command("DELETE FROM things WHERE kind = $kind AND id = $id");
    }

    public List<(string Kind, string Id, string Json)> Read()
    {
        try
        {
            using var command = Command("SELECT kind, id, json FROM things");
            using var reader = command.ExecuteReader();
            var rows = new List<(string, string, string)>();
            while (reader.Read())
                rows.Add((reader.GetString(0), reader.GetString(1), reader.GetString(2)));
            return rows;
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    /// <summary>Puts all of the rows on the disk or none. One without JSON is deleted.</summary>
    public void Write(IEnumerable<(string Kind, string Id, string? Json)> rows)
    {
        try
        {
            using var transaction = mConnection.BeginTransaction();
            foreach (var (kind, id, json) in rows)
            {
                var command = json == null ? mDelete : mPut;
                command.Transaction = transaction;
                command.Parameters.Clear();
                command.Parameters.AddWithValue("$kind", kind);
                command.Parameters.AddWithValue("$id", id);
                if (json != null)
                    command.Parameters.AddWithValue("$json", json);
                command.ExecuteNonQuery();
            }
            transaction.Commit();
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    /// <summary>The checks of SQLite do not see damage within a text.</summary>
    public bool HasWholeRows()
    {
        try
        {
            return Ask("SELECT count(*) FROM things WHERE NOT json_valid(json)") is 0L;
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    /// <summary>Makes a second store of a file that is not there yet.</summary>
    public void CopyTo(string path)
    {
        MakeForOwnerOnly(path);
        try
        {
            using (var command = Command("VACUUM INTO $path"))
            {
                command.Parameters.AddWithValue("$path", path);
                command.ExecuteNonQuery();
            }
            using var copy = new FileStream(path, FileMode.Open);
            copy.Flush(flushToDisk: true);
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    /// <summary>One statement only: the errors of further ones can go unreported.</summary>
    public void Execute(string sql)
    {
        using var command = Command(sql);
        command.ExecuteNonQuery();
    }

    public void Dispose() => mConnection.Dispose();

    private object? Ask(string sql)
    {
        using var command = Command(sql);
        return command.ExecuteScalar();
    }

    private SqliteCommand Command(string sql) => new(sql, mConnection);

    private StoreFailure Failure(SqliteException error)
    {
        string message = $"{Path.GetFileName(mConnection.DataSource)}: {error.Message}";
        return error.SqliteErrorCode is Corrupt or NoDatabase
            ? new StoreDamage(message, error)
            : new StoreFailure(message, error);
    }

    // SQLite would make it readable for everybody. Its log takes the rights of this file.
    private static void MakeForOwnerOnly(string path)
    {
        if (File.Exists(path))
            return;
        DiskFiles.MakeFolder(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate,
            Access = FileAccess.Write,
            Share = FileShare.ReadWrite,
        };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(path, options).Dispose();
    }
}
