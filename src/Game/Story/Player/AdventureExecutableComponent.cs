namespace Vantrel.Adventure;

/// <summary>Starts a story that was made ready over another scene.</summary>
public sealed class AdventureExecutableComponent : Component
{
    /// <summary>Whoever touches the screen in the first frames of a story has not seen it yet.</summary>
    private const int FramesUnseen = 4;

    private int mFrames;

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
        {
            if (++mFrames == FramesUnseen)
                TakeTouches(true);
            return;
        }
        bool isReady = !Executor.MustWait();
        AdvGuiManager.Current.BaseRoot.Color = isReady ? Colour.White : Colour.Clear;
        TakeTouches(false);
        if (!isReady)
            return;
        Executor.Execute();
        App.Screen.ShowScene();
    }

    // A screen that is closed still keeps touches from the scene below.
    private static void TakeTouches(bool isOpen)
    {
        var screen = ServiceLocator.Get<AdvGuiManager>()?.BaseRoot;
        screen?.MouseEnabled = !isOpen;
        screen?.MouseChildrenEnabled = isOpen;
    }
}
