namespace Vantrel.Gui;

public abstract partial class ScrollWidget
{
    private const float SpringRate = 7;
    private const float RestDistance = 1;

    /// <summary>The list was pulled beyond its head; told once each time.</summary>
    public Action<ScrollWidget>? OnScrollClampedFirst;
    public Action<ScrollWidget>? OnScrollClampedLast;

    private float mScrollPosition_ScrollDirection;
    private bool mIsUpdateItemWidgetRegisted;
    private bool mIsTriggeredOnScrollClampedFirst;
    private bool mIsTriggeredOnScrollClampedLast;

    /// <summary>How far the list has been scrolled.</summary>
    public float ScrollPosition_ScrollDirection
    {
        get => mScrollPosition_ScrollDirection;
        set
        {
            mScrollPosition_ScrollDirection = value;
            RegisterUpdateItemWidget();
        }
    }

    /// <summary>A list at rest takes no part in the frames; false also stops one that moves, until it is moved again.</summary>
    public bool EnableScrollUpdate
    {
        get => mIsUpdateItemWidgetRegisted;
        set
        {
            if (value)
                RegisterUpdateItemWidget();
            else
                UnregisterUpdateItemWidget();
        }
    }

    // Lists move while a battle is paused, too.
    private static float FrameSeconds => App.Clock.UnscaledDelta;

    public void GotoHeadPosition() => GotoPosition(float.MinValue);

    public void GotoFinalPosition() => GotoPosition(float.MaxValue);

    public virtual void GotoItem(Item item) => GotoPosition(item.StartPosition_ScrollDirection);

    /// <summary>Moves no further than it takes to see the whole of an item.</summary>
    public void BringIntoView(Item item) =>
        GotoPosition(
            MathF.Min(
                MathF.Max(mScrollPosition_ScrollDirection, item.EndPosition_ScrollDirection - ViewLength),
                item.StartPosition_ScrollDirection
            )
        );

    /// <summary>Jumps as near to a position as the ends allow.</summary>
    public void GotoPosition(float position)
    {
        StopGliding();
        if (ItemCount > 0)
            MoveWithinEnds(position);
        RegisterUpdateItemWidget();
    }

    public void ClearTriggeredOnScrollClamped()
    {
        mIsTriggeredOnScrollClampedFirst = false;
        mIsTriggeredOnScrollClampedLast = false;
    }

    /// <summary>Where a list with items would come to rest from its present position.</summary>
    protected virtual float ClampScrollPosition_ScrollDirection_Hard()
    {
        if (mItemList is not { First.Value: { } first, Last.Value: { } last })
            return mScrollPosition_ScrollDirection;
        float final = last.EndPosition_ScrollDirection - ViewLength;
        return MathF.Max(MathF.Min(mScrollPosition_ScrollDirection, final), first.StartPosition_ScrollDirection);
    }

    protected virtual void UpdateItemWidget()
    {
        if (ItemCount > 0)
            UpdateScrollPosition();
        if (ItemCount > 0)
            UpdateItemWidgetEnable(); // whoever heard of an end may have emptied the list
        IsScrollable =
            mItemList is { First.Value: { } first, Last.Value: { } last }
            && last.EndPosition_ScrollDirection - first.StartPosition_ScrollDirection > ViewLength;
        if (ItemCount == 0)
            StopGliding();
        if (!mIsMouseDown && !IsGliding && HasArrived())
            UnregisterUpdateItemWidget();
        else
            RegisterUpdateItemWidget();
        Multicast.Raise(OnUpdateCallback, this);
    }

    // Permanent, as some lists are filled before their scene begins and others outlive it. Each comes to rest by itself.
    protected void RegisterUpdateItemWidget()
    {
        if (mIsUpdateItemWidgetRegisted)
            return;
        mIsUpdateItemWidgetRegisted = true;
        ServiceLocator.Require<TimerManager>().RegisterPermanentUpdate(Tick, EUpdateFrequency.Frequency_1);
    }

    private void UnregisterUpdateItemWidget()
    {
        if (!mIsUpdateItemWidgetRegisted)
            return;
        mIsUpdateItemWidgetRegisted = false;
        ServiceLocator.Require<TimerManager>().UnregisterPermananetUpdate(Tick);
        OnUnregistUpdateItemWidget();
    }

    private bool HasArrived() => ItemCount == 0 || ClampScrollPosition_ScrollDirection_Hard() == mScrollPosition_ScrollDirection;

    private void Tick()
    {
        if (mIsMouseDown)
            FollowPointer();
        if (FlickSpeed != 0)
            UpdateFlick();
        if (mWheelWay != 0)
            UpdateWheel();
        if (mIsMouseDown || IsGliding)
            ShowAtOnce();
        UpdateItemWidget();
    }

    // Beyond its ends the list gives way by half a view at most, and springs back when it is let go.
    private void UpdateScrollPosition()
    {
        float target = ClampScrollPosition_ScrollDirection_Hard();
        if (MathF.Abs(target - mScrollPosition_ScrollDirection) < RestDistance)
        {
            mScrollPosition_ScrollDirection = target;
            ClearTriggeredOnScrollClamped();
            return;
        }
        float beyond = Math.Clamp(mScrollPosition_ScrollDirection - target, -ViewLength / 2, ViewLength / 2);
        float kept = mIsMouseDown ? 1 : MathF.Max(0, 1 - FrameSeconds * SpringRate);
        mScrollPosition_ScrollDirection = target + beyond * kept;
        ReachEnd(isHead: beyond < 0);
    }

    private void ReachEnd(bool isHead)
    {
        StopGliding();
        ref bool isTold = ref isHead ? ref mIsTriggeredOnScrollClampedFirst : ref mIsTriggeredOnScrollClampedLast;
        if (isTold)
            return;
        isTold = true;
        Multicast.Raise(isHead ? OnScrollClampedFirst : OnScrollClampedLast, this);
    }

    /// <summary>False where an end was in the way.</summary>
    private bool MoveWithinEnds(float position)
    {
        mScrollPosition_ScrollDirection = position;
        mScrollPosition_ScrollDirection = ClampScrollPosition_ScrollDirection_Hard();
        return mScrollPosition_ScrollDirection == position;
    }
}
