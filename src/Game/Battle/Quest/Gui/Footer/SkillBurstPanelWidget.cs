using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.PanelBaseWidget;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>A tile for each doll and one for the player; a tap leads to what that one can do.</summary>
public class SkillBurstPanelWidget : SkillBurstPanelWidgetBase
{
    public DollPanel _DollPanel { get; private set; } = null!;
    public UserSkillPanel _UserSkillPanel { get; private set; } = null!;
    public FrameImage _PlayerImage { get; private set; } = null!;

    public void RefreshPanel()
    {
        _DollPanel.RefreshPanel();
        _UserSkillPanel.Refresh();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _DollPanel = Bind<DollPanel>("mcPopup");
        foreach (var tile in _DollPanel._ItemList) tile.OnMouseClickCallback += _ => OnItemClicked(tile);
        _UserSkillPanel = Bind<UserSkillPanel>("mcPopupAvater");
        _UserSkillPanel._TriggerButton.OnButtonClickedCallback += _ => mPanel.SetActiveItem(EPanelType.UserSkillSelection);
        _PlayerImage = _UserSkillPanel.Bind<FrameImage>("mcHugo");
    }

    // Whatever changes a tile is a command, and a command closes the popup.
    protected override void OnOpening()
    {
        base.OnOpening();
        RefreshPanel();
    }

    private void OnItemClicked(DollPanel.ItemWidget tile)
    {
        mPanel.SetActiveDoll(tile._Doll!);
        mPanel.SetActiveItem(EPanelType.DollSkillSelection);
    }

    /// <summary>The dolls in their order.</summary>
    public class DollPanel : FrameImage
    {
        public List<ItemWidget> _ItemList { get; private set; } = [];

        public void RefreshPanel()
        {
            foreach (var (i, tile) in _ItemList.Index()) tile.Initialize(LocalSide.Dolls.ElementAtOrDefault(i));
        }

        protected override void OnInitialize()
        {
            base.OnInitialize();
            _ItemList = LoadWidgetListByName<ItemWidget>("mcPinoPnl0", 1);
        }

        /// <summary>A tile that can be tapped.</summary>
        public class ItemWidget : DollTile
        {
            public BattleCharacter? _Doll { get; private set; }

            public void Initialize(BattleCharacter? doll) => Show(_Doll = doll, showsRecast: true);

            protected override void OnInitialize()
            {
                base.OnInitialize();
                MouseEnabled = true;
                SetSoundEffect(SystemSound.Confirm);
            }
        }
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
