namespace Vantrel.Cutscene;

/// <summary>What an actor looks at: a point of another actor, or a place in the world.</summary>
public abstract class LookCommand<TData> : GradualCommand<TData>
    where TData : LookRuntimeData, new()
{
    [Authored]
    private bool mHasTarget;

    /// <summary>Keeps the actor's own upright axis instead of the world's.</summary>
    [Authored]
    private bool mIsLocalSpace;

    /// <summary>The same point for editors.</summary>
    [Authored]
    public DynamicObjectIdWithChild mLookAtTarget;

    [Authored]
    private DynamicObjectIdWithChildKey mLookAtTargetIdWithChildKey;

    [Authored]
    private Vector3 mOffset;

    protected override void OnBegin(Thread thread, TData data)
    {
        base.OnBegin(thread, data);
        if (data.TargetObject is { } actor)
            thread.Process.Remember(actor.Transform);
        data.TargetTransform = mHasTarget ? FindChildObject(thread, mLookAtTargetIdWithChildKey) : null;
    }

    /// <summary>The rotation with which the actor looks at its aim.</summary>
    protected Quaternion Look(TData data, Transform actor)
    {
        var aim = data.TargetTransform.Exists() ? data.TargetTransform.Point(mOffset) : mOffset;
        return Rotations.Look(aim - actor.Position, mIsLocalSpace ? actor.Up : Vector3.UnitY, actor.Rotation);
    }
}

/// <summary>The point that an actor looks at while the command runs.</summary>
public class LookRuntimeData : GradualRuntimeData
{
    public Transform? TargetTransform;
}

/// <summary>Keeps an actor looking at a point.</summary>
public sealed class LookAtTarget : LookCommand<LookRuntimeData>
{
    public static readonly string StaticName = "Transform/Look At Target";

    public override string Name => StaticName;

    protected override void Show(Thread thread, LookRuntimeData data, float progress)
    {
        if (data.TargetObject?.Transform is { } actor)
            actor.Rotation = Look(data, actor);
    }
}

/// <summary>Turns an actor until it looks at a point, wherever that moves meanwhile.</summary>
public sealed class AnimationLookAt : LookCommand<AnimationLookAt.PrivateRuntimeData>
{
    public static readonly string StaticName = "Transform/Look At Target(Animation)";

    [Authored]
    private bool mUseCurve;

    [Authored]
    private Curve mCurve = Curve.Linear(0, 0, 1, 1);

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        data.LastRotationLerp = 0;
    }

    protected override float Shape(float progress) => mUseCurve ? mCurve.Evaluate(progress) : progress;

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress)
    {
        float last = data.LastRotationLerp;
        data.LastRotationLerp = progress;
        if (data.TargetObject?.Transform is not { } actor)
            return;
        // Each frame makes its share of what is left of the turn.
        float share = last == 1 ? 1 : (progress - last) / (1 - last);
        actor.Rotation = Quaternion.Slerp(actor.Rotation, Look(data, actor), share);
    }

    public sealed class PrivateRuntimeData : LookRuntimeData
    {
        public float LastRotationLerp;
    }
}

/// <summary>Keeps an actor looking where it goes.</summary>
public sealed class LookAtMovingDirection : CommandBase<LookAtMovingDirection.PrivateRuntimeData>
{
    public static readonly string StaticName = "Transform/Look At Moving Direction";

    [Authored]
    private bool mIsRotateAroundYAxis;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, PrivateRuntimeData data) =>
        data.LastPosition = data.TargetObject?.Transform.Position ?? Vector3.Zero;

    protected override void OnUpdate(Thread thread, PrivateRuntimeData data) => ExecuteLookAt(data);

    protected override void OnEnd(Thread thread, PrivateRuntimeData data) => ExecuteLookAt(data);

    private void ExecuteLookAt(PrivateRuntimeData data)
    {
        if (data.TargetObject?.Transform is not { } actor || Scalars.Same(actor.Position, data.LastPosition))
            return;
        var direction = actor.Position - data.LastPosition;
        if (mIsRotateAroundYAxis)
            direction.Y = 0;
        data.LastPosition = actor.Position;
        if (direction != Vector3.Zero)
            actor.Rotation = Rotations.FromTo(Vector3.UnitZ, direction);
    }

    public sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public Vector3 LastPosition;
    }
}
