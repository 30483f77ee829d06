using Vantrel.Gui;

namespace Vantrel.Battle;

/// <summary>The lower part of a battle's screen, which shows one panel at a time.</summary>
public abstract class PanelBaseWidget : SwitcherWidget
{
    public enum EPanelType
    {
        Disable,
        Drive,
        Skill,
        Smash,
        DollSkillSelection,
        UserSkillSelection,
        TargetSelection,
        Number,
    }

    public override int SwitchItemNumber => (int)EPanelType.Number;

    public bool IsPopupActive => ActiveItemType > (int)EPanelType.Drive;

    public void RegisterItem(EPanelType type, AbstractStatefulAnimationWidget item) => RegisterItem((int)type, item);

    public void SetActiveItem(EPanelType type) => SetActiveItem((int)type);

    /// <summary>Fills the list of a doll's skills, without opening it.</summary>
    public abstract void SetActiveDoll(BattleCharacter doll);

    /// <summary>Fills the list of targets for a skill of the active doll, without opening it.</summary>
    public abstract void SetActiveSkill(SkillBase skill, int index);
}
