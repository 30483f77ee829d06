using System.Text;
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Draws letters into the atlas, each once for its size, outline and softness. They are white, to be tinted.</summary>
internal sealed class GlyphStore(Atlas atlas)
{
    /// <summary>Letters may begin at so many places within a pixel, which keeps their distances even.</summary>
    public const int PlacesInPixel = 4;

    /// <summary>How far above the line the middle of a Japanese letter lies, in ems.</summary>
    private const float MiddleOfSquare = 0.38f;

    private readonly Dictionary<GlyphKey, Glyph?> mGlyphs = [];

    /// <summary>The letter; none where it has no picture, as a space.</summary>
    public Glyph? Get(in GlyphKey key)
    {
        if (!mGlyphs.TryGetValue(key, out var glyph))
        {
            glyph = Draw(key);
            mGlyphs[key] = glyph;
        }
        return glyph;
    }

    /// <summary>Forgets the letters whose pages are gone.</summary>
    public void ForgetDropped()
    {
        foreach (var (key, glyph) in mGlyphs)
            if (glyph?.Region.IsIn(atlas) == false)
                mGlyphs.Remove(key);
    }

    private Glyph? Draw(GlyphKey key)
    {
        var text = Rune.IsValid(key.Rune) ? char.ConvertFromUtf32(key.Rune) : "\ufffd";
        using var font = FontOf(key);
        font.MeasureText(text, out var bounds);
        if (bounds.IsEmpty)
            return null;

        float shift = key.Place / (float)PlacesInPixel;
        float reach = key.Outline + key.Blur * 1.5f + 1;
        int left = (int)MathF.Floor(bounds.Left + shift - reach);
        int top = (int)MathF.Floor(bounds.Top - reach);
        int right = (int)MathF.Ceiling(bounds.Right + shift + reach);
        int bottom = (int)MathF.Ceiling(bounds.Bottom + reach);
        var region = atlas.Draw(right - left, bottom - top, canvas => Paint(canvas, text, key, shift - left, -top));
        // The font lays an ellipsis on the line, as Latin text wants it; Japanese has it halfway up the letters.
        int lift = key.Rune == '…' ? (int)MathF.Round(bounds.MidY + key.Size * MiddleOfSquare) : 0;
        return new Glyph(region, left, top - lift);
    }

    private static void Paint(SKCanvas canvas, string text, in GlyphKey key, float x, float y)
    {
        using var font = FontOf(key);
        using var blur = key.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, key.Blur / 2) : null;
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = SKColors.White,
            MaskFilter = blur,
        };
        if (key.Outline > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            paint.StrokeWidth = key.Outline * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        canvas.DrawText(text, x, y, font, paint);
    }

    private static SKFont FontOf(in GlyphKey key) =>
        new(key.Face.TypefaceFor(key.Rune), key.Size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            Hinting = SKFontHinting.None,
            LinearMetrics = true,
        };
}

/// <summary>What makes the picture of a letter differ from others. Lengths are in pixels.</summary>
internal readonly record struct GlyphKey(FontFace Face, int Rune, float Size, int Place, float Outline, float Blur);

/// <summary>The picture of a letter, and where its corner lies from the letter's place on the line.</summary>
internal sealed record Glyph(Region Region, int Left, int Top);
