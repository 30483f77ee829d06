namespace Vantrel.Gui;

/// <summary>Strings ranges of frames and what follows them together.</summary>
public static class AnimationSteps
{
    /// <summary>The action takes the place of whatever waited for the clip's end, and runs once.</summary>
    public static void PlayThen(this AnimationWidget widget, int from, int to, Action next)
    {
        widget.OnAnimationFinishedCallback = _ =>
        {
            widget.OnAnimationFinishedCallback = null;
            next();
        };
        widget.PlayAnimation(from, to);
    }
}
