/*
 * Computes where items lie, in terms of a scroll direction and the normal across it, so that the
 * same code serves vertical and horizontal lists. Items hold positions in the content; PlaceInView
 * takes off the scroll position to get a place on screen. Changing a layout setting recomputes the
 * items from the first on and wakes the update that moves their widgets.
 */
namespace Vantrel.Gui;

public abstract partial class ScrollWidget
{
    public bool IsHorizontalScroll
    {
        get;
        set => Rearrange(ref field, value);
    }

    /// <summary>How many items stand side by side.</summary>
    public int ItemNumberInOneLine
    {
        get;
        // At least 1, because ColumnWidth divides by it and the column is a remainder of it.
        set => Rearrange(ref field, Math.Max(value, 1));
    } = 1;

    /// <summary>The gap between two lines.</summary>
    public float Padding_ScrollDirection
    {
        get;
        set => Rearrange(ref field, value);
    }

    /// <summary>Where all that can be scrolled through begins, what is pulled beyond the head included.</summary>
    public float StartPosition_ScrollDirection =>
        mItemList.First is { } first ? MathF.Min(first.Value.StartPosition_ScrollDirection, mScrollPosition_ScrollDirection) : 0;

    /// <summary>
    /// Never before the end of the view, so a list that is short or empty ends where the view does.
    /// </summary>
    public float EndPosition_ScrollDirection => MathF.Max(ViewEnd, mItemList.Last?.Value.EndPosition_ScrollDirection ?? ViewEnd);

    protected Area View => ClipRect ?? BoundsRect;
    protected float ViewLength => GetSize_ScrollDirection(View);

    private float ViewEnd => mScrollPosition_ScrollDirection + ViewLength;
    private float ColumnWidth => GetSize_ScrollNormalDirection(View) / ItemNumberInOneLine;

    public Vector2 MakePosition(float scroll, float normal) => IsHorizontalScroll ? new(scroll, normal) : new(normal, scroll);

    public float GetPosition_ScrollDirection(Vector2 point) => IsHorizontalScroll ? point.X : point.Y;

    public float GetPosition_ScrollNormalDirection(Vector2 point) => IsHorizontalScroll ? point.Y : point.X;

    public float GetSize_ScrollDirection(Area rect) => IsHorizontalScroll ? rect.Width : rect.Height;

    public float GetSize_ScrollNormalDirection(Area rect) => IsHorizontalScroll ? rect.Height : rect.Width;

    protected virtual float OnGetItemSize_ScrollDirection(object reference, Widget widget) =>
        GetSize_ScrollDirection(widget.BoundsRect);

    protected virtual void SetItemPositionBasedOnPrevious(Item item, Item? previous)
    {
        // With 3 in a line and a view 300 wide, the columns start at 0, 100 and 200. The fourth
        // item returns to column 0 and starts below the third: if that ends at 50 and the gap is
        // 10, at 60.
        item.Column = previous == null ? 0 : (previous.Column + 1) % ItemNumberInOneLine;
        item.StartPosition_ScrollNormalDirection = item.Column * ColumnWidth;
        if (previous == null)
            item.StartPosition_ScrollDirection = 0;
        else if (item.Column > 0)
            item.StartPosition_ScrollDirection = previous.StartPosition_ScrollDirection;
        else
            item.StartPosition_ScrollDirection = previous.EndPosition_ScrollDirection + Padding_ScrollDirection;
    }

    protected virtual void SetItemPositionBasedOnNext(Item current, Item? next)
    {
        // Going backwards sets no column, so it fits single lines only.
        GDebug.Assert(ItemNumberInOneLine == 1, "Prohibit that call 'SetItemPositionBasedOnNext' on multi lines.");
        if (next == null)
            return;
        // Positions may become negative: before an item at 0, one of size 50 with a gap of 10
        // starts at -60.
        current.StartPosition_ScrollDirection =
            next.StartPosition_ScrollDirection - current.Size_ScrollDirection - Padding_ScrollDirection;
    }

    /// <summary>
    /// Lays the widget's edge on the item's start and its middle on that of the column, wherever its origin is.
    /// </summary>
    protected virtual void UpdateItemPositionOnScroll(Item item)
    {
        // An item without a widget has nothing to move.
        if (item.ReferenceItemWidget is not { } widget)
            return;
        var bounds = widget.BoundsRect;
        float edge = GetPosition_ScrollDirection(new Vector2(bounds.X, bounds.Y));
        float middle = GetPosition_ScrollNormalDirection(mItemWidgetPool.MiddleOf(item.ItemType));
        // Takes out the widget's own origin. In a vertical list, bounds that begin at Y -5 move it
        // down by 5, and a middle of 40 in a column 100 wide moves it right by 10.
        widget.Position = PlaceInView(item) + MakePosition(-edge, ColumnWidth / 2 - middle);
    }

    protected Vector2 PlaceInView(Item item) =>
        new Vector2(View.X, View.Y)
        + MakePosition(
            item.StartPosition_ScrollDirection - mScrollPosition_ScrollDirection,
            item.StartPosition_ScrollNormalDirection
        );

    private void Rearrange<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        // Stored before the items are arranged, since the arrangement reads the setting back
        // through its property.
        setting = value;
        ArrangeFrom(mItemList.First);
        RegisterUpdateItemWidget();
    }

    private void ArrangeFrom(LinkedListNode<Item>? node)
    {
        // Runs forwards, because each item is placed from the one before it, which must already
        // have its new position.
        for (; node != null; node = node.Next)
            SetItemPositionBasedOnPrevious(node.Value, node.Previous?.Value);
    }
}
