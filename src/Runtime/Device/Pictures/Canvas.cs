using SkiaSharp;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Turns pictures drawn with Skia into textures. Their colours are multiplied by their opacity, which keeps edges clean.
/// </summary>
internal static class Canvas
{
    public static SKColor ToSkia(this Colour colour, float alpha = 1) =>
        new(Byte(colour.R), Byte(colour.G), Byte(colour.B), Byte(colour.A * alpha));

    /// <param name="isNear">Never seen from so far that smaller copies would serve; those of a sky take 50 ms.</param>
    public static Texture Draw(int width, int height, bool repeats, Action<SKCanvas> draw, bool isNear = false)
    {
        var texture = new Texture(width, height)
        {
            HasMipmaps = !isNear,
            Repeats = repeats,
            IsPremultiplied = true,
        };
        texture.PaintAside(pixels => Paint(pixels, width, height, draw), canRepeat: true);
        return texture;
    }

    // Skia's first row is the texture's bottom one, so y runs upwards in the drawing.
    private static unsafe void Paint(byte[] pixels, int width, int height, Action<SKCanvas> draw)
    {
        fixed (byte* first = pixels)
        {
            using var surface = SKSurface.Create(
                new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul),
                (nint)first,
                width * 4
            );
            draw(surface.Canvas);
            surface.Flush();
        }
    }

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
