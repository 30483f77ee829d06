namespace Vantrel.Runtime;

/// <summary>Fingers, keys and typed text as they stand in the current frame. Windows and tests feed it.</summary>
public sealed class InputState
{
    public const int MaxFingers = 10;

    private readonly Finger[] mFingers = Enumerable.Range(0, MaxFingers).Select(_ => new Finger()).ToArray();
    private readonly List<PointerEvent> mPointerEvents = [];
    private readonly List<(Key Key, bool Held)> mKeyEvents = [];
    private readonly HashSet<Key> mHeldKeys = [];
    private readonly HashSet<Key> mChangedKeys = [];
    private string mIncomingText = "";
    private float mIncomingScroll;

    /// <summary>The mouse or the first finger.</summary>
    public Finger Pointer => mFingers[0];
    public IReadOnlyList<Finger> Fingers => mFingers;

    /// <summary>What was typed since the frame before.</summary>
    public string Typed { get; private set; } = "";
    public float Scroll { get; private set; }

    public bool IsDown(Key key) => mHeldKeys.Contains(key) && mChangedKeys.Contains(key);
    public bool IsUp(Key key) => !mHeldKeys.Contains(key) && mChangedKeys.Contains(key);

    public void Move(Vector2 position, int finger = 0) => Add(new PointerEvent(finger, position, null));
    public void Press(Vector2 position, int finger = 0) => Add(new PointerEvent(finger, position, true));
    public void Release(Vector2 position, int finger = 0) => Add(new PointerEvent(finger, position, false));

    public void Press(Key key) => mKeyEvents.Add((key, true));
    public void Release(Key key) => mKeyEvents.Add((key, false));
    public void Type(string text) => mIncomingText += text;
    public void Turn(float notches) => mIncomingScroll += notches;

    /// <summary>Lifts everything, as when the window loses the keyboard.</summary>
    public void ReleaseAll()
    {
        for (int i = 0; i < MaxFingers; i++) Release(mFingers[i].Position, i);
        foreach (var key in mHeldKeys) Release(key);
    }

    internal void Latch()
    {
        foreach (var finger in mFingers) finger.BeginFrame();
        TakePointerEvents();
        TakeKeyEvents();
        (Typed, mIncomingText) = (mIncomingText, "");
        (Scroll, mIncomingScroll) = (mIncomingScroll, 0);
    }

    private void Add(PointerEvent happened)
    {
        if (happened.Finger is >= 0 and < MaxFingers) mPointerEvents.Add(happened);
    }

    private void TakePointerEvents()
    {
        int waitingFingers = 0, kept = 0;
        for (int i = 0; i < mPointerEvents.Count; i++)
        {
            var happened = mPointerEvents[i];
            int bit = 1 << happened.Finger;
            if ((waitingFingers & bit) == 0 && mFingers[happened.Finger].Accept(happened)) continue;
            waitingFingers |= bit;
            mPointerEvents[kept++] = happened;
        }
        mPointerEvents.RemoveRange(kept, mPointerEvents.Count - kept);
    }

    // A key that was struck between two frames is down in the first of them and up in the next.
    private void TakeKeyEvents()
    {
        mChangedKeys.Clear();
        int kept = 0;
        for (int i = 0; i < mKeyEvents.Count; i++)
        {
            var (key, held) = mKeyEvents[i];
            if (mHeldKeys.Contains(key) == held) continue;
            if (!mChangedKeys.Add(key)) mKeyEvents[kept++] = (key, held);
            else if (held) mHeldKeys.Add(key);
            else mHeldKeys.Remove(key);
        }
        mKeyEvents.RemoveRange(kept, mKeyEvents.Count - kept);
    }
}
