/*
 * Holds the two answers to a defeat: ContinuePopupWidget asks the server for a revival and brings
 * the battle back when that succeeds, ChargePopupWidget closes and has ContinueUtility ask for the
 * gems anew.
 */
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Offers to bring all dolls back for gems.</summary>
public class ContinuePopupWidget : ContinueBaseWidget
{
    private const int ReviveVoice = 14;

    private readonly RequestGuard mRequest = new();

    /// <summary>
    /// Makes the base class ignore the cancel button, so the player cannot retire while a revival
    /// is under way.
    /// </summary>
    protected override bool IsWaiting => mRequest.IsBusy;

    public override void SetStone(int gems)
    {
        base.SetStone(gems);
        // Exactly the required number of gems is enough.
        ConfirmButton.IsButtonEnabled = gems >= ConstBattleConfig.ContinueRequirementStoneCount;
    }

    protected override void OnConfirmButtonClicked() => mRequest.Send(Calls.QuestContinue, OnReserve);

    private void OnReserve(QuestContinueData answer)
    {
        // A refusal leaves the popup open and the battle as it was.
        if (answer.IsSuccess == 0)
            return;
        TriggerExit();
        // QuestHud hid itself when the battle failed.
        ServiceLocator.Require<BattleGui>()._Hud.IsVisible = true;
        QuestBattleManager.Instance.Revive();
        LocalSide.Player.gameObject?.Get<BattleVoiceComponent>()?.Play(ReviveVoice);
    }
}

/// <summary>Tells that the gems do not suffice, and looks again when asked.</summary>
public class ChargePopupWidget : ContinueBaseWidget
{
    protected override void OnConfirmButtonClicked()
    {
        TriggerExit();
        _Utility.Enter();
    }
}
