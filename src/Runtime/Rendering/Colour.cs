/*
 * Keeps a colour as four floats, reads it from hex text, and blends or multiplies it channel by
 * channel; Parse relies on TryParse and turns its refusal into an exception.
 */
using System.Globalization;

namespace Vantrel.Runtime;

/// <summary>A colour of red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static readonly Colour White = new(1, 1, 1);
    public static readonly Colour Black = new(0, 0, 0);
    public static readonly Colour Clear = new(0, 0, 0, 0);

    /// <summary>Reads #rgb, #rrggbb or #rrggbbaa.</summary>
    public static Colour Parse(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour; write #rrggbb.");

    public static bool TryParse(string text, out Colour colour)
    {
        colour = default;
        if (!text.StartsWith('#'))
            return false;
        // Length 4 counts the # sign, so #f80 doubles to ff8800, gains ff for full opacity and
        // becomes 1, 0.533, 0, 1.
        var digits = text.Length == 4 ? string.Concat(text.Skip(1).Select(c => $"{c}{c}")) : text[1..];
        if (digits.Length == 6)
            digits += "ff";
        // Four digits after the # match none of the forms and are refused here, as are letters
        // beyond f.
        if (digits.Length != 8 || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint rgba))
            return false;
        colour = new Colour((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);
        return true;
    }

    /// <summary>From a to b, with t held between 0 and 1.</summary>
    public static Colour Lerp(Colour a, Colour b, float t)
    {
        var mixed = Vector4.Lerp(new(a.R, a.G, a.B, a.A), new(b.R, b.G, b.B, b.A), Math.Clamp(t, 0, 1));
        return new Colour(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    /// <summary>
    /// Opacity is multiplied too, so White changes nothing and two halves give a quarter.
    /// </summary>
    public static Colour operator *(Colour a, Colour b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
