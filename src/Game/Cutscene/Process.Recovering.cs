namespace Vantrel.Cutscene;

public partial class Process
{
    private readonly bool mRecoverState;
    private readonly List<FinalizeCommandBase> mFinalizeCommandList = [];
    private readonly List<SceneObject> mMadeObjectList = [];

    /// <summary>Of each kind, the first command about an object counts: it knows how things were before the scene.</summary>
    public void RegistFinalizeCommand(FinalizeCommandBase command)
    {
        if (mRecoverState && !HasFinalizeCommand(command.GetType(), command.Target))
            mFinalizeCommandList.Add(command);
    }

    /// <summary>Remembers where an object stands now, unless the scene has made it itself.</summary>
    public void Remember(Transform place)
    {
        if (mRecoverState && !HasMade(place.Object) && !HasFinalizeCommand(typeof(FinalizeCommand_ResetTransform), place.Object))
            mFinalizeCommandList.Add(new FinalizeCommand_ResetTransform(place));
    }

    /// <summary>Keeps in mind what the scene has made, to take it away in the end.</summary>
    public void RegistMadeObject(SceneObject thing)
    {
        mMadeObjectList.Add(thing);
        RegistFinalizeCommand(new FinalizeCommand_Destroy(thing));
    }

    /// <summary>Whether an object is of this scene's making and still there.</summary>
    public bool HasMade(SceneObject thing) => mMadeObjectList.Contains(thing);

    /// <summary>Hands an object back. It may serve another scene at once, so this one no longer touches it.</summary>
    public void DestroyObject(SceneObject thing)
    {
        mMadeObjectList.Remove(thing);
        mFinalizeCommandList.RemoveAll(command => command.Target == thing);
        ResourceManager.Instance.DestroyGameObject(thing);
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
