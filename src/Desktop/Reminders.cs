/*
 * Turns two commands of the game into timers, one for an id, and starts notify-send when a timer
 * fires. Call checks the shape of the arguments, lets Forget and Plan change the shared table of
 * timers, and then passes the command on to the base class. Dispose empties that table through
 * Forget.
 */
using System.ComponentModel;
using System.Diagnostics;
using Vantrel.Runtime;

namespace Vantrel.Desktop;

/// <summary>Shows the game's reminders as notices of the desktop, for as long as the game runs in the background.</summary>
internal sealed class Reminders(Action<string> log) : QuietPushService, IDisposable
{
    /// <summary>
    /// A timer that nothing refers to may be collected before it fires, so the table also keeps the
    /// waiting ones alive.
    /// </summary>
    private readonly Dictionary<int, Timer> mTimers = [];

    public override object? Call(string command, params object?[] arguments)
    {
        switch (command, arguments)
        {
            case ("registerLocalPush", [int id, string message, long unixMilliseconds, ..]):
                // An id registered again loses its old timer first, even if the new time has
                // passed and Plan sets none.
                Forget(id);
                Plan(id, message, unixMilliseconds);
                break;
            case ("unregisterLocalPush", [int id]):
                Forget(id);
                break;
            case ("registerLocalPush" or "unregisterLocalPush", _):
                throw new ArgumentException($"{command} has other arguments than it used to.");
        }
        return base.Call(command, arguments);
    }

    public void Dispose()
    {
        foreach (int id in mTimers.Keys.ToArray())
            Forget(id);
    }

    /// <summary>A time that has passed already is no reason to disturb anybody.</summary>
    private void Plan(int id, string message, long unixMilliseconds)
    {
        var wait = DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds) - DateTimeOffset.UtcNow;
        if (wait > TimeSpan.Zero)
            mTimers[id] = new Timer(_ => Show(message), null, wait, Timeout.InfiniteTimeSpan);
    }

    private void Forget(int id)
    {
        if (mTimers.Remove(id, out var timer))
            timer.Dispose();
    }

    private void Show(string message)
    {
        try
        {
            // Disposing gives up the handle only; the started program runs on.
            Process.Start("notify-send", ["Vantrel", message])?.Dispose();
        }
        catch (Win32Exception)
        {
            log(message);
        }
    }
}
