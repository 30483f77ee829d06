/*
 * Lists the avatars of the current room and lets the player ask to follow one of them. The base
 * class calls Request on opening and updating; the answer is stored in the shared lobby
 * information, from which Items reads when ShowAnswer fills the rows. A row's button sends the
 * follow request, and its answer opens either the message or the error window.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>Everybody else in the room, to be followed.</summary>
public class LobbyGuiRoomAvatarListWindowWidget : LobbyGuiListWindowWidget<LobbyAvatarDetailInformationData>
{
    public LobbyGuiRoomAvatarListWindowWidget(LobbyService lobby)
        : base(lobby, "mc05Popup_List05", "mc05_Popup", "mc05_ScrollArea00")
    {
        // The first function makes a row, the second fills it with an avatar. The row gets only a
        // callback for following, so it needs no access to the network.
        mScroll.Rows.Add(
            () => new LobbyGuiRoomAvatarListButtonWidget(RequestFollowAvatar),
            (row, avatar) => row.SetAvatarData(avatar)
        );
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_GetRoomAvatarDetailDataList, ResponseGetRoomAvatarInfoList);
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_FollowAvatar, ResponseFollowAvatar);
    }

    protected override IEnumerable<LobbyAvatarDetailInformationData> Items => mInformation.AvatarDetailInfoDataList;

    protected override void Request() =>
        mNetworkManager.Send(Ops.Uplink_Lobby_GetRoomAvatarDetailDataList, new() { TargetRoomId = mInformation.CurrentRoomId });

    private void RequestFollowAvatar(int avatarId) =>
        mNetworkManager.Send(Ops.Uplink_Lobby_FollowAvatar, new() { TargetAvatarId = avatarId });

    private void ResponseGetRoomAvatarInfoList(LobbyDownlinkGetRoomAvatarInfoList answer)
    {
        // Items reads from mInformation, so the answer must be stored before ShowAnswer.
        mInformation.SetData(answer);
        ShowAnswer();
    }

    /// <summary>
    /// The list stays open on either result; only a second window is opened to tell about it.
    /// </summary>
    private void ResponseFollowAvatar(LobbyDownlinkFollowAvatar answer)
    {
        if (FreeRunUtility.ConvertToBool(answer.IsSuccess))
            mGuiManager.MessageWindow.Open(LobbyLocalizeKey.Message_Followed);
        else
            mGuiManager.ErrorWindow.OpenPlain();
    }

    private sealed class LobbyGuiRoomAvatarListButtonWidget : LobbyGuiAvatarRowWidget
    {
        private readonly List<FrameImage> mStateIconImageList;
        private readonly ButtonWidget mFollowButton;

        public LobbyGuiRoomAvatarListButtonWidget(Action<int> follow)
            : base("mc05_Pnl")
        {
            mStateIconImageList = LoadWidgetListByName<FrameImage>("mc00Icon_FollowIcon0");
            // AvatarId is read at the click, not when the button is bound. The button thus follows
            // whichever avatar SetAvatarData last put into the row.
            mFollowButton = BindAction("mc00BtnBlue02", LobbyLocalizeKey.Follow, () => follow(AvatarId));
        }

        public void SetAvatarData(LobbyAvatarDetailInformationData avatar)
        {
            SetAvatar(avatar);
            SetNumber("TxtPnl03", avatar.Astronauts);
            SetVisible("mc00Pnl01_IconScout", avatar.IsInvitationHope);
            LobbyUtility.ShowBitFlags(mStateIconImageList, avatar.StateIconId);
            mFollowButton.IsButtonEnabled = avatar.IsEnableFollow;
        }
    }
}
