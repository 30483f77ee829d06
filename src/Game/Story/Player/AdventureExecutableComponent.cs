namespace Vantrel.Adventure;

/// <summary>Starts a story that was made ready over another scene.</summary>
public sealed class AdventureExecutableComponent : Component
{
    public AdventureExecutor Executor => Get<AdventureExecutor>()!;

    public void Execute()
    {
        Object.SetActive(true);
        Executor.Execute();
    }
}
