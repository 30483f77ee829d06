using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantrel.Runtime.Device;

/// <summary>Reads picture files, such as PNG and JPEG.</summary>
public static class PictureFile
{
    private const int LargestSide = 4096;

    /// <summary>The picture as a texture; none when the bytes hold no picture, or one of a size that no screen needs.</summary>
    public static Texture? Read(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null || codec.Info.Width is < 1 or > LargestSide || codec.Info.Height is < 1 or > LargestSide)
            return null;
        using var picture = SKBitmap.Decode(
            codec,
            new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul)
        );
        if (picture == null)
            return null;
        var texture = new Texture(picture.Width, picture.Height) { IsPremultiplied = true };
        int row = picture.Width * 4;
        for (int y = 0; y < picture.Height; y++)
            Marshal.Copy(picture.GetPixels() + y * picture.RowBytes, texture.Pixels, (picture.Height - 1 - y) * row, row);
        texture.Apply();
        return texture;
    }
}
