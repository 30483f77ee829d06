/*
 * Applies the options of a symbol to its scope and builds the Symbol from the result. Apply
 * settles the size first, then the frames, and only then reads the areas and calls place, because
 * both measure against the finished scope. It overwrites the scope held by the instance, so each
 * instance is meant for one Apply.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>The options of a symbol, such as frames=10 or bounds=0,0,w,h.</summary>
internal sealed class SymbolOptions(SourceLine line, IReadOnlyDictionary<string, string> options, Scope scope)
{
    public Symbol Apply((float Width, float Height)? given, Func<Scope, Placement[]> place)
    {
        // A size from the caller wins over the size option, which is measured against the incoming
        // scope; with neither, that scope's size stays.
        if (given == null && options.TryGetValue("size", out var size))
            given = ReadSize(size);
        if (given is { } own)
            scope = scope with { Width = own.Width, Height = own.Height };
        bool follows = options.ContainsKey("follow");
        // The largest count wins: with follow in a scope of 12 frames, frames=5 still gives 12.
        // Options that are absent count as 1.
        int frames = Math.Max(follows ? scope.Frames : 1, Math.Max(Count("states"), Count("frames")));
        scope = scope with { Frames = frames };
        return new Symbol
        {
            Path = scope.Path,
            Frames = frames,
            Width = scope.Width,
            Height = scope.Height,
            Bounds = ReadArea("bounds") ?? default,
            Grid = ReadGrid(),
            Cut = ReadArea("cut"),
            ChecksAlpha = !options.ContainsKey("nocheck"),
            PlaysAlone = options.ContainsKey("play"),
            FollowsParent = follows,
            ShowsState = options.ContainsKey("states"),
            Placements = place(scope),
        };
    }

    private (float, float) ReadSize(string text)
    {
        int x = text.IndexOf('x');
        return x > 0 && scope.Evaluate(text.AsSpan(0, x)) is { } width && scope.Evaluate(text.AsSpan(x + 1)) is { } height
            ? (width, height)
            : throw line.Error($"size is '{text}'; expected something like 560x700.");
    }

    private int Count(string name)
    {
        if (!options.TryGetValue(name, out var text))
            return 1;
        // Zero, negative counts and those above 10000 are refused.
        return int.TryParse(text, out int count) && count is > 0 and <= 10_000
            ? count
            : throw line.Error($"{name} is '{text}'; expected a number of frames.");
    }

    // The grid is given by the widths of its borders: left, top, right, bottom.
    private Area? ReadGrid()
    {
        if (ReadArea("grid") is not { } borders)
            return null;
        // Borders become the inner rectangle: in a symbol of 300x100, 10,20,30,40 leaves an area
        // at 10,20 that is 260 wide and 40 high.
        return new Area(borders.X, borders.Y, scope.Width - borders.X - borders.Width, scope.Height - borders.Y - borders.Height);
    }

    private Area? ReadArea(string name)
    {
        if (!options.TryGetValue(name, out var text))
            return null;
        // An option without a value, or with yes, covers the whole symbol.
        if (text is "" or "yes")
            return new Area(0, 0, scope.Width, scope.Height);
        var numbers = text.Split(',').Select(part => scope.Evaluate(part)).ToArray();
        return numbers is [{ } a, { } b, { } c, { } d]
            ? new Area(a, b, c, d)
            : throw line.Error($"{name} is '{text}'; expected four numbers such as 0,0,w,h.");
    }
}
