namespace Vantrel.Cutscene;

/// <summary>Moves an actor to a place below its parent.</summary>
[Unread("mEndLocalPosition")]
public class MoveTo : MoveCommand
{
    public static readonly string StaticName = "Transform/Move To";

    [Authored]
    private CssPosition mCssEndLocalPosition = new();

    public override string Name => StaticName;

    protected override Vector3 FindEnd(Thread thread, Transform moved) => mCssEndLocalPosition.GetPosition(thread.Process);
}

/// <summary>Moves an actor by an offset, along its parent's axes or along its own.</summary>
public sealed class MoveBy : MoveTo
{
    public static new readonly string StaticName = "Transform/Move By";

    [Authored]
    private Vector3 mVector;

    [Authored]
    private bool mIsApplyRotation;

    protected override Vector3 FindEnd(Thread thread, Transform moved) =>
        moved.LocalPosition + (mIsApplyRotation ? Vector3.Transform(mVector, moved.LocalRotation) : mVector);
}

/// <summary>Moves a special bone of an actor.</summary>
[Unread("mTransform")]
public sealed class MoveTo_SpecialBone : MoveCommand
{
    public static readonly string StaticName = "Transform/Move To Special Bone";

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    [Authored]
    private CssPosition mCssEndLocalPosition = new();

    public override string Name => StaticName;

    protected override Transform? FindMoved(Thread thread, PrivateRuntimeData data) =>
        FindChildObject(thread, mParentIdWithChildKey);

    protected override Vector3 FindEnd(Thread thread, Transform moved) => mCssEndLocalPosition.GetPosition(thread.Process);
}

/// <summary>Moves an actor to a place that whoever starts the scene has shared under a number.</summary>
public sealed class MoveTo_SpecificPosition : MoveCommand
{
    public const string MoveTo_SpecificPositionKey = "MoveTo_SpecificPosition{0}";
    public static readonly string StaticName = "Transform/Move To Specific Position";

    [Authored]
    private int mIndex;

    /// <summary>Where the actor goes when nothing is shared.</summary>
    [Authored]
    private Vector3 mEndLocalPosition;

    public override string Name => StaticName;

    protected override Vector3 FindEnd(Thread thread, Transform moved) =>
        thread.Process.GetSharedData(
            HashCodeUtility.GetHashCode(string.Format(MoveTo_SpecificPositionKey, mIndex)),
            mEndLocalPosition
        );
}
