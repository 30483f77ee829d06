/*
 * Starts a stepped game with a socket client in it and hands the client recording links instead of
 * real sockets. Each attempt of the client goes through Dial, which appends a link; a test answers
 * by calling that link's Listener and moves time on with Play. Nothing is answered by itself, so
 * timeouts and repeats depend only on the frames played.
 */
using Vantrel.Net;

namespace Vantrel.Tests.Net;

/// <summary>The game's services with a registered socket client, whose attempts the test answers by hand.</summary>
internal sealed class SocketGame : IDisposable
{
    private readonly TestGame mGame;

    public SocketGame(string url = "wss://localhost/socket")
    {
        mGame = new TestGame(
            new Platform
            {
                Time = new SteppedTime(),
                Network = new Network(new Uri("https://localhost")) { Sockets = Dial },
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build, ["SceneLogo"] = TestScene.Build },
            }
        );
        App.Scenes.Load(RootScene.Name);
        Play(2);
        Action? update = null;
        // The client hands its update out through the ref argument; the timer has to call it, or
        // the client would not notice time passing.
        Client = new WebSocketClient(ref update, url);
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(update!, EUpdateFrequency.Frequency_1);
        ServiceLocator.RegisterService(Client);
    }

    public WebSocketClient Client { get; }
    public List<Link> Links { get; } = [];

    public void Play(double seconds)
    {
        for (int i = 0; i < Playground.FramesOf(seconds); i++)
            mGame.Runtime.Step();
    }

    public void Dispose() => mGame.Dispose();

    private Link Dial(Uri address, ISocketListener listener)
    {
        Links.Add(new Link(listener));
        return Links[^1];
    }

    public sealed class Link(ISocketListener listener) : ISocketLink
    {
        public ISocketListener Listener => listener;
        public List<byte[]> Sent { get; } = [];
        public bool IsClosed { get; private set; }

        public void Send(byte[] message) => Sent.Add(message);

        /// <summary>
        /// Only notes the call. The listener hears nothing of it unless the test calls Closed
        /// itself.
        /// </summary>
        public void Close() => IsClosed = true;
    }
}
