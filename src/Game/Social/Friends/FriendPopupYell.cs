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

    private readonly ButtonWidget btnSendYell;
    private readonly ButtonWidget btnClose;
    private readonly Vector2 mPlaceBesideReply;

    private Action? cbConfirm;
    private Action? cbPickYellClosePopup;

    public FriendPopupYell()
        : base("PopupFriend.swf:mcPopupYell")
    {
        btnSendYell = BindButton(Window + "mcBtnAdvance", () => Leave(cbConfirm));
        btnClose = BindButton(Window + "mcRedBtn", SystemSound.Cancel, ClosePopup);
        mPlaceBesideReply = btnClose.Position;
    }

    public void OpenPopup(FriendInfo yell, Action cbOk, Action cbClose)
    {
        (cbConfirm, cbPickYellClosePopup) = (cbOk, cbClose);
        string news = $"{yell.Name}さんにエールがきました。";
        bool hasWords = yell.FriendMessage != "";
        SetText(Window + "txTop", news);
        SetText(Window + "txtYell", hasWords ? yell.FriendMessage : news);
        SetVisible(Window + "txTop", hasWords);
        SetVisible(Window + "mcInputArea", hasWords);
        SwitchYellBottunWidget(yell.RecceivePresentCount < WholeExchange);
        OpenPopup();
    }

    public override void ClosePopup() => Leave(cbPickYellClosePopup);

    private void SwitchYellBottunWidget(bool canReply)
    {
        btnSendYell.IsVisible = canReply;
        btnClose.Position = canReply ? mPlaceBesideReply : (mPlaceBesideReply + btnSendYell.Position) / 2;
    }

    private void Leave(Action? next)
    {
        if (!IsOpen)
            return;
        HidePopup();
        next?.Invoke();
    }
}
