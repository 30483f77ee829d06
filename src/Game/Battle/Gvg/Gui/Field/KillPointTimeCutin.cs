/*
 * Opens when the own team's bonus time starts, closes when it ends, and in between writes the
 * seconds left each time the battle clock ticks. The battle state only hides or shows it and
 * leaves it open.
 */
using Vantrel.Gui;
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Counts down the own club's bonus time. A core attack has its place meanwhile.</summary>
public class KillPointTimeCutin : BattlePanel
{
    public KillPointTimeCutin()
    {
        Match.OwnTeam.OnIsBonusTimeChangedCallback += IsBonusTimeChanged;
        Match.OnBattleTimeChangedCallback += Update;
        IsBonusTimeChanged(Match.OwnTeam.IsBonusTime);
        FollowState(OnStateTypeChanged);
    }

    public override int Keyframe_OpeningEnd => 39;

    private void IsBonusTimeChanged(bool isBonusTime)
    {
        if (isBonusTime)
            TriggerEnter();
        else
            TriggerExit();
        // Sets the number at once, without waiting for the next tick of the clock.
        Update(Match.BattleTimeSinceStartup);
        OnStateTypeChanged(Match.CurrentStateType);
    }

    private void OnStateTypeChanged(EStateType state) =>
        IsVisible = !state.IsAnyOf(EStateType.CoreAttackStart | EStateType.CoreAttack);

    private void Update(float time)
    {
        // The cast drops the fraction, so 12.9 seconds left show as 12, and a time past the end
        // shows as 0.
        if (IsOpen)
            Bind<NumberWidget>("mcKPTCounts/mcCountONOFF")
                .SetNumber(Math.Max((int)(Match.OwnTeam.BonusEndTime - time), 0), isPadZero: true);
    }
}
