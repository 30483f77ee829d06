/*
 * Checks Halve against means worked out pixel by pixel, with source and target being the same
 * array, on even, odd and one pixel wide or high pictures.
 */
using Vantrel.Runtime.Device;

namespace Vantrel.Tests.Runtime.Device;

public class SmallerCopiesTests
{
    [Theory]
    [InlineData(4, 4)]
    [InlineData(5, 3)]
    [InlineData(1, 6)]
    [InlineData(7, 1)]
    public void EachPixelIsTheMeanOfFourAlsoInPlace(int width, int height)
    {
        // The seed depends on the size, so a failure can be repeated.
        var random = new Random(width * height);
        uint[] pixels = [.. Enumerable.Range(0, width * height).Select(_ => (uint)random.NextInt64(uint.MaxValue))];
        var expected =
            from y in Enumerable.Range(0, Math.Max(height / 2, 1))
            from x in Enumerable.Range(0, Math.Max(width / 2, 1))
            select Enumerable.Range(0, 4).Select(channel => Mean(2 * x, 2 * y, 8 * channel)).ToArray();
        var means = expected.ToArray(); // before the pixels change
        SmallerCopies.Halve(pixels, width, height, pixels);
        Assert.Equal(
            means,
            pixels.Take(means.Length).Select(pixel => BitConverter.GetBytes(pixel).Select(one => (int)one).ToArray())
        );

        // At the edge the neighbour is the pixel itself: in a width of 1 its column counts twice.
        // Adding 2 before the division rounds to the nearest, halves upwards: a sum of 6 gives 8 /
        // 4 = 2.
        int Mean(int x, int y, int shift) =>
            (int)(
                (
                    from row in new[] { y, Math.Min(y + 1, height - 1) }
                    from column in new[] { x, Math.Min(x + 1, width - 1) }
                    select pixels[row * width + column] >> shift & 255
                ).Sum(value => value) + 2
            ) / 4;
    }
}
