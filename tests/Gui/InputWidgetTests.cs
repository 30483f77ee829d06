/*
 * Tests text input from keystroke to report: editing, closing, composing, scrolling and giving the
 * keyboard back. The constructor fills the box with "old" and taps it, so each test begins with
 * the keyboard open and the whole text selected. Callbacks write to mHeard, where the order
 * counts: a finished text is reported before the closing, and the closing before the button that
 * was tapped.
 */
using Vantrel.Gui;

namespace Vantrel.Tests.Gui;

/// <summary>A box at (100, 200) and a sheet at (100, 400), in a window that is taller than the interface.</summary>
public sealed class InputWidgetTests : IDisposable
{
    /// <summary>
    /// Half of 1336 - 1136. Tap counts from the window's top, so it is added to each y inside the
    /// interface.
    /// </summary>
    private const float Band = 100;

    private readonly GuiGame mGame = new(
        """
        sym screen
          mcBox inputBox 100,200 300x64
          mcSheet inputSheet 100,400 300x100
          mcBtn btn 100,600
        """,
        height: 1336
    );

    private readonly List<string> mHeard = [];
    private readonly FrameImage mScreen;
    private readonly InputWidget mInput;

    public InputWidgetTests()
    {
        mScreen = mGame.Show<FrameImage>("screen");
        mScreen.BindButton("mcBtn", () => mHeard.Add("button"));
        mScreen.TakeBackKey(() => mHeard.Add("back"));
        mInput = InputWidget.BindBox(mScreen, "mcBox/txtInput");
        mInput.OnEnterTriggeredCallback += text => mHeard.Add($"entered {text}");
        mInput.OnKeyboardClosedCallback += _ => mHeard.Add("closed");
        mInput.Text = "old";
        mGame.Tap(380, 230 + Band);
    }

    public void Dispose() => mGame.Dispose();

    // < and > are the arrows, ~ is Backspace, ^ Delete, { Home and } End. All of a line comes within one frame.
    [Theory]
    [InlineData("new", 99, "new")]
    [InlineData("~", 99, "")]
    [InlineData(">er<<<<<<b", 99, "bolder")]
    [InlineData("<^c>~a", 99, "cad")]
    [InlineData("abcdef<<<x", 4, "abcd")]
    [InlineData("bc{a}d", 99, "abcd")]
    [InlineData("a\U000F0000b", 99, "ab")]
    [InlineData("a\u200db\ufe0f葛\U000E0100c\U0001F3FD", 99, "ab葛c")] // joiners, variants and a colour of skin
    [InlineData("abc𠮷", 4, "abc")]
    [InlineData("a𠮷b<~", 99, "ab")]
    [InlineData("か\u3099き<<^", 99, "き")]
    [InlineData("a\tb\nc\u0007", 99, "a b c")]
    public void KeysEditTheTextInTheirOrderAndNeverHalfACharacter(string strokes, int limit, string expected)
    {
        // Closes the field opened by the constructor, which gives the first "closed", so that the
        // limit is in place before it opens again.
        Strike(Key.Enter);
        mInput.LimitTextLenth = limit;
        mInput.OnTriggerOpen();
        foreach (var rune in strokes.EnumerateRunes())
        {
            // The cast cuts runes above U+FFFF, but none used here lands on a command character.
            int key = "<>~^{}".IndexOf((char)rune.Value);
            if (key < 0)
                App.Input.Type(rune.ToString());
            else
                Strike(new[] { Key.Left, Key.Right, Key.Backspace, Key.Delete, Key.Home, Key.End }[key], frames: 0);
        }
        mGame.Tap(150, 630 + Band);
        Assert.Equal(["closed", $"entered {expected}", "closed", "button"], mHeard);
        Assert.Equal(expected, mInput.Text);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void EnterAndEscapeOnlyCloseAndKeepWhatWasTyped(Key key)
    {
        App.Input.Type("new");
        App.Input.Press(key);
        // The key stays down for 20 frames, yet a held Escape must not reach the screen as a back
        // key after closing the field. Only PressBackKey below gives "back".
        mGame.Step(20);
        App.Input.Release(key);
        App.Input.Type("lost");
        mGame.Step(2);
        mGame.PressBackKey();
        Assert.Equal(["closed", "back"], mHeard);
        Assert.Equal("new", mInput.Text);
    }

    [Theory]
    [InlineData(EInputWidgetType.Normal, "old")]
    [InlineData(EInputWidgetType.Chat, "")]
    public void AnUntouchedFieldReportsItsText(EInputWidgetType type, string left)
    {
        // Both types report "old" although nothing was typed. Chat then empties the field, Normal
        // keeps it.
        mInput.SetInputType(type);
        mGame.Tap(150, 180 + Band);
        Assert.Equal(["entered old", "closed"], mHeard);
        Assert.Equal(left, mInput.Text);
    }

    [Fact]
    public void AfterADoubleClickWhatIsTypedReplacesTheWholeText()
    {
        mGame.Tap(380, 230 + Band);
        App.Input.Type("new");
        mGame.Step(2);
        Assert.Equal("new", mInput.Text);
    }

    [Fact]
    public void ATapInTheBoxSetsTheCaretAndAHeldKeyRepeats()
    {
        App.Input.Type("ああああああああ");
        // The tap puts the caret behind the seventh of eight characters, at 26 units each.
        mGame.Tap(120 + 26 * 7, 230 + Band);
        App.Input.Press(Key.Backspace);
        // Ten frames remove just one character; the repeat starts later. It then clears the other
        // six before the caret, and the last あ stays behind it.
        mGame.Step(10);
        Assert.Equal(7, mInput.Text.Length);
        mGame.Step(30);
        App.Input.Release(Key.Backspace);
        App.Input.Type("いい");
        mGame.Step(30);
        Assert.Equal("いいあ", mInput.Text);
        Assert.Empty(mHeard);
    }

    // The first tap is beside the field, the second one in it, before its text.
    [Theory]
    [InlineData(150, 180, "にほんご", null)]
    [InlineData(115, 230, "xにほんご", 1)]
    public void WhatIsBeingComposedIsShownAndATapKeepsIt(float x, float y, string expected, int? caret)
    {
        var field = (Vantrel.Runtime.Clips.TextField)mInput.mDisplayObject;
        App.Input.Keyboard!.Compose("にほん", 0, 0);
        mGame.Step();
        // The unfinished composition is drawn in the field but is not yet part of Text.
        Assert.Equal(("にほん", ""), (field.Text, mInput.Text));
        App.Input.Keyboard.Compose("にほんご", 0, 2);
        mGame.Tap(x, y + Band);
        // The inside tap leaves the caret at 0, so x goes in front and the caret ends at 1. After
        // the outside tap the keyboard is gone, hence the null.
        if (caret != null)
            App.Input.Type("x");
        mGame.Step();
        Assert.Equal((expected, expected), (field.Text, mInput.Text));
        Assert.Equal(caret, App.Input.Keyboard?.Caret);
    }

    [Theory]
    [InlineData("mcBox")]
    [InlineData("mcSheet")]
    public void ALongTextMovesWithTheCaretWhileItsBoxStays(string box)
    {
        var input = mScreen.Bind<InputWidget>($"{box}/txtInput");
        var field = (Vantrel.Runtime.Clips.TextField)input.mDisplayObject;
        var corner = input.Position;
        input.OnTriggerOpen();
        App.Input.Type(new string('あ', 60));
        foreach (var key in Enumerable.Repeat(Key.Left, 25).Concat(Enumerable.Repeat(Key.Up, 9)).Append(Key.Down))
        {
            Strike(key);
            var window = input.ClipRect!.Value;
            // The caret must lie inside the visible window after each key; the 10 moves the tested
            // point down from the caret's position.
            Assert.True(window.Contains(field.CaretAt(App.Input.Keyboard!.Caret) + new Vector2(0, 10)));
            // Widget and window shift against each other, so their sum, the visible corner, stays
            // put to within about a unit.
            Assert.InRange(Vector2.Distance(corner, input.Position + new Vector2(window.X, window.Y)), 0, 1.1);
        }
        Assert.InRange(App.Input.Keyboard!.Caret, 9, box == "mcBox" ? 60 : 17);
        // Emptied, the field must return to its first position.
        input.Text = "";
        Assert.InRange(Vector2.Distance(corner, input.Position), 0, 0.01);
    }

    [Theory]
    [InlineData("destroyed")]
    [InlineData("hidden")]
    [InlineData("removed")]
    public void AFieldThatGoesGivesTheKeyboardBack(string how)
    {
        if (how == "destroyed")
            mScreen.DestroySelf();
        else if (how == "hidden")
            mScreen.IsVisible = false;
        else
            mScreen.RemoveFromParent();
        mGame.Step();
        Assert.Null(App.Input.Keyboard);
        mGame.Tap(10, 10);
        // The keyboard goes without reporting the text, even after a later tap elsewhere.
        Assert.DoesNotContain("entered old", mHeard);
    }

    private void Strike(Key key, int frames = 1)
    {
        // Press and release share a frame. With frames at 0 none is run, so a whole line of
        // strokes reaches the field together.
        App.Input.Press(key);
        App.Input.Release(key);
        mGame.Step(frames);
    }
}
