using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The seconds and the shots that are left of the own club's core attack.</summary>
public class CoreAttackWidget
{
    public CoreAttackWidget(Widget back)
    {
        (_CoreAttackTime, _CoreAttackCount) = (back.Bind<NumberWidget>("mcCoreAttackTime"), back.Bind<FrameImage>("mcCoreCount"));
        FollowState(OnStateTypeChanged);
        Match.OnNetworkSequenceDataUpdatedCallback += (_, _, _) => ShowCount();
        EachFrame(Update);
    }

    public NumberWidget _CoreAttackTime { get; }
    public FrameImage _CoreAttackCount { get; }

    private void OnStateTypeChanged(EStateType state)
    {
        _CoreAttackTime.IsVisible = _CoreAttackCount.IsVisible = IsCoreAttacking;
        ShowCount();
    }

    private void ShowCount()
    {
        if (IsCoreAttacking)
            _CoreAttackCount.SetText("txtCount", $"{Rush!.RemainAttackCount, 2}/{Match.ConstantData.CoreAttackMaxCount, 2}");
    }

    private void Update()
    {
        if (_CoreAttackTime.IsVisible)
            _CoreAttackTime.SetNumber(CoreAttackSecondsLeft, isPadZero: true);
    }
}

/// <summary>The banner before a core attack.</summary>
public class CoreAttackPrepareWidget : FrameImage
{
    protected override void OnInitialize()
    {
        base.OnInitialize();
        FollowState(state =>
        {
            IsVisible = state == EStateType.CoreAttackStartPrepare;
            CurrentFrame = Rush?.AttackerTeamId == Own.TeamId ? 0 : 1;
        });
    }
}
