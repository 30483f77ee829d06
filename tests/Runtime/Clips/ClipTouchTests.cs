/*
 * Drives touches through a ClipGame and checks which clips hear them, in which order, and which
 * clip lies under a point. The tests share one small screen text, whose clips overlap so that
 * bubbling, transparency and nesting each decide some case. Listeners write names or events into a
 * log, which is compared after the frames of the touch have run.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class ClipTouchTests
{
    /// <summary>
    /// Places are relative to the parent: mcBtn lies at 20,20 in mcRow, which lies at 0,100, so on
    /// the stage it covers 20,120 to 120,170. mcOver covers the right end of mcRow, from x 300 to
    /// 400.
    /// </summary>
    private const string Screen = """
        sym clip
          mcRow  area 0,100 400x100
            mcBtn area 20,20 100x50
          mcOver area 300,0 100x300 alpha@0:0
          mcOpen open 300,400 100x100 alpha@0:0
        sym open nocheck bounds
        """;

    [Theory]
    [InlineData(50, 140, "mcBtn mcRow ")]
    [InlineData(200, 140, "mcRow ")]
    [InlineData(350, 140, "mcRow ")] // what lies above is fully transparent
    [InlineData(350, 450, "mcOpen ")] // but this one does not mind
    [InlineData(200, 600, "")]
    public void AClickBubblesFromTheTopmostClipToTheStage(float x, float y, string clicked)
    {
        using var game = new ClipGame(Screen);
        var log = "";
        Listen(game.Show("clip"), ClipEvent.Click, thing => log += thing.Name + " ");
        game.Touch(x, y);
        Assert.Equal(clicked, log);
    }

    [Fact]
    public void AClickNeedsItsReleaseOnTheSameClip()
    {
        using var game = new ClipGame(Screen);
        var log = new List<string>();
        var clip = game.Show("clip");
        foreach (var happening in new[] { ClipEvent.Down, ClipEvent.Move, ClipEvent.Up, ClipEvent.Click })
            clip.Child("mcRow")!.AddListener(happening, _ => log.Add(happening.ToString()));
        var row = (MovieClip)clip.Child("mcRow")!;
        row.MouseEnabled = true;
        ((MovieClip)row.Child("mcBtn")!).MouseEnabled = true;
        // The finger goes down on mcBtn and is lifted at x 200, where only mcRow lies. The row
        // hears both halves, yet gets no click.
        game.Touch(50, 140, new Vector2(200, 140));
        Assert.Equal(["Down", "Move", "Up"], log);
    }

    [Fact]
    public void AQuickFingerTouchesWhereItWentDownAndWhereItWasLifted()
    {
        using var game = new ClipGame(Screen);
        var log = "";
        Listen(game.Show("clip"), ClipEvent.Click, thing => log += thing.Name + " ");
        // Input counts y from the bottom, so the 140 from the top is subtracted from the height.
        Vector2 button = new(50, App.Screen.Height - 140);
        Vector2 far = new(600, 100);
        App.Input.Press(button);
        // Press and move come before the same frame, so the press must keep its own place although
        // the pointer is already elsewhere. The release below is followed by a move in the same
        // way.
        App.Input.Move(far);
        game.Step(3);
        App.Input.Release(button);
        App.Input.Move(far);
        game.Step();
        Assert.Equal("mcBtn mcRow ", log);
    }

    [Fact]
    public void NothingOutsideAClipRectangleIsTouched()
    {
        using var game = new ClipGame(Screen);
        var clip = game.Show("clip");
        var row = (MovieClip)clip.Child("mcRow")!;
        clip.MouseEnabled = false;
        row.MouseEnabled = true;
        ((MovieClip)row.Child("mcBtn")!).MouseEnabled = true;
        // mcBtn reaches to x 120 within the row, but the rectangle ends at 60. So x 50 finds it
        // and x 70 finds nothing.
        row.ClipRect = new Area(0, 0, 60, 100);
        Assert.Equal("mcBtn", game.Stage.ObjectAt(new Vector2(50, 140))?.Name);
        Assert.Null(game.Stage.ObjectAt(new Vector2(70, 140)));
    }

    [Fact]
    public void AStageWithoutInputHearsNothing()
    {
        using var game = new ClipGame(Screen);
        bool touched = false;
        game.Stage.Root.AddListener(ClipEvent.Down, _ => touched = true);
        game.Stage.IsTouchEnabled = false;
        game.Touch(50, 140);
        Assert.False(touched);
    }

    /// <summary>
    /// Goes down through the children and leaves out the clip it is given, so the log never names
    /// the symbol itself.
    /// </summary>
    private static void Listen(MovieClip clip, ClipEvent happening, Action<DisplayObject> listener)
    {
        foreach (var child in clip.Children.OfType<MovieClip>())
        {
            child.MouseEnabled = true;
            child.AddListener(happening, listener);
            Listen(child, happening, listener);
        }
    }
}
