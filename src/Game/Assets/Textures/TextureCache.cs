namespace Vantrel.Assets;

/// <summary>
/// Keeps pictures of one size as the cells of a few large pages, so that each is loaded only once. It never evicts.
/// Every sprite that it hands out is new and counts for the current category; the pages belong to the cache alone.
/// </summary>
public sealed class TextureCache<T>(Vector2 spriteSize, int columns, int rows, Colour? clearColor = null)
    : AbstractTextureCache<T>(spriteSize),
        IDisposable
    where T : notnull
{
    private readonly List<Texture> mTextureList = [];
    private readonly Dictionary<T, int> mIdToPosition = [];
    private readonly Stack<int> mReleasedPositionList = [];
    private Texture? mClearTexture;
    private int mNextPosition;

    public override bool Contains(T id) => mIdToPosition.ContainsKey(id);

    /// <summary>What a cell shows from when a new key gets it; without one it keeps its old picture for so long.</summary>
    public void SetClearTexture(Texture? texture) => mClearTexture = texture;

    /// <summary>
    /// A sprite over the key's cell. False when the key has only just got the cell, which waits for its picture.
    /// </summary>
    public override bool TryGetSprite(T id, out Sprite sprite)
    {
        bool wasCached = Contains(id);
        var (page, cell) = CellOf(id);
        sprite = ResourceManager.Instance.CreateSprite(page, cell, new Vector2(0.5f), isCreateTexture: true);
        return wasCached;
    }

    /// <summary>Copies a picture into the key's cell. One of another size is fitted into it.</summary>
    public override void SetSprite(T id, Sprite source)
    {
        if (!Contains(id))
            GDebug.Log("TextureCache.SetSprite(): tried to set non-cached id");
        var (page, cell) = CellOf(id);
        CompressionTexture.CopyTexture(
            page,
            (int)cell.X,
            (int)cell.Y,
            GraphicsUtility.Fit(source, (int)cell.Width, (int)cell.Height)
        );
    }

    /// <summary>Gives the key's cell to the next new key; sprites over it will show that one's picture.</summary>
    public override void ReleaseSprite(T id)
    {
        if (mIdToPosition.Remove(id, out int position))
            mReleasedPositionList.Push(position);
        else
            GDebug.Log("TextureCache.ReleaseSprite(): tried to release non-cached id");
    }

    public void PositionToSpriteGeometry(int position, out int textureIndex, out Area rect)
    {
        (textureIndex, int cell) = Math.DivRem(position, columns * rows);
        rect = new Area(cell % columns * SpriteSize.X, cell / columns * SpriteSize.Y, SpriteSize.X, SpriteSize.Y);
    }

    public void Dispose()
    {
        foreach (var page in mTextureList)
            page.Dispose();
        mTextureList.Clear();
        mIdToPosition.Clear();
        IsDisposed = true;
    }

    private (Texture Page, Area Cell) CellOf(T id)
    {
        ObjectDisposedException.ThrowIf(IsDisposed, this);
        bool isNew = !mIdToPosition.TryGetValue(id, out int position);
        if (isNew)
        {
            position = mReleasedPositionList.TryPop(out int free) ? free : mNextPosition++;
            mIdToPosition[id] = position;
        }
        PositionToSpriteGeometry(position, out int index, out var cell);
        if (index == mTextureList.Count)
            mTextureList.Add(NewPage());
        if (isNew && mClearTexture != null)
            CompressionTexture.CopyTexture(mTextureList[index], (int)cell.X, (int)cell.Y, mClearTexture);
        return (mTextureList[index], cell);
    }

    private Texture NewPage()
    {
        var page = new Texture(columns * (int)SpriteSize.X, rows * (int)SpriteSize.Y) { IsPremultiplied = true };
        if (clearColor is { } colour)
            CompressionTexture.FillColor(page, colour, 0, 0, page.Width, page.Height);
        return page;
    }
}
