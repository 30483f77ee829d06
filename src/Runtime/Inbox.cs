/*
 * Collects actions under a lock and runs them in the order they came, on the thread that calls
 * Run.
 */
namespace Vantrel.Runtime;

/// <summary>Actions that other threads hand to the game.</summary>
internal sealed class Inbox
{
    private readonly Lock mLock = new();
    private List<Action> mIncoming = [];
    private List<Action> mRunning = [];

    public void Add(Action action)
    {
        lock (mLock)
            mIncoming.Add(action);
    }

    public void Run(GameRuntime game)
    {
        // Swapping lets actions run outside the lock; one that calls Add fills the other list and
        // waits for the next Run.
        lock (mLock)
            (mIncoming, mRunning) = (mRunning, mIncoming);
        foreach (var action in mRunning)
        {
            try
            {
                action();
            }
            catch (Exception error) when (game.Survives(error, "An answer from outside could not be handled")) { }
        }
        mRunning.Clear();
    }
}
