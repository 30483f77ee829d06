/*
 * Paints a symbol into a texture of a given size with Skia. Still artwork at the bottom is painted
 * straight from its shapes, while whatever follows is first drawn into a draw list and kept as
 * runs of textured quads. That recording is done before Paint returns; the painting itself is
 * handed to the texture and split into bands of rows. Bands share the ground and the runs, but
 * each writes only its own rows.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Paints the picture of a clip into a texture, for what is shown outside the interface or kept for long.</summary>
internal static class ClipPainter
{
    private const int PixelsInBand = 1 << 18;

    /// <summary>The painting is done aside while the game goes on.</summary>
    public static Texture Paint(Symbol symbol, int width, int height)
    {
        // Stops at the first placement that is not still, since what lies over it must also be
        // painted after it: of shape, text, shape, only the first is ground. A symbol with a cut
        // of its own has no ground, as PaintArtwork applies only the cuts of inner clips.
        var ground = symbol.Placements.TakeWhile(placement => symbol.Cut == null && IsStillArtwork(placement)).ToArray();
        var rest = symbol.Placements[ground.Length..];
        var above =
            rest.Length == 0
                ? []
                : Record(
                    new Symbol
                    {
                        Path = symbol.Path,
                        Frames = symbol.Frames,
                        Width = symbol.Width,
                        Height = symbol.Height,
                        Cut = symbol.Cut,
                        Placements = rest,
                    },
                    width,
                    height
                );
        var texture = new Texture(width, height) { IsPremultiplied = true };
        texture.PaintAside(pixels =>
        {
            // Each band goes through all runs, so their pixels are worked out before the first
            // band starts.
            Parallel.ForEach(above, Aside.Loop, run => _ = run.Pixels.Value);
            // At 1024 pixels across, a band has 256 rows, so a height of 600 gives bands of 256,
            // 256 and 88.
            int rows = Math.Max(PixelsInBand / width, 1);
            Parallel.For(
                0,
                (height + rows - 1) / rows,
                Aside.Loop,
                band => PaintBand(pixels, width, height, band * rows, Math.Min(rows, height - band * rows), ground, above)
            );
        });
        return texture;
    }

    /// <summary>
    /// An inner clip may have a cut, which PaintArtwork applies. One with a grid, or with a part at
    /// any depth that changes or is not fully opaque, goes to the draw list.
    /// </summary>
    private static bool IsStillArtwork(Placement placement) =>
        placement is { Changes: false, Poses: [{ Alpha: 1 }] }
        && (
            placement is ShapePlacement
            || placement is ClipPlacement { Symbol: { Grid: null } inner } && Array.TrueForAll(inner.Placements, IsStillArtwork)
        );

    private static unsafe void PaintBand(
        byte[] pixels,
        int width,
        int height,
        int firstRow,
        int rows,
        Placement[] ground,
        Run[] above
    )
    {
        fixed (byte* start = &pixels[firstRow * width * 4])
        {
            using var surface = SKSurface.Create(Info(width, rows), (nint)start, width * 4);
            var canvas = surface.Canvas;
            // The first row of a texture is its lowest.
            canvas.Translate(0, height - firstRow);
            // Now y lands in row height - firstRow - y of the band: with 600 rows and a band from
            // row 256, y = 344 is at its top.
            canvas.Scale(1, -1);
            foreach (var placement in ground)
                PaintArtwork(canvas, placement);
            foreach (var run in above)
                Paint(canvas, run);
        }
    }

    private static void PaintArtwork(SKCanvas canvas, Placement placement)
    {
        var place = placement.Poses[0].Matrix;
        canvas.Save();
        // Matrix3x2 multiplies rows and Skia columns, so M21 and M12 change places.
        canvas.Concat(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
        if (placement is ClipPlacement { Symbol: var inner })
        {
            if (inner.Cut is { } cut)
                canvas.ClipRect(SKRect.Create(cut.X, cut.Y, cut.Width, cut.Height));
            foreach (var part in inner.Placements)
                PaintArtwork(canvas, part);
        }
        else
            foreach (var shape in ((ShapePlacement)placement).Pictures[0].Shapes)
                ShapePainter.Paint(canvas, shape);
        canvas.Restore();
    }

    /// <summary>Only the game's own thread can tell where texts and moving things lie.</summary>
    private static Run[] Record(Symbol symbol, int width, int height)
    {
        var list = new DrawList();
        var clip = new MovieClip(symbol);
        // The picture is as sharp in a small window as in a large one, whatever others show its parts in another size.
        var atlas = new LooseAtlas();
        atlas.Begin(1);
        App.Clips.DrawWith(
            atlas,
            () => list.Show(clip, new DrawState(Matrix3x2.Identity, Colour.White, new Area(0, 0, width, height)))
        );
        // Vertices is only a view of the list's array, so each run takes a copy that other threads
        // can read.
        return [.. list.Batches.Select(RunOf)];

        Run RunOf(DrawBatch batch) =>
            new(batch.Texture, atlas.PixelsOf(batch.Texture), [.. list.Vertices.Slice(batch.FirstQuad * 4, batch.Quads * 4)]);
    }

    private static SKImageInfo Info(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);

    private static void Paint(SKCanvas canvas, Run run)
    {
        var (texture, pixels, corners) = run;
        // The image reads these bytes in place, so they must not move until the last quad is
        // painted.
        var pin = GCHandle.Alloc(pixels.Value, GCHandleType.Pinned);
        using var image = Image(texture, pin.AddrOfPinnedObject());
        using var shader = image.ToShader(
            SKShaderTileMode.Clamp,
            SKShaderTileMode.Clamp,
            new SKSamplingOptions(SKFilterMode.Linear)
        );
        using var paint = new SKPaint { Shader = shader, IsAntialias = true };
        for (int quad = 0; quad < corners.Length; quad += 4)
        {
            var points = new SKPoint[4];
            var places = new SKPoint[4];
            var tints = new SKColor[4];
            for (int i = 0; i < 4; i++)
            {
                var corner = corners[quad + i];
                points[i] = new SKPoint(corner.Position.X, corner.Position.Y);
                // Skia wants places in pixels, not shares: 0.5 of a texture 256 wide is 128.
                places[i] = new SKPoint(corner.Uv.X * texture.Width, corner.Uv.Y * texture.Height);
                tints[i] = Unmultiplied(corner.Colour);
            }
            // Two triangles meet along the diagonal from 0 to 2. Where cutting left a triangle,
            // the last corner comes twice and the second one is empty.
            using var shape = SKVertices.CreateCopy(SKVertexMode.Triangles, points, places, tints, [0, 1, 2, 0, 2, 3]);
            canvas.DrawVertices(shape, SKBlendMode.Modulate, paint);
        }
        pin.Free();
    }

    private static SKImage Image(Texture texture, nint pixels) =>
        SKImage.FromPixels(
            new SKImageInfo(
                texture.Width,
                texture.Height,
                SKColorType.Rgba8888,
                texture.IsPremultiplied ? SKAlphaType.Premul : SKAlphaType.Unpremul
            ),
            pixels
        );

    /// <summary>
    /// Undoes Quad.Pack, as SKColor takes colours that are not multiplied by their opacity: a share
    /// of 64 at alpha 128 becomes 127. Alpha 0 would divide by zero, and a share above alpha would
    /// overflow its byte.
    /// </summary>
    private static SKColor Unmultiplied(uint tint)
    {
        uint alpha = tint >> 24;
        byte Share(int shift) => alpha == 0 ? (byte)0 : (byte)Math.Min(255, (tint >> shift & 255) * 255 / alpha);
        return new SKColor(Share(0), Share(8), Share(16), (byte)alpha);
    }

    /// <summary>Quads that show parts of one picture.</summary>
    private sealed record Run(Texture Texture, Lazy<byte[]> Pixels, ClipVertex[] Corners);
}
