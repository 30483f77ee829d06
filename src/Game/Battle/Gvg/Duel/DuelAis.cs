using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle.Gvg;

/// <summary>Plays one side of a duel, a step whenever the last has been shown.</summary>
public abstract class DuelAi : Ai
{
    private BehaviourTree? mBehaviourTree;

    protected static GvgBattleManager Battle => GvgBattleManager.Instance;
    protected static PhaseProvider_Gvg Phases => ServiceLocator.Require<PhaseProvider_Gvg>();
    protected static DuelBeginInfo Duel => DuelData.DuelBeginInfo!;
    protected static ActionTrigger Trigger => ServiceLocator.Require<VirtualController>().GetVirtualController<ActionTrigger>()!;

    protected abstract BattleManager.Phase Phase { get; }

    public override void Update() => (mBehaviourTree ??= new() { RootNode = InitializeBehaviourTreeRootNode() }).Run();

    protected abstract Node CreateAction();

    private Composite_Sequence InitializeBehaviourTreeRootNode() =>
        new()
        {
            NodeList =
            [
                new AiLeaf_Step(() => Battle._StateMachine.CurrentState is GvgBattleManager.State_DuelPhaseLoop),
                new AiLeaf_Step(() => Phases.CurrentPhase == Phase && Phase.PhaseCount > 0),
                new AiLeaf_CheckCutsceneCommand(),
                CreateAction(),
            ],
        };
}

/// <summary>The defender's dolls strike back one after another, each once, at any doll that is awake.</summary>
public class GvgEnemyTeamAi : DuelAi
{
    protected override BattleManager.Phase Phase => Phases.DefenderPlayerPhase;

    protected override Node CreateAction() =>
        new Composite_Selector
        {
            NodeList =
            [
                new AiLeaf_Step(TriggerNormalAttack),
                AiLeaf_Step.Always(() => Phases.DefenderPlayerPhase.ClearActionCount()),
            ],
        };

    private static BattleCharacter? AnyActive(IEnumerable<BattleCharacter> dolls) =>
        Battle.RulesRandom.AnyOf(dolls.Where(BattleManager.State_PhaseLoopBase.CanAct));

    private static bool TriggerNormalAttack()
    {
        if (AnyActive(Duel.DefenderDollList.Where(doll => doll.GetComponent<GvgAiComponent>().CanAttack)) is not { } attacker)
            return false;
        if (AnyActive(Duel.AttackerDollList) is not { } target)
            return false;
        Duel.Defender.GetComponent<TargetComponent>().Target = target;
        Trigger.TriggerNormalAttack(attacker);
        return true;
    }
}

/// <summary>Plays a duel for the player: up to three skills, then the best chain on offer. It uses no bursts.</summary>
public class PlayerAutoAi : DuelAi
{
    protected override BattleManager.Phase Phase => Phases.AttackerPlayerPhase;

    protected override Node CreateAction() =>
        new Composite_Sequence
        {
            NodeList =
            [
                new AiLeaf_CheckAutoEnable(),
                new Composite_Selector
                {
                    NodeList =
                    [
                        new AiLeaf_Step(TriggerSkill),
                        Chain(new AiLeaf_CheckCanUseSyncro()),
                        Chain(new AiLeaf_CheckCanUseTandem()),
                        Chain(new AiLeaf_CheckCanUseOverDrive()),
                    ],
                },
            ],
        };

    private static Composite_Sequence Chain(AiLeaf_ChooseDrives rule) =>
        new() { NodeList = [rule, new AiLeaf_TriggerActionOnce()] };

    private static bool TriggerSkill()
    {
        if (Phases.AttackerPlayerPhase.AutoSkillCount < 1)
            return false;
        if (
            Battle.RulesRandom.AnyOf(Duel.AttackerDollList.Where(doll => doll.GetComponent<SkillComponent>().CanUseSkill))
            is not { } user
        )
            return false;
        var skills = user.GetComponent<SkillComponent>();
        int index = skills.GetRecastList().TakeWhile(turns => turns > 0).Count();
        bool isAimed = skills.GetSkill(index)!.TargetSide == ETargetSide.Opponent;
        Trigger.TriggerSkillAttack(
            user,
            isAimed ? Battle.RulesRandom.AnyOf(Duel.DefenderDollList.Where(LocalSide.IsEnabled)) : null,
            index
        );
        return true;
    }
}
