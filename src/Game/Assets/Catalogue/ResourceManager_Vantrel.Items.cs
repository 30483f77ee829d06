/*
 * Finds the pictures of items, materials, avatar parts, medals, emblems and stamps by id or by
 * name. A typical getter only pairs an AssetKind with Get or GetAsync, which turn kind and id into
 * a path, load it, and on a miss write a report and fall back to the placeholder of that kind. The
 * plain getters return the picture, while the Async ones hand it to a callback. Callers that know
 * a thing only by a type number and an id use GetGenericItemIcon or its async twin, which pick the
 * kind from sGenericItems.
 */
using Vantrel.Records;

namespace Vantrel.Assets;

// Pictures of things that players own.
public static partial class ResourceManager_Vantrel
{
    /// <summary>
    /// GetStampIcon divides by this and keeps the remainder, so the stamp numbers it asks for run
    /// from 0 to 99 when ids are not negative.
    /// </summary>
    private const int StampsInSet = 100;

    /// <summary>
    /// The first kind of a pair serves the direct load, the second the load with a callback. They
    /// differ only for Ico_Voice and Ico_Shop_Item, in step with the separate kinds that
    /// GetAvatarVoiceIconAsync and GetShopItemIconAsync use. A type without a line here is shown as
    /// the story helper's placeholder, so a new type needs its entry.
    /// </summary>
    private static readonly Dictionary<GenericItemType, (AssetKind Kind, AssetKind Async)> sGenericItems = new()
    {
        [GenericItemType.Ico_Main] = (AssetKind.Medal, AssetKind.Medal),
        [GenericItemType.Ico_Avater] = (AssetKind.AvatarEquip, AssetKind.AvatarEquip),
        [GenericItemType.Ico_Face] = (AssetKind.AvatarFace, AssetKind.AvatarFace),
        [GenericItemType.Ico_Head] = (AssetKind.AvatarHead, AssetKind.AvatarHead),
        [GenericItemType.Ico_Voice] = (AssetKind.AvatarVoice, AssetKind.AvatarVoiceAsync),
        [GenericItemType.Ico_Food] = (AssetKind.Food, AssetKind.Food),
        [GenericItemType.Ico_Ingrediemt_Avater] = (AssetKind.MaterialAvater, AssetKind.MaterialAvater),
        [GenericItemType.Ico_Ingrediemt_Food] = (AssetKind.MaterialFood, AssetKind.MaterialFood),
        [GenericItemType.Ico_AwakeItem] = (AssetKind.AwakeItem, AssetKind.AwakeItem),
        [GenericItemType.Ico_EnhanceItem] = (AssetKind.EnhanceItem, AssetKind.EnhanceItem),
        [GenericItemType.Ico_Shop_Item] = (AssetKind.ShopItem, AssetKind.ShopItemAsync),
        [GenericItemType.Cha_Icon_d] = (AssetKind.StarIcon, AssetKind.StarIcon),
        [GenericItemType.Cha_Icon_c] = (AssetKind.DollIcon, AssetKind.DollIcon),
        [GenericItemType.Fil_l] = (AssetKind.FilmBig, AssetKind.FilmBig),
        [GenericItemType.Fil_s] = (AssetKind.FilmSmall, AssetKind.FilmSmall),
        [GenericItemType.Stamp] = (AssetKind.Stamp, AssetKind.Stamp),
    };

    /// <summary>
    /// The S, M and L getters take the same id but look under separate kinds, so one size can be
    /// missing and replaced while the others load.
    /// </summary>
    public static Sprite? GetItemIconS(this ResourceManager manager, int itemId) => Get<Sprite>(manager, AssetKind.ItemS, itemId);

    public static Sprite? GetItemIconM(this ResourceManager manager, int itemId) => Get<Sprite>(manager, AssetKind.ItemM, itemId);

    public static Sprite? GetItemIconL(this ResourceManager manager, int itemId) => Get<Sprite>(manager, AssetKind.ItemL, itemId);

    public static Sprite? GetFoodIcon(this ResourceManager manager, int foodId) => Get<Sprite>(manager, AssetKind.Food, foodId);

    /// <summary>
    /// A null callback is allowed: GetAsync still starts the load but marks it as not awaited,
    /// which lets a caller fetch a picture ahead of its use.
    /// </summary>
    public static void GetFoodIconAsync(this ResourceManager manager, int foodId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.Food, callback, foodId);

    /// <summary>
    /// The id is looked up under Material alone; the same number given to GetMaterialAvaterIcon or
    /// GetMaterialFoodIcon leads to another kind.
    /// </summary>
    public static Sprite? GetMaterialIcon(this ResourceManager manager, int materialId) =>
        Get<Sprite>(manager, AssetKind.Material, materialId);

    /// <summary>
    /// The type of the argument decides the lookup: an int comes here and uses MaterialAvater, a
    /// string goes to the overload further down and uses MaterialAvaterName. The food getters are
    /// split in the same way.
    /// </summary>
    public static Sprite? GetMaterialAvaterIcon(this ResourceManager manager, int materialIconId) =>
        Get<Sprite>(manager, AssetKind.MaterialAvater, materialIconId);

    public static void GetMaterialAvaterIconAsync(this ResourceManager manager, int materialIconId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.MaterialAvater, callback, materialIconId);

    public static Sprite? GetMaterialFoodIcon(this ResourceManager manager, int materialIconId) =>
        Get<Sprite>(manager, AssetKind.MaterialFood, materialIconId);

    public static void GetMaterialFoodIconAsync(this ResourceManager manager, int materialIconId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.MaterialFood, callback, materialIconId);

    /// <summary>
    /// Get receives the name of this method by itself, so a miss for id 12 is reported as
    /// "GetEnhanceItemIcon(12) is null", followed by the path. Renaming a getter therefore changes
    /// what the log says.
    /// </summary>
    public static Sprite? GetEnhanceItemIcon(this ResourceManager manager, int itemMainId) =>
        Get<Sprite>(manager, AssetKind.EnhanceItem, itemMainId);

    public static void GetEnhanceItemIconAsync(this ResourceManager manager, int itemMainId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.EnhanceItem, callback, itemMainId);

    public static Sprite? GetAwakeItemIcon(this ResourceManager manager, int materialId) =>
        Get<Sprite>(manager, AssetKind.AwakeItem, materialId);

    public static void GetAwakeItemIconAsync(this ResourceManager manager, int materialId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.AwakeItem, callback, materialId);

    public static Sprite? GetShopItemIcon(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.ShopItem, avatarId);

    /// <summary>
    /// Looks under ShopItemAsync, not under the ShopItem of the direct getter. The pair for
    /// Ico_Shop_Item in sGenericItems repeats this split and has to follow any change made here.
    /// </summary>
    public static void GetShopItemIconAsync(this ResourceManager manager, int avatarId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.ShopItemAsync, callback, avatarId);

    public static void GetExchangeItemIconAsync(this ResourceManager manager, int materialId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.ExchangeItem, callback, materialId);

    public static Sprite? GvgMedalIcon(this ResourceManager manager, int medalId) =>
        Get<Sprite>(manager, AssetKind.Medal, medalId);

    /// <summary>
    /// On a miss the callback gets the medal placeholder, loaded in the resource category that was
    /// current when this was called, not the one current when the load ended.
    /// </summary>
    public static void GvgMedalIconAsync(this ResourceManager manager, int medalId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.Medal, callback, medalId);

    public static Sprite? GetGuiItem(this ResourceManager manager, int guiItemId) =>
        Get<Sprite>(manager, AssetKind.GuiItem, guiItemId);

    public static void GetGuiItemAsync(this ResourceManager manager, int guiItemId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.GuiItem, callback, guiItemId);

    public static Sprite? GetTeamEmblem(this ResourceManager manager, int logoId) =>
        Get<Sprite>(manager, AssetKind.TeamEmblem, logoId);

    public static void GetTeamEmblemAsync(this ResourceManager manager, int logoId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.TeamEmblem, callback, logoId);

    /// <summary>
    /// Takes an avatar id as GetAvatarEquipIcon does, but resolves it under ItemAvatar, so the two
    /// are not interchangeable.
    /// </summary>
    public static Sprite? GetItemAvatar(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.ItemAvatar, avatarId);

    public static Sprite? GetAvatarEquipIcon(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.AvatarEquip, avatarId);

    public static void GetAvatarEquipIconAsync(this ResourceManager manager, int avatarId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.AvatarEquip, callback, avatarId);

    public static Sprite? GetAvatarFaceIcon(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.AvatarFace, avatarId);

    public static void GetAvatarFaceIconAsync(this ResourceManager manager, int avatarId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.AvatarFace, callback, avatarId);

    public static Sprite? GetAvatarHeadIcon(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.AvatarHead, avatarId);

    public static void GetAvatarHeadIconAsync(this ResourceManager manager, int avatarId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.AvatarHead, callback, avatarId);

    public static Sprite? GetAvatarVoiceIcon(this ResourceManager manager, int avatarId) =>
        Get<Sprite>(manager, AssetKind.AvatarVoice, avatarId);

    /// <summary>
    /// As with shop items, the callback load has a kind of its own, AvatarVoiceAsync, which the
    /// entry for Ico_Voice repeats.
    /// </summary>
    public static void GetAvatarVoiceIconAsync(this ResourceManager manager, int avatarId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.AvatarVoiceAsync, callback, avatarId);

    public static Sprite? GetPictureMotionIcon(this ResourceManager manager, int id) =>
        Get<Sprite>(manager, AssetKind.PictureMotion, id);

    public static void GetPictureMotionIconAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.PictureMotion, callback, id);

    /// <summary>The picture of anything that a list names by kind and id.</summary>
    public static Sprite? GetGenericItemIcon(this ResourceManager manager, int genericItemType, int itemId) =>
        KindOf((GenericItemType)genericItemType) is { } kind
            ? Get<Sprite>(manager, kind, itemId, 0)
            : manager.LoadSimpleObject<Sprite>(AssetKind.StoryHelper.Placeholder);

    /// <summary>
    /// Chooses as GetGenericItemIcon does, but takes the second kind of the pair. Casting an int to
    /// the enum does not throw for an undefined number; such a number just finds no entry.
    /// </summary>
    public static void GetGenericItemIconAsync(
        this ResourceManager manager,
        int genericItemType,
        int itemId,
        Action<Sprite?>? callback
    )
    {
        // A listed type passes 0 as the second part of the id, so a miss for item 5 is reported
        // with "(5, 0)". An unlisted type is answered before this method returns, without a
        // report, and with a null callback its placeholder is not even loaded.
        if (sGenericItems.TryGetValue((GenericItemType)genericItemType, out var kinds))
            GetAsync(manager, kinds.Async, callback, itemId, 0);
        else
            callback?.Invoke(manager.LoadSimpleObject<Sprite>(AssetKind.StoryHelper.Placeholder));
    }

    /// <summary>
    /// The name takes the place of the number as the id, and a miss is handled just as for numbered
    /// pictures.
    /// </summary>
    public static Sprite? GetIngredientIcon(this ResourceManager manager, string iconName) =>
        Get<Sprite>(manager, AssetKind.Ingredient, iconName);

    public static Sprite? GetMaterialAvaterIcon(this ResourceManager manager, string materialIconPath) =>
        Get<Sprite>(manager, AssetKind.MaterialAvaterName, materialIconPath);

    public static Sprite? GetMaterialFoodIcon(this ResourceManager manager, string materialIconPath) =>
        Get<Sprite>(manager, AssetKind.MaterialFoodName, materialIconPath);

    public static Sprite? GetAvatarColorIcon(this ResourceManager manager, string colorName) =>
        Get<Sprite>(manager, AssetKind.AvatarColor, colorName);

    /// <summary>
    /// Reduces the stamp id to its place within the set: set 3 with stamp 305 asks for 3 and 305 %
    /// 100 = 5.
    /// </summary>
    public static Sprite? GetStampIcon(this ResourceManager manager, int setId, int stampId) =>
        Get<Sprite>(manager, AssetKind.Stamp, setId, stampId % StampsInSet);

    public static void GetStampIconAsync(this ResourceManager manager, int setId, int stampId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.Stamp, callback, setId, stampId);

    /// <summary>
    /// An unlisted type yields the default pair, whose Kind is null; GetGenericItemIcon relies on
    /// that null to choose the placeholder. Only the kind for direct loads is told here.
    /// </summary>
    internal static AssetKind? KindOf(GenericItemType type) => sGenericItems.GetValueOrDefault(type).Kind;
}
