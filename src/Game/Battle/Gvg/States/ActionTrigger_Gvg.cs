namespace Vantrel.Battle.Gvg;

/// <summary>Takes the commands of a guild battle.</summary>
public class ActionTrigger_Gvg : ActionTrigger
{
    /// <summary>Whether he may attack, recover and use tactics now.</summary>
    public virtual bool MayAct => false;

    public virtual bool MayChangeRow => false;

    public virtual void TriggerUseBpRecoveryItem() { }

    public virtual void TriggerUseHpRecoveryItem() { }

    public virtual void TriggerEscapeBattle() { }

    public virtual void TriggerEncouragement() { }

    public virtual void TriggerChangeFormation(int formation, bool isInvisibleBusyIcon) { }

    public virtual void TriggerChangeCameraView() { }

    public virtual void TriggerTacticsSkill(BattleCharacter? target, int skillIndex) { }
}
