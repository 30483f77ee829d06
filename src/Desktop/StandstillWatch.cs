namespace Vantrel.Desktop;

/// <summary>Tells once when the game stands still, be it in a native library or in its own code.</summary>
internal sealed class StandstillWatch : IDisposable
{
    private const int Patience = 20;

    private readonly Func<long> mLooks;
    private readonly Action mTell;
    private readonly Timer mTimer;
    private long mLastLooks;
    private int mStill;

    /// <param name="looks">Grows for as long as the game moves.</param>
    public StandstillWatch(Func<long> looks, Action tell, TimeSpan betweenLooks)
    {
        mLooks = looks;
        mTell = tell;
        mTimer = new Timer(_ => Look(), null, betweenLooks, betweenLooks);
    }

    public void Dispose() => mTimer.Dispose();

    // Looks are counted and not time, as all of the process may have been asleep.
    private void Look()
    {
        long looks = mLooks();
        mStill = looks == mLastLooks ? mStill + 1 : 0;
        mLastLooks = looks;
        if (mStill == Patience)
            mTell();
    }
}
