namespace Vantrel.Gui;

/// <summary>A scrolling list with its bar. The area asks this widget to make and draw the rows.</summary>
public abstract class ScrollParentWidget : FrameImage
{
    protected ScrollParentWidget() { }

    protected ScrollParentWidget(string path)
        : base(path) { }

    public ScrollWidget ScrollArea { get; private set; } = null!;
    public ScrollWidget.ScrollBar? ScrollBar { get; private set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        var area = LoadWidgetByName<ScrollAreaWidget>("mcScrollArea") ?? LoadWidget<ScrollAreaWidget>(new CustomMovieClip(false));
        area.Owner = this;
        ScrollArea = area;
        ScrollBar = LoadWidget<ScrollWidget.ScrollBar>(GetChildObjectByName("mcScrollBar"));
        if (ScrollBar == null)
            return;
        ScrollBar.SetScrollWidget(area);
        area.OnUpdateCallback += CentreWithoutBar(area.Position, FarCorner(ScrollBar) - FarCorner(area));
    }

    /// <summary>Makes a widget that lies nowhere yet.</summary>
    protected abstract Widget OnCreateItemWidget(int itemType);

    /// <summary>Shows an item in a widget that may have shown any other before.</summary>
    protected abstract bool OnDrawItem(object reference, Widget widget);

    /// <summary>A widget has gone back to the pool.</summary>
    protected abstract void OnDestroyItemWidget(int itemType, Widget widget);

    private static Vector2 FarCorner(Widget widget) =>
        widget.Position + new Vector2(widget.BoundsRect.Right, widget.BoundsRect.Bottom);

    // While all rows are in view, they have the room of the hidden bar too.
    private static Action<ScrollWidget> CentreWithoutBar(Vector2 place, Vector2 gutter) =>
        area =>
        {
            float room = area.IsScrollable ? 0 : area.GetPosition_ScrollNormalDirection(gutter);
            area.Position = place + area.MakePosition(0, room / 2);
        };

    /// <summary>The part that scrolls.</summary>
    public class ScrollAreaWidget : ScrollWidget
    {
        internal ScrollParentWidget Owner { get; set; } = null!;

        protected override Widget OnCreateItemWidget(int itemType) => Owner.OnCreateItemWidget(itemType);

        protected override bool OnDrawItem(object reference, Widget widget) => Owner.OnDrawItem(reference, widget);

        protected override void OnDestroyItemWidget(int itemType, Widget widget) => Owner.OnDestroyItemWidget(itemType, widget);
    }
}
