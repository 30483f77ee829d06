using Vantrel.Gui;
using Vantrel.Media;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The own club's chain: one look for a mate's link, one for the player's, and a red one when his next would be a shot.
/// </summary>
public class ChainWidget : FrameImage
{
    private const int LinksToShot = 10;
    private const int RushSound = 143;

    private readonly SubChainWidget[] mSubWidgetList;
    private int mComboCount;

    public ChainWidget()
    {
        mSubWidgetList = Array.ConvertAll(Enum.GetValues<ESubWidgetType>(), type => Bind<SubChainWidget>($"mcChain{type}"));
        ActiveSubWidget = mSubWidgetList[(int)ESubWidgetType.Ally];
        ShowActiveSubWidget();
        Match.OwnTeam.OnComboChangedCallback += OnComboChanged;
        OnComboChanged(Match.OwnTeam);
        FollowState(OnStateTypeChanged);
    }

    public enum ESubWidgetType
    {
        Ally,
        Player,
        Rush,
    }

    /// <summary>The look that is seen.</summary>
    public SubChainWidget ActiveSubWidget { get; private set; }

    // Every update tells of the chain, changed or not.
    private void OnComboChanged(Team_Gvg club)
    {
        var type =
            club.LatestComboCharacter == Own ? ESubWidgetType.Player
            : club.ComboCount % LinksToShot == LinksToShot - 1 ? ESubWidgetType.Rush
            : ESubWidgetType.Ally;
        var look = mSubWidgetList[(int)type];
        if (club.ComboCount == mComboCount && (look == ActiveSubWidget || mComboCount == 0))
            return;
        mComboCount = club.ComboCount;
        ActiveSubWidget = look;
        ShowActiveSubWidget();
        if (type == ESubWidgetType.Rush)
            SystemSound.Play(RushSound);
        look.Play(mComboCount);
    }

    private void ShowActiveSubWidget()
    {
        foreach (var look in mSubWidgetList)
            look.IsVisible = look == ActiveSubWidget;
    }

    private void OnStateTypeChanged(EStateType state)
    {
        IsVisible = state == EStateType.BattleLoop;
        if (IsVisible && mComboCount > 0)
            ActiveSubWidget.Play(mComboCount);
    }

    /// <summary>One of the looks.</summary>
    public class SubChainWidget : AnimationWidget
    {
        public void Play(int count)
        {
            Bind<NumberWidget>("mcComboCounts2").SetNumber(count, initialPos: true);
            PlayAnimation(0, LastFrame);
        }
    }
}
