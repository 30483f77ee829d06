using Vantrel.Records;
using static Vantrel.Assets.PinoIconFactory;

namespace Vantrel.Assets;

/// <summary>
/// Names the icon of a thing, for <c>ShowIcon</c>. It comes from the scene's cache of its kind, where there is one.
/// </summary>
public abstract record Icon
{
    private const int DriveSize = 160;

    /// <summary>Leaves its slot empty.</summary>
    public static Icon None { get; } = new OfNothing();

    /// <summary>The edge in which it is shown, unless the screen asks for another.</summary>
    public virtual float Size => IconCacheService.CellSize;

    /// <param name="rarity">Stars × 10 + awakening stage; 0 for no badge.</param>
    public static Icon Doll(int dollId, int rarity = 0, IconType type = IconType.Basic) => new OfDoll(dollId, rarity, type);

    /// <summary>-1 is an open slot, 0 an empty one.</summary>
    public static Icon Film(int filmId) => Item(GenericItemType.Fil_s, ResourceManager_Vantrel.FilmOfSlot(filmId));

    public static Icon Player(int userId, AvatarPartsInfo parts) => new OfPlayer(userId, parts);

    /// <param name="quality">From 1 to 4; 0 for no badge.</param>
    public static Icon Clothes(int avatarId, int quality = 0) => new OfClothes(avatarId, quality);

    public static Icon Item(GenericItemType type, int id) =>
        new OfItem(type == GenericItemType.Fil_l ? GenericItemType.Fil_s : type, id);

    public static Icon Item(int genericItemType, int id) => Item((GenericItemType)genericItemType, id);

    /// <summary>A player's portrait, which is higher than wide.</summary>
    /// <param name="userId">0 for the player himself.</param>
    public static Icon Player(int userId, FriendThumnnailInfo looks) => new OfPlayer(userId, AvatarPartsInfo.Of(looks));

    public abstract void Load(Action<Sprite?> done);

    private sealed record OfNothing : Icon
    {
        public override void Load(Action<Sprite?> done) => done(null);
    }

    private sealed record OfDoll(int Id, int Rarity, IconType Type) : Icon
    {
        public override float Size => Type == IconType.Drive ? DriveSize : base.Size;

        public override void Load(Action<Sprite?> done) => CreatePinoIconAsync(ResourceManager.Instance, Type, Id, Rarity, done);
    }

    private sealed record OfClothes(int Id, int Quality) : Icon
    {
        public override void Load(Action<Sprite?> done)
        {
            if (ServiceLocator.Get<AvatarSmallIconCacheService>() is { } cache)
                cache.Get(Id, Quality, icon => cache.Await(icon, done));
            else
                ResourceManager.Instance.CreateEquipIconAsync(Id, Quality, done);
        }
    }

    private sealed record OfPlayer(int UserId, AvatarPartsInfo Parts) : Icon
    {
        public override float Size => ThumbnailRenderer.Height;

        public override void Load(Action<Sprite?> done) =>
            ServiceLocator.Require<ThumbnailRenderer>().CreateSpriteAsync(UserId, Parts, done);
    }

    private sealed record OfItem(GenericItemType Type, int Id) : Icon
    {
        public override void Load(Action<Sprite?> done)
        {
            if (Type == GenericItemType.Fil_s && ServiceLocator.Get<FilmSmallIconCacheService>() is { } films)
                films.Get(Id, Id, icon => films.Await(icon, done));
            else if (ServiceLocator.Get<GenericItemIconCacheService>() is { } cache)
                cache.Get((int)Type, Id, icon => cache.Await(icon, done));
            else
                ResourceManager.Instance.GetGenericItemIconAsync((int)Type, Id, done);
        }
    }
}
