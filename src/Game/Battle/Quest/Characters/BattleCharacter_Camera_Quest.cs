using Menu;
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
    private const float GlideSpeed = 2;
    private const float SecondsUntilIdle = 10;

    /// <summary>The ids of the scripts that move an idle camera, in the normal view and in any other.</summary>
    private const int NormalRun = 1000,
        OtherRun = 2700;

    private readonly StateMachine<BattleCharacter_Camera_Quest, IdleCameraState> mStateMachine;
    private Process? mIdleRun;

    public BattleCharacter_Camera_Quest()
    {
        mStateMachine = new(this, new NullState());
        ForceChangeState(EQuestCameraState.IdleOff);
    }

    private static QuestBattleManager Battle => QuestBattleManager.Instance;
    private static InputManager? Input => ServiceLocator.Get<InputManager>();
    private float WaitFieldOfView => GuiManager.ConvertFieldOfViewForScreenFit(BattleConfig.GetCameraFovByIndex(ViewIndex));

    private static bool IsPlayerChoosing =>
        Battle.CurrentStateType == BattleManager.EStateType.BattleLoop
        && PhaseProvider_Quest.Instance.IsPlayerPhase
        && ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty;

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

    public override void ResetTransform() => MoveTowardsWait(1);

    /// <summary>Lets scripts move the camera about the field while nobody plays. No state does so: an idle camera rests.</summary>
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

    private void MoveTowardsWait(float share)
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
    private abstract class WatchingState(EQuestCameraState type) : IdleCameraState(type)
    {
        private PrivateAi? mAi;

        public override void OnEnter(BattleCharacter_Camera_Quest camera) =>
            ServiceLocator.Require<AiManager>().RegisterAi(mAi = new PrivateAi(this, camera));

        public override void OnExit(BattleCharacter_Camera_Quest camera) => ServiceLocator.Get<AiManager>()?.UnregisterAi(mAi!);

        protected abstract void Watch(BattleCharacter_Camera_Quest camera);

        private sealed class PrivateAi(WatchingState state, BattleCharacter_Camera_Quest camera) : Ai
        {
            // An AI that has left still runs in that frame.
            public override void Update()
            {
                if (camera.mStateMachine.CurrentState == state)
                    state.Watch(camera);
            }
        }
    }

    private sealed class IdleCameraOffState() : WatchingState(EQuestCameraState.IdleOff)
    {
        protected override void Watch(BattleCharacter_Camera_Quest camera)
        {
            if (IsPlayerChoosing)
                camera.ForceChangeState(EQuestCameraState.LookAt);
        }
    }

    private sealed class LookAtState() : WatchingState(EQuestCameraState.LookAt)
    {
        /// <summary>None while a finger is down.</summary>
        private float? mUntouchedSince = App.Clock.Time;

        private bool MayRest =>
            App.Clock.Time - mUntouchedSince > SecondsUntilIdle
            && !Battle.IsInside
            && TutorialProgressUtility.GetProgress() > ETutorialProgress.TU120;

        public override void OnEnter(BattleCharacter_Camera_Quest camera)
        {
            base.OnEnter(camera);
            Input?.OnMouseDownCallback += OnMouseDown;
            Input?.OnMouseUpCallback += OnMouseUp;
        }

        public override void OnExit(BattleCharacter_Camera_Quest camera)
        {
            base.OnExit(camera);
            Input?.OnMouseDownCallback -= OnMouseDown;
            Input?.OnMouseUpCallback -= OnMouseUp;
        }

        protected override void Watch(BattleCharacter_Camera_Quest camera)
        {
            // Between two enemies there is nothing to look at.
            if (
                (Battle.LocalPlayer?.GetComponent<TargetComponent>() as TargetComponent_QuestPlayer)?.RollTarget()?.gameObject
                != null
            )
                camera.MoveTowardsWait(Math.Min(GlideSpeed * App.Clock.Delta, 1));
            if (!IsPlayerChoosing)
                camera.ForceChangeState(EQuestCameraState.IdleOff);
            else if (MayRest)
                camera.ForceChangeState(EQuestCameraState.Idle);
        }

        private void OnMouseDown(InputManager input) => mUntouchedSince = null;

        private void OnMouseUp(InputManager input) => mUntouchedSince = App.Clock.Time;
    }
}

/// <summary>Leaves the camera to cut scenes. No tree does so, as their commands say it themselves.</summary>
public class Leaf_GotoState_Wait : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        QuestBattleManager.Instance.QuestCamera.ForceChangeState(EQuestCameraState.Wait);
        return ENodeReturn.Success;
    }
}
