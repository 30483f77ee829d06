/*
 * Checks the cache that keeps small pictures as cells of shared textures, and the icon services
 * built on it. A key owns its cell from the first request until it is released, even while its
 * picture is still on the way. Most tests fill cells on the spot with painted pictures, others
 * hold answers back to see what late ones do. The last test loads real icons through a service.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;
using Vantrel.Tests.Assets;
using static Vantrel.Tests.Icons.TestPictures;

namespace Vantrel.Tests.Icons;

public class TextureCacheTests
{
    /// <summary>
    /// Cells of 128 pixels, eight by eight, so a page holds 64.
    /// </summary>
    private static TextureCache<int> NewCache() => new(new Vector2(128), 8, 8);

    [Fact]
    public void CellsFillPageAfterPageAndTheLastReleasedIsUsedFirst()
    {
        using var game = new TestGame();
        using var cache = NewCache();
        var cells = Enumerable.Range(0, 65).Select(key => cache.GetSprite(key, fill => fill(Plain(Red)))).ToArray();
        // Cell 8 opens the second row, and cell 64 is the first of a new texture.
        Assert.Equal((new Area(0, 128, 128, 128), new Area(0, 0, 128, 128)), (cells[8].Rect, cells[64].Rect));
        Assert.Equal((true, false), (cells[63].Texture == cells[0].Texture, cells[64].Texture == cells[0].Texture));

        cache.SetClearTexture(Plain(Nothing).Texture);
        cache.ReleaseSprite(3);
        cache.ReleaseSprite(5);
        Assert.False(cache.TryGetSprite(100, out var reused));
        // Key 100 takes the cell of key 5, which was released last, and not that of key 3. A new
        // key is answered with false but still gets its cell, which has been cleared, and key 4
        // beside it keeps its red.
        Assert.Equal((cells[5].Rect, Nothing, Red), (reused.Rect, reused.At(9, 9), cache.GetSprite(4).At(9, 9)));
    }

    /// <summary>
    /// A picture keeps its proportions: 640 by 320 shrinks to 128 by 64 and leaves (128 - 64) / 2 =
    /// 32 empty rows below and above. A square one fills the cell with no margin.
    /// </summary>
    [Theory]
    [InlineData(176, 176, 0)]
    [InlineData(640, 320, 32)]
    [InlineData(128, 64, 32)]
    public void APictureOfAnotherSizeIsFittedIntoItsCell(int width, int height, int margin)
    {
        using var game = new TestGame();
        using var cache = NewCache();
        var cells = Enumerable.Range(0, 9).Select(key => cache.GetSprite(key, fill => fill(Plain(Blue)))).ToArray();
        cache.SetSprite(0, Painted(width, height, (_, y) => y < height / 2 ? Red : Green));
        Assert.Equal((Red, Green), (cells[0].At(0, margin), cells[0].At(127, 127 - margin)));
        if (margin > 0)
            Assert.Equal(Nothing, cells[0].At(64, margin - 1));
        // The cells to the right and above must stay blue right up to the shared edge.
        Assert.Equal((Blue, Blue), (cells[1].At(0, 64), cells[8].At(64, 0)));
    }

    [Fact]
    public void ALatePictureTouchesNeitherAnothersCellNorADisposedCache()
    {
        using var game = new TestGame();
        var cache = NewCache();
        var answers = new List<Action<Sprite?>>();
        cache.Load(1, answers.Add);
        cache.ReleaseSprite(1);
        var heir = cache.Load(2, done => done(Plain(Green)));
        // Key 1 was released and its cell went to key 2. The late answer must neither paint over
        // the green heir nor bring key 1 back.
        answers[0](Plain(Red));
        Assert.Equal((Green, false), (heir.At(5, 5), cache.Contains(1)));

        cache.Load(3, answers.Add, _ => Assert.Fail("The screen that asked is gone."));
        cache.Dispose();
        var late = Plain(Red);
        // The cache is gone when this answer arrives. Its callback must not run, and the picture
        // is disposed since no cell can take it.
        answers[1](late);
        Assert.True(late.Texture.IsDisposed && heir.Texture.IsDisposed);
    }

    [Fact]
    public void AServiceLoadsEachIconOnceAndShowsTheWidgetWhenItIsThere()
    {
        using var game = new AssetGame(Content("Ico_Main/Ico_Main_Item_0005", "Ico_Food/Ico_Food_s_0005"));
        var items = new GenericItemIconCacheService();
        ServiceLocator.RegisterService(items);
        ServiceLocator.RegisterService(new AvatarSmallIconCacheService());
        SpriteWidget first = new();
        SpriteWidget twin = new();
        SpriteWidget food = new();
        SpriteWidget row = new();
        int answers = 0;
        game.Server.IsSlow = true;
        items.UpdateSprite(first, (int)GenericItemType.Ico_Main, 5, () => answers++);
        items.UpdateSprite(twin, (int)GenericItemType.Ico_Main, 5, () => answers++);
        items.UpdateSprite(food, (int)GenericItemType.Ico_Food, 5, () => answers++);
        // The twin asks for an icon whose cell already exists, so it is shown and answered at
        // once, although the picture is still loading. The first asker stays hidden until it is
        // there.
        Assert.Equal((false, true, 1), (first.IsVisible, twin.IsVisible, answers));
        // In a list, an empty place would be seen.
        row.ShowIcon(Icon.Item(GenericItemType.Ico_Main, 5));
        Assert.Null(row.TargetSprite);
        game.Server.IsSlow = false;
        game.Server.Release();
        Assert.True(game.RunUntil(() => answers == 3));
        // Four widgets asked, but only two different icons, hence two requests to the server.
        Assert.Equal((true, 2), (first.IsVisible, game.Server.Requests.Count));
        Assert.Equal(first.TargetSprite!.Rect, twin.TargetSprite!.Rect);
        Assert.Equal(first.TargetSprite.Rect, row.TargetSprite?.Rect);
        Assert.NotEqual(first.TargetSprite.Rect, food.TargetSprite!.Rect);
        // The twin was shown before the picture came. It shares the cell, so the picture appears
        // there without a new sprite.
        Assert.NotEqual(Nothing, twin.TargetSprite.At(64, 64));

        ServiceLocator.UnregisterService<GenericItemIconCacheService>();
        // Removing the service disposes its textures, even those that widgets still show, and
        // leaves the other icon service registered.
        Assert.True(twin.TargetSprite.Texture.IsDisposed);
        Assert.NotNull(ServiceLocator.Get<AvatarSmallIconCacheService>());
    }
}
