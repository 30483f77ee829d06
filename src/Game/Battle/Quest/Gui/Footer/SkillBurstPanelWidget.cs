using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.PanelBaseWidget;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A tile for each doll and one for the player; a tap leads to what that one can do.</summary>
public class SkillBurstPanelWidget : SkillBurstPanelWidgetBase
{
    public UserSkillPanel _UserSkillPanel { get; private set; } = null!;
    public FrameImage _PlayerImage { get; private set; } = null!;

    protected override IEnumerable<BattleCharacter?> Dolls => LocalSide.Dolls;

    public override void RefreshPanel()
    {
        base.RefreshPanel();
        _UserSkillPanel.Refresh();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _UserSkillPanel = Bind<UserSkillPanel>("mcPopupAvater");
        _UserSkillPanel._TriggerButton.OnButtonClickedCallback += _ => mPanel.SetActiveItem(EPanelType.UserSkillSelection);
        _PlayerImage = _UserSkillPanel.Bind<FrameImage>("mcHugo");
    }

    /// <summary>The player's tile with its button.</summary>
    public class UserSkillPanel : PlayerTile
    {
        public ButtonWidget _TriggerButton { get; private set; } = null!;

        protected override void OnInitialize()
        {
            base.OnInitialize();
            _TriggerButton = BindButton("mcVantrelBtn", SystemSound.Confirm);
            LocalSide.OwnSkill.OnSkillGaugeChangedCallback += _ => Refresh();
        }
    }
}
