namespace Vantrel.Assets;

/// <summary>Copies and fills textures of ETC blocks, whose sides are multiples of four.</summary>
public static class CompressionTextureFormat_ETC
{
    /// <summary>The edge of a block in pixels.</summary>
    public const int BlockSize = 4;

    /// <summary>A block of white without any opacity.</summary>
    public static ReadOnlySpan<byte> ClearColorBytes => [0, 0, 0, 0, 0, 0, 0, 0, 0xF8, 0xF8, 0xF8, 0x02, 0, 0, 0, 0];

    public static void CopyTexture(int blockDataSize, Texture target, int offsetX, int offsetY, Texture source) =>
        CompressionTexture.CopyBlocks(
            blockDataSize,
            target,
            target.Width / BlockSize,
            offsetX / BlockSize,
            offsetY / BlockSize,
            source,
            source.Width / BlockSize,
            source.Height / BlockSize
        );

    /// <summary>Makes the whole texture transparent; any other colour would need an encoder.</summary>
    public static void FillColor(Texture target)
    {
        CompressionTexture.Repeat(ClearColorBytes, target.Pixels);
        target.Apply();
    }
}
