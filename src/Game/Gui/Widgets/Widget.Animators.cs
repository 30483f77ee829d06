/*
 * Changes a widget's position, scale and colour over time, with one slot for the running animation
 * of each. A starter hands its slot to Animate, which has the timer call a step that shows values
 * in between until the time is up and then calls the matching Finish method. That method empties
 * the slot, sets the exact end value and raises the end callback; called directly, it jumps to the
 * end.
 */
namespace Vantrel.Gui;

public abstract partial class Widget
{
    private Animation? mMoveToAnimator;
    private Animation? mScaleToAnimator;
    private Animation? mColorToAnimator;

    public Action<Widget>? OnEndMoveToAnimatorCallback { get; set; }
    public Action<Widget>? OnEndScaleToAnimatorCallback { get; set; }
    public Action<Widget>? OnEndColorToAnimatorCallback { get; set; }

    /// <summary>
    /// Already false when the end callback runs, since FinishMoveTo empties the slot first.
    /// </summary>
    public bool IsActiveMoveToAnimator => mMoveToAnimator != null;
    public bool IsActiveScaleToAnimator => mScaleToAnimator != null;

    private static TimerManager Timer => ServiceLocator.Require<TimerManager>();

    /// <summary>A curve from 0 to 1 that starts and ends gently.</summary>
    public static Curve CreateLinear(float seconds) => new(new CurveKey(0, 0), new CurveKey(seconds, 1));

    /// <summary>Moves evenly to a place of the parent. A new move replaces the running one.</summary>
    public void MoveTo(Vector2 endPosition, float seconds)
    {
        // Taken at the call, so a move that replaces another goes on from where the widget is now.
        var begin = Position;
        // Without a duration the move ends, and its callback runs, within this call instead of at
        // a timer step.
        if (seconds <= 0)
            FinishMoveTo(endPosition);
        else
            Animate(
                ref mMoveToAnimator,
                seconds,
                time => Position = Vector2.Lerp(begin, endPosition, time / seconds),
                () => FinishMoveTo(endPosition)
            );
    }

    public void FinishMoveTo(Vector2 endPosition)
    {
        // Stopped before the callback is raised, so that a move which the callback starts is not
        // stopped here.
        Stop(ref mMoveToAnimator);
        Position = endPosition;
        Multicast.Raise(OnEndMoveToAnimatorCallback, this);
    }

    public void ScaleTo(Vector2 endScale, float seconds)
    {
        var begin = Scale;
        if (seconds <= 0)
            FinishScaleTo(endScale);
        else
            Animate(
                ref mScaleToAnimator,
                seconds,
                time => Scale = Vector2.Lerp(begin, endScale, time / seconds),
                () => FinishScaleTo(endScale)
            );
    }

    public void FinishScaleTo(Vector2 endScale)
    {
        Stop(ref mScaleToAnimator);
        Scale = endScale;
        Multicast.Raise(OnEndScaleToAnimatorCallback, this);
    }

    public void ColorTo(Colour beginColor, Colour endColor, float seconds) =>
        ColorTo(CreateLinear(seconds), beginColor, endColor);

    /// <summary>Goes from one colour to another as a curve rises from 0 to 1.</summary>
    public void ColorTo(Curve curve, Colour beginColor, Colour endColor)
    {
        void Show(float time) => Color = Colour.Lerp(beginColor, endColor, curve.Evaluate(time));
        // The last key's time is the length. An empty curve, or one of no length, still ends
        // through the timer, at its first step.
        Animate(ref mColorToAnimator, curve.Keys.Count == 0 ? 0 : curve.Keys[^1].Time, Show, () => FinishColorTo(endColor));
        // Puts the colour for time 0 on at once, as the timer's first step comes later.
        Show(0);
    }

    public void FinishColorTo(Colour endColor)
    {
        Stop(ref mColorToAnimator);
        Color = endColor;
        Multicast.Raise(OnEndColorToAnimatorCallback, this);
    }

    // Some widgets outlive the scene, so their changes must not stop with it.
    private static void Animate(ref Animation? animator, float seconds, Action<float> show, Action finish)
    {
        Stop(ref animator);
        float begin = App.Clock.Time;
        animator = new Animation(() =>
        {
            float time = App.Clock.Time - begin;
            // A move from x 0 to 100 in 0.5 seconds shows 50 at 0.25; a step at 0.52 finishes at
            // exactly 100, never beyond.
            if (time >= seconds)
                finish();
            else
                show(time);
        });
        Timer.RegisterPermanentUpdate(animator.Step, EUpdateFrequency.Frequency_1);
    }

    private static void Stop(ref Animation? animator)
    {
        if (animator == null)
            return;
        animator.IsStopped = true;
        Timer.UnregisterPermananetUpdate(animator.Step);
        animator = null;
    }

    /// <summary>
    /// Leaves each value where it stands and raises no end callback.
    /// </summary>
    private void StopAnimators()
    {
        Stop(ref mMoveToAnimator);
        Stop(ref mScaleToAnimator);
        Stop(ref mColorToAnimator);
    }

    // The timer still calls what was stopped earlier in the same frame, and that must not end the change that has replaced it.
    private sealed class Animation(Action step)
    {
        public bool IsStopped { get; set; }

        public void Step()
        {
            if (!IsStopped)
                step();
        }
    }
}
