using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>
/// The copies of a picture for seeing it from afar, each half as large as the last. A software renderer stands still for up
/// to 50 ms when it has to make them.
/// </summary>
internal sealed class SmallerCopies
{
    private const uint EveryOtherByte = 0x00FF00FF;
    private const uint Halves = 0x00020002;

    private uint[] mPixels = [];

    /// <summary>Adds them to the bound texture, which has its own pixels already.</summary>
    public void Add(ReadOnlySpan<uint> pixels, int width, int height)
    {
        if (mPixels.Length < pixels.Length / 2)
            mPixels = new uint[pixels.Length / 2];
        for (int level = 1; width > 1 || height > 1; level++)
        {
            Halve(pixels, width, height, mPixels);
            width = Math.Max(width / 2, 1);
            height = Math.Max(height / 2, 1);
            pixels = mPixels;
            Card.Fill(width, height, MemoryMarshal.AsBytes(pixels), level);
        }
    }

    /// <summary>Both may be the same, as every pixel is read before its place is needed.</summary>
    internal static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        int right = width > 1 ? 1 : 0;
        int below = height > 1 ? width : 0;
        int made = 0;
        for (int y = 0; y < Math.Max(height / 2, 1); y++)
        for (int x = 0; x < Math.Max(width / 2, 1); x++)
        {
            int at = 2 * (y * width + x);
            to[made++] = Mean(from[at], from[at + right], from[at + below], from[at + below + right]);
        }
    }

    private static uint Mean(uint a, uint b, uint c, uint d)
    {
        uint even = (a & EveryOtherByte) + (b & EveryOtherByte) + (c & EveryOtherByte) + (d & EveryOtherByte) + Halves;
        uint odd =
            (a >> 8 & EveryOtherByte)
            + (b >> 8 & EveryOtherByte)
            + (c >> 8 & EveryOtherByte)
            + (d >> 8 & EveryOtherByte)
            + Halves;
        return (even >> 2 & EveryOtherByte) | (odd >> 2 & EveryOtherByte) << 8;
    }
}
