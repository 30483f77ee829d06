using Vantrel.Battle.BehaviourTrees;
using static Vantrel.Battle.Gvg.GvgBattleManager;

namespace Vantrel.Battle.Gvg;

/// <summary>Does a side of the duel take commands now?</summary>
public class AiLeaf_CheckDuelCoreState() : AiLeaf_Condition(() => Instance._StateMachine.CurrentState is State_DuelPhaseLoop);

/// <inheritdoc/>
public class AiLeaf_CheckCoreState : AiLeaf_CheckDuelCoreState;

/// <summary>Is it the attacker's turn, with actions left?</summary>
public class AiLeaf_CheckPlayerActionCount()
    : AiLeaf_Condition(() => DuelPhases.CurrentPhase is AttackerPlayerPhase { PhaseCount: > 0 });

/// <summary>Is it the defender's turn?</summary>
public class AiLeaf_CheckEnemyPhase() : AiLeaf_Condition(() => DuelPhases.CurrentPhase is DefenderPlayerPhase);

/// <summary>Has he actions left?</summary>
public class AiLeaf_CheckTargetActionCount() : AiLeaf_Condition(() => DuelPhases.DefenderPlayerPhase.PhaseCount > 0);

/// <summary>Chooses a doll who can act, and notes her for the steps that follow.</summary>
/// <param name="key">One of <see cref="GvgAiKey"/>.</param>
public abstract class AiLeaf_ChooseDoll(int key) : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        if (Instance.RulesRandom.AnyOf(Dolls.Where(BattleManager.State_PhaseLoopBase.CanAct)) is not { } doll)
            return ENodeReturn.Failure;
        tree.AddSharedData(key, doll);
        return ENodeReturn.Success;
    }

    protected abstract IEnumerable<BattleCharacter> Dolls { get; }
}

/// <summary>One of the defender's, who has not struck yet.</summary>
public class AiLeaf_CheckHasActiveCharacter() : AiLeaf_ChooseDoll(GvgAiKey.DuelAttacker)
{
    protected override IEnumerable<BattleCharacter> Dolls =>
        CurrentDuel.DefenderDollList.Where(doll => doll.GetComponent<GvgAiComponent>().CanAttack);
}

/// <summary>One of the attacker's, whom she strikes.</summary>
public class AiLeaf_CheckHasActiveTarget() : AiLeaf_ChooseDoll(GvgAiKey.DuelDefender)
{
    protected override IEnumerable<BattleCharacter> Dolls => CurrentDuel.AttackerDollList;
}

/// <summary>Lets the one strike the other.</summary>
public class AiLeaf_TriggerNormalAttack : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var attacker = (BattleCharacter)tree._SharedData[GvgAiKey.DuelAttacker];
        attacker.OwnerOrSelf.GetComponent<TargetComponent>().Target = (BattleCharacter)tree._SharedData[GvgAiKey.DuelDefender];
        ServiceLocator.Require<VirtualController>().GetVirtualController<ActionTrigger>().TriggerNormalAttack(attacker);
        return ENodeReturn.Success;
    }
}

/// <summary>Ends the defender's turn, and with it the duel.</summary>
public class AiLeaf_GotoDuelEnd : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        DuelPhases.DefenderPlayerPhase.ClearActionCount();
        return ENodeReturn.Success;
    }
}
