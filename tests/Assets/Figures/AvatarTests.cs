/*
 * Checks how avatars are put together from hair, face, top and bottom, either as separate parts or
 * as a union with one mesh and one atlas picture. The tests take their tiny content and helpers
 * from FigureGame, build through the ResourceManager at once or over several frames, and compare
 * what comes out. The later ones follow ownership: which meshes and pictures go with a figure,
 * which are shared, and what a resource category or an AvatarCache keeps.
 */
using System.Runtime.CompilerServices;
using Vantrel.Assets;
using Vantrel.Media;
using AnimatorType = Vantrel.Engine.GameConfig.AnimatorType;

namespace Vantrel.Tests.Assets;

public class AvatarTests
{
    /// <summary>
    /// Goes through Answer, so each union built here is also checked to call back exactly once.
    /// </summary>
    private static SceneObject? Union(AssetGame game, AvatarPartsInfo parts, AnimatorType type = AnimatorType.Battle) =>
        game.Answer<SceneObject?>(done => game.Resources.CreateAvatarUnionAsync(parts, done, true, type, 0));

    /// <summary>
    /// Zero means that nothing is worn, and an id without content falls back to the one ending in
    /// 0000. A replaced hair brings a face and a replaced top brings a bottom if none is worn:
    /// 39999 with bottom 0 gives 30000 and 40000. The known top 30001 brings nothing, and a
    /// replaced face brings no hair.
    /// </summary>
    [Theory]
    [InlineData(10001, 20001, 30001, 40001, "10001 20001 30001 40001")]
    [InlineData(19999, 0, 30001, 0, "10000 20000 30001")]
    [InlineData(0, 29999, 39999, 40001, "20000 30000 40001")]
    [InlineData(0, 0, 39999, 0, "30000 40000")]
    [InlineData(0, 0, 0, 0, "")]
    public void AMissingPartIsReplacedAndBringsItsPartnerInEveryBuild(int hair, int face, int top, int bottom, string worn)
    {
        using var game = FigureGame.Start();
        var parts = new AvatarPartsInfo(hair, face, top, bottom, 0);
        var late = game.Answer<SceneObject?>(done => game.Resources.CreateAvatarAsync(parts, done, AnimatorType.Mypage, 0));
        foreach (var avatar in new[] { late, game.Resources.CreateAvatar(parts, AnimatorType.Mypage, 0) })
        {
            Assert.Equal(worn, string.Join(' ', avatar.Skin().SharedMaterials.Select(material => material!.Name)));
            Assert.Equal("Mypage", avatar.Moves());
        }
        foreach (var union in new[] { Union(game, parts), game.Resources.CreateAvatarUnion(parts, true) })
        {
            Assert.Equal(late.Skin().SharedMesh!.Positions, union.Skin().SharedMesh!.Positions);
            // However many parts are worn, the union is drawn as one.
            Assert.Single(union.Skin().SharedMesh!.Parts);
            // The text 2000 occurs in 20000 and 20001, the two faces, and in no other id, so this
            // asks whether a face is worn.
            Assert.Equal(worn.Contains("2000"), union!.Get<BaseUvFacialAnimation>() != null);
        }
    }

    [Fact]
    public void AnAvatarThatIsBuiltAtOnceTakesUpItsPoseBeforeItsFirstFrame()
    {
        using var game = FigureGame.Start();
        // The Mypage clip lifts the hips to 2, and no frame has been stepped since the build.
        Assert.Equal(2, game.Resources.CreateAvatar(FigureGame.Dressed, AnimatorType.Mypage, 0).Hips().LocalPosition.Y);
    }

    [Theory]
    [InlineData(30009, 0, 0.5f)]
    [InlineData(30009, 40001, 0.25f)]
    [InlineData(30001, 0, 0.25f)]
    public void OnlyALongTopWornAloneTakesTheCellOfTheLegs(int top, int bottom, float height)
    {
        using var game = FigureGame.Start();
        // The first four corners belong to the top, as each part is one board. The picture of
        // 30009 is 256 by 512 and alone fills half the height of the atlas; with a bottom beside
        // it, it is squeezed into the quarter that 30001 gets.
        var uvs = game.Resources.CreateAvatarUnion(new(0, 0, top, bottom, 0), true).Skin().SharedMesh!.Uvs[..4];
        Assert.Equal(
            (0.5f, 0.75f, 0, height),
            (uvs.Min(uv => uv.X), uvs.Max(uv => uv.X), uvs.Min(uv => uv.Y), uvs.Max(uv => uv.Y))
        );
    }

    /// <summary>
    /// A missing base or accessory means no avatar at all, while missing moves still give one,
    /// without them. GvG has no row in the content's table of moves.
    /// </summary>
    [Theory]
    [InlineData("Ava_BaseUnion", 0, AnimatorType.Battle, false)]
    [InlineData(null, 59999, AnimatorType.Battle, false)]
    [InlineData(null, 0, AnimatorType.GvG, true)]
    public void WhateverIsMissingThereIsOneAnswerAndOneLine(string? without, int accessory, AnimatorType type, bool isBuilt)
    {
        using var game = FigureGame.Start(without);
        var avatar = Union(game, FigureGame.Dressed with { AccessoryId = accessory }, type);
        Assert.Equal(isBuilt, avatar != null);
        Assert.Single(game.Log);
    }

    [Fact]
    public void BuildsSideBySideLeaveTheCategoryAloneAndKeepToTheirOwn()
    {
        using var game = FigureGame.Start();
        var built = new Dictionary<int, SceneObject?>();
        foreach (int category in new[] { 7, 8 })
        {
            game.Resources.SetResourceCategory(category);
            game.Resources.CreateAvatarUnionAsync(
                FigureGame.Dressed,
                avatar => built[category] = avatar,
                true,
                AnimatorType.Battle,
                0
            );
        }
        game.Resources.SetResourceCategory(9);
        // Stops early if a build lets its own category show between frames, and the next line then
        // reports it.
        Assert.True(game.RunUntil(() => game.Resources.GetResourceCategory() != 9 || built.Count == 2));
        Assert.Equal(9, game.Resources.GetResourceCategory());
        Assert.Null(game.Resources.GetReferenceItem<SceneObject>("Characters/Avatar/Ava_10001", false));
        game.Resources.DestroyResourceCategory(7);
        // Both wear the same, yet destroying category 7 disposes just its own atlas, so pictures
        // are not shared across categories.
        Assert.Equal([true, false], new[] { 7, 8 }.Select(category => built[category].Skin().Material!.MainTexture!.IsDisposed));
    }

    [Fact]
    public void AFigureFreesWhatWasMadeForItAndNothingThatItShares()
    {
        using var game = FigureGame.Start();
        var separate = game.Resources.CreateAvatar(FigureGame.Dressed, AnimatorType.Battle, 0);
        var union = Union(game, FigureGame.Dressed)!;
        // Taken before the figures are destroyed, because a destroyed figure no longer lists its
        // materials.
        var mesh = separate.Skin().SharedMesh!;
        var shared = separate.Skin().SharedMaterial!.MainTexture!;
        var merged = union.Skin().SharedMesh!;
        var atlas = union.Skin().Material!.MainTexture!;
        game.Resources.DestroyGameObject(separate);
        union.Destroy();
        game.Step();
        // The separate avatar owns its mesh but borrows the texture of its part, so that one alone
        // stays.
        Assert.Equal((true, true, true, false), (mesh.IsDisposed, merged.IsDisposed, atlas.IsDisposed, shared.IsDisposed));
        Assert.Empty(separate.Skin().SharedMaterials);
    }

    [Fact]
    public void ThePictureOfTwoWhoWearTheSameGoesWithTheLastOfThem()
    {
        using var game = FigureGame.Start();
        var first = Union(game, FigureGame.Dressed)!;
        var second = Union(game, FigureGame.Dressed)!;
        var other = Union(game, FigureGame.Dressed with { FaceId = 0 })!;
        var atlas = first.Skin().Material!.MainTexture!;
        Assert.Same(atlas, second.Skin().Material!.MainTexture);
        Assert.NotSame(atlas, other.Skin().Material!.MainTexture);
        first.Destroy();
        game.Step();
        Assert.False(atlas.IsDisposed);
        second.Destroy();
        game.Step();
        Assert.True(atlas.IsDisposed);
    }

    [Fact]
    public void TwoHundredRebuildsHoldNoMoreThanOne()
    {
        using var game = FigureGame.Start();
        var cache = new AvatarCache();
        var made = new List<WeakReference>();
        // The top changes each time, so no rebuild can reuse the figure before it. Of 400
        // references, the mesh and the atlas of the last rebuild may be alive.
        for (int i = 0; i < 200; i++)
            Rebuild(game, cache, i % 2 == 0 ? 30001 : 30009, made);
        GC.Collect();
        Assert.Equal(2, made.Count(thing => thing.IsAlive));
        // Keeps the cache reachable until after the count, or the collector could take it earlier.
        GC.KeepAlive(cache);
    }

    /// <summary>
    /// Must not be inlined: the skin would become a local of the test and could keep its mesh and
    /// picture alive through the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static void Rebuild(AssetGame game, AvatarCache cache, int top, List<WeakReference> made)
    {
        var skin = game.Answer<SceneObject?>(done =>
                cache.UpdateAsync(FigureGame.Dressed with { TopsId = top }, AnimatorType.Battle, done, true)
            )
            .Skin();
        made.AddRange(new WeakReference(skin.SharedMesh), new WeakReference(skin.Material!.MainTexture));
    }
}
