using Vantrel.Battle.BehaviourTrees;
using static Vantrel.Battle.Quest.QuestBattleManager;
using static Vantrel.Battle.Quest.StatusComponent_Enemy;

namespace Vantrel.Battle.Quest;

/// <summary>Has the enemy a special action of one kind that is due?</summary>
public abstract class AiLeaf_CheckTrigger(Func<StatusComponent_Enemy, IEnumerable<EnemyActionInfo?>> actionsOf) : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var actions = actionsOf(ChosenOf(tree).GetComponent<StatusComponent_Enemy>());
        if (actions.FirstOrDefault(info => info is { CanTrigger: true }) is not { } action)
            return ENodeReturn.Failure;
        tree.AddSharedData(BattleAiKey.EnemyActionInfo, action);
        return ENodeReturn.Success;
    }
}

/// <summary>What it has prepared?</summary>
public class AiLeaf_CheckNextTurnTrigger() : AiLeaf_CheckTrigger(status => [status._EnemyActionNextTurnInfo]);

/// <summary>An answer to a hit?</summary>
public class AiLeaf_CheckMirrorTrigger() : AiLeaf_CheckTrigger(status => status.EnemyActionMirrorInfoList);

/// <summary>Its revenge?</summary>
public class AiLeaf_CheckRevengeTrigger() : AiLeaf_CheckTrigger(status => status.EnemyActionRevengeInfoList);

/// <summary>What it does every few turns?</summary>
public class AiLeaf_CheckTurnTrigger() : AiLeaf_CheckTrigger(status => status.EnemyActionTurnInfoList);

/// <summary>Carries the special action out.</summary>
public class AiLeaf_TriggerSkillAttackByArt : AiLeaf_OfEnemies
{
    // A changed form keeps the actions of the old one, but need not have their skills.
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var action = (EnemyActionInfo)tree._SharedData[BattleAiKey.EnemyActionInfo];
        action.Trigger();
        int index = ChosenOf(tree).GetComponent<SkillComponent>().FindSkill(action.StatusEffect.SkillId);
        if (index < 0)
            return ENodeReturn.Failure;
        Commands.TriggerSkillAttack(ChosenOf(tree), null, index);
        return ENodeReturn.Success;
    }
}

/// <summary>Draws a skill.</summary>
public class AiLeaf_TriggerSkillAttack : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var skills = ChosenOf(tree).GetComponent<EnemySkillComponent>();
        float draw = Instance.RulesRandom.Float(0, 1);
        int index = skills.GetRateList().FindIndex(rate => rate >= draw);
        if (index < 0 || !skills.CanUseSkill)
            return ENodeReturn.Failure;
        Commands.TriggerSkillAttack(ChosenOf(tree), null, index);
        return ENodeReturn.Success;
    }
}

/// <summary>Just attacks.</summary>
public class AiLeaf_TriggerNormalAttack : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        Commands.TriggerNormalAttack(ChosenOf(tree));
        return ENodeReturn.Success;
    }
}

/// <summary>
/// Tries each of the enemy's skills, of which the last that succeeds is used. A simpler way to play an enemy, which stands in
/// no tree.
/// </summary>
public class AiLeaf_TriggerAction : AiLeaf_OfEnemies
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        if (AttackerOf(tree) is not { } attacker)
            return ENodeReturn.Success;
        var skills = attacker.GetComponent<EnemySkillComponent>();
        int chosen = -1;
        for (int i = 0; i < skills.GetSkillCount(); i++)
            if (Instance.RulesRandom.Float(0, 1) <= skills.GetSkillTriggerRate(i))
                chosen = i;
        if (chosen < 0)
            Commands.TriggerNormalAttack(attacker);
        else
            Commands.TriggerSkillAttack(attacker, null, chosen);
        return ENodeReturn.Success;
    }
}
