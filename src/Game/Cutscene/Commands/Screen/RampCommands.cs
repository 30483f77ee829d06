/*
 * Ramps a value by clock time, where the base class turns elapsed seconds into a progress from 0
 * to 1 and each subclass applies it in Show. OnBegin stores the start time, so an override has to
 * call the base first. Both subclasses also call Show with 0 in OnBegin, which puts the start
 * value in place before the first fixed update.
 */
using Vantrel.Gui;

namespace Vantrel.Cutscene;

/// <summary>Changes a value over some seconds. It ends after them or after its frames, whichever comes first.</summary>
public abstract class RampCommand : NotAvailableCommand
{
    [Authored]
    private float mDuration;

    public sealed override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new GradualRuntimeData();

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data) =>
        ((GradualRuntimeData)data).BeginTime = App.Clock.Time;

    protected sealed override void OnFixedUpdate(Thread thread, RuntimeData_CommandBase data)
    {
        // With a duration of 2, half a second gives 0.25. A duration of 0 is over at once, so the
        // division is never reached with it.
        float elapsed = App.Clock.Time - ((GradualRuntimeData)data).BeginTime;
        bool isOver = elapsed >= mDuration;
        // Show comes first in the condition, so the final value is written before the command
        // completes. If Show finds nothing to change, time alone does not complete it.
        if (Show(thread, data, isOver ? 1 : elapsed / mDuration) && isOver)
            data.IsCompleted = true;
    }

    /// <returns>Whether there is something to change.</returns>
    protected abstract bool Show(Thread thread, RuntimeData_CommandBase data, float progress);
}

/// <summary>Turns the bloom of a camera up or down.</summary>
[Unread("mBloom", "mBeginTime")]
public sealed class FullScreenEffect_Bloom : RampCommand
{
    public static readonly string StaticName = "(Not Available)/Screen Effect/Bloom";

    [Authored]
    private float mIntensityFrom;

    [Authored]
    private float mIntensityTo;

    [Authored]
    private bool mDisableEffectOnExit;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        base.OnBegin(thread, data);
        data.TargetObject?.Get<Bloom>()?.Enabled = true;
        // The result is ignored, so a missing bloom does not complete the command here.
        Show(thread, data, 0);
    }

    protected override bool Show(Thread thread, RuntimeData_CommandBase data, float progress)
    {
        if (data.TargetObject?.Get<Bloom>() is not { } bloom)
            return false;
        bloom.Intensity = float.Lerp(mIntensityFrom, mIntensityTo, progress);
        return true;
    }

    protected override void OnEnd(Thread thread, RuntimeData_CommandBase data)
    {
        if (mDisableEffectOnExit)
            data.TargetObject?.Get<Bloom>()?.Enabled = false;
    }
}

/// <summary>Fades a symbol that lies over the screen from the first such command to the end of the scene.</summary>
[Unread("mChildIndex", "mSelectChildName", "mActiveChild", "mBeginTime")]
public sealed class GUI_FadeImage : RampCommand
{
    public static readonly string StaticName = "(Not Available)/GUI/Fade Image";

    [Authored]
    private string mImage = "";

    [Authored]
    private float mStartAlpha;

    [Authored]
    private float mEndAlpha;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        base.OnBegin(thread, data);
        // Without an image there is nothing to fade, so the command completes at once.
        data.IsCompleted = !Show(thread, data, 0);
    }

    protected override bool Show(Thread thread, RuntimeData_CommandBase data, float progress)
    {
        if (ImageOf(thread.Process) is not { } image)
            return false;
        image.Color = image.Color with { A = float.Lerp(mStartAlpha, mEndAlpha, progress) };
        return true;
    }

    /// <summary>
    /// Finds the widget under the hash of its image name, or makes and shares it. Later fades of
    /// the same image in this process therefore reuse one widget, and its removal is registered
    /// only once, by the command that made it.
    /// </summary>
    private Widget? ImageOf(Process process)
    {
        int key = NameHash.Key(mImage);
        if (process.GetSharedData<Widget?>(key, null) is { } shown)
            return shown;
        // Nothing is shared on this path, so a later command tries again.
        if (mImage == "" || ServiceLocator.Get<GuiManager>() is not { } gui)
            return null;
        var image = new FrameImage(mImage) { MouseChildrenEnabled = false };
        gui.Root_CutIn.AddChild(image);
        process.RegistSharedData(key, image);
        process.OnFinished += _ => gui.Root_CutIn.RemoveChild(image, isDestroy: true);
        return image;
    }
}
