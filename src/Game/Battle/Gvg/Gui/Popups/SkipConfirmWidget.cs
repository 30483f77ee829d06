using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Asks whether the tutorial is really to be skipped.</summary>
public class SkipConfirmWidget : BattlePopup
{
    public SkipConfirmWidget()
    {
        BindAnswer("mcPopupEtcWin/mcBtnSkip", SystemSound.Confirm, OnSkipClicked);
        BindAnswer("mcPopupEtcWin/mcBtnClose", SystemSound.Cancel, TriggerExit);
    }

    /// <summary>Opens above the lesson's masks and highlights.</summary>
    public void Ask()
    {
        RemoveFromParent();
        GuiLayers.Root_HighLight.AddChild(this);
        TriggerEnter();
    }

    protected override void OnBackKey() => TriggerExit();

    private void OnSkipClicked()
    {
        TriggerExit();
        Match.ExitTutorial();
    }
}
