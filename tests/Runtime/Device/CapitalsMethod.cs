/*
 * Plays an IBus input method for tests: it starts a private dbus-daemon, points
 * DBUS_SESSION_BUS_ADDRESS at it and claims the portal's name there. A thread runs Serve, which
 * takes messages off the connection and hands them to Answer. Key events go on to Strike, which
 * returns a signal to send after the reply, or 0 for a key it leaves alone. The test's thread
 * steers this through two volatile flags and uses the connection again only after Hang has joined
 * the serving thread. Create it before the code under test looks up its bus.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using Vantrel.Runtime.Device;

namespace Vantrel.Tests;

/// <summary>An input method on a bus of its own. It composes small letters into capitals, and Enter writes them.</summary>
internal sealed class CapitalsMethod : IDisposable
{
    private const string Service = "org.freedesktop.portal.IBus";
    private const string Root = "/org/freedesktop/IBus";
    private const string Context = "org.freedesktop.IBus.InputContext";

    private const int Enter = 0xff0d;
    private const int IsUp = 1 << 30;

    /// <summary>
    /// Initializers run before the constructor's body, so this holds the address from before it is
    /// replaced. If it is null, Dispose removes the variable again.
    /// </summary>
    private readonly string? mAddressBefore = Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS");
    private readonly Process mDaemon;
    private readonly Thread mThread;
    private readonly nint mConnection;
    /// <summary>
    /// The serving thread writes this while it runs and End only after the join, so it needs no
    /// lock.
    /// </summary>
    private string mComposed = "";
    /// <summary>
    /// Empty until the first key event, so End has somebody to address only after one.
    /// </summary>
    private string mAsker = "";
    private volatile bool mIsAsleep;
    private volatile bool mEnds;

    public CapitalsMethod()
    {
        var start = new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"]);
        start.RedirectStandardOutput = true;
        start.RedirectStandardError = true;
        mDaemon = Process.Start(start)!;
        string address = mDaemon.StandardOutput.ReadLine()!;
        Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", address);
        mConnection = DBus.Open(address, 0);
        // A bus wants Hello as the first call on a connection, before a name can be requested.
        // Both calls wait for their replies before the thread starts, so Serve cannot take those
        // replies away.
        Ask("Hello");
        Ask("RequestName", Service);
        mThread = new Thread(Serve);
        mThread.Start();
    }

    /// <summary>From the next key on, it answers no more until it has fetched its dictionary.</summary>
    public void FallAsleep() => mIsAsleep = true;

    public void Awake() => mIsAsleep = false;

    /// <summary>In the midst of whatever it does, the method answers no more.</summary>
    public void Hang()
    {
        // The flag ends the loop in Serve and also the wait in Strike, without which Join would
        // block on a sleeping method. A second call returns at once, so Dispose may follow Hang or
        // End.
        mEnds = true;
        mThread.Join();
    }

    /// <summary>Some methods wipe what they have composed before they go.</summary>
    public void End()
    {
        Hang();
        mComposed = "";
        nint wipe = Composed(mAsker);
        DBus.Send(mConnection, wipe, out _);
        DBus.ReleaseMessage(wipe);
        // Sending in libdbus may just queue a message, so this pushes it out before the connection
        // closes.
        DBus.ReadAndWrite(mConnection, 5);
        DBus.Close(mConnection);
    }

    public void Dispose()
    {
        Hang();
        mDaemon.Kill();
        mDaemon.WaitForExit();
        mDaemon.Dispose();
        Environment.SetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS", mAddressBefore);
    }

    private void Ask(string member, string? name = null)
    {
        nint call = DBus.NewCall("org.freedesktop.DBus", "/org/freedesktop/DBus", "org.freedesktop.DBus", member);
        DBus.BeginWriting(call, out var end);
        if (name != null)
        {
            Write(ref end, 's', name);
            DBus.Write(ref end, 'u', 0);
        }
        DBus.ReleaseMessage(DBus.Ask(mConnection, call, 5000, 0));
        DBus.ReleaseMessage(call);
    }

    private void Serve()
    {
        // The short wait lets mEnds be noticed soon. The inner loop empties the queue, as one read
        // can bring in several messages.
        while (!mEnds && DBus.ReadAndWrite(mConnection, 5) != 0)
        while (DBus.Next(mConnection) is var call and not 0)
        {
            using var asked = new BusMessage(call);
            Answer(call, asked);
        }
    }

    private void Answer(nint call, BusMessage asked)
    {
        nint answer = dbus_message_new_method_return(call);
        DBus.BeginWriting(answer, out var end);
        // Stays 0 unless a key yields a signal, and the loop below skips 0. A member not named
        // here gets an empty reply.
        nint news = 0;
        if (asked.Member == "CreateInputContext")
            Write(ref end, 'o', Root + "/InputContext_1");
        else if (asked.Member == "Reset")
            mComposed = "";
        else if (asked.Member == "ProcessKeyEvent")
        {
            mAsker = Marshal.PtrToStringUTF8(dbus_message_get_sender(call))!;
            news = Strike(asked.Read(), mAsker);
            DBus.Write(ref end, 'b', news != 0 ? 1 : 0);
        }
        // Like the real ones, it answers first and then tells what it composes.
        foreach (nint message in new[] { answer, news })
            if (message != 0)
            {
                DBus.Send(mConnection, message, out _);
                DBus.ReleaseMessage(message);
            }
    }

    private nint Strike(BusReader key, string asker)
    {
        // This holds up the serving thread, so the calls queued behind this key wait as well.
        while (mIsAsleep && !mEnds)
            Thread.Sleep(1);
        int symbol = key.ReadNumber();
        key.Skip();
        if ((key.ReadNumber() & IsUp) != 0)
            return 0;
        // After 'a' and 'b', Enter sends "AB" and empties the text. A second Enter falls through
        // to the range check and is reported as not handled.
        if (symbol == Enter && mComposed != "")
        {
            nint written = News("CommitText", mComposed, asker, out _);
            mComposed = "";
            return written;
        }
        // The symbol of a small Latin letter is its character code, so 0x62 casts straight to 'b'
        // and is added as 'B'.
        if (symbol is < 'a' or > 'z')
            return 0;
        mComposed += char.ToUpperInvariant((char)symbol);
        return Composed(asker);
    }

    private nint Composed(string asker)
    {
        nint composed = News("UpdatePreeditText", mComposed, asker, out var end);
        // The cursor stands behind the text and the flag shows or hides it: "AB" gives 2 and 1, an
        // empty text gives 0 and 0.
        DBus.Write(ref end, 'u', mComposed.Length);
        DBus.Write(ref end, 'b', mComposed != "" ? 1 : 0);
        return composed;
    }

    private static nint News(string member, string text, string asker, out DBus.Place end)
    {
        nint news = dbus_message_new_signal(Root + "/InputContext_1", Context, member);
        dbus_message_set_destination(news, asker);
        DBus.BeginWriting(news, out end);
        // The text travels as a variant holding a structure: a type name, an empty dictionary and
        // the string. Containers must be closed from the inside out, after which the caller may
        // append more at end.
        dbus_message_iter_open_container(ref end, 'v', "(sa{sv}s)", out var variant);
        dbus_message_iter_open_container(ref variant, 'r', null, out var parts);
        Write(ref parts, 's', "IBusText");
        dbus_message_iter_open_container(ref parts, 'a', "{sv}", out var attachments);
        dbus_message_iter_close_container(ref parts, ref attachments);
        Write(ref parts, 's', text);
        dbus_message_iter_close_container(ref variant, ref parts);
        dbus_message_iter_close_container(ref end, ref variant);
        return news;
    }

    private static void Write(ref DBus.Place end, char type, string text)
    {
        nint copy = Marshal.StringToCoTaskMemUTF8(text);
        DBus.Write(ref end, type, copy);
        // The memory goes as soon as the value is written, so nothing may keep the pointer beyond
        // that call.
        Marshal.FreeCoTaskMem(copy);
    }

    [DllImport("libdbus-1.so.3")]
    private static extern nint dbus_message_new_method_return(nint call);

    [DllImport("libdbus-1.so.3")]
    private static extern nint dbus_message_new_signal(string path, string type, string member);

    [DllImport("libdbus-1.so.3")]
    private static extern nint dbus_message_get_sender(nint message);

    [DllImport("libdbus-1.so.3")]
    private static extern int dbus_message_set_destination(nint message, string name);

    [DllImport("libdbus-1.so.3")]
    private static extern int dbus_message_iter_open_container(ref DBus.Place end, int type, string? parts, out DBus.Place inner);

    [DllImport("libdbus-1.so.3")]
    private static extern int dbus_message_iter_close_container(ref DBus.Place end, ref DBus.Place inner);
}
