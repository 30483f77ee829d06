/*
 * Builds all that a running game needs in its constructor and takes it down in Dispose. What is
 * opened goes through Keep onto a stack, so it is closed in reverse order; the server and the data
 * folder are held apart and follow after the stack. The server starts on a pool thread while the
 * window opens, and the two meet again before the platform is put together, as that needs the
 * server's address. The command line's options decide which scenes, content and server are used.
 */
using System.Diagnostics;
using Vantrel.Assets;
using Vantrel.DevTools;
using Vantrel.Engine;
using Vantrel.Runtime;
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;
using Vantrel.Server;
using Vantrel.Server.Net;

namespace Vantrel.Desktop;

/// <summary>The window, the game in it and its sample server, from their start to their end. All on one thread.</summary>
internal sealed class Session : IDisposable
{
    /// <summary>
    /// Later things use earlier ones, so the last opened must be the first closed: the game goes
    /// before the network it plays over, and that before the window.
    /// </summary>
    private readonly Stack<IDisposable> mOpened = [];
    private readonly DataFolder? mFolder;

    public Session(Options options)
    {
        try
        {
            mFolder = new DataFolder(options.DataFolder);
            // A new player may start from incomplete saves, so only an old one is checked. Without
            // a server of its own the game passes null, which leaves out the check of the players'
            // store.
            if (options.NewPlayer == null)
                Saves.DemandWhole(options.DataFolder, options.HasOwnServer ? Options.ServerFolder(options.DataFolder) : null);
            // The server gets ready while the window opens.
            var server = Task.Run(() => options.HasOwnServer ? StartServer(options) : null);
            var crashReports = Keep(new CrashReports(options.DataFolder));
            Window = Keep(DesktopWindow.Open("Vantrel", crashReports.Dispose));
            // Waits for the server and throws its own exception if it failed, not one wrapped in
            // an AggregateException. PlatformFor reads Server, so this must come before it.
            Server = server.GetAwaiter().GetResult();
            // With one look a second and a patience of 20 looks, a standstill is noted after about
            // 20 seconds without a change.
            Keep(new StandstillWatch(() => Window.Looks, crashReports.NoteStandstill, TimeSpan.FromSeconds(1)));
            var tools = Tools(options);
            var platform = PlatformFor(options, tools, crashReports);
            // Only now: a start that fails must not put the saved player aside.
            PrepareFolder(options);
            Game = Keep(new GameRuntime(platform));
            Keep(new MemoryWatch(MemoryWatch.IsMachineShort, () => Game.Post(Game.LowMemory), TimeSpan.FromSeconds(10)));
            Window.ShowIcon(new SymbolTexture { Symbol = "GameTop.swf:appIcon" }.Make());
            // A table with developers' scenes is entered at the root scene's name; an empty one
            // means the ordinary start.
            Game.Scenes.Load(tools.Count == 0 ? BuiltInContent.StartScene : RootScene.Name);
            Task.Run(Gui.WebPage.Rehearse);
        }
        catch
        {
            // A constructor that throws leaves its caller nothing to dispose, so whatever is open
            // by now must be closed here.
            Dispose();
            throw;
        }
    }

    public DesktopWindow Window { get; }
    public GameRuntime Game { get; }

    /// <summary>None when the game plays on another's.</summary>
    public SampleServer? Server { get; }

    public void Dispose()
    {
        while (mOpened.TryPop(out var opened))
            opened.Dispose();
        // The server goes only after the game and its network are closed. The wait blocks, so that
        // the data folder, in which the server keeps its state, is let go last.
        Server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        mFolder?.Dispose();
    }

    private static void PrepareFolder(Options options)
    {
        // Any kind of new player puts the old saves aside, but only "new" forgets the downloads
        // too.
        if (options.NewPlayer != null)
            Saves.SetAside(options.DataFolder);
        if (options.NewPlayer == "new")
            Downloads.Forget(options.DataFolder);
        if (options.Server == null)
            Downloads.DropChangedSounds(options.DataFolder, Downloads.BuiltInSounds);
    }

    // The developers' own scenes take the place of the game's.
    private static SceneTable Tools(Options options) =>
        options switch
        {
            { Clip: { } clip } => new() { [RootScene.Name] = () => ClipViewer.Open(clip) },
            { Scene: { } scene } => new() { [RootScene.Name] = () => SceneViewer.Open(scene) },
            { GalleryPage: { } page } => WidgetGallery.Scenes(page),
            { GuildBattle: not null } => GuildBattleStarter.Scenes(),
            { Quest: { } quest } => QuestStarter.Scenes(quest),
            { HasDevTools: true } => DeveloperScenes.All(),
            _ => [],
        };

    /// <summary>
    /// Runs on a pool thread while the constructor goes on, so it is static and works from the
    /// options alone.
    /// </summary>
    private static SampleServer StartServer(Options options)
    {
        string content = Path.Combine(AppContext.BaseDirectory, "content");
        return SampleServer.Start(
            new ServerOptions
            {
                Practice = options.GuildBattle ?? "easy",
                ContentFolder = content,
                StateFolder = Options.ServerFolder(options.DataFolder),
                PackAssets = new ContentPacker(content, Downloads.BuiltInSounds, Terminal.Tell).Update,
                Beginning = options.Beginning,
                OpenQuest = options.Quest ?? 0,
                Time = options.ServerTime,
                Seed = Random.Shared.Next(),
                Condition = options.Condition,
                HasDevTools = options.HasDevTools,
                Log = Terminal.Tell,
            }
        );
    }

    private Platform PlatformFor(Options options, SceneTable tools, CrashReports crashReports)
    {
        // The address and certificate come from the own server if there is one, else from the host
        // in the options. If that is null too, the network gets the plain server option and no
        // certificate, so one of the three must be there.
        var card = Server == null ? options.Host : new ServerCard(Server.Address, Server.Certificate);
        return new Platform
        {
            Time = TimeProvider.System,
            Seed = Environment.TickCount,
            Files = new DiskFiles(),
            DataPath = options.DataFolder,
            ExternalStoragePath = options.DataFolder,
            Network = Keep(new Network(card?.Address ?? options.Server!, card?.Certificate)),
            OpenBrowser = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }),
            Clipboard = new SystemClipboard(),
            Services = new DeviceServices
            {
                Push = Keep(new Reminders(Terminal.Tell)),
                CrashReports = crashReports,
                LaunchUrl = options.LaunchUrl,
            },
            Graphics = new WindowGraphics(),
            Audio = new SystemAudio(),
            Scenes = tools,
            Content = options.Scene == null ? BuiltInContent.Load() : SceneViewer.ReadContent(),
            ReadClips = options.Clip == null ? Platform.ReadClipFile : ClipViewer.Read,
            LoadingPerFrame = DesktopWindow.LoadingPerFrame,
            LogOutput = Terminal.Tell,
            SurvivesErrors = true,
        };
    }

    private T Keep<T>(T opened)
        where T : IDisposable
    {
        // Pushed as soon as it exists, so that a failure in a later step still closes it.
        mOpened.Push(opened);
        return opened;
    }
}
