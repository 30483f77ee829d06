using System.Collections;

namespace Vantrel.Records;

/// <summary>Turns received records back into writers and copies writers.</summary>
public static class BinarizedGeneratorUtility
{
    /// <summary>The view or writer class of that name; other classes are not found.</summary>
    public static Type? GetType(string name) => RecordType.FindClass(name);

    /// <summary>
    /// A writer with the values of a view. The converter names the real type of records that their owner leaves open.
    /// </summary>
    public static BinarizedDataGenerator CreateFromData(
        BinarizedData data,
        Func<BinarizedData, Type>? customDataTypeConverter = null
    ) => CreateFromData(data, customDataTypeConverter, new RecordWalk(data));

    /// <summary>A copy that shares nothing changeable with its source.</summary>
    public static BinarizedDataGenerator Clone(BinarizedDataGenerator src)
    {
        var type = RecordType.Of(src.GetType());
        var clone = type.NewWriter();
        foreach (var field in type.Fields)
        {
            object? value = field.Get(src);
            if (value != null)
                field.Set(clone, (field.IsArray ? ((IEnumerable)value).Cast<object>() : [value]).Select(CloneValue));
            else if (field.Type != "string" || field.IsArray)
                throw new RecordException(type.Writer.Name, field.Name, "is not set");
        }

        return clone;
    }

    private static object CloneValue(object value) => value is BinarizedDataGenerator writer ? Clone(writer) : value;

    private static BinarizedDataGenerator CreateFromData(
        BinarizedData data,
        Func<BinarizedData, Type>? converter,
        RecordWalk walk
    )
    {
        if (converter?.Invoke(data) is { } type && type != data.GetType())
            data = data.As(type);

        var record = RecordType.Of(data.GetType());
        var writer = record.NewWriter();
        foreach (var field in record.Fields)
            field.Set(
                writer,
                walk.Read(data, field)
                    .Select(value => value is BinarizedData nested ? CreateFromData(nested, converter, walk) : value)
            );

        return writer;
    }
}
