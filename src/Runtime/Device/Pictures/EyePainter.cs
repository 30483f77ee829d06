/*
 * Paints a single cartoon eye in one of several expressions, with shapes given as fractions of
 * half the eye's size and y running upwards. Paint chooses between three ways: PaintOpen layers
 * white, iris, shadow, highlights and lids, PaintArc draws a shut eye as one curved line, and
 * PaintSqueezed draws an angular mark. Open and arched eyes share PaintLash, and the line colour
 * taken from the brows joins them all.
 */
using SkiaSharp;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime.Device;

/// <summary>Draws one eye around the origin, its outer corner to the right.</summary>
internal sealed class EyePainter(SKCanvas canvas, FaceSheet face, int side)
{
    /// <summary>
    /// Half the eye's size, since everything is drawn around the origin.
    /// </summary>
    private readonly float mWidth = face.EyeSize.X / 2;
    private readonly float mHeight = face.EyeSize.Y / 2;
    private readonly SKColor mLine = Palette.Tone(face.Brows, 0.45f).ToSkia();

    public void Paint(EyeKind kind)
    {
        switch (kind)
        {
            case EyeKind.Open:
                PaintOpen(1, 1);
                break;
            case EyeKind.Wide:
                // The opening grows by 12 % while the iris shrinks to 80 %, so more white shows
                // around it.
                PaintOpen(1.12f, 0.8f);
                break;
            case EyeKind.Closed:
                // The middle lies below the ends, so the line sags; for a smile it lies above
                // them, so the line arches.
                PaintArc(-0.25f, -0.62f);
                break;
            case EyeKind.Smiling:
                PaintArc(-0.42f, 0.16f);
                break;
            case EyeKind.Squeezed:
                PaintSqueezed();
                break;
        }
    }

    /// <summary>
    /// The order matters: the iris and the lid's shadow are clipped to the white, the highlights
    /// come after the shadow so that it does not dim them, and the lashes need the clip gone
    /// because they reach beyond the opening.
    /// </summary>
    private void PaintOpen(float open, float iris)
    {
        using var white = Opening(open);
        using (var paint = Vertical(new SKColor(214, 218, 236), SKColors.White, open))
            canvas.DrawPath(white, paint);
        canvas.Save();
        canvas.ClipPath(white, antialias: true);
        PaintIris(iris);
        PaintLidShadow(open);
        canvas.Restore();
        PaintHighlights(iris);
        PaintLashes(open);
        PaintLowerLid(open);
    }

    /// <summary>
    /// Runs from the inner corner over the top to the outer corner and back along the bottom. Each
    /// curve starts where the last one ended, and the final one returns to the start. Only the
    /// height follows the opening. The caller disposes of the path.
    /// </summary>
    private SKPath Opening(float open)
    {
        float w = mWidth;
        float h = mHeight * open;
        var path = new SKPath();
        path.MoveTo(-w * 0.92f, -h * 0.10f);
        path.CubicTo(-w * 0.80f, h * 0.72f, -w * 0.30f, h * 1.0f, w * 0.12f, h * 0.98f);
        path.CubicTo(w * 0.62f, h * 0.95f, w * 0.98f, h * 0.55f, w * 0.98f, h * 0.10f);
        path.CubicTo(w * 0.98f, -h * 0.55f, w * 0.62f, -h * 0.98f, w * 0.05f, -h * 1.0f);
        path.CubicTo(-w * 0.50f, -h * 1.0f, -w * 0.86f, -h * 0.62f, -w * 0.92f, -h * 0.10f);
        path.Close();
        return path;
    }

    private void PaintIris(float size)
    {
        float w = mWidth * 0.84f * size;
        float h = mHeight * 0.98f * size;
        var colour = face.Eyes;
        var dark = Palette.Tone(colour, 0.34f);
        using var ring = new SKPaint { IsAntialias = true, Color = dark.ToSkia() };
        // The fill drawn over this oval is only 0.88 as wide and 0.91 as high, which leaves a dark
        // rim.
        canvas.DrawOval(0, 0, w, h, ring);
        using var fill = new SKPaint { IsAntialias = true };
        // Runs from the top of the iris to its bottom, with the lightest tone below. The stop at
        // 0.42 lies at h - 0.42 * 2h = 0.16h, a little above the middle.
        fill.Take(
            SKShader.CreateLinearGradient(
                new SKPoint(0, h),
                new SKPoint(0, -h),
                [
                    Palette.Tone(colour, 0.42f).ToSkia(),
                    Palette.Tone(colour, 0.72f).ToSkia(),
                    colour.ToSkia(),
                    Palette.Tone(colour, 1.45f).ToSkia(),
                ],
                [0.05f, 0.42f, 0.68f, 1],
                SKShaderTileMode.Clamp
            )
        );
        canvas.DrawOval(0, 0, w * 0.88f, h * 0.91f, fill);
        using var pupil = new SKPaint { IsAntialias = true, Color = Palette.Tone(colour, 0.2f).ToSkia() };
        canvas.DrawOval(0, h * 0.08f, w * 0.36f, h * 0.40f, pupil);

        // Light that falls through the iris gathers at its lower edge.
        using var glow = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen };
        // The light fades to nothing 0.62h from its centre at -0.72h, so at -0.10h. The oval's
        // upper edge is at -0.14h, where so little is left that it hardly shows.
        glow.Take(
            SKShader.CreateRadialGradient(
                new SKPoint(0, -h * 0.72f),
                h * 0.62f,
                [Palette.Tone(colour, 1.7f).ToSkia(0.95f), colour.ToSkia(0)],
                SKShaderTileMode.Clamp
            )
        );
        canvas.DrawOval(0, -h * 0.5f, w * 0.72f, h * 0.36f, glow);
    }

    private void PaintLidShadow(float open)
    {
        using var shadow = new SKPaint { IsAntialias = true };
        shadow.Take(
            SKShader.CreateLinearGradient(
                new SKPoint(0, mHeight * open),
                new SKPoint(0, mHeight * open * 0.45f),
                [mLine.WithAlpha(150), mLine.WithAlpha(0)],
                SKShaderTileMode.Clamp
            )
        );
        // Larger than the opening, and so dependent on the clip set by PaintOpen. It reaches up to
        // 1.3 half heights, enough for the wide eye, whose top is at 1.12 * 0.98 = 1.10. Below the
        // gradient's end the shadow is transparent, so the rest of the rectangle changes nothing.
        canvas.DrawRect(-mWidth, -mHeight, mWidth * 2, mHeight * 2.3f, shadow);
    }

    // The light comes from one side, whichever eye it is.
    private void PaintHighlights(float size)
    {
        using var white = new SKPaint { IsAntialias = true, Color = SKColors.White };
        // With side 1 the large highlight lies at -0.30 of the half width, with -1 at +0.30, so on
        // a canvas mirrored for one eye both appear on the same side. It shrinks with the iris;
        // the two small ones keep their size and only move nearer to the middle.
        canvas.DrawOval(-side * mWidth * 0.30f, mHeight * 0.42f * size, mWidth * 0.27f * size, mHeight * 0.24f * size, white);
        canvas.DrawOval(side * mWidth * 0.34f, -mHeight * 0.42f * size, mWidth * 0.12f, mHeight * 0.11f, white);
        white.Color = SKColors.White.WithAlpha(190);
        canvas.DrawOval(-side * mWidth * 0.05f, -mHeight * 0.62f * size, mWidth * 0.06f, mHeight * 0.055f, white);
    }

    private void PaintLashes(float open)
    {
        float w = mWidth;
        float h = mHeight * open;
        using var lid = new SKPath();
        // A filled shape instead of a stroke, so that its thickness can vary: the outer edge runs
        // to the tip at 1.24w, then the inner edge runs back. Near the middle it spans 0.86h to
        // 1.19h and so covers the upper edge of the white, at 0.98h.
        lid.MoveTo(-w * 1.04f, -h * 0.06f);
        lid.CubicTo(-w * 0.90f, h * 0.92f, -w * 0.34f, h * 1.20f, w * 0.12f, h * 1.19f);
        lid.CubicTo(w * 0.66f, h * 1.15f, w * 1.06f, h * 0.74f, w * 1.24f, h * 0.20f);
        lid.CubicTo(w * 1.06f, h * 0.30f, w * 1.02f, h * 0.18f, w * 0.97f, h * 0.04f);
        lid.CubicTo(w * 0.92f, h * 0.50f, w * 0.58f, h * 0.82f, w * 0.10f, h * 0.86f);
        lid.CubicTo(-w * 0.32f, h * 0.88f, -w * 0.76f, h * 0.62f, -w * 1.04f, -h * 0.06f);
        lid.Close();
        using var paint = new SKPaint { IsAntialias = true, Color = mLine };
        canvas.DrawPath(lid, paint);
        // Each lash sits further in and higher, along the lid: the first at (1.0w, 0.42h), the
        // second at (0.84w, 0.68h).
        for (int i = 0; i < face.Lashes; i++)
            PaintLash(w * (1.0f - i * 0.16f), h * (0.42f + i * 0.26f), i);

        using var crease = new SKPath();
        crease.MoveTo(-w * 0.52f, h * 1.24f);
        crease.QuadTo(w * 0.18f, h * 1.46f, w * 0.86f, h * 1.02f);
        // The stroke's width is in canvas units, not a fraction of the eye, so it does not change
        // with EyeSize.
        using var thin = new SKPaint
        {
            IsAntialias = true,
            Color = mLine.WithAlpha(120),
            IsStroke = true,
            StrokeWidth = 0.0045f,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(crease, thin);
    }

    /// <summary>
    /// Offsets are in canvas units, so lashes are equally large on eyes of any size. The index
    /// turns them upwards: the tip of lash 0 is at (+0.036, +0.030) from its root, that of lash 2
    /// at (+0.024, +0.042).
    /// </summary>
    private void PaintLash(float x, float y, int index)
    {
        using var lash = new SKPath();
        lash.MoveTo(x - 0.012f, y + 0.012f);
        lash.QuadTo(x + 0.018f, y + 0.010f, x + 0.036f - index * 0.006f, y + 0.030f + index * 0.006f);
        lash.QuadTo(x + 0.022f, y - 0.006f, x + 0.002f, y - 0.016f);
        lash.Close();
        using var paint = new SKPaint { IsAntialias = true, Color = mLine };
        canvas.DrawPath(lash, paint);
    }

    private void PaintLowerLid(float open)
    {
        float w = mWidth;
        float h = mHeight * open;
        using var lid = new SKPath();
        // Starts 0.35w inside the middle and stops short of the outer corner, so the inner part of
        // the lower edge has no line.
        lid.MoveTo(-w * 0.35f, -h * 1.02f);
        lid.CubicTo(w * 0.2f, -h * 1.10f, w * 0.72f, -h * 0.86f, w * 0.93f, -h * 0.42f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = mLine.WithAlpha(190),
            IsStroke = true,
            StrokeWidth = 0.006f,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(lid, paint);
    }

    private void PaintArc(float ends, float middle)
    {
        float w = mWidth;
        float h = mHeight;
        float thick = h * 0.26f;
        using var arc = new SKPath();
        arc.MoveTo(-w * 1.0f, ends * h);
        arc.QuadTo(0, (middle * 2 - ends) * h + thick, w * 1.12f, ends * h + thick * 0.6f);
        arc.QuadTo(0, (middle * 2 - ends) * h - thick * 1.4f, -w * 1.0f, ends * h);
        arc.Close();
        using var paint = new SKPaint { IsAntialias = true, Color = mLine };
        canvas.DrawPath(arc, paint);
        // The lashes follow the line inwards: down by 0.16h each where it sags, up by 0.2h each
        // where it arches.
        for (int i = 0; i < face.Lashes; i++)
            PaintLash(w * (1.0f - i * 0.2f), h * (ends + 0.2f + (middle < ends ? -0.16f * i : 0.2f * i)), i);
    }

    private void PaintSqueezed()
    {
        float w = mWidth;
        float h = mHeight;
        using var mark = new SKPath();
        // An open angle with its point towards the inner corner.
        mark.MoveTo(w * 0.85f, h * 0.5f);
        mark.LineTo(-w * 0.72f, -h * 0.1f);
        mark.LineTo(w * 0.85f, -h * 0.6f);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = mLine,
            IsStroke = true,
            StrokeWidth = 0.024f,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };
        canvas.DrawPath(mark, paint);
    }

    /// <summary>
    /// The top colour starts at the upper lid and has turned into the bottom one just below the
    /// middle; everything lower stays in that colour. The caller disposes of the paint.
    /// </summary>
    private SKPaint Vertical(SKColor top, SKColor bottom, float open)
    {
        var paint = new SKPaint { IsAntialias = true };
        paint.Take(
            SKShader.CreateLinearGradient(
                new SKPoint(0, mHeight * open),
                new SKPoint(0, -mHeight * 0.1f),
                [top, bottom],
                SKShaderTileMode.Clamp
            )
        );
        return paint;
    }
}
