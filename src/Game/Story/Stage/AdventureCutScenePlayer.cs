/*
 * Runs one cut scene at a time as a guest in the story: it loads the scene, hands it camera,
 * spacers and resource tag, runs its controller script, and later gives these back.
 * LoadAndPlayCutScene starts the coroutine Load, which calls Run once the scene is there. The end
 * of the script sets IsFinished but leaves the scene in view; StopCutScene takes it away and
 * starts Unload, which sets IsUnloaded. Both coroutines compare mShowing with what they began
 * with, since it may change while they wait.
 */
using System.Collections;
using Vantrel.Common;
using Vantrel.Cutscene;

namespace Vantrel.Adventure;

/// <summary>Plays a scene with its own camera and scripts behind the characters and balloons of a story.</summary>
public sealed class AdventureCutScenePlayer(AdvGuiManager gui, ScenePreloader scenes) : IService
{
    private const float ADV_CUT_SCENE_FADE_OUT_TIME_SEC = 0.5f;

    // The callbacks by which a controller covers the screen.
    private const int BlackOut = 10;
    private const int WhiteOut = 20;

    /// <summary>
    /// Set from the start of loading until StopCutScene, so it outlives the script.
    /// </summary>
    private Showing? mShowing;

    /// <summary>No script runs; its scene may still be in view.</summary>
    public bool IsFinished { get; private set; } = true;

    public bool IsUnloaded { get; private set; } = true;

    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();

    private static SpacerManager Spacers => ServiceLocator.Require<SpacerManager>();

    public void LoadAndPlayCutScene(string sceneName, Colour fadeColor, float fadeSeconds)
    {
        GDebug.Assert(IsFinished, "LoadAndPlayCutScene: reentered");
        // An earlier scene whose script has ended may still be in view. It must go before the next
        // lines read the main camera and the tag, or its own camera would be remembered as the one
        // to return to.
        if (mShowing != null)
            StopCutScene();
        IsFinished = false;
        IsUnloaded = false;
        mShowing = new Showing(sceneName, Camera.Main, ResourceManager.Instance.CurrentTag);
        ResourceManager.Instance.CurrentTag = sceneName;
        Loading.StartLoadingEffect(Load(mShowing, fadeColor, fadeSeconds), null, null);
    }

    /// <summary>Gives the story its scene and camera back at once; the unloading follows.</summary>
    public void StopCutScene()
    {
        Manager.Instance.ForceClear();
        Manager.Instance.Reset();
        if (mShowing is not { } showing)
            return;
        OnScriptFinished(showing);
        // Clearing this also ends a Load that is still waiting for its scene.
        mShowing = null;
        var unloading = scenes.RemovePreloadingData(showing.SceneName);
        showing.LastMainCamera?.Object.SetActive(true);
        // Null if the scene never came into view; then the spacers were not touched and stay as
        // they are.
        if (showing.LastSpacerType is { } spacers)
            Spacers._SpacerType = spacers;
        Loading.StartLoadingEffect(Unload(showing.SceneName, unloading), null, null);
    }

    private IEnumerator Load(Showing showing, Colour fadeColor, float fadeSeconds)
    {
        var data = scenes.PreloadSceneAsync(showing.SceneName);
        // The first condition lets the wait end when the showing is stopped or replaced, even if
        // its scene has not loaded.
        while (mShowing == showing && !data.Loading.IsLoaded)
            yield return null;
        if (mShowing != showing)
            yield break;
        if (data.Loading.Scene is { } scene)
        {
            data.Activate();
            data.Loading.MakeActive();
            showing.LastMainCamera?.Object.SetActive(false);
            showing.LastSpacerType = Spacers._SpacerType;
            if (!gui.BaseRoot.IsHeaderFooterVisible)
                Spacers._SpacerType = SpacerType.None;
            gui.BackgroundRoot.SetShown(false);
            Run(showing, scene);
            foreach (var root in scene.Roots)
                root.GetInChildren<AdventureCutSceneManager>()?.SetIsLoadingFinished(true);
        }
        else
            OnScriptFinished(showing);
        Fade(fadeColor, fadeColor with { A = 0 }, fadeSeconds);
    }

    private void Run(Showing showing, Scene scene)
    {
        var manager = Manager.Instance;
        manager.Reset();
        manager.RegistScene(scene);
        // Without a controller this reports so and ends at once.
        var process = manager.RunScript(CutSceneScriptId.Type_Controller, isRecoverState: false);
        process.OnFinished += _ => OnScriptFinished(showing);
        var controller = process.FindThread(CutSceneScriptId.Type_Controller);
        controller?.RegistCallback(BlackOut, _ => Cover(Colour.Black));
        controller?.RegistCallback(WhiteOut, _ => Cover(Colour.White));
    }

    private IEnumerator Unload(string sceneName, SceneOperation? unloading)
    {
        yield return unloading;
        // If the same scene was started again during the wait, its new resources carry the same
        // tag, so the cache is kept.
        if (mShowing?.SceneName != sceneName)
            ResourceManager.Instance.RemoveAllResourcesCacheByTag(sceneName, true);
        // Stays false when another showing has begun meanwhile; the Unload of that one will set
        // it.
        IsUnloaded = mShowing == null;
    }

    private void OnScriptFinished(Showing showing)
    {
        // Both the script's end and StopCutScene come here; only the first call for a showing
        // restores the tag.
        if (IsFinished)
            return;
        IsFinished = true;
        Manager.Instance.Reset();
        ResourceManager.Instance.CurrentTag = showing.LastResourceTag;
    }

    /// <summary>
    /// Begins with the same colour at alpha 0, so that only the opacity changes. The plate stays
    /// opaque afterwards until another fade.
    /// </summary>
    private void Cover(Colour color) => Fade(color with { A = 0 }, color, ADV_CUT_SCENE_FADE_OUT_TIME_SEC);

    private void Fade(Colour begin, Colour end, float seconds)
    {
        gui.ScreenFader.ColorTo(begin, end, seconds);
        gui.ScreenFader.IsVisible = true;
    }

    /// <summary>One cut scene, and what it has taken the place of.</summary>
    private sealed class Showing(string sceneName, Camera? lastMainCamera, string lastResourceTag)
    {
        public string SceneName => sceneName;
        public Camera? LastMainCamera => lastMainCamera;
        public string LastResourceTag => lastResourceTag;
        public SpacerType? LastSpacerType { get; set; }
    }
}
