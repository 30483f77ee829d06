namespace Vantrel.Runtime;

/// <summary>What a game needs of its surroundings. As it stands: no window, nothing on disk, time by the step.</summary>
public sealed class Platform
{
    public string ProductName { get; init; } = "Vantrel";
    public string Version { get; init; } = "1.0.0";

    public TimeProvider Time { get; init; } = new SteppedTime();
    public int Seed { get; init; } = 1;

    public IFiles Files { get; init; } = new MemoryFiles();
    /// <summary>The folder for downloads and other data that can be made again.</summary>
    public string DataPath { get; init; } = "/data";
    /// <summary>The folder that survives a new installation.</summary>
    public string ExternalStoragePath { get; init; } = "/storage";

    public Network Network { get; init; } = new(new Uri("https://localhost"));

    public int ScreenWidth { get; init; } = Screen.ReferenceWidth;
    public int ScreenHeight { get; init; } = Screen.ReferenceHeight;

    public IClipboard Clipboard { get; init; } = new MemoryClipboard();
    public IGraphicsDevice Graphics { get; init; } = new NullGraphicsDevice();
    public ISceneSource Scenes { get; init; } = new SceneTable();

    public Action<string> LogOutput { get; init; } = _ => { };
    /// <summary>Tests want the first failure to end them; players want the game to go on.</summary>
    public bool SurvivesErrors { get; init; }
}
