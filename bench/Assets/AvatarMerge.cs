/*
 * Measures three separate steps of dressing an avatar: painting the atlas, merging the worn meshes
 * into a cloned body, and switching the face. Setup loads the part renderers and builds one
 * finished avatar for its face, so that this loading stays out of the measured times.
 */
using Vantrel.Assets;
using Vantrel.Bench.Runtime;
using Vantrel.Media;

namespace Vantrel.Bench.Assets;

/// <summary>The steps in which a fully dressed avatar is merged, a frame for each, and the change of its face.</summary>
[MemoryDiagnoser]
public class AvatarMerge
{
    private static readonly int[] sWorn = [10009, 20001, 30003, 40003, 50009];

    private GameRuntime mGame = null!;
    private SkinnedMeshRenderer[] mParts = [];
    private BaseUvFacialAnimation mFace = null!;

    [GlobalSetup]
    public void Setup()
    {
        mGame = new GameRuntime(new Platform { Content = BattleField.Content() });
        mParts =
        [
            .. sWorn.Select(id => App.Content.Template($"Characters/Avatar/Ava_{id}")!.RequireInChildren<SkinnedMeshRenderer>()),
        ];
        mFace = AvatarFactory
            .CreateAvatarUnion(new(sWorn[0], sWorn[1], sWorn[2], sWorn[3], sWorn[4]), false)!
            .Require<BaseUvFacialAnimation>();
    }

    [GlobalCleanup]
    public void Cleanup() => mGame.Dispose();

    [Benchmark]
    public void MakeAtlas() =>
        AvatarAtlas.CreateAtlasTextureAfter(
            new(AvatarAtlas.AtlasTextureSize, AvatarAtlas.AtlasTextureSize) { IsPremultiplied = true },
            mParts
        );

    [Benchmark]
    public void CopyAndMerge()
    {
        var avatar = App.Content.Template(AvatarFactory.ResourceAvatarBaseUnionPath)!.Clone();
        SkinnedMeshRendererCombiner.CombineUnion(mParts, avatar.RequireInChildren<SkinnedMeshRenderer>());
        // The clone goes within the measured run, or clones would pile up from one run to the
        // next. The time therefore covers cloning, merging, destroying and one frame.
        avatar.Destroy();
        mGame.Step();
    }

    /// <summary>
    /// One minus the current id is a different id each time, as 0 gives 1 and 1 gives 0, so no run
    /// asks for the face that is already shown.
    /// </summary>
    [Benchmark]
    public void ChangeExpression() => mFace.ChangeAnimeId(1 - mFace.AnimeId);
}
