namespace Vantrel.Battle;

/// <summary>Takes the commands that concern the battle as a whole: its speed, auto battle and its menu.</summary>
public class SystemTrigger : IVirtualController
{
    public virtual void SetLocalPlayerAutoEnable(bool isEnable) => BattleManager.Instance.IsLocalPlayerAutoEnabled = isEnable;
}
