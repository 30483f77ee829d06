namespace Vantrel.Records.Generator;

/// <summary>
/// A type word of fixed size: its C# types in the bytes and in the properties, and the code that turns one into the other.
/// </summary>
internal sealed class Scalar(string wire, int size, int alignment, string property, string read = "{0}", string write = "{0}")
{
    // {0} stands for the value, {1} for the field's offset.
    private static readonly Dictionary<string, Scalar> sTable = new()
    {
        ["int8"] = new("sbyte", 1, 1, "int", write: "(sbyte){0}"),
        ["bool8"] = new("sbyte", 1, 1, "bool", read: "{0} != 0", write: "(sbyte)({0} ? 1 : 0)"),
        ["int16"] = new("short", 2, 2, "int", write: "(short){0}"),
        ["int32"] = new("int", 4, 4, "int"),
        ["float32"] = new("float", 4, 4, "float"),
        ["float16"] = new("Float16", 2, 2, "float", write: "(Float16){0}"),
        ["int64"] = new("long", 8, 4, "long"),
        ["guid64"] = new("long", 8, 4, "long"),
        ["timestamp"] = new(
            "long",
            8,
            4,
            "DateTime",
            read: "DateOf({0}, {1})",
            write: "ByteBufferWriter.ToMillisecondsSinceUnixEpoch({0})"
        ),
        ["vector2"] = new("Vector2", 8, 4, "Vector2"),
        ["vector3"] = new("Vector3", 12, 4, "Vector3"),
        ["quat16"] = new("Quaternion_Float16", 8, 2, "Quaternion", write: "(Quaternion_Float16){0}"),
    };

    public string Wire { get; } = wire;
    public int Size { get; } = size;
    public int Alignment { get; } = alignment;
    public string Property { get; } = property;

    public static Scalar? Find(string word) => sTable.TryGetValue(word, out var scalar) ? scalar : null;

    public string Read(string value, int offset) => string.Format(read, value, offset);

    public string Write(string value) => string.Format(write, value);
}
