using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Holds all drawn artwork and letters in a few large textures.</summary>
internal sealed class Atlas
{
    private const int PageSize = 2048;
    // A picture beyond this size would waste too much of a page.
    private const int LargestShared = 1400;
    // When the artwork of long gone screens fills the memory, everything starts afresh.
    private const long MostPixels = 14L * PageSize * PageSize;

    private readonly List<AtlasPage> mPages = [];
    private readonly List<Texture> mLarge = [];
    private long mPixels;
    private int mWhiteGeneration;

    public GlyphStore Glyphs { get; }

    /// <summary>Grows when all regions become worthless.</summary>
    public int Generation { get; private set; } = 1;

    /// <summary>Pixels of the window for one unit of the interface.</summary>
    public float Scale { get; private set; }

    /// <summary>A white spot for plain areas of any size: its texture, and the place of its middle in it.</summary>
    public (Texture Texture, Vector4 Uv) White { get; private set; }

    public Atlas() => Glyphs = new GlyphStore(this);

    /// <summary>Prepares a frame; artwork of another scale is drawn again when it is next seen.</summary>
    public void Begin(float scale)
    {
        if (Scale != scale || mPixels > MostPixels) Clear();
        Scale = scale;
        if (mWhiteGeneration == Generation) return;
        mWhiteGeneration = Generation;
        var white = Draw(4, 4, canvas => canvas.Clear(SKColors.White));
        float x = (white.Uv.X + white.Uv.Z) / 2, y = (white.Uv.Y + white.Uv.W) / 2;
        White = (white.Texture, new Vector4(x, y, x, y));
    }

    /// <summary>Makes sure that artwork can be drawn, even before the first frame.</summary>
    public void Prepare()
    {
        if (Scale == 0) Begin(1);
    }

    /// <summary>Forgets all artwork; what is still seen is drawn again.</summary>
    public void Clear()
    {
        Generation++;
        foreach (var page in mPages) page.Clear();
        foreach (var texture in mLarge) texture.Dispose();
        mLarge.Clear();
        mPixels = (long)mPages.Count * PageSize * PageSize;
        if (mPixels > MostPixels / 2) DropPages();
    }

    /// <summary>Paints a new region of so many pixels.</summary>
    public Region Draw(int width, int height, Action<SKCanvas> paint)
    {
        var (texture, x, y) = Find(width, height);
        Paint(texture, x, y, width, height, paint);
        texture.Apply(y, height);
        var size = new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
        return new Region(texture, new Vector4(x, y, x + width, y + height) / size, width, height, Generation);
    }

    private (Texture, int X, int Y) Find(int width, int height)
    {
        if (width > LargestShared || height > LargestShared)
        {
            var own = new Texture(width, height) { IsPremultiplied = true };
            mLarge.Add(own);
            mPixels += width * height;
            return (own, 0, 0);
        }
        foreach (var page in mPages)
            if (page.TryPlace(width, height, out int x, out int y))
                return (page.Texture, x, y);
        var added = new AtlasPage(PageSize);
        mPages.Add(added);
        mPixels += PageSize * PageSize;
        added.TryPlace(width, height, out int newX, out int newY);
        return (added.Texture, newX, newY);
    }

    private void DropPages()
    {
        foreach (var page in mPages) page.Texture.Dispose();
        mPages.Clear();
        mPixels = 0;
    }

    private static unsafe void Paint(Texture texture, int x, int y, int width, int height, Action<SKCanvas> paint)
    {
        int row = texture.Width * texture.BytesPerPixel;
        fixed (byte* pixels = texture.Pixels)
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var surface = SKSurface.Create(info, (nint)(pixels + y * row + x * texture.BytesPerPixel), row);
            surface.Canvas.Clear(SKColors.Transparent);
            paint(surface.Canvas);
            surface.Flush();
        }
    }
}

/// <summary>A painted part of a texture.</summary>
internal sealed record Region(Texture Texture, Vector4 Uv, int Width, int Height, int Generation);
