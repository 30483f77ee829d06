using Vantrel.Media;
using static Vantrel.Battle.PanelBaseWidget;

namespace Vantrel.Battle;

/// <summary>A popup that takes the place of the drives until the player gives a command or cancels.</summary>
public abstract class FooterPopup : BattlePopup
{
    protected FooterPopup()
    {
        BindAnswer("mcCancelBtn00", SystemSound.Cancel, OnCancleClicked);
    }

    public PanelBaseWidget mPanel { get; private set; } = null!;

    /// <summary>Where the cancel button leads.</summary>
    protected virtual EPanelType Previous => EPanelType.Drive;

    public virtual void Initialize(PanelBaseWidget panel) => mPanel = panel;

    protected void OnCancleClicked() => mPanel.SetActiveItem(Previous);

    /// <summary>Gives the battle a command. The drives come back first, since a command that begins hides them.</summary>
    protected void Order(Action<ActionTrigger> command)
    {
        if (!IsOpen)
            return;
        mPanel.SetActiveItem(EPanelType.Drive);
        if (LocalSide.Actions is { } actions)
            command(actions);
    }
}
