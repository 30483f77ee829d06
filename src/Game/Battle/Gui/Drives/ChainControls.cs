namespace Vantrel.Battle;

/// <summary>A panel with which the player puts his chain together.</summary>
public abstract class ChainControls : BattlePanel
{
    // Auto play does without them, and they would only flash up as its chain begins.
    public override void TriggerExit()
    {
        if (IsOpen && LocalSide.Battle.IsLocalPlayerAutoEnabled)
            SetCurrentState(State_Closed);
        else
            base.TriggerExit();
    }
}
