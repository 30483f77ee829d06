namespace Vantrel.Runtime;

/// <summary>Fingers, keys and typed text as they stand in the current frame. Windows and tests feed it.</summary>
public sealed partial class InputState
{
    public const int MaxFingers = 10;

    /// <summary>Of one finger. They keep the game busy for half a second.</summary>
    private const int MostTapsWaiting = 3;

    private readonly Finger[] mFingers = Enumerable.Range(0, MaxFingers).Select(_ => new Finger()).ToArray();
    private readonly List<PointerEvent> mPointerEvents = [];
    private float mIncomingScroll;

    /// <summary>The mouse or the first finger.</summary>
    public Finger Pointer => mFingers[0];
    public IReadOnlyList<Finger> Fingers => mFingers;

    public float Scroll { get; private set; }

    /// <summary>The game has not seen yet every press and release.</summary>
    internal bool HasClicksWaiting => mPointerEvents.Exists(happened => happened.Held != null);

    public void Move(Vector2 position, int finger = 0) => Add(new PointerEvent(finger, position, null));

    public void Press(Vector2 position, int finger = 0)
    {
        Add(new PointerEvent(finger, position, true));
        // The oldest tap would press what has come since. Without its press, its release does nothing.
        if (mPointerEvents.Count(IsPress) > MostTapsWaiting)
            mPointerEvents.RemoveAt(mPointerEvents.FindIndex(IsPress));

        bool IsPress(PointerEvent happened) => happened.Finger == finger && happened.Held == true;
    }

    public void Release(Vector2 position, int finger = 0) => Add(new PointerEvent(finger, position, false));

    public void Turn(float notches) => mIncomingScroll += notches;

    /// <summary>Lifts everything, as when the window loses the keyboard.</summary>
    public void ReleaseAll()
    {
        for (int i = 0; i < MaxFingers; i++)
            Release(mFingers[i].Position, i);
        ReleaseKeys();
        Edit(keyboard => keyboard.Settle());
    }

    internal void Latch(float seconds)
    {
        foreach (var finger in mFingers)
            finger.BeginFrame();
        TakePointerEvents();
        TakeKeyEvents(seconds);
        Scroll = mIncomingScroll;
        mIncomingScroll = 0;
    }

    private void Add(PointerEvent happened)
    {
        if (happened.Finger is >= 0 and < MaxFingers)
            mPointerEvents.Add(happened);
    }

    private void TakePointerEvents()
    {
        int waitingFingers = 0;
        int kept = 0;
        for (int i = 0; i < mPointerEvents.Count; i++)
        {
            var happened = mPointerEvents[i];
            int bit = 1 << happened.Finger;
            if ((waitingFingers & bit) == 0 && mFingers[happened.Finger].Accept(happened))
                continue;
            waitingFingers |= bit;
            mPointerEvents[kept++] = happened;
        }
        mPointerEvents.RemoveRange(kept, mPointerEvents.Count - kept);
    }
}
