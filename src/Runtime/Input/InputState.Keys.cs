namespace Vantrel.Runtime;

public sealed partial class InputState
{
    private const float SecondsToRepeat = 0.45f;

    private readonly List<(Key Key, bool Held, Action<Keyboard>? Edit)> mKeyEvents = [];
    private readonly HashSet<Key> mHeldKeys = [];
    private readonly HashSet<Key> mChangedKeys = [];
    private Keyboard? mKeyboard;
    private Key? mRepeating;
    private float mSecondsHeld;

    /// <summary>The keyboard that is open, if one is.</summary>
    public Keyboard? Keyboard => mKeyboard is { IsVisible: true } ? mKeyboard : null;

    public bool IsDown(Key key) => mHeldKeys.Contains(key) && mChangedKeys.Contains(key);

    public bool IsUp(Key key) => !mHeldKeys.Contains(key) && mChangedKeys.Contains(key);

    public void Press(Key key) => mKeyEvents.Add((key, true, null));

    public void Release(Key key) => mKeyEvents.Add((key, false, null));

    public void Type(string text) => Edit(keyboard => keyboard.Insert(text));

    /// <summary>Begins to edit a text, in place of any other.</summary>
    /// <param name="limit">The most UTF-16 units that it takes.</param>
    public Keyboard OpenKeyboard(string text, KeyboardType type = KeyboardType.Default, int limit = int.MaxValue)
    {
        mKeyboard?.Close();
        mRepeating = null;
        mKeyboard = new Keyboard(text, type, limit);
        return mKeyboard;
    }

    /// <summary>Changes the text of the open keyboard, after the keys that came before.</summary>
    internal void Edit(Action<Keyboard> edit) => mKeyEvents.Add((default, false, edit));

    private void ReleaseKeys()
    {
        foreach (var key in mHeldKeys)
            Release(key);
        mRepeating = null;
    }

    // A key that was struck between two frames is down in the first of them and up in the next.
    private void TakeKeyEvents(float seconds)
    {
        // One that is closed still knows its field, and with it a scene that may have been left.
        mKeyboard = Keyboard;
        mChangedKeys.Clear();
        int kept = 0;
        for (int i = 0; i < mKeyEvents.Count; i++)
        {
            var (key, held, edit) = mKeyEvents[i];
            if (Edits(key, held, edit))
                continue;
            if (mChangedKeys.Contains(key))
                mKeyEvents[kept++] = mKeyEvents[i];
            else if (held ? mHeldKeys.Add(key) : mHeldKeys.Remove(key))
                mChangedKeys.Add(key);
        }
        mKeyEvents.RemoveRange(kept, mKeyEvents.Count - kept);
        ForgetOldStrikes();
        Repeat(seconds);
    }

    // As an old tap, an old strike would work on what has come since.
    private void ForgetOldStrikes()
    {
        while (mKeyEvents.Count(happened => happened.Held) > MostTapsWaiting)
            mKeyEvents.RemoveAt(mKeyEvents.FindIndex(happened => happened.Held));
    }

    // The game never learns that a key of the keyboard went down, and so it misses its release too.
    private bool Edits(Key key, bool held, Action<Keyboard>? edit)
    {
        if (edit != null)
        {
            if (Keyboard != null)
                edit(Keyboard);
            return true;
        }
        if (!held && key == mRepeating)
            mRepeating = null;
        if (!held || Keyboard?.Strike(key) != true)
            return false;
        mRepeating = Keyboard.Repeats(key) ? key : null;
        mSecondsHeld = 0;
        return true;
    }

    private void Repeat(float seconds)
    {
        if (mRepeating is not { } key)
            return;
        if (mSecondsHeld >= SecondsToRepeat)
            Keyboard?.Strike(key);
        mSecondsHeld += seconds;
    }
}
