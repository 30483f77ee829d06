/*
 * Shows an account id, copies it to the clipboard and sends a new password to the server. SetData
 * fills the panel, and the buttons bound in the constructor lead to the two click handlers. A
 * password that is long enough goes out through the request guard, and its answer fills and opens
 * the result popup. A shorter one opens the failure popup, and nothing is sent.
 */
using Menu;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Account;

/// <summary>The panel for the old device: it shows the account's id and sets the password.</summary>
public class AccountRegisterWidget : FrameImage
{
    public const int LongestPassword = 15;

    /// <summary>
    /// Seven characters are refused and eight are sent. The upper limit is handed to the input box,
    /// so the click handler checks only this one.
    /// </summary>
    private const int ShortestPassword = 8;

    private readonly RequestGuard mRequest = new();
    private readonly TextField mAccountText;
    private readonly InputWidget mPasswordInput;

    public AccountRegisterWidget()
        : base("Header.swf:mcPnlTakeover00")
    {
        mAccountText = Bind<TextField>("txtAcountID");
        mPasswordInput = InputWidget.BindBox(this, "mcInputArea/txtcomment", LongestPassword);
        mPasswordInput.KeyboardType = KeyboardType.NamePhonePad;
        BindButton("mcApplicationBtn", SystemSound.Confirm, onClickCopy);
        BindButton("mcSetPasswordBtn", SystemSound.Confirm, onClickPasswordSetting);
    }

    /// <summary>Tells of a link that has been made.</summary>
    public AccountLinkageResultPopup LinkageResultPopup { get; } = new();

    /// <summary>
    /// Made at the first failure and kept, so later failures open the same popup again.
    /// </summary>
    private AccountCommonResultPopup FailurePopup => field ??= new AccountCommonResultPopup("Header.swf:mcPopupTakeover01");
    private SettingPasswordResultPopup ResultPopup => field ??= new SettingPasswordResultPopup();

    public void SetData(UserAccountInfo account)
    {
        mAccountText.Text = account.Account;
        SetVisible("mcSetMark", account.IsPasswordSetupComplete != 0);
    }

    private void onClickCopy()
    {
        ServiceLocator.Require<Clipboard>().Set(mAccountText.Text);
        Messages.Show("", "コピーしました。");
    }

    private void onClickPasswordSetting()
    {
        if (mPasswordInput.Text.Length < ShortestPassword)
            FailurePopup.OpenPopup(null);
        else
            mRequest.Send(Calls.SetPassword, new() { Password = mPasswordInput.Text }, onPutResult);
    }

    private void onPutResult(SettingPasswordResultInfo result)
    {
        ResultPopup.SetData(result.Account, result.Password, result.DataTakeoverValidityDate);
        ResultPopup.OpenPopup();
    }
}
