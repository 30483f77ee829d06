using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>A region that still has to be painted.</summary>
internal readonly record struct PaintJob(Region Region, int X, int Y, int Width, int Height, int Top, Action<SKCanvas> Paint)
{
    private const int PixelsAtOnce = 1 << 16;

    /// <summary>Cuts a large job into bands.</summary>
    public IEnumerable<PaintJob> Split()
    {
        int rows = Math.Max(PixelsAtOnce / Width, 32);
        for (int done = 0; done < Height; done += rows)
            yield return this with
            {
                Y = Y + done,
                Height = Math.Min(rows, Height - done),
                Top = Top + done,
            };
    }

    public unsafe TexturePatch Run()
    {
        var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var patch = new TexturePatch(X, Y, Width, Height, new byte[info.BytesSize]);
        fixed (byte* pixels = patch.Pixels)
        {
            using var surface = SKSurface.Create(info, (nint)pixels, info.RowBytes);
            surface.Canvas.Translate(0, -Top);
            Paint(surface.Canvas);
            surface.Flush();
        }
        return patch;
    }
}
