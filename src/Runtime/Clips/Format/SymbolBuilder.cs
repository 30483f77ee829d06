namespace Vantrel.Runtime.Clips;

/// <summary>Turns the lines of a symbol into its timeline, for one size and one set of parameters.</summary>
internal sealed class SymbolBuilder(ClipLibrary library)
{
    private const int MostLevels = 40;

    private readonly Dictionary<Wish, Symbol> mBuilt = [];
    private int mLevel;

    /// <summary>Builds a symbol; the same wish a second time gives the same one.</summary>
    public Symbol Build(
        LibraryFile file,
        SourceLine line,
        (float Width, float Height)? size,
        IReadOnlyDictionary<string, string> arguments
    )
    {
        var (width, height) = size ?? (float.NaN, float.NaN);
        var key = new Wish(file.Name, line.Words[1], width, height, Write(arguments));
        if (mBuilt.TryGetValue(key, out var known))
            return known;
        if (mLevel > MostLevels)
            throw line.Error($"{line.Words[1]} contains itself.");
        mLevel++;
        try
        {
            var symbol = BuildNew(file, line.Header, size, arguments);
            mBuilt[key] = symbol;
            return symbol;
        }
        finally
        {
            mLevel--;
        }
    }

    /// <summary>Forgets the symbols of some libraries. Those that are kept need not be drawn again.</summary>
    public void Forget(Predicate<string> isLibraryGone)
    {
        foreach (var key in mBuilt.Keys.Where(key => isLibraryGone(key.Library)).ToArray())
            mBuilt.Remove(key);
    }

    private Symbol BuildNew(
        LibraryFile file,
        SymbolHeader header,
        (float Width, float Height)? size,
        IReadOnlyDictionary<string, string> arguments
    )
    {
        var options = new Dictionary<string, string>(header.Options);
        var scope = new Scope
        {
            File = file,
            Path = $"{file.Name}.swf:{header.Name}",
            Width = size?.Width ?? Screen.ReferenceWidth,
            Height = size?.Height ?? Screen.ReferenceHeight,
            Arguments = arguments,
            Parameters = header.Parameters,
        };
        (var lines, scope) = FillTemplate(header, options, scope);
        return new SymbolOptions(header.Line, options, scope).Apply(
            size,
            sized => new PlacementBuilder(library, this, sized).Build(lines)
        );
    }

    // The template's lines come first; where one of them says * the lines of the symbol itself follow.
    private static (List<SourceLine>, Scope) FillTemplate(SymbolHeader header, Dictionary<string, string> options, Scope own)
    {
        if (header.Template is not { } name)
            return (header.Line.Children, own);
        var (file, line) = own.File.FindSymbol(name) ?? throw header.Line.Error($"there is no symbol {name} to build on.");
        if (header.Line.Children.Count > 0 && !HasStar(line.Children))
            throw header.Line.Error($"{name} has no line * to take the lines of {header.Name}.");
        var template = line.Header;
        var arguments = header.Arguments.ToDictionary(pair => pair.Key, pair => own.Fill(header.Line, pair.Value, 0));
        if (arguments.Keys.FirstOrDefault(given => !template.Parameters.ContainsKey(given)) is { } unknown)
            throw header.Line.Error($"{name} has no parameter {unknown}.");
        foreach (var (option, value) in template.Options)
            options.TryAdd(option, value);
        var scope = own with
        {
            File = file,
            Arguments = arguments,
            Parameters = template.Parameters,
            Content = (header.Line.Children, own),
        };
        return FillTemplate(template, options, scope);
    }

    private static bool HasStar(List<SourceLine> lines) => lines.Any(line => line.Words[0] == "*" || HasStar(line.Children));

    private static string Write(IReadOnlyDictionary<string, string> arguments) =>
        arguments.Count == 0 ? "" : string.Join(' ', arguments.Select(pair => $"{pair.Key}={pair.Value}"));

    /// <summary>What a symbol is kept by; without a size of its own, that is no number.</summary>
    private readonly record struct Wish(string Library, string Symbol, float Width, float Height, string Arguments);
}
