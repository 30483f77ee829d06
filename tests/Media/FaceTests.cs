/*
 * Checks how a face changes its look by moving to another cell of its texture. Three ways are
 * covered: an offset in the renderer's properties, texture coordinates rewritten in a merged
 * figure's two meshes, and a static face that must leave a shared mesh alone. The last test steps
 * the game and counts the looks that appear, to show which faces blink.
 */
using Vantrel.Assets;
using Vantrel.Media;
using Vantrel.Tests.Assets;
using Pattern = Vantrel.Media.FacialAnimationController.FACIAL_PATTERN;

namespace Vantrel.Tests.Media;

public class FaceTests
{
    /// <summary>
    /// The eight cells stand in two columns of 0.5 and four rows of 0.25: id 5 is column 1 of row
    /// 2, so 0.5 and 0.5. Ids 4 and -1 lie outside their sheets and expect the cell of id 1.
    /// </summary>
    [Theory]
    [InlineData(Pattern.PATTERN_8, 5, 0.5f, 0.5f)]
    [InlineData(Pattern.PATTERN_16, 2, 0, 0.25f)]
    [InlineData(Pattern.PATTERN_16, 9, 0.75f, 0)]
    [InlineData(Pattern.PATTERN_4, 3, 0.5f, 0.5f)]
    [InlineData(Pattern.PATTERN_4, 4, 0.5f, 0)]
    [InlineData(Pattern.PATTERN_8, -1, 0.5f, 0)]
    public void AnIdNamesItsCellAndOneOutsideTheSheetIsOnlyKept(Pattern pattern, int id, float x, float y)
    {
        using var game = new TestGame();
        var renderer = new SceneObject().Add<MeshRenderer>();
        var face = renderer.Object.Add<FacialAnimationController>();
        face.FacialPattern = pattern;
        // Gives the face a known cell first, so that an id outside the sheet can be seen to leave
        // it while AnimeId still takes the new number.
        face.ChangeAnimeId(1);
        face.ChangeAnimeId(id);
        var cell = renderer.Properties.Vector("_FacialTexture_ST");
        Assert.Equal((id, x, y), (face.AnimeId, cell.Z, cell.W));
    }

    [Fact]
    public void OnlyTheFaceOfAMergedFigureMovesInBothItsMeshesAndAllocatesNothing()
    {
        using var game = FigureGame.Start();
        var avatar = game.Resources.CreateAvatarUnion(FigureGame.Dressed, true)!;
        var mesh = avatar.Skin().SharedMesh!;
        var face = avatar.Get<BaseUvFacialAnimation>()!;
        Vector2[] calm = [.. mesh.Uvs];
        Assert.Equal(new Vector2(0.25f), calm[4..8].Aggregate(Vector2.Max));
        // One change before the count starts, so that costs of the first call are not measured.
        face.ChangeAnimeId(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        face.ChangeAnimeId(5);
        face.ChangeAnimeId(8);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        // Integer division picks corners 4 to 7, the face. The shift is added to the calm
        // coordinates, so offsets that piled up over the three changes would fail.
        var sad = calm.Select((uv, corner) => corner / 4 == 1 ? uv + new Vector2(0.25f, 0.5f) : uv).ToArray();
        Assert.Equal(sad, mesh.Uvs);
        Assert.Equal(sad, mesh.Coarse!.Uvs);
    }

    [Fact]
    public void AStaticFaceLeavesTheSharedMeshAsItIs()
    {
        using var game = FigureGame.Start();
        var doll = FigureGame.Doll();
        var shared = doll.Skin().SharedMesh!;
        var face = doll.Add<StaticUvFacialAnimationController>();
        face.InitAnimationData(shared, BaseUvFacialAnimation.AnimationPattern.Pattern_8, new CornerRange(0, 4));
        face.ChangeAnimeId(1);
        // The expectation is computed from the shared mesh after the change; had that been
        // rewritten in place, the two sides would differ.
        Assert.Equal(shared.Uvs.Select(uv => uv * new Vector2(0.5f, 0.25f) + new Vector2(0.25f, 0)), doll.Skin().SharedMesh!.Uvs);
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 1)]
    [InlineData(3, 1)]
    public void OnlyACalmFaceBlinksHoweverItIsBuilt(int chosen, int looks)
    {
        using var game = FigureGame.Start();
        var doll = FigureGame.Doll();
        var avatar = game.Resources.CreateAvatarUnion(FigureGame.Dressed, true)!;
        avatar.Add<Blink>();
        foreach (var figure in new[] { doll, avatar })
            figure.Get<BaseUvFacialAnimation>()!.ChangeAnimeId(chosen);
        // The sets keep distinct values, so their counts are the looks seen in 300 frames: two
        // when the face blinks, one when it stays still. Corner 4 is the first of the merged
        // figure's face.
        var cells = new HashSet<Vector4>();
        var corners = new HashSet<Vector2>();
        for (int frame = 0; frame < 300; frame++)
        {
            game.Step();
            cells.Add(doll.Skin().Properties.Vector("_FacialTexture_ST"));
            corners.Add(avatar.Skin().SharedMesh!.Uvs[4]);
        }
        Assert.Equal((looks, looks), (cells.Count, corners.Count));
    }
}
