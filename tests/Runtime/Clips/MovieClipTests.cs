/*
 * Checks how a MovieClip plays and what its frames do to its children, with clips built by a
 * ClipGame from a few lines of text. Tests set the frame, speed or visibility, let game.Step
 * advance the playback, and then read CurrentFrame, PlayState or the children. CurrentFrame counts
 * from 1, while on= and the @ keys in the text count from 0, so on=2 is seen at CurrentFrame 3.
 * Setting CurrentFrame changes the children at once, without a Step.
 */
using Vantrel.Runtime.Clips;

namespace Vantrel.Tests;

public sealed class MovieClipTests
{
    [Fact]
    public void PlaybackStopsAtTheEndInOneStepAndRunsTheScriptsOfAllFramesItPasses()
    {
        using var game = new ClipGame("sym clip frames=10\n");
        var clip = game.Show("clip");
        var passed = new List<int>();
        for (int frame = 1; frame <= 10; frame++)
            clip.AddFrameScript(frame, at => passed.Add(at.CurrentFrame));

        // From 7 at speed 4 the step would reach 11 and is cut at 10. The scripts of 8 and 9 run
        // although those frames are passed within one step; that of 7, where the clip was put,
        // does not.
        clip.CurrentFrame = 7;
        clip.PlaySpeed = 4;
        clip.Play();
        game.Step();

        Assert.Equal((10, PlayState.Stopped), (clip.CurrentFrame, clip.PlayState));
        Assert.Equal([8, 9, 10], passed);
    }

    [Fact]
    public void WhatHasEndedPlaysAgainFromItsBeginning()
    {
        using var game = new ClipGame("sym clip frames=10\n");
        var clip = game.Show("clip");
        clip.CurrentFrame = 10;
        clip.PlayAll();
        game.Step();
        // Playing from the last frame starts over at 1, and the one step leads to 2.
        Assert.Equal(2, clip.CurrentFrame);
    }

    [Fact]
    public void AScriptThatStopsTheClipKeepsItOnItsFrame()
    {
        using var game = new ClipGame("sym clip frames=10\n");
        var clip = game.Show("clip");
        clip.AddFrameScript(4, at => at.Stop());
        clip.PlaySpeed = 6;
        clip.Loop = true;
        clip.Play();
        // At speed 6 the first step would go from 1 to 7, but the script on 4 ends it there. The
        // other two steps show that the clip stays stopped, even with Loop set.
        game.Step(3);
        Assert.Equal(4, clip.CurrentFrame);
    }

    [Theory]
    [InlineData(int.MaxValue, 10)]
    [InlineData(int.MinValue, 1)]
    [InlineData(0, 1)]
    public void FramesBeyondTheEndsMeanTheEnds(int asked, int shown)
    {
        using var game = new ClipGame("sym clip frames=10\n");
        var clip = game.Show("clip");
        // The extreme integers also catch arithmetic that would overflow before the frame is
        // brought into 1 to 10.
        clip.CurrentFrame = asked;
        Assert.Equal(shown, clip.CurrentFrame);
    }

    [Fact]
    public void HiddenAndTransparentClipsStandStillWithAllThatIsInThem()
    {
        using var game = new ClipGame("sym clip\n  mcInner inner\nsym inner frames=9 play\n");
        var clip = game.Show("clip");
        var inner = (MovieClip)clip.Child("mcInner")!;
        game.Step(2);
        clip.Visible = false;
        game.Step(2);
        clip.Visible = true;
        clip.Alpha = 0;
        game.Step(2);
        // Two steps take the inner clip from 1 to 3. The two steps while its parent is hidden and
        // the two at alpha 0 add nothing, though the inner clip itself is visible.
        Assert.Equal(3, inner.CurrentFrame);
        // Barely visible is enough to play on; exactly zero is what halts it.
        clip.Alpha = 0.01f;
        game.Step();
        Assert.Equal(4, inner.CurrentFrame);
    }

    [Fact]
    public void AFrameShowsItsOwnChildAtOnceAlsoWhileHidden()
    {
        using var game = new ClipGame(
            """
            sym clip frames=3
              mcWin clip on=0-1
              mcWin clip on=2
                txtThird text 0,0 100x20
            """
        );
        var clip = game.Show("clip");
        clip.Visible = false;
        // Two children share the name mcWin, and the frame decides which one Child finds. This one
        // belongs to frames 1 and 2.
        var first = clip.Child("mcWin");
        clip.CurrentFrame = 3;
        Assert.NotNull(((MovieClip)clip.Child("mcWin")!).Child("txtThird"));
        clip.CurrentFrame = 2;
        // Going back gives the same object and not a new one, so references and changes held by
        // code stay valid.
        Assert.Same(first, clip.Child("mcWin"));
    }

    [Fact]
    public void FramesNeverUndoWhatCodeDid()
    {
        using var game = new ClipGame(
            """
            sym clip frames=3
              mcMoved clip 10,20 x@0:0,2:100 alpha@0:0,2:1
              mcGone  clip on=0,2
            """
        );
        var clip = game.Show("clip");
        var moved = clip.Child("mcMoved")!;
        var gone = clip.Child("mcGone")!;
        // From here the x keys must leave this child alone, or X would be 100 on frame 3. Alpha
        // was not touched by code and still follows its keys from 0 to 1.
        moved.X = 7;
        // mcGone is due again on the third frame (on=0,2), but a child that code removed must not
        // come back.
        clip.RemoveChild(gone);
        clip.CurrentFrame = 2;
        clip.CurrentFrame = 3;
        Assert.Equal((7f, 1f), (moved.X, moved.Alpha));
        Assert.Null(clip.Child("mcGone"));
    }

    [Fact]
    public void ChildrenOfFramesReturnToTheirDepth()
    {
        using var game = new ClipGame(
            """
            sym clip frames=2
              a clip
              b clip on=0
              c clip
            """
        );
        var clip = game.Show("clip");
        clip.AddChild(new MovieClip { Name = "top" });
        clip.CurrentFrame = 2;
        clip.CurrentFrame = 1;
        // b leaves on frame 2 and returns between a and c rather than at the end, and the child
        // added by code stays above them.
        Assert.Equal(["a", "b", "c", "top"], clip.Children.Select(child => child.Name));
    }

    [Fact]
    public void AnObjectHasOneParentAndKeepsItsPlaceWhenItIsAddedAgain()
    {
        using var game = new ClipGame("");
        MovieClip a = new();
        MovieClip b = new();
        MovieClip first = new() { Name = "first" };
        MovieClip second = new() { Name = "second" };
        a.AddChild(first);
        a.AddChild(second);
        // Adding a child to the parent it already has leaves it at its index instead of moving it
        // to the top.
        a.AddChild(first);
        Assert.Equal([first, second], a.Children);
        b.AddChild(first);
        Assert.Equal([second], a.Children);
        // b holds first by now, so this would close a circle of parents.
        Assert.Throws<ArgumentException>(() => first.AddChild(b));
    }

    [Fact]
    public void StretchingMovesOnlyTheMiddle()
    {
        using var game = new ClipGame(
            """
            sym clip
              mcThumb thumb 50,60 20x100
            sym thumb grid=4,10,6,20
            """
        );
        var thumb = (MovieClip)game.Show("clip").Child("mcThumb")!;
        thumb.InitializeScale9();
        // The grid gives the edges left, top, right and bottom. Starting from 50,60 the middle
        // lies at 50+4, 60+10 and measures 20-4-6 by 100-10-20.
        Assert.Equal(new Area(54, 70, 10, 70), thumb.Scale9GridRect);
        thumb.RebuildScale9Rect(new Area(54, 90, 10, 105));
        // The edges keep their size around the new middle: y = 90-10 = 80, and the height
        // 10+105+20 = 135 over the former 100 gives 1.35. The width stays 20, so ScaleX is 1.
        Assert.Equal((50f, 80f, 1f, 1.35f), (thumb.X, thumb.Y, thumb.ScaleX, thumb.ScaleY));
    }
}
