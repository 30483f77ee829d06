namespace Vantrel.Battle;

/// <summary>A panel with which the player puts his chain together.</summary>
public abstract class ChainControls : BattlePanel
{
    // Auto play does without them, so they neither slide in nor out: they are whole in the frame in which it ends.
    public override void TriggerEnter()
    {
        base.TriggerEnter();
        if (LocalSide.Battle.IsLocalPlayerAutoEnabled)
            SetCurrentState(State_Opened);
    }

    public override void TriggerExit()
    {
        if (IsOpen && LocalSide.Battle.IsLocalPlayerAutoEnabled)
            SetCurrentState(State_Closed);
        else
            base.TriggerExit();
    }
}
