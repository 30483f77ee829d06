using System.Collections;
using GameEngine.SharedData;
using Menu;
using Vantrel.Assets;
using Vantrel.Battle;
using Vantrel.Battle.Quest;
using Vantrel.Common;
using Vantrel.Download;
using Vantrel.Logo;
using Vantrel.Net;
using Vantrel.Records;
using static Vantrel.Engine.ETutorialProgress;

namespace Vantrel.Prologue;

/// <summary>
/// Leads a new player from the first download to the opening movie. Each time it begins at the step that the server has kept.
/// </summary>
public partial class PrologueScene : Component
{
    public const string SceneName = "ScenePrologue";

    private const int StepWidth = 10;

    private readonly StateMachine<PrologueScene, State> mStateMachine;
    private bool mIsInternalLoaded;

    public PrologueScene() =>
        mStateMachine = new(this, new State())
        {
            OnEnterStateCallback = state => Multicast.Raise(OnStateTypeChangedCallback, state.StateType),
        };

    public enum EStateType
    {
        None = 0,

        /// <summary>The download counts as <see cref="Top"/>.</summary>
        PrologueAssetDL = 1,
        CheckProgress = 2,

        /// <summary>The download and the title.</summary>
        Top = 3,
        OP30 = 4,
        OP50 = 5,
        OP70 = 6,
        OP90 = 7,
        Opening = 8,

        /// <summary>What follows the opening movie is another scene's.</summary>
        OP110 = 9,
    }

    public Action<EStateType>? OnStateTypeChangedCallback { get; set; }

    public EStateType CurrentStateType => mStateMachine.CurrentState.StateType;

    /// <summary>There is something to see, or the way to another scene has begun.</summary>
    public bool IsLoaded { get; private set; }

    private static AssetBundleDownloader Downloader => AssetBundleDownloader.Instance;
    private static LoadingManager Loading => ServiceLocator.Require<LoadingManager>();

    /// <summary>Covers the screen for a change within the scene, until the next state has something to show.</summary>
    public void StartInternalLoading(Action onCovered)
    {
        mIsInternalLoaded = false;
        var effect = CurrentStateType == EStateType.Top ? ELoadingEffectType.Type1 : ELoadingEffectType.Type0;
        Loading.StartLoading(
            WaitForContent(),
            null,
            WhileHere(onCovered),
            effect,
            isClearDynamicMaterial: true,
            isRealLoading: true
        );

        IEnumerator WaitForContent()
        {
            while (IsAlive && !mIsInternalLoaded)
                yield return null;
        }
    }

    /// <summary>A value between two steps counts as the one below it.</summary>
    public void GotoNextScene(ETutorialProgress progress)
    {
        if (progress >= OP20)
            StartPreloaders();
        Action go = (ETutorialProgress)((int)progress / StepWidth * StepWidth) switch
        {
            <= OP0 => () => Enter(new State_PrologueAssetDL()),
            OP10 => () => Enter(new State_Top()),
            OP20 => () => Enter(new State_OP30()),
            OP30 => () => StartBattle(PrologueDataCreator.CreatePrologue1BattleData, GoToBattle),
            OP40 => () => Enter(new State_OP50()),
            OP50 => () => StartBattle(PrologueDataCreator.CreatePrologue2BattleData, GoToSecondBattle),
            OP60 => () => Enter(new State_OP70()),
            OP70 => () => StartBattle(PrologueDataCreator.CreatePrologue3BattleData, GoToThirdBattle),
            OP80 => () => Enter(new State_OP90()),
            OP90 => () => Enter(new State_OpeningMovie()),
            _ => () => Leave(ShowTitle),
        };
        go();

        void ShowTitle()
        {
            ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProgress, (int)progress);
            LogoManager.ShowTitle();
        }
    }

    protected override void Start()
    {
        if (Menu.CommonUtility.CheckIsGuiManagerInitialized(Start))
            Enter(new State_CheckProgress());
    }

    protected override void Update() => mStateMachine.CurrentState.Update(this);

    /// <summary>Ends the state that runs, while what it has borrowed is still there.</summary>
    internal void End() => mStateMachine.CurrentState = mStateMachine.NullState;

    private static void StartPreloaders()
    {
        if (ServiceLocator.Get<BattlePreloader>() == null)
            GameManager.Instance.StartService(new BattlePreloader());
        if (ServiceLocator.Get<EffectPreloader>() == null)
            GameManager.Instance.StartService(new EffectPreloader());
    }

    private static void GoToBattle() => Menu.CommonUtility.GoTo(QuestBattleSceneManager.SceneName);

    private static void GoToSecondBattle() =>
        Battle.Quest.PrologueSceneManager.Play(["Prologue_0003_00_00_00_01"], tutorialProcess: 1);

    private static void GoToThirdBattle()
    {
        ServiceLocator.Require<SharedDataManager>().RuntimeData.Set(SharedDataKey.TutorialProcess, 2);
        GoToBattle();
    }

    private void Enter(State state) => mStateMachine.CurrentState = state;

    private void ShowContent()
    {
        IsLoaded = true;
        mIsInternalLoaded = true;
    }

    // Changes of scene wait for each other, so the one that has led here must end.
    private void Leave(Action go)
    {
        go();
        ShowContent();
    }

    /// <summary>An answer may come when the player has gone back to the logo.</summary>
    private Action WhileHere(Action action) =>
        Callback.While(() => IsAlive && !Loading.IsComing(LoadingManager.SceneLogoName), action);

    private void Advance(ETutorialProgress progress) =>
        TutorialProgressUtility.UpdateProgress(progress, WhileHere(() => GotoNextScene(progress)));

    private void StartBattle(Action<Action> fetchSetUp, Action go)
    {
        ServiceLocator.Require<GameObjectCacheService>().Avatar.UpdateDefaultAsync(GameConfig.AnimatorType.Battle);
        fetchSetUp(WhileHere(() => Leave(go)));
    }

    /// <summary>One stretch of the prologue; by itself it does nothing.</summary>
    private class State : StateMachine<PrologueScene, State>.StateBase
    {
        public virtual EStateType StateType => EStateType.None;

        public virtual void Update(PrologueScene scene) { }
    }

    private sealed class State_CheckProgress : State
    {
        public override EStateType StateType => EStateType.CheckProgress;

        public override void OnEnter(PrologueScene scene) =>
            Calls.GetProgress.Send(
                answer => scene.WhileHere(() => scene.GotoNextScene((ETutorialProgress)answer.Progress))(),
                ErrorPopup.GotoTop
            );
    }
}
