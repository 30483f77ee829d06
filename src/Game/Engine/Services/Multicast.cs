/*
 * Raises a list of callbacks one at a time in invocation order, each in its own try block, so that
 * an exception ends just the callback that threw it. The overloads differ only in how many
 * arguments they pass on. Each hands a caught exception to Survives, whose answer decides whether
 * the next callback still runs.
 */
namespace Vantrel.Engine;

/// <summary>Calls every entry of a list of callbacks: one that fails is logged and does not stop the others.</summary>
public static class Multicast
{
    public static void Raise(Action? callbacks)
    {
        // A null list yields no entries, so callers need no check for an event without listeners.
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback();
            }
            catch (Exception error) when (Survives(error)) { }
        }
    }

    public static void Raise<T>(Action<T>? callbacks, T argument)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(argument);
            }
            catch (Exception error) when (Survives(error)) { }
        }
    }

    public static void Raise<T1, T2>(Action<T1, T2>? callbacks, T1 first, T2 second)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(first, second);
            }
            catch (Exception error) when (Survives(error)) { }
        }
    }

    public static void Raise<T1, T2, T3>(Action<T1, T2, T3>? callbacks, T1 first, T2 second, T3 third)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(first, second, third);
            }
            catch (Exception error) when (Survives(error)) { }
        }
    }

    /// <summary>
    /// Runs as an exception filter: true lets the empty catch swallow the error and the loop go on,
    /// while false lets it leave Raise, and the remaining callbacks are not called.
    /// </summary>
    private static bool Survives(Exception error) => GameRuntime.Current.Survives(error, "A callback failed");
}
