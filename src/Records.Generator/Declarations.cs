using Microsoft.CodeAnalysis;

namespace Vantrel.Records.Generator;

/// <summary>One field as a .records file declares it, with the place that the layout gives it.</summary>
internal sealed class Field(string name, string type, bool isArray, string? propertyType, bool isSecret, Location place)
{
    public string Name { get; } = name;
    public string Type { get; } = type;
    public bool IsArray { get; } = isArray;
    public string? PropertyType { get; } = propertyType;
    public bool IsSecret { get; } = isSecret;
    public Location Place { get; } = place;

    public int Offset { get; set; }
    public bool IsText => Type == "string";
    public bool IsValue => Scalar.Find(Type) != null;
    public bool IsRecord => !IsText && !IsValue;
}

/// <summary>One record as a .records file declares it.</summary>
internal sealed class Record(string name, string? baseName, int size, string file, Location place)
{
    public string Name { get; } = name;
    public string? BaseName { get; } = baseName;
    public int Size { get; } = size;
    public string File { get; } = file;
    public Location Place { get; } = place;

    public List<Field> Fields { get; } = [];
    public Record? Base { get; set; }

    public IEnumerable<Field> AllFields => Base == null ? Fields : Base.AllFields.Concat(Fields);
}

/// <summary>A type word of fixed size: how it lies in the bytes and how C# code sees it.</summary>
internal sealed class Scalar(string wire, int size, int alignment, string property, string read = "{0}", string write = "{0}")
{
    private static readonly Dictionary<string, Scalar> sTable = new()
    {
        ["int8"] = new("sbyte", 1, 1, "int", write: "(sbyte){0}"),
        ["bool8"] = new("sbyte", 1, 1, "bool", read: "{0} != 0", write: "(sbyte)({0} ? 1 : 0)"),
        ["int16"] = new("short", 2, 2, "int", write: "(short){0}"),
        ["int32"] = new("int", 4, 4, "int"),
        ["float32"] = new("float", 4, 4, "float"),
        ["float16"] = new("Float16", 2, 2, "Float16"),
        ["int64"] = new("long", 8, 4, "long"),
        ["guid64"] = new("long", 8, 4, "long"),
        ["timestamp"] = new("long", 8, 4, "DateTime", read: "DateOf({0}, {1})", write: "ByteBufferWriter.ToMillisecondsSinceUnixEpoch({0})"),
        ["vector2"] = new("Vector2", 8, 4, "Vector2"),
        ["vector3"] = new("Vector3", 12, 4, "Vector3"),
        ["quat16"] = new("Quaternion_Float16", 8, 2, "Quaternion", write: "(Quaternion_Float16){0}"),
    };

    public string Wire { get; } = wire;
    public int Size { get; } = size;
    public int Alignment { get; } = alignment;
    public string Property { get; } = property;
    public string Read { get; } = read;
    public string Write { get; } = write;

    public static Scalar? Find(string word) => sTable.TryGetValue(word, out var scalar) ? scalar : null;
}
