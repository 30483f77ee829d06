/*
 * Checks the widgets that turn a value into frames, text or a clipped area: numbers, gauges, a
 * timer and a strip. The shared game is built from small symbols whose frames stand for values, so
 * a test sets a value, steps the game if the change takes time, and reads the frames back. Clip
 * frames count from 1 and the helpers subtract one, so frame 0 means digit 0 or an empty bar.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

public sealed class ValueTests : IDisposable
{
    /// <summary>
    /// The digit symbol has 11 states: 0 to 9 show the digits and this last one shows nothing.
    /// </summary>
    private const int Blank = 10;

    /// <summary>
    /// The digits are declared from right to left, so Frames gives the units first and 120 reads as
    /// 0, 2, 1.
    /// </summary>
    private readonly GuiGame mGame = new(
        """
        sym digit states=11 size=20x30 bounds=0,0,w,h
        sym number
          mcDigit0 digit 40,0
          mcDigit1 digit 20,0
          mcDigit2 digit 0,0
        sym bar frames=101
        sym gauge
          mcBarSub  bar 0,0
          mcBarMain bar 0,0
          mcText clip 0,0
            Text text 0,0 100x20
        sym clock
          mcTime0 number 120,0
          mcTime1 number 60,0
          mcTime2 number 0,0
          mcTime3 number 0,0
        sym strip size=200x10 bounds=0,0,w,h
        """
    );

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// Digits stand 20 apart, and each blank one moves the number by half of that: 7 has two blanks
    /// and stands at -20, -45 has one and stands at -10. The sign is not shown. The smallest int
    /// has no positive counterpart, yet must still give its last digits 6, 4 and 8.
    /// </summary>
    [Theory]
    [InlineData(7, false, 7, Blank, Blank, -20)]
    [InlineData(7, true, 7, 0, 0, 0)]
    [InlineData(0, false, 0, Blank, Blank, -20)]
    [InlineData(120, false, 0, 2, 1, 0)]
    [InlineData(-45, false, 5, 4, Blank, -10)]
    [InlineData(int.MinValue, false, 8, 4, 6, 0)]
    public void ANumberShowsOneFrameADigitAndStandsInTheMiddle(int value, bool pads, int units, int tens, int hundreds, float x)
    {
        var number = mGame.Show<NumberWidget>("number");
        number.SetNumber(value, pads, true);
        Assert.Equal([units, tens, hundreds], number.Frames());
        Assert.Equal(x, number.Position.X);
    }

    [Fact]
    public void ANumberRollsToItsNewValue()
    {
        var number = mGame.Show<CountUpNumberWidget>("number");
        number.SetNumber(100);
        // The first share of the roll shows at once: 100 over 30 steps is 3 after rounding down.
        Assert.Equal([3, Blank, Blank], number.Frames());
        number.SetNumber(900);
        mGame.Step(28);
        Assert.NotEqual([0, 0, 9], number.Frames());
        mGame.Step(2);
        Assert.Equal([0, 0, 9], number.Frames());
        // Sets the value without a roll, and the steps that follow must not move it.
        number.SetCurrentNumber(5);
        mGame.Step(2);
        Assert.Equal([5, Blank, Blank], number.Frames());
    }

    /// <summary>
    /// The bar has 101 frames, one for each percent from 0 to 100. A value of 150 may pass the
    /// maximum in the text if allowed, but the bar still ends at 100. A maximum of 0 gives an empty
    /// bar and no text instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(100, 40, false, 40, "40 / 100")]
    [InlineData(100, 150, false, 100, "100 / 100")]
    [InlineData(100, 150, true, 100, "150 / 100")]
    [InlineData(0, 10, false, 0, "")]
    [InlineData(10, -3, false, 0, "0 / 10")]
    public void AGaugeShowsTheShareOfItsMaximum(int maximum, int current, bool mayPass, int frame, string text)
    {
        var gauge = mGame.Show<ProgressBar>("gauge");
        // Starts from other values, so that the old maximum of 5 would show up if it still limited
        // the new value.
        gauge.MaxValue = 5;
        gauge.CurrentValue = 1;
        gauge.CanMaxValueOver = mayPass;
        gauge.MaxValue = maximum;
        gauge.CurrentValue = current;
        Assert.Equal(frame, gauge.LoadWidgetByName<ReadOnlyFrame>("mcBarMain")!.Frame);
        Assert.Equal(text, gauge.LoadWidgetByPath<TextField>("mcText/Text")!.Text);
    }

    [Fact]
    public void TheSecondBarTrailsBehindAFallingValue()
    {
        var gauge = mGame.Show<ProgressBar>("gauge");
        gauge.MaxValue = 100;
        gauge.CurrentValue = 100;
        int Sub() => ((Vantrel.Runtime.Clips.MovieClip)gauge.GetChildObjectByName("mcBarSub")!).CurrentFrame - 1;
        Assert.Equal(100, Sub());
        gauge.CurrentValue = 30;
        // The main value has fallen to 30, but the second bar starts its way down from 100 only
        // with the following steps.
        Assert.Equal(100, Sub());
        mGame.Step(5);
        Assert.InRange(Sub(), 31, 90);
        mGame.Step(60);
        Assert.Equal(30, Sub());
    }

    [Fact]
    public void AClockShowsHoursMinutesAndSeconds()
    {
        var clock = mGame.Show<TimerWidget>("clock");
        // 25 hours and 3 minutes are one day, 1 hour and 3 minutes, so the units of the hours show
        // 1 and not 5.
        clock.SetTimer(new TimeSpan(25, 3, 0));
        var shown = Enumerable.Range(0, 3).Select(i => ((Widget)clock.GetChildAtIndex(i)!).Frames()[0]);
        Assert.Equal([0, 3, 1], shown);
    }

    [Fact]
    public void ABarCutsOffWhatIsMissing()
    {
        var bar = mGame.Show<ProgressBar_ClipRect>("strip");
        bar.SetProgressMode(ProgressBar_ClipRect.EProgressMode.RightToLeft);
        bar.Percentage = 0.25f;
        // A quarter of the width of 200 is 50, and filling from the right puts its left edge at
        // 150.
        Assert.Equal((150, 50), (MathF.Round(bar.ClipRect!.Value.X), MathF.Round(bar.ClipRect.Value.Width)));
        bar.IsActive = false;
        Assert.True(bar.ClipRect!.Value.IsEmpty);
    }

    /// <summary>
    /// Reads the frame from the clip itself, so the test sees what is drawn and not what the gauge
    /// believes.
    /// </summary>
    private sealed class ReadOnlyFrame : Widget
    {
        public int Frame => ((CustomMovieClip)mDisplayObject).CurrentFrame - 1;
    }
}

internal static class DigitExtensions
{
    /// <summary>The frames of all clips directly in a widget, as they stand.</summary>
    public static List<int> Frames(this Widget widget) =>
        widget.GetAllObjectsOfType<CustomMovieClip>().ConvertAll(clip => clip.CurrentFrame - 1);
}
