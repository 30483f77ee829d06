/*
 * Sets an actor's position from an authored path on every update. GradualCommand supplies the
 * progress, Shape may bend it, Show looks up the point on the path, and Place writes it in world
 * or parent space. The path holds the positions themselves, so where the actor stood before has no
 * influence.
 */
namespace Vantrel.Cutscene;

/// <summary>Leads an actor along a path through the world.</summary>
public class MoveAlongCurve : GradualCommand<GradualRuntimeData>
{
    public static readonly string StaticName = "Transform/Move Along a Curve";

    [Authored]
    private AnimationCurveVector3 mCurvePosition = new();

    [Authored]
    private Curve mCurveTime = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private bool mUseCurveTime;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, GradualRuntimeData data)
    {
        base.OnBegin(thread, data);
        if (data.TargetObject is { } actor)
            thread.Process.Remember(actor.Transform);
    }

    /// <summary>
    /// This also shapes the final step: a time curve that runs from 0 to 1 and back to 0 leaves the
    /// actor at the start of the path.
    /// </summary>
    protected override float Shape(float progress) => mUseCurveTime ? mCurveTime.Evaluate(progress) : progress;

    protected override void Show(Thread thread, GradualRuntimeData data, float progress)
    {
        if (data.TargetObject is { } actor)
            Place(actor.Transform, mCurvePosition.Evaluate(progress));
    }

    /// <summary>
    /// The only step that differs between the two spaces.
    /// </summary>
    protected virtual void Place(Transform actor, Vector3 position) => actor.Position = position;
}

/// <summary>Leads an actor along a path below its parent.</summary>
public sealed class MoveAlongCurveLocalPosition : MoveAlongCurve
{
    public static new readonly string StaticName = "Transform/Move Along a Curve (Local Position)";

    public override string Name => StaticName;

    protected override void Place(Transform actor, Vector3 position) => actor.LocalPosition = position;
}
