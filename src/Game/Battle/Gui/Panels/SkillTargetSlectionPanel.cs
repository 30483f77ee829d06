/*
 * Offers the fighters of one side as targets for a skill that has already been chosen.
 * SetActiveSkill has to run before the popup opens: it stores the skill's index, describes the
 * skill and hands each item a fighter. A tap then goes through Order, which brings back the drives
 * and uses the skill on that item's Reference. Cancel leads to the drives, as Previous is not
 * overridden here.
 */
using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>Lists whom a skill can reach, and uses it on the one who is tapped.</summary>
public class SkillTargetSlectionPanel : FooterPopup
{
    private readonly List<TargetItem> mTargetItems;
    /// <summary>
    /// The skill's place among the user's skills, which is how the command names it; the skill
    /// itself is not kept.
    /// </summary>
    private int mIndex;

    public SkillTargetSlectionPanel()
    {
        mTargetItems = Bind<FrameImage>("mcSkillSelectPnl").LoadWidgetListByName<TargetItem>("mcDriveSetPosition0", 1);
        foreach (var item in mTargetItems)
            item.OnMouseClickCallback += _ => Order(to => to.TriggerSkillAttack(mPanel.ActiveDoll, item.Reference, mIndex));
    }

    public void SetActiveSkill(BattleCharacter user, SkillBase skill, int index)
    {
        mIndex = index;
        SetText("mcSkillPnl03/txtSkillName", skill.Name);
        SetText("mcSkillPnl03/txtSkillDetail", skill.Description);
        Bind<FrameImage>("mcSkillPnl03/mcSkillIconPosition02").ShowIcon(BattlePictures.Skill(skill));
        // Flipping the lowest bit gives the opposing team: 0 becomes 1 and 1 becomes 0. The side
        // is relative to the user, not to the local player.
        var side = LocalSide.Battle.GetFighters(skill.TargetSide == ETargetSide.Ally ? user.TeamId : user.TeamId ^ 1);
        // Items beyond the number of fighters get null and hide.
        foreach (var (i, item) in mTargetItems.Index())
            item.SetReference(side.ElementAtOrDefault(i));
    }

    /// <summary>One who may be chosen; hidden for one who has fallen.</summary>
    public class TargetItem : FrameImage
    {
        public TargetItem()
        {
            MouseEnabled = true;
            SetSoundEffect(SystemSound.Confirm);
        }

        public BattleCharacter? Reference { get; private set; }

        public void SetReference(BattleCharacter? character)
        {
            // Decided anew at each call, so an item hidden for one skill can come back for the
            // next.
            IsVisible = character != null && character.IsEnabled();
            if (character == null || !IsVisible)
                return;
            Reference = character;
            Bind<FrameImage>("mcChaIconPosition").ShowIcon(BattlePictures.Drive(character));
            SetFrame("mcIcon3D01/mcForceType", (int)character.ForceType);
            SetText("mcIcon3D01/mcName/txtName", character.Name);
            var life = character.GetComponent<DamageableComponent>();
            Bind<ProgressBar>("mcIcon3D01/mcHp").Show(life.Hp, life.MaxHp);
        }
    }
}
