/*
 * Draws one helper in the list and keeps the data it was given, so that a long touch on the row
 * can tell which doll to show in detail. SetData sets each part anew, so a row can be filled again
 * with another helper.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll who is lent, with her films and her owner.</summary>
public class HelperPanelWidget : ButtonWidget
{
    private const int StrangerFrame = 3;

    public HelperPanelWidget() { }

    public HelperPanelWidget(string path)
        : base(path) { }

    public SupporterData Helper { get; private set; } = new();

    public void SetData(SupporterData helper, bool isSelected)
    {
        Helper = helper;
        bool isNpc = helper.NpcFlag == 1;
        var relation = (FriendType)helper.FollowState;
        Bind<FrameImage>("mcDollIconPosition").ShowIcon(Icon.Item(GenericItemType.Cha_Icon_c, helper.DollId));
        Bind<FrameImage>("mcSkillIconPosition00").ShowIcon(Icon.Film(helper.DollFilmId1));
        Bind<FrameImage>("mcSkillIconPosition01").ShowIcon(Icon.Film(helper.DollFilmId2));
        SetNumber("txtDollLevel", helper.DollLevel);
        // An NPC has no player behind it, so the name and the login time are blanked.
        SetText("txtUserName", isNpc ? "" : helper.UserName);
        SetText(
            "txtLoginTime",
            isNpc ? "" : CommonFrontDateUtil.ConvertLastLoginDateFromDateTimeToString(helper.LastLoginTime) + "前"
        );
        SetVisible("txtLogin", !isNpc);
        SetVisible("mcNpcMark", isNpc);
        SetVisible("mcFriendPnl", relation == FriendType.FRIEND);
        // Strangers have a frame of their own; the other relations count from FOLLOW, which gives
        // frame 0.
        SetFrame("mcFriendMark", relation == FriendType.NOT_FOLLOW ? StrangerFrame : relation - FriendType.FOLLOW);
        SetVisible("mcSelect", isSelected);
    }
}
