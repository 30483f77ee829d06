namespace Vantrel.Cutscene;

public partial class Process
{
    private readonly bool mRecoverState;
    private readonly List<FinalizeCommandBase> mFinalizeCommandList = [];

    /// <summary>Of each kind, the first command about an object counts: it knows how things were before the scene.</summary>
    public void RegistFinalizeCommand(FinalizeCommandBase command)
    {
        if (mRecoverState && !HasFinalizeCommand(command.GetType(), command.Target)) mFinalizeCommandList.Add(command);
    }

    /// <summary>Remembers where an object stands now.</summary>
    public void Remember(Transform place)
    {
        if (mRecoverState && !HasFinalizeCommand(typeof(FinalizeCommand_ResetTransform), place.Object))
            mFinalizeCommandList.Add(new FinalizeCommand_ResetTransform(place));
    }

    private bool HasFinalizeCommand(Type kind, SceneObject target)
    {
        foreach (var command in mFinalizeCommandList)
            if (command.Target == target && command.GetType() == kind)
                return true;
        return false;
    }

    private void Recover()
    {
        foreach (var command in mFinalizeCommandList)
            if (command.Target.Exists())
                Multicast.Raise(command.Excecute);
        mFinalizeCommandList.Clear();
    }
}
