namespace Vantrel.Assets;

/// <summary>
/// Keeps small icons of one kind for as long as a scene has it registered. It is no <see cref="IService"/> itself, or its
/// heirs would take each other's place.
/// </summary>
public abstract class IconCacheService
{
    public const int CellSize = 128;

    private const int CellsAcross = 8;

    private TextureCache<int>? mCache;

    public void OnRegisteredByServiceLocator() => mCache = NewCache<int>();

    public void OnUnregisteredByServiceLocator()
    {
        mCache?.Dispose();
        mCache = null;
    }

    /// <inheritdoc cref="AbstractTextureCache{T}.Await"/>
    public void Await(Sprite icon, Action<Sprite> done) => mCache!.Await(icon, done);

    internal static TextureCache<T> NewCache<T>()
        where T : notnull => new(new Vector2(CellSize), CellsAcross, CellsAcross);

    protected static int KeyOf(int iconId, int kind) => iconId | kind << 16;

    protected Sprite Get(int key, PictureLoad load, Action<Sprite>? onLoaded) => mCache!.Load(key, load, onLoaded);
}

/// <summary>The icons of clothes, with their quality.</summary>
public sealed class AvatarSmallIconCacheService : IconCacheService, IService
{
    /// <param name="id">The caller's own key, such as the number of an owned piece.</param>
    public Sprite Get(int id, int iconId, int quality, Action<Sprite>? onLoadedCallback) =>
        Get(id, done => ResourceManager.Instance.CreateEquipIconAsync(iconId, quality, done), onLoadedCallback);

    /// <summary>One cell for all pieces that look alike. Its key is negative, so that it never meets a caller's own.</summary>
    public Sprite Get(int iconId, int quality, Action<Sprite>? onLoadedCallback) =>
        Get(~KeyOf(iconId, quality), iconId, quality, onLoadedCallback);
}

/// <summary>The small pictures of films.</summary>
public sealed class FilmSmallIconCacheService : IconCacheService, IService
{
    /// <param name="id">The caller's own key.</param>
    public Sprite Get(int id, int filmId, Action<Sprite>? onLoadedCallback) =>
        Get(id, done => ResourceManager.Instance.GetFilmSmallIconAsync(filmId, done), onLoadedCallback);
}

/// <summary>The icons of everything that lists of rewards and costs show.</summary>
public sealed class GenericItemIconCacheService : IconCacheService, IService
{
    public Sprite Get(int genericItemType, int iconId, Action<Sprite>? onLoadedCallback) =>
        Get(
            KeyOf(iconId, genericItemType),
            done => ResourceManager.Instance.GetGenericItemIconAsync(genericItemType, iconId, done),
            onLoadedCallback
        );
}
