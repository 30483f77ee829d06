namespace Vantrel.Media;

/// <summary>Changes a face by telling its shader which cell of the picture to show.</summary>
public sealed class FacialAnimationController : BaseUvFacialAnimation
{
    public const string FACIAL_TEXTURE_NAME = "_FacialTexture_ST";

    /// <summary>The height and the width of a grid.</summary>
    public const int MAX_FACIAL_PATTERN_PARAMETERS = 2;

    private static readonly (int Height, int Width)[] sFacialPatternTable = [(2, 2), (4, 2), (4, 4)];
    private static readonly int sFacialTextureSt = ShaderValues.Id(FACIAL_TEXTURE_NAME);

    [Authored]
    private FACIAL_PATTERN mFacePattern = FACIAL_PATTERN.PATTERN_8;

    [Authored]
    private int mFaceId;
    private Renderer? mRenderer;
    private Vector2[] mUvOffsets = [];
    private Vector2 mUvScale;

    public enum FACIAL_PATTERN
    {
        PATTERN_4 = 0,
        PATTERN_8 = 1,
        PATTERN_16 = 2,
        MAX_PATTERN = 3,
    }

    /// <summary>The grid of the picture. The face follows with its next change.</summary>
    public FACIAL_PATTERN FacialPattern
    {
        get => mFacePattern;
        set
        {
            mFacePattern = value;
            ResetUvOffset();
        }
    }

    public int FaceId
    {
        get => mFaceId;
        set
        {
            IsBlinking = false;
            mFaceId = value;
            ReloadTextureParams();
        }
    }

    public override int AnimeId => mFaceId;

    public override void ChangeAnimeId(int animeId) => FaceId = animeId;

    /// <summary>Cells count upwards through one pair of columns after the other. An unknown pattern has none.</summary>
    public void ResetUvOffset()
    {
        var (height, width) = sFacialPatternTable.ElementAtOrDefault((int)mFacePattern);
        mUvScale = new Vector2(1f / width, 1f / height);
        mUvOffsets = new Vector2[width * height];
        for (int cell = 0; cell < mUvOffsets.Length; cell++)
        {
            var (pair, row) = Math.DivRem(cell / 2, height);
            mUvOffsets[cell] = new Vector2(cell % 2 + 2 * pair, row) * mUvScale;
        }
    }

    public void ReloadTextureParams() => ShowCell(mFaceId);

    protected override void Wake()
    {
        mRenderer = Object.GetInChildren<Renderer>(inactiveToo: true);
        ResetUvOffset();
    }

    protected override void Start() => ReloadTextureParams();

    protected override void ShowCell(int cell)
    {
        if (cell < 0 || cell >= mUvOffsets.Length)
            return;
        mRenderer?.Properties.Set(sFacialTextureSt, new Vector4(mUvScale, mUvOffsets[cell].X, mUvOffsets[cell].Y));
    }
}
