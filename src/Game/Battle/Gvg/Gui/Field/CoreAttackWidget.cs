/*
 * Shows the time and shots of a core attack, to attackers and defenders. CoreAttackWidget is no
 * widget itself but drives two that it binds under the given one: state changes set their
 * visibility, network data renews the shots, and each frame renews the seconds. CoreAttackedWidget
 * shows the seconds to the defending side, and CoreAttackPrepareWidget is the banner before the
 * attack.
 */
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The seconds and the shots that are left of the own club's core attack.</summary>
public class CoreAttackWidget
{
    public CoreAttackWidget(Widget back)
    {
        _CoreAttackTime = back.Bind<NumberWidget>("mcCoreAttackTime");
        _CoreAttackCount = back.Bind<CoreAttackCountWidget>("mcCoreCount");
        _CoreAttackCount.MaxCount = Match.ConstantData.CoreAttackMaxCount;
        FollowState(OnStateTypeChanged);
        Match.OnNetworkSequenceDataUpdatedCallback += (_, _, _) => ShowCount();
        EachFrame(Update);
    }

    public NumberWidget _CoreAttackTime { get; }
    public CoreAttackCountWidget _CoreAttackCount { get; }

    private void OnStateTypeChanged(EStateType state)
    {
        bool isVisible = IsCoreAttacking;
        _CoreAttackTime.IsVisible = isVisible;
        _CoreAttackCount.IsVisible = isVisible;
        // Data that came before the attack began were passed over by ShowCount, so the count is
        // fetched again on the change of state.
        ShowCount();
    }

    private void ShowCount()
    {
        // Without a rush the last count stays on display.
        if (IsCoreAttacking && Rush is { } rush)
            _CoreAttackCount.RemainCount = rush.RemainAttackCount;
    }

    private void Update()
    {
        // Visibility doubles as the sign that the own club is attacking, so nothing is written at
        // other times.
        if (_CoreAttackTime.IsVisible)
            _CoreAttackTime.SetNumber(CoreAttackSecondsLeft, isPadZero: true);
    }
}

/// <summary>The shots that are left, of how many.</summary>
public class CoreAttackCountWidget : FrameImage
{
    public int RemainCount
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    public int MaxCount
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    /// <summary>
    /// Both numbers are padded with blanks to two places, so 3 of 10 reads " 3/10" and the text
    /// keeps its length. Either setter redraws the whole text.
    /// </summary>
    private void Show() => SetText("txtCount", $"{RemainCount, 2}/{MaxCount, 2}");
}

/// <summary>The seconds for which the own core is still attacked.</summary>
public class CoreAttackedWidget : FrameImage
{
    /// <summary>
    /// Longer times are capped: 120 seconds show as 99 until fewer are left.
    /// </summary>
    private const int MostSeconds = 99;

    private readonly NumberWidget mTimer;

    public CoreAttackedWidget()
    {
        mTimer = Bind<NumberWidget>("mcTime");
    }

    /// <summary>
    /// The class does not sign up for frames itself, so its owner has to call this for the timer to
    /// move.
    /// </summary>
    public void Update() => mTimer.SetNumber(Math.Min(CoreAttackSecondsLeft, MostSeconds), isPadZero: true);
}

/// <summary>The banner before a core attack.</summary>
public class CoreAttackPrepareWidget : FrameImage
{
    public CoreAttackPrepareWidget()
    {
        FollowState(state =>
        {
            IsVisible = state == EStateType.CoreAttackStartPrepare;
            // Frame 0 is for the own club's attack. Without a rush the comparison with null fails,
            // which gives frame 1.
            CurrentFrame = Rush?.AttackerTeamId == Own.TeamId ? 0 : 1;
        });
    }
}
