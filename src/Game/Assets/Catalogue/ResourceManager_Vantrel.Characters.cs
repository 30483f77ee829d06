/*
 * Finds the pictures of dolls, helpers and other characters by id. Nearly all methods only pair an
 * AssetKind with the type to load and leave the rest to the shared Get and GetAsync. A few call
 * the manager directly, because they try several paths in turn or build the path themselves.
 * Direct methods return the picture, async ones hand it to the callback, and either may give null.
 */
namespace Vantrel.Assets;

// Pictures of dolls and other characters.
public static partial class ResourceManager_Vantrel
{
    public static Sprite? GetStoryHelper(this ResourceManager manager, int helperId) =>
        Get<Sprite>(manager, AssetKind.StoryHelper, helperId);

    public static void GetStoryHelperAsync(this ResourceManager manager, int helperId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.StoryHelper, callback, helperId);

    /// <summary>
    /// Uses another kind than the async form: id 5 asks for Cha_05_Icon_b here and for
    /// Cha_0005_Icon_b there. From 1000 on both give the same path.
    /// </summary>
    public static Sprite? GetDriveIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.DriveIcon, id);

    public static void GetDriveIconAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.DriveIconAsync, callback, id);

    public static Sprite? GetDollIcon(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.DollIcon, dollId);

    public static void GetDollIconAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.DollIcon, callback, dollId);

    /// <summary>
    /// Takes the id of a film, although the picture lies among the character icons.
    /// </summary>
    public static Sprite? GetStarIcon(this ResourceManager manager, int filmId) =>
        Get<Sprite>(manager, AssetKind.StarIcon, filmId);

    public static void GetStarIconAsync(this ResourceManager manager, int filmId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.StarIcon, callback, filmId);

    public static Sprite? GetPersonIcon(this ResourceManager manager, int personId) =>
        Get<Sprite>(manager, AssetKind.PersonIcon, personId);

    /// <summary>
    /// Shares its kind with GetPersonIcon and GetArchiveIconAsync, so the three kinds of id draw on
    /// one range of pictures, and a change to PersonIcon reaches them all.
    /// </summary>
    public static Sprite? GetDebriIcon(this ResourceManager manager, int debriId) =>
        Get<Sprite>(manager, AssetKind.PersonIcon, debriId);

    public static void GetArchiveIconAsync(this ResourceManager manager, int modelId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.PersonIcon, callback, modelId);

    public static Sprite? GetDollBurstNamePicture(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.DollBurstName, dollId);

    public static Sprite? GetTributeIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.Tribute, id);

    /// <summary>
    /// The same picture as GetTributeIcon gives for that id.
    /// </summary>
    public static Sprite? GetSkillDriveIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.Tribute, id);

    public static Sprite? GetSkillDetailDollIcon(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.SkillDetailDoll, dollId);

    /// <summary>
    /// Looks for the same picture as GetSkillDetailDollIcon; only the placeholder differs.
    /// </summary>
    public static Sprite? GetDollAdIcon(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.DollAd, dollId);

    public static Sprite? GetDollSkillIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.DollSkill, id);

    public static void GetDollSkillIconAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.DollSkill, callback, id);

    public static Sprite? GetDollSkillCutinIcon(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.DollSkillCutin, dollId);

    public static void GetDollSkillCutinIconAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.DollSkillCutin, callback, dollId);

    public static Sprite? GetDollCardIllustNamePicture(this ResourceManager manager, int id) =>
        Get<Sprite>(manager, AssetKind.DollCardIllustName, id);

    public static void GetDollCardIllustNamePictureAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.DollCardIllustName, callback, id);

    /// <summary>The picture of an awakened doll, else the plain one.</summary>
    public static Sprite? GetAwakeDollIcon(this ResourceManager manager, int dollId) =>
        manager.LoadSimpleObject<Sprite>(AssetKind.AwakeDollIcon.Of(dollId))
        ?? manager.LoadSimpleObject<Sprite>(AssetKind.DollIcon.Of(dollId))
        ?? manager.LoadSimpleObject<Sprite>(Missing($"GetAwakeDollIcon({dollId}) is null", AssetKind.AwakeDollIcon.Placeholder));

    /// <summary>
    /// The id goes in without padding, so 12 gives Cha_12_Icon_a and not the Cha_0012_Icon_a of
    /// GetStoryHelper. No placeholder is named here, so the callback must be ready for null.
    /// </summary>
    public static void GetDollNameImgAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        manager.LoadSimpleObjectAsync($"Character/Icon/Cha_{dollId}_Icon_a", callback);

    public static void GetDollAnotherNameImgAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        manager.LoadSimpleObjectAsync($"Character/Icon/Cha_{dollId}_Icon_f", callback);

    /// <summary>
    /// Expects a whole resource path and not an id. As the path does not tell what kind of picture
    /// it is, the story helper with id 0 stands in for whatever is missing.
    /// </summary>
    public static Sprite? GetAllImage(this ResourceManager manager, string imagePath) =>
        manager.LoadSimpleObject<Sprite>(imagePath)
        ?? manager.LoadSimpleObject<Sprite>(Missing($"GetAllImage({imagePath}) is null", AssetKind.StoryHelper.Placeholder));

    /// <summary>
    /// Loads a Texture and not a Sprite, from DollImage instead of the Character folders.
    /// </summary>
    public static Texture? GetDollCharacterImage(this ResourceManager manager, int id) =>
        Get<Texture>(manager, AssetKind.DollCharacter, id);
}
