/*
 * Provides two small popups of the friend screens: a notice of two lines, and a question that runs
 * a callback when the player agrees. Both write their text first and then open through the base
 * class's OpenPopup.
 */
using Menu;

namespace Vantrel.Social;

/// <summary>Two lines about a follow or a yell.</summary>
public class FriendPopupNoticePopup : FrontPopupBaseWidget
{
    public FriendPopupNoticePopup()
        : base("PopupFriend.swf:mcPopupFollow") => BindButton("mcPopupEtcWin/mcRedBtn", ClosePopup);

    public void OpenPopup(string name, string desc)
    {
        SetText("mcPopupEtcWin/txtMass", $"{name}\n{desc}");
        OpenPopup();
    }

    public void TellOfYell(string name) => OpenPopup($"{name}さんに", "エールを送りました。");
}

/// <summary>Asks before a player is unfollowed.</summary>
public class DeleteFollowPopup : FrontPopupBaseWidget
{
    private Action? mConfirmCallback;

    public DeleteFollowPopup()
        : base("PopupFriend.swf:mcPopupFollowRelease")
    {
        BindButton("mcPopupEtcWin/mcBtnAdvance", Confirm);
        BindButton("mcPopupEtcWin/mcRedBtn", ClosePopup);
    }

    public void OpenPopup(string name, Action cbOk)
    {
        SetText("mcPopupEtcWin/txtMass", $"{name}のフォローを解除しますか？");
        // Replaced at each opening, so the answer belongs to the player named last.
        mConfirmCallback = cbOk;
        OpenPopup();
    }

    private void Confirm()
    {
        // A tap that arrives when the popup is no longer open is dropped, so the callback does not
        // run again.
        if (!IsOpen)
            return;
        mConfirmCallback?.Invoke();
        ClosePopup();
    }
}
