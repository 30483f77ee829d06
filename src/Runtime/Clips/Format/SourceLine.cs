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

    public ClipFormatException Error(string problem) => new(File, Number, problem);

    /// <summary>Splits a text into lines and hangs each below the line that it belongs to.</summary>
    public static List<SourceLine> Read(string file, string text)
    {
        var top = new List<SourceLine>();
        var open = new Stack<SourceLine>();
        int number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = Split(file, number, raw);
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

    private static SourceLine? Split(string file, int number, string raw)
    {
        var words = new List<string>();
        foreach (Match word in Word().Matches(raw))
        {
            if (word.Value == "#")
                break;
            words.Add(word.Value);
        }
        if (words.Count == 0)
            return null;
        int indent = raw.TakeWhile(char.IsWhiteSpace).Count();
        var line = new SourceLine
        {
            File = file,
            Number = number,
            Indent = indent,
            Words = words,
        };
        if (raw.AsSpan(0, indent).Contains('\t'))
            throw line.Error("indent with spaces, not with tabs.");
        if (words.Any(word => word.Count(c => c == '"') % 2 != 0))
            throw line.Error("a quotation mark has no partner.");
        return line;
    }

    // A word ends at a space outside quotation marks; a comment begins with # before a space.
    [GeneratedRegex("""#(?=\s|$)|(?:"(?:\\.|[^"\\])*"|[^\s"]|")+""")]
    private static partial Regex Word();
}
