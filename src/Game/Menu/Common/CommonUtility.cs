using Vantrel.Gui;

namespace Menu;

/// <summary>Changes from scene to scene and loads ahead what the next one needs, while the screen is being covered.</summary>
public static partial class CommonUtility
{
    /// <summary>The clip libraries that every screen uses.</summary>
    public static readonly string[] DefaultIgnoreSwfList =
    [
        "CommonPopup.swf",
        "PopupCharges.swf",
        "NowLoading.swf",
        "Spacer.swf",
    ];

    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();

    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();

    /// <summary>The scene that the player is in. The active one may be its field.</summary>
    public static string CurrentSceneName => (VantrelSceneManager.CurrentScene?.Object.Scene ?? App.Scenes.Active).Name;

    /// <summary>Changes scene as the menus do, unless the player is on the way there already.</summary>
    public static void GoTo(string sceneName)
    {
        if (!Loading.IsComing(sceneName))
            StartPreloadChangeScene(sceneName, true, ELoadingEffectType.Type0);
    }

    public static void StartPreloadChangeScene(string sceneName, bool isPreLoad, ELoadingEffectType type)
    {
        CheckSceneCategory(sceneName);
        ChangeScene(sceneName, isPreLoad);
        Loading.RegisterOnLoadingFinishedCallback(() =>
        {
            if (App.Scenes.Get(sceneName) is { } scene)
                App.Scenes.SetActive(scene);
        });
        Loading.StartLoading(sceneName, type);
    }

    /// <summary>Keeps the header and the footer for as long as one menu follows another.</summary>
    public static void CheckSceneCategory(string sceneName)
    {
        if (SceneEntryAttribute.Of(sceneName)?.Category == ESceneCategory.Menu)
            ServiceLocator.GetOrRegister(() => new MenuCommonWidgetManager()).RequestMenuCommonData();
        else if (ServiceLocator.Get<MenuCommonWidgetManager>() != null)
            Loading.RegisterOnFadeInFinishCallback(ServiceLocator.UnregisterService<MenuCommonWidgetManager>);
    }

    /// <summary>Begins to load what the next scene needs.</summary>
    public static void ChangeScene(string? sceneName, bool isPreLoad)
    {
        Vantrel.Battle.Gvg.GvgBattlePreloader.OnSceneChanging(sceneName);
        var entry = SceneEntryAttribute.Of(sceneName);
        if (isPreLoad && entry != null)
            Preload(entry);
        else if (isPreLoad)
            GDebug.LogWarning($"Unexpected scene name : {sceneName}");
        UseCommonBackgroundObject(entry is { UseBackgroundObject: true }, null);
    }

    /// <summary>Clears the interface for a scene that starts. Without one the caller comes again in the next frame.</summary>
    public static bool CheckIsGuiManagerInitialized(Action action)
    {
        if (ServiceLocator.Get<GuiManager>() is { } gui)
        {
            gui.Reset();
            return true;
        }
        ServiceLocator.Require<TimerManager>().RegisterOneTick(action);
        return false;
    }

    public static void PreloadDefaultSwfList()
    {
        foreach (string library in DefaultIgnoreSwfList)
            Gui.PreloadData(library);
    }

    public static void ResetIgnoreSwfList() => Gui.IgnoreSwfList = DefaultIgnoreSwfList;

    public static void SetIgnoreSwfList(string[] more) => Gui.IgnoreSwfList = [.. DefaultIgnoreSwfList, .. more];

    private static void Preload(SceneEntryAttribute entry)
    {
        foreach (string library in entry.Libraries)
            Gui.PreloadData(library);
        if (entry.Field != null)
            LoadSceneAsync(entry.Field);
        entry.RequestFirst();
    }
}
