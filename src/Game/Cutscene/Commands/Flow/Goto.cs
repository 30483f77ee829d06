/*
 * Sets which command the thread takes next, by its index.
 */
namespace Vantrel.Cutscene;

/// <summary>Continues the script at another command.</summary>
public sealed class Goto : InstantCommand
{
    public static readonly string StaticName = "Control/Goto";

    [Authored]
    private int mCommandIndex;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data)
    {
        // Only jumps backwards are refused when the process has lost the actor, so a loop ends
        // there while jumps ahead still work.
        if (mCommandIndex < thread.CurrentIndex && thread.Process.HasLostActor(thread.SelfId))
            thread.Report(this, "does not repeat the scene of an actor that is gone.");
        else
            thread.SetNextCommand(mCommandIndex);
    }
}
