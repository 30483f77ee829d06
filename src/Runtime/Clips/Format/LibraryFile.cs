using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantrel.Runtime.Clips;

/// <summary>The colours, styles and symbols that one clip library declares, and those of the libraries that it uses.</summary>
/// <param name="name">The name without an ending, such as CommonPopup.</param>
/// <param name="find">Finds another library by its name.</param>
internal sealed partial class LibraryFile(string name, Func<string, LibraryFile?> find)
{
    /// <summary>The library that every other one uses without saying so.</summary>
    public const string BaseName = "base";

    private readonly Dictionary<string, Colour> mColours = [];
    private readonly Dictionary<string, Colour?> mColoursRead = [];
    private readonly Dictionary<string, SourceLine> mStyles = [];
    private readonly Dictionary<string, SourceLine> mSymbols = [];
    private readonly List<(string Name, SourceLine Line)> mUsed = [];
    private LibraryFile[]? mSearched;

    public string Name => name;
    public IEnumerable<SourceLine> Symbols => mSymbols.Values;

    /// <summary>This library and all that it uses, the nearest first.</summary>
    private LibraryFile[] Searched => mSearched ??= [.. CollectUsed([])];

    public void Read(string text, ContentMemo? memo)
    {
        string file = Name + ".mcl";
        foreach (var line in memo?.ParseClips(file, text) ?? SourceLine.Read(file, text))
            Declare(line);
        mSearched = null; // a colour may have asked before all libraries were named
    }

    /// <summary>A symbol of this library or of those that it uses.</summary>
    public (LibraryFile File, SourceLine Line)? FindSymbol(string name)
    {
        foreach (var file in Searched)
            if (file.mSymbols.TryGetValue(name, out var line))
                return (file, line);
        return null;
    }

    public SourceLine? FindStyle(string name)
    {
        foreach (var file in Searched)
            if (file.mStyles.TryGetValue(name, out var line))
                return line;
        return null;
    }

    /// <summary>
    /// Reads a colour: #rrggbb or a name of the palette, then +20 or -20 for so many percent of white or black in it,
    /// and ~40 for so many percent of its opacity.
    /// </summary>
    public Colour? FindColour(string text)
    {
        if (!mColoursRead.TryGetValue(text, out var known))
        {
            known = ReadColour(text);
            mColoursRead[text] = known;
        }
        return known;
    }

    private Colour? ReadColour(string text)
    {
        var match = ColourText().Match(text);
        if (!match.Success || FindPlainColour(match.Groups[1].Value) is not { } colour)
            return null;
        if (match.Groups[2].Success)
            colour = Shade(colour, Percent(match.Groups[2]));
        if (match.Groups[3].Success)
            colour = colour with { A = colour.A * Percent(match.Groups[3]) };
        return colour;
    }

    private Colour? FindPlainColour(string name)
    {
        if (name.StartsWith('#'))
            return Colour.TryParse(name, out var plain) ? plain : null;
        foreach (var file in Searched)
            if (file.mColours.TryGetValue(name, out var known))
                return known;
        return null;
    }

    private List<LibraryFile> CollectUsed(List<LibraryFile> found)
    {
        found.Add(this);
        foreach (var (used, line) in mUsed)
        {
            var file = find(used) ?? throw line.Error($"there is no library {used}.mcl.");
            if (!found.Contains(file))
                file.CollectUsed(found);
        }
        if (Name != BaseName && find(BaseName) is { } common && !found.Contains(common))
            common.CollectUsed(found);
        return found;
    }

    private static Colour Shade(Colour colour, float amount)
    {
        float target = amount > 0 ? 1 : 0;
        float share = MathF.Abs(amount);
        float Mix(float value) => value + (target - value) * share;
        return new Colour(Mix(colour.R), Mix(colour.G), Mix(colour.B), colour.A);
    }

    private static float Percent(Group number) => int.Parse(number.Value, CultureInfo.InvariantCulture) / 100f;

    private void Declare(SourceLine line)
    {
        var words = line.Words;
        if (words.Count < 2)
            throw line.Error("expected 'sym NAME', 'style NAME', 'colour NAME VALUE' or 'use LIBRARY'.");
        switch (words[0])
        {
            case "use":
                mUsed.Add((words[1], line));
                break;
            case "colour":
                mColours[words[1]] =
                    (words.Count == 3 ? ReadColour(words[2]) : null)
                    ?? throw line.Error("expected a colour such as #ffcc00, gold or gold+20.");
                break;
            case "style":
                mStyles[words[1]] = line;
                break;
            case "sym":
                if (!mSymbols.TryAdd(words[1], line))
                    throw line.Error($"{words[1]} is declared twice.");
                break;
            default:
                throw line.Error($"'{words[0]}' is no declaration; expected sym, style, colour or use.");
        }
    }

    [GeneratedRegex("""^(#[0-9a-fA-F]+|[A-Za-z]\w*)([+-]\d{1,3})?(?:~(\d{1,3}))?$""")]
    private static partial Regex ColourText();
}
