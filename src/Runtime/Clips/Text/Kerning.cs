/*
 * Uses HarfBuzz to find how far kerning moves two characters below 128, as a share of the em.
 * Between answers from a table and calls Measure only for a pair it has not met, and the first
 * measurement opens the font.
 */
using HarfBuzzSharp;
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Moves pairs of Latin letters such as AV together, for an em of 1. Japanese characters keep their squares.</summary>
internal sealed class Kerning
{
    private const int Letters = 128;

    private static readonly Feature[] sOnlyKerning = [Feature.Parse("kern"), Feature.Parse("-liga")];

    /// <summary>
    /// NaN marks a pair not yet measured, since 0 is a valid result. 'A' (65) before 'V' (86) lies
    /// at 65 * 128 + 86 = 8406.
    /// </summary>
    private readonly float[] mPairs = new float[Letters * Letters];
    private readonly Lazy<Font> mFont;
    private readonly float mEm;

    public Kerning(SKTypeface typeface)
    {
        mEm = typeface.UnitsPerEm;
        mFont = new Lazy<Font>(() => Open(typeface));
        Array.Fill(mPairs, float.NaN);
    }

    public float Between(int first, int second)
    {
        if (first is <= ' ' or >= Letters || second is <= ' ' or >= Letters)
            return 0;
        ref float known = ref mPairs[first * Letters + second];
        if (float.IsNaN(known))
            known = Measure(first, second);
        return known;
    }

    private float Measure(int first, int second)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16($"{(char)first}{(char)second}");
        buffer.GuessSegmentProperties();
        mFont.Value.Shape(buffer, sOnlyKerning);
        // Kerning shows as the shaped advance less the plain one: 560 against 600 at 1000 units
        // per em gives -0.04.
        int alone = mFont.Value.GetHorizontalGlyphAdvance(buffer.GlyphInfos[0].Codepoint);
        return (buffer.GlyphPositions[0].XAdvance - alone) / mEm;
    }

    // Shares the memory in which the drawing library has the font's file.
    private static Font Open(SKTypeface typeface)
    {
        var file = typeface.OpenStream(out int index);
        nint start = file.GetMemoryBase();
        return new Font(new Face(new Blob(start, start == 0 ? 0 : file.Length, MemoryMode.ReadOnly, file.Dispose), index));
    }
}
