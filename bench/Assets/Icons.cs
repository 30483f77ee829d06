using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Bench.Runtime;

namespace Vantrel.Bench.Assets;

/// <summary>
/// An icon that has to be painted and copied into its cell, against one that is there; and the largest picture.
/// </summary>
[MemoryDiagnoser]
public class Icons
{
    private const string Gem = "Ico_Main/Ico_Main_Item_1001";

    private GameRuntime mGame = null!;
    private TextureCache<int> mCache = null!;

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform { Content = BattleField.Content() });
        mCache = new TextureCache<int>(new(IconCacheService.CellSize), 8, 8);
        First();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark(Baseline = true)]
    public void First() => Use(Gem, sprite => mCache.SetSprite(1, sprite));

    [Benchmark]
    public void Cached() =>
        ResourceManager.Instance.UnloadSimpleObject(mCache.Load(1, _ => throw new InvalidOperationException("It was loaded.")));

    [Benchmark]
    public void Card() => Use("Character/Image/Com_1001_Image_f", sprite => _ = sprite.Texture.Pixels);

    /// <summary>What the game's own thread does for the card.</summary>
    [Benchmark]
    public void CardBeforePainting() => Use("Character/Image/Com_1001_Image_f", _ => { });

    private static void Use(string path, Action<Sprite> use)
    {
        var sprite = App.Content.Find<Sprite>(path)!;
        use(sprite);
        App.Content.Unload(sprite);
    }
}
