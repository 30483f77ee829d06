using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.PanelBaseWidget;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A tile for each doll and one for the player; a tap leads to what that one can do.</summary>
public class SkillBurstPanelWidget : SkillBurstPanelWidgetBase
{
    public SkillBurstPanelWidget()
    {
        _UserSkillPanel = Bind<UserSkillPanel>("mcPopupAvater");
        _UserSkillPanel._TriggerButton.OnButtonClickedCallback += _ => mPanel.SetActiveItem(EPanelType.UserSkillSelection);
        _PlayerImage = _UserSkillPanel.Bind<FrameImage>("mcHugo");
    }

    public UserSkillPanel _UserSkillPanel { get; }
    public FrameImage _PlayerImage { get; }

    protected override IEnumerable<BattleCharacter?> Dolls => LocalSide.Dolls;

    public override void RefreshPanel()
    {
        base.RefreshPanel();
        _UserSkillPanel.Refresh();
    }

    /// <summary>The player's tile with its button.</summary>
    public class UserSkillPanel : PlayerTile
    {
        public UserSkillPanel()
        {
            _TriggerButton = BindButton("mcVantrelBtn", SystemSound.Confirm);
            LocalSide.OwnSkill.OnSkillGaugeChangedCallback += _ => Refresh();
        }

        public ButtonWidget _TriggerButton { get; }
    }
}
