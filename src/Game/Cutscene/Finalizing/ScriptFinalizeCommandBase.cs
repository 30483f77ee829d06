namespace Vantrel.Cutscene;

/// <summary>Puts an actor where its author wants it when the script is cut short.</summary>
public abstract class ScriptFinalizeCommandBase : Component
{
    [Authored]
    private bool mIsSkipped;

    [Authored]
    private CutSceneScriptId mDynamicGameObjectId;

    public abstract string Name { get; }

    /// <summary>The command is switched off.</summary>
    public bool IsSkipped => mIsSkipped;
    public CutSceneScriptId TargetGameObjectId => mDynamicGameObjectId;

    public void DoExecute(Thread thread) => OnExecute(thread);

    protected virtual void OnExecute(Thread thread) { }

    protected Transform? FindActor(Thread thread) =>
        thread.GetDynamicTarget(TargetGameObjectId) is { IsAlive: true } actor ? actor.Transform : null;
}
