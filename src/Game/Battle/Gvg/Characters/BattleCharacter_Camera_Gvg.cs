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
    private PrivateAi? mAi;

    public BattleCharacter_Camera_Gvg()
    {
        ChangeCameraStateInternal(EUserCameraState.System);
        mBattle.OwnPlayer.GetComponent<FormationComponent>().OnFormationIdChangedCallback += (_, _) =>
            ChangeCameraStateInternal(EUserCameraState.System);
        mBattle.Option.OnCameraViewIndexChangedCallback += index => ViewIndex = index;
    }

    /// <summary>True while it jumps to its place instead of easing there.</summary>
    public bool IsResetTransform { get; private set; }

    public bool IsFree => mAi == null;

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
        mAi?.Update();
        IsResetTransform = false;
    }

    public override void Dispose()
    {
        ChangeCameraStateInternal(EUserCameraState.Free);
        base.Dispose();
    }

    private void ChangeCameraStateInternal(EUserCameraState state)
    {
        if (mAi != null)
            mAis.UnregisterAi(mAi);
        mAi =
            state == EUserCameraState.Free
                ? null
                : new(
                    this,
                    mBattle.OwnPlayer.IsForward() ? new Leaf_UpdateTansform_Forward() : new Leaf_UpdateTranform_Backward()
                );
        if (mAi != null)
            mAis.RegisterAi(mAi);
    }

    /// <summary>Waits for the battle to be in play, and from then on moves the camera in every frame.</summary>
    private sealed class PrivateAi(BattleCharacter_Camera_Gvg camera, Leaf move) : Ai
    {
        private readonly BehaviourTree mBehaviourTree = new()
        {
            Target = camera,
            RootNode = new Composite_Sequence { NodeList = [new Leaf_CheckState(), move] },
        };

        // One that has just been replaced is still run in this frame.
        public override void Update()
        {
            if (camera.mAi == this)
                mBehaviourTree.Run();
        }
    }
}
