/*
 * Turns a transform from its present local rotation to an authored one, with optional reversal and
 * whole extra turns. OnBegin asks FindTurned what to turn and stores the start and the relative
 * turn; Show applies a part of that turn to the start, and Finish sets the target rotation.
 * Subclasses differ only in name and in the transform they choose.
 */
namespace Vantrel.Cutscene;

/// <summary>Turns something to a rotation below its parent.</summary>
public abstract class RotateCommand : CurvedCommand<RotateCommand.PrivateRuntimeData>
{
    [Authored]
    private CssRotation mCssRotation = new();

    [Authored]
    private bool mReverseDirection;

    [Authored]
    private int mCircleTimes;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        data.mTransform = FindTurned(thread, data);
        if (data.mTransform == null)
            return;
        thread.Process.Remember(data.mTransform);
        data.OriginalLocalRotation = data.mTransform.LocalRotation;
        // The turn is relative to the start, so the start times the whole turn gives the target.
        var rotation = Quaternion.Inverse(data.OriginalLocalRotation) * Target(thread);
        // A relative angle of 270 degrees becomes -90, the shorter way, unless reversed.
        data.Turn = new Turn(rotation, mReverseDirection, mCircleTimes);
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        // The rotation is left as it is when the turn amounts to none or the transform has been
        // destroyed.
        if (data.mTransform.Exists() && data.Turn.At(progress, out var turned))
            data.mTransform.LocalRotation = data.OriginalLocalRotation * turned;
    }

    protected override void Finish(Thread thread, PrivateRuntimeData data)
    {
        // The target may have been shared anew since the turn began.
        if (data.mTransform.Exists())
            data.mTransform.LocalRotation = Target(thread);
    }

    /// <summary>
    /// Chooses the transform once per run, in OnBegin. Null makes the run change nothing.
    /// </summary>
    protected virtual Transform? FindTurned(Thread thread, PrivateRuntimeData data) => data.TargetObject?.Transform;

    private Quaternion Target(Thread thread) => Rotations.Euler(mCssRotation.GetRotation(thread.Process));

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public Transform? mTransform;
        public Quaternion OriginalLocalRotation;
        public Turn Turn;
    }
}

/// <summary>Turns an actor.</summary>
[Unread("mTargetLocalRotation")]
public sealed class RotateTo : RotateCommand
{
    public static readonly string StaticName = "Transform/Rotate To";

    public override string Name => StaticName;
}

/// <summary>Turns a special bone of an actor.</summary>
[Unread("mTransform")]
public sealed class RotateTo_SpecialBone : RotateCommand
{
    public static readonly string StaticName = "Transform/Rotate To Special Bone";

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    /// <summary>
    /// The bone takes the actor's place throughout, also in the call to Remember.
    /// </summary>
    protected override Transform? FindTurned(Thread thread, PrivateRuntimeData data) =>
        FindChildObject(thread, mParentIdWithChildKey);
}
