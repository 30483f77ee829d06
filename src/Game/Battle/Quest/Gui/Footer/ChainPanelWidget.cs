/*
 * Subscribes to the player's chain when it is built and replays its clip from the start with the
 * new count, except for a count of 0; a finished clip goes back to frame 0.
 */
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Flashes the length of the player's chain whenever it changes.</summary>
public class ChainPanelWidget : AnimationWidget
{
    public ChainPanelWidget()
    {
        LocalSide.Player.GetComponent<ChainComponent>().OnChainChangedCallback += OnChainChanged;
        OnAnimationFinishedCallback += _ => CurrentFrame = 0;
    }

    private void OnChainChanged(int count)
    {
        if (count == 0)
            return;
        SetNumber("mcChainCounts/mcText", count);
        PlayAnimation(0, LastFrame);
    }
}
