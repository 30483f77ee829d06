/*
 * Two instant commands that write an actor's transform once, from values resolved against the
 * running process. Both pass the transform to Remember before they change it, so keep that order.
 * Without a target object neither one moves or turns an actor by itself.
 */
namespace Vantrel.Cutscene.Command;

/// <summary>Places an actor below its parent, or moves a whole model so that one of its bones gets to a place.</summary>
[Unread("mPosition")]
public sealed class SetPosition : InstantCommand
{
    public static readonly string StaticName = "Transform/Set Position";

    [Authored]
    private CssPosition mCssPosition = new();

    [Authored]
    private bool mUseBoneList;

    [Authored]
    private DynamicObjectIdWithChildKey mParentIdWithChildKey;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject is { } actor)
            thread.Process.Remember(actor.Transform);
        var place = mCssPosition.GetPosition(thread.Process);
        // Moves the root by what the bone still lacks: with the bone at x = 1 and the place at x =
        // 3, the root shifts by 2 and carries the bone there. Place is a world position here, but
        // local to the parent below, which is also where a bone that is not found leads.
        if (mUseBoneList && FindChildObject(thread, mParentIdWithChildKey) is { } bone)
            bone.Root.Position += place - bone.Position;
        else if (data.TargetObject is { } moved)
            moved.Transform.LocalPosition = place;
    }
}

/// <summary>Turns an actor below its parent.</summary>
[Unread("mRotation")]
public sealed class SetRotation : InstantCommand
{
    public static readonly string StaticName = "Transform/Set Rotation";

    [Authored]
    private CssRotation mCssRotation = new();

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject?.Transform is not { } actor)
            return;
        thread.Process.Remember(actor);
        actor.LocalEulerAngles = mCssRotation.GetRotation(thread.Process);
    }
}
