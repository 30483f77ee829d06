/*
 * Acts on an actor's RigidBody in two ways: AddForce pushes it on every fixed update until its
 * time is up, while SetVelocity writes its velocity once at the beginning.
 */
namespace Vantrel.Cutscene;

/// <summary>Pushes an actor's body for a number of seconds.</summary>
[Unread("mBeginTime", "mTargetRigidBody")]
public sealed class AddForce : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Physics/Add Force";

    [Authored]
    private Vector3 mForce;

    [Authored]
    private bool mIsResetVelocity;

    [Authored]
    private float mDuration;

    public override string Name => StaticName;

    /// <summary>
    /// OnBegin and OnFixedUpdate cast their data to this type, so both depend on this override.
    /// </summary>
    public override RuntimeData_CommandBase CreateRuntimeData(Thread thread) => new PrivateRuntimeData();

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject is not { } actor)
        {
            data.IsCompleted = true;
            return;
        }
        var push = (PrivateRuntimeData)data;
        push.mBeginTime = App.Clock.Time;
        // May be null. The command then pushes nothing but still runs for its full duration.
        push.mTargetRigidBody = actor.Get<RigidBody>();
        if (mIsResetVelocity && push.mTargetRigidBody != null)
            push.mTargetRigidBody.Velocity = Vector3.Zero;
    }

    protected override void OnFixedUpdate(Thread thread, RuntimeData_CommandBase data)
    {
        var push = (PrivateRuntimeData)data;
        if (push.mTargetRigidBody.Exists())
            push.mTargetRigidBody.AddForce(mForce);
        // Checked after the push, so the last step pushes too. The comparison is strict: begun at
        // 10 with a duration of 0.5, a step at exactly 10.5 does not end it, but the next one
        // does.
        if (App.Clock.Time - push.mBeginTime > mDuration)
            data.IsCompleted = true;
    }

    private sealed class PrivateRuntimeData : RuntimeData_CommandBase
    {
        public float mBeginTime;
        public RigidBody? mTargetRigidBody;
    }
}

/// <summary>Gives an actor's body a velocity.</summary>
public sealed class SetVelocity : NotAvailableCommand
{
    public static readonly string StaticName = "(Not Available)/Set Velocity";

    [Authored]
    private Vector3 mVelocity;

    public override string Name => StaticName;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data)
    {
        // Replaces whatever velocity the body had; without an actor or a body nothing happens.
        if (data.TargetObject?.Get<RigidBody>() is { } body)
            body.Velocity = mVelocity;
    }
}
