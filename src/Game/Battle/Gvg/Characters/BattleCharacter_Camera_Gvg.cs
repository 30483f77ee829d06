using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Gvg;

/// <summary>Who moves the camera of a guild battle.</summary>
public enum EUserCameraState
{
    /// <summary>It follows the local player's row.</summary>
    System = 0,

    /// <summary>A cut scene.</summary>
    Free = 1,
}

public enum ECameraViewIndex
{
    Near = 0,
    Far = 1,
}

/// <summary>The camera of a guild battle.</summary>
public class BattleCharacter_Camera_Gvg : BattleCharacter_Camera
{
    private readonly GvgBattleManager mBattle = GvgBattleManager.Instance;
    private readonly AiManager mAis = ServiceLocator.Require<AiManager>();
    private readonly RecordableObject<EUserCameraState> mUserCameraState = new(EUserCameraState.System);
    private readonly StateMachine<BattleCharacter_Camera_Gvg, CameraState> mStateMachine;

    public BattleCharacter_Camera_Gvg()
    {
        mStateMachine = new(this, new NullState());
        ForceChangeCameraStateByFormation();
        mBattle.OwnPlayer.GetComponent<FormationComponent>().OnFormationIdChangedCallback += (_, _) =>
            ForceChangeCameraStateByFormation();
        mBattle.Option.OnCameraViewIndexChangedCallback += index => ViewIndex = index;
    }

    /// <summary>True while it jumps to its place instead of easing there.</summary>
    public bool IsResetTransform { get; private set; }

    public bool IsFree => mStateMachine.CurrentState is GvgCameraState_Free;

    public void PushCameraState(EUserCameraState state)
    {
        ChangeCameraStateInternal(state);
        mUserCameraState.PushValue(state);
    }

    public void PopCameraState()
    {
        mUserCameraState.PopValue();
        ChangeCameraStateInternal(mUserCameraState.Value);
    }

    /// <summary>Looks from the other of the two places, without a change of the player's setting.</summary>
    public void ChangeView() => ViewIndex ^= 1;

    public override void ResetTransform()
    {
        IsResetTransform = true;
        mStateMachine.CurrentState.ResetTransform();
        IsResetTransform = false;
    }

    public override void Dispose()
    {
        ChangeCameraStateInternal(EUserCameraState.Free);
        base.Dispose();
    }

    private void ChangeCameraStateInternal(EUserCameraState state)
    {
        if (state == EUserCameraState.Free)
            mStateMachine.CurrentState = new GvgCameraState_Free();
        else
            ForceChangeCameraStateByFormation();
    }

    private void ForceChangeCameraStateByFormation() =>
        mStateMachine.CurrentState = mBattle.OwnPlayer.IsForward() ? new GvgCameraState_Front() : new GvgCameraState_Back();

    /// <summary>Who moves the camera; by itself nobody.</summary>
    private abstract class CameraState : StateMachine<BattleCharacter_Camera_Gvg, CameraState>.StateBase
    {
        public virtual void ResetTransform() { }
    }

    private sealed class NullState : CameraState;

    private sealed class GvgCameraState_Free : CameraState;

    private sealed class GvgCameraState_Front()
        : FollowingState(new Leaf_CheckFormation_Forward(), new Leaf_UpdateTansform_Forward());

    private sealed class GvgCameraState_Back()
        : FollowingState(new Leaf_CheckFormation_Backward(), new Leaf_UpdateTranform_Backward());

    /// <summary>Waits for the battle to be in play, and from then on moves the camera in every frame.</summary>
    private abstract class FollowingState(Leaf isInRow, Leaf move) : CameraState
    {
        private readonly BehaviourTree mBehaviourTree = new()
        {
            RootNode = new Composite_Sequence { NodeList = [new Leaf_CheckState(), isInRow, move] },
        };

        private PrivateAi? mAi;

        public override void OnEnter(BattleCharacter_Camera_Gvg camera)
        {
            mBehaviourTree.Target = camera;
            mAi = new PrivateAi(this);
            camera.mAis.RegisterAi(mAi);
        }

        public override void OnExit(BattleCharacter_Camera_Gvg camera)
        {
            camera.mAis.UnregisterAi(mAi!);
            mAi = null;
        }

        public override void ResetTransform() => mAi?.Update();

        private sealed class PrivateAi(FollowingState state) : Ai
        {
            // One that has just been replaced is still run in this frame.
            public override void Update()
            {
                if (state.mAi == this)
                    state.mBehaviourTree.Run();
            }
        }
    }
}
