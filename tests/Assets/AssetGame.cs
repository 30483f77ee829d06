using GameEngine.Resource;

namespace Vantrel.Tests.Assets;

/// <summary>A whole game without a window whose assets come from a server in memory.</summary>
public sealed class AssetGame : IDisposable
{
    private readonly TestGame mGame;

    /// <param name="json">What the server offers; without it, the game's own content.</param>
    /// <param name="isSeen">Whether what takes long is spread over several frames, as in a window.</param>
    public AssetGame(string? json = null, IFiles? files = null, bool isStarted = true, bool isSeen = false)
    {
        Server = json == null ? new ContentServer() : new ContentServer(json);
        var content = new ContentLibrary(typeof(GameManager).Assembly, typeof(AssetGame).Assembly);
        mGame = new TestGame(
            new Platform
            {
                Files = files ?? new MemoryFiles(),
                Network = new Network(new Uri("https://test"), () => Server),
                Scenes = new SceneTable { [RootScene.Name] = RootScene.Build },
                Content = content,
                LoadingPerFrame = isSeen ? TimeSpan.FromMilliseconds(20) : null,
                LogOutput = Log.Add,
                SurvivesErrors = true,
            }
        );
        App.Scenes.Load(RootScene.Name);
        Step(3);
        if (!isStarted)
            return;
        Bundles.InitializeManifest(null);
        Assert.True(RunUntil(() => Bundles.IsInitialized && !Bundles.IsLoading));
        Server.Requests.Clear();
        Log.Clear();
    }

    public ContentServer Server { get; }
    public List<string> Log { get; } = [];
    public AssetBundleManager Bundles => AssetBundleManager.Instance;
    public ResourceManager Resources => ResourceManager.Instance;

    public void Step(int frames = 1) => mGame.Step(frames);

    public bool RunUntil(Func<bool> condition, int maxFrames = 600) => mGame.Runtime.RunUntil(condition, maxFrames);

    public void Dispose() => mGame.Dispose();
}
