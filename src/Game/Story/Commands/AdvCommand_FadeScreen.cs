/*
 * Drives the shared screen fader through its colour animator and ends when the animator's callback
 * arrives, since only that sets mIsFinished. The factories choose the colours and the curve, whose
 * values run from 0 for the begin colour to 1 for the end colour. The resting colour is given
 * apart, because a flash does not rest where its curve peaks.
 */
using Vantrel.Gui;

namespace Vantrel.Adventure;

/// <summary>Lets the plate over the whole screen go from one colour to another along a curve.</summary>
/// <param name="rest">The colour that stays.</param>
public sealed class AdvCommand_FadeScreen(Curve curve, Colour begin, Colour end, Colour rest) : AdvCommand
{
    /// <summary>Three flashes, in shares of their time.</summary>
    private static readonly (float Time, float Value)[] sFlashes =
    [
        (0, 0),
        (0.2f, 1),
        (0.21f, 0),
        (0.3f, 0),
        (0.5f, 1),
        (0.51f, 0),
        (0.6f, 0),
        (0.7f, 1),
        (1, 0),
    ];

    private readonly Widget mTarget = Stage.ScreenFader;
    private bool mIsFinished;

    public override bool IsFinished => mIsFinished;

    public static AdvCommand_FadeScreen In(Colour color, float seconds) =>
        new(Widget.CreateLinear(Duration(seconds)), color, SetAlpha(color, 0), SetAlpha(color, 0));

    public static AdvCommand_FadeScreen Out(Colour color, float seconds) =>
        new(Widget.CreateLinear(Duration(seconds)), SetAlpha(color, 0), color, color);

    /// <summary>
    /// With a duration of 2 seconds the peaks fall at 0.4, 1.0 and 1.4; the first two drop within
    /// 0.02 seconds, the last dies away until 2.0.
    /// </summary>
    public static AdvCommand_FadeScreen Flash(Colour color, float seconds) =>
        new(
            new Curve(sFlashes.Select(key => new CurveKey(key.Time * Duration(seconds), key.Value))),
            SetAlpha(color, 0),
            color,
            Colour.Clear
        );

    public override void OnBegin()
    {
        mTarget.IsVisible = true;
        // Subscribed before either branch below, so that an end raised at once is still heard.
        mTarget.OnEndColorToAnimatorCallback += OnAnimationFinished;
        if (curve.Keys[^1].Time > 0)
            mTarget.ColorTo(curve, begin, end);
        else
            GotoTurnEnd();
    }

    public override void GotoTurnEnd() => mTarget.FinishColorTo(rest);

    private void OnAnimationFinished(Widget fader)
    {
        fader.OnEndColorToAnimatorCallback -= OnAnimationFinished;
        fader.Color = rest;
        // A transparent plate is hidden, while Out leaves its plate standing over the screen.
        fader.IsVisible = rest.A > 0;
        mIsFinished = true;
    }
}
