using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Runtime.Audio;

namespace Vantrel.Engine;

/// <summary>
/// Runs one scene: it sets up the shared main camera, tells when the scene is ready and when it may go, and lets go of
/// what the scene loaded. It sits on the object tagged "SceneManager".
/// </summary>
public abstract class VantrelSceneManager : Component
{
    private static readonly string[] sPostProcessingProfileTable = ["{0}", "{0}_Middle", "{0}_Low"];

    private static readonly PerGame<VantrelSceneManager?> sCurrentScene = new();

    [Authored]
    private string mPostProcessingProfile = "";

    [Authored]
    private bool mIsHeaderSpacerVisible;

    [Authored]
    private bool mIsFooterSpacerVisible;

    /// <summary>The manager of the player's scene, or of the last one while the next is coming.</summary>
    public static VantrelSceneManager? CurrentScene => sCurrentScene.Value;

    /// <summary>The scene's objects are there.</summary>
    public abstract void OnLoaded();

    /// <summary>Asked every frame after the scene was loaded; the screen stays covered until then.</summary>
    public abstract bool IsLoadingFinished();

    /// <summary>Whether some of what the player is about to see has yet to be made.</summary>
    public virtual bool IsBeingBuilt => false;

    /// <summary>Asked every frame before the scene is unloaded.</summary>
    public abstract bool IsUnloadingFinished();

    /// <summary>Before the first frame of the scene.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnDestroyInternal() { }

    /// <summary>Comes when the cover begins to close, against its name: the scene ends.</summary>
    protected virtual void OnLoadingFadeInFinishedInternal() { }

    /// <summary>Comes when the cover is gone, against its name: the player sees all of the scene.</summary>
    protected virtual void OnLoadingFadeOutStartedInternal() { }

    protected virtual void RegsiterLoadingEventCallback()
    {
        var loading = ServiceLocator.Require<LoadingManager>();
        loading.RegisterOnLoadingFinishedCallback(WhileAlive(OnLoaded));
        loading.RegisterOnFadeInStartCallback(WhileAlive(OnLoadingFadeInStarted));
        loading.RegisterOnFadeOutFinishCallback(WhileAlive(OnLoadingFadeOutFinished));
    }

    /// <summary>The player may leave the scene before it is his to see.</summary>
    private Action WhileAlive(Action action) => Callback.While(() => IsAlive, action);

    protected override void Wake()
    {
        // A scene beside the player's own does not take its place.
        if (!CurrentScene.Exists())
            sCurrentScene.Value = this;
        SetSceneConfig();
        ResourceManager.Instance.SetResourceCategory((int)EResourceCategory.Common);
        RegsiterLoadingEventCallback();
        SetPostProcessing();
        App.Services.CrashReports.Call("setExtra", "Scene", Scene.Name);
    }

    protected override void Start()
    {
        OnStart();
        UpdateSpacersVisible();
    }

    protected override void OnDestroy()
    {
        OnDestroyInternal();
        if (CurrentScene != this)
            return;
        ResourceManager.Instance.DestroyResourceCategory((int)EResourceCategory.Common);
        DestroyCameraComponents();
    }

    protected void SetSceneConfig()
    {
        if (Camera.Main is not { } camera)
            return;
        var config = Get<SceneConfig>() ?? new SceneConfig();
        camera.Transform.Position = config.CameraPosition;
        camera.Transform.EulerAngles = config.CameraRotation;
        camera.ClearMode = config._CameraClearFlags;
        camera.FieldOfView = GuiManager.ConvertFieldOfViewForScreenFit(config.CameraFieldOfView);
    }

    /// <summary>Gives the main camera the effects of this scene, in the quality that the player has chosen.</summary>
    public void SetPostProcessing()
    {
        if (Camera.Main is not { } camera)
            return;
        var effects = camera.Object.GetOrAdd<PostProcessing>();
        effects.Profile =
            mPostProcessingProfile == ""
                ? null
                : ResourceManager.Instance.GetPostProcessingProfile(
                    string.Format(sPostProcessingProfileTable[(int)CommonUtility.Instance.GraphicQuality], mPostProcessingProfile)
                );
        effects.Enabled = effects.Profile != null;
    }

    protected void UpdateSpacersVisible() =>
        ServiceLocator.Get<SpacerManager>()?.SetSpacerVisible(mIsHeaderSpacerVisible, mIsFooterSpacerVisible);

    protected void OnLoadingFadeInStarted()
    {
        if (ServiceLocator.Get<InputManager>()?._SpecialKeyManager.BackKey is { } backKey)
        {
            backKey.ClearPressedCallback();
            backKey.EnablePressedCallback = false;
        }
        OnLoadingFadeInFinishedInternal();
    }

    protected void OnLoadingFadeOutFinished()
    {
        if (ServiceLocator.Get<InputManager>()?._SpecialKeyManager.BackKey is { } backKey)
            backKey.EnablePressedCallback = true;
        OnLoadingFadeOutStartedInternal();
    }

    /// <summary>Takes away what the scene added to the shared camera.</summary>
    private static void DestroyCameraComponents()
    {
        foreach (var component in Camera.Main?.Object.Components.ToArray() ?? [])
            if (component is not (Camera or Runtime.Transform or AudioListener or PostProcessing))
                component.Destroy();
    }
}
