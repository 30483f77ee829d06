/*
 * Sends the answer to a change of club leader, 1 for yes and 0 for no, under the letter id that
 * OpenPopup has stored.
 */
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks whether the club's leader is to change. Closing it leaves the question for later.</summary>
public class ReplaceLeaderPopup : FrontPopupBaseWidget
{
    private readonly RequestGuard mGuard = new();

    private int mLetterId;
    private Action? mOnAnswered;

    public ReplaceLeaderPopup()
        : base($"{MenuMain.SwfName}:mcPopupAccept6")
    {
        BindButton("mcPopupEtcWin/mcBtnRejection", SystemSound.Cancel, () => Answer(0));
        BindButton("mcPopupEtcWin/mcBtnGreen06", SystemSound.Confirm, () => Answer(1));
        BindButton("mcPopupEtcWin/mcBtnClose", ClosePopup);
    }

    public void OpenPopup(int letterId, Action? cbClose)
    {
        mLetterId = letterId;
        mOnAnswered = cbClose;
        ShowPopup();
    }

    private void Answer(int isReplace)
    {
        // Taps on a popup that is already closing send nothing.
        if (!IsOpen)
            return;
        // Success and refusal both end in Leave, so the caller's callback runs either way; the
        // close button reaches neither the server nor the callback.
        mGuard.Send(Calls.ApplyReplaceLeader, new() { NoticeId = mLetterId, IsReplace = isReplace }, Leave, Leave);
    }

    private void Leave()
    {
        mOnAnswered?.Invoke();
        HidePopup();
    }
}
