/*
 * Maps the path of an asset to the path of its bundle by text alone, without a look at any file.
 * ConvertResourcesPathToAssetBundlePath walks the rules from the top and lets the first match
 * build the name, so a narrow rule must stand above a wider one. A rule gives the asset its own
 * bundle, a fixed shared one, or one named after a part of the file's name. Names of dolls and
 * enemies go through OfCharacter, which sorts them by number. Scenes have an entry of their own
 * and don't pass through the rules.
 */
namespace GameEngine.Resource;

/// <summary>Which bundle holds the asset of a path. The pack step asks the same table.</summary>
public partial class AssetBundleManager
{
    private const string Ending = ".assetbundle";
    /// <summary>
    /// Stands in for icons and images whose id is a placeholder.
    /// </summary>
    private const string DummyDoll = "characters/doll/dol_dummy_1000" + Ending;

    /// <summary>
    /// Ids from 1001 to 1999 are dolls and those from 2001 to 6999 enemies, without the round
    /// thousands; from 7001 on they are neither.
    /// </summary>
    private const int FirstDoll = 1000;
    private const int FirstEnemy = 2000;
    private const int FirstOther = 7000;

    /// <summary>The first rule whose text is in the path holds; '^' asks for it at the beginning.</summary>
    private static readonly (string Text, Func<string, string> Bundle)[] sRules =
    [
        ("^Adv_", Named("adv_{0}", 1)),
        ("^Prologue_", Named("prologue_{0}", 1)),
        ("^Background/Background", TenBackgrounds),
        ("^Background/", Own),
        ("Adventure/Chara_", Shared("adventure/chara")),
        ("Adventure/Encounter_", Shared("adventure/encounter")),
        ("Adventure/Event_", Shared("adventure/event")),
        ("Adventure/Main_", Shared("adventure/main")),
        ("Adventure/Prologue_", Shared("adventure/prologue")),
        ("Adventure/Sub_", Shared("adventure/sub")),
        ("Adventure/Tutorial_", Shared("adventure/tutorial")),
        ("Adventure/", Own),
        (
            "Characters/Avatar",
            path => path.Contains("_PreloadDesc", StringComparison.Ordinal) ? "characters/avatar/preloaddesc" + Ending : Own(path)
        ),
        ("Characters/Core/", Shared("characters/core/core")),
        ("Characters/Doll/Dol_", Named("characters/doll/dol_{0}", 1)),
        ("Characters/Enemy/Ene_", Named("characters/enemy/ene_{0}", 1)),
        ("Characters/", Own),
        ("CharaImage/", Named("charaimage/charaimage_{0}", 1)),
        ("CutSceneScript/DollLobbyMove_", Shared("cutscenescript/dolllobbymove")),
        ("CutSceneScript/PlayerMove_", Shared("cutscenescript/playermove")),
        ("CutSceneScript/Area/", Shared("cutscenescript/area/area")),
        ("CutSceneScript/Common/", Shared("cutscenescript/common/common")),
        ("CutSceneScript/Event/", Own),
        ("CutSceneScript/FreeRun/", Shared("cutscenescript/freerun/freerun")),
        ("CutSceneScript/Gacha/", Shared("cutscenescript/gacha/gacha")),
        ("CutSceneScript/Gvg/", Shared("cutscenescript/gvg/gvg")),
        ("CutSceneScript/Lobby/", Shared("cutscenescript/lobby/lobby")),
        ("CutSceneScript/Mall/", Shared("cutscenescript/mall/mall")),
        ("CutSceneScript/Other/", Shared("cutscenescript/other/other")),
        ("CutSceneScript/Quest/", ConvertFileNameForQuest),
        ("CutSceneScript/", Own),
        ("Art/Icon/", Shared("art/icon/icon")),
        ("Character/Icon/", ConvertFileNameForCharacterIcon),
        ("Character/Image/", ConvertFileNameForCharacterImage),
        ("Emblem/", Shared("emblem/emblem")),
        ("Emotion/", Shared("emotion/emotion")),
        ("Fie_Island/", WithoutLastPart),
        ("Film/", WithoutLastPart),
        ("Gui_Item/Gui_Item_", Ten),
        ("Ico_AdventureItem/", Shared("ico_adventureitem/ico_adventureitem")),
        ("Ico_Avater/Ico_avatar_", Named("characters/avatar/ava_{0}", 2)),
        ("Ico_Avater/Ico_Accessoryr_", Ten),
        ("Ico_Avater/Ico_Color_", Shared("ico_avater/ico_color")),
        ("Ico_Avater/Ico_Face_", Named("characters/avatar/ava_{0}", 2)),
        ("Ico_Avater/Ico_Head_", Named("characters/avatar/ava_{0}", 2)),
        ("Ico_Avater/Ico_Voice_", Shared("ico_avater/ico_voice")),
        ("Ico_Avater/Quality", Shared("ico_avater/quality")),
        ("Ico_Avater/Type", Shared("ico_avater/type")),
        ("Ico_Avater/", Own),
        ("Ico_Awake/", Shared("ico_awake/ico_awake")),
        ("Ico_AwakeItem/", Ten),
        ("Ico_EnhanceItem/", Ten),
        ("Ico_Food/", Ten),
        ("Ico_Ingredient/", Ten),
        ("Ico_Main/", Ten),
        ("Ico_Shop/", Ten),
        ("Introduction/", Ten),
        ("Production/", Shared("production/production")),
        ("PrologueBattle/", Ten),
        ("Skill/", Ten),
        ("Stamp/", Ten),
        ("Tac_Icon/", Shared("tac_icon/tac_icon")),
        ("PostEffects/", Shared("posteffects/posteffects")),
        ("Effects/", Shared("effects/effects")),
        ("TargetLine/", Shared("effects/effects")),
        ("ShaderVariants/", Shared("shadervariants/shadervariants")),
    ];

    public static string ConvertResourcesPathToAssetBundlePath(string path)
    {
        if (string.IsNullOrEmpty(path))
            return path;
        // Upper and lower case count. "Characters/Doll/Dol_1001" meets the doll rule and gives
        // "characters/doll/dol_1001.assetbundle"; if "Characters/" stood higher, each file would
        // get a bundle of its own instead.
        foreach (var (text, bundle) in sRules)
            if (
                text[0] == '^'
                    ? path.StartsWith(text[1..], StringComparison.Ordinal)
                    : path.Contains(text, StringComparison.Ordinal)
            )
                return bundle(path);
        return Own(path);
    }

    /// <summary>
    /// The folders are dropped: "Field/SceneStart" gives "scenes/scenestart.assetbundle".
    /// </summary>
    public static string ConvertSceneFileNameToAssetBundleScenePath(string sceneFileName) =>
        string.IsNullOrEmpty(sceneFileName) ? sceneFileName : Own("scenes/" + FileName(sceneFileName));

    /// <summary>The scripts of a doll or an enemy lie with its model.</summary>
    public static string ConvertFileNameForQuest(string filePath) =>
        OfCharacter(FileName(filePath), "cutscenescript/quest/quest_common" + Ending) ?? Own(filePath);

    public static string ConvertFileNameForCharacterIcon(string filePath)
    {
        string name = FileName(filePath);
        // "Cha_1001" lies with its doll, in "characters/doll/dol_1001.assetbundle". "Cha_7001"
        // belongs to no doll or enemy, so it falls through to a bundle of its own.
        if (name.StartsWith("Cha_", StringComparison.Ordinal) && OfCharacter(name, DummyDoll) is { } bundle)
            return bundle;
        return name.StartsWith("rare", StringComparison.Ordinal) ? "character/icon/rare" + Ending : Own(filePath);
    }

    public static string ConvertFileNameForCharacterImage(string filePath)
    {
        string name = FileName(filePath);
        // Unlike icons, images need no "Cha_" in front: any name whose second part is a number
        // below 7000 is taken for a character's.
        if (OfCharacter(name, DummyDoll) is { } bundle)
            return bundle;
        return Part(name, 1) == "f" ? "character/image/com_f" + Ending : Own(filePath);
    }

    /// <summary>Things whose names differ only in the last digit share a bundle.</summary>
    public static string ConvertFileNameTo10ItemPackageName(string filePath) =>
        FileName(filePath) is { Length: > 0 } name ? filePath.Replace(name, name[..^1], StringComparison.Ordinal) : filePath;

    /// <summary>
    /// Lower case is made without regard to the system's language, so the same path gives the same
    /// name on every machine.
    /// </summary>
    private static string Own(string path) => (path + Ending).ToLowerInvariant();

    /// <summary>
    /// "Ico_Food/Ico_Food_0123" gives "ico_food/ico_food_012.assetbundle", shared by 0120 to 0129.
    /// The last character is cut whatever it is, so a path with an extension would lose a letter of
    /// that instead.
    /// </summary>
    private static string Ten(string path) => Own(ConvertFileNameTo10ItemPackageName(path));

    private static string TenBackgrounds(string path)
    {
        string name = BaseName(path);
        // A path that ends in '/' has no name to shorten, and cutting a character from an empty
        // one would throw. Otherwise folders and extension are dropped:
        // "Background/Background_0012" gives "background/background_001.assetbundle".
        return name == "" ? Own(path) : Own("background/" + name[..^1]);
    }

    /// <summary>
    /// The path is ignored and the text is not made lower case, so the table must spell it as the
    /// bundle is named.
    /// </summary>
    private static Func<string, string> Shared(string bundle) => _ => bundle + Ending;

    /// <summary>A bundle named after one part of the file's name; a name without that part has its own.</summary>
    private static Func<string, string> Named(string bundle, int part) =>
        path => Part(BaseName(path), part) is { } text ? string.Format(bundle, text) + Ending : Own(path);

    private static string WithoutLastPart(string path)
    {
        string name = FileName(path);
        // "Film/Film_12_03" loses "_03" and gives "film/film_12.assetbundle". In "Film/Intro"
        // there is no "_Intro" to remove, so it keeps its whole name.
        return Own(path.Replace("_" + name[(name.LastIndexOf('_') + 1)..], "", StringComparison.Ordinal));
    }

    /// <summary>The bundle of the doll or enemy whose id is the second part of a name; round ids are placeholders.</summary>
    private static string? OfCharacter(string fileName, string placeholder)
    {
        // Callers pass the name with any extension, and "1001.png" is no number. Such a name gives
        // null, and the caller falls back to its other rules.
        string? id = Part(fileName, 1);
        if (!int.TryParse(id, out int number))
            return null;
        // Comes before the ranges, so 2000 and 7000 are placeholders as well, and so is any number
        // below 1000.
        if (number < FirstDoll || number % 1000 == 0)
            return placeholder;
        // The id goes into the name as it was written, not as the parsed number, so leading zeros
        // stay.
        if (number < FirstEnemy)
            return $"characters/doll/dol_{id}{Ending}";
        return number < FirstOther ? $"characters/enemy/ene_{id}{Ending}" : null;
    }

    /// <summary>
    /// Without a '/' the index is -1 and the whole path is the name; after a closing '/' the name
    /// is empty.
    /// </summary>
    private static string FileName(string path) => path[(path.LastIndexOf('/') + 1)..];

    private static string BaseName(string path) => Path.GetFileNameWithoutExtension(FileName(path));

    /// <summary>
    /// Counted from 0, so part 1 of "Dol_1001" is "1001". A missing part is null and not an error,
    /// which Named and OfCharacter rely on for their fallback.
    /// </summary>
    private static string? Part(string name, int index) => name.Split('_').ElementAtOrDefault(index);
}
