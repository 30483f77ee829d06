using System.Buffers.Binary;

namespace Vantrel.Assets;

/// <summary>Copies and fills textures of ASTC blocks. A place counts as that of the block in which it lies.</summary>
public static class CompressionTextureFormat_ASTC
{
    /// <summary>The bytes of a block.</summary>
    public const int BlockSize = 16;

    public static void CopyTexture(int blockW, int blockH, Texture target, int offsetX, int offsetY, Texture source) =>
        CompressionTexture.CopyBlocks(
            BlockSize,
            target,
            Covering(target.Width, blockW),
            offsetX / blockW,
            offsetY / blockH,
            source,
            Covering(source.Width, blockW),
            Covering(source.Height, blockH)
        );

    public static void FillColor(int blockW, int blockH, Texture target, Colour color, int x, int y, int width, int height)
    {
        var block = BlockData.CreateVoidExtentBlock(color, BlockData.ETextureDimension.Dimension_2D, false);
        int stride = Covering(target.Width, blockW);
        int columns = Covering(width, blockW);
        for (int row = 0; row < Covering(height, blockH); row++)
            CompressionTexture.Repeat(
                block.Bytes,
                target.Pixels.AsSpan((x / blockW + (y / blockH + row) * stride) * BlockSize, columns * BlockSize)
            );
        target.Apply();
    }

    private static int Covering(int pixels, int edge) => (pixels + edge - 1) / edge;

    /// <summary>One block.</summary>
    public struct BlockData
    {
        private const int LastCoord = 1023;
        private const int ColourStart = 8;

        public enum ETextureDimension
        {
            Dimension_2D,
            Dimension_3D,
            Number,
        }

        public byte[] Bytes { get; private set; }

        /// <summary>A block of one colour that states no extent, and so is the same in every dimension.</summary>
        public static BlockData CreateVoidExtentBlock(Colour color, ETextureDimension dimension, bool dynamicRangeFlag)
        {
            var block = new BlockData();
            block.Initialize(null);
            block.Bytes.AsSpan(0, ColourStart).Fill(0xFF);
            block.Bytes[0] = 0xFC;
            if (!dynamicRangeFlag)
                block.Bytes[1] = 0xFD;
            ReadOnlySpan<float> channels = [color.R, color.G, color.B, color.A];
            for (int i = 0; i < channels.Length; i++)
                BinaryPrimitives.WriteUInt16LittleEndian(
                    block.Bytes.AsSpan(ColourStart + i * sizeof(ushort)),
                    dynamicRangeFlag
                        ? BitConverter.HalfToUInt16Bits((Half)channels[i])
                        : (ushort)MathF.Round(Math.Clamp(channels[i], 0, 1) * ushort.MaxValue)
                );
            return block;
        }

        /// <summary>A place from 0 to 1 as a block that covers a part of a picture writes it.</summary>
        public static int GetCoord(ETextureDimension dimension, float p, bool isColorBlock) =>
            isColorBlock ? LastCoord : (int)(Math.Clamp(p, 0, 1) * LastCoord);

        public void Initialize(byte[]? bytes) => Bytes = bytes ?? new byte[BlockSize];
    }
}
