using System.Diagnostics;
using Vantrel.Assets;
using Vantrel.Common;
using Vantrel.Engine;
using Vantrel.Gui;
using Vantrel.Runtime.Device;
using Vantrel.Server;
using Vantrel.Startup;
using Vantrel.Title;

namespace Vantrel.Bench.Window;

/// <summary>The whole game in the real window, with a sample server and a new data folder.</summary>
internal sealed class ShownGame : IDisposable
{
    private const int FramesBetweenTaps = 20;

    private static readonly TimeSpan sLongestWait = TimeSpan.FromMinutes(3);
    private static readonly Vector2 sFreeSpot = new(320, 186);

    private readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory("vantrel-bench-");
    private readonly DesktopWindow mWindow = DesktopWindow.Open("Vantrel");
    private readonly SampleServer mServer;
    private readonly Network mNetwork;

    /// <param name="smoothing">Holds the smoothing of edges, which would otherwise follow the load of the machine.</param>
    public ShownGame(Smoothing? smoothing = null, string beginning = "ready", SceneTable? scenes = null)
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        mServer = SampleServer.Start(
            new ServerOptions
            {
                ContentFolder = content,
                StateFolder = Path.Combine(mFolder.FullName, "server"),
                PackAssets = new ContentPacker(
                    content,
                    Path.Combine(AppContext.BaseDirectory, "Android", "StaticAssets"),
                    Console.Error.WriteLine
                ).Update,
                Beginning = beginning,
            }
        );
        mNetwork = new Network(mServer.Address, mServer.Certificate);
        Runtime = new GameRuntime(
            new Platform
            {
                Files = new DiskFiles(),
                DataPath = mFolder.FullName,
                ExternalStoragePath = mFolder.FullName,
                Network = mNetwork,
                Graphics = new RaylibGraphics(smoothing),
                Content = BuiltInContent.Load(),
                Scenes = scenes ?? [],
                LoadingPerFrame = DesktopWindow.LoadingPerFrame,
                LogOutput = Console.Error.WriteLine,
            }
        );
        Runtime.Scenes.Load(BuiltInContent.StartScene);
    }

    public GameRuntime Runtime { get; }
    public Realm Realm => mServer.Realm;

    /// <summary>Hears of every frame: how long it took, and how much of that the game's own thread was at work.</summary>
    public event Action<TimeSpan, TimeSpan>? FrameShown;

    public static bool ShowsSplash => Shows<SplashPopup>(_ => true);

    public void PlayToTitle() => PlayUntil(() => Shows<TitleSceneWidget>(title => title.TapToStart.IsVisible), isTapping: true);

    public void Visit(string scene)
    {
        Menu.CommonUtility.StartPreloadChangeScene(scene, true, ELoadingEffectType.Type0);
        PlayUntil(() =>
            VantrelSceneManager.CurrentScene?.Object.Name == scene && ServiceLocator.Get<LoadingManager>() is { IsLoading: false }
        );
    }

    /// <summary>Changes the player's account behind his back.</summary>
    public void Serve(Action<Vantrel.Server.Accounts.Account> work) =>
        mServer.Realm.Enter(() => work(mServer.Realm.Accounts.First(account => account.Beginning == mServer.Realm.Beginning)));

    public void Play(int frames) => PlayUntil(() => frames-- == 0);

    public void Dispose()
    {
        Runtime.Dispose();
        mNetwork.Dispose();
        mWindow.Dispose();
        mServer.DisposeAsync().AsTask().Wait();
        mFolder.Delete(recursive: true);
    }

    public void PlayUntil(Func<bool> condition, bool isTapping = false)
    {
        var clock = Stopwatch.StartNew();
        for (int frame = 0; !condition(); frame++)
        {
            if (clock.Elapsed > sLongestWait)
                throw new TimeoutException($"The game stays in {App.Scenes.Active.Name}.");
            if (isTapping && frame % FramesBetweenTaps == 0 && ShowsSplash)
                App.Input.Press(sFreeSpot);
            if (isTapping && frame % FramesBetweenTaps == 2)
                App.Input.Release(sFreeSpot);
            var (began, worked) = (clock.Elapsed, ThreadTime());
            Runtime.Step();
            var took = clock.Elapsed - began;
            FrameShown?.Invoke(took, ThreadTime() - worked);
            // The game's time must not run ahead of the server's answers.
            if (BusyIcon.Instance is { IsVisible: true })
                Thread.Sleep(TimeSpan.FromSeconds(Clock.FixedStep));
        }
    }

    public static TimeSpan ThreadTime() =>
        OperatingSystem.IsLinux()
            ? TimeSpan.FromMicroseconds(long.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1000)
            : TimeSpan.Zero;

    private static bool Shows<T>(Func<T, bool> isReady)
        where T : Widget =>
        ServiceLocator.Get<GuiManager>() is { } gui
        && new[] { gui.Root_Hud, gui.Root_Popup }
            .SelectMany(layer => Enumerable.Range(0, layer.GetChildCount()).Select(layer.GetChildAtIndex))
            .Any(widget => widget is T { IsVisible: true } found && isReady(found));
}
