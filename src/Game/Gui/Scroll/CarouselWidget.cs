/*
 * Arranges items in pages of fixed slots and turns whole pages instead of scrolling freely. An
 * item's number gives its page and slot, and the current page gives the one position where the
 * list may rest. A flick, the wheel, a dot or GotoItem only changes CurrentPageIndex; the setter
 * wakes the update, which springs the list towards that page. Dots are added and removed as the
 * item count changes the number of pages.
 */
using Vantrel.Media;

namespace Vantrel.Gui;

/// <summary>A list in pages, each with the slots of its clip. A flick, the wheel or a dot turns to another.</summary>
public abstract class CarouselWidget : ScrollWidget
{
    /// <summary>Tells the old and the new page.</summary>
    public Action<int, int>? OnPageChangedCallback;

    private readonly List<PagingButtonWidget> mPagingList = [];
    private List<FrameImage> mPositionList = [];
    private Vector2 mPagingPosition;
    /// <summary>
    /// From the view's corner to the origin of the slots' parent. PlaceInView adds the corner
    /// again, so it is taken off here.
    /// </summary>
    private Vector2 mParentPositionOffset;
    private int mCurrentPageIndex;
    private float mNotches;

    public List<FrameImage> PositionList => mPositionList;
    /// <summary>
    /// An override may not exceed the number of slots, as the remainder of a division by it picks
    /// the slot.
    /// </summary>
    public virtual int ItemCountPerPage => mPositionList.Count;
    /// <summary>
    /// An empty list still has one page. With 8 slots, 8 items give 7 / 8 + 1 = 1 page and 9 items
    /// give 8 / 8 + 1 = 2.
    /// </summary>
    public int PageCount => Math.Max(ItemCount - 1, 0) / ItemCountPerPage + 1;

    public int CurrentPageIndex
    {
        get => mCurrentPageIndex;
        set
        {
            int old = mCurrentPageIndex;
            // PageCount is at least 1, so the range is valid even without items, and steps beyond
            // the first or last page change nothing.
            mCurrentPageIndex = Math.Clamp(value, 0, PageCount - 1);
            if (mCurrentPageIndex != old)
                OnPageChanged(old, mCurrentPageIndex);
        }
    }

    protected virtual float FlickThreshold => 0.1f * (ItemList.First?.Value.Size_ScrollDirection ?? 0);
    protected virtual float PagingSpaceSize => 30;

    /// <summary>The symbol of one dot; without it there are none.</summary>
    protected virtual string? PagingButtonWidgetPath => null;

    public override void GotoItem(Item item)
    {
        // The page must be set first: the base jumps to the clamped position, which here is that
        // of the current page. In the other order it would land on the old page and then glide.
        CurrentPageIndex = ((CarouselItem)item).Index / ItemCountPerPage;
        base.GotoItem(item);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        IsHorizontalScroll = true;
        var slots = Bind<FrameImage>("mcPositionAll");
        mParentPositionOffset = slots.Position - new Vector2(View.X, View.Y);
        mPositionList = slots.LoadWidgetListByName<FrameImage>("mcPosition");
        // Needs the slots loaded above, because PageCount divides by their number.
        OnItemCountChanged();
    }

    protected override void InitializeChildrenWidget() =>
        mPagingPosition = GetChildObjectByName("mcPagingPosition")?.Position ?? default;

    protected virtual void OnPageChanged(int oldPageIndex, int newPageIndex)
    {
        // A list at rest gets no ticks, so without this the new page would not come into view.
        RegisterUpdateItemWidget();
        UpdatePagingEnabled();
        Multicast.Raise(OnPageChangedCallback, oldPageIndex, newPageIndex);
    }

    protected virtual void UpdatePagingWidget()
    {
        UpdatePagingEnabled();
        // Centres the row on mPagingPosition. Three dots 30 apart lie at -30, 0 and 30, two at -15
        // and 15; the division by 2f keeps the half.
        foreach (var dot in mPagingList)
            dot.Position = mPagingPosition + new Vector2((dot.PageIndex - (mPagingList.Count - 1) / 2f) * PagingSpaceSize, 0);
    }

    protected virtual void UpdatePagingEnabled()
    {
        foreach (var dot in mPagingList)
        {
            dot.MouseEnabled = dot.PageIndex != mCurrentPageIndex;
            dot.CurrentFrame = dot.MouseEnabled ? 0 : 1;
        }
    }

    /// <summary>
    /// The item count at creation becomes the number and stays fixed, so items have to be made in
    /// the order in which they are listed.
    /// </summary>
    protected override Item CreateItem(int itemType) => new CarouselItem { ItemType = itemType, Index = ItemCount };

    protected override void OnItemCountChanged()
    {
        base.OnItemCountChanged();
        if (PagingButtonWidgetPath is not { } path || mPagingList.Count == PageCount)
            return;
        while (mPagingList.Count < PageCount)
            AddPagingButton(path);
        // The range is a new list, so the dots can be removed while it is walked. Surplus dots
        // come off the end, which keeps each remaining PageIndex equal to its place in
        // mPagingList.
        foreach (var surplus in mPagingList[PageCount..])
            RemoveChild(surplus, true);
        mPagingList.RemoveRange(PageCount, mPagingList.Count - PageCount);
        UpdatePagingWidget();
    }

    protected override void SetItemPositionBasedOnPrevious(Item item, Item? previous)
    {
        // The previous item plays no part. With 6 slots, item 14 gets page 2 and slot 2, so it
        // starts two view lengths beyond the position of the third slot.
        var (page, slot) = Math.DivRem(((CarouselItem)item).Index, ItemCountPerPage);
        var place = mPositionList[slot].Position + mParentPositionOffset;
        item.StartPosition_ScrollDirection = place.X + page * ViewLength;
        item.StartPosition_ScrollNormalDirection = place.Y;
    }

    // The page is checked only now, so that a carousel that is emptied and filled again stays on its page.
    protected override void UpdateItemWidget()
    {
        if (ItemCount > 0)
            CurrentPageIndex = mCurrentPageIndex;
        base.UpdateItemWidget();
    }

    protected override void UpdateItemWidgetEnable() => EnableAllItems();

    /// <summary>
    /// Places come from the slots, so an item that grows pushes no other aside.
    /// </summary>
    protected override void OnItemResized(LinkedListNode<Item> node, float growth) { }

    protected override void UpdateItemPositionOnScroll(Item item) => item.ReferenceItemWidget?.Position = PlaceInView(item);

    /// <summary>
    /// The spring pulls towards this value. From page 0 to 1 in a view of 400, the distance of 400
    /// is first cut to 200, and the rest shrinks frame by frame.
    /// </summary>
    protected override float ClampScrollPosition_ScrollDirection_Hard() => mCurrentPageIndex * ViewLength;

    protected override void OnMouseMove(Vector2 way) { }

    protected override void OnFlick(Vector2 start, Vector2 end)
    {
        // A pointer that goes from 300 to 200 gives a sign of +1, the next page, if 100 is above
        // the threshold.
        if (ItemCount > 0 && MathF.Abs(end.X - start.X) > FlickThreshold)
            CurrentPageIndex += MathF.Sign(start.X - end.X);
    }

    // A touch pad turns by small parts of a notch.
    protected override void OnWheel(float notches)
    {
        // Parts add up until they reach a whole notch: 0.4 three times makes 1.2 and turns one
        // page. The rest is dropped, and a large turn at once also moves one page only. Positive
        // notches lead to earlier pages.
        mNotches += notches;
        if (MathF.Abs(mNotches) < 1)
            return;
        CurrentPageIndex -= MathF.Sign(mNotches);
        mNotches = 0;
    }

    private void AddPagingButton(string path)
    {
        var dot = CreateWidget<PagingButtonWidget>(path);
        dot.PageIndex = mPagingList.Count;
        dot.OnMouseClickCallback += OnPagingClicked;
        dot.SetSoundEffect(SystemSound.Choose);
        AddChild(dot);
        mPagingList.Add(dot);
    }

    private void OnPagingClicked(Widget widget) => CurrentPageIndex = ((PagingButtonWidget)widget).PageIndex;

    /// <summary>An item that knows its number, from which its page and slot follow.</summary>
    public class CarouselItem : Item
    {
        public int Index { get; init; }
    }

    /// <summary>The dot of one page.</summary>
    public class PagingButtonWidget : ButtonWidget
    {
        public int PageIndex { get; set; }
    }
}
