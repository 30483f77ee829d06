using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A piece of clothing, and which dolls it strengthens.</summary>
public class AvatarVerifyPopup : VerifyPopup
{
    public AvatarVerifyPopup()
        : base("TeamEdit.swf:mcPopupAvaterVerify")
    {
        var panel = Bind<FrameImage>("mcWin/mcMainAvaterPnl");
        panel.MouseEnabled = true;
        panel.OnMouseClickCallback += _ => LeadToList();
    }

    /// <summary>A tap on the piece leads to the list for the main slot.</summary>
    public required Action OnPanelTapped { get; init; }

    public void OpenPopup(EditAvatarListData avatar, bool isMain, Action onSet)
    {
        var panel = Bind<AvatarEditMainPanelWidget>("mcWin/mcMainAvaterPnl");
        panel.IsSubAvatar = !isMain;
        panel.SetView(avatar);
        SetVisible("mcWin/mcBonus", isMain);
        SetText("mcWin/mcCoution/txtMess", EditExt.ERoleDisplayName(avatar.DollType));
        Ask(onSet);
    }

    private void LeadToList()
    {
        if (!IsOpen)
            return;
        HidePopup(); // or its question would be about another slot
        OnPanelTapped();
    }
}
