namespace Vantrel.Assets;

/// <summary>Waits for several loads, which may answer in any order, at once, or by asking for more.</summary>
internal sealed class Countdown
{
    private int mOpen = 1;
    private Action? mOnFinished;

    /// <summary>The callback for one more load.</summary>
    public Action<T> Expect<T>(Action<T>? onArrived = null)
    {
        mOpen++;
        return value =>
        {
            onArrived?.Invoke(value);
            CountDown();
        };
    }

    public Action Expect()
    {
        mOpen++;
        return CountDown;
    }

    /// <summary>Runs an action once nothing is expected any more, which may be now.</summary>
    public void Then(Action onFinished)
    {
        mOnFinished = onFinished;
        CountDown();
    }

    private void CountDown()
    {
        if (--mOpen == 0)
            mOnFinished!();
    }
}
