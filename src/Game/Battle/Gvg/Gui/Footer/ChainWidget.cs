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
    private const int LinksToShot = 10,
        RushSound = 143;

    private AnimationWidget[] mSubWidgetList = [];
    private int mComboCount;

    public enum ESubWidgetType
    {
        Ally,
        Player,
        Rush,
    }

    public ESubWidgetType ActiveType { get; private set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        mSubWidgetList = Array.ConvertAll(Enum.GetValues<ESubWidgetType>(), type => Bind<AnimationWidget>($"mcChain{type}"));
        Match.OwnTeam.OnComboChangedCallback += OnComboChanged;
        OnComboChanged(Match.OwnTeam);
        FollowState(OnStateTypeChanged);
    }

    // Every update tells of the chain, changed or not.
    private void OnComboChanged(Team_Gvg club)
    {
        var type =
            club.LatestComboCharacter == Own ? ESubWidgetType.Player
            : club.ComboCount % LinksToShot == LinksToShot - 1 ? ESubWidgetType.Rush
            : ESubWidgetType.Ally;
        if (club.ComboCount == mComboCount && (type == ActiveType || mComboCount == 0))
            return;
        (mComboCount, ActiveType) = (club.ComboCount, type);
        if (type == ESubWidgetType.Rush)
            SystemSound.Play(RushSound);
        Play();
    }

    private void OnStateTypeChanged(EStateType state)
    {
        IsVisible = state == EStateType.BattleLoop;
        if (IsVisible && mComboCount > 0)
            Play();
    }

    private void Play()
    {
        var active = mSubWidgetList[(int)ActiveType];
        foreach (var look in mSubWidgetList)
            look.IsVisible = look == active;
        active.Bind<NumberWidget>("mcComboCounts2").SetNumber(mComboCount, initialPos: true);
        active.PlayAnimation(0, LastFrame);
    }
}
