using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>Takes the commands of a phase, from players and from the computer. Each phase answers those that it allows.</summary>
public class ActionTrigger : IVirtualController
{
    public virtual void TriggerNormalAttack(BattleCharacter character) { }

    public virtual void TriggerSkillAttack(BattleCharacter character, BattleCharacter? target, int index) { }

    public virtual void TriggerBurstAttack(BattleCharacter character, BattleCharacter? target) { }

    public virtual void TriggerNormalAttack(NormalAttackData data) { }

    public virtual void TriggerNormalAttack(List<CharacterId> attackerList) { }

    public virtual void SetTarget(BattleCharacter target) { }
}

/// <summary>What a player may do in his turn, in a quest as in a duel: aim, and use skills and bursts at will.</summary>
public abstract class ActionTrigger_Player : ActionTrigger
{
    protected abstract BattleCharacter Player { get; }

    private static BattleManager Battle => BattleManager.Instance;

    public override void TriggerSkillAttack(BattleCharacter character, BattleCharacter? target, int index)
    {
        var skills = character.GetComponent<SkillComponent>();
        if (skills.CanUseSkill && Battle.CanAcceptInput)
            skills.Trigger(target, index, Battle.RandomSeed);
        if (Battle.IsLocalPlayerAutoEnabled)
            CountAutoSkill();
    }

    public override void TriggerBurstAttack(BattleCharacter character, BattleCharacter? target)
    {
        if (Battle.CanAcceptInput)
            character.GetComponent<BurstComponent>().Trigger(target, Battle.RandomSeed);
    }

    public override void SetTarget(BattleCharacter target) => Player.GetComponent<TargetComponent>().Target = target;

    /// <summary>Auto play has tried one of the skills that it may in this phase.</summary>
    protected abstract void CountAutoSkill();
}
