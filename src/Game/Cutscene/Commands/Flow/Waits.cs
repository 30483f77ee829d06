/*
 * Blocks a script with two commands that change nothing in the scene: one watches how many
 * commands are running, the other adds no check of its own and leaves its end to CommandBase.
 */
namespace Vantrel.Cutscene;

/// <summary>Holds the script until every command before it has ended.</summary>
public sealed class WaitForFinish : CommandBase
{
    public static readonly string StaticName = "System/Wait For Finish";

    public override string Name => StaticName;
    public override bool IsInstantCommand => false;
    public override bool IsBlockCommand => true;
    public override bool IsEditableSkipFlag => false;
    public override bool DefaultIsSkipInSkipMode => false;

    protected override void OnBegin(Thread thread, RuntimeData_CommandBase data) => data.IsCompleted = false;

    /// <summary>
    /// The limit is one and not zero because the waiting command is itself running: with two fades
    /// before it the count is 3, and it completes once both have ended.
    /// </summary>
    protected override void CheckIsCompleted(Thread thread, RuntimeData_CommandBase data) =>
        data.IsCompleted = thread.GetRunningCommandNumber() <= 1;
}

/// <summary>Holds the script for its duration.</summary>
public sealed class WaitForFrames : CommandBase
{
    public static readonly string StaticName = "System/Wait For Frames";

    public override string Name => StaticName;
    public override bool IsInstantCommand => false;
    public override bool IsBlockCommand => true;
    public override bool IsEditableSkipFlag => false;
    public override bool DefaultIsSkipInSkipMode => false;
}
