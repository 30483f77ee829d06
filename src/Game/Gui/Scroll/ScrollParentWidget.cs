namespace Vantrel.Gui;

/// <summary>A scrolling list with its frame.</summary>
public abstract class ScrollParentWidget : FrameImage
{
    protected ScrollParentWidget() { }

    protected ScrollParentWidget(string path) : base(path) { }

    public ScrollWidget ScrollArea { get; private set; } = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        ScrollArea = LoadWidgetByName<ScrollWidget>("mcScrollArea") ?? LoadWidget<ScrollWidget>(new CustomMovieClip(false));
    }
}
