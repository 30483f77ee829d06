using System.Diagnostics.CodeAnalysis;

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

    /// <summary>How many milliseconds of a frame may go by in waiting for answers about keys.</summary>
    private const int MostOfFrame = 10;

    /// <summary>How many milliseconds a key waits altogether: some methods fetch their dictionary only at the first.</summary>
    private const int Patience = 3000;

    private static readonly BusObject sEntrance = new(Service, "/org/freedesktop/IBus", "org.freedesktop.IBus.Portal");

    private readonly SessionBus mBus;
    private readonly ComposedText mText;

    /// <summary>The method's own end of this game's fields. It goes when the method does.</summary>
    private BusObject? mContext;
    private (int X, int Y, int Width, int Height) mCaret;
    private bool mIsOpen;

    /// <summary>The call about the key that the method has to judge now; 0 for none.</summary>
    private uint mQuestion;
    private bool? mIsTaken;
    private long mAskedAt;
    private long mEndOfWait;

    public InputMethod(SessionBus bus, Action<Action<Keyboard>> edit)
    {
        mBus = bus;
        mText = new ComposedText(edit);
        bus.Watch(Service);
    }

    /// <summary>fcitx 4 does not know ibus' calls, but the display's own way.</summary>
    public static bool IsOnlyOnDisplay(SessionBus bus)
    {
        var services = bus.Services();
        return !services.Contains(Service) && services.Any(service => service.StartsWith("org.fcitx.Fcitx-"));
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
        mQuestion = 0;
    }

    /// <summary>The candidates stand beside the caret, whose place is one on the whole screen.</summary>
    public void Place(int x, int y, int width, int height)
    {
        if (mCaret == (x, y, width, height))
            return;
        mCaret = (x, y, width, height);
        TellCaret();
    }

    /// <summary>
    /// Whether the method keeps a key that was struck for itself. Without an answer yet, the same key is to be shown again
    /// in the next frame.
    /// </summary>
    public bool? Takes(uint symbol, uint code, uint modifiers)
    {
        if (mQuestion == 0)
        {
            if (!IsThere())
                return false;
            mIsTaken = null;
            mAskedAt = Environment.TickCount64;
            mQuestion = Tell("ProcessKeyEvent", symbol, code, modifiers);
        }
        AwaitAnswer();
        if (mIsTaken == null && Environment.TickCount64 - mAskedAt >= Patience)
            LeaveAlone();
        if (mIsTaken != null)
            mQuestion = 0;
        return mIsTaken;
    }

    public void Release(uint symbol, uint code, uint modifiers) => Tell("ProcessKeyEvent", symbol, code, modifiers | KeyIsUp);

    /// <summary>To be called once a frame.</summary>
    public void Fetch()
    {
        mEndOfWait = Environment.TickCount64 + MostOfFrame;
        mBus.Fetch();
    }

    /// <summary>
    /// Takes in what was fetched: a method also speaks by itself, as when a candidate is chosen with the mouse.
    /// </summary>
    public void Hear(bool isWanted = true)
    {
        while (mBus.Next() is { } said)
            using (said)
                if (said.Member is "NameOwnerChanged" or "Disconnected")
                    End();
                else if (said.Answered != 0)
                    HearAnswer(said);
                else if (isWanted && mIsOpen && said.Path == mContext?.Path)
                    mText.Hear(said);
    }

    private BusMessage? Ask(string member, params ReadOnlySpan<object> parts)
    {
        if (!IsThere())
            return null;
        try
        {
            var answer = mBus.Ask(mContext.Value, member, parts);
            if (answer == null)
                End();
            return answer;
        }
        catch (TimeoutException)
        {
            LeaveAlone();
            return null;
        }
    }

    private void AwaitAnswer()
    {
        do
        {
            mBus.Fetch((int)Math.Max(mEndOfWait - Environment.TickCount64, 0));
            Hear();
        } while (mIsTaken == null && Environment.TickCount64 < mEndOfWait);
    }

    private void HearAnswer(BusMessage answer)
    {
        if (answer.Answered != mQuestion)
            return;
        if (answer.IsRefusal)
        {
            End();
            return;
        }
        bool isTaken = answer.Read().ReadNumber() != 0;
        mIsTaken = isTaken;
        mText.Strike(isTaken);
    }

    private void TellCaret() => Tell("SetCursorLocation", mCaret.X, mCaret.Y, mCaret.Width, mCaret.Height);

    private uint Tell(string member, params ReadOnlySpan<object> parts) =>
        mIsOpen && mContext is { } context ? mBus.Tell(context, member, parts) : 0;

    [MemberNotNullWhen(true, nameof(mContext))]
    private bool IsThere()
    {
        try
        {
            return mIsOpen && (mContext != null || Find());
        }
        catch (TimeoutException)
        {
            LeaveAlone();
            return false;
        }
    }

    /// <summary>Finds the method that runs now, if one does.</summary>
    [MemberNotNullWhen(true, nameof(mContext))]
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

    /// <summary>A method that hangs is asked no more until the next field opens.</summary>
    private void LeaveAlone()
    {
        mIsOpen = false;
        End();
    }

    private void End()
    {
        // One that only hung must not go on composing when it wakes up.
        if (mContext is { } context)
            mBus.Tell(context with { Type = "org.freedesktop.IBus.Service" }, "Destroy");
        mContext = null;
        mIsTaken ??= false;
        mText.End();
    }
}
