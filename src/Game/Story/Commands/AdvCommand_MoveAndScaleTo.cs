/*
 * Starts the widget's own animators and then only watches them. GotoTurnEnd takes the same path
 * with a time of 0, which also marks a command that was still waiting as begun.
 */
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Moves or scales a widget evenly, or both, and is over when it has arrived.</summary>
public class AdvCommand_MoveAndScaleTo(Widget? target, Vector2? move, Vector2? scale, float seconds) : AdvCommand
{
    private bool mHasBegun;

    /// <summary>
    /// Before the start no animator runs, which would pass for arrival. Given both, the move stands
    /// for the pair, as they share one time.
    /// </summary>
    public override bool IsFinished =>
        mHasBegun && (target == null || !(move != null ? target.IsActiveMoveToAnimator : target.IsActiveScaleToAnimator));

    public override void OnBegin() => Go(Duration(seconds));

    public override void GotoTurnEnd() => Go(0);

    private void Go(float time)
    {
        mHasBegun = true;
        if (move != null)
            target?.MoveTo(move.Value, time);
        if (scale != null)
            target?.ScaleTo(scale.Value, time);
    }
}

/// <summary>Only moves.</summary>
public sealed class AdvCommand_MoveTo(Widget? target, Vector2 move, float seconds)
    : AdvCommand_MoveAndScaleTo(target, move, null, seconds);

/// <summary>Only scales.</summary>
public sealed class AdvCommand_ScaleTo(Widget? target, Vector2 scale, float seconds)
    : AdvCommand_MoveAndScaleTo(target, null, scale, seconds);
