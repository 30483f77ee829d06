/*
 * Checks how game.Resources finds, shares, reuses and lets go of assets. Each test starts its own
 * AssetGame, mostly from a small JSON text that stands for the whole content, asks for assets by
 * path and steps frames until the answers are in. Simple objects are counted per resource category
 * and game objects per tag, and whichever category or tag is current at the request takes the new
 * use. Giving up the last use does not unload a bundle by itself: the count of loaded bundles is
 * read only after UnloadUnusedAssetBundle.
 */
using GameEngine.Resource;
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Tests.Assets;

public class ResourceTests
{
    /// <summary>
    /// Several tests lean on what is absent here as much as on what is present: Effects/ef_0008 and
    /// the scene Fie_9999 must stay out, or the tests of missing assets lose their subject.
    /// </summary>
    private const string Content = """
        {"templates": {
          "Effects/ef_0000": {"name": "Dummy"},
          "Effects/ef_0007": {"name": "Spark", "comps": ["Spark"]},
          "Characters/Obj/Obj_1006": {"name": "Mug"}},
         "TextAsset": {"Film/fil_0003_s": {"text": "three"}, "Film/fil_0003_l": {"text": "large"}},
         "scenes": {"Fie_6002": {"roots": [{"name": "Meadow"}]}}}
        """;

    private const string Film = "Film/fil_0003_s";

    [Fact]
    public void AnAssetGoesWithItsLastUseInAnyCategory()
    {
        using var game = new AssetGame(Content);
        // The count is compared with this starting value, so bundles that the game holds from the
        // start do not matter.
        int bundles = game.Bundles.LoadedCount;
        var resources = game.Resources;
        var text = resources.LoadSimpleObject<TextAsset>(Film)!;
        Assert.Same(text, resources.LoadSimpleObject<TextAsset>(Film));
        // The first two loads counted for category 1, which is current at the start. This third
        // one counts for 7, so the uses now stand at two and one.
        resources.SetResourceCategory(7);
        Assert.Same(text, resources.LoadSimpleObject<TextAsset>(Film));

        Assert.False(resources.UnloadSimpleObject(text)); // Category 7 still has none left, but the scene has two.
        // Category 7 has already given back its single use, so destroying it must not take one
        // from category 1. The bundle stays until category 1 goes as well.
        resources.DestroyResourceCategory(7);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(bundles + 1, game.Bundles.LoadedCount);
        resources.DestroyResourceCategory(1);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(bundles, game.Bundles.LoadedCount);
        // A different object proves that the old one was really dropped and the text was read
        // again, not handed out of a cache.
        Assert.NotSame(text, resources.LoadSimpleObject<TextAsset>(Film));
    }

    [Fact]
    public void SeveralWhoWaitForAnAssetHoldItsBundleOnce()
    {
        using var game = new AssetGame(Content);
        int bundles = game.Bundles.LoadedCount;
        var found = new List<TextAsset?>();
        // The slow server keeps its answers until Release, so all three requests are waiting at
        // the same time for one bundle.
        game.Server.IsSlow = true;
        for (int i = 0; i < 3; i++)
            game.Resources.LoadSimpleObjectAsync<TextAsset>(Film, found.Add);
        // The category changes between the requests and their answer. The fourth request below is
        // the one made under 7, so both categories have to be destroyed before the bundle is free.
        // Had each of the waiting requests held the bundle for itself, the count would stay above
        // its start.
        game.Resources.SetResourceCategory(7);
        game.Server.Release();
        game.Step(2);
        Assert.Equal(3, found.Count);
        Assert.Single(found.Distinct());
        game.Resources.LoadSimpleObjectAsync<TextAsset>(Film, found.Add);
        Assert.Equal(4, found.Count); // What is held already comes at once.
        game.Resources.DestroyResourceCategory(7);
        game.Resources.DestroyResourceCategory(1);
        game.Bundles.UnloadUnusedAssetBundle(false);
        Assert.Equal(bundles, game.Bundles.LoadedCount);
    }

    [Fact]
    public void WhoeverAsksFirstIsAnsweredFirstEvenIfHisModelTakesLonger()
    {
        // The Mug needs a mesh of 200 rows by 200 columns, while the Plate has no mesh at all and
        // could be ready much sooner. The Mug is asked for first and must still be answered first.
        const string content = """
            {"Figure": {"Big": {"shapes": [{"t": "Ball", "rows": 200, "columns": 200}]}},
             "templates": {
              "Characters/Obj/Obj_1006": {"name": "Mug", "comps": [{"t": "MeshRenderer", "mesh": "res:Big"}]},
              "Characters/Obj/Obj_1007": {"name": "Plate"}}}
            """;
        using var game = new AssetGame(content, isSeen: true);
        var found = new List<string?>();
        foreach (int id in (int[])[1006, 1007])
            game.Resources.LoadPrototypeAsync<SceneObject>($"Characters/Obj/Obj_{id}", thing => found.Add(thing?.Name));
        // The frame limit is generous because the order is under test and not the speed.
        Assert.True(game.RunUntil(() => found.Count == 2, maxFrames: 1_000_000));
        Assert.Equal(["Mug", "Plate"], found);
    }

    [Fact]
    public void CopiesAreUsedAgainAndGoWithTheirTag()
    {
        using var game = new AssetGame(Content);
        var resources = game.Resources;
        // Both copies are made under "Battle" and belong to it from then on. Switching to "Global"
        // afterwards does not move them, as the removals by "Battle" below show.
        resources.CurrentTag = "Battle";
        var spark = resources.CreateGameObject("Effects/ef_0007")!;
        var second = resources.LoadComponentInGameObjectInstance<Spark>("Effects/ef_0007")!;
        resources.CurrentTag = "Global";
        Assert.NotSame(spark, second.Object);

        resources.DestroyGameObject(spark);
        // Giving a copy back twice, or giving back an object that did not come from here, must do
        // no harm. If the second call counted as another return, the template would look unused
        // while the second copy is still out.
        resources.DestroyGameObject(spark);
        resources.DestroyGameObject(new SceneObject("mine"));
        Assert.False(spark.ActiveSelf);
        // Without force, a tag lets go only of what nobody uses. The second copy is still in use,
        // so the returned spark survives and is handed out again.
        resources.RemoveAllResourcesCacheByTag("Battle", isForceDispose: false);
        Assert.Same(spark, resources.CreateGameObject("Effects/ef_0007"));

        resources.DestroyGameObject(spark);
        // The copy was fetched by its component and is given back by it too. Only now are both
        // copies returned, so the same unforced removal destroys the spark and the cached number
        // falls by one.
        resources.DestroyObject(second);
        int cached = resources.CachedNumber;
        resources.RemoveAllResourcesCacheByTag("Battle", isForceDispose: false);
        Assert.Equal((false, cached - 1), (spark.IsAlive, resources.CachedNumber));
    }

    [Fact]
    public void WhoWaitsForATemplateIsAnsweredInTurn()
    {
        using var game = new AssetGame(Content);
        var answers = new List<string>();
        void Ask(string who, string path) =>
            game.Resources.LoadPrototypeAsync<SceneObject>(path, found => answers.Add($"{who} {found?.Name}"));
        Ask("a", "Effects/ef_0007");
        Ask("b", "Effects/ef_0007");
        Ask("c", "Effects/ef_0008");
        // Three requests are counted although two of them ask for the same path, and no callback
        // has run before the first step.
        Assert.Equal((3, 0), (game.Resources.LoadingItemNumber, answers.Count));
        game.Step(3);
        // The answer for "c" ends after the space because a missing template arrives as null and
        // leaves no name to print.
        Assert.Equal(["a Spark", "b Spark", "c "], answers.Order());
        Assert.Equal(0, game.Resources.LoadingItemNumber);
    }

    /// <summary>
    /// The first content holds a kind of asset that is unknown, the second a known template with an
    /// unknown component. Both must end alike, with one line in the log, a single null answer and
    /// no request left open.
    /// </summary>
    [Theory]
    [InlineData("""{"NewerKind": {"Effects/ef_0007": {}}}""")]
    [InlineData("""{"templates": {"Effects/ef_0007": {"comps": ["NewerPart"]}}}""")]
    public void WhatThisVersionCannotBuildIsMissing(string content)
    {
        using var game = new AssetGame(content);
        var found = new List<SceneObject?>();
        game.Resources.LoadPrototypeAsync<SceneObject>("Effects/ef_0007", found.Add);
        game.Step(3);
        Assert.Equal((1, 0), (game.Log.Count, game.Resources.LoadingItemNumber));
        Assert.Null(Assert.Single(found));
    }

    [Fact]
    public void AFaultyAnswerHoldsUpNobodyElse()
    {
        using var game = new AssetGame(Content);
        for (int i = 0; i < 2; i++) // the second one finds the template in the cache
        {
            // The exception must neither reach this test through the load or the step nor keep the
            // request in the loading count.
            game.Resources.LoadPrototypeAsync<SceneObject>("Effects/ef_0007", _ => throw new InvalidOperationException());
            game.Step(3);
            Assert.Equal(0, game.Resources.LoadingItemNumber);
        }
    }

    [Fact]
    public void ACopyIsLikeNewEvenWhereItsPartsShareAName()
    {
        using var game = new AssetGame(
            """
            {"templates": {"Fish": {"kids": [{"name": "Fin", "comps": ["MeshRenderer"]},
              {"name": "Fin", "comps": ["MeshRenderer"]}]}}}
            """
        );
        var fish = game.Resources.CreateGameObject("Fish")!;
        // The renderers are collected before the fish is given back, so the checks at the end look
        // at the very parts that were changed. As both fins have the same name, a reset that
        // looked parts up by name would find the first one twice and leave the other hidden and
        // shrunk.
        var fins = fish.GetAllInChildren<MeshRenderer>().ToArray();
        foreach (var fin in fins)
        {
            fin.Enabled = false;
            fin.Object.Transform.LocalScale = Vector3.Zero;
        }
        game.Resources.DestroyGameObject(fish);
        Assert.Same(fish, game.Resources.CreateGameObject("Fish"));
        // This keeps the next check honest, since Assert.All passes on an empty array.
        Assert.Equal(2, fins.Length);
        Assert.All(fins, fin => Assert.Equal((true, Vector3.One), (fin.Enabled, fin.Object.Transform.LocalScale)));
    }

    [Fact]
    public void AnAssetThatWasFoundByTwoPathsIsForgottenByBoth()
    {
        using var game = new AssetGame(Content);
        // The content has only the first path, yet the second leads to the same template. If the
        // forced removal forgot just one of the two, the other would still point at a destroyed
        // object and the copy made from it would not be alive.
        string[] paths = ["Effects/ef_0007", "Menu/Effects/ef_0007"];
        foreach (string path in paths)
            Assert.NotNull(game.Resources.CreateGameObject(path));
        game.Resources.RemoveAllResourcesCacheByTag("Global", isForceDispose: true);
        Assert.All(paths, path => Assert.True(game.Resources.CreateGameObject(path)!.IsAlive));
    }

    [Fact]
    public void AMissingSceneIsReplacedByAMeadow()
    {
        using var game = new AssetGame(Content);
        bool isLoaded = false;
        // Fie_9999 is not in the content, so the root of Fie_6002 appears in its place. The
        // callback comes as for any scene, and the one line in the log names the scene that was
        // asked for.
        game.Resources.LoadSceneAsync("Fie_9999", LoadSceneMode.Additive, callback: () => isLoaded = true);
        Assert.True(game.RunUntil(() => isLoaded, 10));
        Assert.NotNull(App.Scenes.Find("Meadow"));
        Assert.Contains("Fie_9999", Assert.Single(game.Log));
    }

    [Fact]
    public void AMissingAssetIsReplacedByThePlaceholderOfItsKind()
    {
        // Each sprite has a width of its own, so the width alone tells which one was found. Film 4
        // is missing and gives width 1, that of fil_0000_s, and art 101 gives width 5, that of
        // Art_000_Icon_a.
        using var game = new AssetGame(
            """
            {"SymbolSprite": {"Film/fil_0000_s": {"size": [1, 8]}, "Film/fil_0003_s": {"size": [3, 8]},
              "Stamp/stamp_01_23": {"size": [23, 8]},
                              "Character/Icon/Cha_0000_Icon_a": {"size": [9, 8]}},
             "SpriteSheet": {"Art/Icon/ArtIcon": {"sprites": {"Art_000_Icon_a": {"size": [5, 8]},
               "Art_100_Icon_a": {"size": [6, 8]}}}},
             "templates": {"Effects/ef_0000": {"name": "Dummy"}}}
            """
        );
        var resources = game.Resources;
        Assert.Equal(3, resources.GetFilmSmallIcon(3)?.Rect.Width);
        Assert.Equal(1, resources.GetFilmSmallIcon(4)?.Rect.Width);
        // There is neither a large icon for film 3 nor a large placeholder, so null is what
        // remains. The small sprites do not stand in for it.
        Assert.Null(resources.GetFilmBigIcon(3));
        // Stamp number 123 arrives at stamp_01_23, whose width is 23.
        Assert.Equal(23, resources.GetStampIcon(1, 123)?.Rect.Width);
        Assert.Equal(3, resources.GetGenericItemIcon((int)GenericItemType.Fil_s, 3)?.Rect.Width);
        Assert.Equal(9, resources.GetGenericItemIcon(17, 3)?.Rect.Width);
        Assert.Equal((6, 5), (resources.GetArtEffectIcon(100)?.Rect.Width, resources.GetArtEffectIcon(101)?.Rect.Width));
        Assert.StartsWith("Dummy", resources.CreateBattleParticle(7)!.Name);

        Sprite? late = null;
        // The request is made under category 7 and answered under 1. Film 5 is missing too, so the
        // search for the placeholder has to work although the category has changed in between.
        resources.SetResourceCategory(7);
        resources.GetFilmSmallIconAsync(5, sprite => late = sprite);
        resources.SetResourceCategory(1);
        Assert.True(game.RunUntil(() => late != null, 10));
        Assert.Equal(1, late?.Rect.Width);
    }

    [Fact]
    public void ADollComesWithEverythingThatItIsMadeOfAndGoesWithIt()
    {
        using var game = new AssetGame();
        int bundles = game.Bundles.LoadedCount;
        var doll = game.Resources.CreateGameObject("Characters/Doll/Dol_1001")!;
        Assert.NotEmpty(doll.GetInChildren<SkinnedMeshRenderer>()!.SharedMesh!.Positions);
        Assert.Empty(game.Log);
        var animator = doll.Get<Animator>()!;
        var skin = doll.GetInChildren<SkinnedMeshRenderer>()!;
        // The trigger and the render queue leave traces on this copy, and the two steps give the
        // animator time to move on. When the copy is handed out again it must be back in "wait"
        // and opaque.
        animator.SetTrigger(Animator.Hash("attack"));
        skin.Material!.Queue = Material.Transparent;
        game.Step(2);
        game.Resources.DestroyGameObject(doll);
        Assert.Same(doll, game.Resources.CreateGameObject("Characters/Doll/Dol_1001"));
        Assert.Equal((Animator.Hash("wait"), Material.Opaque), (animator.CurrentState.NameHash, skin.Material.Queue));
        // The doll is still in use here. Unlike the unforced removal by tag, this call destroys it
        // nevertheless, and the bundles it is made of can then be unloaded down to the starting
        // count.
        game.Resources.RemoveAllResourcesCache();
        game.Bundles.UnloadUnusedAssetBundle(false);
        game.Step();
        Assert.Equal((false, bundles), (doll.IsAlive, game.Bundles.LoadedCount));
    }

    /// <summary>
    /// The contents above name this component as a string, so renaming the class means changing
    /// them as well.
    /// </summary>
    public sealed class Spark : Component;
}
