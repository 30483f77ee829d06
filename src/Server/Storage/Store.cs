using System.Text.Json;

namespace Vantrel.Server.Storage;

/// <summary>
/// All that the server keeps, by kind and id. It hands out plain objects and notes which: those that have changed are written
/// together by <see cref="Commit"/>, or forgotten by <see cref="Undo"/>. The kind of a thing is the name of its class, or the
/// one that it was first stored under.
/// </summary>
internal sealed class Store
{
    private readonly Database mDatabase;
    private readonly Dictionary<string, SortedDictionary<string, Row>> mKinds = [];
    private readonly Dictionary<string, Type> mTypes = [];
    private readonly HashSet<Row> mTouched = [];

    public Store(Database database, Action<string> log)
    {
        mDatabase = database;
        foreach (var (kind, id, json) in database.Read())
            RowsOf(kind).Add(id, new Row(kind, id) { Saved = json, IsThere = true });
        foreach (string kind in mKinds.Keys.Except(Found.Types<IKept>().Select(StoredName.Of)))
            log($"Server: nothing reads the {mKinds[kind].Count} stored {kind} any more. They are kept.");
    }

    /// <param name="blank">Makes the object that the row is read into, where JSON cannot.</param>
    public T? Find<T>(string id, Func<T>? blank = null)
        where T : class, IKept
    {
        if (!RowsOf<T>().TryGetValue(id, out var row) || !row.IsThere)
            return null;
        row.Thing ??= Read(row, blank);
        mTouched.Add(row);
        return (T)row.Thing;
    }

    public T Get<T>(string id)
        where T : class, IKept => Find<T>(id) ?? throw new InvalidOperationException($"There is no {Kind<T>.Name} {id}.");

    /// <summary>Ids that are numbers are sorted as numbers.</summary>
    public List<string> Ids<T>()
        where T : class, IKept => [.. RowsOf<T>().Values.Where(row => row.IsThere).Select(row => row.Id)];

    public T Add<T>(string id, T thing)
        where T : class, IKept
    {
        var rows = RowsOf<T>();
        if (!rows.TryGetValue(id, out var row))
        {
            row = new Row(Kind<T>.Name, id);
            rows.Add(id, row);
        }
        if (row.IsThere)
            throw new InvalidOperationException($"There is a {row.Kind} {id} already.");
        row.Thing = thing;
        row.IsThere = true;
        mTouched.Add(row);
        return thing;
    }

    public void Remove<T>(string id)
        where T : class, IKept
    {
        if (!RowsOf<T>().TryGetValue(id, out var row))
            return;
        row.Thing = null;
        row.IsThere = false;
        mTouched.Add(row);
    }

    /// <summary>All that the disk holds.</summary>
    public List<(string Kind, string Id, string Json)> Saved()
    {
        List<(string, string, string)> saved = [];
        foreach (var row in mKinds.Values.SelectMany(rows => rows.Values))
            if (row.Saved is { } json)
                saved.Add((row.Kind, row.Id, json));
        return saved;
    }

    /// <summary>Moves the dates of all things but those of one class. Nobody may hold any.</summary>
    public void Redate<TExcept>(Func<DateTime, DateTime> move)
    {
        foreach (var row in mKinds.Values.SelectMany(rows => rows.Values))
        {
            if (!row.IsThere || row.Kind == Kind<TExcept>.Name)
                continue;
            string now = row.Json;
            string moved = StoredForm.Redate(now, move);
            if (moved == now)
                continue;
            row.Thing = null;
            row.Redated = moved;
            mTouched.Add(row);
        }
    }

    public void Commit()
    {
        var changes = mTouched
            .Select(row => (Row: row, Json: row.IsThere ? row.Json : null))
            .Where(change => change.Json != change.Row.Saved)
            .ToList();
        if (changes.Count > 0)
            mDatabase.Write(changes.Select(change => (change.Row.Kind, change.Row.Id, change.Json)));
        foreach (var (row, json) in changes)
        {
            row.Saved = json;
            row.Redated = null;
        }
        Release();
    }

    public void Undo()
    {
        foreach (var row in mTouched)
        {
            row.Thing = null;
            row.Redated = null;
            row.IsThere = row.Saved != null;
        }
        Release();
    }

    private void Release()
    {
        foreach (var row in mTouched.Where(row => !row.IsThere))
            mKinds[row.Kind].Remove(row.Id);
        mTouched.Clear();
    }

    private static T Read<T>(Row row, Func<T>? blank)
        where T : class, IKept
    {
        try
        {
            return blank == null ? (T)StoredForm.Read(row.Json, typeof(T)) : StoredForm.ReadInto(row.Json, blank());
        }
        catch (JsonException error)
        {
            throw new StoreFailure($"The stored {row.Kind} {row.Id} is damaged.", error);
        }
    }

    // Two classes of one name would read each other's rows and write them back with defaults.
    private SortedDictionary<string, Row> RowsOf<T>()
        where T : class, IKept
    {
        string kind = Kind<T>.Name;
        mTypes.TryAdd(kind, typeof(T));
        return mTypes[kind] == typeof(T)
            ? RowsOf(kind)
            : throw new InvalidOperationException($"Two stored classes are named {kind}.");
    }

    private SortedDictionary<string, Row> RowsOf(string kind)
    {
        if (!mKinds.TryGetValue(kind, out var rows))
        {
            rows = new(Comparer<string>.Create(ShortestFirst));
            mKinds[kind] = rows;
        }
        return rows;
    }

    private static int ShortestFirst(string a, string b) =>
        a.Length != b.Length ? a.Length - b.Length : string.CompareOrdinal(a, b);

    private static class Kind<T>
    {
        public static readonly string Name = StoredName.Of(typeof(T));
    }

    private sealed class Row(string kind, string id)
    {
        public string Kind => kind;
        public string Id => id;

        /// <summary>What the disk holds.</summary>
        public string? Saved { get; set; }

        /// <summary>What it will hold, if dates have moved.</summary>
        public string? Redated { get; set; }

        /// <summary>None until somebody asks for it.</summary>
        public object? Thing { get; set; }
        public string Json => Thing == null ? Redated ?? Saved! : StoredForm.Write(Thing);
        public bool IsThere { get; set; }
    }
}
