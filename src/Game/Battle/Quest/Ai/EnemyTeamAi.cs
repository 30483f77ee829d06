/*
 * Each Update runs one behaviour tree for the enemy side. The root sequence passes its checks in
 * order, and the first that fails ends the run. The queue node then runs, and a selector tries an
 * attack or else leaves the phase. An attack falls through from special actions to a drawn skill
 * to a plain attack.
 */
using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Quest;

/// <summary>Plays the enemies: up to three of them act in a phase, each when the one before has been shown.</summary>
public class EnemyTeamAi : Ai
{
    private readonly BehaviourTree mBehaviourTree = new() { RootNode = InitializeBehaviourTreeRootNode() };

    public override void Update() => mBehaviourTree.Run();

    private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new Leaf_CheckState_BattleLoop(),
                new AiLeaf_CheckEnemyPhase(),
                new AiLeaf_CheckCutsceneCommand(),
                new AiLeaf_CheckEnemyActionPoint(),
                new Decorator_Succeeder { ChildNode = InitializeQueueNode() },
                new Composite_Selector { NodeList = [InitializeActionNode(), new AiLeaf_DoExitEnemyPhase()] },
            ],
        };

    /// <summary>
    /// The root wraps this node in a succeeder, so a failure in here does not keep the action node
    /// from running.
    /// </summary>
    private static Composite_Sequence InitializeQueueNode() =>
        new()
        {
            NodeList = [new AiLeaf_CheckCharacterQueue(), new AiLeaf_CheckHasActiveCharacter(), new AiLeaf_RondomAttacker()],
        };

    private static Composite_Sequence InitializeActionNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_SelectCharacter(),
                new AiLeaf_CheckHasActiveTarget(),
                new Composite_Selector
                {
                    NodeList = [InitializeArtActionRootNode(), new AiLeaf_TriggerSkillAttack(), new AiLeaf_TriggerNormalAttack()],
                },
            ],
        };

    /// <summary>
    /// The order is the priority. With both a mirror and a turn action due, the mirror one is
    /// carried out and the turn one is not checked in that run.
    /// </summary>
    private static Composite_Selector InitializeArtActionRootNode() =>
        new()
        {
            NodeList =
            [
                Art(new AiLeaf_CheckNextTurnTrigger()),
                Art(new AiLeaf_CheckMirrorTrigger()),
                Art(new AiLeaf_CheckRevengeTrigger()),
                Art(new AiLeaf_CheckTurnTrigger()),
            ],
        };

    /// <summary>
    /// The trigger must come first, as it stores the action that the second leaf reads from the
    /// shared data. If the enemy lacks the skill, the pair fails after the action's Trigger() has
    /// run, and the next kind is tried.
    /// </summary>
    private static Composite_Sequence Art(Leaf trigger) => new() { NodeList = [trigger, new AiLeaf_TriggerSkillAttackByArt()] };
}
