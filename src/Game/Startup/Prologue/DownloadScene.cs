using Vantrel.Media;
using Vantrel.Prologue;
using Vantrel.Title;

namespace Vantrel.Download;

/// <summary>Where a new player waits for a download that has outlasted the opening movie. The first story follows.</summary>
public class DownloadScene : Component
{
    public const string SceneName = "SceneDownload";

    /// <summary>Told of every state that the scene enters.</summary>
    public Action<EStateType>? OnStateTypeChangedCallback;

    private StateMachine<DownloadScene, State>? mStateMachine;

    public enum EStateType
    {
        None = 0,
        AssetJson = 1,
        DlAssetbundle = 2,
    }

    public EStateType CurrentStateType { get; private set; }

    protected override void Start()
    {
        if (!Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            return;
        mStateMachine = new(this, new DownloadState_Null()) { OnEnterStateCallback = OnStateChanged };
        mStateMachine.CurrentState = new State_DlAssetBundles();
        if (!AssetBundleDownloader.Instance.IsRunning)
        {
            SetNextScene();
            return;
        }
        ServiceLocator.Require<SoundManager>().PlayMusic(TitleScene.TitleMusic);
        DownloadPopupWidget.ShowAssetBundleDownloadPopup(SetNextScene);
    }

    protected override void Update() => mStateMachine?.CurrentState.Update(this);

    private static void SetNextScene() => FirstStory.Begin();

    private void OnStateChanged(State state)
    {
        CurrentStateType = state.StateType;
        Multicast.Raise(OnStateTypeChangedCallback, CurrentStateType);
    }

    /// <summary>One stretch of the wait.</summary>
    public abstract class State : StateMachine<DownloadScene, State>.StateBase
    {
        public abstract EStateType StateType { get; }

        public virtual void Update(DownloadScene scene) { }
    }

    private sealed class DownloadState_Null : State
    {
        public override EStateType StateType => EStateType.None;
    }

    /// <summary>The popup and the downloader do all the work meanwhile.</summary>
    private sealed class State_DlAssetBundles : State
    {
        public override EStateType StateType => EStateType.DlAssetbundle;
    }
}

/// <summary>Runs that scene.</summary>
public class DownloadSceneManager : StartUpSceneManager
{
    public override bool IsLoadingFinished() => true;
}
