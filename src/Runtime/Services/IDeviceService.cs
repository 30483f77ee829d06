namespace Vantrel.Runtime;

/// <summary>A service that is installed beside the game and known by the names of its commands.</summary>
public interface IDeviceService
{
    /// <summary>What the service has to say by itself, at the start of a frame: the name of the message and its text.</summary>
    Action<string, string>? OnMessage { get; set; }

    object? Call(string command, params object?[] arguments);
}

/// <summary>A service that sends nothing anywhere and only remembers what it was asked.</summary>
public class QuietService : IDeviceService
{
    private const int Remembered = 200;

    public Action<string, string>? OnMessage { get; set; }

    /// <summary>The latest commands, each with its arguments.</summary>
    public Queue<(string Command, object?[] Arguments)> Calls { get; } = [];

    public virtual object? Call(string command, params object?[] arguments)
    {
        if (Calls.Count == Remembered)
            Calls.Dequeue();
        Calls.Enqueue((command, arguments));
        return null;
    }
}

/// <summary>Gives this run a token of its own, under which nobody will ever send anything.</summary>
public class QuietPushService : QuietService
{
    private readonly string mToken = Guid.NewGuid().ToString("N");

    public override object? Call(string command, params object?[] arguments)
    {
        if (command == "requestDeviceToken")
            GameRuntime.Current.Post(() => OnMessage?.Invoke("OnDeviceTokenReceived", mToken));
        return base.Call(command, arguments);
    }
}
