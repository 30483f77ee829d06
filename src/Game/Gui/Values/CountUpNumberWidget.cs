/*
 * Animates a number towards its target by redrawing it on a timer. SetNumber notes the start and
 * the target and registers UpdateValue, which shows one step per call and unregisters itself at
 * the last. Each step is kept in mNowValue, so a new target during a roll continues from the
 * number on screen.
 */
namespace Vantrel.Gui;

/// <summary>Rolls from the number that it shows to a new one.</summary>
public class CountUpNumberWidget : NumberWidget
{
    public const int DefaultCountUpFrame = 30;

    private int mCountUpFrame = DefaultCountUpFrame;
    private int mToValue;
    private int mFromValue;
    private int mNowValue;
    private int mFrame;
    private bool mIsPadZero;
    private bool mInitialPos;

    public CountUpNumberWidget() { }

    public CountUpNumberWidget(string path)
        : base(path) { }

    /// <summary>How many frames a roll takes.</summary>
    public int CountUpFrame
    {
        get => mCountUpFrame;
        // At least 1, because UpdateValue divides by it.
        set => mCountUpFrame = Math.Max(value, 1);
    }

    private static TimerManager Timer => ServiceLocator.Require<TimerManager>();

    public override void SetNumber(int damage, bool isPadZero = false, bool initialPos = false)
    {
        mFromValue = mNowValue;
        mToValue = damage;
        mFrame = 0;
        mIsPadZero = isPadZero;
        mInitialPos = initialPos;
        Timer.UnregisterPermananetUpdate(UpdateValue);
        if (damage == mNowValue)
            return;
        Timer.RegisterPermanentUpdate(UpdateValue, EUpdateFrequency.Frequency_1);
        UpdateValue();
    }

    /// <summary>Shows a value at once.</summary>
    public void SetCurrentNumber(int value, bool isPadZero = false, bool initialPos = false)
    {
        Timer.UnregisterPermananetUpdate(UpdateValue);
        mIsPadZero = isPadZero;
        mInitialPos = initialPos;
        Show(value);
    }

    protected override void OnDestroy() => Timer.UnregisterPermananetUpdate(UpdateValue);

    private void UpdateValue()
    {
        mFrame++;
        // The limit matters if CountUpFrame is lowered during a roll and mFrame is already past
        // it.
        double share = Math.Min(1, (double)mFrame / mCountUpFrame);
        // From 0 to 100 in 30 frames, frame 1 shows 3, frame 15 shows 50 and frame 30 exactly 100.
        // Subtracting as double keeps distant values from overflowing int.
        Show((int)(mFromValue + ((double)mToValue - mFromValue) * share));
        if (mFrame >= mCountUpFrame)
            Timer.UnregisterPermananetUpdate(UpdateValue);
    }

    private void Show(int value)
    {
        mNowValue = value;
        // The base method draws; the override here would start a new roll.
        base.SetNumber(value, mIsPadZero, mInitialPos);
    }
}
