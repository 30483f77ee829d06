using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vantrel.Runtime.Device;

/// <summary>The game's window: runs the frame loop and feeds the game with what the player does.</summary>
public sealed unsafe class DesktopWindow : IDisposable
{
    private const float LeastOfMonitor = 0.75f;
    private const float MostOfMonitor = 0.9f;

    /// <summary>Loading goes a step a frame, and most steps are short.</summary>
    private const int CoveredFps = 200;

    /// <summary>In seconds. Most collections of what frames leave behind are shorter.</summary>
    private const double TimeToCollect = 0.012;

    /// <summary>What a frame can spend on loading while the loading screen still moves smoothly.</summary>
    public static readonly TimeSpan LoadingPerFrame = TimeSpan.FromMilliseconds(20);

    /// <summary>What the window shows before the game does, and beside it: the night of its first screen.</summary>
    internal static readonly Colour Night = Colour.Parse("#1a1440");

    private readonly SDL_Window* mWindow;
    private readonly SDL_GLContextState* mContext;
    private readonly WindowTyping mTyping;
    private readonly WindowInput mInput;
    private long mLastFrame = Stopwatch.GetTimestamp();
    private long mLastPicture;
    private bool mIsClosed;
    private bool mIsPaused;

    private DesktopWindow(SDL_Window* window, SDL_GLContextState* context, SessionBus? bus)
    {
        mWindow = window;
        mContext = context;
        mTyping = new WindowTyping(window, bus);
        mInput = new WindowInput(mTyping);
    }

    /// <summary>How often it has looked for what the player does. It never rests, not even minimised.</summary>
    public long Looks { get; private set; }

    /// <summary>Opens the window; fails with one clear line where there is no display.</summary>
    /// <param name="beforeEnd">What is left to do when the display ends and takes the game with it.</param>
    public static DesktopWindow Open(string title, Action? beforeEnd = null)
    {
        NativeHeap.Tune();
        RendererCache.Secure();
        var bus = WindowTyping.ChooseWay();
        Connect(title);
        DisplayErrors.Take(beforeEnd);
        var room = new SDL_Rect { h = Screen.ReferenceHeight }; // for want of any answer
        SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room);
        var (width, height) = SizeFor(room.h);
        var window = SDL_CreateWindow(
            title,
            width,
            height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
        );
        var context = window == null ? null : SDL_GL_CreateContext(window);
        if (context == null)
        {
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw new NoDisplayException("The window could not be opened: the display has no OpenGL 3.3.");
        }
        SDL_GL_SetSwapInterval(0);
        SDL_SetWindowMinimumSize(window, Screen.ReferenceWidth / 2, Screen.ReferenceHeight / 2);
        Card.Open();
        Card.Clear(Night);
        Show();
        return new DesktopWindow(window, context, bus);
    }

    /// <summary>Gives the window a picture for its frame and for task bars.</summary>
    public void ShowIcon(Texture picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var icon = SDL_CreateSurfaceFrom(
                picture.Width,
                picture.Height,
                SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                (nint)pixels,
                picture.Width * 4
            );
            // The rows of a texture run from the bottom up.
            SDL_FlipSurface(icon, SDL_FlipMode.SDL_FLIP_VERTICAL);
            SDL_SetWindowIcon(mWindow, icon);
            SDL_DestroySurface(icon);
        }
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
        while (true)
        {
            Poll(game);
            if (game.QuitRequested || mIsClosed)
                return null;
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(mLastFrame, now).TotalSeconds;
            double frame = 1.0 / (game.Screen.IsCovered && !mIsPaused ? CoveredFps : game.Clock.TargetFps);
            if (passed >= frame && !mIsPaused)
            {
                mLastFrame = now;
                // This frame may come a little early, but the next one would be later still.
                double shown = Stopwatch.GetElapsedTime(mLastPicture, now).TotalSeconds + passed / 2;
                bool isDue = shown >= 1.0 / game.Clock.TargetFps;
                game.Screen.RunsAhead = game.Screen.IsCovered && !isDue;
                if (!game.Screen.RunsAhead)
                    mLastPicture = now;
                return passed;
            }
            double rest = mIsPaused ? frame : frame - passed;
            if (rest < TimeToCollect || !CollectIfDue())
                SDL_DelayNS((ulong)(rest * SDL_NS_PER_SECOND));
        }
    }

    public void Dispose()
    {
        BackgroundRehearsal.End();
        mTyping.Dispose();
        SDL_GL_DestroyContext(mContext);
        SDL_DestroyWindow(mWindow);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Lets the window show what was drawn.</summary>
    internal static void Show()
    {
        PictureMarks.HandOver();
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
        PictureMarks.LetGo();
    }

    /// <summary>Collects while no frame waits for it, once most of what may pile up has. Returns whether it did.</summary>
    private static bool CollectIfDue()
    {
        int before = GC.CollectionCount(0);
        GC.Collect(1, GCCollectionMode.Optimized);
        GC.Collect(0, GCCollectionMode.Optimized);
        return GC.CollectionCount(0) > before;
    }

    private void Poll(GameRuntime game)
    {
        Looks++;
        mTyping.Follow(game.Input, game.Screen);
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
            switch (happened.Type)
            {
                // The second comes alone where a Wayland display has ended.
                case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED or SDL_EventType.SDL_EVENT_QUIT:
                    mIsClosed = true;
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                    if (mIsPaused != (happened.Type == SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED))
                    {
                        mIsPaused = !mIsPaused;
                        game.Pause(mIsPaused);
                    }
                    break;
                case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED or SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                    game.Focus(happened.Type == SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED);
                    break;
                default:
                    mInput.Take(happened, game);
                    break;
            }
    }

    private static void Connect(string title)
    {
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
        // With this extension, a quick click comes twice where a window manager looks at it first.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        // Fields draw what an input method composes, and so can keep it when they close.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        // The click that brings the window to the front counts in the game too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        // Without a display of its kind, Wayland's library would write a line of its own to the player's terminal.
        if (OperatingSystem.IsLinux())
            SDL_SetHint(
                SDL_HINT_VIDEO_DRIVER,
                Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") == null ? "x11" : "x11,wayland"
            );
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoDisplayException(
                Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 } name
                    ? $"The display {name} does not answer, so no window can open."
                    : "There is no display to open a window on: DISPLAY is not set."
            );
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
    }

    /// <summary>The game's own pixels, unless they would not fit into the monitor or be lost on it.</summary>
    internal static (int Width, int Height) SizeFor(int heightOfMonitor)
    {
        int height = Math.Clamp(
            Screen.ReferenceHeight,
            (int)(heightOfMonitor * LeastOfMonitor),
            (int)(heightOfMonitor * MostOfMonitor)
        );
        return (height * Screen.ReferenceWidth / Screen.ReferenceHeight, height);
    }
}

/// <summary>This machine cannot show a window; the message says why.</summary>
public sealed class NoDisplayException(string message) : Exception(message);
