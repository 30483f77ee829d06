using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>Takes a time, which no tap shortens.</summary>
public class AdvCommand_Wait(float seconds) : AdvCommand
{
    private readonly float mTimeSec = Duration(seconds);
    private float mBeginTime;
    private float mProgress;

    public override bool IsFinished => mProgress >= 1;

    public override void OnBegin() => mBeginTime = App.Clock.Time;

    public override void Update()
    {
        if (!IsFinished)
        {
            mProgress = mTimeSec == 0 ? 1 : Math.Min((App.Clock.Time - mBeginTime) / mTimeSec, 1);
            Show(mProgress);
        }
    }

    public override void GotoTurnEnd()
    {
        mProgress = 1;
        Show(mProgress);
    }

    protected virtual void Show(float progress) { }
}

/// <summary>Pans over the background. Its curves go from 0 at the left or upper edge of the picture to 1 at the other.</summary>
public sealed class AdvCommand_ScrollToBackground(AdvCommandData_ScrollToBackground data) : AdvCommand_Wait(data.MoveTime)
{
    private readonly Curve mCurveX = AnimationCurveConverter.BinaryToAnimationCurve(data.CurveDataX);
    private readonly Curve mCurveY = AnimationCurveConverter.BinaryToAnimationCurve(data.CurveDataY);

    protected override void Show(float progress)
    {
        var room = Scenery.PictureSize - GameConfig.BASE_SCREEN_RESOLUSION;
        Scenery.SetPosition(room * new Vector2(0.5f - mCurveX.Evaluate(progress), 0.5f - mCurveY.Evaluate(progress)));
    }
}
