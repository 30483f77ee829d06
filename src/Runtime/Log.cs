namespace Vantrel.Runtime;

/// <summary>The game's log: one line a message, from any thread.</summary>
public sealed class Log(Action<string> output)
{
    /// <summary>Hears of the flaws; nobody does in the game that players get.</summary>
    internal Action<string>? OnFlaw { get; set; }

    /// <summary>Reports what the game passes over without a word although it should not be, such as a missing sound.</summary>
    public void Flaw(string message) => OnFlaw?.Invoke(message);

    public void Write(string message) => output(message.ReplaceLineEndings(" "));

    /// <summary>Reports a failure that the game survives.</summary>
    public void Write(string what, Exception error) => Write($"{what}: {error.GetType().Name}: {error.Message}{Origin(error)}");

    private static string Origin(Exception error)
    {
        var frames = error.StackTrace?.Split('\n', 2);
        return frames is [var first, ..] ? $" ({first.Trim()})" : "";
    }
}
