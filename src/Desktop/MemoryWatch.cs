namespace Vantrel.Desktop;

/// <summary>Tells when the machine runs short of memory, and again only after it has had room meanwhile.</summary>
internal sealed class MemoryWatch : IDisposable
{
    private readonly Func<bool> mIsShort;
    private readonly Action mTell;
    private readonly Timer mTimer;
    private bool mWasShort;

    public MemoryWatch(Func<bool> isShort, Action tell, TimeSpan betweenLooks)
    {
        mIsShort = isShort;
        mTell = tell;
        mTimer = new Timer(_ => Look(), null, betweenLooks, betweenLooks);
    }

    /// <summary>By the mark from which on the runtime itself saves memory, at its latest collection.</summary>
    public static bool IsMachineShort()
    {
        var memory = GC.GetGCMemoryInfo();
        return memory.Index > 0 && memory.MemoryLoadBytes >= memory.HighMemoryLoadThresholdBytes;
    }

    public void Dispose() => mTimer.Dispose();

    internal void Look()
    {
        bool isShort = mIsShort();
        if (isShort && !mWasShort)
            mTell();
        mWasShort = isShort;
    }
}
