/*
 * Shows a laid-out page in a clipped area and moves it. Fade makes it visible, before which
 * Arrange does nothing, and sets the step that Update adds to the alpha in each frame; once faded
 * out, the widget leaves and is destroyed, and its page is disposed of with it. Until then Update
 * lets Follow turn finger or wheel into a speed for Scroll.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>A page on the screen: it fades, scrolls with the finger or the wheel, and stops every touch at its edge.</summary>
internal sealed class WebPageWidget : FrameImage
{
    private const float BarelyVisible = 0.01f;
    private const float WheelStep = 90;
    private const float Friction = 0.92f;

    /// <summary>A finger that has moved further than this means no click.</summary>
    private const float ClickReach = 12;

    private readonly WebPage mPage;
    private readonly CustomMovieClip mContent = new(false);
    private float mHeight;
    private float mFadeStep;
    private float mPointer;
    private float mSpeed;
    /// <summary>
    /// The way since the press, summed in both directions: 10 down and 10 up make 20, which is no
    /// click.
    /// </summary>
    private float mMoved;
    private bool mIsHeld;

    public WebPageWidget(WebPage page, Area area)
        : base("WebPage.swf:mcPage")
    {
        mPage = page;
        Area = area;
        Position = new Vector2(area.X, area.Y);
        ClipRect = new Area(0, 0, area.Width, area.Height);
        MouseEnabled = true;
        IsVisible = false;
        Clip.AddChild(mContent);
        mPage.Changed = Arrange;
        Clip.AddListener(ClipEvent.EnterFrame, _ => Update());
        OnMouseDownCallback += Hold;
    }

    public Area Area { get; }

    /// <summary>Lays the page out as it is now, once it is shown.</summary>
    public void Arrange()
    {
        if (!IsVisible)
            return;
        mContent.RemoveAllChildren();
        mHeight = new WebPageLayout(
            mPage,
            mContent,
            address =>
            {
                if (mMoved < ClickReach)
                    mPage.Navigate(address);
            }
        ).Build();
        // Moves by nothing, but fits the old position to the new height, which may be smaller.
        Scroll(0);
    }

    public void Fade(bool isShown, float seconds)
    {
        float step = seconds <= 0 ? 1 : 1 / (seconds * GuiManager.DefaultFps);
        mFadeStep = isShown ? step : -step;
        if (isShown && !IsVisible)
        {
            // Must precede Arrange, which returns while the widget is hidden.
            IsVisible = true;
            Clip.Alpha = BarelyVisible;
            Arrange();
        }
        Clip.MouseChildrenEnabled = isShown;
        if (!isShown && seconds <= 0)
            Leave();
    }

    protected override void OnDestroy() => mPage.Dispose();

    private void Hold(Widget widget)
    {
        mIsHeld = true;
        mPointer = MousePosition.Y;
        mMoved = 0;
    }

    private void Leave()
    {
        RemoveFromParent();
        DestroySelf();
    }

    private void Update()
    {
        Clip.Alpha = Math.Clamp(Clip.Alpha + mFadeStep, BarelyVisible, 1);
        if (mFadeStep < 0 && Clip.Alpha <= BarelyVisible)
            Leave();
        else
            Follow();
    }

    private void Follow()
    {
        if (mIsHeld && !App.Input.Pointer.IsHeld)
            mIsHeld = false;
        if (mIsHeld)
        {
            mSpeed = MousePosition.Y - mPointer;
            mPointer = MousePosition.Y;
            mMoved += MathF.Abs(mSpeed);
        }
        else
        {
            // A wheel step of 1 adds 90 * 0.08 = 7.2, and as 0.92 of the speed remains each frame,
            // the whole way comes close to 90.
            mSpeed = mSpeed * Friction + App.Input.Scroll * WheelStep * (1 - Friction);
        }
        if (MathF.Abs(mSpeed) > 0.1f)
            Scroll(mSpeed);
    }

    /// <summary>
    /// A page of 1000 in an area of 600 moves between -400 and 0. A shorter one stays at 0, as Min
    /// keeps the lower bound from passing the upper, on which Clamp would throw.
    /// </summary>
    private void Scroll(float way) => mContent.Y = Math.Clamp(mContent.Y + way, MathF.Min(0, Area.Height - mHeight), 0);
}
