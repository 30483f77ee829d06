using System.Diagnostics;
using System.Runtime.InteropServices;
using Vantrel.Assets;
using Vantrel.Desktop;
using Vantrel.DevTools;
using Vantrel.Engine;
using Vantrel.Runtime;
using Vantrel.Runtime.Clips;
using Vantrel.Runtime.Device;
using Vantrel.Server;

try
{
    var options = Options.Parse(args);
    if (options.WantsHelp)
    {
        Console.WriteLine(Options.Help);
        return 0;
    }
    await Play(options);
    return 0;
}
catch (UsageException error)
{
    return Refuse($"{error.Message} ./play --help lists what is.");
}
catch (Exception error) when (error is NoDisplayException or FatalException or ContentException)
{
    return Refuse(error.Message);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
{
    return Refuse($"The game cannot use its data folder: {error.Message}");
}

static async Task Play(Options options)
{
    using var folder = new DataFolder(options.DataFolder);
    if (options.NewPlayer != null)
        Saves.SetAside(options.DataFolder);
    if (options.NewPlayer == "new")
        Downloads.Forget(options.DataFolder);
    if (options.Server == null)
        Downloads.DropChangedSounds(options.DataFolder, Downloads.BuiltInSounds);
    // The server gets ready while the window opens. Only this thread may use the window, so nothing is awaited before it closes.
    var server = Task.Run(() => options.HasOwnServer ? StartServer(options) : null);
    using (var window = DesktopWindow.Open("Vantrel"))
        PlayIn(window, options, server.GetAwaiter().GetResult());
    if (await server is { } started)
        await started.DisposeAsync();
}

static void PlayIn(DesktopWindow window, Options options, SampleServer? server)
{
    var card = server == null ? options.Host : new ServerCard(server.Address, server.Certificate);
    using var network = new Network(card?.Address ?? options.Server!, card?.Certificate);
    var tools = Tools(options);
    using var reminders = new Reminders(Console.Error.WriteLine);
    using var crashes = new CrashReports(options.DataFolder);
    using var game = new GameRuntime(
        new Platform
        {
            Time = TimeProvider.System,
            Seed = Environment.TickCount,
            Files = new DiskFiles(),
            DataPath = options.DataFolder,
            ExternalStoragePath = options.DataFolder,
            Network = network,
            OpenBrowser = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }),
            Clipboard = new SystemClipboard(),
            Services = new DeviceServices
            {
                Push = reminders,
                CrashReports = crashes,
                LaunchUrl = options.LaunchUrl,
            },
            Graphics = new RaylibGraphics(),
            Audio = new RaylibAudio(),
            Scenes = tools,
            Content = options.Scene == null ? BuiltInContent.Load() : SceneViewer.ReadContent(),
            ReadClips = options.Clip == null ? Platform.ReadClipFile : ClipViewer.Read,
            LoadingPerFrame = DesktopWindow.LoadingPerFrame,
            LogOutput = Console.Error.WriteLine,
            SurvivesErrors = true,
        }
    );
    game.Scenes.Load(tools.Count == 0 ? BuiltInContent.StartScene : RootScene.Name);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndWell);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndWell);
    window.Run(game);

    void EndWell(PosixSignalContext signal)
    {
        signal.Cancel = true;
        game.RequestQuit();
    }
}

// The developers' own scenes take the place of the game's.
static SceneTable Tools(Options options) =>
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

static SampleServer StartServer(Options options)
{
    string content = Path.Combine(AppContext.BaseDirectory, "content");
    return SampleServer.Start(
        new ServerOptions
        {
            Practice = options.GuildBattle ?? "easy",
            ContentFolder = content,
            StateFolder = Options.ServerFolder(options.DataFolder),
            PackAssets = new ContentPacker(content, Downloads.BuiltInSounds, Console.Error.WriteLine).Update,
            Beginning = options.Beginning,
            Time = options.ServerTime,
            Seed = Random.Shared.Next(),
            Condition = options.Condition,
            HasDevTools = options.HasDevTools,
            Log = Console.Error.WriteLine,
        }
    );
}

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
