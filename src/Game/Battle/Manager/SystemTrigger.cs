using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>Takes the commands that concern the battle as a whole: its speed, auto battle and its menu.</summary>
public class SystemTrigger : IVirtualController
{
    private const int FastGuiFps = (int)(ConstBattleConfig.UiNormalFps * ConstBattleConfig.UiHighSpeedFpsRate);

    public virtual void SetGlobalTimeScale(float scale)
    {
        BattleManager.Instance.GlobalTimeScale = scale;
        ServiceLocator.Get<GuiManager>()?.SetGuiFps(scale > 1 ? FastGuiFps : GuiManager.DefaultFps);
    }

    public virtual void SetLocalPlayerAutoEnable(bool isEnable) => BattleManager.Instance.IsLocalPlayerAutoEnabled = isEnable;

    public virtual void TriggerOpenOption() => ServiceLocator.Get<BattleGui>()?._Hud.OpenMenu();
}
