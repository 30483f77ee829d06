namespace Vantrel.Records;

/// <summary>
/// What is known about one kind of record while the game runs: its view, its writer and its fields. No other types can be asked
/// for by name.
/// </summary>
public sealed partial class RecordType
{
    private static readonly Dictionary<string, Type> sClasses = [];
    private static readonly Dictionary<Type, RecordType> sTypes = [];

    private readonly Lazy<RecordField[]> mFields;

    static RecordType()
    {
        foreach (var type in (RecordType[])[new(typeof(BinarizedData), typeof(BinarizedDataGenerator), ""), .. sGenerated])
        {
            sClasses.Add(type.View.Name, type.View);
            sClasses.Add(type.Writer.Name, type.Writer);
            sTypes.Add(type.View, type);
            sTypes.Add(type.Writer, type);
        }
    }

    private RecordType(Type view, Type writer, string fields)
    {
        View = view;
        Writer = writer;
        mFields = new(() =>
            [.. fields.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(field => new RecordField(field))]
        );
    }

    public static IReadOnlyList<RecordType> All => sGenerated;

    public Type View { get; }
    public Type Writer { get; }
    public string Name => View.Name;

    /// <summary>All fields in the order of their bytes, those of the base record first.</summary>
    public IReadOnlyList<RecordField> Fields => mFields.Value;

    /// <summary>The fields of the record as which this one only counts. They lie over its own bytes.</summary>
    public IEnumerable<RecordField> BorrowedFields =>
        (Find(View.BaseType!)?.Fields ?? []).Where(borrowed => !Fields.Any(own => own.Name == borrowed.Name));

    /// <summary>The view or writer class of that name.</summary>
    public static Type? FindClass(string name) => sClasses.GetValueOrDefault(name);

    /// <summary>The record that a view or writer class belongs to.</summary>
    public static RecordType? Find(Type type) => sTypes.GetValueOrDefault(type);

    public static RecordType Of(Type type) => Find(type) ?? throw new RecordException(type.Name, null, "is no record");

    public BinarizedData NewView() => (BinarizedData)Activator.CreateInstance(View)!;

    public BinarizedDataGenerator NewWriter() => (BinarizedDataGenerator)Activator.CreateInstance(Writer)!;

    internal RecordField? FieldAt(int offset) => Fields.LastOrDefault(field => field.Offset <= offset);
}
