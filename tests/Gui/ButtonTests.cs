/*
 * Drives buttons, toggles, touch areas and draggable widgets with simulated fingers and compares
 * what their callbacks report. Nearly all tests show the same 100 x 100 symbol at the origin under
 * a different widget class, so a tap at (50, 50) hits it. Callbacks write words into mHeard, and
 * the asserts compare their order as well as their number. GuiGame's Press, Move and Release run
 * frames themselves, which counts wherever a test depends on time.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public sealed class ButtonTests : IDisposable
{
    private readonly GuiGame mGame = new(
        """
        sym button states=3 size=100x100 bounds=0,0,w,h
        """
    );
    private readonly List<string> mHeard = [];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void AButtonLooksPressedWhileTheFingerIsDownWhereverItGoes()
    {
        var button = mGame.Show<ButtonWidget>("button");
        button.OnButtonClickedCallback += _ => mHeard.Add("click");
        mGame.Press(50, 50);
        Assert.Equal(ButtonWidget.ButtonImageFrame.Down, button.CurrentFrame);
        mGame.Move(400, 400);
        Assert.Equal(ButtonWidget.ButtonImageFrame.Down, button.CurrentFrame);
        // Let go outside the button, the press ends without a click, though the Down frame stayed
        // for as long as the finger was down.
        mGame.Release(400, 400);
        Assert.Equal(ButtonWidget.ButtonImageFrame.Up, button.CurrentFrame);
        Assert.Empty(mHeard);
        mGame.Tap(50, 50);
        Assert.Equal(["click"], mHeard);
    }

    [Fact]
    public void ADisabledButtonKeepsItsLookAndClicksNothing()
    {
        var button = mGame.Show<ButtonWidget>("button");
        button.OnButtonClickedCallback += _ => mHeard.Add("click");
        mGame.Press(50, 50);
        // Disabled in the middle of a press: neither the release of that press nor the whole tap
        // after it may click. Only the tap after enabling counts, hence 1.
        button.IsButtonEnabled = false;
        mGame.Release(50, 50);
        mGame.Tap(50, 50);
        Assert.Equal(ButtonWidget.ButtonImageFrame.Disabled, button.CurrentFrame);
        Assert.Empty(mHeard);
        button.IsButtonEnabled = true;
        mGame.Tap(50, 50);
        Assert.Equal((ButtonWidget.ButtonImageFrame.Up, 1), (button.CurrentFrame, mHeard.Count));
    }

    [Theory]
    [InlineData(true, "long")]
    [InlineData(false, "click")]
    public void ALongTouchTakesThePlaceOfTheClickWhereSomebodyWantsIt(bool isWanted, string expected)
    {
        var button = mGame.Show<ButtonWidget>("button");
        button.OnButtonClickedCallback += _ => mHeard.Add("click");
        if (isWanted)
            button.OnButtonLongTouchedCallback = _ => mHeard.Add("long");
        mGame.Press(50, 50);
        // Long enough for a long touch. Without a long-touch callback the same hold still ends as
        // an ordinary click.
        mGame.Step(20);
        mGame.Release(50, 50);
        Assert.Equal([expected], mHeard);
    }

    [Fact]
    public void TogglesAndSwitchesGoOnWithEveryClick()
    {
        var toggle = mGame.Show<ButtonWidget_OnOff>("button");
        toggle.OnIsOnChangedCallback += changed => mHeard.Add($"{changed.IsOn}");
        // Setting the state from code raises no callback: mHeard holds only the two taps, False
        // and then True.
        toggle.IsOn = true;
        mGame.Tap(50, 50);
        Assert.Equal(2, toggle.CurrentFrame);
        mGame.Tap(50, 50);
        Assert.Equal(["False", "True"], mHeard);

        var button = mGame.Show<ButtonWidget_Switch>("button");
        mGame.Step(10);
        var seen = new List<int>();
        for (int i = 0; i < 3; i++)
        {
            mGame.Tap(50, 50);
            seen.Add(button.CurrentIndex);
        }
        Assert.Equal([1, 2, 0], seen);
    }

    /// <summary>
    /// The slow stroke covers 4 units over several frames, the quick one 90 within a single frame.
    /// A recognised flick replaces both move and up, and it is reported even when touches are off.
    /// With flicks off, the quick stroke ends like the slow one.
    /// </summary>
    [Theory]
    [InlineData(true, true, "down move up", "down flick 90")]
    [InlineData(false, true, "", "flick 90")]
    [InlineData(true, false, "down move up", "down move up")]
    public void ATouchEndsWithAFlickOrWithItsRelease(bool hearsTouches, bool hearsFlicks, string slow, string quick)
    {
        var area = mGame.Show<TouchWidget>("button");
        area.MouseEnabled = true;
        area.IsTouchEnabled.Value = hearsTouches;
        area.IsFlickEnabled.Value = hearsFlicks;
        area.OnTouchDownCallback += _ => mHeard.Add("down");
        area.OnTouchMoveCallback += _ => mHeard.Add("move");
        area.OnTouchUpCallback += _ => mHeard.Add("up");
        area.OnFlickedCallback += _ => mHeard.Add($"flick {area.EndPosition.X - area.StartPosition.X}");
        mGame.Press(5, 50);
        mGame.Move(9, 50);
        mGame.Release(9, 50);
        Assert.Equal(slow, string.Join(' ', mHeard));
        mHeard.Clear();
        mGame.Press(5, 50);
        // Sent straight to the input, because mGame.Move would run a frame before the release.
        // Input counts y from the bottom, hence Height - 50. The flick's length is 95 - 5 = 90.
        App.Input.Move(new Vector2(95, App.Screen.Height - 50));
        App.Input.Release(new Vector2(95, App.Screen.Height - 50));
        mGame.Step(2);
        Assert.Equal(quick, string.Join(' ', mHeard));
    }

    [Fact]
    public void ADraggedWidgetLandsWhereItIsTakenOrGoesBack()
    {
        var target = mGame.Show<ButtonWidget>("button");
        target.Position = new Vector2(300, 300);
        var dragged = mGame.Show<DraggableWidget>("button");
        dragged.OnEndDragCallback += (_, taker) => mHeard.Add(taker == target ? "taken" : "not taken");
        dragged.SetCheckCanDropToWidgetCallback((_, over) => over == target);
        Drag(350, 350);
        // The widget's position becomes the drop point itself, not its old position plus the 300
        // the finger moved.
        Assert.Equal(new Vector2(350, 350), dragged.Position);
        // Nothing takes it at (600, 600), so within 8 frames it is back at its last accepted
        // place, (350, 350), and not at the origin where it began.
        Drag(600, 600, 355, 355);
        mGame.Step(8);
        Assert.Equal(new Vector2(350, 350), dragged.Position);
        Assert.Equal(["taken", "not taken"], mHeard);

        void Drag(float x, float y, float fromX = 50, float fromY = 50)
        {
            mGame.Press(fromX, fromY);
            mGame.Move(x, y);
            mGame.Release(x, y);
        }
    }

    /// <summary>
    /// Holding reports at 0.6 and 1.5 seconds and then at shrinking gaps. The release adds one more
    /// report: a hold of 0.2 seconds, too short for the first repeat, still gives one, and 1.5
    /// appears twice in the second row.
    /// </summary>
    [Theory]
    [InlineData(0.2f, "0.2")]
    [InlineData(1.5f, "0.6 1.5 1.5")]
    [InlineData(3.35f, "0.6 1.5 1.9 2.3 2.5 2.8 3 3.1 3.3 3.4")]
    public void AHeldButtonRepeatsFasterAndFaster(float seconds, string expected)
    {
        mGame.Press(600, 600);
        float begin = App.Clock.Time;
        PressedButtonMgr.Instance.OnPressedEvent = () => mHeard.Add($"{MathF.Round(App.Clock.Time - begin, 1)}");
        mGame.Step((int)MathF.Round(seconds * 30));
        mGame.Release(600, 600);
        // Two more seconds at 30 steps each, to show that nothing repeats after the release.
        mGame.Step(60);
        Assert.Equal(expected, string.Join(' ', mHeard));
    }
}
