/*
 * Draws one mouth, chosen by kind, below the eyes of the current face cell. Paint moves the origin
 * to the mouth, and Curve, Hole or Wave then builds a shape around it in shares of the cell, with
 * y upwards. All three finish with a line from Stroke, whose colour is a tone of the skin.
 */
using SkiaSharp;

namespace Vantrel.Runtime.Device;

/// <summary>Draws the mouth of a face.</summary>
internal static class MouthPainter
{
    private static readonly SKColor sInside = new(150, 44, 58);
    private static readonly SKColor sTongue = new(244, 128, 134);

    public static void Paint(SKCanvas canvas, FaceSheet face, MouthKind kind)
    {
        canvas.Save();
        // With eyes 0.2 high, the mouth lies 0.1 + 0.088 = 0.188 below their middle.
        canvas.Translate(0, face.EyePlace.Y - face.EyeSize.Y * 0.5f - 0.088f);
        var line = Palette.Tone(face.Skin, 0.36f).ToSkia();
        switch (kind)
        {
            case MouthKind.Calm:
                Curve(canvas, line, 0.05f, -0.019f);
                break;
            case MouthKind.Smile:
                Hole(canvas, line, 0.062f, -0.004f, 0.052f);
                break;
            case MouthKind.Frown:
                Curve(canvas, line, 0.030f, 0.012f);
                break;
            case MouthKind.Open:
                Hole(canvas, line, 0.026f, 0.022f, 0.030f);
                break;
            case MouthKind.Laugh:
                Hole(canvas, line, 0.066f, 0.004f, 0.066f);
                break;
            case MouthKind.Clenched:
                Wave(canvas, line);
                break;
        }
        canvas.Restore();
    }

    private static void Curve(SKCanvas canvas, SKColor line, float half, float sag)
    {
        using var path = new SKPath();
        path.MoveTo(-half, 0);
        // A quadratic curve gets only halfway to its control point, hence the doubling: -0.019
        // puts the middle exactly 0.019 below the corners, and a positive sag arches it into a
        // frown.
        path.QuadTo(0, sag * 2, half, 0);
        using var paint = Stroke(line);
        canvas.DrawPath(path, paint);
    }

    private static void Hole(SKCanvas canvas, SKColor line, float half, float up, float down)
    {
        using var path = new SKPath();
        path.MoveTo(-half, 0);
        path.QuadTo(0, up * 2, half, 0);
        // With both control points at 1.3 times down, the lower lip reaches 0.975 of it, about
        // 0.064 for a laugh.
        path.CubicTo(half * 0.9f, -down * 1.3f, -half * 0.9f, -down * 1.3f, -half, 0);
        path.Close();
        using var fill = new SKPaint { IsAntialias = true, Color = sInside };
        canvas.DrawPath(path, fill);
        canvas.Save();
        // The tongue reaches down to 1.52 times down, past the lip, so it is cut to the mouth. The
        // clip ends before the outline is drawn, which would otherwise lose its outer half.
        canvas.ClipPath(path, antialias: true);
        fill.Color = sTongue;
        canvas.DrawOval(0, -down * 1.02f, half * 0.72f, down * 0.5f, fill);
        canvas.Restore();
        using var paint = Stroke(line);
        canvas.DrawPath(path, paint);
    }

    private static void Wave(SKCanvas canvas, SKColor line)
    {
        using var path = new SKPath();
        path.MoveTo(-0.045f, -0.008f);
        // Control points on either side of each joint lie in line with it, so the wave has no
        // kinks.
        path.QuadTo(-0.030f, 0.018f, -0.015f, 0);
        path.QuadTo(0, -0.018f, 0.015f, 0);
        path.QuadTo(0.030f, 0.018f, 0.045f, -0.008f);
        using var paint = Stroke(line);
        canvas.DrawPath(path, paint);
    }

    /// <summary>
    /// The caller owns the paint and disposes of it.
    /// </summary>
    private static SKPaint Stroke(SKColor colour) =>
        new()
        {
            IsAntialias = true,
            Color = colour,
            IsStroke = true,
            StrokeWidth = 0.0098f,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
}
