/*
 * Runs the footer panel for an attack on the own core. While the panel is open, a check in each
 * frame updates the timer and reads the recast of the cheer from the local player's means. That
 * recast alone decides whether the bar is seen or the button can be pressed.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The footer while the own core is attacked: the seconds that this still lasts, and the button that cheers.</summary>
public class GvgFooterStatusCoreAttackedPanelWidget : GvgFooterStatusPanelWidgetBase
{
    private readonly ButtonWidget mCheerButton;
    private readonly ProgressBar mCheerRecastBar;
    private readonly CoreAttackedWidget mTimer;

    public GvgFooterStatusCoreAttackedPanelWidget()
    {
        mCheerButton = BindButton("mcStatus/mcCheerBtn", SystemSound.Confirm, OnCheerClicked);
        mCheerRecastBar = Bind<ProgressBar>("mcStatus/mcRecastBar");
        mTimer = Bind<CoreAttackedWidget>("mcStatus/mcMess01");
        Bind<FrameImage>("mcStatus/mcUIeffect00").MouseEnabled = true;
        EachFrame(Update);
    }

    private void OnCheerClicked()
    {
        GvgBattleManager.Actions.TriggerEncouragement();
        // Reads the recast straight after the click, so the button need not wait for the next
        // frame to follow it.
        Update();
    }

    private void Update()
    {
        if (!IsOpen)
            return;
        mTimer.Update();
        mCheerRecastBar.Progress = Means.RecastTimeRate_Encourage;
        mCheerRecastBar.IsVisible = Means.RecastTime_Encourage > 0;
        // Bar and button exclude each other: a recast above 0 shows the bar and locks the button.
        mCheerButton.IsButtonEnabled = !mCheerRecastBar.IsVisible;
    }
}
