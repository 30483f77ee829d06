using System.Collections;
using Vantrel.Assets;
using Vantrel.Common;

namespace Vantrel.Engine;

/// <summary>
/// Changes scenes behind a cover. One change runs at a time and others wait for it, but the way back to the logo is always
/// open: it takes the place of a change that cannot go on.
/// </summary>
public partial class LoadingManager(GameManager coroutineExecutor) : IService
{
    public const string SceneGameManagerName = "SceneGameManager";
    public const string DontDestroyOnLoadName = "DontDestroyOnLoad";
    public const string SceneLogoName = "SceneLogo";

    /// <summary>After so many seconds a picture with holes is better than none.</summary>
    private const float LongestPainting = 1;

    private readonly Queue<SceneChange> mWaiting = new();
    private ILoadingEffect[] mLoadEffectArray = [];

    /// <summary>The effect that hides the screen now.</summary>
    private ILoadingEffect? mCover;

    /// <summary>The effect that is just giving the view free. A change that comes in between takes it up again.</summary>
    private ILoadingEffect? mLeavingCover;
    private Routine? mUncovering;
    private SceneChange? mChange;
    private Routine? mRoutine;
    private int mOtherLoads;

    /// <summary>The scene that is coming; none while the player stays where he is.</summary>
    public string? NextScene => mChange?.Scene;

    public bool IsLoading => mChange != null || mOtherLoads > 0;

    /// <summary>Whether the player is on the way to a scene, be it after others.</summary>
    public bool IsComing(string scene) => NextScene == scene || mWaiting.Any(change => change.Scene == scene);

    /// <summary>Models of the old scene still wait for their picture.</summary>
    public bool IsWaitUnloadStage =>
        coroutineExecutor.Transform.Child(ThumbnailCameraBehaviour.ObjectName)?.Get<ThumbnailCameraBehaviour>()
            is { IsBusy: true };

    /// <summary>Changes scene as the menus do, who fill this in: they load ahead for it and put away what is theirs.</summary>
    public Action<string, bool, ELoadingEffectType> StartPreloadChangeScene { get; set; } = (_, _, _) => { };

    public void Initialize(ILoadingEffect[] effects) => mLoadEffectArray = effects;

    public void StartLoading(string sceneName, ELoadingEffectType type) =>
        Begin(new SceneChange(sceneName, type, ELoadingOption.None));

    /// <summary>Also forgets every cached template and unloads every other scene.</summary>
    public void CleanUpAndStartLoading(string sceneName, ELoadingEffectType type) =>
        Begin(new SceneChange(sceneName, type, ELoadingOption.CleanUp));

    /// <summary>Loads the scene that the player is in once more.</summary>
    public void ReloadActiveScene(ELoadingEffectType type)
    {
        var scene = VantrelSceneManager.CurrentScene?.Object.Scene ?? App.Scenes.Active;
        Begin(new SceneChange(scene.Name, type, ELoadingOption.UnloadActive));
    }

    /// <summary>Runs any loading behind a cover, or in plain sight with the type None.</summary>
    public void StartLoading(
        IEnumerator routine,
        Action? onFinished,
        Action? onFadeInFinished,
        ELoadingEffectType type,
        bool isClearDynamicMaterial,
        bool isRealLoading
    ) =>
        coroutineExecutor.StartRoutine(
            LoadCoroutine(routine, onFinished, onFadeInFinished, type, isClearDynamicMaterial, isRealLoading)
        );

    /// <summary>Runs a loading that has a cover of its own.</summary>
    public void StartLoadingEffect(IEnumerator routine, Action? onFinished, Action? onFadeInFinished) =>
        coroutineExecutor.StartRoutine(LoadCoroutineEffect(routine, onFinished, onFadeInFinished));

    /// <summary>The manager of the scene that is loaded, or none.</summary>
    public VantrelSceneManager? GetSceneManagerScript() => App.Scenes.FindTagged("SceneManager")?.Get<VantrelSceneManager>();

    private void Begin(SceneChange change)
    {
        if (mChange != null && change.Scene != SceneLogoName)
        {
            mWaiting.Enqueue(change);
            return;
        }
        if (mChange != null)
        {
            // Nobody knows how far the other change has come.
            change = new(change.Scene, change.Type, ELoadingOption.CleanUp);
            mWaiting.Clear();
            mChange = null;
            mRoutine?.Stop();
        }
        mChange = change;
        var routine = coroutineExecutor.StartRoutine(ExecuteLoading(change));
        if (mChange == change)
            mRoutine = routine;
        routine.WhenDone(() => End(change));
    }

    private void End(SceneChange change)
    {
        if (mChange != change)
            return;
        mChange = null;
        mRoutine = null;
        if (change.IsDone && mWaiting.TryDequeue(out var next))
            Begin(next);
        else if (!change.IsDone)
            ErrorPopup.ShowCommError(() => Begin(change));
    }

    private IEnumerator ExecuteLoading(SceneChange change)
    {
        TickOnFadeInStart();
        yield return Cover(change.Type);
        TickOnFadeInFinish();
        GameManager.Instance.ResetMainCamera();
        yield return UnloadStage(change.Option);
        TickOnLoadingStart();
        yield return LoadStage(change.Scene);
        TickOnFadeOutStart();
        yield return AwaitWholePicture();
        yield return Uncover();
        TickOnFadeOutFinish();
        change.IsDone = true;
    }

    private IEnumerator LoadCoroutine(
        IEnumerator routine,
        Action? onFinished,
        Action? onFadeInFinished,
        ELoadingEffectType type,
        bool isClearDynamicMaterial,
        bool isRealLoading
    )
    {
        bool hasEffect = type != ELoadingEffectType.None;
        mOtherLoads++;
        try
        {
            TickOnFadeInStart();
            if (hasEffect)
                yield return Cover(type);
            if (isClearDynamicMaterial)
                ServiceLocator.Get<Gui.GuiManager>()?.ClearDynamicMaterial();
            if (hasEffect)
            {
                TickOnFadeInFinish();
                if (isRealLoading)
                    TickOnLoadingStart();
            }
            onFadeInFinished?.Invoke();
            yield return Run(routine);
            if (hasEffect)
            {
                TickOnFadeOutStart();
                yield return AwaitWholePicture();
                if (mChange == null)
                    yield return Uncover();
            }
            TickOnFadeOutFinish();
        }
        finally
        {
            mOtherLoads--;
        }
        onFinished?.Invoke();
    }

    private IEnumerator LoadCoroutineEffect(IEnumerator routine, Action? onFinished, Action? onFadeInFinished)
    {
        mOtherLoads++;
        try
        {
            onFadeInFinished?.Invoke();
            yield return Run(routine);
        }
        finally
        {
            mOtherLoads--;
        }
        onFinished?.Invoke();
    }

    /// <summary>Runs a loading on its own, so that one that fails leaves nobody behind the cover.</summary>
    private Routine Run(IEnumerator loading) => coroutineExecutor.StartRoutine(loading);

    private IEnumerator Cover(ELoadingEffectType type)
    {
        if (mCover != null)
            yield break;
        var effect = mLeavingCover ?? mLoadEffectArray[(int)type];
        mLeavingCover = null;
        mUncovering?.Stop();
        yield return effect.OnBeginExitOldScene();
        mCover = effect;
        App.Screen.IsCovered = true;
    }

    private IEnumerator Uncover()
    {
        if (mCover == null)
            yield break;
        mLeavingCover = mCover;
        mCover = null;
        App.Screen.IsCovered = false;
        mUncovering = Run(mLeavingCover.OnBeginEnterNewScene());
        yield return mUncovering;
        mLeavingCover = null;
    }

    /// <summary>Waits until all is there that the player is about to see: what was asked for, and its artwork.</summary>
    private static IEnumerator AwaitWholePicture()
    {
        float end = App.Clock.Unscaled + LongestPainting;
        App.Screen.AwaitsArtwork = true;
        // An answer opens its windows only in the frame after it, and they have yet to be drawn.
        for (int calm = 0; calm < 3 && App.Clock.Unscaled < end; calm = IsBusy() || !App.Screen.IsWhole ? 0 : calm + 1)
            yield return null;
        App.Screen.AwaitsArtwork = false;

        static bool IsBusy() =>
            BusyIcon.Instance is { IsVisible: true } || VantrelSceneManager.CurrentScene is { IsBeingBuilt: true };
    }

    private sealed class SceneChange(string scene, ELoadingEffectType type, ELoadingOption option)
    {
        public string Scene => scene;
        public ELoadingEffectType Type => type;
        public ELoadingOption Option => option;
        public bool IsDone { get; set; }
    }
}
