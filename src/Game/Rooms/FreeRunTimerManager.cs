namespace Vantrel.Rooms;

/// <summary>Measures the silence on the connection, and tells once when it has lasted too long.</summary>
public class FreeRunTimerManager : FreeRunBaseManager
{
    private float mElapsedTime;
    private float mMaxTime;
    private bool mIsRunning;
    private Action? mArrivalAction;

    public void SetArrivalAction(Action action) => mArrivalAction = action;

    public void StartTimer(float seconds) => (mMaxTime, mElapsedTime, mIsRunning) = (seconds, 0, true);

    public void ResetTimer() => mElapsedTime = 0;

    public void Stop() => mIsRunning = false;

    public override void Update()
    {
        if (!mIsRunning || (mElapsedTime += App.Clock.Delta) < mMaxTime)
            return;
        mIsRunning = false;
        mArrivalAction?.Invoke();
    }
}
