using SkiaSharp;
using Vantrel.Runtime.Audio;
using Vantrel.Runtime.Clips;

namespace Vantrel.Runtime;

/// <summary>One running game: its services and its frame loop. It belongs to the thread that created it.</summary>
public sealed class GameRuntime : IDisposable
{
    [ThreadStatic]
    private static GameRuntime? sCurrent;

    private readonly int mThread = Environment.CurrentManagedThreadId;
    private readonly Inbox mInbox = new();
    private bool mHasQuit;

    public GameRuntime(Platform platform)
    {
        if (sCurrent != null)
            throw new InvalidOperationException("This thread runs a game already.");
        // Without this, Skia leaves unused what newer processors can, and paints half as long again.
        SKGraphics.Init();
        Platform = platform;
        Log = new Log(platform.LogOutput);
        Clock = new Clock(platform.Time);
        Random = new Rng(platform.Seed);
        Screen = new Screen(platform.ScreenWidth, platform.ScreenHeight);
        Input = new InputState();
        Preferences = new Preferences(platform.Files, Path.Combine(platform.DataPath, "preferences.json"), Log);
        Routines = new RoutineRunner(this);
        Scenes = new SceneSet(this, platform.Scenes);
        Audio = new AudioEngine(platform.Audio);
        Bundles = new BundleCache(platform.Files, Path.Combine(platform.DataPath, "bundles"));
        Clips = new ClipLibrary(platform.ReadClips, Log, platform.Memo);
        Rendering = new Rendering(this);
        sCurrent = this;
    }

    /// <summary>The game of the calling thread.</summary>
    public static GameRuntime Current => sCurrent ?? throw new InvalidOperationException("No game runs on this thread.");

    public static bool IsRunning => sCurrent != null;

    public Platform Platform { get; }
    public Log Log { get; }
    public Clock Clock { get; }
    public Rng Random { get; }
    public Screen Screen { get; }
    public InputState Input { get; }
    public Preferences Preferences { get; }
    public RoutineRunner Routines { get; }
    public SceneSet Scenes { get; }
    public ClipLibrary Clips { get; }
    internal Rendering Rendering { get; }
    public AudioEngine Audio { get; }
    public BundleCache Bundles { get; }
    internal PerGameSlots Slots { get; } = new();

    /// <summary>True once something asked the game to end; the window's loop then stops.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>Everything has been told that the game ends; what it used can go.</summary>
    public event Action? Closing;

    /// <summary>Says which game this thread runs now, for tests that play several in turn.</summary>
    internal static void Choose(GameRuntime? game) => sCurrent = game;

    /// <summary>Runs one whole frame that lasted the given time.</summary>
    public void Step(double seconds)
    {
        CheckThread();
        (Platform.Time as SteppedTime)?.Advance(seconds);
        Clock.Advance(seconds);
        Input.Latch(Clock.UnscaledDelta);
        mInbox.Run(this);
        Scenes.FinishLoads();

        Scenes.Lifecycle.StartNew();
        while (Clock.BeginFixedStep())
        {
            Scenes.Lifecycle.Run(Hooks.FixedUpdate);
            Clock.EndFixedStep();
        }
        Scenes.Lifecycle.Run(Hooks.Update);
        Routines.Run();
        Scenes.Lifecycle.Run(Hooks.Animate);
        Scenes.Lifecycle.Run(Hooks.LateUpdate);
        Audio.Update(Clock.UnscaledDelta);
        Rendering.DrawFrame();
        Scenes.Lifecycle.Bury();
        Scenes.FinishUnloads();
    }

    /// <summary>Runs one frame of exactly one fixed step.</summary>
    public void Step() => Step(Clock.FixedStep);

    /// <summary>Steps until the condition holds; false when it did not within the given number of frames.</summary>
    public bool RunUntil(Func<bool> condition, int maxFrames = 600)
    {
        for (int frame = 0; frame < maxFrames && !condition(); frame++)
            Step();
        return condition();
    }

    /// <summary>Hands an action to the game from any thread; it runs at the start of the next frame.</summary>
    public void Post(Action action) => mInbox.Add(action);

    /// <summary>May be called from any thread, and of a hidden game too.</summary>
    public void RequestQuit() => QuitRequested = true;

    /// <summary>
    /// The window was hidden or shown again. The game hears of its return in the next frame, whose clocks know how long it
    /// was away.
    /// </summary>
    public void Pause(bool paused)
    {
        Audio.Mixer.IsPaused = paused;
        if (!paused)
        {
            Post(() => Scenes.Lifecycle.Tell(Hooks.OnPause, false));
            return;
        }
        Scenes.Lifecycle.Tell(Hooks.OnPause, true);
        Preferences.Flush();
    }

    /// <summary>The window lost or gained the keyboard.</summary>
    public void Focus(bool focused)
    {
        if (!focused)
            Input.ReleaseAll();
        Scenes.Lifecycle.Tell(Hooks.OnFocus, focused);
    }

    public void LowMemory() => Scenes.Lifecycle.Tell(Hooks.OnLowMemory);

    /// <summary>Tells everything that the game ends and saves the preferences. Disposing does it too.</summary>
    public void Quit()
    {
        if (mHasQuit)
            return;
        mHasQuit = true;
        try
        {
            Scenes.Lifecycle.Tell(Hooks.OnQuit);
            Closing?.Invoke();
        }
        finally
        {
            Preferences.Flush();
            Audio.Close();
        }
    }

    public void Dispose()
    {
        CheckThread();
        if (sCurrent != this)
            return;
        try
        {
            Quit();
        }
        finally
        {
            sCurrent = null;
        }
    }

    /// <summary>
    /// For exception filters: logs the error and says yes when the game goes on after it.
    /// </summary>
    public bool Survives(Exception error, string what)
    {
        if (!Platform.SurvivesErrors || error is FatalException)
            return false;
        Log.Write(what, error);
        return true;
    }

    private void CheckThread()
    {
        if (Environment.CurrentManagedThreadId != mThread)
            throw new InvalidOperationException("A game runs and ends only on the thread that created it.");
    }
}

/// <summary>The game cannot go on; the message tells the player why.</summary>
public sealed class FatalException(string message, Exception? cause = null) : Exception(message, cause);
