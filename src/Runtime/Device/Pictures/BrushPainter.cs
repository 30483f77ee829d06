/*
 * Paints a tile of random brush strokes that repeats without seams. Paint sets up a canvas one
 * unit wide and a generator from the seed, then calls PaintStroke for each stroke, light and dark
 * in turn. PaintStroke picks the stroke's properties, gets its outline from Stroke and draws it
 * again wherever it crosses an edge.
 */
using SkiaSharp;

namespace Vantrel.Runtime.Device;

/// <summary>Draws pictures of brush strokes whose edges fit together.</summary>
internal static class BrushPainter
{
    public static Texture Paint(BrushPicture brush) =>
        Canvas.Draw(
            brush.Size,
            brush.Size,
            repeats: true,
            canvas =>
            {
                // Light strokes can only be light beside a ground that is a little darker than white.
                canvas.Clear(new SKColor(232, 232, 232));
                canvas.Scale(brush.Size);
                // Made inside the callback, so that painting again starts from the same seed.
                var random = new Rng(brush.Seed);
                using var paint = new SKPaint { IsAntialias = true };
                for (int i = 0; i < brush.Strokes; i++)
                    PaintStroke(canvas, brush, random, paint, isLight: i % 2 == 0);
            }
        );

    private static void PaintStroke(SKCanvas canvas, BrushPicture brush, Rng random, SKPaint paint, bool isLight)
    {
        // The order of these draws decides the picture for a given seed. They come before the
        // loops, so all copies of a stroke are alike.
        float x = random.Float(0, 1);
        float y = random.Float(0, 1);
        float length = brush.Stroke.X * random.Float(0.5f, 1.3f);
        float width = brush.Stroke.Y * random.Float(0.6f, 1.4f);
        float turn = random.Float(-brush.Spread, brush.Spread);
        // A strength of up to 0.625 fits into the byte: 255 * 0.625 * 1.6 = 255.
        float opacity = 255 * brush.Strength * random.Float(0.5f, 1.6f);
        paint.Color = (isLight ? SKColors.White : new SKColor(120, 130, 150)).WithAlpha((byte)opacity);
        using var stroke = Stroke(width, length);
        // What crosses an edge goes on at the opposite one.
        foreach (int column in new[] { -1, 0, 1 })
        foreach (int row in new[] { -1, 0, 1 })
        {
            // Keeps copies whose middle is at most 0.1 outside the tile. For x = 0.05, those at
            // 0.05 and 1.05 stay and the one at -0.95 goes. A stroke reaching further than 0.1
            // from its middle could leave a seam.
            if (MathF.Abs(x + column - 0.5f) > 0.6f || MathF.Abs(y + row - 0.5f) > 0.6f)
                continue;
            canvas.Save();
            canvas.Translate(x + column, y + row);
            canvas.RotateDegrees(turn);
            canvas.DrawPath(stroke, paint);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Flat at one end and pointed at the other. The width is measured from the middle line, so the
    /// flat end is twice as wide. The caller disposes of the path.
    /// </summary>
    private static SKPath Stroke(float width, float length)
    {
        var stroke = new SKPath();
        stroke.MoveTo(-width, -length / 2);
        stroke.QuadTo(-width, length * 0.2f, 0, length / 2);
        stroke.QuadTo(width, length * 0.2f, width, -length / 2);
        stroke.Close();
        return stroke;
    }
}
