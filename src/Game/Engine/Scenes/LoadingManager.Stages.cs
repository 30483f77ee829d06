using System.Collections;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;

namespace Vantrel.Engine;

public partial class LoadingManager
{
    /// <summary>A scene that takes longer to let go is taken away.</summary>
    private const float LongestGoodbye = 30;

    /// <summary>When a scene takes longer to get ready, the player may choose to leave.</summary>
    private const float LongestPreparation = 60;

    private IEnumerator UnloadStage(ELoadingOption option)
    {
        while (IsWaitUnloadStage)
            yield return null;
        if (GetSceneManagerScript() is { } manager)
        {
            // The manager may unload its scene while it is asked, and another scene is the active one then.
            var scene = manager.Scene;
            float waited = 0;
            while (!manager.IsUnloadingFinished())
            {
                waited += App.Clock.UnscaledDelta;
                if (waited > LongestGoodbye)
                {
                    App.Log.Write($"The scene {scene.Name} does not let go and is taken away.");
                    break;
                }
                yield return null;
            }
            yield return App.Scenes.UnloadAsync(scene);
        }
        if (option == ELoadingOption.CleanUp)
        {
            ResourceManager.Instance.RemoveAllResourcesCache();
            yield return UnloadUnnecessaryScenes();
        }
        yield return null;
        var gui = ServiceLocator.Get<GuiManager>();
        gui?.Reset();
        ServiceLocator.Get<ThumbnailRenderer>()?.Clear();
        yield return AssetBundleManager.Instance.UnloadUnusedAssetBundleAsync(false, AssetBundleManager.SweepLimit);
        gui?.ClearDynamicMaterial();
    }

    private static IEnumerator UnloadUnnecessaryScenes()
    {
        yield return null;
        foreach (var scene in App.Scenes.All.ToArray())
            if (scene.Name is not (SceneGameManagerName or DontDestroyOnLoadName))
                yield return App.Scenes.UnloadAsync(scene);
    }

    private IEnumerator LoadStage(string sceneName)
    {
        while (true)
        {
            Scene? scene = null;
            yield return ResourceManager.Instance.LoadSceneOfBundle(sceneName, loaded => scene = loaded);
            if (scene == null)
            {
                yield return AskForRetry($"The scene {sceneName} is missing.");
                continue;
            }
            TickLoadingFinished();
            if (GetSceneManagerScript() is not { } manager)
            {
                yield return App.Scenes.UnloadAsync(scene);
                yield return AskForRetry($"The scene {sceneName} has no manager.");
                continue;
            }
            yield return Prepare(manager);
            if (App.Scenes.Active.Name == SceneGameManagerName)
                App.Scenes.SetActive(scene);
            yield break;
        }
    }

    private static IEnumerator Prepare(VantrelSceneManager manager)
    {
        float waited = 0;
        while (!manager.IsLoadingFinished())
        {
            // The player may take his time over what he is asked.
            waited = ErrorPopup.IsAnyOpen ? 0 : waited + App.Clock.UnscaledDelta;
            if (waited <= LongestPreparation)
                yield return null;
            else
            {
                yield return AskForRetry($"The scene {manager.Object.Name} does not get ready.");
                waited = 0;
            }
        }
    }

    /// <summary>Waits until the player wants to go on; he may also choose the way back to the logo.</summary>
    private static IEnumerator AskForRetry(string reason)
    {
        App.Log.Write(reason);
        bool isAgreed = false;
        ErrorPopup.ShowCommError(() => isAgreed = true);
        while (!isAgreed)
            yield return null;
    }
}
