using Vantrel.Media;

namespace Vantrel.Engine;

/// <summary>The cameras of the root scene.</summary>
public static class GameManager_Extentions
{
    public static readonly int CutinCamera = NameHash.Key("3DCutinCamera");
    public static readonly int SwfGuiCamera = NameHash.Key("SwfGuiCamera");

    /// <summary>The camera of cut-ins, which lies over the scene.</summary>
    public static SceneObject? GetCutinCamera(this GameManager root) => Find(root, CutinCamera);

    /// <summary>What shows the interface.</summary>
    public static SceneObject? GetSwfGuiCamera(this GameManager root) => Find(root, SwfGuiCamera);

    public static void InitializeResourceCategory() =>
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.Common);

    private static SceneObject? Find(GameManager root, int name) => root.Get<SpecialBoneDictionary>()?[name]?.Object;
}
