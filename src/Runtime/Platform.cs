using Vantrel.Runtime.Audio;

namespace Vantrel.Runtime;

/// <summary>What a game needs of its surroundings. As it stands: no window, nothing on disk, time by the step.</summary>
public sealed class Platform
{
    public string ProductName { get; init; } = "Vantrel";
    public string Version { get; init; } = "1.1.0";
    public string DeviceModel { get; init; } = "PC";

    public TimeProvider Time { get; init; } = new SteppedTime();
    public int Seed { get; init; } = 1;

    public IFiles Files { get; init; } = new MemoryFiles();

    /// <summary>The text of a clip library by its name without an ending; none where there is no such library.</summary>
    public Func<string, string?> ReadClips { get; init; } = ReadClipFile;

    /// <summary>Reads a file that came with the program, by its path beside it. Any thread may ask.</summary>
    public Func<string, byte[]> ReadBuiltIn { get; init; } =
        path => File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, path));

    /// <summary>The folder for downloads and other data that can be made again.</summary>
    public string DataPath { get; init; } = "/data";

    /// <summary>The folder that survives a new installation.</summary>
    public string ExternalStoragePath { get; init; } = "/storage";

    public Network Network { get; init; } = new(new Uri("https://localhost"));

    public int ScreenWidth { get; init; } = Screen.ReferenceWidth;
    public int ScreenHeight { get; init; } = Screen.ReferenceHeight;

    /// <summary>Opens a web page in the player's own browser.</summary>
    public Action<Uri> OpenBrowser { get; init; } = _ => { };

    /// <summary>Where the player gets new versions of the game; none when there is no such place.</summary>
    public Uri? StorePage { get; init; }

    public IPermissions Permissions { get; init; } = new EverythingPermitted();
    public DeviceServices Services { get; init; } = new();
    public IClipboard Clipboard { get; init; } = new MemoryClipboard();
    public IAudioOutput Audio { get; init; } = new SilentOutput();
    public IGraphicsDevice Graphics { get; init; } = new NullGraphicsDevice();
    public ISceneSource Scenes { get; init; } = new SceneTable();

    /// <summary>What the game shows and plays. Scenes that the source above lacks are looked for here.</summary>
    public ContentLibrary Content { get; init; } = new();

    /// <summary>What this game shares with others of the same process; none where it is the only one.</summary>
    public ContentMemo? Memo { get; init; }

    /// <summary>
    /// After so long a frame leaves the models of a coming scene to the next; without it, one frame makes them all.
    /// </summary>
    public TimeSpan? LoadingPerFrame { get; init; }

    public Action<string> LogOutput { get; init; } = _ => { };

    /// <summary>Tests want the first failure to end them; players want the game to go on.</summary>
    public bool SurvivesErrors { get; init; }

    /// <summary>Reads a clip library that lies beside the program.</summary>
    public static string? ReadClipFile(string name) => Clips.ClipFiles.Installed.Read(name);
}
