/*
 * Finds the pictures of backgrounds, chapters, islands, maps, banners and gacha offers. Getters
 * that name an AssetKind go through Get or GetAsync, so a miss is reported and replaced by the
 * placeholder of the kind. The tutorial masks and three of the gacha loads build their path on the
 * spot and call the manager directly, which leaves out both the report and the placeholder. Their
 * callers must be ready for null.
 */
namespace Vantrel.Assets;

// Pictures of places, and of what the gacha offers.
public static partial class ResourceManager_Vantrel
{
    public static Sprite? GetBackground(this ResourceManager manager, int bgId) =>
        Get<Sprite>(manager, AssetKind.Background, bgId);

    public static Sprite? GetChapterImage(this ResourceManager manager, int chapterId) =>
        Get<Sprite>(manager, AssetKind.Chapter, chapterId);

    public static Sprite? GetIslandTopImage(this ResourceManager manager, int islandId) =>
        Get<Sprite>(manager, AssetKind.IslandTop, islandId);

    public static Sprite? GetIslandIcon(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.Island, id);

    public static void GetIslandIconAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.Island, callback, id);

    /// <summary>
    /// LoadIslandWindow, LoadIslandEtcWindow and GetPlaceImage take the same island id but look
    /// under different kinds, each with its own fallback.
    /// </summary>
    public static Sprite? LoadIslandWindow(this ResourceManager manager, int islandId) =>
        Get<Sprite>(manager, AssetKind.IslandWindow, islandId);

    public static Sprite? LoadIslandEtcWindow(this ResourceManager manager, int islandId) =>
        Get<Sprite>(manager, AssetKind.IslandEtcWindow, islandId);

    public static Sprite? GetPlaceImage(this ResourceManager manager, int islandId) =>
        Get<Sprite>(manager, AssetKind.Place, islandId);

    public static Sprite? GetWorldMapImage(this ResourceManager manager, int id) => Get<Sprite>(manager, AssetKind.WorldMap, id);

    public static void GetWorldMapImageAsync(this ResourceManager manager, int id, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.WorldMap, callback, id);

    public static Sprite? GetGachaDollTextImg(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.GachaDollText, dollId);

    public static Sprite? GetGachaFilmTextImg(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.GachaFilmText, dollId);

    public static Sprite? GetGachaSerifImg(this ResourceManager manager, int dollId) =>
        Get<Sprite>(manager, AssetKind.GachaSerif, dollId);

    public static void GetGachaSerifImgAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.GachaSerif, callback, dollId);

    /// <summary>
    /// Pads the id to four digits, so 7 becomes "PrologueBattle/Tuto0007". A missing mask gives
    /// null.
    /// </summary>
    public static Sprite? GetPrologueMask(this ResourceManager manager, int id) =>
        manager.LoadSimpleObject<Sprite>($"PrologueBattle/Tuto{id:D4}");

    /// <summary>
    /// Shares the folder with the prologue masks and differs by the prefix: 7 becomes
    /// "PrologueBattle/gvg_tuto0007".
    /// </summary>
    public static Sprite? GetTutorialMask(this ResourceManager manager, int id) =>
        manager.LoadSimpleObject<Sprite>($"PrologueBattle/gvg_tuto{id:D4}");

    /// <summary>
    /// The state is the second part of the id, so an open and a closed banner are two separate
    /// pictures: banner 12 with isClose set asks for 12 and "close".
    /// </summary>
    public static void GetBannerSAsync(this ResourceManager manager, int bannerId, bool isClose, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.BannerS, callback, bannerId, isClose ? "close" : "open");

    public static void GetBannerLAsync(this ResourceManager manager, int bannerId, bool isClose, Action<Sprite?>? callback) =>
        GetAsync(manager, AssetKind.BannerL, callback, bannerId, isClose ? "close" : "open");

    /// <summary>
    /// The id goes into the path without padding: 12 becomes "Gacha/Gacha_Title_12".
    /// </summary>
    public static void GetGachaBannerAsync(this ResourceManager manager, int gachaSetId, Action<Sprite?>? callback) =>
        manager.LoadSimpleObjectAsync($"Gacha/Gacha_Title_{gachaSetId}", callback);

    /// <summary>
    /// Builds its path here, whereas GetGachaDollTextImg takes its path from
    /// AssetKind.GachaDollText. A change to where these pictures lie has to be made in both places.
    /// </summary>
    public static void GetGachaDollTextImgAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        manager.LoadSimpleObjectAsync($"Gacha/p_pickup_{dollId}", callback);

    /// <summary>
    /// The prefix f_ sets the film text apart from the p_ of the doll text for the same doll id;
    /// GetGachaFilmTextImg again uses a kind instead.
    /// </summary>
    public static void GetGachaFilmTextImgAsync(this ResourceManager manager, int dollId, Action<Sprite?>? callback) =>
        manager.LoadSimpleObjectAsync($"Gacha/f_pickup_{dollId}", callback);
}
