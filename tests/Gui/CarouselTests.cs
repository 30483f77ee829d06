/*
 * Tests page turning by dot, flick and wheel, and how the pages shrink with their items. The
 * constructor binds the carousel and fills it with the numbers 0 to 6, which at three columns
 * makes pages 0 to 2. Clicks and page changes go into mHeard; they are subscribed before Show, so
 * a page change raised by the first filling would be noticed too.
 */
using Menu;
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>A carousel of 600 x 200 at (20, 100) with three slots of 180.</summary>
public sealed class CarouselTests : IDisposable
{
    private readonly GuiGame mGame = new(
        """
        sym screen
          mcPages carousel 20,100 600x200 last=2 cols=3 left=10 top=5 dx=200
        sym cell size=180x150 bounds
        """
    );

    private readonly List<string> mHeard = [];
    private readonly Carousel<int> mPages;

    public CarouselTests()
    {
        mPages = mGame.Show<FrameImage>("screen").Bind<Carousel<int>>("mcPages");
        mPages.Rows.Add<ButtonWidget>("Test.swf:cell", (_, _) => { });
        mPages.Rows.OnClicked = number => mHeard.Add($"item {number}");
        mPages.OnPageChangedCallback += (from, to) => mHeard.Add($"{from}>{to}");
        mPages.Show(Enumerable.Range(0, 7));
    }

    /// <summary>
    /// Reads the frame of each paging dot from the clip's children, in their order; frame 1 marks
    /// the current page.
    /// </summary>
    private int[] Dots =>
        [
            .. mPages
                .mMovieClip!.Children.Select(child => child.UserData)
                .OfType<CarouselWidget.PagingButtonWidget>()
                .Select(dot => dot.CurrentFrame),
        ];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void TheFirstPageIsThereAtOnceAndADotTurnsToItsOwn()
    {
        mGame.Tap(320, 180);
        mGame.Tap(350, 284);
        mGame.Step(40);
        // The dot of the page already shown: no further change is heard.
        mGame.Tap(350, 284);
        mGame.Tap(100, 180);
        Assert.Equal(["item 1", "0>2", "item 6"], mHeard);
        Assert.Equal([0, 0, 1], Dots);
        // Item 6 stands alone on page 2 and so takes the first slot, left=10 and top=5.
        Assert.Equal(new Vector2(10, 5), mPages.ItemList.Last!.Value.ReferenceItemWidget!.Position);
    }

    [Fact]
    public void AFlickOrTheWheelTurnsOnePageAndStopsAtTheEnds()
    {
        // The first 60 pulls back at page 0 and the -60 pushes on at page 2, so both change
        // nothing. Even -300 turns a single page.
        foreach (float way in new float[] { 60, -15, -300, -30, -60, 60 })
        {
            mGame.Press(350, 180);
            mGame.Release(350 + way, 180);
            mGame.Step(40);
        }
        // The wheel makes the last turn, 1>0.
        App.Input.Turn(3);
        mGame.Step();
        Assert.Equal(["0>1", "1>2", "2>1", "1>0"], mHeard);
    }

    [Fact]
    public void FewerItemsLeaveNoPageOrDotBehind()
    {
        mPages.CurrentPageIndex = 99;
        mPages.Rows.Fill(mPages, Enumerable.Range(0, 4));
        mGame.Step(40);
        Assert.Equal([0, 1], Dots);
        // Four items need two pages, so the last one is index 1, at 1 * 600.
        Assert.Equal(600, mPages.ScrollPosition_ScrollDirection);
        mPages.Show([]);
        Assert.Equal([1], Dots);
    }
}
