namespace Vantrel.Server.Worlds;

/// <summary>What there is in the game: every table of the sample world. It never changes, so servers may share one.</summary>
internal sealed partial class World
{
    private static readonly Type[] sRowTypes = [.. typeof(World).Assembly.GetTypes().Where(Table.IsRow)];

    private readonly Dictionary<Type, Table> mTables = [];
    private readonly TableReader mReader;

    private World(string folder, IEnumerable<Type> rowTypes, bool needsAll)
    {
        mReader = new TableReader(this, folder, needsAll);
        foreach (var type in rowTypes)
            TableOf(type);
        mReader.Finish();
    }

    /// <summary>Reads and checks all tables.</summary>
    /// <exception cref="InvalidDataException">Everything that is wrong with them, a line each.</exception>
    public static World Load(string folder) => new(folder, sRowTypes, needsAll: true);

    /// <summary>A small world for a test, which may bring tables of its own. A table without a file is empty.</summary>
    public static World LoadPart(string folder, params Type[] ownTables) =>
        new(folder, [.. sRowTypes, .. ownTables], needsAll: false);

    /// <summary>The rows in the order of their files.</summary>
    public IReadOnlyList<T> All<T>()
        where T : class => (IReadOnlyList<T>)TableOf(typeof(T)).Rows;

    /// <summary>For a key from outside, which may name no row.</summary>
    public T? Find<T>(int key)
        where T : class => (T?)TableOf(typeof(T)).Find(key);

    public T? Find<T>(string key)
        where T : class => (T?)TableOf(typeof(T)).Find(key);

    public T Get<T>(int key)
        where T : class => Find<T>(key) ?? throw Missing<T>(key);

    public T Get<T>(string key)
        where T : class => Find<T>(key) ?? throw Missing<T>(key);

    /// <summary>A table is read when it is first named, so that it is there before the rows that point at it.</summary>
    internal Table TableOf(Type rowType)
    {
        if (mTables.TryGetValue(rowType, out var table))
            return table;
        table = new Table(rowType);
        mTables[rowType] = table;
        mReader.Fill(table);
        return table;
    }

    private KeyNotFoundException Missing<T>(object key) => new($"{TableOf(typeof(T)).Name} has no row '{key}'.");
}
