/*
 * Slides through a looped strip of pictures, on request or when a countdown ends. SetImages fills
 * the strip and sets the page, and ResetAutoFlick registers the DelayedAction with the timers and
 * starts its count. Flick restarts that count, leaves a copy at an end if it stands on one, and
 * sets page and speed; UpdateFlick then snaps to the page once it is reached.
 */
using Vantrel.Gui;

namespace Vantrel.Download;

/// <summary>
/// An endless strip of pictures that turns by itself every four seconds. Its first and last pictures stand at both ends.
/// </summary>
public class TipsScrollWidget : ScrollWidget
{
    /// <summary>In steps of ten frames.</summary>
    private const int PageDelay = 12;
    private const float PagesASecond = 2.4f;

    private readonly DelayedAction mAutoFlicker;
    private int mPage;

    public TipsScrollWidget()
    {
        IsHorizontalScroll = true;
        MouseEnabled = false;
        MouseChildrenEnabled = false;
        mAutoFlicker = new DelayedAction(FlickToNext);
    }

    private static TimerManager Timers => ServiceLocator.Require<TimerManager>();
    private float mItemWidth => ViewLength;

    public void SetImages(IReadOnlyList<string> pathList)
    {
        ClearItem();
        if (pathList.Count == 0)
            return;
        // Pictures A, B, C become C, A, B, C, A, so a turn past either end has a picture to slide
        // to.
        foreach (string path in pathList.Prepend(pathList[^1]).Append(pathList[0]))
            AddItem(path, 0);
        mPage = 1;
        GotoPosition(mPage * mItemWidth);
    }

    public void FlickToNext() => Flick(1);

    public void FlickToPrev() => Flick(-1);

    public void ResetAutoFlick()
    {
        // Unregistering first keeps repeated calls from piling up registrations, which would make
        // the count run faster.
        Timers.UnregisterLateUpdate(mAutoFlicker.Update);
        Timers.RegisterLateUpdate(mAutoFlicker.Update, EUpdateFrequency.Frequency_10);
        mAutoFlicker.Reset(PageDelay);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Timers.UnregisterLateUpdate(mAutoFlicker.Update);
    }

    protected override Widget OnCreateItemWidget(int itemType) =>
        new EmptyWidget { FixedLocalBoundsRect = View with { X = -View.Width / 2, Y = -View.Height / 2 } };

    protected override bool OnDrawItem(object reference, Widget widget)
    {
        widget.RemoveAllChildren(true);
        if (ResourceManager.Instance.LoadSimpleObject<Sprite>((string)reference) is { } picture)
            widget.AddChild(new SpriteWidget(picture, true));
        return true;
    }

    protected override void OnDestroyItemWidget(int itemType, Widget widget) { }

    protected override void UpdateFlick()
    {
        base.UpdateFlick();
        // The product is negative while the page still lies ahead, in either direction. With width
        // 100 and page 2, moving forward, position 190 gives -10 times a positive speed and goes
        // on; 205 gives 5 times it and snaps to 200.
        if ((ScrollPosition_ScrollDirection - mPage * mItemWidth) * FlickSpeed >= 0)
            GotoPosition(mPage * mItemWidth);
    }

    private void Flick(int way)
    {
        if (ItemCount == 0)
            return;
        ResetAutoFlick();
        LoopPosition();
        mPage += way;
        FlickSpeed = way * PagesASecond * mItemWidth;
    }

    // From a copy at an end to the same picture within the strip, which nobody sees.
    private void LoopPosition()
    {
        int pictures = ItemCount - 2;
        // With 4 pictures, page 5 becomes (5 - 1 + 4) % 4 + 1 = 1, page 0 becomes 4, and 1 to 4
        // stay. Adding the count keeps the remainder from being negative.
        mPage = (mPage - 1 + pictures) % pictures + 1;
        GotoPosition(mPage * mItemWidth);
    }
}

/// <summary>Runs an action once, after it has been updated a number of times.</summary>
public sealed class DelayedAction(Action mAction)
{
    private int mDelayCount;

    public void Reset(int delayCount) => mDelayCount = delayCount;

    public void Update()
    {
        // The count is 0 before the action runs, so the action may call Reset itself, as a flick
        // does.
        if (mDelayCount > 0 && --mDelayCount == 0)
            mAction();
    }
}
