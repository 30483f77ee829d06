using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

// All ways are in the list's own units, so that it scrolls alike in every window.
public abstract partial class ScrollWidget
{
    private const float DragDistance = 8;
    private const float MFlickSpeedScale = 2;
    private const float MFlickSpeedReduceSpeed = 20;
    private const float MFlickSpeedLowerLimit = 40;
    private const int StrokeFrames = 20;
    private const int FramesToStandStill = 3;
    private const float WheelStep = 120;
    private const float WheelShareOfAFrame = 0.45f;

    /// <summary>Where the pointer was in the last frames of the press.</summary>
    private readonly RingBuffer<Vector2> mStroke = new(StrokeFrames);
    private bool mIsMouseDown;
    private bool mIsDragging;
    private Vector2 mLastMousePosition;
    private float mLastDeltaPosition_ScrollDirection;
    private int mStillFrames;
    private float mWheelWay;

    public float FlickSpeed { get; protected set; }

    private bool IsGliding => FlickSpeed != 0 || mWheelWay != 0;

    /// <summary>The pointer has dragged a way since the last frame.</summary>
    protected virtual void OnMouseMove(Vector2 way) => mScrollPosition_ScrollDirection -= GetPosition_ScrollDirection(way);

    /// <summary>A drag has ended with this stroke. After a slow last step the list stays where it was left.</summary>
    protected virtual void OnFlick(Vector2 start, Vector2 end)
    {
        if (MathF.Abs(mLastDeltaPosition_ScrollDirection) >= MFlickSpeedLowerLimit)
            FlickSpeed = GetPosition_ScrollDirection(start - end);
    }

    /// <param name="notches">Positive towards the head.</param>
    protected virtual void OnWheel(float notches)
    {
        ResetFlick();
        mWheelWay -= notches * WheelStep;
        RegisterUpdateItemWidget();
    }

    protected virtual void UpdateFlick()
    {
        mScrollPosition_ScrollDirection += FlickSpeed * FrameSeconds * MFlickSpeedScale;
        FlickSpeed = MathF.Max(MathF.Abs(FlickSpeed) - MFlickSpeedReduceSpeed, 0) * MathF.Sign(FlickSpeed);
    }

    protected virtual void ResetFlick() => FlickSpeed = 0;

    private void StopGliding()
    {
        ResetFlick();
        mWheelWay = 0;
    }

    private void OnMouseDown(Widget widget)
    {
        ShowTouched();
        ShowAtOnce();
        if (!IsScrollable || mDisplayObject.Stage is not { } stage)
            return;
        if (FlickSpeed != 0)
            TakePress(stage); // it is meant to stop the list, not for the row that happened to pass
        StopGliding();
        mIsMouseDown = true;
        mIsDragging = false;
        mLastDeltaPosition_ScrollDirection = 0;
        mLastMousePosition = mDisplayObject.GlobalToLocal(stage.PointerChangedAt);
        mStroke.Clear();
        mStroke.AddLast(mLastMousePosition);
        RegisterUpdateItemWidget();
    }

    /// <summary>A row must not look like somebody else under a finger. Those beside it may, until they are painted.</summary>
    private void ShowTouched()
    {
        var touched = mDisplayObject.Stage?.Pressed;
        while (touched != null && touched.Parent != Clip)
            touched = touched.Parent;
        if (touched is DisplayContainer row)
            row.AwaitsNothing = Clip.ChangesAtOnce;
    }

    /// <summary>Under a finger, neither the list nor what it lies in may stand still.</summary>
    private void ShowAtOnce()
    {
        for (DisplayContainer? held = Clip; held != null; held = held.Parent)
            held.ChangesAtOnce = false;
    }

    // This runs before the clips hear of a release, so even a stroke within one frame is no click.
    private void FollowPointer()
    {
        if (mDisplayObject.Stage is not { } stage)
        {
            mIsMouseDown = false;
            return;
        }
        mIsMouseDown = App.Input.Pointer.IsHeld;
        var position = mDisplayObject.GlobalToLocal(mIsMouseDown ? stage.PointerPosition : stage.PointerChangedAt);
        mStroke.AddLast(position);
        if (!mIsDragging && Vector2.Distance(position, mLastMousePosition) > DragDistance)
        {
            mIsDragging = true;
            TakePress(stage);
        }
        if (!mIsDragging)
            return;
        DragTo(position);
        if (!mIsMouseDown)
            OnFlick(mStroke[0], position);
    }

    private void DragTo(Vector2 position)
    {
        var way = position - mLastMousePosition;
        mLastMousePosition = position;
        // A hand stops a moment before it lets the button go, and that is still a flick.
        bool isStill = way.Length() <= DragDistance;
        mStillFrames = isStill ? mStillFrames + 1 : 0;
        if (!isStill || mStillFrames > FramesToStandStill)
            mLastDeltaPosition_ScrollDirection = GetPosition_ScrollDirection(way);
        OnMouseMove(way);
    }

    private static void TakePress(Stage stage)
    {
        stage.CancelPress();
        Input._LongTouchManager.Reset();
    }

    // Of lists that lie in one another the innermost turns.
    private void OnWheelEvent(DisplayObject clip)
    {
        if (mIsMouseDown || clip.Stage is not { } stage)
            return;
        var under = stage.ObjectAt(stage.PointerPosition);
        while (under is { UserData: not ScrollWidget { IsScrollable: true } })
            under = under.Parent;
        if (under == clip)
            OnWheel(App.Input.Scroll);
    }

    private void UpdateWheel()
    {
        float step = MathF.Abs(mWheelWay) < RestDistance ? mWheelWay : mWheelWay * WheelShareOfAFrame;
        mWheelWay -= step;
        if (ItemCount > 0 && !MoveWithinEnds(mScrollPosition_ScrollDirection + step))
            ReachEnd(isHead: step < 0);
    }
}
