using System.Globalization;
using System.Reflection;

namespace Vantrel.Server;

/// <summary>
/// Reads a table of the sample world: tab-separated text whose first line names the columns. In a list, commas separate
/// the items and bars the groups. Lines that start with # are notes.
/// </summary>
internal static class Table
{
    /// <summary>One <typeparamref name="T"/> a line; the names of its constructor's parameters are the columns.</summary>
    public static IReadOnlyList<T> Read<T>(string path)
    {
        var lines = File.ReadLines(path).Select((text, index) => (Text: text, Number: index + 1))
            .Where(line => line.Text.Length > 0 && line.Text[0] != '#').ToList();
        if (lines.Count == 0) throw new InvalidDataException($"{path} names no columns.");
        string[] columns = lines[0].Text.Split('\t');
        var constructor = typeof(T).GetConstructors()[0];
        int[] places = Array.ConvertAll(constructor.GetParameters(), parameter => Find(columns, parameter.Name!, path));
        return [.. lines.Skip(1).Select(line => (T)constructor.Invoke(Cells(line, constructor.GetParameters(), places, path)))];
    }

    private static int Find(string[] columns, string name, string path)
    {
        int place = Array.FindIndex(columns, column => column.Equals(name, StringComparison.OrdinalIgnoreCase));
        return place >= 0 ? place : throw new InvalidDataException($"{path} has no column '{name}'.");
    }

    private static object[] Cells((string Text, int Number) line, ParameterInfo[] parameters, int[] places, string path)
    {
        string[] cells = line.Text.Split('\t');
        return [.. parameters.Select((parameter, index) =>
        {
            string cell = places[index] < cells.Length ? cells[places[index]] : "";
            try
            {
                return Value(cell, parameter.ParameterType);
            }
            catch (FormatException)
            {
                throw new InvalidDataException($"{path}, line {line.Number}, {parameter.Name}: '{cell}' does not fit.");
            }
        })];
    }

    private static object Value(string cell, Type type)
    {
        if (!type.IsArray) return Convert.ChangeType(cell, type, CultureInfo.InvariantCulture);
        var element = type.GetElementType()!;
        string[] parts = cell.Length == 0 ? [] : cell.Split(element.IsArray ? '|' : ',');
        var list = Array.CreateInstance(element, parts.Length);
        for (int i = 0; i < parts.Length; i++) list.SetValue(Value(parts[i], element), i);
        return list;
    }
}
