using Vantrel.Media;

namespace Menu;

/// <summary>Finds the parts of the theatre, also those that are switched off.</summary>
public static class GachaField
{
    /// <summary>The stage behind every page.</summary>
    public const string Background = "Gacha_0000_BG01";

    /// <summary>The lights on a featured doll.</summary>
    public const string Lights = "Fie_6004_01";

    /// <summary>The board with her card.</summary>
    public const string Paper = "Gacha_TopUI_Paper_0";

    public static SpecialBoneDictionary? GachaCutSceneResources =>
        App
            .Scenes.Get(MenuGacha.FieldSceneName)
            ?.Roots.FirstOrDefault(root => root.Name == "GachaCutSceneResources")
            ?.Get<SpecialBoneDictionary>();

    public static SceneObject? Find(string name) => GachaCutSceneResources?[HashCodeUtility.GetHashCode(name)]?.Object;
}
