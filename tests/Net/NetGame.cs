using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Tests.Gui;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Net;

/// <summary>
/// The game's services without its scenes, whose requests really are on their way while it runs. It is for tests of the
/// transport; screens are walked by a <see cref="Player"/>.
/// </summary>
public sealed class NetGame : IDisposable
{
    private static readonly TimeSpan sLongestWait = TimeSpan.FromMinutes(2);

    /// <summary>The longest step of a game that plays at its own pace.</summary>
    private const double LongestStep = 0.04;

    private readonly TestGame mGame;
    private readonly Network mNetwork;

    public NetGame(string beginning = "new", IFiles? files = null)
    {
        Server = new TestServer(beginning);
        mNetwork = new Network(Server.Running.Address, Connections);
        mGame = new TestGame(
            new Platform
            {
                Files = files ?? new MemoryFiles(),
                Network = mNetwork,
                LogOutput = Log.Enqueue,
                Scenes = new SceneTable
                {
                    [RootScene.Name] = RootScene.Build,
                    ["SceneLogo"] = TestScene.Build,
                    ["SceneMainte"] = TestScene.Build,
                },
            }
        );
        App.Scenes.Load(RootScene.Name);
        Step();
    }

    internal TestServer Server { get; }

    public ConcurrentQueue<string> Log { get; } = [];

    /// <summary>The scene that the game has gone to.</summary>
    public static string Scene => App.Scenes.Active.Name;

    public void StopServer() => Server.Stop().Wait();

    internal Visitor Join() => Task.Run(Server.Join).Result;

    public void Step(double seconds = 0.001) => mGame.Runtime.Step(seconds);

    /// <summary>
    /// Plays until something has happened. The game's time never runs ahead of the clock, so that no request is given up
    /// too early on a busy machine, and follows it as well as it can, so that no window takes for ever to open.
    /// </summary>
    public void WaitFor(Func<bool> condition)
    {
        var clock = Stopwatch.StartNew();
        var last = clock.Elapsed;
        while (!condition())
        {
            Assert.True(last < sLongestWait, "It did not happen.");
            Thread.Sleep(1);
            var now = clock.Elapsed;
            Step(Math.Min((now - last).TotalSeconds, LongestStep));
            last = now;
        }
    }

    /// <summary>The topmost visible widget of a kind that the player sees, or none.</summary>
    public static T? Find<T>()
        where T : Widget
    {
        if (ServiceLocator.Get<GuiManager>() is not { } gui)
            return null;
        return new[] { gui.Root_Hud, gui.Root_Popup }
            .SelectMany(layer => Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex))
            .OfType<T>()
            .LastOrDefault(widget => widget.IsVisible);
    }

    public bool IsBusy => BusyIcon.Instance is { IsVisible: true };

    /// <summary>The error popup that the player sees, or none.</summary>
    public ErrorPopup? Popup => ShownPopup.Find();

    /// <summary>Taps a button once its window has opened.</summary>
    public void Click(ButtonWidget button)
    {
        for (int i = 0; i < 15; i++)
            Step(0.04);
        Tap(button.LocalToGlobal(new Vector2(button.BoundsRect.Width, button.BoundsRect.Height) / 2));
    }

    public static void PressBackKey()
    {
        App.Input.Press(Key.Escape);
        App.Input.Release(Key.Escape);
    }

    /// <summary>Taps a point of the interface.</summary>
    public void Tap(Vector2 point)
    {
        var pixel = new Vector2(point.X, App.Screen.Height - point.Y);
        App.Input.Press(pixel);
        for (int i = 0; i < 3; i++)
            Step(0.04);
        App.Input.Release(pixel);
        for (int i = 0; i < 3; i++)
            Step(0.04);
    }

    public void Dispose()
    {
        mGame.Dispose();
        mNetwork.Dispose();
        Server.DisposeAsync().AsTask().Wait();
    }

    /// <summary>Connections to the server wherever it runs: when it starts again, somebody else may have its old port.</summary>
    private SocketsHttpHandler Connections()
    {
        var connections = Network.Connections(Server.Running.Certificate);
        connections.ConnectCallback = async (_, cancel) =>
        {
            var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                await socket.ConnectAsync(IPAddress.Loopback, Server.Running.Address.Port, cancel);
                return new NetworkStream(socket, ownsSocket: true);
            }
            catch
            {
                socket.Dispose();
                throw;
            }
        };
        return connections;
    }

    /// <summary>Answers with this body in place of the server.</summary>
    public static Func<HttpContext, RequestDelegate, Task> Answer(int status, byte[] body) =>
        (context, _) =>
        {
            context.Response.StatusCode = status;
            return context.Response.Body.WriteAsync(body).AsTask();
        };

    public static byte[] Envelope(
        DateTime time,
        string text = "",
        string appMinVersion = "1.0",
        string assetMinVersion = "2",
        BinarizedDataGenerator? data = null
    )
    {
        var writer = new ByteBufferWriter();
        new HttpResponsePackageGenerator
        {
            ServerTime = time,
            Data = data ?? new DownLink_RegisterInfoGenerator { QuerinGameUserId = text },
            AssetVersion = "3",
            AssetMinVersion = assetMinVersion,
            AssetLatestVersion = "4",
            AppMinVersion = appMinVersion,
            AppLatestVersion = "1.1",
        }.Generate(writer);
        return writer.Buffer;
    }
}

/// <summary>A scene with nothing in it.</summary>
internal sealed class TestScene : VantrelSceneManager
{
    public static void Build() => new SceneObject("Manager") { Tag = "SceneManager" }.Add<TestScene>();

    public override void OnLoaded() { }

    public override bool IsLoadingFinished() => true;

    public override bool IsUnloadingFinished() => true;
}
