/*
 * Sends a typed id and password to take over an account on this device. The first request may
 * succeed, fail or report a conflict; a conflict asks the player and then sends a confirming
 * request, whose answer comes back to the same onPutResult. Success hands over to
 * AccountChangePopup.Restart.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Account;

/// <summary>The panel for the new device: it takes an account over by its id and password.</summary>
public class AccountEnterWidget : FrameImage
{
    private const int LongestId = 20;

    private readonly RequestGuard mRequest = new();
    private readonly InputWidget mAccountInput;
    private readonly InputWidget mPasswordInput;

    public AccountEnterWidget()
        : base("Header.swf:mcPnlTakeover01")
    {
        mAccountInput = InputWidget.BindBox(this, "mcInputAreaT/txtcomment", LongestId);
        // Shares its limit with the panel where the password is chosen, so that whatever could be
        // set there can be typed here.
        mPasswordInput = InputWidget.BindBox(this, "mcInputAreaB/txtcomment", AccountRegisterWidget.LongestPassword);
        BindButton("mcApplicationBtn", SystemSound.Confirm, () => mRequest.Send(Calls.SendTakeover, Entered, onPutResult));
    }

    private AccountCommonResultPopup SuccessPopup => field ??= new AccountCommonResultPopup("Header.swf:mcPopupTakeover02");
    private AccountCommonResultPopup FailurePopup => field ??= new AccountCommonResultPopup("Header.swf:mcPopupTakeover03");
    private AccountOverwriteQuestionPopup QuestionPopup => field ??= new AccountOverwriteQuestionPopup();

    /// <summary>
    /// Builds a new request from the boxes at each read, so it holds what they contain at the
    /// moment of sending.
    /// </summary>
    private UpLink_DataTakeoverGenerator Entered => new() { Account = mAccountInput.Text, Password = mPasswordInput.Text };

    private void onPutResult(ResponseDataTakeoverResult result)
    {
        switch ((TakeoverOutcome)result.TakeoverResult)
        {
            case TakeoverOutcome.Failed:
                FailurePopup.OpenPopup(null);
                break;
            case TakeoverOutcome.Done:
                SuccessPopup.OpenPopup(AccountChangePopup.Restart);
                break;
            case TakeoverOutcome.Conflict:
                // Entered is read again on confirmation, so the boxes must still hold the id and
                // password that led to the conflict.
                QuestionPopup.OpenPopup(result, () => mRequest.Send(Calls.ConfirmTakeover, Entered, onPutResult));
                break;
        }
    }
}
