namespace Vantrel.Runtime.Clips;

/// <summary>One shared texture, filled shelf by shelf.</summary>
internal sealed class AtlasPage(int pageWidth, int pageHeight) : IDisposable
{
    private readonly List<Shelf> mShelves = [];

    public int Width => pageWidth;
    public int Height => pageHeight;
    public Texture Texture { get; private set; } = new(pageWidth, pageHeight) { IsPremultiplied = true, IsOnlyShown = true };

    public bool IsGone => Texture == null;

    /// <summary>Whether something of it was drawn since this was last reset.</summary>
    public bool IsSeen { get; set; } = true;

    /// <summary>Frees the texture. Hidden clips may go on knowing the page for long.</summary>
    public void Dispose()
    {
        Texture.Dispose();
        Texture = null!;
    }

    public bool TryPlace(int width, int height, out int x, out int y)
    {
        int best = -1;
        int bottom = 0;
        for (int i = 0; i < mShelves.Count; i++)
        {
            var shelf = mShelves[i];
            bottom = shelf.Y + shelf.Height;
            // A low picture on a high shelf would waste the space above it.
            if (shelf.Used + width > Width || shelf.Height < height || shelf.Height > height * 3 / 2 + 4)
                continue;
            if (best < 0 || shelf.Height < mShelves[best].Height)
                best = i;
        }
        if (best < 0)
        {
            x = 0;
            y = bottom;
            if (bottom + height > Height || width > Width)
                return false;
            mShelves.Add(new Shelf(bottom, height, width));
            return true;
        }
        x = mShelves[best].Used;
        y = mShelves[best].Y;
        mShelves[best] = mShelves[best] with { Used = x + width };
        return true;
    }

    private readonly record struct Shelf(int Y, int Height, int Used);
}
