using System.Diagnostics;
using Raylib_cs;

namespace Vantrel.Runtime.Device;

/// <summary>The game's window: runs the frame loop and feeds the game with what the player does.</summary>
public sealed class DesktopWindow : IDisposable
{
    private const float ShareOfMonitor = 0.9f;
    private const double SecondsBetweenPolls = 0.004;

    /// <summary>Loading goes a step a frame, and most steps are short.</summary>
    private const int CoveredFps = 200;
    private const string NoOpenGl = "The window could not be opened: the display has no OpenGL 3.3.";

    /// <summary>What a frame can spend on loading while the loading screen still moves smoothly.</summary>
    public static readonly TimeSpan LoadingPerFrame = TimeSpan.FromMilliseconds(20);

    /// <summary>What the window shows before the game does, and beside it: the night of its first screen.</summary>
    internal static readonly Color Night = new(26, 20, 64, 255);

    private readonly WindowInput mInput = new();
    private long mLastFrame = Stopwatch.GetTimestamp();
    private bool mIsPaused;
    private bool mIsFocused = true;

    private DesktopWindow() { }

    /// <summary>Opens the window; fails with one clear line where there is no display.</summary>
    public static DesktopWindow Open(string title)
    {
        NativeHeap.Tune();
        if (OperatingSystem.IsLinux())
        {
            XDisplay.Connect();
            if (!XDisplay.HasOpenGl(3, 3))
                throw new NoDisplayException(NoOpenGl);
        }
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(Screen.ReferenceWidth, Screen.ReferenceHeight, title);
        if (!Raylib.IsWindowReady())
            throw new NoDisplayException(NoOpenGl);
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(Screen.ReferenceWidth / 2, Screen.ReferenceHeight / 2);
        FitToMonitor();
        Raylib.ClearBackground(Night);
        Raylib.SwapScreenBuffer();
        return new DesktopWindow();
    }

    /// <summary>Runs the game until it or the player ends it.</summary>
    public void Run(GameRuntime game)
    {
        while (AwaitFrame(game) is { } passed)
            game.Step(passed);
        if (!mIsPaused)
            game.Pause(true);
        game.Quit();
    }

    /// <summary>Waits until a frame is due and returns the seconds since the last one; none when the game is to end.</summary>
    internal double? AwaitFrame(GameRuntime game)
    {
        while (!game.QuitRequested && !Raylib.WindowShouldClose())
        {
            Poll(game);
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(mLastFrame, now).TotalSeconds,
                frame = 1.0 / (game.Screen.IsCovered && !mIsPaused ? CoveredFps : game.Clock.TargetFps);
            if (mIsPaused)
                Raylib.WaitTime(frame);
            else if (passed < frame)
                Raylib.WaitTime(Math.Min(frame - passed, SecondsBetweenPolls));
            else
            {
                mLastFrame = now;
                return passed;
            }
        }
        return null;
    }

    public void Dispose()
    {
        mInput.Dispose();
        Raylib.CloseWindow();
    }

    // Polling more often than once a frame keeps the shortest click from getting lost.
    private void Poll(GameRuntime game)
    {
        Raylib.PollInputEvents();
        if (Raylib.IsWindowMinimized() != mIsPaused)
            game.Pause(mIsPaused = !mIsPaused);
        if (Raylib.IsWindowFocused() != mIsFocused)
            game.Focus(mIsFocused = !mIsFocused);
        mInput.Read(game.Input, game.Screen);
    }

    private static void FitToMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor(),
            room = Raylib.GetMonitorHeight(monitor);
        if (room <= 0 || room * ShareOfMonitor >= Screen.ReferenceHeight)
            return;
        int height = (int)(room * ShareOfMonitor),
            width = height * Screen.ReferenceWidth / Screen.ReferenceHeight;
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition(
            (int)corner.X + (Raylib.GetMonitorWidth(monitor) - width) / 2,
            (int)corner.Y + (room - height) / 2
        );
    }
}

/// <summary>This machine cannot show a window; the message says why.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
