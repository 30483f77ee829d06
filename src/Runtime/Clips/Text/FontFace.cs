using System.Collections.Concurrent;
using System.Text;
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>One weight of a font family with its measures, for an em of 1.</summary>
public sealed class FontFace
{
    private const float MeasuredSize = 1000;
    private const int FirstWide = '！';
    private const int LastWide = '～';

    private static readonly ConcurrentDictionary<(string, int), FontFace> sFaces = new();

    private readonly float[] mAdvances = new float[char.MaxValue + 1];
    private readonly ConcurrentDictionary<int, float> mRareAdvances = [];
    private readonly Dictionary<int, SKTypeface> mFallbacks = [];
    private readonly SKTypeface mTypeface;
    private readonly Kerning mKerning;

    private FontFace(string family, int weight)
    {
        Family = family;
        Weight = weight;
        // The library is only told where it lies, so it has to be kept until the font is found.
        using var style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        mTypeface =
            SKFontManager.Default.MatchFamily(family, style)
            ?? SKFontManager.Default.MatchCharacter(null, style, ["ja"], 'あ')
            ?? SKTypeface.Default;
        mKerning = new Kerning(mTypeface);
        Array.Fill(mAdvances, float.NaN);
    }

    public string Family { get; }
    public int Weight { get; }

    public static FontFace Of(string family, int weight) =>
        sFaces.GetOrAdd((family, weight), static key => new FontFace(key.Item1, key.Item2));

    /// <summary>How far a character moves the pen.</summary>
    public float Advance(int rune)
    {
        if (rune > char.MaxValue)
            return mRareAdvances.GetOrAdd(rune, static (rare, face) => face.Measure(rare), this);
        if (float.IsNaN(mAdvances[rune]))
            mAdvances[rune] = Measure(rune);
        return mAdvances[rune];
    }

    /// <summary>How much further apart two neighbours stand than their advances say; mostly less than nothing.</summary>
    public float Kern(int first, int second) => mKerning.Between(first, second);

    /// <summary>
    /// The character that is drawn for another, and how far to the right of its place. Wide letters and signs that the font
    /// lacks are narrow ones in the middle of a square.
    /// </summary>
    internal (int Rune, float Indent) Drawn(int rune)
    {
        int narrow = rune switch
        {
            '～' => '〜',
            '－' => '−',
            '【' => '[',
            '】' => ']',
            '〇' => '○',
            >= FirstWide and <= LastWide => rune - FirstWide + '!',
            _ => rune,
        };
        if (narrow == rune || mTypeface.ContainsGlyph(rune))
            return (rune, 0);
        return (narrow, (1 - Advance(narrow)) / 2);
    }

    internal bool HasGlyph(int rune)
    {
        int drawn = Drawn(rune).Rune;
        return TypefaceFor(drawn).ContainsGlyph(drawn);
    }

    /// <summary>Whether a character has a glyph that is not empty.</summary>
    internal bool HasPicture(int rune)
    {
        int drawn = Drawn(rune).Rune;
        using var font = new SKFont(TypefaceFor(drawn), MeasuredSize);
        font.MeasureText(char.ConvertFromUtf32(drawn), out var bounds);
        return HasGlyph(rune) && !bounds.IsEmpty;
    }

    /// <summary>The typeface that holds a character: this one, or whichever the machine has for it.</summary>
    internal SKTypeface TypefaceFor(int rune)
    {
        if (mTypeface.ContainsGlyph(rune))
            return mTypeface;
        lock (mFallbacks)
        {
            if (!mFallbacks.TryGetValue(rune, out var other))
            {
                using var style = mTypeface.FontStyle;
                other = SKFontManager.Default.MatchCharacter(null, style, ["ja"], rune) ?? mTypeface;
                mFallbacks[rune] = other;
            }
            return other;
        }
    }

    private float Measure(int rune)
    {
        if (Drawn(rune).Rune != rune)
            return 1;
        using var font = new SKFont(TypefaceFor(rune), MeasuredSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
        return MathF.Round(font.MeasureText(Rune.IsValid(rune) ? char.ConvertFromUtf32(rune) : "\ufffd")) / MeasuredSize;
    }
}
