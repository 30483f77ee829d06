/*
 * Plays the way from splash to home in a real desktop window, moving the display's pointer with
 * xdotool. The game runs on its own thread in Run, while the test stays outside and waits. Every
 * look at the game is posted to that thread through Ask, and the pointer acts from outside through
 * Point. When the test ends or fails, it asks the game to quit and waits for its thread before the
 * server is disposed.
 */
using System.Diagnostics;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Tests.Server;

namespace Vantrel.Tests.Startup;

/// <summary>The way through the title as a player goes it: in the real window, with the pointer of the display.</summary>
[Collection("Window")]
public sealed class TitleWindowTests
{
    /// <summary>In frames, of which a busy machine draws few.</summary>
    private const int LongestWait = 5000;

    [Fact]
    public async Task APlayerTapsHisWayFromTheSplashesToTheTitleAndIntoTheGame()
    {
        Assert.SkipUnless(HasPointer, "There is no xdotool to move the pointer.");
        await using var server = new TestServer("ready", hasAssets: true);
        // Without this option SetResult could run the rest of the test on the game's thread, where
        // waiting for xdotool would hold up the frames.
        var started = new TaskCompletionSource<GameRuntime>(TaskCreationOptions.RunContinuationsAsynchronously);
        // Run blocks for as long as the window is open, so LongRunning asks for a thread outside
        // the pool.
        var run = Task.Factory.StartNew(() => Run(server, started), TaskCreationOptions.LongRunning);
        // The first await gives whichever task finished first, the second its result. If Run ends
        // before it has announced a game, the continuation throws, and the test fails instead of
        // waiting forever.
        var game = await await Task.WhenAny(
            started.Task,
            run.ContinueWith(Task<GameRuntime> (_) => throw new InvalidOperationException("The game ended.")).Unwrap()
        );
        try
        {
            var pointer = new DisplayPointer(game);
            await pointer.Tap("mcSplashChild", until: sight => sight.Showing("TAP TO START").Any());
            await pointer.Tap("mcMenuBtn", until: sight => sight.Popups.Any());
            await pointer.Tap("閉じる", until: sight => !sight.Popups.Any());
            await pointer.Tap("TAP TO START", until: _ => Sight.Scene == "MenuMain" && !Sight.IsLoading);
        }
        finally
        {
            // Quitting is posted, as it belongs on the game's thread. Awaiting run afterwards also
            // brings up an error that ended the game.
            game.Post(game.RequestQuit);
            await run;
        }
    }

    private static bool HasPointer =>
        Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, "xdotool")));

    private static void Run(TestServer server, TaskCompletionSource<GameRuntime> started)
    {
        using var network = new Network(server.Running.Address, server.Running.Certificate);
        using var window = DesktopWindow.Open("Vantrel test");
        using var game = new GameRuntime(
            new Platform
            {
                Time = TimeProvider.System,
                Network = network,
                Content = BuiltInContent.Load(),
                Graphics = new WindowGraphics(),
            }
        );
        App.Scenes.Load(BuiltInContent.StartScene);
        // Announced before window.Run, which does not return until the window is done.
        started.SetResult(game);
        window.Run(game);
    }

    /// <summary>
    /// Sees as a <see cref="Player"/> does, in a game that runs by the clock, and taps with the display's own pointer.
    /// </summary>
    private sealed class DisplayPointer(GameRuntime game)
    {
        /// <summary>Taps a thing whenever it can be touched, until something has happened.</summary>
        public async Task Tap(string name, Func<Sight, bool> until)
        {
            // Asked before the first tap too, so nothing is tapped if the goal is already reached.
            // Otherwise the tap is repeated, as one may miss.
            while (!await Ask(() => until(new Sight())))
            {
                // The clock counts the frames of the whole game, so all taps together share this
                // limit.
                Assert.True(await Ask(() => App.Clock.Frame) < LongestWait, "The game got stuck.");
                // No place means that the thing is absent, out of reach or still moving. It is
                // looked for again after a short pause.
                if (await Ask(() => Place(name)) is not { } place)
                {
                    await Task.Delay(50);
                    continue;
                }
                Point("mousemove", $"{place.X:F0}", $"{place.Y:F0}", "mousedown", "1");
                // A slow machine draws few frames, and a tap must last for one.
                while (!await Ask(() => App.Input.Pointer.IsHeld || App.Clock.Frame > LongestWait))
                    await Task.Delay(20);
                // Also sent when the frame limit ended the wait, so the button is not left
                // pressed. The next pass then reports the stuck game.
                Point("mouseup", "1");
                // Gives the tap time to take effect, since asking at once could lead to a second
                // tap on whatever comes next.
                await Task.Delay(400);
            }
        }

        /// <summary>
        /// An animated thing gives null, because it would have moved on before the pointer arrived.
        /// The division by DeviceRatio comes first, as ToDisplay expects window measures.
        /// </summary>
        private static Vector2? Place(string name) =>
            new Sight().ToTouch(name) is { Thing.IsAnimated: false } target
                ? WindowView.Of(App.Screen).ToDisplay(target.Place / MovieClipOverlayCameraBehaviour.instance.Mapping.DeviceRatio)
                : null;

        /// <summary>
        /// Runs the question on the game's thread and hands back its result. An exception is passed
        /// on as well, or the caller would wait forever for an answer.
        /// </summary>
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

        /// <summary>
        /// Waits for the tool to exit, so that a press has been sent before the release follows.
        /// </summary>
        private static void Point(params string[] arguments)
        {
            using var tool = Process.Start("xdotool", arguments);
            tool.WaitForExit();
        }
    }
}
