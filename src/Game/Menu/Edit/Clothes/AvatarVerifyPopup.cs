using Vantrel.Records;

namespace Menu;

/// <summary>A piece of clothing, and which dolls it strengthens.</summary>
public class AvatarVerifyPopup() : VerifyPopup("TeamEdit.swf:mcPopupAvaterVerify")
{
    public void OpenPopup(EditAvatarListData avatar, bool isMain, Action onSet)
    {
        var panel = Bind<AvatarEditMainPanelWidget>("mcWin/mcMainAvaterPnl");
        panel.IsSubAvatar = !isMain;
        panel.SetView(avatar);
        SetVisible("mcWin/mcBonus", isMain);
        SetText("mcWin/mcCoution/txtMess", EditExt.ERoleDisplayName(avatar.DollType));
        Ask(onSet);
    }
}
