/*
 * Drives a scrolling list widget through a simulated game: strokes, taps, wheel turns and frame
 * steps go in, and scroll position, shown rows and logged events are checked. Start builds the
 * game from the Library text and binds the list, Fill registers a row kind and shows numbers from
 * 0 up, and the tests then move the finger step by step or with Stroke. Area, Position and Shown
 * read through mList, so they follow whichever list that field holds. Rows and callbacks write to
 * mHeard, where checks on clicks have to filter out the "made" entries.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests.Gui;

/// <summary>A list of 600 x 500 at (20, 100) with rows of 100, each with a button at its right end.</summary>
public sealed class ListTests : IDisposable
{
    private const string Library = """
        sym screen
          mcList list 20,100 620x500
          mcAcross listAcross 20,700 600x118
        sym line size=600x100 bounds
          txtName text 0,0 200x100
          mcBtn btn 450,10 140x80
        sym cell size=100x100 bounds
        sym shelf size=600x200 bounds
          mcCells listAcross 0,0 600x118
        sym face states=2
          - rect 0,0 500x90 r=8 fill=#ffeecc/#ccaa88|#ff0000/#00ff00
        sym tile
          - rect 0,0 100x90 fill=#ffeecc
          mcFace face 100,0
        sym veil : dim
        """;

    private readonly List<string> mHeard = [];
    private GuiGame mGame = null!;
    private FrameImage mScreen = null!;
    private ListWidget<int> mList = null!;

    public ListTests() => Start();

    private ScrollWidget Area => mList.ScrollArea;
    private float Position => Area.ScrollPosition_ScrollDirection;
    /// <summary>
    /// Leaves out items without a visible widget. The order is that of ItemList, so tests can take
    /// Shown[0] as the topmost row and Shown[^1] as the lowest.
    /// </summary>
    private List<ScrollWidget.Item> Shown => [.. Area.ItemList.Where(item => item.ReferenceItemWidget is { IsVisible: true })];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void AFewRowsServeALongListAndEachShowsItsOwnItem()
    {
        Fill(1000);
        // Jumps far, backwards and to both ends; 99,500 is the last position, 1000 * 100 - 500. At
        // 30 the view of 500 cuts six rows, 0 to 5, while at 7700 five rows fill it exactly.
        foreach (float position in new float[] { 30, 250, 7777, 7700, 99_500, 0 })
        {
            Area.ScrollPosition_ScrollDirection = position;
            mGame.Step();
            Assert.InRange(Shown.Count, 5, 6);
            Assert.InRange(Shown[0].ReferenceItemWidget!.Position.Y, -100, 0);
            Assert.InRange(Shown[^1].ReferenceItemWidget!.Position.Y, 400, 500);
            foreach (var item in Shown)
            {
                var row = (Row)item.ReferenceItemWidget!;
                Assert.Equal((item.Reference, new Vector2(0, row.Number * 100 - position)), (row.Number, row.Position));
            }
        }
        // However far the jumps, no more rows are built than one view needs; the rest is reuse.
        Assert.InRange(mHeard.Count(heard => heard == "made"), 6, 7);
        Assert.False(Area.EnableScrollUpdate);
    }

    [Theory]
    [InlineData(100, 2, 20)] // slowly
    [InlineData(520, 2, 20)] // from a row's button
    [InlineData(520, 12, 1)] // all within the frame of the release
    public void ADragMovesTheListAndEndsInNoClick(float x, float step, int steps)
    {
        Fill(50);
        mGame.Press(x, 380);
        // With one step this loop does nothing, and the release alone carries the movement of 12.
        for (int i = 1; i < steps; i++)
            mGame.Move(x, 380 - i * step);
        mGame.Release(x, 380 - steps * step);
        mGame.Step(30);
        Assert.Equal(steps * step, Position);
        Assert.DoesNotContain(mHeard, heard => heard != "made");
        Assert.All(Shown, item => Assert.Equal(0, ((Row)item.ReferenceItemWidget!).CurrentFrame));

        // After a drag of 40, y 320 is 320 - 100 + 40 = 260 into the content; after one of 12 it
        // is 232. Both lie in row 2 and within the height of its button, so the cases share one
        // expectation.
        mGame.Tap(100, 320);
        mGame.Tap(520, 320);
        Assert.Equal(["row 2", "button 2"], mHeard.Where(heard => heard != "made"));
    }

    [Theory]
    [InlineData(1136)]
    [InlineData(568)]
    public void AFlickRunsOutAlikeInEveryWindowUnlessTheFingerHadStopped(int height)
    {
        mGame.Dispose();
        Start(height);
        Fill(100);
        Stroke(560, 160, rest: 1);
        // The finger covers 400 and the run-out adds 4200 * 2 / 30 = 280, which makes 680 in
        // either window. Below, six frames of rest take the speed away and leave just the finger's
        // 560 + 240 = 800.
        Assert.Equal(400 + 4200 * 2 / 30f, Position, 0.1);

        Area.GotoHeadPosition();
        Stroke(560, -240, rest: 6); // out of the window, too
        Assert.Equal(800, Position, 0.1);
    }

    [Fact]
    public void AListThatShowsSomethingElseFollowsTheFingerBeforeItIsPainted()
    {
        // Added before Fill adds its own kind, so this one takes the numbers. number / 100 picks
        // the frame of the face: 0 for Fill's 0 to 49, 1 for 100 to 149.
        mList.Rows.Add<FrameImage>(
            "Test.swf:tile",
            (row, number) =>
            {
                row.MouseEnabled = true;
                row.SetFrame("mcFace", number / 100);
            }
        );
        Fill(50);
        App.Clips.DrawWith(
            new SlowAtlas(),
            () =>
            {
                Picture();
                App.Clips.Atlas.Finish(waits: true);
                var before = Picture();
                mList.Show(Enumerable.Range(100, 50));
                mScreen.Clip.ChangesAtOnce = true;
                Assert.Equal(before, Picture());
                mGame.Press(100, 380);
                // The tile is drawn 90 high and has no other size, so y 380, which is 280 into the
                // list, falls in row 3. A row gives two quads of four vertices: row 3 begins at
                // 24, and its face takes 28 to 31.
                Assert.Equal([.. before[..28], .. before[32..]], Picture()); // only the touched row has lost its old face
                mGame.Move(100, 350);
                Assert.NotEqual(before[2].Position, Picture()[2].Position); // where the first row ends
            }
        );
    }

    [Fact]
    public void BeyondAnEndItGivesWayByHalfAViewTellsOnceAndSpringsBack()
    {
        Fill(20);
        Area.OnScrollClampedFirst += _ => mHeard.Add("head");
        Area.OnScrollClampedLast += _ => mHeard.Add("end");
        mGame.Press(100, 110);
        // Pulls 790 down from the head, but the list gives way only by 500 / 2 = 250. Several
        // moves lie beyond the head, yet "head" may be heard once.
        for (int y = 200; y <= 900; y += 100)
            mGame.Move(100, y);
        Assert.Equal(-250, Position);
        mGame.Release(100, 900);
        mGame.Step(40);
        Assert.Equal(0, Position);

        // From 1000 the finger brings the list to 1400, and the run-out would carry it past 1500,
        // the end of 20 rows in a view of 500.
        Area.GotoPosition(1000);
        Stroke(560, 160, rest: 0);
        Assert.Equal(1500, Position);
        Assert.Equal(["head", "end"], mHeard.Where(heard => heard != "made"));
    }

    [Fact]
    public void AShortListStandsStillWithoutABarAndAnEmptyOneSaysSo()
    {
        Fill(3);
        mScreen.Clip.ChangesAtOnce = true;
        // Three rows fill 300 of 500, so head and end coincide and neither this call nor the
        // stroke may move the list.
        Area.GotoFinalPosition();
        Stroke(350, 150, rest: 0);
        Assert.Equal((0, false), (Position, mList.ScrollBar!.IsVisible));
        Assert.False(mScreen.Clip.ChangesAtOnce); // what is touched must be seen
        Assert.Equal(10, Area.Position.X); // in the middle of 620
        int children = mList.GetChildCount();
        Fill(0);
        Assert.Equal(children + 1, mList.GetChildCount());

        Fill(10);
        Area.GotoFinalPosition();
        mGame.Step();
        var thumb = mList.ScrollBar.Bind<FrameImage>("mcScrollBarAnime");
        Assert.Equal((children, true), (mList.GetChildCount(), mList.ScrollBar.IsVisible));
        Assert.Equal(0, Area.Position.X);
        Assert.Equal(236, thumb.Position.Y, 0.1);
        Assert.Equal(492, thumb.Position.Y + thumb.Scale.Y * 492, 0.1);
    }

    [Fact]
    public void TheWheelTurnsTheListUnderThePointerButNotThroughAPopupOrPastAnEnd()
    {
        Fill(8);
        // Checks the range in each of the 15 frames, since an overshoot that springs back would
        // not show in the final position.
        float Turn(float y, float notches)
        {
            mGame.Move(100, y);
            App.Input.Turn(notches);
            for (int frame = 0; frame < 15; frame++)
            {
                mGame.Step();
                Assert.InRange(Position, 0, 300);
            }
            return MathF.Round(Position);
        }
        // The calls build on each other: up at the head stays 0, one notch down gives 120, y 50 is
        // above the list and changes nothing, and nine notches stop at 8 * 100 - 500 = 300.
        Assert.Equal([0, 120, 120, 300], new[] { Turn(300, 1), Turn(300, -1), Turn(50, -1), Turn(300, -9) });
        mGame.Show<FrameImage>("veil").MouseEnabled = true;
        Assert.Equal(300, Turn(300, 1));
    }

    [Theory]
    [InlineData(150, 120, 0)]
    [InlineData(280, 0, 120)] // beside the inner list
    public void OfListsInOneAnotherTheWheelTurnsOnlyTheInnermost(float y, float inner, float outer)
    {
        mList.Rows.Add<FrameImage>("Test.swf:shelf", (_, _) => { });
        mList.Show(Enumerable.Range(0, 9));
        // The inner list belongs to a row's widget, so the outer list has to be shown first. At y
        // 150 the pointer is 50 into that shelf, over the inner list of height 118; at 280 it is
        // 180 in, below it.
        var cells = Shown[0].ReferenceItemWidget!.Bind<ListWidget<int>>("mcCells");
        cells.ScrollArea.IsHorizontalScroll = true;
        cells.Rows.Add<FrameImage>("Test.swf:cell", (_, _) => { });
        cells.Show(Enumerable.Range(0, 20));
        mGame.Move(100, y);
        App.Input.Turn(-1);
        mGame.Step(20);
        Assert.Equal((inner, outer), (MathF.Round(cells.ScrollArea.ScrollPosition_ScrollDirection), MathF.Round(Position)));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(7)] // seven sevenths of 600 add up to less than 600
    public void AGridHasAsManyInEachLineAsItShould(int columns)
    {
        mList.Rows.Add<FrameImage>("Test.swf:cell", (_, _) => { });
        mList.Show(Enumerable.Range(0, 100));
        Area.ItemNumberInOneLine = columns;
        Area.Padding_ScrollDirection = 10;
        Area.ScrollPosition_ScrollDirection = 150;
        mGame.Step();
        Assert.Equal(Enumerable.Range(columns, 5 * columns), Shown.Select(item => (int)item.Reference));
        foreach (var item in Shown)
        {
            var (line, column) = Math.DivRem((int)item.Reference, columns);
            Assert.Equal((column + 0.5f) * 600 / columns - 50, item.ReferenceItemWidget!.Position.X, 0.01);
            Assert.Equal(line * 110 - 150, item.ReferenceItemWidget.Position.Y);
        }
    }

    [Fact]
    public void AListAcrossFollowsTheOtherAxis()
    {
        mList = mScreen.Bind<ListWidget<int>>("mcAcross");
        Area.IsHorizontalScroll = true;
        mList.Rows.Add<FrameImage>("Test.swf:cell", (_, _) => { });
        mList.Show(Enumerable.Range(0, 30));
        mGame.Press(500, 750);
        mGame.Move(350, 720);
        // Only the 150 across count, not the 30 upwards: cell 0 is out and cell 1 stands at 100 -
        // 150.
        Assert.Equal(new Vector2(-50, 0), Shown[0].ReferenceItemWidget!.Position);
        Assert.Equal(1, Shown[0].Reference);
    }

    [Fact]
    public void RowsOfSeveralKindsAndHeightsLieEdgeToEdge()
    {
        // Multiples of four take the cell, 100 high. The others fall to the next kind, where
        // FixedBounds makes them 110, 160 or 210 high.
        mList.Rows.Add<FrameImage>("Test.swf:cell", (_, _) => { }, isFor: number => number % 4 == 0);
        mList.Rows.Add<Row>(
            "Test.swf:line",
            (row, number) => row.mMovieClip!.FixedBounds = new Area(0, 0, 600, 60 + number % 4 * 50)
        );
        mList.Show(Enumerable.Range(0, 40));
        Area.FirstSetup();
        Assert.Equal(10 * (100 + 110 + 160 + 210) - 500, Position);

        float before = Shown[^1].ReferenceItemWidget!.Position.Y;
        // -4 % 4 is 0, so the new head item is a cell. It goes in far above the view, and the
        // lowest row must not shift on the screen.
        Area.InsertItem(-4, 0);
        mGame.Step();
        Assert.Equal(before, Shown[^1].ReferenceItemWidget!.Position.Y);

        mList.Show(Enumerable.Range(0, 40));
        for (int position = 0; position < 3000; position += 170)
        {
            Area.GotoPosition(position);
            mGame.Step();
            var rows = Shown.ConvertAll(item => item.ReferenceItemWidget!);
            Assert.Equal(Shown.Select(item => (int)item.Reference % 4 != 0), rows.Select(row => row is Row));
            Assert.Equal(
                rows.Skip(1).Select(row => row.Position.Y),
                rows.SkipLast(1).Select(row => row.Position.Y + row.BoundsRect.Height)
            );
            Assert.Equal(rows.Count, Area.GetChildCount());
        }
    }

    [Fact]
    public void EachTabComesBackWhereItWasLeft()
    {
        Fill(0);
        mList.ShowTab(0, Enumerable.Range(0, 50));
        Area.GotoPosition(900);
        mList.ShowTab(1, Enumerable.Range(0, 50));
        Assert.Equal(0, Position);
        mList.ShowTab(0, Enumerable.Range(0, 50));
        Assert.Equal(900, Position);
        // Eight rows end at 800 - 500 = 300, so the position of 900 is cut to that.
        mList.Refresh(Enumerable.Range(0, 8));
        Assert.Equal(300, Position);
    }

    [Fact]
    public void EveryRowEndsOnceWithItsSceneAndTheListServesAgain()
    {
        Fill(50);
        Area.GotoPosition(50);
        mGame.Step();
        Fill(2); // the other rows wait in the pool
        mGame.Gui.Reset();
        ServiceLocator.Require<TimerManager>().ClearOnUpdateCallbacks();
        Assert.Equal(mHeard.Count(heard => heard == "made"), mHeard.Count(heard => heard == "ended"));

        mGame.Gui.Root_Hud.AddChild(mScreen);
        Fill(50);
        Stroke(560, 360, rest: 6);
        // At 200 row 1 ends exactly on the upper edge and still counts as shown, hence 1 and not
        // 2.
        Assert.Equal((200, 1), (Position, (int)Shown[0].Reference));
    }

    [Fact]
    public void ScrollingAllocatesNothingOnceTheRowsExist()
    {
        Fill(5000);
        mGame.Press(100, 590);
        int y = 590;
        Assert.Equal(
            0,
            Allocated.By(() =>
            {
                for (int frame = 0; frame < 30; frame++)
                {
                    y -= 37;
                    mGame.Move(100, y);
                }
            })
        );
    }

    /// <summary>
    /// Copies the vertices, so a picture kept for comparison does not change with the next drawing.
    /// </summary>
    private static ClipVertex[] Picture() => MovieClipOverlayCameraBehaviour.instance.DrawPicture().Vertices.ToArray();

    private void Start(int height = 1136)
    {
        mGame = new GuiGame(Library, height, height * 640 / 1136);
        mScreen = mGame.Show<FrameImage>("screen");
        mList = mScreen.Bind<ListWidget<int>>("mcList");
        mList.Rows.OnClicked = number => mHeard.Add($"row {number}");
    }

    private void Fill(int count)
    {
        mList.Rows.Add(() => new Row { Heard = mHeard }.Counted(), (row, number) => row.Number = number);
        mList.Show(Enumerable.Range(0, count));
        mGame.Step();
    }

    /// <summary>
    /// Moves in four equal parts, holds the finger still for the given frames, then lets go and
    /// plays 90 frames for the list to settle. A rest of 6 ends the stroke without a run-out.
    /// </summary>
    private void Stroke(float from, float to, int rest)
    {
        mGame.Press(100, from);
        for (int i = 1; i <= 4; i++)
            mGame.Move(100, from + (to - from) * i / 4);
        mGame.Step(rest);
        mGame.Release(100, to);
        mGame.Step(90);
    }

    private sealed class Row() : ButtonWidget("Test.swf:line")
    {
        public List<string>? Heard { get; init; }
        public int Number { get; set; }

        /// <summary>
        /// Must follow the object initializer, because Heard is not yet set while the constructor
        /// runs. The callback reads Number at the time of the tap, so a recycled row names the item
        /// it shows then.
        /// </summary>
        public Row Counted()
        {
            Heard!.Add("made");
            BindButton("mcBtn", () => Heard.Add($"button {Number}"));
            return this;
        }

        protected override void OnDestroy() => Heard?.Add("ended");
    }
}
