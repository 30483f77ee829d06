using System.Diagnostics;
using Vantrel.Common;
using Vantrel.Desktop;
using Vantrel.Engine;
using Vantrel.Server;
using Vantrel.Tests;
using Session = Vantrel.Desktop.Session;

namespace Vantrel.Bench.Window;

/// <summary>How long a frame took, and how much of that the game's own thread was at work.</summary>
/// <param name="Took">With the time by which it began too late.</param>
/// <param name="IsCovered">It began under a loading screen.</param>
internal readonly record struct Frame(TimeSpan Took, TimeSpan Worked, bool IsCovered);

/// <summary>The whole game as ./play starts it, at its own pace.</summary>
internal sealed class ShownGame : IDisposable
{
    /// <summary>A Wednesday on which an event runs and no league battle does.</summary>
    private const string ServerTime = "2027-01-06 10:00";
    private const int FramesOfTouch = 2;

    private static readonly TimeSpan sLongestWait = TimeSpan.FromMinutes(3);

    private readonly DirectoryInfo? mOwnFolder;
    private readonly Session mSession;

    /// <summary>What the window did not show makes the next frame so much longer.</summary>
    private Frame mHeld;

    /// <summary>A new player in a folder that goes with him.</summary>
    public ShownGame(string beginning = "--veteran")
        : this(Directory.CreateTempSubdirectory("vantrel-bench-"), beginning, isKept: false) { }

    /// <param name="beginning">The option of ./play; none for the player who is there.</param>
    public ShownGame(DirectoryInfo folder, string? beginning, bool isKept = true)
    {
        string[] options = ["--data", folder.FullName, "--server-time", ServerTime];
        mOwnFolder = isKept ? null : folder;
        mSession = new Session(Options.Parse(beginning == null ? options : [.. options, beginning]));
    }

    public GameRuntime Runtime => mSession.Game;
    public Realm Realm => mSession.Server!.Realm;

    /// <summary>Draws as many frames as it can, and lets each last as long as two that are shown.</summary>
    public bool IsHurried { get; set; }

    public event Action<Frame>? FrameShown;

    /// <summary>Taps the splashes away until the title is there and takes a tap. Returns how long they were seen.</summary>
    public TimeSpan PlayToTitle()
    {
        var splashes = new Stopwatch();
        PlayUntil(() =>
        {
            var sight = new Sight();
            if (!sight.Popups.OfType<SplashPopup>().Any())
            {
                splashes.Stop();
                return !Sight.IsLoading && Sight.Scene == "SceneTitle" && sight.Touchables().Any();
            }
            splashes.Start();
            if (sight.Touchables().Any())
                Touch(Sight.Middle(Sight.Screen));
            return false;
        });
        return splashes.Elapsed;
    }

    public void Visit(string scene)
    {
        Menu.CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);
        PlayUntil(() => Sight.Scene == scene && !Sight.IsLoading);
    }

    /// <summary>Ends as the finger leaves.</summary>
    public void Touch(Vector2 point)
    {
        App.Input.Press(Sight.ToPixel(point));
        Play(FramesOfTouch);
        App.Input.Release(Sight.ToPixel(point));
    }

    /// <summary>Changes the player's account behind his back.</summary>
    public void Serve(Action<ServerAccount> work) =>
        Realm.Enter(() => work(Realm.Accounts.First(account => !account.IsResident)));

    public void Play(int frames) => PlayUntil(() => frames-- == 0);

    public void PlayUntil(Func<bool> condition, TimeSpan? within = null)
    {
        var clock = Stopwatch.StartNew();
        while (!condition())
        {
            var waits = clock.Elapsed;
            if (waits > (within ?? sLongestWait) || AwaitFrame() is not { } passed)
                throw new TimeoutException($"{new Sight()}");
            var began = clock.Elapsed;
            var late = Late(passed, began - waits);
            var worked = ThreadTime.Worked;
            bool isCovered = Sight.IsLoading;
            Runtime.Step(passed);
            mHeld = new Frame(mHeld.Took + late + clock.Elapsed - began, mHeld.Worked + ThreadTime.Worked - worked, isCovered);
            if (App.Screen.IsHeld)
                continue;
            FrameShown?.Invoke(mHeld);
            mHeld = default;
        }
    }

    /// <summary>By how much a frame missed the moment when it was due, as collections run while the window waits.</summary>
    private TimeSpan Late(double passed, TimeSpan waited) =>
        TimeSpan.FromSeconds(Math.Clamp(passed - 1.0 / Runtime.Clock.TargetFps, 0, waited.TotalSeconds));

    private double? AwaitFrame()
    {
        // A page that the window waits for would otherwise be given up before its painters have had any time.
        if (!IsHurried || App.Screen.IsHeld)
            return mSession.Window.AwaitFrame(Runtime);
        int usual = Runtime.Clock.TargetFps;
        Runtime.Clock.TargetFps = int.MaxValue;
        double? passed = mSession.Window.AwaitFrame(Runtime);
        Runtime.Clock.TargetFps = usual;
        return passed == null ? null : Math.Max(passed.Value, 2.0 / usual);
    }

    public void Dispose()
    {
        mSession.Dispose();
        mOwnFolder?.Delete(recursive: true);
    }
}
