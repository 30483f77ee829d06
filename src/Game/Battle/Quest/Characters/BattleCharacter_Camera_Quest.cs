using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.BehaviourTrees;
using Vantrel.Cutscene;
using Vantrel.Gui;

namespace Vantrel.Battle.Quest;

/// <summary>Who moves the camera of a quest battle.</summary>
public enum EQuestCameraState
{
    Null = -1,

    /// <summary>It rests until the next touch.</summary>
    Idle,

    /// <summary>It is left alone until it is the player's turn again.</summary>
    IdleOff,

    /// <summary>It glides back to where it shows all enemies.</summary>
    LookAt,

    /// <summary>It belongs to a cut scene.</summary>
    Wait,
}

/// <summary>How much the camera of a quest battle sees. Quests keep to the first.</summary>
public enum EQuestCameraViewIndex
{
    Normal,
    Boss,
    Number,
}

/// <summary>The camera of a quest battle.</summary>
public class BattleCharacter_Camera_Quest : BattleCharacter_Camera
{
    // The ids of the scripts that move an idle camera, in the normal view and in any other.
    private const int NormalRun = 1000;
    private const int OtherRun = 2700;

    private readonly StateMachine<BattleCharacter_Camera_Quest, IdleCameraState> mStateMachine;
    private Process? mIdleRun;

    public BattleCharacter_Camera_Quest()
    {
        mStateMachine = new(this, new NullState());
        SetInitState();
    }

    private static QuestBattleManager Battle => QuestBattleManager.Instance;
    private static InputManager? Input => ServiceLocator.Get<InputManager>();
    private float WaitFieldOfView => GuiManager.ConvertFieldOfViewForScreenFit(BattleConfig.GetCameraFovByIndex(ViewIndex));

    public EQuestCameraState GetCurrentStateType() => mStateMachine.CurrentState.CurrentStateType;

    /// <summary>The current state begins anew when it is asked for again.</summary>
    public void ForceChangeState(EQuestCameraState state) =>
        mStateMachine.CurrentState = state switch
        {
            EQuestCameraState.Idle => new IdleState(),
            EQuestCameraState.IdleOff => new IdleCameraOffState(),
            EQuestCameraState.LookAt => new LookAtState(),
            EQuestCameraState.Wait => new WaitState(),
            _ => mStateMachine.NullState,
        };

    /// <summary>The player is there before his camera, so it has nobody to wait for.</summary>
    public void SetInitState() => ForceChangeState(EQuestCameraState.IdleOff);

    public override void ResetTransform() => MoveTowardsWait(1);

    /// <summary>
    /// Lets scripts move the camera about the field while nobody plays. No state does so: an idle camera rests.
    /// </summary>
    public void ExecuteRandomRunCamera()
    {
        var script = new ScriptName("IdleCamera", ViewIndex == (int)EQuestCameraViewIndex.Normal ? NormalRun : OtherRun);
        var scene = new BattleScene(script);
        for (int i = 0; i <= 2; i++)
            scene.Cast(CutSceneScriptId.Type_Camera | i, script with { Index = i }, gameObject);
        mIdleRun = scene.Play();
    }

    public void StopRandomRunCamera()
    {
        mIdleRun?.Stop();
        mIdleRun = null;
    }

    public override void Dispose()
    {
        ForceChangeState(EQuestCameraState.Wait);
        base.Dispose();
    }

    /// <summary>Goes a part of the way to where it shows all enemies.</summary>
    internal void MoveTowardsWait(float share)
    {
        if (Battle.SpawnPointList is not QuestSpawnPointList places || gameObject?.Get<Camera>() is not { } camera)
            return;
        int pattern = Battle.EnemyPositionPattern;
        camera.Transform.Position = Vector3.Lerp(camera.Transform.Position, places.GetWaitCameraPosition(pattern), share);
        camera.Transform.Rotation = Quaternion.Slerp(camera.Transform.Rotation, places.GetWaitCameraRotation(pattern), share);
        camera.FieldOfView = float.Lerp(camera.FieldOfView, WaitFieldOfView, share);
    }

    private abstract class IdleCameraState(EQuestCameraState type)
        : StateMachine<BattleCharacter_Camera_Quest, IdleCameraState>.StateBase
    {
        public EQuestCameraState CurrentStateType => type;
    }

    private sealed class NullState() : IdleCameraState(EQuestCameraState.Null);

    private sealed class WaitState() : IdleCameraState(EQuestCameraState.Wait);

    private sealed class IdleState() : IdleCameraState(EQuestCameraState.Idle)
    {
        private Transform? mParent;
        private Vector3 mLocalPosition;
        private Quaternion mLocalRotation;
        private float mFieldOfView;

        public override void OnEnter(BattleCharacter_Camera_Quest camera)
        {
            Input?.OnMouseDownCallback += OnMouseDown;
            if (camera.gameObject?.Get<Camera>() is not { } eye)
                return;
            mParent = eye.Transform.Parent;
            mLocalPosition = eye.Transform.LocalPosition;
            mLocalRotation = eye.Transform.LocalRotation;
            mFieldOfView = eye.FieldOfView;
        }

        public override void OnExit(BattleCharacter_Camera_Quest camera)
        {
            Input?.OnMouseDownCallback -= OnMouseDown;
            camera.StopRandomRunCamera();
            if (camera.gameObject?.Get<Camera>() is not { } eye)
                return;
            eye.Transform.SetParent(mParent);
            eye.Transform.LocalPosition = mLocalPosition;
            eye.Transform.LocalRotation = mLocalRotation;
            eye.FieldOfView = mFieldOfView;
        }

        private static void OnMouseDown(InputManager input) => Battle.QuestCamera.ForceChangeState(EQuestCameraState.LookAt);
    }

    /// <summary>A state that looks at the battle once a frame.</summary>
    private abstract class WatchingState(EQuestCameraState type, Node rootNode) : IdleCameraState(type)
    {
        private PrivateAi? mAi;

        protected BehaviourTree Tree { get; } = new() { RootNode = rootNode };

        public override void OnEnter(BattleCharacter_Camera_Quest camera)
        {
            mAi = new PrivateAi(this, camera);
            ServiceLocator.Require<AiManager>().RegisterAi(mAi);
        }

        public override void OnExit(BattleCharacter_Camera_Quest camera) => ServiceLocator.Get<AiManager>()?.UnregisterAi(mAi!);

        private sealed class PrivateAi(WatchingState state, BattleCharacter_Camera_Quest camera) : Ai
        {
            // An AI that has left still runs in that frame.
            public override void Update()
            {
                if (camera.mStateMachine.CurrentState == state)
                    state.Tree.Run();
            }
        }
    }

    private sealed class IdleCameraOffState() : WatchingState(EQuestCameraState.IdleOff, InitializeBehaviourTreeRootNode())
    {
        private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
            new()
            {
                NodeList =
                [
                    new AiLeaf_CheckCutsceneCommand(),
                    new AiLeaf_CheckPlayerPhase(),
                    new Leaf_CheckState_BattleLoop(),
                    new Leaf_GotoState_LookAt(),
                ],
            };
    }

    private sealed class LookAtState() : WatchingState(EQuestCameraState.LookAt, InitializeBehaviourTreeRootNode())
    {
        public override void OnEnter(BattleCharacter_Camera_Quest camera)
        {
            base.OnEnter(camera);
            StartTimer();
            Input?.OnMouseDownCallback += OnMouseDown;
            Input?.OnMouseUpCallback += OnMouseUp;
        }

        public override void OnExit(BattleCharacter_Camera_Quest camera)
        {
            base.OnExit(camera);
            StopTimer();
            Input?.OnMouseDownCallback -= OnMouseDown;
            Input?.OnMouseUpCallback -= OnMouseUp;
        }

        private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
            new() { NodeList = [InitializeOffNode(), new Leaf_UpdateLookAt(), InitializeIdleNode()] };

        private static Decorator_Succeeder InitializeOffNode() =>
            Try(
                new Composite_Selector
                {
                    NodeList =
                    [
                        Not(new AiLeaf_CheckCutsceneCommand()),
                        Not(new AiLeaf_CheckPlayerPhase()),
                        Not(new Leaf_CheckState_BattleLoop()),
                    ],
                },
                new Leaf_GotoState_Off()
            );

        private static Decorator_Succeeder InitializeIdleNode() =>
            Try(Not(new Leaf_CheckInside()), new Leaf_CheckTime(), new Leaf_GotoStae_Idle());

        private static Decorator_Inverter Not(Leaf leaf) => new() { ChildNode = leaf };

        private static Decorator_Succeeder Try(params List<Node> nodes) =>
            new() { ChildNode = new Composite_Sequence { NodeList = nodes } };

        // The camera rests only after a while without any finger on the screen.
        private void StartTimer()
        {
            Tree.AddSharedData(BattleAiKey.IsTimerRunning, true);
            Tree.AddSharedData(BattleAiKey.BeginTime, App.Clock.Time);
        }

        private void StopTimer() => Tree.AddSharedData(BattleAiKey.IsTimerRunning, false);

        private void OnMouseDown(InputManager input) => StopTimer();

        private void OnMouseUp(InputManager input) => StartTimer();
    }
}
