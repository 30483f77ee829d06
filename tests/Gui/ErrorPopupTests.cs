/*
 * Covers the shared error popup: that a second message inherits nothing from the first, and that
 * one tap gives one answer. GuiGame is made without a text here, so the popup comes from the
 * game's own libraries. Opening and closing take time, hence the Step(8) between actions.
 */
using Vantrel.Common;

namespace Vantrel.Tests.Gui;

public sealed class ErrorPopupTests : IDisposable
{
    private readonly GuiGame mGame = new();
    private readonly List<string> mHeard = [];

    public void Dispose() => mGame.Dispose();

    [Fact]
    public void AWindowThatIsUsedAgainKeepsNothingOfItsLastMessage()
    {
        // 1,572,864 bytes are 1.5 * 1024 * 1024, shown as 1.5 MB.
        ErrorPopup.ShowDownloadSizeNotice(1_572_864, null, () => mHeard.Add("cancel"), bgEnable: true);
        var first = Popup();
        Assert.Contains("【 合計 1.5 MB 】", first.MainText.Text);
        Assert.True(first.TitleText.IsVisible);
        mGame.Step(8);
        mGame.PressBackKey();
        Assert.Equal(["cancel"], mHeard);
        mGame.Step(8);
        Assert.False(first.IsVisible);

        ErrorPopup.ShowYesNoPopup("again", "20x4", null, null, null, _ => mHeard.Add("answer"), ErrorPopup.BackKeyButton.None);
        // The same window object serves again, so its title, captions and callbacks must all be
        // set anew. Null captions give はい and いいえ.
        Assert.Same(first, Popup());
        Assert.Equal(
            (false, "はい", "いいえ"),
            (first.TitleText.IsVisible, first.GreenButtonText.Text, first.RedButtonText.Text)
        );
        mGame.Step(8);
        // With BackKeyButton.None the back key neither closes the window nor runs the cancel
        // action of the first message.
        mGame.PressBackKey();
        Assert.Equal(["cancel"], mHeard);
        Assert.True(first.IsVisible);
    }

    [Fact]
    public void AHastySecondTapDoesNothingTwiceAndTheScreenBelowIsFreeAgain()
    {
        ErrorPopup.ShowYesNoPopup("buy?", null, null, null, null, isYes => mHeard.Add($"{isYes}"), ErrorPopup.BackKeyButton.None);
        var popup = Popup();
        mGame.Step(8);
        var button = popup.GreenButton.LocalToGlobal(new Vector2(50, 30));
        mGame.Tap(button.X, button.Y);
        // Comes only four frames after the first tap began, with no wait for closing, and must not
        // answer again.
        mGame.Tap(button.X, button.Y);
        Assert.Equal(["True"], mHeard);
        mGame.Step(8);
        // Once closed, the popup must leave nothing that catches touches at the button's place.
        Assert.Same(
            mGame.Gui.Root_Background.mDisplayObject,
            Vantrel.Gui.MovieClipOverlayCameraBehaviour.instance.ObjectAt(button)
        );
    }

    private static ErrorPopup Popup() => ShownPopup.Find()!;
}
