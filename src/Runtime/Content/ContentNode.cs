/*
 * Turns JSON text into a tree of values that know their file and line, so that a later step can
 * fail with a ContentException naming the spot. Parse moves one Utf8JsonReader forward through the
 * text, the private Read calls itself for nested values, and one LineCounter follows along to
 * number the lines. The tree stays open to change: expansion steps edit Items and Fields in place,
 * and Like makes new values that keep an old place. Write turns the result into JSON again.
 */
using System.Text;
using System.Text.Json;

namespace Vantrel.Runtime;

/// <summary>One value in a content file, which remembers where it is written.</summary>
public sealed class ContentNode
{
    private static readonly JsonReaderOptions sOptions = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    private readonly string mFile;
    private readonly int mLine;

    private ContentNode(string file, int line, JsonTokenType kind)
    {
        mFile = file;
        mLine = line;
        Kind = kind;
    }

    public JsonTokenType Kind { get; }

    /// <summary>A text as it is meant, a number as it is written.</summary>
    public string Text { get; private init; } = "";

    // Made when asked for: most values are plain numbers, and there are very many.
    public List<ContentNode> Items => field ??= [];
    /// <summary>
    /// Keeps the order of the file, which Texts and Write follow. The dictionary can be changed by
    /// whoever holds the node.
    /// </summary>
    public OrderedDictionary<string, ContentNode> Fields => field ??= [];

    public bool IsObject => Kind == JsonTokenType.StartObject;
    public bool IsList => Kind == JsonTokenType.StartArray;
    public bool IsText => Kind == JsonTokenType.String;
    public bool IsTrue => Kind == JsonTokenType.True;

    /// <summary>
    /// Null means that the field is absent or that this is no object; a field written as null gives
    /// a node whose Kind is Null.
    /// </summary>
    public ContentNode? this[string field] => Fields.GetValueOrDefault(field);

    /// <summary>Reads a whole file: JSON in which comments and trailing commas are welcome.</summary>
    public static ContentNode Parse(string file, string text)
    {
        // The reader reports positions in bytes, so the line counter has to count in the same
        // UTF-8 array, not in the string.
        var bytes = Encoding.UTF8.GetBytes(text);
        var reader = new Utf8JsonReader(bytes, sOptions);
        var lines = new LineCounter(bytes);
        try
        {
            reader.Read();
            var root = Read(file, ref reader, lines);
            // Looks past the root value: a second value after it, as in {} {}, throws here, where
            // it would otherwise go unnoticed.
            reader.Read();
            return root;
        }
        catch (JsonException error)
        {
            int end = error.Message.IndexOf(" LineNumber:", StringComparison.Ordinal);
            throw new ContentException(file, (int)(error.LineNumber ?? 0) + 1, end < 0 ? error.Message : error.Message[..end]);
        }
    }

    /// <summary>An empty value for a file that is not JSON.</summary>
    internal static ContentNode At(string file, int line, JsonTokenType kind) => new(file, line, kind);

    /// <summary>Another value that counts as written in the same place.</summary>
    internal ContentNode Like(JsonTokenType kind, string text) => new(mFile, mLine, kind) { Text = text };

    public ContentException Error(string problem) => new(mFile, mLine, problem);

    /// <summary>Fails on the first field that is not among the known ones.</summary>
    public void Allow(string what, params ReadOnlySpan<string> known)
    {
        if (!IsObject)
            throw Error($"{what} is written in {{ }}.");
        foreach (var (name, value) in Fields)
            if (!known.Contains(name))
                throw value.Error($"{what} has no field '{name}', only {string.Join(", ", known)}.");
    }

    /// <summary>Every text in this value and below it.</summary>
    public IEnumerable<ContentNode> Texts()
    {
        // Walks with a stack instead of recursion. Children are pushed last to first, so they come
        // out as written: ["a", ["b"], "c"] gives a, b, c. Names of fields are not among the
        // texts.
        var left = new Stack<ContentNode>([this]);
        while (left.TryPop(out var node))
        {
            if (node.IsText)
                yield return node;
            // Asking for the kind first keeps plain values from making their empty Items, and
            // likewise Fields below.
            for (int i = node.IsList ? node.Items.Count : 0; i > 0; i--)
                left.Push(node.Items[i - 1]);
            for (int i = node.IsObject ? node.Fields.Count : 0; i > 0; i--)
                left.Push(node.Fields.GetAt(i - 1).Value);
        }
    }

    /// <summary>
    /// Numbers go out as they were spelt, so 1.50 does not become 1.5. Comments and places are
    /// lost.
    /// </summary>
    public void Write(Utf8JsonWriter writer)
    {
        if (IsObject)
        {
            writer.WriteStartObject();
            foreach (var (name, value) in Fields)
            {
                writer.WritePropertyName(name);
                value.Write(writer);
            }
            writer.WriteEndObject();
        }
        else if (IsList)
        {
            writer.WriteStartArray();
            foreach (var item in Items)
                item.Write(writer);
            writer.WriteEndArray();
        }
        else if (IsText)
            writer.WriteStringValue(Text);
        else
            writer.WriteRawValue(
                Kind switch
                {
                    JsonTokenType.True => "true",
                    JsonTokenType.False => "false",
                    JsonTokenType.Null => "null",
                    _ => Text,
                }
            );
    }

    /// <summary>
    /// Expects the reader on the first token of a value and leaves it on the last one. The reader
    /// is a struct, so it goes by ref; a copy would lose the progress made in nested values.
    /// </summary>
    private static ContentNode Read(string file, ref Utf8JsonReader reader, LineCounter lines)
    {
        var node = new ContentNode(file, lines.At(reader.TokenStartIndex), reader.TokenType) { Text = TextOf(ref reader) };
        if (node.IsList)
            while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                node.Items.Add(Read(file, ref reader, lines));
        else if (node.IsObject)
            while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
            {
                string name = reader.GetString() ?? "";
                reader.Read();
                var value = Read(file, ref reader, lines);
                // A repeated name fails at its second value instead of replacing the first. This
                // is no JsonException, so it passes the catch in Parse unchanged.
                if (!node.Fields.TryAdd(name, value))
                    throw value.Error($"'{name}' is written twice.");
            }
        return node;
    }

    private static string TextOf(ref Utf8JsonReader reader) =>
        reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString() ?? "",
            JsonTokenType.Number => Encoding.UTF8.GetString(reader.ValueSpan),
            _ => "",
        };

    private sealed class LineCounter(byte[] text)
    {
        private int mPosition;
        private int mLine = 1;

        // The reader only moves forward, and so does this.
        public int At(long position)
        {
            mLine += text.AsSpan(mPosition, (int)position - mPosition).Count((byte)'\n');
            mPosition = (int)position;
            return mLine;
        }
    }
}
