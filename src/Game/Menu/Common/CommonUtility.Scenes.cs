/*
 * Holds tables keyed by scene name: the category of a scene, the scenes with a shared background,
 * and the libraries, field and first request listed for each. CategoryOf answers from the first
 * table and falls back to None. The names are compared exactly, so a key must match its scene's
 * name letter for letter, capitals included.
 */
namespace Menu;

/// <summary>What kind of scene it is; menus share a header and a footer.</summary>
public enum ESceneCategory
{
    /// <summary>
    /// Has to stay 0, because CategoryOf returns the default value of the enum for a scene that is
    /// not listed.
    /// </summary>
    None = 0,
    Menu = 1,
    Battle = 2,
}

public static partial class CommonUtility
{
    /// <summary>
    /// Results, adventures and the user registration count as menus as well. SceneTitle, SceneLogo
    /// and ScenePrologue are left out, so CategoryOf gives None for them.
    /// </summary>
    private static readonly Dictionary<string, ESceneCategory> sSceneCategoryDictionary = new()
    {
        ["MenuMain"] = ESceneCategory.Menu,
        ["MenuQuest"] = ESceneCategory.Menu,
        ["MenuArchive"] = ESceneCategory.Menu,
        ["MenuEdit"] = ESceneCategory.Menu,
        ["MenuNewEnhance"] = ESceneCategory.Menu,
        ["MenuFilm"] = ESceneCategory.Menu,
        ["MenuGacha"] = ESceneCategory.Menu,
        ["MenuSellFilm"] = ESceneCategory.Menu,
        ["MenuMall"] = ESceneCategory.Menu,
        ["MenuArena"] = ESceneCategory.Menu,
        ["MenuClub"] = ESceneCategory.Menu,
        ["MenuLobby"] = ESceneCategory.Menu,
        ["MenuQuestResult"] = ESceneCategory.Menu,
        ["SceneStoryAdventure"] = ESceneCategory.Menu,
        ["SceneAdventure"] = ESceneCategory.Menu,
        ["MenuGvgResult"] = ESceneCategory.Menu,
        ["MenuUserRegister"] = ESceneCategory.Menu,
        ["MenuDoll"] = ESceneCategory.Menu,
        ["SceneQuestBattle"] = ESceneCategory.Battle,
        ["SceneGvgBattle"] = ESceneCategory.Battle,
    };

    private static readonly string[] sUseBackgroundObjectSceneDirectory =
    [
        "MenuNewEnhance",
        "MenuFilm",
        "MenuSellFilm",
        "MenuEdit",
        "MenuDoll",
    ];

    /// <summary>The clip libraries and the field with which each scene begins.</summary>
    private static readonly Dictionary<string, SceneNeeds> sPreloadTable = new()
    {
        ["MenuMain"] = new("Fie_6001_B", "ChatFooter", "MyPage") { FirstRequest = MenuMain.RequestMyPageInfo },
        ["MenuNewEnhance"] = new(null, "Enhance", "PopupPinoList"),
        ["MenuFilm"] = new(null, "EnhanceFilm_02", "PopupPinoList"),
        ["MenuSellFilm"] = new(null, "EnhanceFilm_02"),
        ["MenuMall"] = new("Fie_6003", "MallTop", "MenuQuest", "MallPopup", "PopupAPshortage"),
        ["MenuQuest"] = new(null, "MenuQuest"),
        ["MenuEdit"] = new(null, "TeamEdit"),
        ["MenuGacha"] = new("Fie_6004", "GachaTop", "PopupPinoDetail") { FirstRequest = MenuGacha.Request },
        ["MenuLobby"] = new(null, "LobbyBase", "LobbyPopup", "ChatFooter"),
        ["MenuArena"] = new(null, "GvgTOP2"),
        ["MenuArchive"] = new(null, "Archive"),
        ["MenuGvgResult"] = new(null, "GvgResult2"),
        ["MenuUserRegister"] = new("Fie_6004", "UserRegister"),
        ["SceneQuestBattle"] = new(null, "Hud_QuestMain", "Hud_QuestEffect", "Hud_ArtEffect3D"),
        ["SceneGvgBattle"] = new(null, "Hud_GvgMain", "ChatFooter", "Hud_ArtEffect3D", "Hud_GvgEffect"),
        ["SceneStoryAdventure"] = new(null),
        ["SceneAdventure"] = new(null),
        ["SceneTitle"] = new("Fie_6013", "ChatFooter"),
        ["SceneLogo"] = new(null),
        ["ScenePrologue"] = new(null),
        ["MenuDoll"] = new(null, "DollTop"),
        ["EventRelease"] = new(null, "EventRelease", "MenuQuest", "MallPopup"),
    };

    /// <summary>
    /// An unknown name is no error and gives None, but a null name throws, as the dictionary does
    /// not accept it as a key.
    /// </summary>
    public static ESceneCategory CategoryOf(string sceneName) => sSceneCategoryDictionary.GetValueOrDefault(sceneName);

    /// <summary>
    /// A null Field means that the scene has no field of its own. Libraries may be left out
    /// altogether: new(null) gives an empty array and not null, so it can be looped over without a
    /// check.
    /// </summary>
    private sealed record SceneNeeds(string? Field, params string[] Libraries)
    {
        /// <summary>
        /// Asks the server for what the scene shows first, so that the answer comes while the screen is being covered.
        /// </summary>
        public Action? FirstRequest { get; init; }
    }
}
