/*
 * Runs a simple scene from authored values: music, a text, a button to the next scene and, if set,
 * a field scene and a doll. Each asynchronous load goes through Await, which counts the loads
 * still open in mAwaited; loading is finished, and the button responds, only when that count is
 * zero. Prepare starts the loads, called from OnLoaded or, when the bundle list must be fetched,
 * from OnStart. A mouse press on the background triggers the doll's attack animation.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Startup;

/// <summary>Stands in for a scene that is still to be built: one line of text, a way on, and perhaps a doll in a field.</summary>
public class SampleSceneManager : VantrelSceneManager
{
    [Authored] private string mText = "";
    [Authored] private string mNext = "";
    [Authored] private int mMusic;
    /// <summary>
    /// Empty when the scene has no field.
    /// </summary>
    [Authored] private string mField = "";
    /// <summary>
    /// Zero means no doll. Other numbers are padded to four digits in the resource path, so 7 asks
    /// for Dol_0007.
    /// </summary>
    [Authored] private int mDoll;
    /// <summary>The first scene has to ask for the list of bundles.</summary>
    [Authored] private bool mFetchesAssets;

    private FrameImage? mWidget;
    private SceneObject? mModel;
    private Scene? mFieldScene;
    private int mAwaited;

    /// <summary>The first scene hears of it only when the second one is loaded, and has begun by then.</summary>
    public override void OnLoaded()
    {
        // OnStart tests the same flag the other way round, so just one of the two calls Prepare.
        if (!mFetchesAssets) Prepare();
    }

    private void Prepare()
    {
        if (mFetchesAssets) Await(done =>
        {
            AssetBundleManager.Instance.SetLatestAssetVersion(ContentPacker.Version);
            AssetBundleManager.Instance.InitializeManifest(done);
        });
        if (mField != "") Await(done => ResourceManager.Instance.LoadSceneAsync(mField, LoadSceneMode.Additive, callback: () =>
        {
            // The scene is looked up before done is called, so that it is known by the time
            // loading counts as finished.
            mFieldScene = App.Scenes.Get(mField);
            done();
        }));
        if (mDoll != 0) Await(done => ResourceManager.Instance.CreateGameObjectAsync($"Characters/Doll/Dol_{mDoll:D4}", doll =>
        {
            mModel = doll;
            // Turns the doll half round about the vertical axis. A null doll is passed over but
            // still counts as done, so loading can end without it.
            if (doll != null) doll.Transform.EulerAngles = new Vector3(0, 180, 0);
            done();
        }));
    }

    public override bool IsLoadingFinished() => mAwaited == 0;

    public override bool IsUnloadingFinished()
    {
        // The field was loaded as a scene of its own, so it needs its own unloading; this stays
        // null when no field was asked for.
        if (mFieldScene != null) App.Scenes.UnloadAsync(mFieldScene);
        ResourceManager.Instance.DestroyGameObject(mModel);
        ResourceManager.Instance.RemoveAllResourcesCacheByTag("Global", true);
        return true;
    }

    protected override void OnStart()
    {
        if (mFetchesAssets) Prepare();
        ServiceLocator.Get<SoundManager>()!.PlayMusic(mMusic);
        mWidget = new FrameImage("Sample.swf:mcSample");
        mWidget.LoadWidgetByName<TextField>("txtMain")!.Text = mText;
        mWidget.LoadWidgetByName<ButtonWidget>("mcNextBtn")!.OnButtonClickedCallback += _ => GoOn();
        ServiceLocator.Get<GuiManager>()!.Root_Hud.AddChild(mWidget);
        // The background root belongs to the GuiManager and not to this scene, so
        // OnDestroyInternal has to take the handler off again.
        ServiceLocator.Get<GuiManager>()!.Root_Background.OnMouseDownCallback += Strike;
    }

    protected override void OnDestroyInternal() => ServiceLocator.Get<GuiManager>()!.Root_Background.OnMouseDownCallback -= Strike;

    private void GoOn()
    {
        // A press is ignored while a load is open or a change of scene is already running.
        if (mAwaited > 0 || ServiceLocator.Get<LoadingManager>()!.IsLoading) return;
        ServiceLocator.Get<SoundManager>()!.PlaySoundEffect(100, 0);
        ServiceLocator.Get<LoadingManager>()!.StartLoading(mNext, ELoadingEffectType.Type0);
    }

    private void Strike(Widget widget) => mModel?.Get<Animator>()?.SetTrigger(Animator.Hash("attack"));

    private void Await(Action<Action> start)
    {
        // Counted before start runs, so a load that calls done at once takes the count from 0 to 1
        // and back to 0, never below. Each start must call done exactly once, or the scene never
        // counts as loaded.
        mAwaited++;
        start(() => mAwaited--);
    }
}
