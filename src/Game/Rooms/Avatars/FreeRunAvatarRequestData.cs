namespace Vantrel.Rooms;

/// <summary>Sends at most one value a second, and of those in between only the last.</summary>
internal sealed class FreeRunAvatarRequestData<T>(Action<T> send)
    where T : struct
{
    private const float MaxWaitTime = 1;

    private T? mWaiting;
    private float mElapsedTime;

    public void Set(T value) => mWaiting = value;

    public void Update()
    {
        if (mElapsedTime > 0)
        {
            mElapsedTime -= App.Clock.Delta;
            return;
        }
        if (mWaiting is not { } value)
            return;
        mWaiting = null;
        mElapsedTime = MaxWaitTime;
        send(value);
    }
}
