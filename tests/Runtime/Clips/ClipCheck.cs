/*
 * Builds each symbol that a library file lists and gathers what is wrong as lines of text, so an
 * empty result means that nothing was found. Run loads the file, Check builds one symbol and turns
 * a format error into its message, and Complaints inspects the placements of a symbol that could
 * be built. The result is lazy: the file is loaded at once, but the symbols are built only while
 * the caller enumerates.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

/// <summary>Looks through a clip library for mistakes that would only show when the game reaches them.</summary>
internal static class ClipCheck
{
    private const int PopupFrames = 10;

    // Backgrounds that catch touches would go on doing so while a popup is shut.
    private static readonly HashSet<string> sBackgrounds = ["mcBg", "mcBG", "mcPopupBg"];

    /// <summary>One line for each mistake.</summary>
    public static IEnumerable<string> Run(ClipLibrary library, string name)
    {
        var file = library.Load(name);
        if (file == null)
            return [$"There is no library {name}.mcl."];
        return file.Symbols.SelectMany(line => Check(library, file, line));
    }

    private static IEnumerable<string> Check(ClipLibrary library, LibraryFile file, SourceLine line)
    {
        Symbol symbol;
        try
        {
            // A symbol that cannot be built yields this one message and skips the complaints
            // below, which need the built symbol.
            symbol = library.Build($"{file.Name}:{line.Words[1]}");
        }
        catch (ClipFormatException error)
        {
            return [error.Message];
        }
        return Complaints(symbol).Select(complaint => line.Error($"{line.Words[1]}: {complaint}").Message);
    }

    private static IEnumerable<string> Complaints(Symbol symbol)
    {
        foreach (var placement in symbol.Placements.OfType<ClipPlacement>())
        {
            // Symbols of a single frame pass unchecked. One of 5 frames gets the complaint about
            // its length, and the one about transparency as well if its background's alpha on
            // frame 0 is not 0.
            if (sBackgrounds.Contains(placement.Name) && symbol.Frames > 1)
            {
                if (symbol.Frames < PopupFrames)
                    yield return $"a popup has at least {PopupFrames} frames, not {symbol.Frames}.";
                if (placement.PoseAt(0).Alpha != 0)
                    yield return $"{placement.Name} must be fully transparent on frame 0, "
                        + "or it catches touches while the popup is shut.";
            }
            if (placement.Name is "mcScrollArea" && placement.Symbol.Bounds.IsEmpty)
                yield return "mcScrollArea needs bounds, or a list cannot measure it.";
            if (placement.Name is "mcScrollBarAnime" && placement.Symbol.Grid == null)
                yield return "mcScrollBarAnime needs a grid, or the thumb cannot stretch.";
        }
    }
}
