/*
 * Draws a value against its maximum as a bar, and as text or digits where the clip has them. The
 * setters of MaxValue and CurrentValue limit what they get, mark the bar dirty on a change and end
 * in FlushProgress, which redraws only when it is dirty. That sets Progress, which moves the main
 * bar and then lets ProcessBarSub bring the second bar after it. OnInitialize must have run first,
 * since it finds the clips.
 */
namespace Vantrel.Gui;

/// <summary>A gauge of a value and its maximum. A second bar can trail behind when the value falls.</summary>
public class ProgressBar : FrameImage
{
    private const int FramesPerSpeed = 10;
    private const int MostSpeed = 10;

    private FrameImage mBarMain = null!;
    private AnimationWidget? mBarSub;
    private float mProgress;
    private int mMaxValue;
    private int mRealMaxValue;
    private int mRealMinValue;
    private bool mIsProgressBarDirty;
    private int mCurrentValue;
    private TextField? mTextField;
    private NumberWidget? mCurrentValueWidget;
    private NumberWidget? mMaxValueWidget;

    public ProgressBar() { }

    public ProgressBar(string path)
        : base(path) { }

    public int MaxValue
    {
        get => mMaxValue;
        set
        {
            int maximum = Math.Max(0, value);
            mIsProgressBarDirty |= maximum != mMaxValue;
            mMaxValue = maximum;
            // The upper limit follows the maximum unless the value may pass it; int.MaxValue in
            // mRealMaxValue marks that case.
            if (!CanMaxValueOver)
                mRealMaxValue = maximum;
            // Setting the value again fits it to the new limit and redraws: 80 of 100 becomes 50
            // of 50 when the maximum drops to 50.
            CurrentValue = mCurrentValue;
        }
    }

    public int CurrentValue
    {
        get => mCurrentValue;
        set
        {
            // Math.Clamp throws if the lower limit is above the upper. That cannot happen here, as
            // the lower is 0 or int.MinValue and the upper is never negative.
            int current = Math.Clamp(value, mRealMinValue, mRealMaxValue);
            mIsProgressBarDirty |= current != mCurrentValue;
            mCurrentValue = current;
            FlushProgress();
        }
    }

    /// <summary>Lets the value pass the maximum.</summary>
    public bool CanMaxValueOver
    {
        get => mRealMaxValue == int.MaxValue;
        set => mRealMaxValue = value ? int.MaxValue : mMaxValue;
    }

    /// <summary>Lets the value fall below 0.</summary>
    public bool CanMinValueOver
    {
        get => mRealMinValue == int.MinValue;
        set => mRealMinValue = value ? int.MinValue : 0;
    }

    /// <summary>The share that the bar shows; 1 is full.</summary>
    public float Progress
    {
        get => mProgress;
        set
        {
            mProgress = value;
            mBarMain.CurrentFrame = (int)(value * 100);
            ProcessBarSub();
        }
    }

    public void Show(int value, int maximum)
    {
        // The maximum goes first because it limits the value. On a new bar, whose maximum is 0,
        // the other order would cut the value to 0.
        MaxValue = maximum;
        CurrentValue = value;
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // A clip without a bar inside is itself the bar.
        mBarMain = LoadWidgetByName<FrameImage>("mcBarMain") ?? this;
        mBarSub = LoadWidgetByName<AnimationWidget>("mcBarSub");
        if (mBarSub != null)
            mBarSub.OnAnimationFinishedCallback += OnSubBarFinish;
        mTextField = LoadWidgetByPath<TextField>("mcText/Text") ?? LoadWidgetByName<TextField>("Text");
        mCurrentValueWidget = LoadWidgetByName<NumberWidget>("mcCurrentValue");
        mMaxValueWidget = LoadWidgetByName<NumberWidget>("mcMaxValue");
        mMaxValue = 0;
        mRealMaxValue = 0;
        mRealMinValue = 0;
        mCurrentValue = 0;
        mIsProgressBarDirty = false;
    }

    private void FlushProgress()
    {
        if (!mIsProgressBarDirty)
            return;
        mIsProgressBarDirty = false;
        // A maximum of 0 shows an empty bar, which also avoids dividing by 0.
        Progress = mMaxValue == 0 ? 0 : (float)mCurrentValue / mMaxValue;
        if (mTextField != null)
            mTextField.Text = mMaxValue == 0 ? "" : $"{mCurrentValue} / {mMaxValue}";
        if (mMaxValue == 0 || mCurrentValueWidget == null || mMaxValueWidget == null)
            return;
        mCurrentValueWidget.SetNumber(mCurrentValue);
        mMaxValueWidget.SetNumber(mMaxValue);
    }

    /// <summary>Lets the second bar jump up with the first, or drain down to it, the faster the further it has to go.</summary>
    private void ProcessBarSub()
    {
        if (mBarSub == null)
            return;
        int goal = mBarMain.CurrentFrame;
        int gap = mBarSub.CurrentFrame - goal;
        if (gap <= 0)
        {
            mBarSub.CurrentFrame = goal;
            return;
        }
        // With the main bar at frame 30 and the second at 80, the gap of 50 gives speed 5. A gap
        // below 10 divides to 0 and is raised to 1.
        mBarSub.SetUpdateSpeedRate(Math.Clamp(gap / FramesPerSpeed, 1, MostSpeed));
        mBarSub.PlayAnimation(mBarSub.CurrentFrame, goal);
    }

    /// <summary>
    /// Measures the gap again after a drain: if none is left, the second bar just stays on the
    /// goal; otherwise another drain starts.
    /// </summary>
    private void OnSubBarFinish(AnimationWidget bar) => ProcessBarSub();
}
