using Vantrel.Media;

namespace Vantrel.Engine;

/// <summary>The cameras of the root scene.</summary>
public static class GameManager_Extentions
{
    private static readonly int sCutinCamera = NameHash.Key("3DCutinCamera");

    /// <summary>The camera of cut-ins, which lies over the scene.</summary>
    public static SceneObject? GetCutinCamera(this GameManager root) => Find(root, sCutinCamera);

    public static void InitializeResourceCategory() =>
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.Common);

    private static SceneObject? Find(GameManager root, int name) => root.Get<SpecialBoneDictionary>()?[name]?.Object;
}
