using System.Diagnostics;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Tests.Server;
using Vantrel.Title;

namespace Vantrel.Tests.Startup;

/// <summary>The way through the title as a player goes it: in the real window, with the pointer of the display.</summary>
[Collection("Window")]
public sealed class TitleWindowTests
{
    private static readonly TimeSpan sLongestWait = TimeSpan.FromMinutes(3);

    [Fact]
    public async Task APlayerTapsHisWayFromTheSplashesToTheTitleIntoTheGameAndBack()
    {
        Assert.SkipUnless(HasPointer, "There is no xdotool to move the pointer.");
        await using var server = new TestServer("ready", hasAssets: true);
        var started = new TaskCompletionSource<GameRuntime>(TaskCreationOptions.RunContinuationsAsynchronously);
        var run = Task.Factory.StartNew(() => Run(server, started), TaskCreationOptions.LongRunning);
        var game = await await Task.WhenAny(started.Task, run.ContinueWith(Task<GameRuntime> (_) => throw new InvalidOperationException("The game ended.")).Unwrap());
        try
        {
            var player = new Player(game);
            await player.Tap(() => player.See<Vantrel.Common.SplashPopup>(), until: () => player.See<TitleSceneWidget>() is { TapToStart.IsVisible: true });
            await player.Tap(() => player.See<TitleSceneWidget>()?.MenuButton, until: () => player.See<TitleMenuPopupWidget>() != null);
            await player.Tap(() => player.See<TitleMenuPopupWidget>()?.CloseButton, until: () => player.See<TitleMenuPopupWidget>() == null);
            await player.Tap(() => player.See<TitleSceneWidget>()?.TapToStart, until: () => player.Scene == "MenuMain");
            await player.Tap(() => player.See<FrameImage>()?.LoadWidgetByName<ButtonWidget>("mcNextBtn"), until: () => player.See<TitleSceneWidget>() != null);
        }
        finally
        {
            game.Post(game.RequestQuit);
            await run;
        }
    }

    private static bool HasPointer => Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, "xdotool")));

    private static void Run(TestServer server, TaskCompletionSource<GameRuntime> started)
    {
        using var network = new Network(server.Running.Address, server.Running.Certificate);
        using var window = DesktopWindow.Open("Vantrel test");
        using var game = new GameRuntime(new Platform
        {
            Time = TimeProvider.System,
            Network = network,
            Content = BuiltInContent.Load(),
            Graphics = new RaylibGraphics(),
        });
        App.Scenes.Load(BuiltInContent.StartScene);
        started.SetResult(game);
        window.Run(game);
    }

    /// <summary>Sees what the game shows and taps it with the display's own pointer.</summary>
    private sealed class Player(GameRuntime game)
    {
        private readonly Stopwatch mClock = Stopwatch.StartNew();

        public string? Scene => ServiceLocator.Require<LoadingManager>().IsLoading ? null : VantrelSceneManager.CurrentScene?.Object.Name;

        public T? See<T>() where T : Widget
        {
            if (ServiceLocator.Get<GuiManager>() is not { } gui || ServiceLocator.Require<LoadingManager>().IsLoading) return null;
            return new[] { gui.Root_Popup, gui.Root_Hud }
                .SelectMany(layer => Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex)).OfType<T>().FirstOrDefault(widget => widget.IsVisible);
        }

        /// <summary>Taps the middle of a widget whenever it is there, until something has happened.</summary>
        public async Task Tap(Func<Widget?> target, Func<bool> until)
        {
            while (!await Ask(until))
            {
                Assert.True(mClock.Elapsed < sLongestWait, "The game got stuck.");
                if (await Ask(() => target() is { } widget ? Place(widget) : null) is not { } place)
                {
                    await Task.Delay(50);
                    continue;
                }
                Point("mousemove", $"{place.X:F0}", $"{place.Y:F0}", "mousedown", "1");
                // A slow machine draws few frames, and a tap must last for one.
                while (!await Ask(() => App.Input.Pointer.IsHeld) && mClock.Elapsed < sLongestWait) await Task.Delay(20);
                Point("mouseup", "1");
                await Task.Delay(400);
            }
        }

        private static Vector2? Place(Widget widget)
        {
            var bounds = widget.BoundsRect;
            var middle = widget.LocalToGlobal(new Vector2(bounds.X + bounds.Width / 2, bounds.Y + bounds.Height / 2));
            var pixel = middle / MovieClipOverlayCameraBehaviour.instance.Mapping.DeviceRatio;
            return WindowView.Of(App.Screen).ToDisplay(pixel);
        }

        private Task<T> Ask<T>(Func<T> question)
        {
            var answer = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
            game.Post(() =>
            {
                try
                {
                    answer.SetResult(question());
                }
                catch (Exception error)
                {
                    answer.SetException(error);
                }
            });
            return answer.Task;
        }

        private static void Point(params string[] arguments)
        {
            using var tool = Process.Start("xdotool", arguments);
            tool.WaitForExit();
        }
    }
}
