namespace Vantrel.Adventure;

/// <summary>Starts a story that was made ready over another scene.</summary>
public sealed class AdventureExecutableComponent : Component
{
    public AdventureExecutor Executor => Object.Require<AdventureExecutor>();

    /// <summary>The scene below goes on while pictures are painted, and takes no touches.</summary>
    public void Execute()
    {
        Object.SetActive(true);
        Update();
    }

    protected override void Update()
    {
        if (Executor.IsExecuting)
            return;
        bool isReady = !Executor.MustWait();
        AdvGuiManager.Current.BaseRoot.Color = isReady ? Colour.White : Colour.Clear;
        if (!isReady)
            return;
        Executor.Execute();
        App.Screen.ShowScene();
    }
}
