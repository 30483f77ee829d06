using Vantrel.Gui;

namespace Menu;

/// <summary>The owner of a <see cref="BaseScrollView{TData, TItem}"/>, who finishes each row once it has its data.</summary>
public interface IBaseScrollView
{
    void OnDrawItem(IBaseScrollViewItem item);
}

/// <summary>A row that shows the data it is given.</summary>
public interface IBaseScrollViewItem
{
    void SetData(object reference);
}

/// <summary>The data of a row together with a number of the owner's.</summary>
public class ScrollViewItem<T>
{
    public required T Data { get; set; }
    public int Key { get; set; }
}

/// <summary>A list of rows that make and draw themselves, three in a line unless it is told otherwise.</summary>
public class BaseScrollView<TData, TItem> : FrontScrollWidget
    where TData : notnull
    where TItem : Widget, IBaseScrollViewItem, new()
{
    private const int ItemType = 1;

    public BaseScrollView()
    {
        ItemNumberInOneLine = 3;
    }

    public IBaseScrollView? ScrollViewParent { get; set; }

    /// <summary>The row that was made last.</summary>
    public TItem? Item { get; private set; }

    public bool IsHorizontalScroll
    {
        set => ScrollArea.IsHorizontalScroll = value;
    }
    public int ItemNumberInOneLine
    {
        set => ScrollArea.ItemNumberInOneLine = value;
    }

    public void OnListChange(IEnumerable<TData> list)
    {
        ScrollArea.ClearItem();
        foreach (var element in list)
            ScrollArea.AddItem(element, ItemType);
        ScrollArea.GotoHeadPosition();
        if (ScrollArea.ItemCount == 0)
            ScrollBar?.IsVisible = false;
    }

    protected override Widget OnCreateItemWidget(int itemType)
    {
        Item = new TItem();
        return Item;
    }

    protected override bool OnDrawItem(object reference, Widget widget)
    {
        var row = (TItem)widget;
        row.SetData(reference);
        ScrollViewParent?.OnDrawItem(row);
        return true;
    }

    protected override void OnDestroyItemWidget(int itemType, Widget widget) { }
}
