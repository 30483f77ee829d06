using Microsoft.AspNetCore.Http;
using Vantrel.Records;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Net;

/// <summary>A whole game without a window that plays against a real server on this machine.</summary>
public sealed class NetGame : IDisposable
{
    private const int LongestWait = 20_000;

    private readonly TestGame mGame;
    private readonly Network mNetwork;

    public NetGame(string beginning = "new", IFiles? files = null)
    {
        Server = new TestServer(beginning);
        mNetwork = new Network(Server.Running.Address, Server.Running.Certificate);
        mGame = new TestGame(new Platform
        {
            Files = files ?? new MemoryFiles(),
            Network = mNetwork,
            Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
        });
        App.Scenes.Load(RootScene.Name);
        Step();
    }

    internal TestServer Server { get; }

    public void Step(double seconds = 0.001) => mGame.Runtime.Step(seconds);

    /// <summary>Steps the game, with little game time passing, until something has happened.</summary>
    public void WaitFor(Func<bool> condition)
    {
        long end = Environment.TickCount64 + LongestWait;
        while (!condition())
        {
            Assert.True(Environment.TickCount64 < end, "It did not happen.");
            Step();
            Thread.Sleep(1);
        }
    }

    public void Dispose()
    {
        mGame.Dispose();
        mNetwork.Dispose();
        Server.DisposeAsync().AsTask().Wait();
    }

    /// <summary>Answers with this body in place of the server.</summary>
    public static Func<HttpContext, RequestDelegate, Task> Answer(int status, byte[] body) => (context, _) =>
    {
        context.Response.StatusCode = status;
        return context.Response.Body.WriteAsync(body).AsTask();
    };

    public static byte[] Envelope(DateTime time, string text = "")
    {
        var writer = new ByteBufferWriter();
        new HttpResponsePackageGenerator
        {
            ServerTime = time, Data = new DownLink_RegisterInfoGenerator { QuerinGameUserId = text },
            AssetVersion = "3", AssetMinVersion = "2", AssetLatestVersion = "4", AppMinVersion = "1.0", AppLatestVersion = "1.1",
        }.Generate(writer);
        return writer.Buffer;
    }
}
