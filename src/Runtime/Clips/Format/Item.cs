/*
 * Takes one line of a symbol apart: the constructor fills in the name and kind for the item's
 * number, then sorts the other words into Text, Place, Size, Tracks and a list of named
 * properties. ReadAll and Read call each other to unfold styles where they stand. Whoever builds
 * from the item removes the properties it knows with the Take methods, and Finish throws for what
 * is left, so it has to come last. As taking empties the list, At has to be called while the
 * properties are still there.
 */
using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>What one line puts into a symbol: an instance name, a kind, a place, and properties by name.</summary>
internal sealed partial class Item
{
    // A line names so few that looking through them is faster than a dictionary, of which each needs fresh memory.
    private readonly List<(string Name, string Value)> mValues;
    private readonly SourceLine mLine;
    private readonly LibraryFile mFile;

    public Item(SourceLine line, Scope scope, int number = 0)
    {
        mLine = line;
        mFile = scope.File;
        Scope = scope;
        if (line.Words.Count < 2)
            throw line.Error("expected an instance name and a kind, such as 'txtTitle text'.");
        Name = scope.Fill(line, line.Words[0], number);
        // A brace that is left after Fill is treated as a range, so mcItem{1..5} with number 3
        // becomes mcItem3.
        if (Name.Contains('{'))
            Name = Numbered(Name, number);
        // A leading dash stands for an item without a name.
        if (Name.StartsWith('-'))
            Name = "";
        Kind = scope.Fill(line, line.Words[1], number);
        mValues = new(line.Properties.Length);
        ReadAll(line.Properties, number);
    }

    /// <summary>
    /// Copies the properties not yet taken, each cut down to its variant for the frame. Text,
    /// Place, Size and Tracks stay null in the copy, so they have to be read from the item it was
    /// made from.
    /// </summary>
    private Item(Item other, int frame)
    {
        mLine = other.mLine;
        mFile = other.mFile;
        Scope = other.Scope;
        Name = other.Name;
        Kind = other.Kind;
        mValues = new(other.mValues.Count);
        foreach (var (name, value) in other.mValues)
            mValues.Add((name, Variant(value, frame)));
    }

    public Scope Scope { get; }
    public string Name { get; }
    public string Kind { get; }
    public string? Text { get; private set; }
    public (string X, string Y)? Place { get; private set; }
    public (string Width, string Height)? Size { get; private set; }
    public Dictionary<string, string>? Tracks { get; private set; }

    public SourceLine Line => mLine;

    /// <summary>How many frames look different, as in fill=red|green|blue.</summary>
    public int Variants
    {
        get
        {
            // Two bars part three variants, hence the 1 added; a value without bars counts as one.
            // Properties already taken are no longer counted.
            int most = 1;
            foreach (var (_, value) in mValues)
                most = Math.Max(most, value.AsSpan().Count('|') + 1);
            return most;
        }
    }

    /// <summary>The item with the properties that it has on one frame.</summary>
    public Item At(int frame) => new(this, frame);

    /// <summary>The numbers for which a line with a name such as mcItem{1..5} stands.</summary>
    public static (int First, int Last)? RangeOf(string name) =>
        name.Contains('{') && NumberedName().Match(name) is { Success: true } range
            ? (int.Parse(range.Groups[1].Value), int.Parse(range.Groups[2].Value))
            : null;

    public ClipFormatException Error(string problem) => mLine.Error(problem);

    /// <summary>Hands out a property; what nobody asks for is an error in the end.</summary>
    public string? Take(string name)
    {
        int place = PlaceOf(name);
        if (place < 0)
            return null;
        string value = mValues[place].Value;
        mValues.RemoveAt(place);
        return value;
    }

    /// <summary>
    /// An empty value or yes sets the flag. Another value, such as no, gives false without an
    /// error, and the property is taken all the same.
    /// </summary>
    public bool TakeFlag(string name) => Take(name) is { } value && (value == "" || value == "yes");

    public float TakeNumber(string name, float otherwise) => Take(name) is { } value ? Number(value, name) : otherwise;

    public float Number(ReadOnlySpan<char> text, string what) =>
        Scope.Evaluate(text) ?? throw Error($"{what} is '{text}'; expected a number or a sum such as w/2-18.");

    public float[] Numbers(string text, string what, int count)
    {
        // Counting the commas first ensures that the parts fit the array exactly.
        if (text.AsSpan().Count(',') != count - 1)
            throw Error($"{what} is '{text}'; expected {count} numbers with commas between them.");
        var numbers = new float[count];
        int next = 0;
        foreach (var part in text.AsSpan().Split(','))
            numbers[next++] = Number(text.AsSpan(part), what);
        return numbers;
    }

    public Colour ColourOf(string text) =>
        mFile.FindColour(text)
        ?? throw Error($"'{text}' is no colour; expected #rrggbb or a name of the palette, as in gold+20~50.");

    /// <summary>Complains about properties that mean nothing here.</summary>
    public void Finish()
    {
        if (mValues.Count > 0)
            throw Error($"'{mValues[0].Name}' means nothing for {Kind}.");
    }

    // mcName{00..12} gives its numbers two digits.
    private static string Numbered(string name, int number) =>
        NumberedName().Replace(name, range => number.ToString($"D{range.Groups[1].Length}"));

    /// <summary>
    /// An open word can be sorted only once its text is filled in for this item's number, so it is
    /// read here; the other words come ready from the line.
    /// </summary>
    private void ReadAll(Word[] words, int number)
    {
        foreach (var word in words)
            Read(word.Kind == WordKind.Open ? Word.ReadFilled(Scope.Fill(mLine, word.Name, number)) : word, number);
    }

    private void Read(in Word word, int number)
    {
        switch (word.Kind)
        {
            case WordKind.Text:
                Text = word.Name;
                break;
            case WordKind.Place:
                Place = (word.Name, word.Value);
                break;
            case WordKind.Size:
                Size = (word.Name, word.Value);
                break;
            case WordKind.Track:
                // Tracks stays null on a line without keys, which Keyframes.Read takes as the sign
                // of an item that stands still.
                Tracks ??= [];
                Tracks[word.Name] = word.Value;
                break;
            case WordKind.Style:
                // The style's properties are read at this point of the line, so they replace what
                // stands before the style, and what follows replaces them.
                var style = mFile.FindStyle(word.Name) ?? throw Error($"there is no style {word.Name}.");
                ReadAll(style.Properties, number);
                break;
            default:
                Set(word.Name, word.Value);
                break;
        }
    }

    /// <summary>
    /// Keeps one entry for each name, with the last value winning. Take relies on this: it removes
    /// a single entry, and a second one would make Finish throw.
    /// </summary>
    private void Set(string name, string value)
    {
        int place = PlaceOf(name);
        if (place < 0)
            mValues.Add((name, value));
        else
            mValues[place] = (name, value);
    }

    private int PlaceOf(string name)
    {
        for (int i = 0; i < mValues.Count; i++)
            if (mValues[i].Name == name)
                return i;
        return -1;
    }

    private static string Variant(string value, int frame)
    {
        if (!value.Contains('|'))
            return value;
        var variants = value.Split('|');
        // Frames beyond the last variant keep it: red|green gives green on frame 1 and on frame 5.
        return variants[Math.Min(frame, variants.Length - 1)];
    }

    /// <summary>
    /// Four digits at most keep int.Parse in RangeOf from overflowing.
    /// </summary>
    [GeneratedRegex(@"\{(\d{1,4})\.\.(\d{1,4})\}")]
    private static partial Regex NumberedName();
}
