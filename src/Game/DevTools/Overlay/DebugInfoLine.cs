namespace Vantrel.DevTools;

/// <summary>Keeps one line of the display on its object up to date.</summary>
/// <param name="isCounting">The line sums up a second of game time; otherwise it is written every frame.</param>
public abstract class DebugInfoLine(bool isCounting) : Component
{
    private int? mDisplayIndex;
    private float mTimeStart;

    private ConstantDebugInfoDisplay mDebugInfoDisplay => field ??= Object.Require<ConstantDebugInfoDisplay>();

    /// <param name="seconds">The game time since the line was last written.</param>
    protected abstract string Write(float seconds);

    protected override void Start() => TakeSlot();

    protected override void Update()
    {
        float seconds = App.Clock.Time - mTimeStart;
        if (mDisplayIndex is not { } index || isCounting && seconds <= 1)
            return;
        mDebugInfoDisplay.SetText(index, Write(seconds));
        mTimeStart = App.Clock.Time;
    }

    protected void TakeSlot()
    {
        mDisplayIndex = mDebugInfoDisplay.RegisterTextField();
        mTimeStart = App.Clock.Time;
    }

    protected void FreeSlot()
    {
        if (mDisplayIndex is { } index)
            mDebugInfoDisplay.UnregisterTextField(index);
        mDisplayIndex = null;
    }
}
