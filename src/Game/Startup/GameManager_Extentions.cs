namespace Vantrel.Startup;

/// <summary>The cameras of the root scene.</summary>
public static class GameManager_Extentions
{
    private const string CutinCamera = "3DCutinCamera";

    /// <summary>The camera of cut-ins, which lies over the scene.</summary>
    public static SceneObject? GetCutinCamera(this GameManager root) => root.Transform.Child(CutinCamera)?.Object;

    public static void InitializeResourceCategory() => ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.Common);
}
