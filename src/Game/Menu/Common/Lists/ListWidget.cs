using Vantrel.Gui;

namespace Menu;

/// <summary>The list of every menu: tell its <see cref="Rows"/> how one is made and drawn, then show items.</summary>
public class ListWidget<TData> : FrontScrollWidget
    where TData : notnull
{
    private int? mTabKey;

    public ListWidget() { }

    public ListWidget(string path)
        : base(path) { }

    public RowKinds<TData> Rows { get; } = new();

    /// <summary>What the list says while it is empty: the usual words unless there are others, and nothing for "".</summary>
    public string? EmptyMessage { get; set; }

    /// <summary>Shows items from the first on.</summary>
    public void Show(IEnumerable<TData> items) => Show(items, float.MinValue);

    /// <summary>Shows the items of a tab, from where the player has left it.</summary>
    public void ShowTab(int tabKey, IEnumerable<TData> items)
    {
        if (mTabKey is { } left)
            SaveScrollPosition(left);
        mTabKey = tabKey;
        if (TryRestoreScrollPosition(tabKey))
        {
            Refresh(items);
            return;
        }
        Show(items);
        RegisterTabKey(tabKey);
    }

    /// <summary>Shows other items and stays in place, as after one was received or sold.</summary>
    public void Refresh(IEnumerable<TData> items) => Show(items, ScrollArea.ScrollPosition_ScrollDirection);

    protected override Widget OnCreateItemWidget(int itemType) => Rows.Create(itemType);

    protected override bool OnDrawItem(object reference, Widget widget) => Rows.Draw(reference, widget);

    protected override void OnDestroyItemWidget(int itemType, Widget widget) => Rows.Forget(widget);

    private void Show(IEnumerable<TData> items, float position)
    {
        Rows.Fill(ScrollArea, items);
        ScrollArea.GotoPosition(position);
        ScrollArea.RefreshItemWidget();
        if (EmptyMessage == "")
            RemoveZeroItemMessage();
        else
            RemoveAndAddZeroItemMessage(ScrollArea.ItemCount, EmptyMessage);
    }
}
