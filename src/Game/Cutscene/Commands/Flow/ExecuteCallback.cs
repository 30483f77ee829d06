namespace Vantrel.Cutscene;

/// <summary>Tells the game that the scene has reached a certain moment, such as a hit.</summary>
public sealed class ExecuteCallback : InstantCommand
{
    public static readonly string StaticName = "Programmer/Execute Callback";

    [Authored]
    private CutSceneScriptId mHashCode;

    public override string Name => StaticName;

    protected override void OnExecute(Thread thread, RuntimeData_CommandBase data) =>
        Multicast.Raise(thread.GetSharedCallback<SceneObject?>(KeyFor(thread.SelfId)), data.TargetObject);

    /// <summary>A bare number is one of the role that the thread plays; everything else names its callback itself.</summary>
    private int KeyFor(CutSceneScriptId selfId)
    {
        var id = mHashCode.IsSelf ? selfId : mHashCode;
        if (!id.IsHashObjectId)
            return id.GetTargetType() | mHashCode.GetId();
        return id.GetHashId() + (mHashCode.IsSelf ? (int)mHashCode : 0);
    }
}
