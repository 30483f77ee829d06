/*
 * Turns the letters of a laid-out text field into quads that show glyph pictures from the atlas.
 * Draw picks a scale, has Find collect the placed glyphs again if anything they depend on has
 * changed, and then adds one quad for each. Colours are worked out at every draw, so a new tint or
 * character colour needs no new search.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Clips;

/// <summary>The letters of one text field as they lie in the atlas, found once for each text and size.</summary>
internal sealed class TextPicture
{
    // The body of a character reaches from here above the line to a little below it, in shares of the font size.
    private const float Ascent = 0.88f;
    private const float LeastDetail = 0.7f;
    private const float MostDetail = 1.1f;

    private readonly List<Placed> mLetters = [];
    private int mAtlasVersion;
    private int mLayoutVersion = -1;
    private TextEffect[]? mEffects;
    private float mScale;

    public void Draw(DrawList list, Atlas atlas, TextField field, in DrawState state)
    {
        float scale = atlas.Scale * Detail(state.PixelsPerUnit / atlas.ScaleOfWindow);
        var layout = field.Layout;
        // Effects are compared by reference, so moving to a frame with another array also starts a
        // search.
        if (mAtlasVersion != atlas.Version || mLayoutVersion != layout.Version || mScale != scale || mEffects != field.Effects)
            Find(atlas, field, scale);

        // Placed letters are in pixels of the scaled picture, so the scale is taken out again
        // here.
        var place = Matrix3x2.CreateScale(1 / scale) * state.Matrix;
        bool isUpright =
            place.M12 == 0 && place.M21 == 0 && MathF.Abs(place.M11 - 1) < 0.005f && MathF.Abs(place.M22 - 1) < 0.005f;
        // At nearly one picture pixel per screen pixel, whole-pixel offsets keep glyphs from being
        // blurred by sampling between pixels.
        if (isUpright)
            place = Matrix3x2.CreateTranslation(MathF.Round(place.M31), MathF.Round(place.M32));
        foreach (ref readonly var letter in CollectionsMarshal.AsSpan(mLetters))
        {
            var (top, foot) = Colours(field, letter, state.Tint);
            var region = letter.Glyph.Region;
            var area = new Area(letter.X, letter.Y, region.Width, region.Height);
            list.Add(new Quad(place, area, region.Uv, top, foot), state.Clip, region);
        }
    }

    private static (uint Top, uint Foot) Colours(TextField field, in Placed letter, in Colour tint)
    {
        if (letter.Effect is { } effect)
        {
            uint below = Quad.Pack(effect.Colour * tint);
            return (below, below);
        }
        var colour = field.ColourAt(letter.Index);
        uint top = Quad.Pack(colour * tint);
        // Only letters in the layout's own colour fade towards the foot; a differing character
        // colour stays even.
        if (field.Style.Foot is not { } foot || colour != field.Layout.Colour)
            return (top, top);
        return (Quad.Pack(Mix(colour, foot, letter.From) * tint), Quad.Pack(Mix(colour, foot, letter.To) * tint));
    }

    private static Colour Mix(in Colour a, in Colour b, float share)
    {
        share = Math.Clamp(share, 0, 1);
        return new Colour(
            a.R + (b.R - a.R) * share,
            a.G + (b.G - a.G) * share,
            a.B + (b.B - a.B) * share,
            a.A + (b.A - a.A) * share
        );
    }

    // Letters are drawn for a few sizes only, or a growing text would fill the atlas.
    private static float Detail(float wanted)
    {
        bool isCloseToOne = wanted is >= LeastDetail and <= MostDetail;
        if (isCloseToOne || wanted <= 0 || !float.IsFinite(wanted))
            return 1;
        // Rounds up to the next half octave, so that pictures are shrunk rather than enlarged
        // until the limit of 4: 1.3 gives 1.41, and 1.5 gives 2.
        float halfOctaves = MathF.Ceiling(MathF.Log2(wanted) * 2);
        return Math.Clamp(MathF.Pow(2, halfOctaves / 2), 0.25f, 4);
    }

    private void Find(Atlas atlas, TextField field, float scale)
    {
        mAtlasVersion = atlas.Version;
        mLayoutVersion = field.Layout.Version;
        mScale = scale;
        mEffects = field.Effects;
        mLetters.Clear();
        // Effects go in before the text, because quads are added in this order and the letters
        // must lie on top.
        foreach (var effect in mEffects)
            Find(atlas, field, scale, effect);
        Find(atlas, field, scale, null);
    }

    private void Find(Atlas atlas, TextField field, float scale, TextEffect? effect)
    {
        var layout = field.Layout;
        float size = layout.Size * scale;
        float centring = (layout.LineHeight - layout.Size) / 2 + layout.Size * Ascent;
        // Coarse steps let nearly equal outlines share a glyph key: 1.3 becomes 1.25.
        float outline = MathF.Round((effect?.Outline ?? 0) * scale * 4) / 4;
        float blur = MathF.Round((effect?.Blur ?? 0) * scale * 2) / 2;
        foreach (var letter in layout.Letters)
        {
            var (rune, indent) = layout.Font.Drawn(letter.Rune);
            float x = (letter.X + indent * layout.Size + (effect?.X ?? 0)) * scale;
            // Floor, unlike a plain cast, keeps the fraction positive left of zero: -0.25 gives
            // pixel -1 and fraction 0.75.
            int whole = (int)MathF.Floor(x);
            int place = (int)((x - whole) * GlyphStore.PlacesInPixel);
            if (atlas.Glyphs.Get(new GlyphKey(layout.Font, rune, size, place, outline, blur)) is not { } glyph)
                continue;
            float line = MathF.Round((letter.Y + centring + (effect?.Y ?? 0)) * scale);
            // Top counts from the baseline: at size 50, a top of -44 gives -0.88 + 0.88 = 0, the
            // upper end of the body.
            float from = glyph.Top / size + Ascent;
            float to = from + glyph.Region.Height / size;
            mLetters.Add(new Placed(glyph, whole + glyph.Left, line + glyph.Top, letter.Index, effect, from, to));
        }
    }

    /// <summary>From and To say how far down the letter's body its picture begins and ends.</summary>
    private readonly record struct Placed(Glyph Glyph, float X, float Y, int Index, TextEffect? Effect, float From, float To);
}
