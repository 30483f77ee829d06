using SkiaSharp;

namespace Vantrel.Runtime.Clips;

/// <summary>Holds all drawn artwork and letters in a few large textures.</summary>
internal class Atlas
{
    // Turned and shrunken quads also catch a little of what lies beside their region.
    public const int Margin = 2;

    // What somebody made larger by mistake is cut off, as no graphics card could hold it.
    private const int MostPixelsAcross = 8192;

    // A new page costs its frame the time in which the device clears it, which is least where it fills 4 MB but for 1 KB.
    public const int PageWidth = 1040;
    public const int PageHeight = 1008;

    private const int FramesBetweenSweeps = 150;

    // After so many, whatever is in view has been drawn, whichever stage it is on.
    private const int FramesToTell = 8;

    private static int sVersions;

    private readonly List<AtlasPage> mPages = [];
    private readonly Painters mPainters = new();
    private readonly long mUsualPixels;
    private long mPixels;
    private long mMostPixels;
    private int mFramesSinceSweep;

    /// <param name="usualPages">As many may fill before what is no longer needed goes.</param>
    public Atlas(int usualPages = 24)
    {
        mUsualPixels = (long)usualPages * PageWidth * PageHeight;
        mMostPixels = mUsualPixels;
        Glyphs = new GlyphStore(this);
        Version = Id;
    }

    public GlyphStore Glyphs { get; }

    /// <summary>Tells it from all others.</summary>
    public int Id { get; } = Interlocked.Increment(ref sVersions);

    /// <summary>Changes when any regions become worthless. No two atlases ever share one.</summary>
    public int Version { get; private set; }

    /// <summary>Pixels of the window for one unit of the interface, as artwork is drawn.</summary>
    public float Scale { get; private set; }

    /// <summary>The same as the window is now, which differs while its size changes.</summary>
    public float ScaleOfWindow { get; private set; }

    /// <summary>A white spot for plain areas of any size: its texture, and the place of its middle in it.</summary>
    public (Texture Texture, Vector4 Uv) White { get; private set; }

    /// <summary>Artwork that is shown smaller is painted in its own size, which it may soon have.</summary>
    public virtual float LeastDetail => 1;

    /// <summary>
    /// Prepares a frame. Artwork is drawn again for another scale once that has settled: while somebody drags the edge of
    /// the window, it is only stretched.
    /// </summary>
    public void Begin(float scale)
    {
        bool isSettled = scale == ScaleOfWindow || Scale == 0;
        bool isNewScale = scale != Scale && isSettled;
        ScaleOfWindow = scale;
        if (isNewScale)
            Clear();
        else if (++mFramesSinceSweep >= (mPixels > mMostPixels ? FramesToTell : FramesBetweenSweeps) && !mPainters.IsBusy)
            Sweep();
        if (isNewScale)
            Scale = scale;
        if (White.Texture is { IsDisposed: false })
            return;
        var white = Draw(4, 4, canvas => canvas.Clear(SKColors.White));
        float x = (white.Uv.X + white.Uv.Z) / 2;
        float y = (white.Uv.Y + white.Uv.W) / 2;
        White = (white.Texture, new Vector4(x, y, x, y));
    }

    /// <summary>Makes sure that artwork can be drawn, even before the first frame.</summary>
    public void Prepare()
    {
        if (Scale == 0)
            Begin(1);
    }

    /// <summary>
    /// Paints what was asked for. False when some of it takes longer: it shows in a later frame, so that the game need
    /// not stand still for it.
    /// </summary>
    public virtual bool Finish(bool waits) => mPainters.Run(waits);

    /// <summary>Makes room between two scenes, when much of the artwork is no longer needed.</summary>
    /// <param name="shown">Stays, or the loading screen and the bars of both scenes would have to be painted anew.</param>
    public void Tidy(IReadOnlyCollection<Texture> shown)
    {
        if (mPixels > mUsualPixels / 2)
            Drop(page => page.Texture != White.Texture && !shown.Contains(page.Texture));
        mMostPixels = mUsualPixels;
    }

    /// <summary>Gives out a new region of so many pixels; it is painted at the end of the frame.</summary>
    public Region Draw(int width, int height, Action<SKCanvas> paint)
    {
        width = Math.Clamp(width, 1, MostPixelsAcross);
        height = Math.Clamp(height, 1, MostPixelsAcross);
        var (page, x, y) = Find(width + 2 * Margin, height + 2 * Margin);
        var size = new Vector4(page.Width, page.Height, page.Width, page.Height);
        var inner = new Vector4(x + Margin, y + Margin, x + Margin + width, y + Margin + height);
        var region = new Region(page, inner / size, width, height, Id);
        Order(new PaintJob(region, x, y, width + 2 * Margin, height + 2 * Margin, paint));
        return region;
    }

    public void Clear()
    {
        mPainters.MustFinish = true;
        Drop(static _ => true);
    }

    private void Drop(Predicate<AtlasPage> isOld)
    {
        foreach (var page in mPages)
        {
            if (!isOld(page))
                continue;
            mPixels -= (long)page.Width * page.Height;
            page.Dispose();
        }
        if (mPages.RemoveAll(static page => page.IsGone) == 0)
            return;
        Version = Interlocked.Increment(ref sVersions);
        Glyphs.ForgetDropped();
        mPainters.Forget(region => !region.IsIn(this));
    }

    protected virtual void Order(PaintJob job) => mPainters.Add(job);

    // Windows that were closed long ago would otherwise fill the pages until the next scene.
    private void Sweep()
    {
        mFramesSinceSweep = 0;
        Drop(page => !page.IsSeen && page.Texture != White.Texture && mPixels > mMostPixels / 4);
        foreach (var page in mPages)
            page.IsSeen = false;
        // What is in view needs more room, and looking through it again and again would not help.
        if (mPixels > mMostPixels)
            mMostPixels = mPixels * 3 / 2;
    }

    // A large picture would waste too much of a common page.
    protected virtual bool NeedsOwnPage(int width, int height) => Math.Max(width, height) > PageHeight * 2 / 3;

    private (AtlasPage, int X, int Y) Find(int width, int height)
    {
        bool isAlone = NeedsOwnPage(width, height);
        for (int i = 0; !isAlone && i < mPages.Count; i++)
            if (mPages[i].TryPlace(width, height, out int x, out int y))
                return (mPages[i], x, y);
        var added = isAlone ? new AtlasPage(width, height) : new AtlasPage(PageWidth, PageHeight);
        mPages.Add(added);
        mPixels += (long)added.Width * added.Height;
        added.TryPlace(width, height, out int newX, out int newY);
        return (added, newX, newY);
    }
}

/// <summary>A part of a texture for one picture.</summary>
internal sealed class Region(AtlasPage page, Vector4 uv, int width, int height, int home)
{
    public Texture Texture => page.Texture;
    public Vector4 Uv => uv;
    public int Width => width;
    public int Height => height;

    /// <summary>Whether this atlas still holds it.</summary>
    public bool IsIn(Atlas atlas) => home == atlas.Id && !page.IsGone;

    /// <summary>Notes that it is drawn, which keeps its page.</summary>
    public Texture Show()
    {
        page.IsSeen = true;
        return page.Texture;
    }

    /// <summary>Whether the picture is there yet.</summary>
    public bool IsPainted { get; set; }

    /// <summary>The part of the texture, in its pixels, that hides what lies behind it. Known once it is painted.</summary>
    public Area Solid { get; set; }
}
