/*
 * Lists the player's mutual follows on two tabs and sends calls and cancellations for them.
 * Request asks the server for the list; the answer replaces the one in the shared lobby
 * information, and Items filters that by the current tab. A confirmed call or cancellation opens a
 * message, and closing the message requests the list anew, which is how a friend changes tabs. The
 * rows only send requests and never alter the data themselves.
 */
using Vantrel.Gui;
using Vantrel.Records;
using Key = Vantrel.Localize.LobbyLocalizeKey;

namespace Vantrel.Lobby.Gui;

/// <summary>The mutual follows who are about: on one tab to be called, on the other those who have been.</summary>
public class LobbyGuiCallListWindowWidget : LobbyGuiListWindowWidget<LobbyMutualFollowInformationData>
{
    /// <summary>
    /// Indexed by Tab, so the order has to match TabType: entry 0 is for those to be called, entry
    /// 1 for those already called.
    /// </summary>
    private static readonly (Key Some, Key None)[] sHeadings =
    [
        (Key.LoginMutualFollow, Key.NoLoginMutualFollow),
        (Key.CallingMutualFollow, Key.NoCallingMutualFollow),
    ];

    public LobbyGuiCallListWindowWidget(LobbyService lobby)
        : base(lobby, "mc03Popup_List03", "mc03_Popup", "mc03_ScrollArea00", Key.MutualFollow, Key.Calling)
    {
        mScroll.Rows.Add(() => new LobbyGuiCallListButtonWidget(this), (row, friend) => row.SetCallAvatarData(friend));
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_GetMutualFollowInfoList, ResponseGetMutualFollowInfoList);
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_CallAvatar, _ => Confirm(Key.Message_Called));
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_CallCancelAvatar, _ => Confirm(Key.Message_CallCanceled));
    }

    /// <summary>
    /// The numbers are compared with the TabType that the server sends for each friend, so they
    /// cannot be renumbered here alone.
    /// </summary>
    public enum TabType
    {
        Call = 0,
        CallCancel = 1,
    }

    /// <summary>
    /// Evaluated anew at each enumeration, so a change of tab or a new answer shows without a copy
    /// to keep in step.
    /// </summary>
    protected override IEnumerable<LobbyMutualFollowInformationData> Items =>
        mInformation.MutualFollowInfoDataList.Where(friend => friend.TabType == Tab);

    protected override void Request() => mNetworkManager.Send(Ops.Uplink_Lobby_GetMutualFollowInfoList, new());

    protected override void ResetListData()
    {
        base.ResetListData();
        // The heading depends on the current tab's share alone: with three friends on tab 0 and
        // none on tab 1, tab 1 shows its None text.
        Window.SetText("mc03_Index01/TitleTxt00", Items.Any() ? sHeadings[Tab].Some : sHeadings[Tab].None);
    }

    private void RequestCallAvatar(int avatarId) =>
        mNetworkManager.Send(Ops.Uplink_Lobby_CallAvatar, new() { TargetAvatarId = avatarId });

    private void RequestCallCancelAvatar(int avatarId) =>
        mNetworkManager.Send(Ops.Uplink_Lobby_CallCancelAvatar, new() { TargetAvatarId = avatarId });

    private void ResponseGetMutualFollowInfoList(LobbyDownlinkGetMutualFollowInfoList answer)
    {
        // Stored before ShowAnswer, because Items reads from the shared information.
        mInformation.SetData(answer);
        ShowAnswer();
    }

    /// <summary>
    /// The refresh waits until the player has closed the message, so the list behind it keeps its
    /// old state until then.
    /// </summary>
    private void Confirm(Key message) => mGuiManager.MessageWindow.Open(message, onClosed: _ => Request());

    private sealed class LobbyGuiCallListButtonWidget : LobbyGuiAvatarRowWidget
    {
        private readonly ButtonWidget mCallButton;
        private readonly ButtonWidget mCancelButton;

        public LobbyGuiCallListButtonWidget(LobbyGuiCallListWindowWidget window)
            : base("mc03_Pnl")
        {
            // AvatarId is read at the click, not when the button is bound, so the request names
            // whoever the row shows by then.
            mCallButton = BindAction("mc00Btn_Ok01", Key.Call, () => window.RequestCallAvatar(AvatarId));
            mCancelButton = BindAction("mc00Btn_Cancel01", Key.Cancel, () => window.RequestCallCancelAvatar(AvatarId));
        }

        public void SetCallAvatarData(LobbyMutualFollowInformationData friend)
        {
            SetAvatar(friend);
            SetPresence(friend.LoginTime, friend.IsSameClub, isInVipRoom: false);
            mCallButton.IsVisible = friend.TabType == (int)TabType.Call;
            // Exactly one of the two buttons shows; any TabType other than Call gets the cancel
            // button.
            mCancelButton.IsVisible = !mCallButton.IsVisible;
        }
    }
}
