namespace Vantrel.Runtime.Clips;

/// <summary>
/// Sizes for textures. A software renderer's memory comes twenty times faster in large pages of 2 MB, and only where a
/// texture fills them to the last kilobyte.
/// </summary>
internal static class LargePages
{
    private const int Bytes = 2 << 20;
    private const int Reserved = 1 << 10;
    private const int BytesPerPixel = 4;

    // The renderer rounds up to these.
    private const int FewColumns = 16;
    private const int Rows = 4;

    // Things of much the same width get the same size, so that one can take over the memory of another.
    private const int ManyColumns = 64;

    // Not every graphics card takes more.
    private const int MostRows = 8192;

    /// <summary>The size itself, or a larger one that fills large pages where that at most doubles it.</summary>
    public static (int Width, int Height) Fill(int width, int height)
    {
        int columns = Up(width, FewColumns);
        int pages = Pages(columns, height);
        if (pages == 1 && width * height * BytesPerPixel < Bytes / 2)
            return (width, height);
        if (Pages(Up(width, ManyColumns), height) == pages)
            columns = Up(width, ManyColumns);
        int rows = (pages * Bytes - Reserved) / BytesPerPixel / columns / Rows * Rows;
        return rows <= MostRows ? (columns, rows) : (width, height);
    }

    /// <summary>Whether <see cref="Fill"/> has made this size.</summary>
    public static bool AreFilledBy(int width, int height) =>
        width * height * BytesPerPixel >= Bytes / 2 && Fill(width, height) == (width, height);

    private static int Pages(int columns, int height) => Up(columns * Up(height, Rows) * BytesPerPixel + Reserved, Bytes) / Bytes;

    private static int Up(int value, int step) => (value + step - 1) / step * step;
}
