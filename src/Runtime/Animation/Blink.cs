namespace Vantrel.Runtime;

/// <summary>Lets the eyes of a face close for a moment now and then, as long as it looks calm.</summary>
public sealed class Blink : Component
{
    private const float Closed = 0.12f;
    private const float BlinkCell = 1f / FaceSheet.Columns;
    private static readonly int sCell = ShaderValues.Id("_FacialTexture_ST");

    private Renderer? mFace;
    private float mNext;

    protected override void Start()
    {
        mFace = Object.GetInChildren<SkinnedMeshRenderer>();
        mNext = App.Clock.Time + App.Random.Float(0.5f, 4);
    }

    protected override void LateUpdate()
    {
        if (mFace == null || App.Clock.Time < mNext) return;
        var cell = mFace.Properties.TryGet(sCell, out Vector4 shown) ? shown : new Vector4(1f / FaceSheet.Columns, 1f / FaceSheet.Rows, 0, 0);
        if (cell is { Z: BlinkCell, W: 0 })
        {
            mFace.Properties.Set(sCell, cell with { Z = 0 });
            mNext = App.Clock.Time + App.Random.Float(1.5f, 5);
            return;
        }
        // Any other expression is left as it is.
        if (cell is { Z: 0, W: 0 }) mFace.Properties.Set(sCell, cell with { Z = BlinkCell });
        mNext = App.Clock.Time + Closed;
    }
}
