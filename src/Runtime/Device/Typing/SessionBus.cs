using System.Runtime.InteropServices;

namespace Vantrel.Runtime.Device;

/// <summary>Where something on the bus is found, and which of its calls are meant.</summary>
internal readonly record struct BusObject(string Service, string Path, string Type);

/// <summary>The bus on which the programs of a desktop call each other. Whoever asks waits, but never for long.</summary>
internal sealed class SessionBus : IDisposable
{
    private const int Patience = 500;

    private static readonly BusObject sBus = new("org.freedesktop.DBus", "/org/freedesktop/DBus", "org.freedesktop.DBus");

    private readonly nint mConnection;

    private SessionBus(nint connection) => mConnection = connection;

    /// <summary>None where no bus answers, or where the system lacks the library for it.</summary>
    public static SessionBus? Connect()
    {
        string address =
            Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS")
            ?? $"unix:path={Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")}/bus";
        try
        {
            nint connection = DBus.Open(address, 0);
            if (connection == 0)
                return null;
            // The library would otherwise end the game together with the bus.
            DBus.SetExitOnDisconnect(connection, 0);
            var bus = new SessionBus(connection);
            if (bus.Enters())
                return bus;
            bus.Dispose();
        }
        catch (DllNotFoundException) { }
        return null;
    }

    public void Dispose()
    {
        DBus.Close(mConnection);
        DBus.ReleaseConnection(mConnection);
    }

    /// <summary>The answer; none where nobody is there or it is refused. Whoever hangs causes a TimeoutException.</summary>
    public BusMessage? Ask(BusObject asked, string member, params ReadOnlySpan<object> parts)
    {
        long start = Environment.TickCount64;
        nint call = Call(asked, member, parts);
        nint answer = DBus.Ask(mConnection, call, Patience, 0);
        DBus.ReleaseMessage(call);
        if (answer != 0)
            return new BusMessage(answer);
        // A refusal comes at once.
        if (Environment.TickCount64 - start >= Patience / 2)
            throw new TimeoutException($"{asked.Service} does not answer.");
        return null;
    }

    /// <summary>Does not wait. The answer is among the news, and names the number that this returns.</summary>
    public uint Tell(BusObject told, string member, params ReadOnlySpan<object> parts)
    {
        nint call = Call(told, member, parts);
        DBus.Send(mConnection, call, out uint number);
        DBus.ReleaseMessage(call);
        return number;
    }

    /// <summary>From now on, the news tell when a service begins or ends.</summary>
    public void Watch(string service) => Tell(sBus, "AddMatch", $"type='signal',member='NameOwnerChanged',arg0='{service}'");

    /// <summary>The services that run now.</summary>
    public IReadOnlyList<string> Services()
    {
        var services = new List<string>();
        try
        {
            using var answer = Ask(sBus, "ListNames");
            for (var names = answer?.Read().ReadParts(); names?.IsAtEnd == false; )
                services.Add(names.ReadText());
        }
        catch (TimeoutException) { }
        return services;
    }

    /// <summary>Fetches what has arrived, or waits so many milliseconds for something.</summary>
    public void Fetch(int patience = 0) => DBus.ReadAndWrite(mConnection, patience);

    /// <summary>The next piece of news that was fetched, if there is one.</summary>
    public BusMessage? Next() => DBus.Next(mConnection) is var message and not 0 ? new BusMessage(message) : null;

    private bool Enters()
    {
        // Until the bus has greeted back, the library would wait for ever for an answer.
        long start = Environment.TickCount64;
        while (DBus.IsGreeted(mConnection) == 0)
            if (DBus.ReadAndWrite(mConnection, 10) == 0 || Environment.TickCount64 - start >= Patience)
                return false;
        try
        {
            using var name = Ask(sBus, "Hello");
            return name != null;
        }
        catch (TimeoutException)
        {
            return false;
        }
    }

    private static nint Call(BusObject called, string member, ReadOnlySpan<object> parts)
    {
        nint call = DBus.NewCall(called.Service, called.Path, called.Type, member);
        // Typing must not wait for a service that is installed, but is not running.
        DBus.SetStartsService(call, 0);
        DBus.BeginWriting(call, out var end);
        foreach (object part in parts)
            Write(ref end, part);
        return call;
    }

    private static void Write(ref DBus.Place end, object part)
    {
        switch (part)
        {
            case int number:
                DBus.Write(ref end, 'i', number);
                break;
            case uint number:
                DBus.Write(ref end, 'u', (nint)number);
                break;
            case string text:
                nint copy = Marshal.StringToCoTaskMemUTF8(text);
                DBus.Write(ref end, 's', copy);
                Marshal.FreeCoTaskMem(copy);
                break;
        }
    }
}
