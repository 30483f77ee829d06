/*
 * Adds arrows to a carousel and shows each one only while there is a page on its side. SetCarousel
 * gives it an empty set of pages.
 */
using Vantrel.Gui;

namespace Vantrel.Social;

/// <summary>The pages of the stamps for a yell. Yells have no stamps, so it stays empty.</summary>
public class YellStampCarouselWidget : Menu.Carousel<int>
{
    private readonly FrameImage? mArrowL;
    private readonly FrameImage? mArrowR;

    public YellStampCarouselWidget()
    {
        mArrowL = BindArrow("mcArrowL", -1);
        mArrowR = BindArrow("mcArrowR", 1);
        OnPageChangedCallback += (_, _) => ShowArrows();
    }

    protected override string? PagingButtonWidgetPath => "GachaTop.swf:mcPaging";

    public void SetCarousel()
    {
        Show([]);
        ShowArrows();
    }

    /// <summary>
    /// Gives null when the clip has no such arrow, and ShowArrows then passes over it.
    /// </summary>
    private FrameImage? BindArrow(string name, int step) =>
        GetChildObjectByName(name) == null ? null : BindButton(name, () => CurrentPageIndex += step);

    private void ShowArrows()
    {
        // Of three pages, index 0 hides the left arrow, 1 shows both and 2 hides the right.
        mArrowL?.IsVisible = CurrentPageIndex > 0;
        mArrowR?.IsVisible = CurrentPageIndex < PageCount - 1;
    }
}
