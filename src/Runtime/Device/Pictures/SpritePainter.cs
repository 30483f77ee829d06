/*
 * Paints one shape into a square texture, as a filled area or, when Line is above zero, as a
 * stroke. Its coordinates run from about -1 to 1 around the middle, and the colours spread from
 * there outwards. Outline supplies the shape, which Paint then colours, blurs and disposes of.
 */
using SkiaSharp;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the small pictures of effects.</summary>
internal static class SpritePainter
{
    public static Texture Paint(SpritePicture sprite) =>
        Canvas.Draw(
            sprite.Size,
            sprite.Size,
            repeats: false,
            canvas =>
            {
                // A margin keeps the edge clear, which the graphics card repeats.
                float scale = sprite.Size / 2f * 0.94f;
                // The move is in pixels and so precedes the scaling. At size 100 the unit is 47
                // pixels, which leaves 3 at each edge.
                canvas.Translate(sprite.Size / 2f, sprite.Size / 2f);
                canvas.Scale(scale);
                using var outline = Outline(sprite);
                using var paint = new SKPaint
                {
                    IsAntialias = true,
                    IsStroke = sprite.Line > 0,
                    StrokeWidth = sprite.Line,
                    StrokeJoin = SKStrokeJoin.Round,
                };
                paint.Take(
                    SKShader.CreateRadialGradient(
                        new SKPoint(0, 0),
                        1,
                        [.. sprite.Colours.Select(colour => colour.ToSkia())],
                        SKShaderTileMode.Clamp
                    )
                );
                // Without a blur the filter is null, which both the paint and the using accept.
                using var blur = sprite.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sprite.Blur) : null;
                paint.MaskFilter = blur;
                canvas.DrawPath(outline, paint);
            }
        );

    private static SKPath Outline(SpritePicture sprite)
    {
        if (sprite.Path != "")
            return SKPath.ParseSvgPathData(sprite.Path) ?? throw new FormatException($"'{sprite.Path}' is no outline.");
        var circle = new SKPath();
        // A stroke lies half outside its path, so the radius shrinks by that half: a line of 0.2
        // gives 0.9 and covers 0.8 to 1.
        circle.AddCircle(0, 0, sprite.Line > 0 ? 1 - sprite.Line / 2 : 1);
        return circle;
    }
}
