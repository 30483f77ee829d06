using Vantrel.Records;

namespace Menu;

/// <summary>A piece of clothing, and which dolls it strengthens.</summary>
public class AvatarVerifyPopup : VerifyPopup
{
    public AvatarVerifyPopup()
        : base("TeamEdit.swf:mcPopupAvaterVerify")
    {
        Piece.OnTap(LeadToList);
    }

    /// <summary>A tap on the piece leads to the list for the main slot.</summary>
    public required Action OnPanelTapped { get; init; }

    private AvatarEditMainPanelWidget Piece => Bind<AvatarEditMainPanelWidget>("mcWin/mcMainAvaterPnl");

    public void OpenPopup(EditAvatarListData avatar, bool isMain, Action onSet)
    {
        Piece.IsSubAvatar = !isMain;
        Piece.SetView(avatar);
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
