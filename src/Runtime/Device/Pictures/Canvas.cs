using SkiaSharp;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Turns pictures drawn with Skia into textures. Their colours are multiplied by their opacity, which keeps edges clean.
/// </summary>
internal static class Canvas
{
    public static SKColor ToSkia(this Colour colour, float alpha = 1) =>
        new(Byte(colour.R), Byte(colour.G), Byte(colour.B), Byte(colour.A * alpha));

    public static Texture Draw(int width, int height, bool repeats, Action<SKCanvas> draw)
    {
        // Skia's first row is the texture's bottom one, so y runs upwards in the drawing.
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        var texture = new Texture(width, height) { HasMipmaps = true, Repeats = repeats, IsPremultiplied = true };
        bitmap.GetPixelSpan().CopyTo(texture.Pixels);
        texture.Apply();
        return texture;
    }

    private static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
}
