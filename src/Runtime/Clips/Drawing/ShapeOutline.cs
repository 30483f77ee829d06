/*
 * Turns a shape's kind, radii and box into a new Skia path, which the caller has to dispose.
 * Stars, polygons and drawn paths are built with sharp corners first and then pass through one
 * rounding step that uses only the X radius; rectangles take all four.
 */
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Makes the outlines of shapes.</summary>
internal static class ShapeOutline
{
    /// <summary>
    /// A group has no outline of its own and gets an empty path. Corners of a polygon are offsets
    /// from the box's upper left and are not scaled to its size.
    /// </summary>
    public static SKPath Of(ShapeSpec shape, SKRect box) =>
        shape.Kind switch
        {
            ShapeKind.Rect => RoundRectPath(box, shape.Radii),
            ShapeKind.Ellipse => Oval(box),
            ShapeKind.Group => new SKPath(),
            ShapeKind.Star => Polygon(StarPoints(shape, box), shape.Radii.X),
            ShapeKind.Polygon => Polygon(
                [.. shape.Corners.Select(corner => new SKPoint(box.Left + corner.X, box.Top + corner.Y))],
                shape.Radii.X
            ),
            _ => Drawn(shape, box),
        };

    public static SKRoundRect RoundRect(SKRect box, Vector4 radii)
    {
        var round = new SKRoundRect();
        // Skia takes the radii clockwise from the upper left.
        round.SetRectRadii(box, [new(radii.X, radii.X), new(radii.Y, radii.Y), new(radii.Z, radii.Z), new(radii.W, radii.W)]);
        return round;
    }

    private static SKPath RoundRectPath(SKRect box, Vector4 radii)
    {
        using var round = RoundRect(box, radii);
        var path = new SKPath();
        path.AddRoundRect(round);
        return path;
    }

    private static SKPath Oval(SKRect box)
    {
        var path = new SKPath();
        path.AddOval(box);
        return path;
    }

    private static SKPath Polygon(SKPoint[] corners, float radius)
    {
        var path = new SKPath();
        path.AddPoly(corners);
        return Rounded(path, radius);
    }

    /// <summary>
    /// Takes over the path: it comes back as it is without a radius, and is otherwise disposed once
    /// the rounded one exists. Use only the result.
    /// </summary>
    private static SKPath Rounded(SKPath path, float radius)
    {
        if (radius <= 0)
            return path;
        using var rounding = SKPathEffect.CreateCorner(radius);
        using var paint = new SKPaint { PathEffect = rounding, Style = SKPaintStyle.Fill };
        using (path)
            return paint.GetFillPath(path);
    }

    private static SKPath Drawn(ShapeSpec shape, SKRect box)
    {
        // Path data that Skia can't read gives null, and so an empty outline.
        var path = SKPath.ParseSvgPathData(shape.Path) ?? new SKPath();
        // A path size of 100 by 50 in a box of 200 by 50 stretches by 2 and 1; a size of zero
        // keeps the path's own units.
        var size = shape.PathSize == Vector2.Zero ? Vector2.One : new Vector2(box.Width, box.Height) / shape.PathSize;
        path.FillType = SKPathFillType.EvenOdd;
        path.Transform(SKMatrix.CreateScaleTranslation(size.X, size.Y, box.Left, box.Top));
        return Rounded(path, shape.Radii.X);
    }

    private static SKPoint[] StarPoints(ShapeSpec shape, SKRect box)
    {
        // Five points with Inner below 1 make ten corners, the odd ones pulled inwards; otherwise
        // five corners at full reach.
        var points = new SKPoint[shape.Inner < 1 ? shape.Points * 2 : shape.Points];
        for (int i = 0; i < points.Length; i++)
        {
            float reach = shape.Inner < 1 && i % 2 == 1 ? shape.Inner : 1;
            // The first corner is at the top middle, and the rest follow clockwise.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            points[i] = new SKPoint(box.MidX + sin * reach * box.Width / 2, box.MidY - cos * reach * box.Height / 2);
        }
        return points;
    }
}
