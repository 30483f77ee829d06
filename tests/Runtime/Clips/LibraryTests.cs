/*
 * Builds clips from small libraries written as indented text, and checks mistakes, colours shared
 * between libraries, preloading, templates and layout. A test hands its text to a ClipGame, which
 * serves it as Test.swf and names it Test.mcl in messages; further libraries follow as pairs of
 * name and text. Show then builds a symbol, and the test reads positions, bounds and texts from
 * the clip, or messages from game.Log. Callbacks of preloading need a Step before they arrive.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class LibraryTests
{
    [Theory]
    [InlineData("sym a\n  mcB btm 0,0", "Test.mcl:2: there is no symbol btm")]
    [InlineData("sym a frames=3\n  mcB clip alpha@0:0,3:1", "Test.mcl:2: frame 3 does not exist")]
    [InlineData("sym a\n  mcB clip\n  txtC text 0,0 sise=20", "Test.mcl:3: 'sise' means nothing for text")]
    [InlineData("sym a\n  - rect fill=gren", "Test.mcl:2: 'gren' is no colour")]
    [InlineData("sym a\n  mcB a", "Test.mcl:1: a contains itself")]
    [InlineData("sym a : b\n  - rect\nsym b\n  - star", "Test.mcl:1: b has no line * to take the lines of a")]
    [InlineData("sym a\n  txtC text \"open", "Test.mcl:2: a quotation mark has no partner")]
    [InlineData("colour b\n", "Test.mcl:1: expected a colour")]
    public void AMistakeIsReportedOnceWithItsLineAndTheClipStaysEmpty(string text, string expected)
    {
        using var game = new ClipGame(text);
        Assert.Empty(game.Show("a").Children);
        // Showing the broken symbol again must not log again, or Assert.Single below would find
        // two messages.
        game.Show("a");
        Assert.Contains(expected, Assert.Single(game.Log));
    }

    [Fact]
    public void AMissingSymbolGivesAnEmptyClipThatStillPlays()
    {
        using var game = new ClipGame("");
        var clip = game.Show("mcNothing");
        clip.Play();
        game.Step();
        Assert.Equal((1, PlayState.Stopped), (clip.TotalFrames, clip.PlayState));
        Assert.Contains("mcNothing", Assert.Single(game.Log));
    }

    [Theory]
    [InlineData("colour pale gold+50", "")]
    [InlineData("colour pale gould+50", "base.mcl:3: expected a colour")]
    public void ColoursBuildOnEachOtherAlsoWhereLibrariesUseEachOther(string colour, string expected)
    {
        // The two libraries need each other: base uses signs, and signs fills with gold, which
        // base defines. Test.mcl takes pale from base without a use line.
        using var game = new ClipGame(
            "sym a\n  - rect fill=pale\n",
            ("base", $"use signs\ncolour gold #ffcc00\n{colour}\n"),
            ("signs", "sym ico\n  - rect fill=gold\n")
        );
        game.Show("a");
        Assert.Contains(expected, string.Join("", game.Log));
        // An empty expected text is contained in any log, so the count is what proves that the
        // good colour logged nothing.
        Assert.Equal(expected == "", game.Log.Count == 0);
    }

    [Fact]
    public void PreloadingReportsBackForMissingAndRepeatedFilesToo()
    {
        using var game = new ClipGame("sym a\n");
        int done = 0;
        foreach (var file in new[] { "Test.swf", "Test.swf", "Loading.swf" })
            App.Clips.PreloadAsync(file, () => done++);
        // No callback may run inside PreloadAsync itself; all three arrive with the next Step,
        // also for the repeated file and the missing one.
        Assert.Equal(0, done);
        game.Step();
        Assert.Equal((3, true, false), (done, App.Clips.IsLoaded("Test.swf"), App.Clips.IsLoaded("Loading.swf")));

        var clip = game.Show("a");
        // Test.swf is not in this list and is gone afterwards. Show loads it again by itself,
        // while the clip built before the unloading keeps its stage.
        App.Clips.Unload(["Other.swf"]);
        Assert.False(App.Clips.IsLoaded("Test.swf"));
        Assert.Equal("Test.swf:a", game.Show("a").Linkage);
        Assert.NotNull(clip.Stage);
    }

    [Fact]
    public void ATemplateTakesNamesTextsAndLines()
    {
        using var game = new ClipGame(
            """
            sym mcOk : popup win=mcWin
              mcBtn{1..3} btn 10,20 50x30 "No. $i" dx=60 cols=2 dy=40
            """,
            (
                "base",
                """
                sym popup win=mcX frames=10
                  $win clip 100,100 200x300
                    *
                sym btn states=3
                  txtBtn text r-5,c 20xh/2 "$text"
                """
            )
        );
        var popup = game.Show("mcOk");
        var window = (MovieClip)popup.Child("mcWin")!;
        Assert.Equal(10, popup.TotalFrames);
        // With cols=2 the third button starts a new row: x goes 10, 10+60=70 and back to 10, and y
        // goes from 20 to 20+40=60.
        Assert.Equal([new(10, 20), new(70, 20), new Vector2(10, 60)], window.Children.Select(child => child.Position));
        var text = (TextField)((MovieClip)window.Child("mcBtn3")!).Child("txtBtn")!;
        // The button is 50x30, so h/2 makes the text 15 high. r-5 gives x = 50-20-5 = 25, and c
        // gives y = (30-15)/2 = 7.5.
        Assert.Equal(("No. 3", new Vector2(25, 7.5f)), (text.Text, text.Position));
    }

    [Fact]
    public void PartsCountFromTheirGroupAndCanLieOverSomethingElsewhere()
    {
        using var game = new ClipGame(
            """
            sym mask
              mcTap area at=Test:screen/mcBar/mcHome
            sym screen : framed
              mcBar clip r-10,b 300x100
                mcHome clip c,10 80x60 scale=2
            sym framed
              * group 20,40 500x600
            """
        );
        var tap = game.Show("mask").Child("mcTap")!;
        var home = ((MovieClip)game.Show("screen").Child("mcBar")!).Child("mcHome")!;
        // The bar is placed within the 500x600 group and then moved by the group's corner: x =
        // 500-300-10+20 = 210, y = 600-100+40 = 540.
        Assert.Equal(new Vector2(210, 540), home.Parent!.Position);
        Assert.Equal(home.LocalToGlobal(Vector2.Zero), tap.Position);
        // The area takes the size of mcHome with its scale worked in: 80x60 times 2.
        Assert.Equal(new Area(0, 0, 160, 120), tap.Bounds);
    }

    [Fact]
    public void ANamedShapeIsAClipWhoseFramesAreItsLooks()
    {
        using var game = new ClipGame("sym a frames=9\n  mcLamp star 0,0 30x20 fill=#ff0000|#00ff00|#0000ff\n");
        var lamp = Assert.IsType<MovieClip>(game.Show("a").Child("mcLamp"));
        // The three fills parted by | give three frames, whatever the nine frames of the symbol
        // around it.
        Assert.Equal((3, new Area(0, 0, 30, 20)), (lamp.TotalFrames, lamp.Bounds));
    }
}
