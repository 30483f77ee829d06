using System.Collections;
using System.Reflection;

namespace Vantrel.Records;

/// <summary>One field of a record, for code that works on records of any type.</summary>
public sealed class RecordField
{
    internal RecordField(string description)
    {
        string[] words = description.Split(' ');
        Name = words[0];
        IsArray = words[1].EndsWith("[]", StringComparison.Ordinal);
        Type = IsArray ? words[1][..^2] : words[1];
        Offset = int.Parse(words[2]);
        IsSecret = words.Length > 3;
    }

    public string Name { get; }

    /// <summary>The type word of the declaration, without the brackets of an array.</summary>
    public string Type { get; }

    public bool IsArray { get; }
    public int Offset { get; }
    public bool IsSecret { get; }

    /// <summary>The field's values in a view: the elements of an array, or the only one.</summary>
    public object[] Read(BinarizedData view)
    {
        object value = Property(view, IsArray ? Name + "List" : Name)
            .GetValue(view, BindingFlags.DoNotWrapExceptions, null, null, null)!;
        return IsArray ? [.. ((IEnumerable)value).Cast<object>()] : [value];
    }

    /// <summary>What a writer holds: a value, a writer, a list of either, or nothing yet.</summary>
    public object? Get(BinarizedDataGenerator writer) => Property(writer, Name).GetValue(writer);

    public void Set(BinarizedDataGenerator writer, IEnumerable<object> values)
    {
        var property = Property(writer, Name);
        if (!IsArray)
        {
            property.SetValue(writer, values.Single());
            return;
        }

        var list = (IList)Activator.CreateInstance(property.PropertyType)!;
        foreach (object value in values)
            list.Add(value);

        property.SetValue(writer, list);
    }

    private static PropertyInfo Property(object owner, string name) => owner.GetType().GetProperty(name)!;
}
