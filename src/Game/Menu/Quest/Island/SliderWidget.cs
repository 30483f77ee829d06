using Vantrel.Gui;

namespace Menu;

/// <summary>Something wider than the screen that follows the finger and glides on after a flick.</summary>
public class SliderWidget : EmptyWidget
{
    /// <summary>What a glide loses with each frame, however long that takes.</summary>
    private const float FlickSpeedReduceSpeed = 10;
    private const float TapSlack = 16;

    private Vector2 mCurrentPosition;
    private Vector2 mFlickSpeed;
    private float mDragged;

    public SliderWidget()
    {
        MouseEnabled = true;
        OnMouseDownCallback += Press;
    }

    public Vector2 scrollMin { get; set; } = new(-640, -1136);
    public Vector2 scrollMax { get; set; }

    /// <summary>What lies on the slider travels with the finger, so that a drag ends on it just like a tap.</summary>
    public bool WasDragged => mDragged > TapSlack;

    private static TimerManager? Timers => ServiceLocator.Get<TimerManager>();

    /// <summary>As much of a movement as stays within the range. Where the range is upside down, its minimum holds.</summary>
    public Vector2 CalculateBorder(Vector2 movement) =>
        Vector2.Max(Vector2.Min(Position + movement, scrollMax), scrollMin) - Position;

    public void OnFlick(Vector3 start, Vector3 end)
    {
        ResetFlick();
        mFlickSpeed = new Vector2(start.X - end.X, end.Y - start.Y);
        Timers?.RegisterUpdate(Glide, EUpdateFrequency.Frequency_1);
    }

    public void ResetFlick()
    {
        Timers?.UnregisterUpdate(Glide);
        mFlickSpeed = Vector2.Zero;
    }

    protected override void OnDestroy()
    {
        ResetFlick();
        if (ServiceLocator.Get<InputManager>() is { } input)
            Release(input);
    }

    private void Press(Widget widget)
    {
        Release(Input);
        Input.OnMouseUpAnyCallback += Release;
        Input.OnMouseMoveAnyCallback += Drag;
        Input._FlickManager.OnFlickIgnoreStartPositionCallback += OnFlick;
        mCurrentPosition = MousePosition;
        mDragged = 0;
        ResetFlick();
    }

    private void Drag(InputManager input)
    {
        var movement = MousePosition - mCurrentPosition;
        mDragged += movement.Length();
        Position += CalculateBorder(movement);
        mCurrentPosition = MousePosition;
    }

    private void Release(InputManager input)
    {
        input.OnMouseUpAnyCallback -= Release;
        input.OnMouseMoveAnyCallback -= Drag;
        input._FlickManager.OnFlickIgnoreStartPositionCallback -= OnFlick;
    }

    private void Glide()
    {
        Position += CalculateBorder(-mFlickSpeed * App.Clock.Delta);
        mFlickSpeed -= Vector2.Clamp(mFlickSpeed, new Vector2(-FlickSpeedReduceSpeed), new Vector2(FlickSpeedReduceSpeed));
        if (mFlickSpeed == Vector2.Zero)
            ResetFlick();
    }
}
