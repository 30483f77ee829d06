/*
 * Shows an animated ring on the opponent the local player aims at, but only in the battle loop and
 * with manual targeting on. The constructor takes the current target and follows the option and
 * the battle state, while later targets come in through OnTargetChanged.
 */
using static Vantrel.Battle.BattleManager;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>The ring around the opponent whom the player has chosen by hand.</summary>
public class GvgPlayerTargetWidget : TargetIcon
{
    private static readonly int sBoneKey = HashCodeUtility.GetHashCode("Center");

    public GvgPlayerTargetWidget()
    {
        _TargetIcon.IsVisible = true;
        SetTarget(LocalSide.Aim.Target);
        Option.OnSelectTargetTypeChangedCallback += _ => UpdateVisibility();
        FollowState(_ => UpdateVisibility());
        Replay();
    }

    protected override int BoneKey => sBoneKey;

    protected override bool CalculateVisibility() =>
        base.CalculateVisibility() && Match.CurrentStateType == EStateType.BattleLoop && Option.IsManualTarget;

    protected override void OnTargetChanged(TargetComponent aim)
    {
        base.OnTargetChanged(aim);
        Replay();
    }

    private void UpdateVisibility()
    {
        bool wasVisible = IsVisible;
        IsVisible = CalculateVisibility();
        // A ring that was already seen plays on undisturbed when the state or option changes; only
        // one that was hidden starts over.
        if (!wasVisible)
            Replay();
    }

    private void Replay()
    {
        if (IsVisible)
            _TargetIcon.PlayAnimation(0, LastFrame);
    }
}
