namespace Vantrel.Runtime.Clips;

/// <summary>Finds the part of painted artwork that hides all that lies behind it.</summary>
internal static class SolidPart
{
    private const int BytesPerPixel = 4;

    // Smaller ones hide too little.
    private const int Least = 64;

    /// <summary>
    /// The largest rectangle around the middle column without a pixel that shines through, or nearly so; in pixels of the
    /// texture.
    /// </summary>
    /// <param name="bands">The whole artwork, from its first row on.</param>
    public static Area Of(TexturePatch[] bands)
    {
        var rows = new List<(int Left, int Right)>();
        foreach (var band in bands)
            if (band.Width >= Least)
                for (int row = 0; row < band.Height; row++)
                    rows.Add(
                        Around(band.Width / 2, band.Pixels.AsSpan(row * band.Width * BytesPerPixel, band.Width * BytesPerPixel))
                    );
        var best = default(Area);
        for (int first = 0; first < rows.Count; first++)
        {
            var (left, right) = rows[first];
            for (int row = first; row < rows.Count; row++)
            {
                left = Math.Max(left, rows[row].Left);
                right = Math.Min(right, rows[row].Right);
                if ((right - left) * (rows.Count - first) <= best.Size)
                    break;
                if ((right - left) * (row + 1 - first) > best.Size)
                    best = new Area(left, first, right - left, row + 1 - first);
            }
        }
        return best.Width >= Least && best.Height >= Least
            ? best with
            {
                X = bands[0].X + best.X,
                Y = bands[0].Y + best.Y,
            }
            : default;
    }

    private static (int Left, int Right) Around(int middle, ReadOnlySpan<byte> row)
    {
        int left = middle;
        while (left > 0 && IsSolid(row, left - 1))
            left--;
        int right = middle;
        while (right < row.Length / BytesPerPixel && IsSolid(row, right))
            right++;
        return (left, right);
    }

    private static bool IsSolid(ReadOnlySpan<byte> row, int pixel) => row[pixel * BytesPerPixel + 3] == byte.MaxValue;
}
