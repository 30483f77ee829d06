/*
 * Splits the painting of a region into horizontal bands, runs Paint once for each into a pixel
 * array of its own, and gathers the patches from top to bottom. Bands may run at the same time, so
 * Paint must not change anything they share.
 */
using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>A region that still has to be painted.</summary>
internal readonly record struct PaintJob(Region Region, int X, int Y, int Width, int Height, Action<SKCanvas> Paint, int Top = 0)
{
    private const int PixelsAtOnce = 1 << 16;

    public int Pixels => Width * Height;

    /// <summary>Has it painted aside, a large one in bands that several threads share.</summary>
    public async Task<TexturePatch[]> Begin()
    {
        var patches = await Task.WhenAll(Split().Select(static band => Aside.First.Begin(band.Run))).ConfigureAwait(false);
        Region.Solid = SolidPart.Of(patches);
        return patches;
    }

    public unsafe TexturePatch Run()
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var patch = new TexturePatch(X, Y, Width, Height, new byte[info.BytesSize]);
        fixed (byte* pixels = patch.Pixels)
        {
            using var surface = SKSurface.Create(info, (nint)pixels, info.RowBytes);
            // Top lifts the drawing by the rows of the bands above, so each band catches its own
            // slice.
            surface.Canvas.Translate(Atlas.Margin, Atlas.Margin - Top);
            Paint(surface.Canvas);
            surface.Flush();
        }
        return patch;
    }

    private IEnumerable<PaintJob> Split()
    {
        // A width of 1000 gives 65 rows, so a height of 200 becomes 65, 65, 65 and 5. Beyond 2048
        // columns the floor of 32 rows holds.
        int rows = Math.Max(PixelsAtOnce / Width, 32);
        for (int done = 0; done < Height; done += rows)
            yield return this with
            {
                Y = Y + done,
                Height = Math.Min(rows, Height - done),
                Top = Top + done,
            };
    }
}
