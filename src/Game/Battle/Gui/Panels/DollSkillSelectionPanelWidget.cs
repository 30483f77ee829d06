/*
 * Shows one doll's burst and skills and turns a tap into a command. PanelBaseWidget.SetActiveDoll
 * calls SetActiveCharacter to fill the popup, which is a separate step from opening it. A tap on
 * the burst, or on a skill that needs no separate choice of target, goes through Order, which
 * brings the drives back and then triggers the attack on whomever the player aims at. A skill that
 * needs a target, on a panel that asks for one, leads on to the list of targets instead.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>
/// What one doll can do besides attacking: her burst and her skills. The enemies can still be aimed at above it.
/// </summary>
public class DollSkillSelectionPanelWidget : FooterPopup
{
    private readonly FrameImage mCharaImage;
    /// <summary>
    /// Kept for the aim callback, which has to redraw the mark for the doll on show; null until
    /// SetActiveCharacter has run.
    /// </summary>
    private BattleCharacter? mUser;

    public DollSkillSelectionPanelWidget()
    {
        mCharaImage = Bind<FrameImage>("mcCharaImage");
        // The doll and the target are read when the command is given, not when the button is
        // bound, so a change of aim while the popup is open counts.
        _BurstTrigger = BindButton(
            "mcBurstlPnl",
            SystemSound.Confirm,
            () => Order(to => to.TriggerBurstAttack(mPanel.ActiveDoll, LocalSide.Aim.Target))
        );
        _SkillItem = LoadWidgetListByName<SkillItemWidget>("mcSkillPnl", 0, 2);
        foreach (var item in _SkillItem)
            item.OnButtonClickedCallback += _ => OnSkillClicked(item);
        LocalSide.Aim.OnTargetChangedCallback += _ => mCharaImage.ShowForceMark(mUser);
    }

    public ButtonWidget _BurstTrigger { get; }
    public List<SkillItemWidget> _SkillItem { get; }

    /// <summary>
    /// Cancel goes one step back, to the panel that the skill and burst button opens, and not to
    /// the drives.
    /// </summary>
    protected override PanelBaseWidget.EPanelType Previous => PanelBaseWidget.EPanelType.Smash;

    public void SetActiveCharacter(BattleCharacter doll)
    {
        mUser = doll;
        var burst = doll.GetComponent<BurstComponent>();
        _BurstTrigger.IsButtonEnabled = burst.CanUseBurst;
        _BurstTrigger.SetText("mcSkillBtn02/txtSkillName", burst.BurstAttackName);
        _BurstTrigger.SetText("mcSkillBtn02/txtSkillDetail", burst.BurstAttackDescription);
        // With repeatsLast, a slot past the end of the doll's list copies her last status. If that
        // list is just Unequipped, slot 1 is Unequipped too. If it is just Equiped and she has one
        // skill, slot 1 would get index 1, which is not below the count of 1, and so comes out as
        // Locked.
        foreach (var (slot, item) in _SkillItem.Index())
            item.Show(SkillSlot.Of(doll, slot, repeatsLast: true), doll.GetComponent<SkillComponent>().CanUseSkill);
        mCharaImage.Bind<FrameImage>("mcCharaImagePosition").ShowIcon(BattlePictures.Bust(doll));
        mCharaImage.Bind<FrameImage>("mcChaIconPosition").ShowIcon(BattlePictures.Name(doll));
        mCharaImage.SetFrame("mcForceType", (int)doll.ForceType);
        mCharaImage.ShowForceMark(doll);
    }

    private void OnSkillClicked(SkillItemWidget item)
    {
        // Played by hand, since these items are subscribed to directly and not bound together with
        // a sound as the burst button is.
        SystemSound.Play(SystemSound.Confirm);
        var slot = item.Slot;
        if (mPanel.AsksForTarget && slot.Skill is { IsNeedTarget: true } skill)
        {
            // The list of targets is filled first, because SetActiveItem only switches to it.
            // slot.Index counts the doll's skills and not the places: with Unequipped before
            // Equiped, the skill in place 1 has index 0.
            mPanel.SetActiveSkill(skill, slot.Index);
            mPanel.SetActiveItem(PanelBaseWidget.EPanelType.TargetSelection);
        }
        else
            Order(to => to.TriggerSkillAttack(mPanel.ActiveDoll, LocalSide.Aim.Target, slot.Index));
    }

    /// <summary>One skill slot. Only a skill that is ready can be tapped.</summary>
    public class SkillItemWidget : ButtonWidget
    {
        public ButtonWidget _Trigger => this;
        internal SkillSlot Slot { get; private set; }

        internal void Show(SkillSlot slot, bool canUseSkill)
        {
            bool isLocked = slot.Status == DollActiveSkillStatus.Locked;
            // Kept for OnSkillClicked, which takes the skill and its index from here.
            Slot = slot;
            // All three must hold: a skill in the slot, no turns of rest left, and a doll who can
            // use skills now. With a Recast of 2 the button is off and the counter below shows 2.
            IsButtonEnabled = slot is { Skill: not null, Recast: 0 } && canUseSkill;
            var root = Bind<FrameImage>("mcSkillBtn00");
            root.SetText("txtSkillName", slot.Skill?.Name);
            root.SetText(
                "txtSkillDetail",
                isLocked ? DisplayText.Of(BattleLocalizeKey.SkillLockedDescription) : slot.Skill?.Description
            );
            root.Bind<SkillCounterWidget>("mcRecastCount01").SetNumber(slot.Recast);
            // Without a skill the icon still tells the two cases apart: a padlocked slot, or one
            // that is merely empty.
            root.Bind<FrameImage>("mcSkillIconPosition02")
                .ShowIcon(
                    slot.Skill != null
                        ? BattlePictures.Skill(slot.Skill)
                        : BattlePictures.Skill(isLocked ? BattlePictures.LockedSkillId : BattlePictures.EmptySkillId)
                );
        }
    }
}
