using Vantrel.Battle.ActionCommand;
using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle;

/// <summary>A question to the battle.</summary>
public abstract class AiLeaf_Condition(Func<bool> holds) : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree) => holds() ? ENodeReturn.Success : ENodeReturn.Failure;
}

/// <summary>Does the computer play for the player?</summary>
public class AiLeaf_CheckAutoEnable() : AiLeaf_Condition(() => BattleManager.Instance.IsLocalPlayerAutoEnabled);

/// <summary>Has everything been shown?</summary>
public class AiLeaf_CheckCutsceneCommand()
    : AiLeaf_Condition(() => ServiceLocator.Require<ActionCommandManager>().IsCommandListEmpty);

/// <summary>Can any of the player's dolls act?</summary>
public class AiLeaf_CheckHasActiveCharacter()
    : AiLeaf_Condition(() => BattleManager.Instance.OwnPlayer.SlaveList.Exists(BattleManager.State_PhaseLoopBase.CanAct));

/// <summary>Does a side take commands now? Its phase stays the current one for longer than that.</summary>
public class Leaf_CheckState_BattleLoop()
    : AiLeaf_Condition(() => BattleManager.Instance.CurrentStateType == BattleManager.EStateType.BattleLoop);
