using System.Globalization;

namespace Vantrel.Runtime;

/// <summary>
/// The colours of one model by name. Shapes write "hair", "#ff8000", or either with "*0.8" for a darker and "*1.2" for
/// a lighter tone.
/// </summary>
public sealed class Palette(IReadOnlyDictionary<string, Colour> colours, float general = 1)
{
    /// <summary>The same colours, all a little darker or lighter.</summary>
    public Palette Toned(float tone) => new(colours, general * tone);

    public Colour Find(string text)
    {
        var (name, tone) = text.IndexOf('*') is > 0 and var cut
            ? (text[..cut], float.Parse(text[(cut + 1)..], CultureInfo.InvariantCulture))
            : (text, 1);
        if (!Colour.TryParse(name, out var colour) && !colours.TryGetValue(name, out colour))
            throw new FormatException($"The palette has no colour '{name}'.");
        return Tone(colour, tone * general);
    }

    /// <summary>A darker tone of a colour, below 1, or a lighter one, above 1.</summary>
    public static Colour Tone(Colour colour, float tone) => tone <= 1 ? Darker(colour, tone) : Lighter(colour, tone - 1);

    // Darker tones lose less of their strongest part, which keeps them clean.
    private static Colour Darker(Colour c, float tone)
    {
        float most = MathF.Max(c.R, MathF.Max(c.G, c.B));
        float Part(float part) => part * tone * (1 + (1 - tone) * (part - most) * 0.9f);
        return new Colour(Part(c.R), Part(c.G), Part(c.B), c.A);
    }

    private static Colour Lighter(Colour c, float share) =>
        new(c.R + (1 - c.R) * share, c.G + (1 - c.G) * share, c.B + (1 - c.B) * share, c.A);
}
