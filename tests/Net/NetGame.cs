using Microsoft.AspNetCore.Http;
using Vantrel.Common;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Runtime.Clips;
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

    public void StopServer() => Server.Stop().Wait();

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

    public bool IsBusy => BusyIcon.Instance!.IsVisible;

    /// <summary>The error popup that the player sees, or none.</summary>
    public ErrorPopup? Popup => Layer.Children.Select(child => child.UserData).OfType<ErrorPopup>().LastOrDefault(popup => popup.IsVisible);

    /// <summary>Taps a button once its window has opened.</summary>
    public void Click(ButtonWidget button)
    {
        for (int i = 0; i < 10; i++) Step(0.04);
        var middle = button.LocalToGlobal(new Vector2(button.BoundsRect.Width, button.BoundsRect.Height) / 2);
        var pixel = new Vector2(middle.X, App.Screen.Height - middle.Y);
        App.Input.Press(pixel);
        for (int i = 0; i < 3; i++) Step(0.04);
        App.Input.Release(pixel);
        for (int i = 0; i < 3; i++) Step(0.04);
    }

    private static DisplayContainer Layer => (DisplayContainer)ServiceLocator.Get<GuiManager>()!.Root_ErrorPopup.mDisplayObject;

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

    public static byte[] Envelope(DateTime time, string text = "", string appMinVersion = "1.0")
    {
        var writer = new ByteBufferWriter();
        new HttpResponsePackageGenerator
        {
            ServerTime = time, Data = new DownLink_RegisterInfoGenerator { QuerinGameUserId = text },
            AssetVersion = "3", AssetMinVersion = "2", AssetLatestVersion = "4", AppMinVersion = appMinVersion, AppLatestVersion = "1.1",
        }.Generate(writer);
        return writer.Buffer;
    }
}
