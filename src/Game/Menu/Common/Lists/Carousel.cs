using Vantrel.Gui;

namespace Menu;

/// <summary>A list in pages that is told, like <see cref="ListWidget{TData}"/>, how its items are made and drawn.</summary>
public class Carousel<TData> : CarouselWidget
    where TData : notnull
{
    public RowKinds<TData> Rows { get; } = new();

    protected override string? PagingButtonWidgetPath => "CommonPopup.swf:mcPaging";

    public void Show(IEnumerable<TData> items, int page = 0)
    {
        Rows.Fill(this, items);
        CurrentPageIndex = page;
        GotoHeadPosition();
        RefreshItemWidget();
    }

    protected override Widget OnCreateItemWidget(int itemType) => Rows.Create(itemType);

    protected override bool OnDrawItem(object reference, Widget widget) => Rows.Draw(reference, widget);

    protected override void OnDestroyItemWidget(int itemType, Widget widget) => Rows.Forget(widget);
}
