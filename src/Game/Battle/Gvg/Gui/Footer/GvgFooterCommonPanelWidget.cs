/*
 * Shows the player's BP, TP and dolls together with the buttons that open the popups. The
 * constructor binds the parts, fills the icon list and then follows the local player's means.
 * Their callbacks redraw the bars and texts at once, while TellChanges pops up the difference from
 * the cached values only when the panel is fully open. The front row panel shares the icons and
 * writes PreBp, so the front bar can stand below the back one.
 */
using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>What the footer shows in either row: BP, TP, the player's dolls and the ways to the popups.</summary>
public class GvgFooterCommonPanelWidget : GvgFooterPanelWidgetBase
{
    private int mCachedBp;
    private int mCachedTp;

    public GvgFooterCommonPanelWidget()
    {
        RootWidget = Bind<FrameImage>("mcBtnBase/mcFrontUIShake");
        _TacticsButton = BindKey("mcTcticsBtn", () => Owner._TacticsPopupWidget.OpenPopup());
        _ListButton = BindKey("mcListBtn", () => Owner._BattleDetailsView.Open(GvgPlayerListPopup.EViewType.Status));
        _RecoveryButton = BindKey("mcRecoveryBtn", () => Owner._RecoveryPanelWidget.Show());
        BindKey("mcListBtn2", () => Owner._BattleDetailsView.Open(GvgPlayerListPopup.EViewType.Ranking));
        RootWidget.SetVisible("mcNotUseMark", false);
        ShowDolls();
        FollowMeans();
    }

    public FrameImage RootWidget { get; }
    public ButtonWidget _TacticsButton { get; }
    public ButtonWidget _ListButton { get; }
    public ButtonWidget _RecoveryButton { get; }
    public ProgressBar _FrontBpBar => RootWidget.Bind<ProgressBar>("mcBPbar/mcBarFront");
    public ProgressBar _BackBpBar => RootWidget.Bind<ProgressBar>("mcBPbar/mcBarBack");
    public TextField _BpText => RootWidget.Bind<TextField>("txtBPCounts");
    public AnimationWidget _BpAnimation => RootWidget.Bind<AnimationWidget>("mcBPAnime");

    /// <summary>One for each doll, in their order.</summary>
    public List<PinoIconWidget> _IconList { get; } = [];

    /// <summary>The BP that would be left after an attack with the dolls that are picked.</summary>
    public int PreBp
    {
        get;
        set
        {
            // Only the text and the front bar move. The back bar keeps the real BP, so with 20 BP
            // and picks that cost 12 the front shows 8 and the gap is the cost.
            field = value;
            _BpText.Text = $"{value:D2}/{Means.MaxBp:D2}";
            _FrontBpBar.Show(value, Means.MaxBp);
        }
    }

    private static GvgHud Owner => GvgHud.Current;

    public void PlayBpShakeAnimation() => _BpAnimation.PlayAnimation(0, LastFrame);

    protected override void OnStateEntered(StateBase state)
    {
        bool isOpen = state == State_Opened;
        // The buttons take the mouse only while the panel rests open, so a click during the slide
        // does nothing.
        foreach (var button in (ButtonWidget[])[_TacticsButton, _ListButton, _RecoveryButton])
        {
            button.MouseChildrenEnabled = isOpen;
            button.MouseEnabled = isOpen;
        }
        if (isOpen)
            TellChanges();
    }

    private ButtonWidget BindKey(string name, Action open) => RootWidget.BindButton(name, SystemSound.Confirm, open);

    private void ShowDolls()
    {
        foreach (var (i, icon) in RootWidget.LoadWidgetListByName<PinoIconWidget>("mcSelectBtn0").Index())
        {
            // Icons beyond the number of dolls are hidden and left out of _IconList, so the icons
            // in the list have a doll and their Reference can be read.
            icon.IsVisible = i < Own.SlaveList.Count;
            if (!icon.IsVisible)
                continue;
            icon.SetReference((BattleCharacter_Doll)Own.SlaveList[i]);
            _IconList.Add(icon);
        }
    }

    private void FollowMeans()
    {
        // The cache is filled before the first calls below, so the starting values don't count as
        // a gain.
        mCachedBp = Means.Bp;
        mCachedTp = Means.Tp;
        Means.OnBpChangedCallback += OnBpChanged;
        Means.OnTpChangedCallback += OnTpChanged;
        OnBpChanged(Means);
        OnTpChanged(Means);
    }

    private void OnBpChanged(GvgLocalPlayerComponent means)
    {
        // This shows all BP as free and forgets the cost of the picks until somebody sets PreBp
        // again.
        PreBp = means.Bp;
        _BackBpBar.Show(means.Bp, means.MaxBp);
        TellChanges();
    }

    private void OnTpChanged(GvgLocalPlayerComponent means)
    {
        var bar = RootWidget.Bind<ProgressBar>("mcTPbar");
        bar.Show(means.Tp, means.MaxTp);
        RootWidget.SetText("txtTPCounts", $"{means.Tp:D2}/{means.MaxTp:D2}");
        TellChanges();
    }

    // What changes while the panel is away pops up when it is back.
    private void TellChanges()
    {
        // Leaving before the cache is written lets changes add up: 20 BP falling to 15 and rising
        // to 17 while the panel is away pop up as one -3.
        if (!IsOpened)
            return;
        if (Means.Bp != mCachedBp)
            CountAnimationWidget.Pop(RootWidget, RootWidget.Bind<FrameImage>("mcBPbar"), Means.Bp - mCachedBp);
        // TP pops up only when it rises; a loss just goes into the cache below.
        if (Means.Tp > mCachedTp)
            CountAnimationWidget.Pop(RootWidget, RootWidget.Bind<ProgressBar>("mcTPbar"), Means.Tp - mCachedTp);
        mCachedBp = Means.Bp;
        mCachedTp = Means.Tp;
    }
}
