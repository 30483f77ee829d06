/*
 * Checks how a screen reaches its parts by path: what a missing part or service reports, whether
 * later lookups keep a button's action, and when bound widgets are built and destroyed. xUnit
 * makes a new instance for each test, so each one gets a fresh GuiGame with this small library,
 * and Dispose ends it. Window and Mortal are widget classes that Bind puts onto parts of the clip.
 */
using Vantrel.Gui;
using Vantrel.Localize;

namespace Vantrel.Tests.Gui;

public sealed class BindingTests : IDisposable
{
    private readonly GuiGame mGame = new(
        """
        sym mcScreen size=640x1136
          mcWin clip 0,0 640x400
            txtName text 0,0 300x40
            mcOkBtn btn 100,100 200x80 "OK"
        """
    );

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void WhatIsMissingIsNamedAtOnce()
    {
        var screen = mGame.Show<FrameImage>("mcScreen");

        string part = Assert.Throws<InvalidOperationException>(() => screen.SetText("mcWin/txtNmae", "")).Message;
        string service = Assert
            .Throws<InvalidOperationException>(ServiceLocator.Require<global::Menu.MenuCommonWidgetManager>)
            .Message;

        Assert.Contains("mcWin/txtNmae", part);
        Assert.Contains("mcScreen", part);
        Assert.Contains("MenuCommonWidgetManager", service);
    }

    [Fact]
    public void AButtonKeepsItsActionWhenItIsAskedForAgain()
    {
        int clicks = 0;
        var screen = mGame.Show<FrameImage>("mcScreen");
        screen.BindButton("mcWin/mcOkBtn", () => clicks++);
        // These calls look the button up by its path again and must leave the action from
        // BindButton in place.
        screen.SetFrame("mcWin/mcOkBtn", 0);
        screen.SetVisible("mcWin/mcOkBtn", true);
        mGame.Tap(200, 140);
        // The taps hit the middle of the button, 100 + 200/2 and 100 + 80/2. Only the one before
        // this line may count, so clicks stays at 1.
        screen.Bind<ButtonWidget>("mcWin/mcOkBtn").IsButtonEnabled = false;
        mGame.Tap(200, 140);

        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AKeyFindsItsTextInItsOwnCategory()
    {
        var screen = mGame.Show<FrameImage>("mcScreen");
        screen.SetText("mcWin/txtName", ArchiveLocalizeKey.ExitButtonCaption);

        Assert.Equal("戻る", screen.Bind<TextField>("mcWin/txtName").Text);
        Assert.Contains("1.5", DisplayText.Of(ErrorPopupLocalizeKey.DownloadSizeNoticeMain, 1.5));
        Assert.Throws<ArgumentException>(() => DisplayText.Of(DayOfWeek.Monday));
    }

    [Fact]
    public void APartThatWasBoundByItsPathIsDestroyedWithItsScreen()
    {
        var part = mGame.Show<FrameImage>("mcScreen").Bind<Mortal>("mcWin/mcOkBtn");
        mGame.Gui.Reset();
        Assert.Equal(1, part.Deaths);
    }

    [Fact]
    public void APartFindsItsOwnPartsInItsConstructor()
    {
        var screen = mGame.Show<FrameImage>("mcScreen");

        Assert.Equal("mcOkBtn", screen.Bind<Window>("mcWin").Button.Name);
        // The button has no mcOkBtn inside it, so Window's constructor fails. Assert.Throws
        // accepts the exact type only, so the exception must leave Bind unwrapped.
        string missing = Assert.Throws<InvalidOperationException>(() => screen.Bind<Window>("mcWin/mcOkBtn")).Message;
        Assert.StartsWith("Window needs mcOkBtn", missing);
    }

    private sealed class Window : FrameImage
    {
        private readonly EmptyWidget mMadeBefore = new();

        public Window()
        {
            // Added before the lookup, so Bind has to find the clip's own part with a child made
            // by code already in place.
            AddChild(mMadeBefore);
            Button = Bind<ButtonWidget>("mcOkBtn");
        }

        public ButtonWidget Button { get; }
    }

    private sealed class Mortal : FrameImage
    {
        public int Deaths { get; private set; }

        protected override void OnDestroy() => Deaths++;
    }
}
