namespace Vantrel.Runtime;

/// <summary>Lets the eyes of a face close for a moment now and then, as long as it looks calm.</summary>
public sealed class Blink : Component
{
    private const float SecondsClosed = 0.12f;

    private float mNext;
    private bool mHasClosed;

    protected override void Start() => mNext = App.Clock.Time + App.Random.Float(0.5f, 4);

    protected override void Update()
    {
        if (App.Clock.Time < mNext)
            return;
        mHasClosed = !mHasClosed;
        mNext = App.Clock.Time + (mHasClosed ? SecondsClosed : App.Random.Float(1.5f, 5));
        if (Get<IFace>() is { } face)
            face.IsBlinking = mHasClosed;
    }
}
