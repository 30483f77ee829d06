using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>A part of a battle's screen that slides in and out, and is hidden while it is closed.</summary>
public abstract class BattlePanel : StatefulAnimationWidget
{
    public override bool IsVisibleInClosedState => true;

    /// <summary>Open, or on the way there.</summary>
    public bool IsOpen => _StateMachine.CurrentState == State_Opening || _StateMachine.CurrentState == State_Opened;

    public override void TriggerEnter()
    {
        if (IsOpen)
            return;
        base.TriggerEnter();
        OnOpening();
    }

    protected virtual void OnOpening() { }
}
