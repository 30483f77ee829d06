using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>What one line puts into a symbol: an instance name, a kind, a place, and properties by name.</summary>
internal sealed partial class Item
{
    private readonly Dictionary<string, string> mValues = [];
    private readonly Dictionary<string, string> mTracks = [];
    private readonly SourceLine mLine;
    private readonly LibraryFile mFile;

    public Item(SourceLine line, Scope scope, int number = 0)
    {
        mLine = line;
        mFile = scope.File;
        Scope = scope;
        if (line.Words.Count < 2)
            throw line.Error("expected an instance name and a kind, such as 'txtTitle text'.");
        Name = NumberedName().Replace(scope.Fill(line, line.Words[0], number), match => NumberAt(match, number));
        if (Name.StartsWith('-'))
            Name = "";
        Kind = scope.Fill(line, line.Words[1], number);
        foreach (var word in line.Words.Skip(2))
            Read(line, word, number);
    }

    private Item(Item other, int frame)
    {
        mLine = other.mLine;
        mFile = other.mFile;
        Scope = other.Scope;
        Name = other.Name;
        Kind = other.Kind;
        foreach (var (name, value) in other.mValues)
        {
            var variants = value.Split('|');
            mValues[name] = variants[Math.Min(frame, variants.Length - 1)];
        }
    }

    public Scope Scope { get; }
    public string Name { get; }
    public string Kind { get; }
    public string? Text { get; private set; }
    public (string X, string Y)? Place { get; private set; }
    public (string Width, string Height)? Size { get; private set; }
    public IReadOnlyDictionary<string, string> Tracks => mTracks;

    /// <summary>The properties that nobody has taken yet.</summary>
    public IReadOnlyCollection<string> Remaining => mValues.Keys;
    public SourceLine Line => mLine;

    /// <summary>How many frames look different, as in fill=red|green|blue.</summary>
    public int Variants => mValues.Values.Select(value => value.AsSpan().Count('|') + 1).DefaultIfEmpty(1).Max();

    /// <summary>The item with the properties that it has on one frame.</summary>
    public Item At(int frame) => new(this, frame);

    public ClipFormatException Error(string problem) => mLine.Error(problem);

    /// <summary>Hands out a property; what nobody asks for is an error in the end.</summary>
    public string? Take(string name) => mValues.Remove(name, out var value) ? value : null;

    public bool TakeFlag(string name) => Take(name) is { } value && (value == "" || value == "yes");

    public float TakeNumber(string name, float otherwise) => Take(name) is { } value ? Number(value, name) : otherwise;

    public float Number(string text, string what) =>
        Scope.Evaluate(text) ?? throw Error($"{what} is '{text}'; expected a number or a sum such as w/2-18.");

    public float[] Numbers(string text, string what, int count)
    {
        var parts = text.Split(',');
        return parts.Length == count
            ? [.. parts.Select(part => Number(part, what))]
            : throw Error($"{what} is '{text}'; expected {count} numbers with commas between them.");
    }

    public Colour ColourOf(string text) =>
        mFile.FindColour(text)
        ?? throw Error($"'{text}' is no colour; expected #rrggbb or a name of the palette, as in gold+20~50.");

    /// <summary>Complains about properties that mean nothing here.</summary>
    public void Finish()
    {
        if (mValues.Count > 0)
            throw Error($"'{mValues.Keys.First()}' means nothing for {Kind}.");
    }

    // mcName{00..12} gives its numbers two digits.
    private static string NumberAt(Match range, int number) => number.ToString($"D{range.Groups[1].Length}");

    private void Read(SourceLine line, string word, int number)
    {
        word = Scope.Fill(line, word, number);
        if (word.StartsWith('"'))
        {
            Text = Unquote(word);
            return;
        }
        if (Track().Match(word) is { Success: true } track)
        {
            mTracks[track.Groups[1].Value] = track.Groups[2].Value;
            return;
        }
        int equals = word.IndexOf('=');
        if (equals > 0)
            mValues[word[..equals]] = Unquote(word[(equals + 1)..]);
        else if (word.StartsWith('.'))
            UseStyle(line, word[1..], number);
        else if (SplitPlace(word) is { } place)
            Place = place;
        else if (SplitSize(word) is { } size)
            Size = size;
        else
            mValues[word] = "";
    }

    private void UseStyle(SourceLine line, string name, int number)
    {
        var style = mFile.FindStyle(name) ?? throw line.Error($"there is no style {name}.");
        foreach (var word in style.Words.Skip(2))
            Read(line, word, number);
    }

    private (string, string)? SplitPlace(string word)
    {
        int comma = word.IndexOf(',');
        return comma > 0 && Scope.IsSum(word[..comma]) && Scope.IsSum(word[(comma + 1)..])
            ? (word[..comma], word[(comma + 1)..])
            : null;
    }

    private (string, string)? SplitSize(string word)
    {
        for (int x = word.IndexOf('x'); x > 0; x = word.IndexOf('x', x + 1))
            if (Scope.IsSum(word[..x]) && Scope.IsSum(word[(x + 1)..]))
                return (word[..x], word[(x + 1)..]);
        return null;
    }

    private static string Unquote(string word) =>
        word.StartsWith('"') ? word[1..^1].Replace("\\n", "\n").Replace("\\\"", "\"") : word;

    [GeneratedRegex(@"\{(\d{1,4})\.\.(\d{1,4})\}")]
    internal static partial Regex NumberedName();

    [GeneratedRegex(@"^(\w+)@(.+)$")]
    private static partial Regex Track();
}
