/*
 * Draws a ShapeSpec onto a Skia canvas from back to front: shadows, fill, tile and insets, line,
 * then parts. Paint builds the outline once and hands it to the steps that draw it, clip to it or
 * cut it out. Rotation, scale and the layer for alpha and blur are set on the canvas first, so
 * they act on all that follows, nested parts included. Parts and the shapes of a tile come back to
 * Paint through PaintParts. Each Save is undone in its own method, but the layer that BeginLayer
 * opens is closed by Paint.
 */
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Paints shapes: from the shadow below to the line around them.</summary>
internal static class ShapePainter
{
    private const float LongGradient = 600;

    public static void Paint(SKCanvas canvas, ShapeSpec shape)
    {
        var box = ToRect(shape.Box);
        using var outline = ShapeOutline.Of(shape, box);
        canvas.Save();
        // The canvas applies the later call to points first, so a shape is scaled and then turned,
        // the order that ShapeSpec.Extent also reckons with.
        if (shape.Rotation != 0)
            canvas.RotateDegrees(shape.Rotation, box.MidX, box.MidY);
        if (shape.Scale != Vector2.One)
            canvas.Scale(shape.Scale.X, shape.Scale.Y, box.MidX, box.MidY);
        // Faded one by one, the fill would show through the line above it; the layer collects all
        // at their own strength and fades or blurs the result once.
        bool isLayer = shape.Alpha < 1 || shape.Blur > 0;
        if (isLayer)
            BeginLayer(canvas, shape, outline);
        foreach (var shadow in shape.Shadows)
            PaintShadow(canvas, outline, shadow, shape);
        if (shape.Fill is { } fill)
            Fill(canvas, outline, fill, box);
        if (HasInside(shape))
            PaintInside(canvas, shape, outline, box);
        if (shape.Line is { } line)
            PaintLine(canvas, outline, line, box);
        if (shape.Parts.Length > 0)
            PaintParts(canvas, shape.Parts, box.Left, box.Top);
        // Only this restore puts the layer onto the canvas; the next one undoes the turn and
        // scale.
        if (isLayer)
            canvas.Restore();
        canvas.Restore();
    }

    private static bool HasInside(ShapeSpec shape) => shape.Tile != null || shape.Insets.Length > 0;

    private static void BeginLayer(SKCanvas canvas, ShapeSpec shape, SKPath outline)
    {
        // Skia takes a sigma, here half the blur. With a Blur of 8 and a line of 2, sigma is 4 and
        // the reach below is 16 + 2 + 1 = 19, beyond which hardly any blur is left.
        using var filter = shape.Blur > 0 ? SKImageFilter.CreateBlur(shape.Blur / 2, shape.Blur / 2) : null;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(shape.Alpha * 255)), ImageFilter = filter };
        // Without bounds a layer is as large as the whole picture, however small the shape.
        float reach = shape.Blur * 2 + (shape.Line?.Width ?? 0) + 1;
        // Parts and shadows may lie outside the outline, where bounds taken from it would cut them
        // off.
        if (shape is { Parts: [], Shadows: [] })
            canvas.SaveLayer(SKRect.Inflate(outline.Bounds, reach, reach), paint);
        else
            canvas.SaveLayer(paint);
    }

    private static void PaintShadow(SKCanvas canvas, SKPath outline, Glow shadow, ShapeSpec shape)
    {
        using var paint = Soft(shadow);
        if (shape.Fill == null && shape.Line is { } line)
        {
            // Without a fill only the line throws a shadow; a filled one would be seen through the
            // empty middle.
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = line.Width;
        }
        canvas.Save();
        canvas.Translate(shadow.X, shadow.Y);
        // The softness of a round rectangle is computed at its corners alone.
        using var round = shape.Kind == ShapeKind.Rect ? ShapeOutline.RoundRect(ToRect(shape.Box), shape.Radii) : null;
        if (round != null)
            canvas.DrawRoundRect(round, paint);
        else
            canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    private static void Fill(SKCanvas canvas, SKPath outline, Gradient fill, SKRect box)
    {
        using var paint = PaintOf(fill, box);
        canvas.DrawPath(outline, paint);
    }

    private static void PaintInside(SKCanvas canvas, ShapeSpec shape, SKPath outline, SKRect box)
    {
        canvas.Save();
        // Tiles are painted over the whole box and insets far beyond it, so this clip alone gives
        // them the shape's edge.
        canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        if (shape.Tile is { } tile)
            PaintTile(canvas, tile, box);
        foreach (var inset in shape.Insets)
            PaintInset(canvas, outline, inset, box);
        canvas.Restore();
    }

    private static void PaintTile(SKCanvas canvas, Tile tile, SKRect box)
    {
        var area = new SKRect(0, 0, tile.Width, tile.Height);
        using var recorder = new SKPictureRecorder();
        PaintParts(recorder.BeginRecording(area), tile.Shapes, 0, 0);
        using var picture = recorder.EndRecording();
        // The pattern starts at the corner of the box: with a box at X 30 and a tile 20 wide,
        // copies begin at 30, 50, 70.
        using var shader = picture.ToShader(
            SKShaderTileMode.Repeat,
            SKShaderTileMode.Repeat,
            SKFilterMode.Linear,
            SKMatrix.CreateTranslation(box.Left, box.Top),
            area
        );
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(box, paint);
    }

    private static void PaintParts(SKCanvas canvas, ShapeSpec[] parts, float x, float y)
    {
        canvas.Save();
        // Parts are placed from the corner of their parent's box: in a box at (10, 20), a part at
        // (5, 5) lands at (15, 25).
        canvas.Translate(x, y);
        foreach (var part in parts)
            Paint(canvas, part);
        canvas.Restore();
    }

    // The shadow that the outside would throw onto the shape.
    private static void PaintInset(SKCanvas canvas, SKPath outline, Glow inset, SKRect box)
    {
        using var paint = Soft(inset);
        // By the even-odd rule the moved outline, lying inside the rectangle, becomes a hole, and
        // all around it is filled.
        using var outside = new SKPath { FillType = SKPathFillType.EvenOdd };
        // Keeps the rectangle's own soft outer edge away from the shape: a blur of 6 moved by (2,
        // -3) gives 12 + 2 + 3 + 4 = 21.
        float far = inset.Blur * 2 + MathF.Abs(inset.X) + MathF.Abs(inset.Y) + 4;
        outside.AddRect(new SKRect(box.Left - far, box.Top - far, box.Right + far, box.Bottom + far));
        outside.AddPath(outline, inset.X, inset.Y);
        canvas.DrawPath(outside, paint);
    }

    private static void PaintLine(SKCanvas canvas, SKPath outline, Line line, SKRect box)
    {
        using var paint = PaintOf(line.Paint, box);
        using var dashes = line.Dashes.Length > 0 ? SKPathEffect.CreateDash(line.Dashes, 0) : null;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.PathEffect = dashes;
        // Round caps lengthen each dash by half the stroke width at both ends and narrow the gaps
        // as much.
        paint.StrokeCap = SKStrokeCap.Round;
        canvas.Save();
        if (!line.IsCentred)
            canvas.ClipPath(outline, SKClipOperation.Intersect, true);
        // A stroke lies half on each side of the outline. A line of 3 that is not centred is drawn
        // 6 wide, and the clip leaves the inner 3.
        paint.StrokeWidth = line.IsCentred ? line.Width : line.Width * 2;
        canvas.DrawPath(outline, paint);
        canvas.Restore();
    }

    private static SKPaint Soft(Glow glow)
    {
        // The paint holds its own reference to the mask filter, so this one may be released on
        // return; the caller disposes the paint.
        using var blur = glow.Blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, glow.Blur / 2) : null;
        return new()
        {
            IsAntialias = true,
            ColorF = ToSkia(glow.Colour),
            MaskFilter = blur,
        };
    }

    private static SKPaint PaintOf(Gradient gradient, SKRect box)
    {
        // Long gradients would show steps; short ones are faster without care.
        var paint = new SKPaint { IsAntialias = true, IsDither = MathF.Max(box.Width, box.Height) > LongGradient };
        // A single colour needs no shader, so angle, centre and offsets are not read.
        if (gradient.Colours.Length == 1)
        {
            paint.ColorF = ToSkia(gradient.Colours[0]);
            return paint;
        }
        var colours = gradient.Colours.Select(ToSkia).ToArray();
        using var space = SKColorSpace.CreateSrgb();
        paint.Take(
            gradient.Centre is { } centre
                ? RoundShader(gradient, colours, space, centre, box)
                : StraightShader(gradient, colours, space, box)
        );
        return paint;
    }

    private static SKShader RoundShader(Gradient gradient, SKColorF[] colours, SKColorSpace space, Vector3 centre, SKRect box)
    {
        // An oval shape gets an oval gradient.
        var middle = new SKPoint(box.Left + centre.X * box.Width, box.Top + centre.Y * box.Height);
        // The radius is measured by the width and then scaled in height: a box of 200 by 100 with
        // a reach of 0.5 gets 100 across and 50 down. The lower limits keep a box without width
        // from dividing by zero or giving no radius.
        var stretch = SKMatrix.CreateScale(1, box.Height / MathF.Max(box.Width, 1), middle.X, middle.Y);
        return SKShader.CreateRadialGradient(
            middle,
            MathF.Max(centre.Z * box.Width, 0.1f),
            colours,
            space,
            gradient.Offsets,
            SKShaderTileMode.Clamp,
            stretch
        );
    }

    private static SKShader StraightShader(Gradient gradient, SKColorF[] colours, SKColorSpace space, SKRect box)
    {
        var (sin, cos) = MathF.SinCos(gradient.Angle * MathF.PI / 180);
        // Half the box's length along the direction, so the end colours fall on its edges or
        // corners. For 100 by 100, 0 degrees runs from top to bottom, 90 from left to right, and
        // 45 has a reach of about 70.7, from corner to corner.
        float reach = (MathF.Abs(sin) * box.Width + MathF.Abs(cos) * box.Height) / 2;
        var half = new SKPoint(sin * reach, cos * reach);
        var middle = new SKPoint(box.MidX, box.MidY);
        return SKShader.CreateLinearGradient(
            middle - half,
            middle + half,
            colours,
            space,
            gradient.Offsets,
            SKShaderTileMode.Clamp
        );
    }

    /// <summary>
    /// SKRect takes the right and bottom edges, not width and height.
    /// </summary>
    private static SKRect ToRect(Area area) => new(area.X, area.Y, area.Right, area.Bottom);

    private static SKColorF ToSkia(Colour colour) => new(colour.R, colour.G, colour.B, colour.A);
}
