/*
 * Turns a text item and its box into a TextPlacement. Read takes font, size and alignment once
 * from the item, then asks ReadEffects for the shadows and outlines of each variant through
 * item.At. Finishing the item is left to the caller.
 */
namespace Vantrel.Runtime.Clips;

/// <summary>Reads how a text field looks.</summary>
internal static class TextReader
{
    private static readonly Dictionary<string, int> sAlign = new()
    {
        ["l"] = 0,
        ["c"] = 1,
        ["r"] = 2,
    };
    private static readonly Dictionary<string, int> sVerticalAlign = new()
    {
        ["t"] = 0,
        ["m"] = 1,
        ["b"] = 2,
    };

    public static TextPlacement Read(Item item, ItemBox box)
    {
        // The first colour is the main one and a second becomes the foot; without color the text
        // is white. Split yields at least one part, so colours[0] exists.
        var colours = item.Take("color")?.Split('/').Select(item.ColourOf).ToArray() ?? [Colour.White];
        var font = new FontAssetInfo
        {
            Font = FontFace.Of(item.Take("font") ?? "M PLUS 1", (int)item.TakeNumber("weight", 500)),
            Color = colours[0],
            LetterSpacing = item.TakeNumber("space", 0),
        };
        var style = new TextStyle
        {
            Font = font,
            Size = item.TakeNumber("size", 24),
            Align = Choose(item, "align", sAlign),
            VerticalAlign = Choose(item, "valign", sVerticalAlign),
            Wraps = item.TakeFlag("wrap"),
            Fits = item.TakeFlag("fit"),
            LineHeight = item.TakeNumber("lead", 1.25f),
            Foot = colours.Length > 1 ? colours[1] : null,
            Effects = [.. Enumerable.Range(0, item.Variants).Select(frame => ReadEffects(item.At(frame)))],
        };
        // The effects above were read through item.At; these two calls drop their results and take
        // the names on the item itself, before the caller finishes it.
        item.Take("outline");
        item.Take("shadow");
        return new TextPlacement(style, box.Width, box.Height, item.Text ?? "")
        {
            Name = item.Name,
            Poses = box.Poses,
            Presence = box.Presence,
        };
    }

    private static TextEffect[] ReadEffects(Item item)
    {
        // Outlines are read first because shadows need the widest of them: outline=6,gold;3,ink
        // gives each shadow an outline of 6. DefaultIfEmpty supplies 0 where there are none, as
        // Max would otherwise throw. In the result the shadows still stand before the outlines.
        var outlines = ReadOutlines(item).ToArray();
        return [.. ReadShadows(item, outlines.Select(effect => effect.Outline).DefaultIfEmpty().Max()), .. outlines];
    }

    // shadow=0,3,4,ink~60;0,0,12,gold: each below the next.
    private static IEnumerable<TextEffect> ReadShadows(Item item, float outline)
    {
        if (item.Take("shadow") is not { } text || text == "none")
            yield break;
        foreach (var part in text.Split(';'))
        {
            // The colour follows the last comma, and three numbers for right, down and blur are
            // expected before it: 0,3,4,ink~60 gives 0, 3, 4 and ink~60.
            int comma = part.LastIndexOf(',');
            var numbers = item.Numbers(comma < 0 ? "" : part[..comma], "shadow", 3);
            yield return new TextEffect(numbers[0], numbers[1], outline, numbers[2], item.ColourOf(part[(comma + 1)..]));
        }
    }

    // outline=6,gold;3,ink: the widest comes first.
    private static IEnumerable<TextEffect> ReadOutlines(Item item)
    {
        if (item.Take("outline") is not { } text || text == "none")
            yield break;
        // Outlines keep the order in which they are written; nothing here sorts them by width.
        foreach (var part in text.Split(';'))
        {
            if (part.Split(',') is not [var width, var colour])
                throw item.Error($"outline is '{part}'; expected width and colour, as in 3,ink.");
            yield return new TextEffect(0, 0, item.Number(width, "outline"), 0, item.ColourOf(colour));
        }
    }

    private static int Choose(Item item, string name, Dictionary<string, int> values)
    {
        // A missing property gives 0, which is l or t; an unknown value is an error that lists the
        // allowed keys.
        if (item.Take(name) is not { } text)
            return 0;
        return values.TryGetValue(text, out int value)
            ? value
            : throw item.Error($"{name} is '{text}'; expected one of {string.Join(", ", values.Keys)}.");
    }
}
