using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Shares where a point of an actor stands now, for later commands.</summary>
public sealed class GetTransform : InstantCommand
{
    public static readonly string StaticName = "Transform/Get Transform";

    [Authored]
    private int mObjectHash;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (FindChildObject(thread, mParentIdWithChildKey) is { } point)
            thread.Process.RegistSharedData(mObjectHash, new TRS(point));
    }
}

/// <summary>Hangs an actor below a point of another one, or makes it a root of its scene.</summary>
public sealed class SetParent : InstantCommand
{
    public static readonly string StaticName = "Transform/Set Parent";

    /// <summary>The same point for editors.</summary>
    [Authored]
    public DynamicObjectIdWithChild mParentIdWithChild;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    [Authored]
    private bool mHasParent;

    [Authored]
    private bool mStayWorldPosition = true;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject?.Transform is not { } moved)
            return;
        var parent = mHasParent ? FindChildObject(thread, mParentIdWithChildKey) : null;
        // What is being shaken moves together with the node that shakes it.
        if (moved.Parent?.Object.Name == Shake.NodeName)
            moved = moved.Parent;
        thread.Process.Remember(moved);
        moved.SetParent(parent, mStayWorldPosition);
    }
}

/// <summary>
/// Shares a place in the world beside a point of an actor, so that one script suits wherever that actor stands.
/// </summary>
public sealed class GetPlaceBeside : InstantCommand
{
    public static readonly string StaticName = "Transform/Get Place Beside";

    [Authored]
    private int mObjectHash;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    /// <summary>Along the point's own axes.</summary>
    [Authored]
    private Vector3 mOffset;

    /// <summary>The offset grows with the point's scale, as the distance of a camera must.</summary>
    [Authored]
    private bool mIsScaled;

    /// <summary>The actor's own point that is to get there, such as its front; 0 for its middle.</summary>
    [Authored]
    private int mOwnChildKey;

    public override string Name => StaticName;

    /// <summary>Whoever stands there faces the point.</summary>
    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (FindChildObject(thread, mParentIdWithChildKey) is not { } point)
            return;
        var position = mIsScaled ? point.Point(mOffset) : point.Position + Vector3.Transform(mOffset, point.Rotation);
        var facing = Rotations.Look((point.Position - position) with { Y = 0 }, Vector3.UnitY, point.Rotation);
        if (data.TargetObject is { } actor && actor.Get<SpecialBoneDictionary>()?[mOwnChildKey] is { } own)
            position -= Vector3.Transform(Vector3.UnitZ, facing) * Vector3.Distance(own.Position, actor.Transform.Position);
        thread.Process.RegistSharedData(
            mObjectHash,
            new TRS
            {
                Position = position,
                Rotation = Rotations.ToEuler(facing),
                Scale = Vector3.One,
            }
        );
    }
}
