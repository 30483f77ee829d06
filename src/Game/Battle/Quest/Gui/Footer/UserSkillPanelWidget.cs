/*
 * Writes the name and text of the player's skill 0 once, when it is built, and lets the button
 * order that skill without a target, enabled as long as the skill can be used.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Tells what the player's own skill does, and uses it.</summary>
public class UserSkillPanelWidget : FooterPopup
{
    public UserSkillPanelWidget()
    {
        _TriggerButton = BindButton("mcVantrellPnl/mcPopupVantrelBtn", SystemSound.Confirm);
        var own = LocalSide.OwnSkill;
        // Without a skill there is nothing to read at index 0, so the texts and the button stay
        // unconnected.
        if (own.GetSkillCount() == 0)
            return;
        SetText("mcVantrellPnl/txtVantrelName", own.GetSkill(0).Name);
        SetText("mcVantrellPnl/txtVantrelDetail", own.GetSkill(0).Description);
        _TriggerButton.OnButtonClickedCallback += _ => Order(to => to.TriggerSkillAttack(LocalSide.Player, null, 0));
        own.OnSkillGaugeChangedCallback += _ => _TriggerButton.IsButtonEnabled = own.CanUseSkill;
        // The gauge may be full already, and the callback tells of later changes alone.
        _TriggerButton.IsButtonEnabled = own.CanUseSkill;
    }

    public ButtonWidget _TriggerButton { get; }
}
