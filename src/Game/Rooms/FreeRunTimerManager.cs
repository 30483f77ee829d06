/*
 * Adds up frame time while running and calls the arrival action once the limit is reached;
 * FreeRunNetworkManager resets the sum when the room's traffic shows life.
 */
namespace Vantrel.Rooms;

/// <summary>Measures the silence on the connection, and tells once when it has lasted too long.</summary>
public class FreeRunTimerManager(FreeRunService service) : FreeRunBaseManager(service)
{
    private float mElapsedTime;
    private float mMaxTime;
    private bool mIsRunning;
    private Action? mArrivalAction;

    public void SetArrivalAction(Action action) => mArrivalAction = action;

    public void StartTimer(float seconds)
    {
        mMaxTime = seconds;
        mElapsedTime = 0;
        mIsRunning = true;
    }

    public void ResetTimer() => mElapsedTime = 0;

    public void Stop() => mIsRunning = false;

    public override void Update()
    {
        if (!mIsRunning)
            return;
        mElapsedTime += App.Clock.Delta;
        if (mElapsedTime < mMaxTime)
            return;
        // Cleared before the call, so that an action which starts the timer anew does not have it
        // stopped again.
        mIsRunning = false;
        mArrivalAction?.Invoke();
    }
}
