namespace Vantrel.Cutscene;

/// <summary>The span of game time over which a command changes something.</summary>
public class GradualRuntimeData : CommandBase.RuntimeData_CommandBase
{
    public float BeginTime;
    public float EndTime;

    /// <summary>How much of the span has passed, from 0 to 1.</summary>
    public float Progress => EndTime == BeginTime ? 0 : Math.Clamp((App.Clock.Time - BeginTime) / (EndTime - BeginTime), 0, 1);
}

/// <summary>A command that changes something little by little on every frame, and completes the change at its end.</summary>
public abstract class GradualCommand<TData> : CommandBase<TData>
    where TData : GradualRuntimeData, new()
{
    protected override void OnBegin(Thread thread, TData data)
    {
        data.BeginTime = App.Clock.Time;
        data.EndTime = data.BeginTime + DurationInFrames.time;
    }

    protected override void OnUpdate(Thread thread, TData data) => Show(thread, data, Shape(data.Progress));

    protected override void OnEnd(Thread thread, TData data) => Show(thread, data, Shape(1));

    /// <summary>Shows a state of the change: 0 is where it began, 1 where it ends; curves may lead beyond both.</summary>
    protected abstract void Show(Thread thread, TData data, float progress);

    protected virtual float Shape(float progress) => progress;

    // Rounding must not keep a change from reaching its end exactly.
    protected static float Mix(float begin, float end, float progress) => progress == 1 ? end : begin + (end - begin) * progress;

    protected static Vector3 Mix(Vector3 begin, Vector3 end, float progress) =>
        progress == 1 ? end : begin + (end - begin) * progress;
}

/// <summary>A gradual command whose author may shape the course of the change.</summary>
public abstract class CurvedCommand<TData> : GradualCommand<TData>
    where TData : GradualRuntimeData, new()
{
    [Authored]
    private bool mUseCurve;

    [Authored]
    private Curve mCurve = Curve.Linear(0, 0, 1, 1);

    protected override float Shape(float progress) => mUseCurve ? mCurve.Evaluate(progress) : progress;

    protected override void OnEnd(Thread thread, TData data)
    {
        if (mUseCurve)
            base.OnEnd(thread, data);
        else
            Finish(thread, data);
    }

    /// <summary>Completes a change whose course is not shaped.</summary>
    protected virtual void Finish(Thread thread, TData data) => Show(thread, data, 1);
}
