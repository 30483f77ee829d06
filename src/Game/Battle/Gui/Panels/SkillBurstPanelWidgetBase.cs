using Vantrel.Gui;
using Vantrel.Media;

namespace Vantrel.Battle;

/// <summary>The choice of who uses a skill or a burst; the only one of the footer's popups that the back key leaves.</summary>
public abstract class SkillBurstPanelWidgetBase : FooterPopup
{
    protected SkillBurstPanelWidgetBase()
    {
        _DollPanel = Bind<DollPanel>("mcPopup");
        foreach (var tile in _DollPanel._ItemList)
            tile.OnMouseClickCallback += _ => OnItemClicked(tile);
    }

    public DollPanel _DollPanel { get; }

    /// <summary>One for each tile, in their order.</summary>
    protected abstract IEnumerable<BattleCharacter?> Dolls { get; }

    public virtual void RefreshPanel()
    {
        foreach (var (i, tile) in _DollPanel._ItemList.Index())
            tile.Initialize(Dolls.ElementAtOrDefault(i));
    }

    // Whatever changes a tile is a command, and a command closes the popup.
    protected override void OnOpening()
    {
        base.OnOpening();
        RefreshPanel();
    }

    protected override void OnBackKey() => OnCancleClicked();

    private void OnItemClicked(DollPanel.ItemWidget tile)
    {
        if (tile._Doll is not { } doll)
            return;
        mPanel.SetActiveDoll(doll);
        mPanel.SetActiveItem(PanelBaseWidget.EPanelType.DollSkillSelection);
    }

    /// <summary>The row of tiles.</summary>
    public class DollPanel : FrameImage
    {
        public DollPanel()
        {
            _ItemList = LoadWidgetListByName<ItemWidget>("mcPinoPnl0", 1);
        }

        public List<ItemWidget> _ItemList { get; }

        /// <summary>A tile that can be tapped.</summary>
        public class ItemWidget : DollTile
        {
            public ItemWidget()
            {
                MouseEnabled = true;
                SetSoundEffect(SystemSound.Confirm);
            }

            public BattleCharacter? _Doll { get; private set; }

            public void Initialize(BattleCharacter? doll)
            {
                _Doll = doll;
                Show(doll, showsRecast: true);
            }
        }
    }
}
