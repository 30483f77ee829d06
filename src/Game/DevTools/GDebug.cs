namespace Vantrel.DevTools;

/// <summary>Where the whole game reports to, from any thread. It is quiet: only a forced log entry is written.</summary>
public static class GDebug
{
    public static void Log(object? message, bool isForceLog = false)
    {
        if (!isForceLog) return;
        if (GameRuntime.IsRunning) App.Log.Write($"{message}");
        else Console.Error.WriteLine(message);
    }

    public static void LogWarning(object? message) { }
    public static void LogError(object? message) { }
    public static void ScreenLog(object? message) { }
    public static void Assert(bool condition) { }
    public static void Assert(bool condition, object? message) { }
    public static void AssertResourceMissing(bool condition, object? message) { }
    public static void LogResourceMissing(object? message) { }
}
