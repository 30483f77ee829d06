/*
 * Copying and filling both branch on the target's format. The two 32-bit layouts are handled here
 * pixel by pixel and differ only in where the alpha byte sits, which is passed down as an index;
 * block formats go to the ETC and ASTC classes, with sizes taken from TextureBlock. Bytes are
 * changed in the target's Pixels first, and Apply follows once they are complete. For 32-bit
 * pictures, colours are also converted when source and target disagree on premultiplied alpha.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Assets;

/// <summary>
/// Copies pictures into an atlas and fills it, on its raw bytes: nothing is decoded. Rows count from the bottom.
/// </summary>
public static class CompressionTexture
{
    private const int PixelBytes = 4;

    /// <summary>Copies all of a texture to a place in another of the same format, and shows the change.</summary>
    public static void CopyTexture(Texture target, int offsetX, int offsetY, Texture source)
    {
        // The switch below looks only at the target's format, so a source in another one would
        // have its bytes read under the wrong layout.
        GDebug.Assert(
            source.Format == target.Format,
            $"Should be same format. (source : {source.Format}, target : {target.Format})"
        );
        var block = TextureBlock.Of(target.Format);
        switch (target.Format)
        {
            case TextureFormat.Rgba32:
                CopyTexture_RGBA32(target, offsetX, offsetY, source);
                break;
            case TextureFormat.Argb32:
                CopyTexture_ARGB32(target, offsetX, offsetY, source);
                break;
            case TextureFormat.EtcRgb4 or TextureFormat.Etc2Rgba8:
                CompressionTextureFormat_ETC.CopyTexture(block.Bytes, target, offsetX, offsetY, source);
                break;
            // The range rests on the order of the enum: whatever is declared between these two
            // members is treated as ASTC with square blocks.
            case >= TextureFormat.AstcRgb6x6 and <= TextureFormat.AstcRgba8x8:
                CompressionTextureFormat_ASTC.CopyTexture(block.Edge, block.Edge, target, offsetX, offsetY, source);
                break;
        }
    }

    /// <summary>Only ASTC heeds the rectangle; the other formats are filled as a whole, and ETC2 always with nothing.</summary>
    public static void FillColor(Texture target, Colour color, int x, int y, int width, int height)
    {
        var block = TextureBlock.Of(target.Format);
        switch (target.Format)
        {
            case TextureFormat.Rgba32:
                FillColor_RGBA32(target, color);
                break;
            case TextureFormat.Argb32:
                FillColor_ARGB32(target, color);
                break;
            case TextureFormat.Etc2Rgba8:
                CompressionTextureFormat_ETC.FillColor(target);
                break;
            case >= TextureFormat.AstcRgb6x6 and <= TextureFormat.AstcRgba8x8:
                CompressionTextureFormat_ASTC.FillColor(block.Edge, block.Edge, target, color, x, y, width, height);
                break;
        }
    }

    public static void CopyTexture_RGBA32(Texture target, int offsetX, int offsetY, Texture source) =>
        CopyPixels(target, offsetX, offsetY, source, 3);

    public static void CopyTexture_ARGB32(Texture target, int offsetX, int offsetY, Texture source) =>
        CopyPixels(target, offsetX, offsetY, source, 0);

    public static void FillColor_RGBA32(Texture target, Colour color)
    {
        var pixel = Rgba.Of(color);
        FillPixels(target, [pixel.R, pixel.G, pixel.B, pixel.A], 3);
    }

    public static void FillColor_ARGB32(Texture target, Colour color)
    {
        var pixel = Rgba.Of(color);
        FillPixels(target, [pixel.A, pixel.R, pixel.G, pixel.B], 0);
    }

    /// <summary>Moves rows of blocks. All counts and places are in blocks.</summary>
    internal static void CopyBlocks(
        int blockBytes,
        Texture target,
        int targetColumns,
        int x,
        int y,
        Texture source,
        int columns,
        int rows
    )
    {
        // Source rows are packed without gaps, so columns must be the source's full width in
        // blocks. Nothing is clipped: a row that is too wide runs on into the target's next one.
        // With 10 target columns, x 2, y 3 and 16-byte blocks, row 1 lands at (4 * 10 + 2) * 16 =
        // 672.
        for (int row = 0; row < rows; row++)
            source
                .Pixels.AsSpan(row * columns * blockBytes, columns * blockBytes)
                .CopyTo(target.Pixels.AsSpan(((y + row) * targetColumns + x) * blockBytes));
        target.Apply();
    }

    /// <summary>
    /// The block must not be empty, or the loop would not advance. A remainder shorter than one
    /// block stays untouched.
    /// </summary>
    internal static void Repeat(ReadOnlySpan<byte> block, Span<byte> bytes)
    {
        for (int i = 0; i + block.Length <= bytes.Length; i += block.Length)
            block.CopyTo(bytes[i..]);
    }

    /// <summary>What would lie outside the target is left out.</summary>
    private static void CopyPixels(Texture target, int offsetX, int offsetY, Texture source, int alphaIndex)
    {
        // These bounds are in target pixels, with right and end exclusive. A source 5 wide at
        // offset -2 in a target 10 wide gives 0 to 3, read from source columns 2 to 4.
        int left = Math.Max(offsetX, 0);
        int right = Math.Min(offsetX + source.Width, target.Width);
        int first = Math.Max(offsetY, 0);
        int end = Math.Min(offsetY + source.Height, target.Height);
        if (left >= right || first >= end)
            return;
        // A render target is copied in one call instead of from its Pixels; the loop then only
        // converts the alpha.
        if (source.IsRenderTarget)
            target.CopyFrom(source, left - offsetX, first - offsetY, right - left, end - first, left, first);
        for (int row = first; row < end; row++)
        {
            var line = target.Pixels.AsSpan((row * target.Width + left) * PixelBytes, (right - left) * PixelBytes);
            if (!source.IsRenderTarget)
                source.Pixels.AsSpan(((row - offsetY) * source.Width + left - offsetX) * PixelBytes, line.Length).CopyTo(line);
            // Converting after the copy, in the target's own bytes, leaves the source unchanged.
            if (source.IsPremultiplied != target.IsPremultiplied)
                Weigh(line, alphaIndex, target.IsPremultiplied);
        }
        target.Apply(first, end - first);
    }

    private static void FillPixels(Texture target, Span<byte> pixel, int alphaIndex)
    {
        if (target.IsPremultiplied)
            Weigh(pixel, alphaIndex, true);
        // The four bytes are read and written as one uint in the same byte order, so their
        // sequence is kept on any machine.
        MemoryMarshal.Cast<byte, uint>(target.Pixels.AsSpan()).Fill(MemoryMarshal.Read<uint>(pixel));
        target.Apply();
    }

    /// <summary>Multiplies colours by their opacity, or undoes that.</summary>
    private static void Weigh(Span<byte> pixels, int alphaIndex, bool isMultiplying)
    {
        for (int pixel = 0; pixel < pixels.Length; pixel += PixelBytes)
        {
            int alpha = pixels[pixel + alphaIndex];
            // Full opacity changes nothing either way. Zero cannot be undone, as it would be the
            // divisor, but when multiplying it must go on to blacken the colours.
            if (alpha == byte.MaxValue || (alpha == 0 && !isMultiplying))
                continue;
            int times = isMultiplying ? alpha : byte.MaxValue;
            int by = isMultiplying ? byte.MaxValue : alpha;
            // Adding half the divisor rounds to nearest. At alpha 128, 200 becomes 25727 / 255 =
            // 100, and undoing that gives 25564 / 128 = 199, so a round trip may lose a little.
            // The cap matters when undoing, where a colour above its alpha would exceed 255.
            for (int channel = 0; channel < PixelBytes; channel++)
                if (channel != alphaIndex)
                    pixels[pixel + channel] = (byte)Math.Min((pixels[pixel + channel] * times + by / 2) / by, byte.MaxValue);
        }
    }
}
