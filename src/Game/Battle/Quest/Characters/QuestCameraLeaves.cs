using Menu;
using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Quest;

/// <summary>Is the field a room? There the camera has no way to go.</summary>
public class Leaf_CheckInside() : AiLeaf_Condition(() => QuestBattleManager.Instance.IsInside);

/// <summary>Has nobody touched the screen for long? In the tutorial the camera waits for ever.</summary>
public class Leaf_CheckTime : Leaf
{
    private const float SecondsUntilIdle = 10;

    protected override ENodeReturn OnUpdate(BehaviourTree tree) =>
        tree._SharedData[BattleAiKey.IsTimerRunning] is true
        && App.Clock.Time - (float)tree._SharedData[BattleAiKey.BeginTime] > SecondsUntilIdle
        && TutorialProgressUtility.GetProgress() > ETutorialProgress.TU120
            ? ENodeReturn.Success
            : ENodeReturn.Failure;
}

/// <summary>Glides towards the place from which all enemies are seen. Between two enemies there is nothing to look at.</summary>
public class Leaf_UpdateLookAt : Leaf
{
    private const float GlideSpeed = 2;

    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var battle = QuestBattleManager.Instance;
        var aim = battle.LocalPlayer?.GetComponent<TargetComponent>() as TargetComponent_QuestPlayer;
        if (aim?.RollTarget()?.gameObject != null)
            battle.QuestCamera.MoveTowardsWait(Math.Min(GlideSpeed * App.Clock.Delta, 1));
        return ENodeReturn.Success;
    }
}

/// <summary>Gives the camera another state.</summary>
public abstract class Leaf_GotoState(EQuestCameraState state) : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        QuestBattleManager.Instance.QuestCamera.ForceChangeState(state);
        return ENodeReturn.Success;
    }
}

/// <inheritdoc/>
public class Leaf_GotoStae_Idle() : Leaf_GotoState(EQuestCameraState.Idle);

/// <inheritdoc/>
public class Leaf_GotoState_LookAt() : Leaf_GotoState(EQuestCameraState.LookAt);

/// <inheritdoc/>
public class Leaf_GotoState_Off() : Leaf_GotoState(EQuestCameraState.IdleOff);

/// <summary>Leaves the camera to cut scenes. No tree does so, as their commands say it themselves.</summary>
public class Leaf_GotoState_Wait() : Leaf_GotoState(EQuestCameraState.Wait);
