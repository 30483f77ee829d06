namespace Vantrel.Runtime;

/// <summary>Work that ends in a later frame; a routine waits for it by yielding it.</summary>
public class AsyncOperation
{
    private Action? mWaiters;

    public bool IsDone { get; private set; }

    /// <summary>Runs an action once the work has ended, at once if it has already.</summary>
    public void WhenDone(Action action)
    {
        if (IsDone)
            action();
        else
            mWaiters += action;
    }

    /// <summary>Ends the work; everything that waits goes on before this returns.</summary>
    public void Finish()
    {
        if (IsDone)
            return;
        IsDone = true;
        var waiters = mWaiters;
        mWaiters = null;
        foreach (var waiter in Delegate.EnumerateInvocationList(waiters))
        {
            try
            {
                waiter();
            }
            catch (Exception error) when (App.Survives(error, "What was to follow an operation failed")) { }
        }
    }
}

/// <summary>The loading or unloading of a scene.</summary>
public sealed class SceneOperation(Scene scene) : AsyncOperation
{
    public Scene Scene { get; } = scene;
}
