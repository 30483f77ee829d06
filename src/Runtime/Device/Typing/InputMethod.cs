namespace Vantrel.Runtime.Device;

/// <summary>
/// The desktop's input method, which sees each key before the open field does. ibus and fcitx5 both answer to ibus' calls.
/// </summary>
internal sealed class InputMethod
{
    private const string Service = "org.freedesktop.portal.IBus";

    /// <summary>The fields show what is composed, and tell when they are left.</summary>
    private const uint Abilities = 1 | 8;

    private const uint KeyIsUp = 1 << 30;

    private static readonly BusObject sEntrance = new(Service, "/org/freedesktop/IBus", "org.freedesktop.IBus.Portal");

    private readonly SessionBus mBus;
    private readonly ComposedText mText;

    /// <summary>The method's own end of this game's fields. It goes when the method does.</summary>
    private BusObject? mContext;
    private (int X, int Y, int Width, int Height) mCaret;
    private bool mIsOpen;

    public InputMethod(SessionBus bus, Action<Action<Keyboard>> edit)
    {
        mBus = bus;
        mText = new ComposedText(edit);
        bus.Watch(Service);
    }

    /// <summary>A field opens, or the window with an open one comes to the front.</summary>
    public void Open()
    {
        mIsOpen = true;
        Ask("FocusIn")?.Dispose();
    }

    public void Close()
    {
        Forget();
        Tell("FocusOut");
        mIsOpen = false;
    }

    /// <summary>What was composed belongs to the field now, so what the method still says of it is not wanted.</summary>
    public void Forget()
    {
        Ask("Reset")?.Dispose();
        Hear(isWanted: false);
        mText.Forget();
    }

    /// <summary>The candidates stand beside the caret, whose place is one on the whole screen.</summary>
    public void Place(int x, int y, int width, int height)
    {
        if (mCaret == (x, y, width, height))
            return;
        mCaret = (x, y, width, height);
        TellCaret();
    }

    /// <summary>Whether the method keeps a key that was struck for itself.</summary>
    public bool Takes(uint symbol, uint code, uint modifiers)
    {
        mText.Strike();
        using var answer = Ask("ProcessKeyEvent", symbol, code, modifiers);
        Hear();
        return answer?.Read().ReadNumber() is > 0;
    }

    public void Release(uint symbol, uint code, uint modifiers)
    {
        mText.Strike();
        Tell("ProcessKeyEvent", symbol, code, modifiers | KeyIsUp);
    }

    public void Fetch() => mBus.Fetch();

    /// <summary>Takes in what was fetched: a method also speaks by itself, as when a candidate is chosen with the mouse.</summary>
    public void Hear(bool isWanted = true)
    {
        while (mBus.Next() is { } said)
            using (said)
                if (said.Member == "NameOwnerChanged")
                    End();
                else if (isWanted && mIsOpen && said.Path == mContext?.Path)
                    mText.Hear(said);
    }

    private BusMessage? Ask(string member, params ReadOnlySpan<object> parts)
    {
        if (!mIsOpen)
            return null;
        try
        {
            if (mContext == null && !Find())
                return null;
            var answer = mBus.Ask(mContext!.Value, member, parts);
            if (answer != null)
                return answer;
        }
        catch (TimeoutException)
        {
            // A method that hangs is left alone until the next field opens.
            mIsOpen = false;
        }
        End();
        return null;
    }

    private void TellCaret() => Tell("SetCursorLocation", mCaret.X, mCaret.Y, mCaret.Width, mCaret.Height);

    private void Tell(string member, params ReadOnlySpan<object> parts)
    {
        if (mIsOpen && mContext != null)
            mBus.Tell(mContext.Value, member, parts);
    }

    /// <summary>Finds the method that runs now, if one does.</summary>
    private bool Find()
    {
        using var answer = mBus.Ask(sEntrance, "CreateInputContext", "Vantrel");
        string path = answer?.Read().ReadText() ?? "";
        if (path == "")
            return false;
        mContext = new BusObject(Service, path, "org.freedesktop.IBus.InputContext");
        Tell("SetCapabilities", Abilities);
        Tell("FocusIn");
        TellCaret();
        return true;
    }

    private void End()
    {
        // One that only hung must not go on composing when it wakes up.
        if (mContext is { } context)
            mBus.Tell(context with { Type = "org.freedesktop.IBus.Service" }, "Destroy");
        mContext = null;
        mText.End();
    }
}
