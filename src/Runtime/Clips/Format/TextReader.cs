namespace Vantrel.Runtime.Clips;

/// <summary>Reads how a text field looks.</summary>
internal static class TextReader
{
    private static readonly Dictionary<string, int> sAlign = new() { ["l"] = 0, ["c"] = 1, ["r"] = 2 };
    private static readonly Dictionary<string, int> sVerticalAlign = new() { ["t"] = 0, ["m"] = 1, ["b"] = 2 };

    public static TextPlacement Read(Item item, ItemBox box)
    {
        var font = new FontAssetInfo
        {
            Font = FontFace.Of(item.Take("font") ?? "M PLUS 1", (int)item.TakeNumber("weight", 500)),
            Color = item.Take("color") is { } colour ? item.ColourOf(colour) : Colour.White,
            LetterSpacing = item.TakeNumber("space", 0),
        };
        var style = new TextStyle
        {
            Font = font,
            Size = item.TakeNumber("size", 24),
            Align = Choose(item, "align", sAlign),
            VerticalAlign = Choose(item, "valign", sVerticalAlign),
            Wraps = item.TakeFlag("wrap"),
            LineHeight = item.TakeNumber("lead", 1.25f),
        };
        return new TextPlacement(style, box.Width, box.Height, item.Text ?? "") { Name = item.Name, Poses = box.Poses, Presence = box.Presence };
    }

    private static int Choose(Item item, string name, Dictionary<string, int> values)
    {
        if (item.Take(name) is not { } text) return 0;
        return values.TryGetValue(text, out int value)
            ? value
            : throw item.Error($"{name} is '{text}'; expected one of {string.Join(", ", values.Keys)}.");
    }
}
