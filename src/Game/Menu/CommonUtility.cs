using Vantrel.Gui;

namespace Menu;

/// <summary>What all menus share when one scene follows another.</summary>
public static class CommonUtility
{
    /// <summary>The clip libraries that every screen uses.</summary>
    public static readonly string[] DefaultIgnoreSwfList = ["CommonPopup.swf", "PopupCharges.swf", "NowLoading.swf", "Spacer.swf"];

    /// <summary>The menus' header and footer come and go with the kind of scene; there are none yet.</summary>
    public static void CheckSceneCategory(string sceneName) { }

    /// <summary>Changes the scene. What the next one needs is not loaded ahead yet.</summary>
    public static void StartPreloadChangeScene(string sceneName, bool isPreLoad, ELoadingEffectType type) =>
        ServiceLocator.Get<LoadingManager>()!.StartLoading(sceneName, type);

    public static void ResetIgnoreSwfList() => ServiceLocator.Get<GuiManager>()!.IgnoreSwfList = DefaultIgnoreSwfList;

    public static void PreloadDefaultSwfList()
    {
        var gui = ServiceLocator.Get<GuiManager>()!;
        foreach (string library in DefaultIgnoreSwfList) gui.PreloadData(library);
    }
}
