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

    private static QuestBattleManager Battle => Instance;
    private static PlayerPhase Phase => PhaseProvider_Quest.Instance._PlayerPhase;

    public override void Update() => mBehaviourTree.Run();

    private static Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_CheckState_BattleLoop(),
                new AiLeaf_CheckPlayerPhase(),
                new AiLeaf_CheckAutoEnable(),
                new AiLeaf_CheckCutsceneCommand(),
                new AiLeaf_Step(() => Phase.PhaseCount > 0 && Battle.Enemies.Exists(IsStanding)),
                new Composite_Selector
                {
                    NodeList =
                    [
                        new AiLeaf_Step(TriggerSkill),
                        Chain(new AiLeaf_CheckCanUseSyncro()),
                        Chain(new AiLeaf_CheckCanUseOverDrive()),
                        Chain(new AiLeaf_CheckCanUseTandem()),
                        AiLeaf_Step.Always(PassTurn),
                    ],
                },
            ],
        };

    private static Composite_Sequence Chain(AiLeaf_ChooseDrives rule) =>
        new() { NodeList = [rule, new AiLeaf_TriggerActionOnce(), AiLeaf_Step.Always(PassTurn)] };

    private static void PassTurn() => Phase.ForceChangePhaseCount(0);

    private static bool TriggerSkill()
    {
        if (Phase.AutoSkillCount < 1)
            return false;
        var users = Battle.Dolls.FindAll(doll => doll.GetComponent<SkillComponent>().CanUseSkill);
        if (users.Count == 0)
            return false;
        var user = Battle.RulesRandom.OneOf(users);
        var skills = user.GetComponent<SkillComponent>();
        int index = skills.GetRecastList().TakeWhile(turns => turns > 0).Count();
        bool isAimed = skills.GetSkill(index)!.TargetSide == ETargetSide.Opponent;
        Commands.TriggerSkillAttack(user, isAimed ? Battle.RulesRandom.OneOf(Battle.Enemies.FindAll(IsStanding)) : null, index);
        return true;
    }
}

/// <summary>Looks for a tribute, which the first drive calls, and two others at random. No tree uses it.</summary>
public class AiLeaf_CheckCanUseTribute : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var drives = Instance.LocalPlayer!.GetComponent<PlayerDriveComponent>();
        if (drives._DriveLane is not [{ DriveType: EDriveType.Tribute }, ..])
            return ENodeReturn.Failure;
        List<int> others = [.. Enumerable.Range(1, drives.ViewerDrives.Length / 2 - 1)];
        int second = Instance.RulesRandom.OneOf(others);
        others.Remove(second);
        tree.AddSharedData(BattleAiKey.DollIndexList, new List<int> { 0, second, Instance.RulesRandom.OneOf(others) });
        return ENodeReturn.Success;
    }
}

/// <summary>Is it the player's turn?</summary>
public class AiLeaf_CheckPlayerPhase() : AiLeaf_Condition(() => PhaseProvider_Quest.Instance.IsPlayerPhase);
