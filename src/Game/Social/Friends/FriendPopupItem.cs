using Menu;
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Social;

/// <summary>A list of the friend popup.</summary>
public class FriendPopupScrollWidget : ListWidget<FriendRow>;

/// <summary>A row of the friend popup: who it is, what he is to the player, and the button that changes that.</summary>
public class FriendPopupItem : FrameImage
{
    private const int StrangerFrame = 4;

    private FriendRow mRow = null!;

    public FriendPopupItem(Action<FriendRow> cbOpen, Action<FriendRow> cbSendFollower, Action<FriendRow> cbDeleteFollow)
        : base("PopupFriend.swf:mcFriendPnl00")
    {
        BindButton("base", () => cbOpen(mRow));
        BindButton("mcApplicationBtn", () => cbSendFollower(mRow));
        BindButton("mcApplicationReleaseBtn", () => cbDeleteFollow(mRow));
    }

    public void SetData(FriendRow row)
    {
        mRow = row;
        SetText("txtName", row.Name);
        SetText("txtLv", $"Lv:{row.Level}");
        SetText("txt", row.DateTop);
        SetText("txtLogin", row.DateBottom);
        SetFrame("mcFriend_FollowIcon", row.IsFollowed || row.IsFollower ? row.FriendType - FriendType.FOLLOW : StrangerFrame);
        SetVisible("mcApplicationBtn", !row.IsFollowed);
        SetVisible("mcApplicationReleaseBtn", row.IsFollowed);
        SetVisible("mcUnresd", row.Yell is { IsNew: 1 });
        Bind<FrameImage>("mcFriend_IconSize").ShowIcon(Icon.Player(row.UserId, row.Looks));
    }
}
