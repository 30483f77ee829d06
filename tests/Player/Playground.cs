using Vantrel.Server.Accounts;
using Vantrel.Server.Net;
using Vantrel.Tests.Server;

namespace Vantrel.Tests;

/// <summary>A server and the machines that play on it. Time passes for all of them together, a frame at a time.</summary>
internal sealed class Playground : IDisposable
{
    public const int FramesPerSecond = 30;

    private readonly bool mHasNews;

    public Playground(string beginning, int seed, bool hasNews = false)
    {
        mHasNews = hasNews;
        Server = new TestServer(beginning, hasAssets: true, Time, seed);
        Connect();
        Album = Album.OfThisWalk();
    }

    public TestServer Server { get; }
    public SteppedTime Time { get; } = new(TestServer.Noon);
    public List<Machine> Machines { get; } = [];
    public long Frame { get; private set; }

    /// <summary>The way to the server; none while it is down.</summary>
    public Network? Connection { get; private set; }

    /// <summary>Where pictures go; none when nobody wants them.</summary>
    public Album? Album { get; }

    public static int FramesOf(double seconds) => (int)Math.Ceiling(seconds * FramesPerSecond);

    public void Step(double seconds)
    {
        Frame++;
        Time.Advance(seconds);
        if (Connection != null && Frame % FramesOf(SocketHub.Beat.TotalSeconds) == 0)
            Serve(Server.Realm.Sockets.Tick);
        foreach (var machine in Machines)
            machine.Step(seconds);
    }

    /// <summary>Lets the server do something that is no call. Whatever it logs meanwhile is a fault.</summary>
    public void Serve(Action work)
    {
        int logged = Server.Log.Count;
        work();
        foreach (string line in Server.Log.Skip(logged))
            Machines.FirstOrDefault()?.Watch.Notice(line);
    }

    public void KillServer()
    {
        foreach (var machine in Machines)
            machine.Line.BreakSockets(isServerGone: true);
        Connection!.Dispose();
        Connection = null;
        Server.Kill();
    }

    public void StartServer()
    {
        Server.Start();
        Connect();
    }

    public void Dispose()
    {
        Connection?.Dispose();
        Server.DisposeAsync().AsTask().Wait();
        Album?.Dispose();
    }

    private void Connect()
    {
        Connection = new Network(Server.Running.Address, Server.Running.Certificate);
        if (!mHasNews)
            Server.Realm.Enter(() => Server.Realm.Listeners.Add(new Hush()));
    }

    /// <summary>Spares the walks of other screens what the home screen tells each morning.</summary>
    private sealed class Hush : IListener
    {
        public void Hear(ServerAccount account, Happening happening)
        {
            if (happening.Kind == Happened.FirstVisitOfDay)
                account.Get<Tidings>().MarkAsTold();
        }
    }
}
