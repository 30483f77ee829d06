using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>Asks before something is decided about a player, and shows who he is.</summary>
public class ClubApprovalCheckPopup : ClubPopup, IService
{
    private readonly ClubApplicantUserListPanel mPlayer = new(reloadParent: null);

    private Action? mAction;

    public ClubApprovalCheckPopup()
        : base("MenuClub.swf:mcPopupVerify21", "mcPopupEtcWin")
    {
        Window.Bind<FrameImage>("mcPnlMemberPosition").AddChild(mPlayer);
        Window.BindButton("mcOKBtn", SystemSound.Confirm, OnOKBtn);
    }

    public void OpenPopup(DisplayText title, DisplayText question, UserInfoData player, Action onOk, bool showsRedNote)
    {
        mAction = onOk;
        Window.SetText("txtTitle", title);
        Window.SetText("txtMass", question);
        Window.SetVisible("txtMass2", showsRedNote);
        mPlayer.SetInformation(new UserInfoDataModel(player));
        OpenPopup();
    }

    // A second tap while it fades finds nothing to do.
    protected override void OnLeft() => mAction = null;

    private void OnOKBtn()
    {
        mAction?.Invoke();
        HidePopup();
    }
}
