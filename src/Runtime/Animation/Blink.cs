namespace Vantrel.Runtime;

/// <summary>Lets the eyes of a face close for a moment now and then, as long as it looks calm.</summary>
public sealed class Blink : Component
{
    private const float SecondsClosed = 0.12f;

    private static readonly Vector4 sCalm = FaceSheet.Cell(0), sClosed = FaceSheet.Cell(1);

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
        var shown = mFace.Properties.TryGet(FaceSheet.ShownCell, out Vector4 cell) ? cell : sCalm;
        if (shown == sClosed)
        {
            mFace.Properties.Set(FaceSheet.ShownCell, sCalm);
            mNext = App.Clock.Time + App.Random.Float(1.5f, 5);
            return;
        }
        // Any other expression is left as it is.
        if (shown == sCalm) mFace.Properties.Set(FaceSheet.ShownCell, sClosed);
        mNext = App.Clock.Time + SecondsClosed;
    }
}
