namespace Vantrel.Cutscene;

/// <summary>What changes while a command runs. The command itself is shared by all threads of its script.</summary>
public abstract class RuntimeData
{
    public bool IsCompleted;

    public virtual void Reset() => IsCompleted = false;
}
