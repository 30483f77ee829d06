namespace Vantrel.Media;

/// <summary>Changes the face of a merged figure by moving its corners to another cell of the figure's one picture.</summary>
public class DynamicUvFacialAnimationController : BaseUvFacialAnimation
{
    /// <summary>The cells of each pattern.</summary>
    public static readonly int[] MaxAnimationPatternTable = [4, 8];

    private static readonly Vector2 sBaseUvScale = new(0.25f, 0.25f);
    private static readonly Vector2 sUvRatio = new(0.5f, 0.25f);
    private static readonly Vector2[] sUvPositionTable =
    [
        new(0, 0),
        new(1, 0),
        new(0, 1),
        new(1, 1),
        new(0, 2),
        new(1, 2),
        new(0, 3),
        new(1, 3),
    ];

    private Mesh? mTargetMesh;
    private CornerRange mRange;
    private Vector2[] mBaseFacialUvList = [];
    private Vector2[] mBaseCoarseUvList = [];
    private int mAnimeId;
    private bool mIsInitialize = true;

    public override int AnimeId => mAnimeId;
    public AnimationPattern Pattern { get; private set; }

    /// <summary>Takes over the corners of the face and shows the calm one. Only the first call after a reset counts.</summary>
    public void InitAnimationData(Mesh mesh, AnimationPattern pattern, CornerRange face)
    {
        if (!mIsInitialize)
            return;
        mIsInitialize = false;
        mTargetMesh = Take(mesh);
        mRange = face;
        Pattern = pattern;
        mAnimeId = 0;
        mBaseFacialUvList = Array.ConvertAll(mesh.Uvs[face.Start..face.End], uv => uv * sUvRatio);
        mBaseCoarseUvList = Array.ConvertAll(mesh.Coarse?.Uvs[face.CoarseStart..face.CoarseEnd] ?? [], uv => uv * sUvRatio);
        ShowCell(mAnimeId);
    }

    public void Reset()
    {
        IsBlinking = false;
        mIsInitialize = true;
    }

    public override void ChangeAnimeId(int animeId)
    {
        IsBlinking = false;
        if (animeId == mAnimeId)
            return;
        mAnimeId = animeId;
        ShowCell(animeId);
    }

    /// <summary>The mesh whose corners may be moved.</summary>
    protected virtual Mesh Take(Mesh mesh) => mesh;

    protected override void ShowCell(int cell)
    {
        if (mTargetMesh == null || cell < 0 || cell >= sUvPositionTable.Length)
            return;
        var offset = sUvPositionTable[cell] * sBaseUvScale;
        Move(mTargetMesh, mRange.Start, mBaseFacialUvList, offset);
        if (mTargetMesh.Coarse is { } coarse)
            Move(coarse, mRange.CoarseStart, mBaseCoarseUvList, offset);
    }

    private static void Move(Mesh mesh, int start, Vector2[] calm, Vector2 offset)
    {
        for (int i = 0; i < calm.Length; i++)
            mesh.Uvs[start + i] = calm[i] + offset;
        mesh.ApplyUvs();
    }
}
