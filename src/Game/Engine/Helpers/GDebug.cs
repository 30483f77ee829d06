namespace Vantrel.Engine;

/// <summary>
/// Where the whole game reports to, from any thread. Only what is forced comes into the log, which is for what its reader can
/// use; of errors and assertions only the tests hear.
/// </summary>
public static class GDebug
{
    /// <summary>Writes nothing unless it is forced.</summary>
    public static void Log(object? message, bool isForceLog = false)
    {
        if (!isForceLog)
            return;
        if (GameRuntime.IsRunning)
            App.Log.Write($"{message}");
        else
            Console.Error.WriteLine(message);
    }

    /// <summary>Writes nothing: a warning is of no use to a reader of the log.</summary>
    public static void LogWarning(object? message) { }

    /// <summary>Writes nothing, neither to the log nor to the lines that developers see on the screen.</summary>
    public static void ScreenLog(object? message) { }

    public static void LogError(object? message) => Assert(false, message);

    public static void Assert(bool condition) => Assert(condition, "An assertion does not hold.");

    public static void Assert(bool condition, object? message)
    {
        if (!condition && GameRuntime.IsRunning)
            App.Log.Flaw($"{message}");
    }

    public static void AssertResourceMissing(bool condition, object? message)
    {
        if (!condition)
            LogResourceMissing(message);
    }

    public static void LogResourceMissing(object? message) => LogError($"An asset is missing: {message}");
}
