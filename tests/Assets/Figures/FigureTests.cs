/*
 * Checks how dolls, enemies, weapons, cores and effect pictures are created, shared and given
 * back. A test that needs a game starts its own and disposes it at the end, so caches and logs
 * begin fresh. Creators that answer through a callback are mostly run inside game.Answer, which
 * passes them the callback and returns what it received, so a test can go on as if the call were
 * synchronous. The tests then look at the scene objects themselves: names, current moves, layers
 * and parents.
 */
using Vantrel.Assets;
using Vantrel.Media;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Tests.Assets;

public class FigureTests
{
    /// <summary>
    /// The last row asks for an id that ends up with the dummy doll, which has no moves. Hiding
    /// changes the layer and neither the name nor the moves, as the first two rows show.
    /// </summary>
    [Theory]
    [InlineData(1001, false, "Dol_1001", "Mypage", Layers.Default)]
    [InlineData(1001, true, "Dol_1001", "Mypage", Layers.Invisible)]
    [InlineData(1999, false, "Dol_dummy_1000", null, Layers.Default)]
    public void ADollComesWithTheMovesOfItsDescription(int id, bool isHidden, string name, string? moves, int layer)
    {
        using var game = FigureGame.Start();
        var doll = game.Answer<SceneObject?>(done => game.Resources.CreateDollAsync(id, done, AnimatorType.GvG, 2, isHidden));
        Assert.Equal((name + "(Clone)", moves, layer), (doll!.Name, doll.Moves(), doll.Skin().Object.Layer));
    }

    [Fact]
    public void EqualEnemiesAreEachBoundBelowTheirOwnRoot()
    {
        using var game = FigureGame.Start();
        var first = game.Resources.CreateEnemy(2001, AnimatorType.Battle, 0);
        // The first enemy is still alive when the second of the same id arrives by the other path.
        // If moves were bound beyond an enemy's own root, equal child names could lead to the
        // wrong one.
        var second = game.Answer<SceneObject?>(done => game.Resources.CreateEnemyAsync(2001, done, AnimatorType.Battle, 0));
        Assert.Equal(("Battle", "Battle"), (first.Moves(), second.Moves()));
    }

    [Fact]
    public void WithoutEvenADummyThereIsNothingAndOneLine()
    {
        using var game = FigureGame.Start();
        Assert.Null(game.Answer<SceneObject?>(done => game.Resources.CreateEnemyAsync(2999, done, AnimatorType.Battle, 0)));
        Assert.Null(game.Answer<SceneObject?>(done => DollFactory.CreateDollUnionAsync(game.Resources, 1001, done)));
        // Two requests failed, so two entries mean that a failure is reported once and not again
        // for the dummy that is missing too.
        Assert.Equal(2, game.Log.Count);
    }

    /// <summary>
    /// One character stands for each weapon slot: x if the weapon hangs on the doll, a dash if the
    /// slot is empty or hangs elsewhere. So "x-x" is three slots with the middle one unused, an
    /// empty string is an array without slots, and null is no array at all.
    /// </summary>
    [Theory]
    [InlineData(1001, "x-x")]
    [InlineData(1002, "")]
    [InlineData(1003, null)]
    public void WeaponsAlwaysAnswerAndHangOnTheirDoll(int id, string? slots)
    {
        using var game = FigureGame.Start();
        var parent = new SceneObject("doll");
        var weapons = game.Answer<SceneObject?[]?>(done =>
            game.Resources.CreateWeaponAsync(id, parent, done, AnimatorType.Battle, 0)
        );
        Assert.Equal(
            slots,
            weapons == null
                ? null
                : string.Concat(weapons.Select(weapon => weapon?.Transform.Parent == parent.Transform ? 'x' : '-'))
        );
    }

    [Fact]
    public void ACoreComesWithoutItsClipsAndGoesWithTheTagOfItsAsker()
    {
        using var game = FigureGame.Start();
        var core = game.Answer<SceneObject?>(done =>
        {
            // The tag holds only until this block ends, while the core may be finished later. The
            // request therefore has to remember the tag it was made under, or the removal by tag
            // below would miss the core.
            using (game.Resources.For("Gvg"))
                game.Resources.CreateCoreAsync(7, done);
        });
        Assert.Equal("Core_0000(Clone)", core!.Name);
        game.Resources.RemoveAllResourcesCacheByTag("Gvg", true);
        Assert.False(core.Exists());
    }

    [Fact]
    public void ADollFromThePoolHasItsFirstFaceAndPace()
    {
        using var game = FigureGame.Start();
        var doll = FigureGame.Doll();
        // Face and speed are moved away from their starting values before the doll is given back.
        // Otherwise a pool that resets nothing would pass as well.
        doll.Get<BaseUvFacialAnimation>()!.ChangeAnimeId(5);
        doll.Get<Animator>()!.Speed = 0;
        game.Resources.DestroyGameObject(doll);
        // Getting the very same object back proves that it came from the pool, so the values
        // checked next were reset and do not belong to a new doll.
        Assert.Same(doll, FigureGame.Doll());
        Assert.Equal(
            (0, 1f, 2f),
            (doll.Get<BaseUvFacialAnimation>()!.AnimeId, doll.Get<Animator>()!.Speed, doll.Hips().LocalPosition.Y)
        );
    }

    /// <summary>
    /// The ending counts before the beginning: "_f" gives Face for Dol_ and Wep_ alike, and "_a"
    /// turns a weapon name into Other. Without such an ending the beginning decides between Weapon
    /// and Body.
    /// </summary>
    [Theory]
    [InlineData("Dol_0012_f", DollFactory.MaterialType.Face)]
    [InlineData("Wep_0012_f", DollFactory.MaterialType.Face)]
    [InlineData("Wep_0012_a", DollFactory.MaterialType.Other)]
    [InlineData("Wep_0012", DollFactory.MaterialType.Weapon)]
    [InlineData("Dol_0012", DollFactory.MaterialType.Body)]
    public void TheDollBuilderTellsMaterialsByName(string name, DollFactory.MaterialType type) =>
        Assert.Equal(type, DollFactory.GetMaterialType(name));

    [Fact]
    public void EffectPicturesAreAskedForInBurstsUnderTheirOwnTag()
    {
        // The catalogue lists P0 to P64, but the table below leaves out the first name, so 64 of
        // the 65 listed pictures exist. The preloader has to finish in spite of the missing one.
        var names = Enumerable.Range(0, 65).Select(i => $"\"P{i}\"").ToList();
        using var game = new AssetGame(
            $$$"""
            {"EffectCatalogue": {"Effects/EffectCatalogue": {"texturePathList": [{{{string.Join(',', names)}}}]} },
             "tables": [{"columns": ["name"], "make": {"PlainPicture": {"Effects/$name": {} } }, "rows": [[{{{string.Join(
                "],[",
                names.Skip(1)
            )}}}]]}]}
            """
        );
        var preloader = new EffectPreloader();
        preloader.OnRegisteredByServiceLocator();
        // Waiting for more than one load skips the time in which a single item is under way, and
        // stops at the first burst of pictures.
        Assert.True(game.RunUntil(() => game.Resources.LoadingItemNumber > 1));
        // A burst is 30 loads, not all 65. The current tag is Global again although the pictures
        // are filed under CacheTag, so the preloader must not leave its tag set between frames.
        Assert.Equal((30, "Global"), (game.Resources.LoadingItemNumber, game.Resources.CurrentTag));
        Assert.True(game.RunUntil(() => preloader.IsLoadingFinished));
        // The 64 existing pictures account for all but one of these entries, and one entry is also
        // what survives the removal by tag.
        Assert.Equal(65, game.Resources.CachedNumber);
        game.Resources.RemoveAllResourcesCacheByTag(EffectPreloader.CacheTag, false);
        Assert.Equal(1, game.Resources.CachedNumber);
    }
}
