using Microsoft.CodeAnalysis;

namespace Vantrel.Records.Generator;

/// <summary>One field as a .records file declares it, with the place that the layout gives it.</summary>
internal sealed class Field(string name, string type, bool isArray, bool isSecret, Location place)
{
    public string Name { get; } = name;
    public string Type { get; } = type;
    public bool IsArray { get; } = isArray;
    public bool IsSecret { get; } = isSecret;
    public Location Place { get; } = place;

    /// <summary>Null for texts and records: the field then holds a slot that points at them.</summary>
    public Scalar? Scalar { get; } = Scalar.Find(type);

    public int Offset { get; set; }
    public bool IsText => Type == "string";
    public bool IsRecord => Scalar == null && !IsText;
}

/// <summary>One record as a .records file declares it.</summary>
internal sealed class Record(string name, string? baseName, string? kin, int size, string file, Location place)
{
    public string Name { get; } = name;
    public string? BaseName { get; } = baseName;

    /// <summary>The record as which its view counts too, though it has none of that one's fields.</summary>
    public string? Kin { get; } = kin;
    public int Size { get; } = size;
    public string File { get; } = file;
    public Location Place { get; } = place;

    public List<Field> Fields { get; } = [];
    public Record? Base { get; set; }

    public IEnumerable<Field> AllFields => Base == null ? Fields : Base.AllFields.Concat(Fields);
}

/// <summary>One call as a .records file declares it; a request or an answer that it lacks is null.</summary>
internal sealed class Call(string name, string path, string? request, string? answer, Location place)
{
    public string Name { get; } = name;
    public string Path { get; } = path;
    public string? Request { get; } = request;
    public string? Answer { get; } = answer;
    public Location Place { get; } = place;

    public IEnumerable<string> RecordNames => new[] { Request, Answer }.OfType<string>();
}

/// <summary>One op code of the sockets and the record that travels under it.</summary>
internal sealed class Op(string name, string record, Location place)
{
    public string Name { get; } = name;
    public string Record { get; } = record;
    public Location Place { get; } = place;
}
