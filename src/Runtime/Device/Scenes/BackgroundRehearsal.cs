using System.Diagnostics;
using SDL;
using static SDL.SDL3;

namespace Vantrel.Runtime.Device;

/// <summary>
/// Lets a software renderer compile its programs beside the game, in a context of its own behind a hidden window. The game's
/// context finds them in the renderer's cache on the disk, which takes it a millisecond instead of fifty.
/// </summary>
internal sealed unsafe class BackgroundRehearsal
{
    /// <summary>By how much the system prefers the threads of the game.</summary>
    private const int Patience = 10;

    /// <summary>The renderer writes its cache when it finds the time.</summary>
    private static readonly TimeSpan sWriting = TimeSpan.FromSeconds(1);

    private static BackgroundRehearsal? sRunning;

    private readonly SDL_Window* mWindow;
    private readonly SDL_GLContextState* mContext;
    private readonly Thread mThread;

    /// <summary>When each way to draw was compiled.</summary>
    private readonly long[] mCompiled = new long[Rehearsal.Count];
    private volatile bool mMustStop;

    private BackgroundRehearsal(SDL_Window* window, SDL_GLContextState* context, int first)
    {
        mWindow = window;
        mContext = context;
        mThread = new Thread(() => Run(first)) { Name = "Rehearsal", IsBackground = true };
        mThread.Start();
    }

    /// <summary>None where the display gives no second context.</summary>
    /// <param name="first">The number of the first way that is not on the disk.</param>
    public static BackgroundRehearsal? Begin(int first)
    {
        End();
        var shownWindow = SDL_GL_GetCurrentWindow();
        var shownContext = SDL_GL_GetCurrentContext();
        var window = SDL_CreateWindow("", 8, 8, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var context = window == null ? null : SDL_GL_CreateContext(window);
        SDL_GL_MakeCurrent(shownWindow, shownContext);
        if (context != null)
            sRunning = new BackgroundRehearsal(window, context, first);
        else if (window != null)
            SDL_DestroyWindow(window);
        return sRunning;
    }

    /// <summary>Must come before the display is left.</summary>
    public static void End()
    {
        if (sRunning is not { } running)
            return;
        sRunning = null;
        running.mMustStop = true;
        running.mThread.Join();
        SDL_DestroyWindow(running.mWindow);
    }

    /// <summary>Whether a way to draw is on the disk by now.</summary>
    public bool Has(int way) =>
        Volatile.Read(ref mCompiled[way]) is > 0 and var compiled && Stopwatch.GetElapsedTime(compiled) > sWriting;

    private void Run(int first)
    {
        Aside.LetOthersGoFirst(Patience);
        if (!SDL_GL_MakeCurrent(mWindow, mContext))
        {
            // The game's own context compiles them all, as if they were there.
            Array.Fill(mCompiled, 1);
            SDL_GL_DestroyContext(mContext);
            return;
        }
        var textures = new TextureStore();
        var ways = new WayWatch();
        var rehearsal = new Rehearsal(
            new SceneGraphics(textures, ways, new FramePace(Smoothing.None)),
            new ClipRenderer(textures, ways),
            ways
        );
        for (int way = first; way < Rehearsal.Count && !mMustStop; way++)
        {
            rehearsal.Try(way);
            rehearsal.LinkAnew();
            Volatile.Write(ref mCompiled[way], Stopwatch.GetTimestamp());
        }
        SDL_GL_MakeCurrent(mWindow, null);
        // To free all that was compiled takes a while too.
        SDL_GL_DestroyContext(mContext);
    }
}
