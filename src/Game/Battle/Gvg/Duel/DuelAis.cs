/*
 * Drives both sides of a duel with behaviour trees, which DuelContext registers while the duel
 * lasts. Every Update runs the tree: a sequence stops at its first failing step, a selector at its
 * first success. In both trees the guards come first, so nothing acts unless the duel loop is
 * running and it is that side's turn with actions left.
 */
using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Gvg;

/// <summary>The defender's dolls strike back one after another, each once, at any doll that is awake.</summary>
public class GvgEnemyTeamAi : Ai
{
    private readonly BehaviourTree mBehaviourTree = new() { RootNode = InitializeBehaviourTreeRootNode() };

    public override void Update() => mBehaviourTree.Run();

    private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckCoreState(),
                new AiLeaf_CheckEnemyPhase(),
                new AiLeaf_CheckCutsceneCommand(),
                new AiLeaf_CheckTargetActionCount(),
                new Composite_Selector
                {
                    NodeList =
                    [
                        new Composite_Sequence
                        {
                            // The order matters: the first two steps note the attacker and the
                            // target in the tree's shared data, and the third reads both. If
                            // either finds no doll, this branch fails and AiLeaf_GotoDuelEnd
                            // clears the defender's action count.
                            NodeList =
                            [
                                new AiLeaf_CheckHasActiveCharacter(),
                                new AiLeaf_CheckHasActiveTarget(),
                                new AiLeaf_TriggerNormalAttack(),
                            ],
                        },
                        new AiLeaf_GotoDuelEnd(),
                    ],
                },
            ],
        };
}

/// <summary>Plays a duel for the player: up to three skills, then the best chain on offer. It uses no bursts.</summary>
public class PlayerAutoAi : Ai
{
    private readonly BehaviourTree mBehaviourTree = new() { RootNode = InitializeBehaviourTreeRootNode() };

    public override void Update() => mBehaviourTree.Run();

    /// <summary>
    /// The first branch that succeeds ends the selector, so the order below is the order of
    /// preference: skill, Syncro, Tandem, OverDrive.
    /// </summary>
    private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckDuelCoreState(),
                new AiLeaf_CheckPlayerActionCount(),
                new AiLeaf_CheckAutoEnable(),
                new AiLeaf_CheckCutsceneCommand(),
                new Composite_Selector
                {
                    NodeList =
                    [
                        InitializeSkillNode(),
                        Chain(new AiLeaf_CheckCanUseSyncro()),
                        Chain(new AiLeaf_CheckCanUseTandem()),
                        Chain(new AiLeaf_CheckCanUseOverDrive()),
                    ],
                },
            ],
        };

    /// <summary>
    /// The phase and the doll lists are passed as functions, because DuelContext builds the tree
    /// before it registers the phases; they are read when a leaf asks.
    /// </summary>
    private static Composite_Sequence InitializeSkillNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckAutoSkillCount(() => GvgBattleManager.DuelPhases.AttackerPlayerPhase.AutoSkillCount),
                new AiLeaf_CheckCanUseSkillCharacter(() => GvgBattleManager.CurrentDuel.AttackerDollList),
                new AiLeaf_TriggerSkilll(() => GvgBattleManager.CurrentDuel.DefenderDollList),
            ],
        };

    /// <summary>
    /// A rule that fails ends its sequence before the trigger, and the selector goes on to the next
    /// chain.
    /// </summary>
    private static Composite_Sequence Chain(AiLeaf_ChooseDrives rule) =>
        new() { NodeList = [rule, new AiLeaf_TriggerActionOnce()] };
}
