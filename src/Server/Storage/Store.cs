using System.Text.Json;

namespace Vantrel.Server.Accounts;

/// <summary>
/// All that the server keeps, by kind and id. It hands out plain objects and notes which: those that have changed are written
/// together by <see cref="Commit"/>, or forgotten by <see cref="Undo"/>. The kind of a thing is the name of its class.
/// </summary>
internal sealed class Store
{
    private readonly Database mDatabase;
    private readonly Dictionary<string, SortedDictionary<string, Row>> mKinds = [];
    private readonly Dictionary<string, Type> mTypes = [];
    private readonly HashSet<Row> mTouched = [];

    public Store(Database database)
    {
        mDatabase = database;
        foreach (var (kind, id, json) in database.Read())
            RowsOf(kind).Add(id, new Row(kind, id) { Saved = json, IsThere = true });
    }

    /// <param name="blank">Makes the object that the row is read into, where JSON cannot.</param>
    public T? Find<T>(string id, Func<T>? blank = null)
        where T : class
    {
        if (!RowsOf<T>().TryGetValue(id, out var row) || !row.IsThere)
            return null;
        row.Thing ??= Read(row, blank);
        mTouched.Add(row);
        return (T)row.Thing;
    }

    /// <summary>Numbers come in their order.</summary>
    public List<string> Ids<T>() => [.. RowsOf<T>().Values.Where(row => row.IsThere).Select(row => row.Id)];

    public T Add<T>(string id, T thing)
        where T : class
    {
        var rows = RowsOf<T>();
        if (!rows.TryGetValue(id, out var row))
            rows.Add(id, row = new Row(typeof(T).Name, id));
        if (row.IsThere)
            throw new InvalidOperationException($"There is a {row.Kind} {id} already.");
        (row.Thing, row.IsThere) = (thing, true);
        mTouched.Add(row);
        return thing;
    }

    public void Remove<T>(string id)
    {
        if (!RowsOf<T>().TryGetValue(id, out var row))
            return;
        (row.Thing, row.IsThere) = (null, false);
        mTouched.Add(row);
    }

    public void Commit()
    {
        var changes = mTouched
            .Select(row => (Row: row, Json: row.IsThere ? StoredForm.Write(row.Thing!) : null))
            .Where(change => change.Json != change.Row.Saved)
            .ToList();
        if (changes.Count > 0)
            mDatabase.Write(changes.Select(change => (change.Row.Kind, change.Row.Id, change.Json)));
        foreach (var (row, json) in changes)
            row.Saved = json;
        Release();
    }

    public void Undo()
    {
        foreach (var row in mTouched)
            (row.Thing, row.IsThere) = (null, row.Saved != null);
        Release();
    }

    private void Release()
    {
        foreach (var row in mTouched.Where(row => !row.IsThere))
            mKinds[row.Kind].Remove(row.Id);
        mTouched.Clear();
    }

    private static T Read<T>(Row row, Func<T>? blank)
        where T : class
    {
        try
        {
            return blank == null ? (T)StoredForm.Read(row.Saved!, typeof(T)) : StoredForm.ReadInto(row.Saved!, blank());
        }
        catch (JsonException error)
        {
            throw new StoreFailure($"The stored {row.Kind} {row.Id} is damaged.", error);
        }
    }

    // Two classes of one name would read each other's rows and write them back with defaults.
    private SortedDictionary<string, Row> RowsOf<T>()
    {
        string kind = typeof(T).Name;
        mTypes.TryAdd(kind, typeof(T));
        return mTypes[kind] == typeof(T)
            ? RowsOf(kind)
            : throw new InvalidOperationException($"Two stored classes are named {kind}.");
    }

    private SortedDictionary<string, Row> RowsOf(string kind) =>
        mKinds.TryGetValue(kind, out var rows) ? rows : mKinds[kind] = new(Comparer<string>.Create(ShortestFirst));

    private static int ShortestFirst(string a, string b) =>
        a.Length != b.Length ? a.Length - b.Length : string.CompareOrdinal(a, b);

    private sealed class Row(string kind, string id)
    {
        public string Kind => kind;
        public string Id => id;

        /// <summary>What the disk holds.</summary>
        public string? Saved { get; set; }

        /// <summary>None until somebody asks for it.</summary>
        public object? Thing { get; set; }
        public bool IsThere { get; set; }
    }
}
