/*
 * Checks the copying and filling of texture pixels byte by byte, in plain and in block-compressed
 * formats. The textures are created directly and no game is started. Compressed formats can only
 * be changed in whole blocks, so the expected results are given in blocks, and for plain formats a
 * block is one pixel.
 */
using Vantrel.Assets;

namespace Vantrel.Tests.Icons;

public class CompressionTextureTests
{
    /// <summary>The last four numbers are the blocks that must change: first and last column, first and last row.</summary>
    [Theory]
    [InlineData(TextureFormat.AstcRgba6x6, 128, 64, 21, 31, 10, 20)]
    [InlineData(TextureFormat.AstcRgb8x8, 135, 71, 16, 23, 8, 15)]
    [InlineData(TextureFormat.EtcRgb4, 130, 64, 32, 47, 16, 31)]
    [InlineData(TextureFormat.Etc2Rgba8, 0, 4, 0, 15, 1, 16)]
    [InlineData(TextureFormat.Rgba32, 3, 5, 3, 66, 5, 68)]
    [InlineData(TextureFormat.Rgba32, 230, 250, 230, 255, 250, 255)]
    [InlineData(TextureFormat.Argb32, -10, -60, 0, 53, 0, 3)]
    public void ACopyChangesItsOwnBlocksAndNoOthers(TextureFormat format, int x, int y, int left, int right, int bottom, int top)
    {
        // The copy begins at the block that contains the given place and covers as many blocks as
        // the picture has. With blocks of 6 by 6, x = 128 lies in column 21, and 64 pixels need 11
        // blocks, hence columns 21 to 31. What lies outside the atlas is cut off: from x = -10,
        // columns 0 to 53 remain.
        Texture atlas = new(256, 256, format);
        Texture picture = new(64, 64, format);
        // The new atlas holds zeros, so each byte that the copy wrote can be told by its 7.
        picture.Pixels.AsSpan().Fill(7);
        CompressionTexture.CopyTexture(atlas, x, y, picture);
        var block = TextureBlock.Of(format);
        int columns = block.Covering(atlas.Width);
        // Turns a byte index into the place of its block. For 6 by 6 blocks of 16 bytes, 256
        // pixels take 43 columns, so byte 700 is in block 43, which is column 0 of row 1.
        var expected = atlas
            .Pixels.Select((_, i) => (Column: i / block.Bytes % columns, Row: i / block.Bytes / columns))
            .Select(at => (byte)(at.Column >= left && at.Column <= right && at.Row >= bottom && at.Row <= top ? 7 : 0));
        Assert.True(atlas.Pixels.SequenceEqual(expected));
    }

    [Theory]
    [InlineData(TextureFormat.Rgba32, "FF000080", "FF000080")]
    [InlineData(TextureFormat.Argb32, "80FF0000", "80FF0000")]
    [InlineData(TextureFormat.EtcRgb4, "0000000000000000", "0000000000000000")]
    [InlineData(TextureFormat.Etc2Rgba8, "0000000000000000F8F8F80200000000", "0000000000000000F8F8F80200000000")]
    [InlineData(TextureFormat.AstcRgba6x6, "FCFDFFFFFFFFFFFFFFFF000000000080", "00000000000000000000000000000000")]
    public void AFillWritesWhatItsFormatCan(TextureFormat format, string firstBlock, string lastBlock)
    {
        var atlas = new Texture(24, 24, format);
        // Half alpha becomes 80 in hex, which comes last in Rgba32 and first in Argb32. The first
        // and last blocks are compared because the formats differ in reach: in the ASTC row the
        // last block stays zero, in the others both are equal.
        CompressionTexture.FillColor(atlas, new Colour(1, 0, 0, 0.5f), 0, 0, 7, 7);
        int bytes = TextureBlock.Of(format).Bytes;
        Assert.Equal(
            (firstBlock, lastBlock),
            (Convert.ToHexString(atlas.Pixels[..bytes]), Convert.ToHexString(atlas.Pixels[^bytes..]))
        );
    }

    [Theory]
    [InlineData(true, "C8640080", "64320080")]
    [InlineData(false, "64320080", "C7640080")]
    public void ColoursKeepTheirLookBetweenPremultipliedAndPlainTextures(bool isAtlasPremultiplied, string pixel, string expected)
    {
        // Premultiplying scales a colour by its alpha: 200 * 128 / 255 gives 100, or 64 in hex.
        // The way back gives 100 * 255 / 128 = 199, or C7, so a round trip may lose one step to
        // rounding.
        Texture atlas = new(1, 1) { IsPremultiplied = isAtlasPremultiplied };
        Texture picture = new(1, 1) { IsPremultiplied = !isAtlasPremultiplied };
        Convert.FromHexString(pixel).CopyTo(picture.Pixels, 0);
        CompressionTexture.CopyTexture(atlas, 0, 0, picture);
        Assert.Equal(expected, Convert.ToHexString(atlas.Pixels));
    }
}
