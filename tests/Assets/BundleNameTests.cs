/*
 * Pins down how AssetBundleManager turns the path of an asset or a scene into the name of the
 * bundle that holds it. Both conversions are static, so no game is started.
 */
using GameEngine.Resource;

namespace Vantrel.Tests.Assets;

public class BundleNameTests
{
    /// <summary>
    /// Names come out in lower case, and the folder decides how much of the path is kept:
    /// Ico_Food_0123 loses its last digit, Film_0001_L its ending, and Quest_1001 lands in the
    /// bundle of doll 1001. Odd paths such as "Adv_" or one that ends in a slash must pass through
    /// without an exception.
    /// </summary>
    [Theory]
    [InlineData("Characters/Doll/Dol_1001/Dol_1001", "characters/doll/dol_1001")]
    [InlineData("Characters/Avatar/Ava_1001_PreloadDesc", "characters/avatar/preloaddesc")]
    [InlineData("Characters/Avatar/Ava_1001/Ava_1001", "characters/avatar/ava_1001/ava_1001")]
    [InlineData("CutSceneScript/Event/Event_0001", "cutscenescript/event/event_0001")]
    [InlineData("CutSceneScript/Gacha/Gacha_0001", "cutscenescript/gacha/gacha")]
    [InlineData("CutSceneScript/Quest/Quest_1001", "characters/doll/dol_1001")]
    [InlineData("CutSceneScript/Quest/Quest_2000", "cutscenescript/quest/quest_common")]
    [InlineData("CutSceneScript/Quest/Quest_7001", "cutscenescript/quest/quest_7001")]
    [InlineData("Character/Icon/Cha_0000_Icon_a", "characters/doll/dol_dummy_1000")]
    [InlineData("Character/Icon/Cha_2003_Icon_a", "characters/enemy/ene_2003")]
    [InlineData("Character/Icon/rare_3", "character/icon/rare")]
    [InlineData("Character/Image/Com_f_1", "character/image/com_f")]
    [InlineData("Film/Film_0001_L", "film/film_0001")]
    [InlineData("Ico_Food/Ico_Food_0123", "ico_food/ico_food_012")]
    [InlineData("Ico_Avater/Ico_Face_20000", "characters/avatar/ava_20000")]
    [InlineData("Effects/PostEffects/Blur", "posteffects/posteffects")]
    [InlineData("Background/Background_001a", "background/background_001")]
    [InlineData("Adventure/Main_0001_02_03_04_12.advbin", "adventure/main")]
    [InlineData("Adv_", "adv_")]
    [InlineData("Background/Background/", "background/background/")]
    [InlineData("Anything/Else", "anything/else")]
    public void AnAssetLiesInTheBundleOfItsPath(string path, string bundle) =>
        Assert.Equal(bundle + ".assetbundle", AssetBundleManager.ConvertResourcesPathToAssetBundlePath(path));

    [Fact]
    public void AnEmptyPathHasNoBundle()
    {
        // Nothing in gives nothing out, not a bare ".assetbundle".
        Assert.Equal("", AssetBundleManager.ConvertResourcesPathToAssetBundlePath(""));
        // Of a scene's path just the last part counts: Any/SceneLogo becomes scenes/scenelogo.
        Assert.Equal(
            "scenes/scenelogo.assetbundle",
            AssetBundleManager.ConvertSceneFileNameToAssetBundleScenePath("Any/SceneLogo")
        );
    }
}
