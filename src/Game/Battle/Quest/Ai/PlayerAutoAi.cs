/*
 * Each Update runs one behaviour tree that plays the player's side. The root sequence stops at the
 * first check that fails, so nothing is chosen before all of them have passed, the last of which
 * also stores the standing enemies. A selector then tries a skill, and only if that fails does it
 * turn to the chains. The chain branch ends by setting the phase count to 0, which makes the
 * action point check stop later runs until the count is above 0 again.
 */
using Vantrel.Battle.BehaviourTrees;
using Vantrel.Records;
using static Vantrel.Battle.Quest.QuestBattleManager;

namespace Vantrel.Battle.Quest;

/// <summary>
/// Plays for the player: up to three skills, then the best chain on offer. It uses no bursts and not his own skill.
/// </summary>
public class PlayerAutoAi : Ai
{
    private readonly BehaviourTree mBehaviourTree = new() { RootNode = InitializeBehaviourTreeRootNode() };

    public override void Update() => mBehaviourTree.Run();

    private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new Leaf_CheckState_BattleLoop(),
                new AiLeaf_CheckPlayerPhase(),
                new AiLeaf_CheckAutoEnable(),
                new AiLeaf_CheckCutsceneCommand(),
                new AiLeaf_CheckPlayerActionPoint(),
                new AiLeaf_CheckHasActiveEnemy(),
                new Composite_Selector { NodeList = [InitializeSkillNode(), InitializeDriveNode()] },
            ],
        };

    /// <summary>
    /// The leaves get functions and not values, because the tree is built once, with the AI. A
    /// count or list read here would stay as it was at that moment.
    /// </summary>
    private static Composite_Sequence InitializeSkillNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckAutoSkillCount(() => PhaseProvider_Quest.Instance._PlayerPhase.AutoSkillCount),
                new AiLeaf_CheckCanUseSkillCharacter(() => Instance.Dolls),
                new AiLeaf_TriggerSkilll(() => Instance.Enemies),
            ],
        };

    /// <summary>
    /// The rules are tried from top to bottom, and the first chain that succeeds ends the choice.
    /// The inner pass succeeds even with no chain on offer, so the sequence still comes to its last
    /// leaf.
    /// </summary>
    private static Composite_Sequence InitializeDriveNode() =>
        new()
        {
            NodeList =
            [
                new Composite_Selector
                {
                    NodeList =
                    [
                        Chain(new AiLeaf_CheckCanUseSyncro()),
                        Chain(new AiLeaf_CheckCanUseOverDrive()),
                        Chain(new AiLeaf_CheckCanUseTandem()),
                        new AiLeaf_PassTurn(),
                    ],
                },
                new AiLeaf_PassTurn(),
            ],
        };

    /// <summary>
    /// A rule that fails keeps the action from being triggered and sends the selector on to the
    /// next chain.
    /// </summary>
    private static Composite_Sequence Chain(AiLeaf_ChooseDrives rule) =>
        new() { NodeList = [rule, new AiLeaf_TriggerActionOnce()] };
}

/// <summary>Is his attack still to be made?</summary>
public class AiLeaf_CheckPlayerActionPoint() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance._PlayerPhase.PhaseCount > 0);

/// <summary>Is anybody left to attack?</summary>
public class AiLeaf_CheckHasActiveEnemy : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        // FindAll makes a new list, so an enemy who falls later in the same run is still in it.
        // With nobody standing, the leaf fails and writes neither key.
        var enemies = Instance.Enemies.FindAll(IsStanding);
        if (enemies.Count == 0)
            return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.SkillUserList, enemies);
        tree.AddSharedData(BattleAiKey.AttackerList, enemies);
        return ENodeReturn.Success;
    }
}

/// <summary>Ends the player's turn.</summary>
public class AiLeaf_PassTurn : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        PhaseProvider_Quest.Instance._PlayerPhase.ForceChangePhaseCount(0);
        return ENodeReturn.Success;
    }
}

/// <summary>Looks for a tribute, which the first drive calls, and two others at random. No tree uses it.</summary>
public class AiLeaf_CheckCanUseTribute : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var drives = Instance.OwnPlayer.GetComponent<PlayerDriveComponent>();
        // The pattern also fails on an empty lane, so the first drive is looked at only when there
        // is one.
        if (drives._DriveLane is not [{ DriveType: EDriveType.Tribute }, ..])
            return ENodeReturn.Failure;
        // Index 0 is left out, as the tribute itself takes it. With 10 viewer drives this gives 1
        // to 4. At least 6 are needed, or no index is left for the second draw.
        List<int> others = [.. Enumerable.Range(1, drives.ViewerDrives.Length / 2 - 1)];
        int second = Instance.RulesRandom.OneOf(others);
        // Without this the second draw could repeat the first. If 3 is drawn from 1 to 4, the last
        // comes from 1, 2 and 4, as in 0, 3, 1.
        others.Remove(second);
        tree.AddSharedData(BattleAiKey.DollIndexList, new List<int> { 0, second, Instance.RulesRandom.OneOf(others) });
        return ENodeReturn.Success;
    }
}

/// <summary>Is it the player's turn?</summary>
public class AiLeaf_CheckPlayerPhase() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance.IsPlayerPhase);
