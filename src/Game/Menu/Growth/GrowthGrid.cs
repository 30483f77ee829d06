using Vantrel.Gui;

namespace Menu;

/// <summary>A sorted and filtered grid of dolls or films, which returns to the place that it was left at.</summary>
public sealed class GrowthGrid<T>
    where T : notnull
{
    private const int Columns = 4;

    private readonly ListWidget<T> mList;
    private readonly ListControls<T> mControls;

    public GrowthGrid(Widget window, ListRules<T> rules, string? emptyMessage = null)
    {
        mList = window.Bind<ListWidget<T>>("mcScrollParent");
        mList.ScrollArea.ItemNumberInOneLine = Columns;
        mList.EmptyMessage = emptyMessage;
        mControls = new(
            window,
            rules,
            items =>
            {
                mList.Show(items);
                mList.TryRestoreScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
            }
        );
    }

    /// <param name="draw">Is told the thing's value for the current sort key.</param>
    public void SetCells<TCell>(Action<TCell, T, string> draw, Action<T> onTap, Action<T> onHold)
        where TCell : ListCell, new()
    {
        mList.Rows.OnClicked = onTap;
        mList.Rows.Add(
            () => new TCell(),
            (cell, item) =>
            {
                draw(cell, item, mControls.Key.Text(item));
                cell.OnButtonLongTouchedCallback = _ => onHold(item);
            }
        );
    }

    public void Show(IReadOnlyList<T> all) => mControls.Show(all);

    public void Redraw() => mList.ScrollArea.Flush();

    public void KeepPlace() => mList.SaveScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
}
