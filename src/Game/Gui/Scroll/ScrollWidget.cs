using Vantrel.Runtime.Clips;

namespace Vantrel.Gui;

/// <summary>
/// A list that scrolls. Only the items in view have widgets, which come from a pool and go back to it; a derived class
/// says how one is made and drawn.
/// </summary>
public abstract partial class ScrollWidget : FrameImage
{
    public static readonly int DefaultReservationsPerFrame = 10;

    /// <summary>The list has moved or changed.</summary>
    public Action<ScrollWidget>? OnUpdateCallback;

    private readonly LinkedList<Item> mItemList = new();
    private ScrollBar? mScrollBar;

    public LinkedList<Item> ItemList => mItemList;
    public int ItemCount => mItemList.Count;

    /// <summary>Without it an item keeps its widget when it leaves the view.</summary>
    public bool IsRecycleItemWidget { get; set; } = true;

    /// <summary>Room for derived classes to deal out; nothing here reads it.</summary>
    public float SpaceSize { get; set; }

    /// <summary>Whether there is more than the view holds.</summary>
    public bool IsScrollable { get; private set; }

    private ItemWidgetPool mItemWidgetPool => field ??= new ItemWidgetPool(this);

    public int GetItemCount() => ItemCount;

    public void AddItem(object reference, int itemType)
    {
        var node = mItemList.AddLast(Measured(reference, itemType));
        SetItemPositionBasedOnPrevious(node.Value, node.Previous?.Value);
        OnItemCountChanged();
    }

    /// <summary>Puts an item before all others, while what is in view stays where it is.</summary>
    public void InsertItem(object reference, int itemType)
    {
        var node = mItemList.AddFirst(Measured(reference, itemType));
        SetItemPositionBasedOnNext(node.Value, node.Next?.Value);
        OnItemCountChanged();
    }

    public void ClearItem()
    {
        // The last first, so that each comes out of the pool for its old place, and can stay as it was until its new face is there.
        for (var node = mItemList.Last; node != null; node = node.Previous)
            Unbind(node.Value);
        mItemList.Clear();
        Clip.ChangesAtOnce = true;
        mLastRenderedNodeFirst = null;
        mLastRenderedNodeLast = null;
        OnItemCountChanged();
    }

    /// <summary>Makes widgets ahead, a few in each frame, so that the first scrolling does not have to.</summary>
    public void ReserveItemWidgetsAsync(int itemType, int count, Action onFinished, int reservations_per_frame) =>
        mItemWidgetPool.ReserveItemWidgetsAsync(itemType, count, onFinished, reservations_per_frame);

    // The rows end with the pool, and so each of them once.
    protected override void OnDestroyingChildren()
    {
        foreach (var item in mItemList)
            Unbind(item);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        MouseEnabled = true;
        OnMouseDownCallback += OnMouseDown;
        AddEventListener(ClipEvent.Wheel, OnWheelEvent);
        InitializeChildrenWidget();
        Clip.FixedBounds = BoundsRect;
        ClipRect = BoundsRect;
        RegisterUpdateItemWidget();
    }

    /// <summary>Leaves an empty list that can be filled again, since the popups of the bars outlive their scene.</summary>
    protected override void OnDestroy()
    {
        ClearItem();
        mItemWidgetPool.Destroy();
        mIsMouseDown = false;
        StopGliding();
    }

    protected virtual void InitializeChildrenWidget()
    {
        mScrollBar = LoadWidget<ScrollBar>(GetChildObjectByName("mcScrollBar"));
        mScrollBar?.SetScrollWidget(this);
    }

    protected virtual Item CreateItem(int itemType) => new() { ItemType = itemType };

    protected virtual void OnItemCountChanged() => RegisterUpdateItemWidget();

    /// <summary>The list has come to rest.</summary>
    protected virtual void OnUnregistUpdateItemWidget() { }

    /// <summary>Makes a widget that lies nowhere yet.</summary>
    protected abstract Widget OnCreateItemWidget(int itemType);

    /// <summary>Shows an item in a widget that may have shown any other before.</summary>
    protected abstract bool OnDrawItem(object reference, Widget widget);

    /// <summary>A widget has gone back to the pool.</summary>
    protected abstract void OnDestroyItemWidget(int itemType, Widget widget);

    // Until an item is drawn it counts as large as a widget of its type.
    private Item Measured(object reference, int itemType)
    {
        var item = CreateItem(itemType);
        item.Reference = reference;
        item.Size_ScrollDirection = OnGetItemSize_ScrollDirection(reference, mItemWidgetPool.Peek(itemType));
        return item;
    }

    /// <summary>One entry of the list: what it stands for, where it lies, and its widget while it has one.</summary>
    public class Item
    {
        public object Reference { get; set; } = null!;
        public int ItemType { get; init; }
        public Widget? ReferenceItemWidget { get; set; }

        /// <summary>The place in its line, from 0.</summary>
        public int Column { get; set; }
        public float StartPosition_ScrollDirection { get; set; }
        public float StartPosition_ScrollNormalDirection { get; set; }
        public float Size_ScrollDirection { get; set; }
        public float Size_ScrollNormalDirection { get; set; }
        public float EndPosition_ScrollDirection => StartPosition_ScrollDirection + Size_ScrollDirection;
    }
}
