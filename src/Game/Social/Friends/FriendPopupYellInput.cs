/*
 * Takes the words of a yell and hands them to the callback that the opening chose. OpenPopup(int,
 * string) sends a new yell from here and closes once the server has answered, while OpenReply
 * hides the popup first and leaves the sending to its caller. Both start in Open, which stores the
 * callbacks and clears the field before showing the window.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>Lets the player write a yell, a new one or a reply.</summary>
public class FriendPopupYellInput : FrontPopupBaseWidget
{
    private const string Window = "mcPopupEtcWin/";
    private const int LongestYell = 100;

    private readonly RequestGuard mRequest = new();
    private readonly InputWidget mInputCenter;
    private readonly ButtonWidget mConfirmButton;

    private Action<string>? mRightConfirmCallback;
    /// <summary>
    /// Null for a new yell, where leaving needs no follow-up.
    /// </summary>
    private Action? mClosePopupCallback;
    private FriendPopupYellStamp? mFriendPopupYellStamp;

    public FriendPopupYellInput()
        : base("PopupFriend.swf:mcPopupYellInput")
    {
        mInputCenter = InputWidget.BindBox(this, Window + "txtYell", LongestYell, box: Window + "mcInputArea");
        mInputCenter.OnChangedCallback += _ => CheckTextLenth();
        mConfirmButton = BindButton(Window + "mcBtnRight", SystemSound.Confirm, OnCommentYellButtonClicked);
        BindButton(Window + "mcRedBtn", SystemSound.Cancel, ClosePopup);
    }

    private FriendPopupNoticePopup FriendPopupNoticePopup => field ??= new FriendPopupNoticePopup();

    /// <summary>A new yell, which this popup sends. It keeps the words until the server has taken them.</summary>
    public void OpenPopup(int userId, string friendName) =>
        Open(friendName, text => RequestSendMessage(userId, friendName, text), null);

    /// <param name="cbClose">Runs when the player leaves without sending.</param>
    public void OpenReply(string friendName, Action<string> send, Action cbClose) =>
        Open(
            friendName,
            text =>
            {
                // ClosePopup would also run cbClose, which stands for leaving without sending, so
                // the caller would hear both.
                HidePopup();
                send(text);
            },
            cbClose
        );

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        HidePopup();
        mClosePopupCallback?.Invoke();
    }

    public void OnStampButtonClicked()
    {
        if (mFriendPopupYellStamp == null)
        {
            mFriendPopupYellStamp = new FriendPopupYellStamp();
            AddChild(mFriendPopupYellStamp);
        }
        mFriendPopupYellStamp.Open();
    }

    private void Open(string friendName, Action<string> cbRight, Action? cbClose)
    {
        mRightConfirmCallback = cbRight;
        mClosePopupCallback = cbClose;
        SetText(Window + "txTop", $"{friendName}さんにエール");
        mInputCenter.Text = "";
        // Brings the counter to 0/100 and disables the confirm button before the window is shown.
        CheckTextLenth();
        OpenPopup();
    }

    /// <summary>
    /// Runs at each change of the text: 12 characters read 12/100. An empty text disables the
    /// confirm button, so an empty yell cannot be confirmed with it.
    /// </summary>
    private void CheckTextLenth()
    {
        SetText(Window + "txBottom", $"{mInputCenter.Text.Length}/{LongestYell}");
        mConfirmButton.IsButtonEnabled = mInputCenter.Text != "";
    }

    private void OnCommentYellButtonClicked()
    {
        if (IsOpen)
            mRightConfirmCallback?.Invoke(mInputCenter.Text);
    }

    private void RequestSendMessage(int userId, string friendName, string text) =>
        mRequest.Send(
            Calls.SendYell,
            new() { UserId = userId, FriendMessage = text },
            () =>
            {
                // No close callback is set for a new yell, so this merely hides the popup, and
                // does nothing if the player has already left it.
                ClosePopup();
                SystemSound.Play(SystemSound.Confirm);
                FriendPopupNoticePopup.TellOfYell(friendName);
            }
        );
}
