namespace Vantrel.Runtime;

/// <summary>The game's log: one line a message, from any thread.</summary>
public sealed class Log(Action<string> output)
{
    public void Write(string message) => output(message.ReplaceLineEndings(" "));

    /// <summary>Reports a failure that the game survives.</summary>
    public void Write(string what, Exception error) =>
        Write($"{what}: {error.GetType().Name}: {error.Message}{Origin(error)}");

    private static string Origin(Exception error)
    {
        var frames = error.StackTrace?.Split('\n', 2);
        return frames is [var first, ..] ? $" ({first.Trim()})" : "";
    }
}
