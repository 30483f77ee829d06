/*
 * Shows one yell with two ways out, answering or closing. OpenPopup stores a callback for each and
 * lays out the window before showing it, and both exits pass through Leave, which hides the popup
 * and then runs the one that fits.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Shows a yell that the player has got, and offers to answer it.</summary>
public class FriendPopupYell : FrontPopupBaseWidget
{
    private const string Window = "mcPopupEtcWin/";

    /// <summary>A yell and its answer, after which the exchange is over.</summary>
    private const int WholeExchange = 2;

    private readonly ButtonWidget mSendYellButton;
    private readonly ButtonWidget mCloseButton;
    private readonly Vector2 mPlaceBesideReply;

    private Action? mConfirmCallback;
    private Action? mPickYellClosePopupCallback;

    public FriendPopupYell()
        : base("PopupFriend.swf:mcPopupYell")
    {
        mSendYellButton = BindButton(Window + "mcBtnAdvance", () => Leave(mConfirmCallback));
        mCloseButton = BindButton(Window + "mcRedBtn", SystemSound.Cancel, ClosePopup);
        // Taken before SwitchYellBottunWidget can move the button, so later openings start from
        // the same place.
        mPlaceBesideReply = mCloseButton.Position;
    }

    public void OpenPopup(FriendInfo yell, Action cbOk, Action cbClose)
    {
        mConfirmCallback = cbOk;
        mPickYellClosePopupCallback = cbClose;
        string news = $"{yell.Name}さんにエールがきました。";
        bool hasWords = yell.FriendMessage != "";
        SetText(Window + "txTop", news);
        // A yell without words shows the news line in the place of the text, and the top line is
        // hidden so that it does not appear twice.
        SetText(Window + "txtYell", hasWords ? yell.FriendMessage : news);
        SetVisible(Window + "txTop", hasWords);
        SetVisible(Window + "mcInputArea", hasWords);
        SwitchYellBottunWidget(yell.RecceivePresentCount < WholeExchange);
        OpenPopup();
    }

    public override void ClosePopup() => Leave(mPickYellClosePopupCallback);

    private void SwitchYellBottunWidget(bool canReply)
    {
        mSendYellButton.IsVisible = canReply;
        // Without a reply button, the close button goes midway between the two places: 100 and 300
        // give 200.
        mCloseButton.Position = canReply ? mPlaceBesideReply : (mPlaceBesideReply + mSendYellButton.Position) / 2;
    }

    private void Leave(Action? next)
    {
        if (!IsOpen)
            return;
        // HidePopup rather than ClosePopup, which would lead back here with the close callback.
        HidePopup();
        next?.Invoke();
    }
}
