using Menu;
using Vantrel.Media;
using Vantrel.Records;

namespace Vantrel.Account;

/// <summary>Tells how something went, in the words of its symbol.</summary>
public class AccountCommonResultPopup : FrontPopupBaseWidget
{
    private Action? mClickOkButtonCallback;

    public AccountCommonResultPopup(string path)
        : base(path) => BindButton("mcPopupEtcWin/mcBtnClose", SystemSound.Cancel, ClosePopup);

    public void OpenPopup(Action? onClose)
    {
        mClickOkButtonCallback = onClose;
        OpenPopup();
    }

    public override void ClosePopup()
    {
        if (!IsOpen)
            return;
        base.ClosePopup();
        mClickOkButtonCallback?.Invoke();
    }
}

/// <summary>Tells that a link has been made, with the sign of its platform.</summary>
public class AccountLinkageResultPopup() : AccountCommonResultPopup("Header.swf:mcPopupTakeover05")
{
    public void SetData(int frame) => SetFrame("mcPopupEtcWin/mcLinkageIcon", frame);
}

/// <summary>A question on the way to a takeover. Only its one button leads on.</summary>
public abstract class AccountQuestionPopup : FrontPopupBaseWidget
{
    protected const string Window = "mcClubMember/";

    private Action? mOnYes;

    protected AccountQuestionPopup(string path, string yesButton)
        : base(path)
    {
        BindButton(Window + yesButton, SystemSound.Confirm, onClickConfirm);
        BindButton(Window + "mcBtnClose", SystemSound.Cancel, ClosePopup);
    }

    protected void Ask(Action onYes)
    {
        mOnYes = onYes;
        OpenPopup();
    }

    private void onClickConfirm()
    {
        if (!IsOpen)
            return;
        mOnYes?.Invoke();
        ClosePopup();
    }
}

/// <summary>Asks whether the account that was found may take the place of this device's.</summary>
public class AccountOverwriteQuestionPopup() : AccountQuestionPopup("Header.swf:mcPopupTakeover04", "mcBtnOk")
{
    private static readonly string sRule = new('-', 52);

    public void OpenPopup(ResponseDataTakeoverResult found, Action cbOverwriteData)
    {
        SetText(Window + "txtAcountID", found.TargetAccount);
        SetText(Window + "txtPlayerName", found.TargetPlayerName);
        Ask(cbOverwriteData);
    }

    public void OpenPlayGamesPopup(ResponseDataTakeoverResult found, Action cbOverwriteData)
    {
        SetText(Window + "mcPopTitle04/txtTitle", "データ引継確認");
        SetText(
            Window + "txt",
            $"{sRule}\n端末のデータが以下のプレイデータに\n上書きされます。\n\n本当によろしいですか？\n{sRule}"
        );
        OpenPopup(found, cbOverwriteData);
    }
}

/// <summary>Offers the account with which the platform's is linked already.</summary>
public class AccountDataSelectPopup() : AccountQuestionPopup("Header.swf:mcPopupTakeover07", "mcDataBtn01")
{
    public void OpenPopup(string playerName, Action cbDataLinkage)
    {
        SetText(Window + "txtUserName", $"プレイヤー名：{playerName}");
        Ask(cbDataLinkage);
    }
}
