using System.Collections;
using System.Reflection;

namespace Vantrel.Server.Worlds;

/// <summary>The rows of one table, found by their first column.</summary>
internal sealed class Table(Type rowType)
{
    // A key without a row stands for a line with a fault.
    private readonly Dictionary<object, object?> mRows = [];

    public string Name { get; } =
        rowType.GetCustomAttribute<TableAttribute>()?.Name
        ?? throw new ArgumentException($"{rowType.Name} is no row of a table.");

    public Shape Shape { get; } = new(rowType);
    public IList Rows { get; } = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(rowType))!;

    public static bool IsRow(Type type) => type.IsDefined(typeof(TableAttribute), inherit: false);

    public object? Find(object key) => mRows.GetValueOrDefault(Plain(key));

    public bool Has(object key) => mRows.ContainsKey(Plain(key));

    public void Add(object key, object? row)
    {
        if (mRows.TryAdd(Plain(key), row) && row != null)
            Rows.Add(row);
    }

    // A narrow key is asked for as an int, and a letter as a text.
    private static object Plain(object key) =>
        key switch
        {
            short or sbyte or Enum => Convert.ToInt32(key),
            char letter => letter.ToString(),
            _ => key,
        };
}

/// <summary>The constructor of a row, or of a group within a cell.</summary>
internal sealed class Shape
{
    private readonly ConstructorInfo mConstructor;

    public Shape(Type type)
    {
        mConstructor = type.GetConstructors()[0];
        Fields = mConstructor.GetParameters();
    }

    public ParameterInfo[] Fields { get; }

    public object Make(object?[] values) => mConstructor.Invoke(values);
}
