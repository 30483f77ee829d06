/*
 * Moves an actor along an orbit in its parent's space. OnBegin splits the way into a start
 * direction, a turn and two distances from the centre, and At puts them together again for each
 * progress. The subclass reuses this path through three hooks: Spoke and MakeTurn shape the data
 * in OnBegin, and At the place in Show. The actor's own rotation is not written.
 */
namespace Vantrel.Cutscene;

/// <summary>Carries an actor around a centre to a target, without turning it.</summary>
public class RotateAround : CurvedCommand<RotateAround.PrivateRuntimeData>
{
    public static readonly string StaticName = "Transform/Rotate Around";

    [Authored]
    private Vector3 mLocalRotationCenter;

    [Authored]
    private Vector3 mTargetLocalPosition;

    [Authored]
    private bool mReverseDirection;

    /// <summary>
    /// Whole turns on top of the way to the target: for an angle of 90 degrees, 1 gives 450
    /// degrees, or -630 in reverse.
    /// </summary>
    [Authored]
    private int mCircleTimes;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        if (data.TargetObject?.Transform is not { } actor)
            return;
        thread.Process.Remember(actor);
        var from = Spoke(actor.LocalPosition - mLocalRotationCenter);
        var to = Spoke(mTargetLocalPosition - mLocalRotationCenter);
        data.LocalDistanceBegin = from.Length();
        data.LocalDistanceEnd = to.Length();
        data.LocalYBegin = actor.LocalPosition.Y;
        data.LocalYEnd = mTargetLocalPosition.Y;
        // An actor that starts at the centre has no direction from it, so the line to the target
        // stands in and the actor moves outwards along it.
        if (data.LocalDistanceBegin == 0)
            from = mTargetLocalPosition - actor.LocalPosition;
        data.LocalRotationBegin = Rotations.Look(from, Vector3.UnitY);
        // A zero line has no direction to turn from or to; with no turn, only the distance
        // changes.
        bool hasDirections = from != Vector3.Zero && to != Vector3.Zero;
        data.Turn = MakeTurn(hasDirections ? Rotations.FromTo(from, to) : Quaternion.Identity, mReverseDirection, mCircleTimes);
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        if (data.TargetObject is { } actor)
            actor.Transform.LocalPosition = At(data, progress);
    }

    /// <summary>
    /// Ends on the authored target itself, not on a place computed by At.
    /// </summary>
    protected override void Finish(Thread thread, PrivateRuntimeData data)
    {
        if (data.TargetObject is { } actor)
            actor.Transform.LocalPosition = mTargetLocalPosition;
    }

    /// <summary>The line from the centre to a place, as far as the orbit minds it.</summary>
    protected virtual Vector3 Spoke(Vector3 line) => line;

    protected virtual Turn MakeTurn(Quaternion rotation, bool reverseDirection, int circleTimes) =>
        new(rotation, reverseDirection, circleTimes);

    protected virtual Vector3 At(PrivateRuntimeData data, float progress)
    {
        // The returned flag is not needed, because the distance has to change even when there is
        // no turn.
        data.Turn.At(progress, out var turned);
        // Unequal distances at the two ends make the path a spiral instead of a circle.
        float distance = Mix(data.LocalDistanceBegin, data.LocalDistanceEnd, progress);
        return mLocalRotationCenter + Vector3.Transform(new Vector3(0, 0, distance), data.LocalRotationBegin * turned);
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Quaternion LocalRotationBegin;
        public float LocalDistanceBegin;
        public float LocalDistanceEnd;
        /// <summary>
        /// The two heights are filled in for every orbit, but the base At does not read them;
        /// RotateAroundYAxis does.
        /// </summary>
        public float LocalYBegin;
        public float LocalYEnd;
        public Turn Turn;
    }
}

/// <summary>Carries an actor around an upright axis, while its height changes evenly.</summary>
public sealed class RotateAroundYAxis : RotateAround
{
    public static new readonly string StaticName = "Transform/Rotate Around Y-Axis";

    public override string Name => StaticName;

    /// <summary>
    /// Without the height, distances and directions are measured in the horizontal plane alone.
    /// </summary>
    protected override Vector3 Spoke(Vector3 line) => line with { Y = 0 };

    protected override Turn MakeTurn(Quaternion rotation, bool reverseDirection, int circleTimes)
    {
        var turn = base.MakeTurn(rotation, reverseDirection, circleTimes);
        // Snaps the axis to exactly up or down, keeping its sense. This matters most for opposite
        // directions, where many axes would give the same half turn. Turn is a struct, so the
        // changed copy has to be returned.
        turn.RotateAxis = turn.RotateAxis.Y >= 0 ? Vector3.UnitY : -Vector3.UnitY;
        return turn;
    }

    /// <summary>
    /// Takes X and Z from the orbit and replaces its height, which Spoke left out, by a blend of
    /// the two real ones.
    /// </summary>
    protected override Vector3 At(PrivateRuntimeData data, float progress) =>
        base.At(data, progress) with
        {
            Y = Mix(data.LocalYBegin, data.LocalYEnd, progress),
        };
}
