using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>One line of a clip library, split into its words, with the lines that are indented below it.</summary>
internal sealed partial class SourceLine
{
    public required string File { get; init; }
    public required int Number { get; init; }
    public required int Indent { get; init; }
    public required List<string> Words { get; init; }
    public List<SourceLine> Children { get; } = [];

    /// <summary>What its words say behind a name and a kind. Templates ask again for each clip that is built on them.</summary>
    public Word[] Properties => field ??= [.. Words.Skip(2).Select(Word.Read)];

    /// <summary>What it says as the line of a symbol.</summary>
    public SymbolHeader Header => field ??= new SymbolHeader(this);

    public ClipFormatException Error(string problem) => new(File, Number, problem);

    /// <summary>Splits a text into lines and hangs each below the line that it belongs to.</summary>
    public static List<SourceLine> Read(string file, string text)
    {
        var top = new List<SourceLine>();
        var open = new Stack<SourceLine>();
        int number = 0;
        foreach (var range in text.AsSpan().Split('\n'))
        {
            number++;
            var line = Split(file, number, text.AsSpan(range));
            if (line == null)
                continue;
            while (open.Count > 0 && open.Peek().Indent >= line.Indent)
                open.Pop();
            if (open.Count == 0 && line.Indent > 0)
                throw line.Error("this line is indented but belongs to nothing above it.");
            (open.Count > 0 ? open.Peek().Children : top).Add(line);
            open.Push(line);
        }
        return top;
    }

    private static SourceLine? Split(string file, int number, ReadOnlySpan<char> raw)
    {
        var words = new List<string>();
        foreach (var word in WordText().EnumerateMatches(raw))
        {
            var text = raw.Slice(word.Index, word.Length);
            if (text is "#")
                break;
            words.Add(text.ToString());
        }
        if (words.Count == 0)
            return null;
        int indent = raw.Length - raw.TrimStart().Length;
        var line = new SourceLine
        {
            File = file,
            Number = number,
            Indent = indent,
            Words = words,
        };
        if (raw[..indent].Contains('\t'))
            throw line.Error("indent with spaces, not with tabs.");
        foreach (var word in words)
            if (word.AsSpan().Count('"') % 2 != 0)
                throw line.Error("a quotation mark has no partner.");
        return line;
    }

    // A word ends at a space outside quotation marks; a comment begins with # before a space.
    [GeneratedRegex("""#(?=\s|$)|(?:"(?:\\.|[^"\\])*"|[^\s"]|")+""")]
    private static partial Regex WordText();
}
