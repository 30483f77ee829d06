using Vantrel.Battle.BehaviourTrees;

namespace Vantrel.Battle;

/// <summary>May the computer try another skill for the player in this phase?</summary>
/// <param name="count">How many it still may.</param>
public class AiLeaf_CheckAutoSkillCount(Func<int> count) : AiLeaf_Condition(() => count() > 0);

/// <summary>Looks for dolls who can use a skill now.</summary>
public class AiLeaf_CheckCanUseSkillCharacter(Func<List<BattleCharacter>> dolls) : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var users = dolls().FindAll(doll => doll.GetComponent<SkillComponent>().CanUseSkill);
        tree.AddSharedData(BattleAiKey.SkillUserList, users);
        return users.Count > 0 ? ENodeReturn.Success : ENodeReturn.Failure;
    }
}

/// <summary>Lets one of them use the first skill that is ready. If it is for opponents, it hits any who stands.</summary>
public class AiLeaf_TriggerSkilll(Func<List<BattleCharacter>> opponents) : Leaf
{
    protected override ENodeReturn OnUpdate(BehaviourTree tree)
    {
        var random = BattleManager.Instance.RulesRandom;
        var user = random.OneOf((List<BattleCharacter>)tree._SharedData[BattleAiKey.SkillUserList]);
        var skills = user.GetComponent<SkillComponent>();
        int index = skills.GetRecastList().TakeWhile(turns => turns > 0).Count();
        var targets = skills.GetSkill(index) is { TargetSide: ETargetSide.Opponent }
            ? opponents().FindAll(LocalSide.IsEnabled)
            : [];
        ServiceLocator
            .Require<VirtualController>()
            .GetVirtualController<ActionTrigger>()
            .TriggerSkillAttack(user, targets.Count > 0 ? random.OneOf(targets) : null, index);
        return ENodeReturn.Success;
    }
}
