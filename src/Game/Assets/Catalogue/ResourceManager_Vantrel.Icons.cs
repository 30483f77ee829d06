/*
 * Makes composed icons by passing a type, an id and a rarity to PinoIconFactory, or an id and a
 * quality to EquipIconFactory. The overloads without rarity or quality pass 0. Direct methods
 * return the sprite and async ones hand it to the callback. Only the basic icons also have a
 * cached form, which returns a cell at once and lets the async method supply its picture.
 */
using static Vantrel.Assets.PinoIconFactory;

namespace Vantrel.Assets;

// Icons that are put together from a picture and a badge.
public static partial class ResourceManager_Vantrel
{
    /// <summary>
    /// The key holds no icon type, because only basic icons go in. Another type would need its own
    /// cache or a wider key, or drive icon 12 would share a cell with basic icon 12 of the same
    /// rarity.
    /// </summary>
    private static readonly PerGame<TextureCache<(int IconId, int Rarity)>> sPinoIconTextureCache = new(
        IconCacheService.NewCache<(int, int)>
    );

    public static Sprite? CreateDrivePinoIcon(this ResourceManager manager, int iconId, int rarity) =>
        CreatePinoIcon(manager, IconType.Drive, iconId, rarity);

    public static Sprite? CreateBasicPinoIcon(this ResourceManager manager, int iconId, int rarity) =>
        CreatePinoIcon(manager, IconType.Basic, iconId, rarity);

    /// <summary>
    /// Arousal and archive icons take no rarity from the caller; 0 is passed for them in the direct
    /// and the async form alike.
    /// </summary>
    public static Sprite? CreateArousalPinoIcon(this ResourceManager manager, int iconId) =>
        CreatePinoIcon(manager, IconType.Arousal, iconId, 0);

    public static Sprite? CreateArchivePinoIcon(this ResourceManager manager, int iconId) =>
        CreatePinoIcon(manager, IconType.Archive, iconId, 0);

    public static void CreateDrivePinoIconAsync(this ResourceManager manager, int iconId, Action<Sprite?>? callback) =>
        manager.CreateDrivePinoIconAsync(iconId, 0, callback);

    public static void CreateDrivePinoIconAsync(
        this ResourceManager manager,
        int iconId,
        int rarity,
        Action<Sprite?>? callback
    ) => CreatePinoIconAsync(manager, IconType.Drive, iconId, rarity, callback);

    public static void CreateBasicPinoIconAsync(this ResourceManager manager, int iconId, Action<Sprite?>? callback) =>
        manager.CreateBasicPinoIconAsync(iconId, 0, callback);

    public static void CreateBasicPinoIconAsync(
        this ResourceManager manager,
        int iconId,
        int rarity,
        Action<Sprite?>? callback
    ) => CreatePinoIconAsync(manager, IconType.Basic, iconId, rarity, callback);

    public static void CreateArousalPinoIconAsync(this ResourceManager manager, int iconId, Action<Sprite?>? callback) =>
        CreatePinoIconAsync(manager, IconType.Arousal, iconId, 0, callback);

    public static void CreateArchivePinoIconAsync(this ResourceManager manager, int iconId, Action<Sprite?>? callback) =>
        CreatePinoIconAsync(manager, IconType.Archive, iconId, 0, callback);

    /// <summary>A cell of a cache that lasts as long as the game. It shows the icon once that has come.</summary>
    public static Sprite CreateBasicPinoIconCachedAsync(this ResourceManager manager, int iconId, int rarity) =>
        sPinoIconTextureCache.Value.Load((iconId, rarity), done => manager.CreateBasicPinoIconAsync(iconId, rarity, done));

    public static Sprite? CreateEquipIcon(this ResourceManager manager, int iconId, int quality) =>
        EquipIconFactory.CreateEquipIcon(manager, iconId, quality);

    public static void CreateEquipIconAsync(this ResourceManager manager, int iconId, Action<Sprite?>? callback) =>
        manager.CreateEquipIconAsync(iconId, 0, callback);

    /// <summary>
    /// Takes the quality where the pino icons take a rarity, and goes to a factory of its own, so
    /// changes to PinoIconFactory do not affect equipment.
    /// </summary>
    public static void CreateEquipIconAsync(this ResourceManager manager, int iconId, int quality, Action<Sprite?>? callback) =>
        EquipIconFactory.CreateEquipIconAsync(manager, iconId, quality, callback);
}
