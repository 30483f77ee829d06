/*
 * Checks what widgets share: finding children, touch callbacks, animations over time, release at
 * the end of a screen, and frame playback. The tests use one small panel symbol with icons and a
 * nested group. Callbacks write into a common list, so one comparison covers what was reported,
 * how often and in which order. The game runs 30 steps a second, which links step counts to
 * durations in seconds.
 */
using Vantrel.Gui;
using Vantrel.Runtime.Clips;
using TextField = Vantrel.Gui.TextField;

namespace Vantrel.Tests.Gui;

public sealed class WidgetTests : IDisposable
{
    /// <summary>
    /// There is no mcIcon3, and a numbered search has to end at that gap.
    /// </summary>
    private readonly GuiGame mGame = new(
        """
        sym panel frames=10
          mcIcon1 clip 0,0 100x100 bounds
          mcIcon2 clip 0,100 100x100 bounds
          mcIcon4 clip 0,200 100x100 bounds
          mcGroup clip 300,0
            mcPart clip 10,20 50x50 bounds
              txtName text 0,0 50x20 "part"
        """
    );
    private readonly List<string> mHeard = [];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void ChildrenAreFoundByNameByPathAndByRisingNumbers()
    {
        var panel = mGame.Show<FrameImage>("panel");
        // Starts at 1 and stops at the missing 3, so mcIcon4 is not found although it exists.
        Assert.Equal(["mcIcon1", "mcIcon2"], panel.LoadWidgetListByName<FrameImage>("mcIcon", 1).Select(icon => icon.Name));
        Assert.Equal("part", panel.LoadWidgetByPath<TextField>("mcGroup/mcPart/txtName")?.Text);
        Assert.Null(panel.LoadWidgetByPath<TextField>("mcGrop/mcPart/txtName", 5));
        Assert.Null(panel.LoadWidgetByName<FrameImage>("MCICON1"));
        // A text has no frames, so a FrameImage around one reports frame 0 instead of failing.
        Assert.Equal(0, panel.LoadWidgetByPath<FrameImage>("mcGroup/mcPart/txtName")!.CurrentFrame);
        var icon = panel.LoadWidgetByName<FrameImage>("mcIcon1")!;
        Assert.Equal((panel, mGame.Gui.Root_Hud.Parent), (icon.Parent, icon.Root));
    }

    [Fact]
    public void AClickReachesItsWidgetWhileItsClicksAreOn()
    {
        var panel = mGame.Show<FrameImage>("panel");
        var icon = panel.LoadWidgetByName<FrameImage>("mcIcon2")!;
        icon.OnMouseClickCallback += _ => mHeard.Add("nobody touches what was not made touchable");
        mGame.Tap(50, 150);
        icon.MouseEnabled = true;
        // Assigning replaces the handler added above, which is why its message never appears.
        icon.OnMouseClickCallback = clicked => mHeard.Add($"click {clicked.Name}");
        icon.OnMouseDownCallback += _ => mHeard.Add("down");
        mGame.Step(10);
        mGame.Tap(50, 150);
        // Turns off clicks alone; the next tap is still heard as "down".
        icon.IsMouseClickEventActive = false;
        mGame.Tap(50, 150);
        icon.OnMouseClickCallback = null;
        icon.OnMouseDownCallback = null;
        Assert.Equal(["down", "click mcIcon2", "down"], mHeard);
        // With its callbacks gone, the widget must also take its listeners off the clip.
        Assert.False(icon.mDisplayObject.HasListener(ClipEvent.Click) || icon.mDisplayObject.HasListener(ClipEvent.Down));
    }

    [Fact]
    public void LongTouchesAndFlicksBelongToTheWidgetOnWhichTheyBegan()
    {
        var panel = mGame.Show<FrameImage>("panel");
        foreach (var icon in panel.LoadWidgetListByName<FrameImage>("mcIcon", 1))
        {
            icon.MouseEnabled = true;
            icon.OnMouseLongTouchCallback += widget => mHeard.Add($"long {widget.Name}");
            icon.OnMouseFlickedCallback += (widget, start, end) => mHeard.Add($"flick {widget.Name} {end.X - start.X}");
        }
        // Too short for a long touch and without movement, so nothing is heard.
        mGame.Tap(50, 50);
        mGame.Press(50, 150);
        mGame.Step(20);
        mGame.Release(50, 150);
        // Moves 40 to the right inside the first icon, which gives a flick of 90 - 50 = 40 and no
        // long touch.
        mGame.Press(50, 50);
        mGame.Move(90, 50);
        mGame.Release(90, 50);
        Assert.Equal(["long mcIcon2", "flick mcIcon1 40"], mHeard);
    }

    [Fact]
    public void MovesScalesAndColoursChangeOverTimeAndTheLastOneCounts()
    {
        var panel = mGame.Show<FrameImage>("panel");
        panel.OnEndMoveToAnimatorCallback += _ => mHeard.Add($"moved to {panel.Position.X}");
        panel.OnEndColorToAnimatorCallback += _ => mHeard.Add("coloured");
        panel.MoveTo(new Vector2(900, 0), 1);
        mGame.Step(15);
        Assert.Equal(450, panel.Position.X, 1);
        // Replaces the running move and starts from where the panel stands: halfway from 450 to
        // -150 is 150. The replaced move never reports its end.
        panel.MoveTo(new Vector2(-150, 0), 1);
        panel.ColorTo(Colour.Clear, Colour.White, 1);
        // Clearing the timer callbacks must not stop running animations.
        ServiceLocator.Require<TimerManager>().ClearOnUpdateCallbacks();
        mGame.Step(15);
        Assert.Equal((150, 0.5f), (MathF.Round(panel.Position.X), MathF.Round(panel.Color.A, 2)));
        mGame.Step(16);
        Assert.Equal(["moved to -150", "coloured"], mHeard);
        // A duration of 0 takes effect at once, without a step.
        panel.ScaleTo(new Vector2(2, 2), 0);
        Assert.Equal(new Vector2(2, 2), panel.Scale);
    }

    [Fact]
    public void AnEndingScreenLetsEveryWidgetReleaseWhatItHolds()
    {
        Recorder Make(string name, params Recorder[] children)
        {
            var widget = new Recorder { Tell = () => mHeard.Add(name) };
            foreach (var child in children)
                widget.AddChild(child);
            return widget;
        }
        var last = Make("B2");
        var first = Make("B1", Make("C"));
        // Removes a sibling while the screen is being taken down, so the walk over the children
        // must cope with a list that changes. B2 must still be told, and only once.
        first.Tell += () => last.RemoveFromParent();
        var screen = Make("A", first, last);
        mGame.Gui.Root_Hud.AddChild(screen);
        screen.MoveTo(Vector2.One, 1);
        mGame.Gui.Root_Hud.RemoveChild(screen, true);
        // The screen is told first, but C before its parent B1.
        Assert.Equal(["A", "C", "B1", "B2"], mHeard);
        Assert.False(screen.IsActiveMoveToAnimator);
        Assert.Null(screen.Parent);
    }

    /// <summary>
    /// The panel has frames 0 to 9, and ends beyond them are cut to that range. A start above the
    /// end plays backwards, as from 9 to 0 in 9 steps. Equal ends play nothing and report at once,
    /// while the clip still stands on frame 3 from the playback before.
    /// </summary>
    [Theory]
    [InlineData(0, int.MaxValue, 9, 9)]
    [InlineData(int.MaxValue, 0, 9, 0)]
    [InlineData(2, 6, 4, 6)]
    [InlineData(5, 5, 0, 0)]
    [InlineData(9, 40, 1, 9)]
    public void ARangeOfFramesIsPlayedOnceAndThenReported(int from, int to, int frames, int shown)
    {
        var panel = mGame.Show<AnimationWidget>("panel");
        panel.OnAnimationFinishedCallback += _ => mHeard.Add($"{panel.CurrentFrame}");
        // A looping clip must still play the range just once.
        panel.mMovieClip!.Loop = true;
        // This playback is replaced by the next one and must not report an end.
        panel.PlayAnimation(3, 8);
        panel.PlayAnimation(from, to);
        for (int i = 0; i < frames; i++)
        {
            Assert.Empty(mHeard);
            mGame.Step();
        }
        // Further steps show that the end is not reported again.
        mGame.Step(20);
        Assert.Equal([$"{(from == to ? 3 : shown)}"], mHeard);
        Assert.Equal(AnimationWidget.STATE_STOPPED, panel.GetPlayState());
    }

    [Fact]
    public void SettingAFrameStopsTheClipAndTellsOnlyOfChanges()
    {
        var panel = mGame.Show<AnimationWidget>("panel");
        panel.OnChangedFrameCallback += _ => mHeard.Add($"{panel.CurrentFrame}");
        panel.CurrentFrame = 0;
        panel.PlayAll();
        panel.CurrentFrame = 0;
        // LastFrame leads to frame 9, and the -1 below is raised to 0.
        panel.CurrentFrame = FrameImage.LastFrame;
        panel.CurrentFrame = -1;
        // Three more steps bring no report, so the clip has really stopped.
        mGame.Step(3);
        Assert.Equal(["0", "9", "0"], mHeard);
    }

    /// <summary>
    /// Runs Tell when the widget is destroyed. As Tell is a delegate, a test can append further
    /// actions to it.
    /// </summary>
    private sealed class Recorder() : FrameImage(new CustomMovieClip(false))
    {
        public Action? Tell;

        protected override void OnDestroy() => Tell?.Invoke();
    }
}
