/*
 * Shows the rooms by level and handles moves between rooms, including those into the player's VIP
 * room. One answer brings the room list, which the tabs then filter without asking again.
 * RequestGotoRoom is the common way to ask for a move, and ResponseGotoRoom carries out the
 * accepted ones by storing the answer and changing the lobby state to Transition. The VIP part of
 * the window switches between an offer to create the room and a button to enter it.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>The rooms on two tabs, and the way into the player's own VIP room.</summary>
public class LobbyGuiRoomWindowWidget : LobbyGuiListWindowWidget<LobbyRoomInformationData>
{
    /// <summary>
    /// Indexed by Tab, so the order must match the labels given to the base constructor: 0 is the
    /// intermediate park, 1 the advanced one.
    /// </summary>
    private static readonly LobbyRoomType[] sTabs = [LobbyRoomType.IntermediateLevel, LobbyRoomType.AdvancedLevel];

    private readonly ButtonWidget mVipRoomKeyButton;
    private readonly ButtonWidget mVipRoomEnterButton;
    /// <summary>
    /// The values last written to the window; null until the first call, so that this call always
    /// writes.
    /// </summary>
    private (bool, int, int)? mShownVipRoomInfo;

    public LobbyGuiRoomWindowWidget(LobbyService lobby)
        : base(
            lobby,
            "mc01Popup_List01",
            "mc01_Popup",
            "mc01_ScrollArea00",
            LobbyLocalizeKey.IntermediatePark,
            LobbyLocalizeKey.AdvancedPark
        )
    {
        mScroll.ScrollArea.ItemNumberInOneLine = 2;
        mScroll.Rows.Add(() => new LobbyGuiRoomButtonWidget(), (row, room) => row.SetRoomData(room));
        mScroll.Rows.OnClicked = OnItemButton;
        mVipRoomKeyButton = Window.BindButton("mc00Btn00_Blue01", () => mGuiManager.VipRoomKeyWindow.Open());
        mVipRoomKeyButton.SetText("txtBtn", LobbyLocalizeKey.CreateVipRoom);
        mVipRoomEnterButton = Window.BindButton("mc01Btn00_Vip", RequestGotoVipRoom);
        mVipRoomEnterButton.SetText("txtBtn", LobbyLocalizeKey.ToVipRoom);
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_GetRoomInfoList, ResponseGetRoomInfoList);
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_GotoRoom, ResponseGotoRoom);
    }

    protected override IEnumerable<LobbyRoomInformationData> Items =>
        mInformation.RoomInfoDataList.Where(room => room.RoomType == sTabs[Tab]);

    public void RequestGotoVipRoom() => RequestGotoRoom(mInformation.GetVipRoomId());

    /// <summary>
    /// Does nothing unless the lobby is free, and the caller is not told. The outcome of a request
    /// that is sent arrives in ResponseGotoRoom.
    /// </summary>
    public void RequestGotoRoom(int roomId)
    {
        if (mLobbyService.IsFree)
            mNetworkManager.Send(Ops.Uplink_Lobby_GotoRoom, new() { TargetRoomId = roomId });
    }

    public void SetVipRoomInfo()
    {
        var vip = mInformation.VipRoomData;
        bool isCreated = vip.IsVipRoomCreated;
        int keys = vip.VipRoomTicket;
        int minutes = vip.RemainingMinuteTimeVipRoom;
        // The window's update calls this again and again, and the texts are rebuilt only for a new
        // combination. With no room and 2 keys, the key count and an enabled create button show;
        // with a room and 30 minutes left, the time and the enter button take their place.
        if (mShownVipRoomInfo == (isCreated, keys, minutes))
            return;
        mShownVipRoomInfo = (isCreated, keys, minutes);
        Window.SetText("TxtVip00", DisplayText.Of(LobbyLocalizeKey.Message_VipRoomKeyCount, keys));
        Window.SetVisible("TxtVip00", !isCreated);
        Window.SetText("mc01VipTime/TxtTime", DisplayText.Of(LobbyLocalizeKey.Message_RemainingTimeVipRoom, minutes));
        Window.SetVisible("mc01VipTime", isCreated);
        mVipRoomKeyButton.IsVisible = !isCreated;
        mVipRoomKeyButton.IsButtonEnabled = keys > 0;
        mVipRoomEnterButton.IsVisible = isCreated;
        mVipRoomEnterButton.IsButtonEnabled = !mInformation.IsVipRoomType;
    }

    protected override void Request() => mNetworkManager.Send(Ops.Uplink_Lobby_GetRoomInfoList, new());

    private void OnItemButton(LobbyRoomInformationData room)
    {
        LobbyUtility.PlaySe(SystemSound.Confirm);
        mInformation.SetServer(room.ServerId);
        RequestGotoRoom(room.RoomId);
    }

    private void ResponseGetRoomInfoList(LobbyDownlinkGetRoomInfoList answer)
    {
        mInformation.SetData(answer);
        SetVipRoomInfo();
        ShowAnswer();
    }

    // The list of callers asks for its moves here too.
    private void ResponseGotoRoom(LobbyDownlinkGotoRoom answer)
    {
        // A refused move leaves the windows open, so the player can pick another room.
        if (!FreeRunUtility.ConvertToBool(answer.IsSuccess))
        {
            mGuiManager.ErrorWindow.OpenPlain();
            return;
        }
        // During logout an accepted move is dropped: no data is stored and no transition starts.
        if (mLobbyService.FreeRunService.StateManager.CurrentState == FreeRunStateManager.StateType.Logout)
            return;
        mInformation.SetData(answer);
        mLobbyService.StateManager.ChangeState(LobbyStateManager.StateType.Transition);
        OnCloseButton();
        // The move may have been asked for from either window, so both are told to close.
        // OnCloseButton returns at once for a hidden window, which therefore plays no sound.
        mGuiManager.CalledListWindow.OnCloseButton();
    }

    private sealed class LobbyGuiRoomButtonWidget : ButtonWidget
    {
        private readonly List<FrameImage> mIconImageList;

        public LobbyGuiRoomButtonWidget()
            : base(SwfPrefix + "mc01_Pnl00") => mIconImageList = LoadWidgetListByName<FrameImage>("mcFriend_FollowIcon0");

        public void SetRoomData(LobbyRoomInformationData room)
        {
            SetText("RoomTxt00", $"{room.Index:D3}");
            SetFrame("mcList02PnlStar00", room.Crowd);
            LobbyUtility.ShowBitFlags(mIconImageList, room.IconId);
        }
    }
}
