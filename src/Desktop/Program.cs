using System.Diagnostics;
using System.Runtime.InteropServices;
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
catch (Exception error) when (error is NoDisplayException or FatalException)
{
    return Refuse(error.Message);
}
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
{
    return Refuse($"The game cannot use its data folder: {error.Message}");
}

static async Task Play(Options options)
{
    Directory.CreateDirectory(options.DataFolder);
    await using var server = options.Server == null ? StartServer(options) : null;
    using var network = server == null ? new Network(options.Server!) : new Network(server.Address, server.Certificate);
    using var window = DesktopWindow.Open("Vantrel");
    using var game = new GameRuntime(new Platform
    {
        Time = TimeProvider.System,
        Seed = Environment.TickCount,
        Files = new DiskFiles(),
        DataPath = options.DataFolder,
        ExternalStoragePath = options.DataFolder,
        Network = network,
        OpenBrowser = page => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }),
        Clipboard = new SystemClipboard(),
        Graphics = new RaylibGraphics(),
        Scenes = new SceneTable
        {
            [RootScene.Name] = FirstScene(options),
            [WidgetGallery.SceneName] = WidgetGallery.Build,
        },
        Content = options.Scene == null ? new ContentLibrary() : SceneViewer.ReadContent(),
        ReadClips = options.Clip == null && !options.Sketches ? Platform.ReadClipFile : ClipViewer.Read,
        LogOutput = Console.Error.WriteLine,
        SurvivesErrors = true,
    });
    if (options.Sketches) game.Clips.Sketch = new ClipSketch(ClipViewer.Folder);
    game.Scenes.Load(RootScene.Name);
    if (options.ShowsWidgets) game.Scenes.LoadAsync(WidgetGallery.SceneName);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndWell);
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndWell);
    window.Run(game);

    void EndWell(PosixSignalContext signal)
    {
        signal.Cancel = true;
        game.Post(game.RequestQuit);
    }
}

static Action FirstScene(Options options) =>
    options.Clip is { } clip ? () => ClipViewer.Open(clip)
    : options.Scene is { } scene ? () => SceneViewer.Open(scene)
    : RootScene.Build;

static SampleServer StartServer(Options options) => SampleServer.Start(new ServerOptions
{
    ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
    StateFolder = Path.Combine(options.DataFolder, "server"),
    Beginning = options.IsNewPlayer ? "new" : "ready",
    Log = Console.Error.WriteLine,
});

static int Refuse(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
