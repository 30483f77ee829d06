/*
 * Turns a cell's text into a value of the type its constructor parameter declares. Read settles
 * empty cells and hands the rest to a reader delegate, which ReaderOf makes once per type and
 * keeps. The readers of lists, groups and rows call back into ReaderOf or Read for their parts, so
 * nested types work without code of their own. Text that does not fit ends in a FormatException,
 * which TableReader turns into a finding.
 */
using System.Globalization;
using System.Reflection;

namespace Vantrel.Server.Worlds;

/// <summary>
/// Turns the text of a cell into a value of its column's type, or throws a <see cref="FormatException"/> that says why not.
/// Commas separate the items of a list and the fields of a group; bars separate groups and inner lists.
/// </summary>
internal sealed class CellReader(World world)
{
    private readonly Dictionary<Type, Func<string, object>> mReaders = [];

    /// <summary>
    /// Without a default, an empty cell still goes to the reader: a string stays empty, a list gets
    /// no items, a number is refused.
    /// </summary>
    public object? Read(string cell, ParameterInfo field) =>
        cell.Length == 0 && field.HasDefaultValue ? field.DefaultValue : ReaderOf(field.ParameterType)(cell);

    private Func<string, object> ReaderOf(Type type)
    {
        if (!mReaders.TryGetValue(type, out var reader))
        {
            reader = MakeReader(Nullable.GetUnderlyingType(type) ?? type);
            mReaders[type] = reader;
        }
        return reader;
    }

    /// <summary>
    /// The order of the tests matters: numbers have a Parse method too, so they must be caught
    /// before ParseOf. What is left at the end is built through its constructor.
    /// </summary>
    private Func<string, object> MakeReader(Type type)
    {
        if (type == typeof(string))
            return cell => cell.Replace(@"\n", "\n");
        if (type == typeof(Item))
            return cell => world.ParseItem(cell);
        if (type.IsPrimitive)
            return cell => Primitive(cell, type);
        if (type.IsEnum)
            return cell => Member(cell, type);
        if (type.GetElementType() is { } element)
            return ListOf(element);
        if (Table.IsRow(type))
            return cell => Row(cell, world.TableOf(type));
        // Unwrapped, a FormatException from Parse reaches TableReader as itself; inside a
        // TargetInvocationException it would not be caught there.
        if (ParseOf(type) is { } parse)
            return cell => parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [cell], null)!;
        var shape = new Shape(type);
        return cell => Group(cell, shape);
    }

    private static MethodInfo? ParseOf(Type type) =>
        type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);

    private static object Primitive(string cell, Type type)
    {
        try
        {
            // Float parsing takes commas as thousands marks, so 1,5 would pass as 15. The bare
            // exception gets its message in the catch below.
            return Convert.ChangeType(cell, type, CultureInfo.InvariantCulture) switch
            {
                float number when !float.IsFinite(number) || cell.Contains(',') => throw new FormatException(),
                var value => value,
            };
        }
        catch (OverflowException)
        {
            throw new FormatException($"{cell} is too wide for the record that carries it.");
        }
        catch (FormatException)
        {
            throw new FormatException($"'{cell}' does not fit.");
        }
    }

    /// <summary>
    /// IsDefined wants the exact name, which keeps out the numbers that Enum.Parse alone would
    /// accept.
    /// </summary>
    private static object Member(string cell, Type type) =>
        Enum.IsDefined(type, cell)
            ? Enum.Parse(type, cell)
            : throw new FormatException($"'{cell}' is none of {string.Join(", ", Enum.GetNames(type))}.");

    private Func<string, object> ListOf(Type element)
    {
        // Arrays and groups use commas inside themselves, so bars must part them: 1,2|3 as int[][]
        // gives {1,2} and {3}.
        bool isPlain =
            element.IsPrimitive
            || element.IsEnum
            || element == typeof(string)
            || element == typeof(Item)
            || Table.IsRow(element)
            || ParseOf(element) != null;
        var read = ReaderOf(element);
        return cell =>
        {
            string[] parts = cell.Length == 0 ? [] : cell.Split(isPlain ? ',' : '|');
            var list = Array.CreateInstance(element, parts.Length);
            for (int i = 0; i < parts.Length; i++)
                list.SetValue(read(parts[i]), i);
            return list;
        };
    }

    private object Group(string cell, Shape shape)
    {
        string[] parts = cell.Split(',');
        if (parts.Length > shape.Fields.Length)
            throw new FormatException($"'{cell}' has more than {shape.Fields.Length} parts.");
        // Missing or blank parts count as empty cells and take their defaults: an ArtUse of
        // X,2,0.5,,0.1 has Grow 0 and SecondValue 0.1.
        return shape.Make([.. shape.Fields.Select(field => Read(parts.ElementAtOrDefault(field.Position) ?? "", field))]);
    }

    private object Row(string cell, Table table)
    {
        // The cell is first read as the type of the other table's key, the first parameter of its
        // row.
        object key = ReaderOf(table.Shape.Fields[0].ParameterType)(cell);
        return table.Find(key) ?? throw FaultyRowException.Or(table, key);
    }
}

/// <summary>A cell points at a line that has been reported already; one fault makes one finding.</summary>
internal sealed class FaultyRowException : FormatException
{
    /// <summary>Why a table gives no row for a key.</summary>
    public static FormatException Or(Table table, object key) =>
        table.Has(key) ? new FaultyRowException() : new FormatException($"{table.Name} has no row '{key}'.");
}
