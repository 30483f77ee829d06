using System.Data;
using Microsoft.Data.Sqlite;
using SQLitePCL;
using Vantrel.Runtime;

namespace Vantrel.Server.Storage;

/// <summary>The server cannot read or write what it keeps.</summary>
internal class StoreFailure(string message, Exception? cause = null) : IOException(message, cause);

/// <summary>What lies on the disk is no store, or only a part of one.</summary>
internal sealed class StoreDamage(string message, Exception? cause = null) : StoreFailure(message, cause);

/// <summary>
/// The store's file: one table of (kind, id, JSON), which this program has alone for as long as it is open. Changes wait in a log
/// beside it until they are merged.
/// </summary>
internal sealed class Database : IDisposable
{
    private const int Busy = 5;
    private const int Corrupt = 11;
    private const int NoDatabase = 26;
    private const int CutShort = 522;
    private const int MostInLog = 300;

    // Left to chance, so that no two stores come by the same numbers. Between two states there is room for that of a copy.
    private const int HighestStart = 1 << 28;
    private const int LongestStep = 500;

    private readonly Lock mLock = new();
    private readonly SqliteConnection mConnection;
    private readonly SqliteCommand mPut;
    private readonly SqliteCommand mDelete;
    private int mInLog;

    /// <param name="isCopy">Without a log: until a copy is whole, nobody needs it.</param>
    public Database(string path, bool isCopy = false)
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
            MergesAtEnd(false);
            Execute("PRAGMA locking_mode = EXCLUSIVE");
            Execute($"PRAGMA journal_mode = {(isCopy ? "OFF" : "WAL")}");
            Execute($"PRAGMA synchronous = {(isCopy ? "OFF" : "FULL")}");
            Execute("PRAGMA wal_autocheckpoint = 0");
            Execute("CREATE TABLE IF NOT EXISTS things (kind TEXT, id TEXT, json TEXT NOT NULL, PRIMARY KEY (kind, id))");
            Stamp = new(Convert.ToInt32(Ask("PRAGMA user_version")), Convert.ToInt32(Ask("PRAGMA application_id")));
        }
        catch (SqliteException error)
        {
            mConnection.Dispose();
            throw error.SqliteErrorCode == Busy ? new StoreFailure($"another program is using {path}.") : Failure(error);
        }
        mPut = Command("INSERT INTO things VALUES ($kind, $id, $json) ON CONFLICT DO UPDATE SET json = $json");
        mDelete = Command("DELETE FROM things WHERE kind = $kind AND id = $id");
    }

    public Stamp Stamp { get; private set; }

    /// <summary>Since it was opened or last merged.</summary>
    public bool HasChanged => mInLog > 0;

    /// <summary>Fills a new copy, which is of that number from then on.</summary>
    public void Fill(IEnumerable<(string Kind, string Id, string Json)> rows, int number)
    {
        Write(rows!);
        Mark(new(number, number));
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
        lock (mLock)
        {
            if (mInLog == MostInLog)
                Merge();
            mInLog++;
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
    }

    /// <summary>
    /// Brings the file up to date, so that it can do without its log, and begins another. Returns
    /// whether anything was in the log.
    /// </summary>
    public bool Merge()
    {
        lock (mLock)
        {
            bool hadLog = EmptyLog();
            Mark(new(Stamp.Number + 2 * Random.Shared.Next(1, LongestStep) + 1, After: Stamp.Number));
            mInLog = 0;
            return hadLog;
        }
    }

    /// <summary>Whether all texts are sound, which SQLite does not check. Throws if the file is not.</summary>
    public bool HasWholeRows()
    {
        try
        {
            return Ask("PRAGMA quick_check(1)") is "ok"
                ? Ask("SELECT count(*) FROM things WHERE NOT json_valid(json)") is 0L
                : throw new StoreDamage($"{Path.GetFileName(mConnection.DataSource)} is damaged.");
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

    /// <summary>Closes it and leaves file and log as they are.</summary>
    public void Abandon() => mConnection.Dispose();

    public void Dispose()
    {
        lock (mLock)
        {
            if (mConnection.State != ConnectionState.Open)
                return;
            try
            {
                if (Stamp.NeedsLog)
                {
                    EmptyLog();
                    Mark(new(Stamp.Number, Stamp.Number));
                }
            }
            catch (StoreFailure) { } // The next start reads the log.
            MergesAtEnd(true);
            mConnection.Dispose();
        }
    }

    private void MergesAtEnd(bool does) =>
        raw.sqlite3_db_config(mConnection.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, does ? 0 : 1, out _);

    private bool EmptyLog()
    {
        // Odd once a log is complete. An earlier part of it must not pass for one that belongs to the file.
        int number = Stamp.Number == 0 ? Random.Shared.Next(HighestStart) : Stamp.Number;
        Mark(Stamp with { Number = number | 1 });
        try
        {
            // The log keeps its pages until it is written to again, so it is never without any while the file needs it.
            using var command = Command("PRAGMA wal_checkpoint(RESTART)");
            using var reader = command.ExecuteReader();
            reader.Read();
            if (reader.GetInt32(0) != 0)
                throw new StoreFailure("The log is in use.");
            // One of its pages is the mark.
            return reader.GetInt32(1) > 1;
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    // Every log begins with it, or the file could not tell it from another's.
    private void Mark(Stamp stamp)
    {
        try
        {
            using var transaction = mConnection.BeginTransaction();
            foreach (string set in new[] { $"user_version = {stamp.Number}", $"application_id = {stamp.After}" })
            {
                using var command = Command($"PRAGMA {set}");
                command.Transaction = transaction;
                command.ExecuteNonQuery();
            }
            transaction.Commit();
            Stamp = stamp;
        }
        catch (SqliteException error)
        {
            throw Failure(error);
        }
    }

    private object? Ask(string sql)
    {
        using var command = Command(sql);
        return command.ExecuteScalar();
    }

    private SqliteCommand Command(string sql) => new(sql, mConnection);

    private StoreFailure Failure(SqliteException error)
    {
        string message = $"{Path.GetFileName(mConnection.DataSource)}: {error.Message}";
        return error.SqliteErrorCode is Corrupt or NoDatabase || error.SqliteExtendedErrorCode == CutShort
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
