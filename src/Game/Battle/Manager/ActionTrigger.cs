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

/// <summary>Takes the commands of a guild battle.</summary>
public class ActionTrigger_Gvg : ActionTrigger
{
    public virtual void TriggerUseBpRecoveryItem() { }

    public virtual void TriggerUseHpRecoveryItem() { }

    public virtual void TriggerEscapeBattle() { }

    public virtual void TriggerEncouragement() { }

    public virtual void TriggerChangeFormation(int formation, bool isInvisibleBusyIcon) { }

    public virtual void TriggerChangeCameraView() { }

    public virtual void TriggerTacticsSkill(BattleCharacter? target, int skillIndex) { }
}
