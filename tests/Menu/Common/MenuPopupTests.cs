/*
 * Tests how popups are answered, closed and tied to the back key, and how lists keep scroll
 * position, order and filter. Input goes through GuiGame, and Step lets the game run on between
 * inputs. Callbacks write words into mHeard, so a test can check both which answers came and in
 * what order. The common window is a single service that SetMain fills and OpenPopup shows, while
 * PlainPopup and PlainList stand for the base classes.
 */
using System.Runtime.CompilerServices;
using GameEngine.SharedData;
using Menu;
using Vantrel.Gui;
using Vantrel.Tests.Gui;

namespace Vantrel.Tests.Menu;

public sealed class MenuPopupTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance for each case, so no case sees the game or the words of another.
    /// </summary>
    private readonly GuiGame mGame = new();
    private readonly List<string> mHeard = [];

    /// <summary>
    /// Looked up at every use, so it is the window registered at that moment.
    /// </summary>
    private static CommonPopupWidget Popup => ServiceLocator.Require<CommonPopupWidget>();

    public void Dispose() => mGame.Dispose();

    /// <summary>
    /// Fills the window with three callbacks that log their names, opens it and runs ten steps, so
    /// callers can tap at once.
    /// </summary>
    private void Open(int buttons, string title = "題")
    {
        Popup.SetMain(buttons, title, "本文", () => mHeard.Add("enter"), () => mHeard.Add("cancel"), () => mHeard.Add("after"));
        Popup.OpenPopup(true);
        mGame.Step(10);
    }

    /// <summary>
    /// Taps the middle of the button as a player would, by way of global coordinates, so the tap
    /// goes through the game's own hit test. Only width and height are used, which takes the bounds
    /// to begin at the widget's origin.
    /// </summary>
    private void Click(ButtonWidget button)
    {
        var middle = button.LocalToGlobal(new Vector2(button.BoundsRect.Width, button.BoundsRect.Height) / 2);
        mGame.Tap(middle.X, middle.Y);
    }

    /// <summary>
    /// With set 0 the back key answers like the button but leaves out "after". With sets 1 and 2 it
    /// counts as cancel.
    /// </summary>
    [Theory]
    [InlineData(0, "mcEnterBtn", "enter after")]
    [InlineData(0, null, "enter")]
    [InlineData(1, "mcGreenBtn", "enter")]
    [InlineData(1, "mcRedBtn", "cancel")]
    [InlineData(1, null, "cancel")]
    [InlineData(2, "mcCancelBtn", "cancel")]
    [InlineData(2, null, "cancel")]
    public void EveryWayOutAnswersOnce(int buttons, string? button, string expected)
    {
        // Single throws unless exactly one button has the name and is visible, so the case also
        // proves that the button set shows it.
        Open(buttons);
        if (button == null)
            mGame.PressBackKey();
        else
            Click(
                new[] { Popup.mcEnterBtn, Popup.mcGreenBtn, Popup.mcRedBtn, Popup.mcCancelBtn }.Single(widget =>
                    widget.Name == button && widget.IsVisible
                )
            );
        // The window keeps its words while it goes.
        Assert.Equal((true, "題", "本文"), (Popup.IsVisible, Popup.txtTitle.Text, Popup.txtMain.Text));
        // Once the window is gone, another back key press must find nobody to answer, or a second
        // word would be logged.
        mGame.Step(10);
        mGame.PressBackKey();
        Assert.Equal(expected, string.Join(' ', mHeard));
        Assert.False(Popup.IsVisible);
    }

    [Fact]
    public void TheWindowForgetsWhoAskedWhenTheSceneEnds()
    {
        var screen = AskFromAScreen();
        mGame.Step(10);
        Click(Popup.mcEnterBtn);
        // The window outlives its question, so Reset has to drop the callbacks. Otherwise the
        // closure would keep the screen alive through the collection.
        ServiceLocator.Require<GuiManager>().Reset();
        GC.Collect();
        Assert.False(screen.IsAlive);
    }

    // In a method of its own, since the caller's frame would keep the screen.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference AskFromAScreen()
    {
        // The enter callback captures the screen, which makes the window hold it; the returned
        // WeakReference does not.
        object screen = new();
        Popup.SetMain(BasicCommonPopupWidget.BUTTON_SET_ENTER_ONLY, "題", "本文", () => screen.ToString(), null, null);
        Popup.OpenPopup(true);
        return new WeakReference(screen);
    }

    [Fact]
    public void YesIsNeverTakenForNo()
    {
        // There is no callback for yes, and the cancel callback must not step in for it.
        Popup.SetMain(BasicCommonPopupWidget.BUTTON_SET_YES_NO, "題", "本文", null, () => mHeard.Add("cancel"), null);
        Popup.OpenPopup(true);
        mGame.Step(10);
        Click(Popup.mcGreenBtn);
        Assert.Empty(mHeard);
    }

    [Fact]
    public void AnAnswerMayBringTheNextMessage()
    {
        // The answer fills and opens the same window from within its own callback, while the first
        // question is still being answered.
        Popup.SetMain(
            BasicCommonPopupWidget.BUTTON_SET_YES_NO,
            "題",
            "本文",
            () => Open(BasicCommonPopupWidget.BUTTON_SET_ENTER_ONLY, "次"),
            null,
            null
        );
        Popup.OpenPopup(true);
        mGame.Step(10);
        Click(Popup.mcGreenBtn);
        mGame.Step(20);
        // The closing of the first question must not take the second along or answer it, so after
        // twenty steps the new title stands and nothing is logged.
        Assert.Equal((true, "次", 0), (Popup.IsVisible, Popup.txtTitle.Text, mHeard.Count));
        Click(Popup.mcEnterBtn);
        mGame.Step(20);
        mGame.PressBackKey();
        Assert.Equal(["enter", "after"], mHeard);
        Assert.False(Popup.IsVisible);
    }

    [Fact]
    public void ASecondTapOnYesDoesNothingUntilTheWindowOpensAgain()
    {
        Open(BasicCommonPopupWidget.BUTTON_SET_YES_NO);
        // The first answer is given directly, and the tap follows before the window has gone. Only
        // a new opening makes the buttons count again.
        Popup.OnEnterClicked();
        Click(Popup.mcGreenBtn);
        Assert.Equal(["enter"], mHeard);
        Popup.ClosePopup();
        Open(BasicCommonPopupWidget.BUTTON_SET_YES_NO);
        Click(Popup.mcGreenBtn);
        Assert.Equal(["enter", "enter"], mHeard);
    }

    [Fact]
    public void TheLastOpenedPopupAnswersTheBackKey()
    {
        var lower = new PlainPopup();
        var upper = new PlainPopup();
        lower.OpenPopup();
        upper.OpenPopup();
        mGame.Step(10);
        mGame.PressBackKey();
        mGame.Step(10);
        Assert.Equal((true, false), (lower.IsVisible, upper.IsVisible));
        // Closed and opened again without a step between, so whatever is left of the closing must
        // not hide the popup during the next twenty steps.
        lower.ClosePopup();
        lower.OpenPopup();
        mGame.Step(20);
        Assert.True(lower.IsVisible);
        mGame.PressBackKey();
        mGame.Step(10);
        Assert.False(lower.IsVisible);
    }

    [Fact]
    public void AMeaningThatTakesItselfBackAnswersTheBackKeyOnce()
    {
        var popup = new PlainPopup();
        popup.OpenPopup();
        // Lies above the popup's own meaning and removes itself when used: the first press logs
        // and leaves the popup open, the second closes it.
        popup.PushPressedAutoPopCallback(() => mHeard.Add("once"));
        mGame.Step(10);
        mGame.PressBackKey();
        mGame.Step(10);
        Assert.Equal((true, "once"), (popup.IsVisible, string.Join(' ', mHeard)));
        mGame.PressBackKey();
        mGame.Step(10);
        Assert.Equal((false, "once"), (popup.IsVisible, string.Join(' ', mHeard)));
    }

    [Theory]
    [InlineData("close")]
    [InlineData("close twice")]
    [InlineData("exit")]
    [InlineData("hide")]
    [InlineData("unregister")]
    [InlineData("clear")]
    [InlineData("reset")]
    public void HoweverAPopupGoesTheBackKeyMeansWhatItMeantBefore(string way)
    {
        // Pushed before the popup opens, so it lies below the popup's meanings and must be what
        // remains after them.
        ServiceLocator.Require<InputManager>()._SpecialKeyManager.BackKey.PushPressedCallback(() => mHeard.Add("screen"));
        var popup = new PlainPopup();
        popup.OpenPopup();
        // Opening twice must not leave a second meaning behind, since each way out is taken as if
        // it had been opened once.
        popup.OpenPopup();
        popup.PushPressedCallback(() => mHeard.Add("popup"));
        mGame.Step(10);
        mGame.PressBackKey();

        // The joined delegate runs ClosePopup twice in a row, which must not take away the
        // screen's meaning too. The last arm serves "reset".
        Action leave = way switch
        {
            "close" => popup.ClosePopup,
            "close twice" => (Action)popup.ClosePopup + popup.ClosePopup,
            "exit" => popup.TriggerExitButton,
            "hide" => () => popup.IsVisible = false,
            "unregister" => popup.Close,
            "clear" => mGame.Gui.ClearPopup,
            _ => mGame.Gui.Reset,
        };
        leave();
        // No step is run after leaving, so the earlier meaning has to be back at once.
        mGame.PressBackKey();

        Assert.Equal(["popup", "screen"], mHeard);
    }

    [Fact]
    public void AListRemembersItsPlaceInEachTabAndSaysWhenItIsEmpty()
    {
        var list = new PlainList();
        // Each save notes the position under its tab key: the default tab, -99, at 0 and tab 3 at
        // 120.5. They are written to the save data as two parallel arrays.
        list.SaveScrollPosition(FrontScrollWidget.DEFAULT_TAB_KEY);
        list.ScrollArea.ScrollPosition_ScrollDirection = 120.5f;
        list.SaveScrollPosition(3);
        list.SaveScrollPositionToSaveData(5);
        Assert.Equal("""{"keys":[-99,3],"values":[0,120.5]}""", ServiceLocator.Require<SharedDataManager>().SaveData.Get(5, ""));

        var next = new PlainList();
        // A new list finds nothing for tab 4 and returns false. Tab 3 is restored once, and asking
        // for it again returns false.
        Assert.False(next.RestoreScrollPositionFromSaveData(5, 4, true));
        Assert.True(next.RestoreScrollPositionFromSaveData(5, 3, true));
        Assert.Equal(120.5f, next.ScrollArea.ScrollPosition_ScrollDirection);
        Assert.False(next.RestoreScrollPositionFromSaveData(5, 3, true));

        int before = next.GetChildCount();
        // A count of 0 adds one child for the message, and any items take it away again.
        next.RemoveAndAddZeroItemMessage(0, null);
        Assert.Equal(before + 1, next.GetChildCount());
        next.RemoveAndAddZeroItemMessage(1, null);
        Assert.Equal(before, next.GetChildCount());
    }

    [Fact]
    public void EveryListKeepsItsOwnOrderAndFilter()
    {
        // A channel without a saved value gives the type's default. Values are kept apart by key
        // and channel together, and an enum can be read back as its number, Tuesday as 2.
        Assert.Equal(DayOfWeek.Sunday, SaveChannel.Get<DayOfWeek>(SharedDataKey.SortValue, ChannelHash.EditDollPopupSort));
        SaveChannel.Set(SharedDataKey.SortValue, ChannelHash.EditDollPopupSort, DayOfWeek.Tuesday);
        SaveChannel.Set(SharedDataKey.SortValue, ChannelHash.SellFilmPopupFilter, 5);
        SaveChannel.Set(SharedDataKey.RefineValue, ChannelHash.SellFilmPopupFilter, new Filter { RARITY_VALUE = 4 });
        Assert.Equal(2, SaveChannel.Get<int>(SharedDataKey.SortValue, ChannelHash.EditDollPopupSort));
        Assert.Equal(5, SaveChannel.Get<int>(SharedDataKey.SortValue, ChannelHash.SellFilmPopupFilter));
        Assert.Equal(4, SaveChannel.Get<Filter>(SharedDataKey.RefineValue, ChannelHash.SellFilmPopupFilter).RARITY_VALUE);
        Assert.Equal(0, SaveChannel.Get<Filter>(SharedDataKey.RefineValue, ChannelHash.EditDollPopupFilter).RARITY_VALUE);
        // Key 3 has no value beside it and is dropped; text that is not JSON gives an empty
        // dictionary instead of an exception.
        Assert.Equal(
            new() { [1] = 10, [2] = 20 },
            Serialization<int, int>.FromJson("""{"keys":[1,2,3],"values":[10,20]}""").ToDictionary()
        );
        Assert.Empty(Serialization<int, int>.FromJson("broken").ToDictionary());
    }

    private sealed class Filter
    {
        public int RARITY_VALUE;
    }

    private sealed class PlainPopup() : FrontPopupBaseWidget("CommonPopup.swf:mcMain");

    private sealed class PlainList : ListWidget<int>
    {
        public PlainList()
            : base("CommonPopup.swf:mcMain") { }
    }
}
