using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>A region that still has to be painted. Jobs run side by side, so each touches only its own pixels.</summary>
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

    public unsafe void Run()
    {
        var texture = Region.Texture;
        int row = texture.Width * texture.BytesPerPixel;
        fixed (byte* pixels = texture.Pixels)
        {
            var info = new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + Y * row + X * texture.BytesPerPixel), row);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(0, -Top);
            Paint(surface.Canvas);
            surface.Flush();
        }
    }

    /// <summary>Makes the finished picture visible.</summary>
    public void Finish()
    {
        Region.Texture.Apply(Y, Height);
        Region.IsPainted = true;
    }
}
