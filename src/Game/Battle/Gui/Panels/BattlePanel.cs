using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>A part of a battle's screen that slides in and out, and is hidden while it is closed.</summary>
public abstract class BattlePanel : StatefulAnimationWidget
{
    public override bool IsVisibleInClosedState => true;

    public override void TriggerEnter()
    {
        if (IsOpen)
            return;
        base.TriggerEnter();
        OnOpening();
    }

    protected virtual void OnOpening() { }
}
