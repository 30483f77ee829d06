namespace Vantrel.Assets;

/// <summary>Keeps pictures of one size by their keys.</summary>
public interface ITextureCache<T>
    where T : notnull
{
    Vector2 SpriteSize { get; }

    bool Contains(T id);

    /// <summary>The key's picture at once. A new one shows when the loader has it.</summary>
    Sprite GetSprite(T id, Action<Action<Sprite?>>? toGetSprite = null);

    void ReleaseSprite(T id);

    void SetSprite(T id, Sprite source);
}

/// <summary>Asks for a picture only once. Where the pictures lie is up to the cache.</summary>
public abstract class AbstractTextureCache<T>(Vector2 spriteSize) : ITextureCache<T>
    where T : notnull
{
    /// <summary>The places whose pictures are still being loaded, with whoever waits for them.</summary>
    private readonly Dictionary<(Texture Page, Area Cell), Action?> mOnTheirWay = [];

    public Vector2 SpriteSize => spriteSize;

    /// <summary>By the time a picture comes, its cache may be gone.</summary>
    protected bool IsDisposed { get; set; }

    public abstract bool Contains(T id);

    public abstract void ReleaseSprite(T id);

    public abstract void SetSprite(T id, Sprite source);

    /// <summary>A sprite over the key's place. False when that waits for its picture, as the key is new.</summary>
    public abstract bool TryGetSprite(T id, out Sprite sprite);

    /// <summary>The key's place at once. A new one shows its picture when the loader has it, which stays the loader's.</summary>
    public Sprite GetSprite(T id, Action<Action<Sprite?>>? toGetSprite = null)
    {
        if (!TryGetSprite(id, out var sprite))
            toGetSprite!(Filler(id));
        return sprite;
    }

    /// <summary>
    /// The same, but the loaded picture is released, and the caller is told once the place is filled. A key whose picture is
    /// still on its way counts as filled.
    /// </summary>
    public Sprite Load(T id, PictureLoad load, Action<Sprite>? onLoaded = null)
    {
        if (TryGetSprite(id, out var sprite))
            onLoaded?.Invoke(sprite);
        else
            Fetch(Filler(id), load, sprite, onLoaded);
        return sprite;
    }

    /// <summary>Tells when a place that was handed out is filled, whoever has had its picture loaded.</summary>
    public void Await(Sprite place, Action<Sprite> done)
    {
        var cell = (place.Texture, place.Rect);
        if (mOnTheirWay.TryGetValue(cell, out var others))
            mOnTheirWay[cell] = others + (() => done(place));
        else
            done(place);
    }

    // The key, too, may have been released meanwhile.
    private Action<Sprite?> Filler(T id) =>
        loaded =>
        {
            if (loaded != null && Contains(id))
                SetSprite(id, loaded);
        };

    private void Fetch(Action<Sprite?> fill, PictureLoad load, Sprite sprite, Action<Sprite>? onLoaded)
    {
        var manager = ResourceManager.Instance;
        int category = manager.GetResourceCategory();
        var cell = (sprite.Texture, sprite.Rect);
        mOnTheirWay.TryAdd(cell, null);
        load(loaded =>
        {
            fill(loaded);
            using (manager.InCategory(category))
                manager.UnloadSimpleObject(loaded);
            mOnTheirWay.Remove(cell, out var others);
            if (IsDisposed)
                return;
            onLoaded?.Invoke(sprite);
            others?.Invoke();
        });
    }
}
