namespace Vantrel.Cutscene;

/// <summary>Changes when an actor is drawn among the other things of a picture.</summary>
public sealed class SetRenderQueue : InstantCommand
{
    public static readonly string StaticName = "Effect/Set Render Queue";

    [Authored]
    private int mRenderQueueType;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        if (data.TargetObject?.GetInChildren<Renderer>() is { } renderer)
            BlendMode.SetBlendMode(renderer, mRenderQueueType);
    }
}

/// <summary>Switches a point of an actor on or off, with all that belongs to it.</summary>
public sealed class SetActive : InstantCommand
{
    public static readonly string StaticName = "System/Set Active";

    [Authored]
    private DynamicObjectIdWithChildKey mTargetIdWithChildKey;

    [Authored]
    private bool mIsActive;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        FindChildObject(thread, mTargetIdWithChildKey)?.Object.SetActive(mIsActive);
}

/// <summary>Shows or hides what is at a point of an actor, which goes on acting meanwhile.</summary>
[Unread("mChildIndexPath", "mChildNodePath")]
public sealed class SetVisible : InstantCommand
{
    public static readonly string StaticName = "System/Set Visible";

    [Authored]
    private DynamicObjectIdWithChildKey mTargetIdWithChildKey;

    [Authored]
    private bool mIsEnabled;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        foreach (var renderer in FindChildObject(thread, mTargetIdWithChildKey)?.Object.GetAllInChildren<Renderer>() ?? [])
        {
            thread.Process.RegistFinalizeCommand(new FinalizeCommand_ResetVisibility(renderer));
            renderer.Enabled = mIsEnabled;
        }
    }
}
