/*
 * Offers three ways to recover and enables each only while it can be used. The constructor binds
 * the buttons and subscribes Flush to whatever may change the answer: items, BP, HP, the BP ban,
 * the row and the battle state. A tap closes the popup first and then triggers its action.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The three ways to recover: an item for the BP, BP for the HP, and a rest in the back row.</summary>
public class RecoveryPanelWidget : GvgPopup
{
    public RecoveryPanelWidget()
    {
        BindChoice("mcPopup/mcCloseBtn", SystemSound.Cancel);
        // The buttons are bound before the subscriptions below, because Flush writes to all three.
        _RecoveryButton = BindChoice("mcBPRecoveryBtn", SystemSound.Confirm, () => Actions.TriggerUseBpRecoveryItem());
        _HpRecoveryButton = BindChoice("mcHPRecoveryBtn", SystemSound.Confirm, RecoverHp);
        _MoveBackwardButton = BindChoice(
            "mcMoveBtn",
            SystemSound.Confirm,
            () => Actions.TriggerChangeFormation(FormationId.Backward, isInvisibleBusyIcon: false)
        );
        SetText("txtHpCost", $"BP {Match.GvgHpRecoveryCost}");

        Means.OnRecoveryItemNumberChangedCallback += _ => Flush();
        Means.OnBpChangedCallback += _ => Flush();
        OwnLife.OnHpChangedCallback += _ => Flush();
        Status.OnCanNotUseHealBpChangedCallback += _ => Flush();
        FollowPlace(Own, Flush);
        FollowState(_ => Flush());
    }

    public ButtonWidget _RecoveryButton { get; }
    public ButtonWidget _HpRecoveryButton { get; }
    public ButtonWidget _MoveBackwardButton { get; }

    private static ActionTrigger_Gvg Actions => GvgBattleManager.Actions;
    private static GvgStatusComponent Status => Own.GetComponent<GvgStatusComponent>();

    private static void RecoverHp()
    {
        // Triggered while the doll selection still stands; the selection is reset afterwards.
        Actions.TriggerUseHpRecoveryItem();
        Own.GetComponent<GvgDollSelectionComponent>().ResetSelectedInfo();
    }

    private void Flush()
    {
        Bind<NumberWidget>("mcBPCountAll").SetNumber(Means.RecoveryItemNumber, isPadZero: true);
        SetVisible("mcNotUseMark", Status.CanNotUseHealBp);
        // Needs an item and room for more BP: at full BP the button is off, however many items are
        // left.
        _RecoveryButton.IsButtonEnabled =
            Actions.MayAct && Means.RecoveryItemNumber > 0 && !Status.CanNotUseHealBp && Means.Bp < Means.MaxBp;
        // BP equal to the cost is enough: at a cost of 3, 3 BP enable the button and 2 do not.
        _HpRecoveryButton.IsButtonEnabled = Actions.MayAct && OwnLife.Hp != OwnLife.MaxHp && Means.Bp >= Match.GvgHpRecoveryCost;
        _MoveBackwardButton.IsButtonEnabled = Actions.MayChangeRow && Own.IsForward();
    }
}
