/*
 * Places a script's actor at an authored or shared position or rotation; DoExecute of the base
 * class leads here and passes the thread by which both the actor and the shared values are found.
 */
namespace Vantrel.Cutscene.FinalizeCommand;

/// <summary>Does nothing.</summary>
public sealed class Null : ScriptFinalizeCommandBase
{
    public static readonly string StaticName = "Null";

    public override string Name => StaticName;
}

/// <summary>Sets an actor's position below its parent.</summary>
public sealed class SetPosition : ScriptFinalizeCommandBase
{
    public static readonly string StaticName = "Transform/Set Position";

    [Authored]
    private CssPosition mCssPosition = new();

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread)
    {
        // Without a living actor nothing is written. The value is the shared TRS under the
        // authored key if the process holds one, else the fixed position.
        if (FindActor(thread) is { } actor)
            actor.LocalPosition = mCssPosition.GetPosition(thread.Process);
    }
}

/// <summary>Sets an actor's rotation below its parent.</summary>
public sealed class SetRotation : ScriptFinalizeCommandBase
{
    public static readonly string StaticName = "Transform/Set Rotation";

    [Authored]
    private CssRotation mCssRotation = new();

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread)
    {
        if (FindActor(thread) is { } actor)
            actor.LocalEulerAngles = mCssRotation.GetRotation(thread.Process);
    }
}
