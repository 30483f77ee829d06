namespace Vantrel.Gui;

public abstract partial class ScrollWidget
{
    private LinkedListNode<Item>? mLastRenderedNodeFirst;

    /// <summary>The first item beyond the view; none where the view reaches the end.</summary>
    private LinkedListNode<Item>? mLastRenderedNodeLast;

    /// <summary>Measures every item as it is drawn and goes to the end, as a log of lines of all heights needs it.</summary>
    public void FirstSetup() => MeasureAndGotoEnd(mItemList.First, null);

    /// <summary>The same for the items in view.</summary>
    public void UpdateItemWidgetList() => MeasureAndGotoEnd(mLastRenderedNodeFirst, mLastRenderedNodeLast);

    /// <summary>Draws the items in view again, after what they stand for has changed.</summary>
    public void Flush()
    {
        for (var node = mLastRenderedNodeFirst; node != null && node != mLastRenderedNodeLast; node = node.Next)
            if (node.Value.ReferenceItemWidget is { } widget)
                OnDrawItem(node.Value.Reference, widget);
        RegisterUpdateItemWidget();
    }

    /// <summary>Where items keep their widgets, gives one to all that lack it.</summary>
    public void DrawAll()
    {
        if (IsRecycleItemWidget)
            Flush();
        else
            for (var node = mLastRenderedNodeFirst ?? mItemList.First; node != null; node = node.Next)
                if (node.Value.ReferenceItemWidget == null)
                    Bind(node.Value).IsVisible = false;
        RegisterUpdateItemWidget();
    }

    /// <summary>Shows the list at once instead of in the next frame.</summary>
    public void RefreshItemWidget() => UpdateItemWidget();

    protected virtual void UpdateItemWidgetEnable()
    {
        DisableItemOutOfRange();
        var node = FindFirstInView();
        mLastRenderedNodeFirst = node;
        for (; node != null && node.Value.StartPosition_ScrollDirection < ViewEnd; node = node.Next)
            EnableAndUpdateItemWithInRange(node);
        // Rows that have turned out larger push out some that were in view a moment ago.
        for (var beyond = node; beyond?.Value.ReferenceItemWidget is { IsVisible: true }; beyond = beyond.Next)
            Disable(beyond.Value);
        mLastRenderedNodeLast = node;
    }

    /// <summary>Shows every item, in view or not.</summary>
    protected void EnableAllItems()
    {
        mLastRenderedNodeFirst = mItemList.First;
        mLastRenderedNodeLast = null;
        for (var node = mItemList.First; node != null; node = node.Next)
            EnableAndUpdateItemWithInRange(node);
    }

    /// <summary>An item has turned out to be of another size than it was counted with.</summary>
    protected virtual void OnItemResized(LinkedListNode<Item> node, float growth)
    {
        ArrangeFrom(node.Next);
        // One that comes in at the head grows away from the view, so that what the player looks at stays in place.
        if (ItemNumberInOneLine == 1 && node.Value.StartPosition_ScrollDirection < mScrollPosition_ScrollDirection)
            mScrollPosition_ScrollDirection += growth;
    }

    private void EnableAndUpdateItemWithInRange(LinkedListNode<Item> node)
    {
        var item = node.Value;
        var widget = item.ReferenceItemWidget ?? Bind(item);
        widget.IsVisible = true;
        float size = OnGetItemSize_ScrollDirection(item.Reference, widget);
        float growth = size - item.Size_ScrollDirection;
        item.Size_ScrollDirection = size;
        if (growth != 0)
            OnItemResized(node, growth);
        UpdateItemPositionOnScroll(item);
    }

    private void DisableItemOutOfRange()
    {
        for (var node = mLastRenderedNodeFirst; node != null && node != mLastRenderedNodeLast; node = node.Next)
            if (
                node.Value.StartPosition_ScrollDirection >= ViewEnd
                || node.Value.EndPosition_ScrollDirection < mScrollPosition_ScrollDirection
            )
                Disable(node.Value);
    }

    // From where the view began a frame ago, so that the length of the list does not count.
    private LinkedListNode<Item>? FindFirstInView()
    {
        var node = mLastRenderedNodeFirst ?? mItemList.First;
        float position = mScrollPosition_ScrollDirection;
        while (node?.Next != null && node.Value.EndPosition_ScrollDirection < position)
            node = node.Next;
        while (node?.Previous != null && (node.Value.Column > 0 || node.Previous.Value.EndPosition_ScrollDirection >= position))
            node = node.Previous;
        return node;
    }

    private void MeasureAndGotoEnd(LinkedListNode<Item>? first, LinkedListNode<Item>? end)
    {
        for (var node = first; node != null && node != end; node = node.Next)
        {
            var item = node.Value;
            item.Size_ScrollDirection = OnGetItemSize_ScrollDirection(item.Reference, item.ReferenceItemWidget ?? Bind(item));
            Disable(item);
        }
        ArrangeFrom(mItemList.First);
        GotoFinalPosition();
        UpdateItemWidget();
    }

    private Widget Bind(Item item)
    {
        var widget = mItemWidgetPool.CreateItemWidget(item.ItemType);
        item.ReferenceItemWidget = widget;
        OnDrawItem(item.Reference, widget);
        return widget;
    }

    private void Disable(Item item)
    {
        if (IsRecycleItemWidget)
            Unbind(item);
        else
            item.ReferenceItemWidget?.IsVisible = false;
    }

    private void Unbind(Item item)
    {
        if (item.ReferenceItemWidget is not { } widget)
            return;
        item.ReferenceItemWidget = null;
        mItemWidgetPool.DestroyItemWidget(item.ItemType, widget);
    }
}
