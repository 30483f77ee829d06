/*
 * Shows part of a clip by setting its ClipRect somewhere between a thin strip and the full bounds.
 * SetProgressMode chooses the strip, Percentage how far the rectangle has grown from it, and
 * FlushClipRect applies both while the bar is active. An inactive bar follows its EInactiveMode
 * instead.
 */
namespace Vantrel.Gui;

/// <summary>Shows a share of its clip: the rest is cut off on one side.</summary>
public class ProgressBar_ClipRect : FrameImage
{
    private const float Strip = 0.001f;

    /// <summary>Called while the old share still stands.</summary>
    public Action<ProgressBar_ClipRect>? OnPecentageChanged;

    private Area mBeginRect;
    private EInactiveMode mInactiveMode;
    private float mPercentage;
    private bool mIsActive;

    public ProgressBar_ClipRect() { }

    public ProgressBar_ClipRect(string path)
        : base(path) { }

    public enum EProgressMode
    {
        BottomToTop,
        TopToBottom,
        LeftToRight,
        RightToLeft,
        Number,
    }

    /// <summary>What an inactive bar shows.</summary>
    public enum EInactiveMode
    {
        ChangeBackground,
        FullPercentage,
        ZeroPercentage,
        Number,
    }

    public Area mEndRect => BoundsRect;

    public float Percentage
    {
        get => mPercentage;
        set
        {
            Multicast.Raise(OnPecentageChanged, this);
            // Kept from 0 to 1, so that Between does not go past either rectangle.
            mPercentage = Math.Clamp(value, 0, 1);
            FlushClipRect();
        }
    }

    public bool IsActive
    {
        get => mIsActive;
        set
        {
            mIsActive = value;
            FlushClipRect();
        }
    }

    /// <summary>
    /// Takes the strip from the bounds as they are at this call and does not redraw; the new mode
    /// shows at the next change of Percentage or IsActive.
    /// </summary>
    public void SetProgressMode(EProgressMode mode)
    {
        var all = mEndRect;
        // The strip lies on the edge that stays in place. For TopToBottom with Y 0 and height 200,
        // a share of 0.5 gives Y and height of about 100, so the bottom edge remains at 200. The
        // default case begins with the full area, so the share changes nothing.
        mBeginRect = mode switch
        {
            EProgressMode.BottomToTop => all with { Height = Strip },
            EProgressMode.TopToBottom => all with { Y = all.Bottom - Strip, Height = Strip },
            EProgressMode.LeftToRight => all with { Width = Strip },
            EProgressMode.RightToLeft => all with { X = all.Right - Strip, Width = Strip },
            _ => all,
        };
    }

    public void SetInactiveMode(EInactiveMode mode) => mInactiveMode = mode;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // The strip must be set before FlushClipRect reads it.
        SetProgressMode(EProgressMode.BottomToTop);
        mInactiveMode = EInactiveMode.ZeroPercentage;
        mIsActive = true;
        FlushClipRect();
    }

    /// <summary>
    /// An inactive bar in one of the other two modes keeps the ClipRect that it had.
    /// </summary>
    private void FlushClipRect()
    {
        if (mIsActive)
            ClipRect = Between(mBeginRect, mEndRect, mPercentage);
        else if (mInactiveMode == EInactiveMode.FullPercentage)
            ClipRect = mEndRect;
        else if (mInactiveMode == EInactiveMode.ZeroPercentage)
            ClipRect = default(Area);
    }

    private static Area Between(Area a, Area b, float t) =>
        new(
            Scalars.Lerp(a.X, b.X, t),
            Scalars.Lerp(a.Y, b.Y, t),
            Scalars.Lerp(a.Width, b.Width, t),
            Scalars.Lerp(a.Height, b.Height, t)
        );
}
