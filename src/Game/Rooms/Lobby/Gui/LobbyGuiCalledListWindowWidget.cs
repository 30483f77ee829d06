/*
 * Shows who is calling the player and takes him to a caller's room. Request fetches the callers
 * through a guard and keeps them in this window's own list, not in the shared lobby information. A
 * click on a row and a click on its button both end in MoveTo, which refuses the current room and
 * otherwise hands the move to the room window.
 */
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Net;
using Vantrel.Records;

namespace Vantrel.Lobby.Gui;

/// <summary>Those who call the player. Each row leads to its caller's room.</summary>
public class LobbyGuiCalledListWindowWidget : LobbyGuiListWindowWidget<LobbyCalledAvatarInformationData>
{
    private readonly RequestGuard mRequest = new();
    private List<LobbyCalledAvatarInformationData> mCalledAvatarInfoDataList = [];

    public LobbyGuiCalledListWindowWidget(LobbyService lobby)
        : base(lobby, "mc04Popup_List04", "mc04_Popup", "mc05_ScrollArea00")
    {
        mScroll.Rows.Add(() => new LobbyGuiCalledListButtonWidget(MoveTo), (row, caller) => row.SetCalledAvatarData(caller));
        // The row itself is clickable too, and plays its own confirm sound before moving.
        mScroll.Rows.OnClicked = caller =>
        {
            LobbyUtility.PlaySe(SystemSound.Confirm);
            MoveTo(caller);
        };
    }

    protected override IEnumerable<LobbyCalledAvatarInformationData> Items => mCalledAvatarInfoDataList;

    protected override void Request() =>
        mRequest.Send(
            Calls.GetCalledAvatarInfoList,
            answer =>
            {
                mCalledAvatarInfoDataList =
                [
                    .. answer.CalledAvatarInfoDataListList.Select(caller => new LobbyCalledAvatarInformationData(caller)),
                ];
                ShowAnswer();
            }
        );

    protected override void OnDestroy()
    {
        // The request is given up before the base tears the window down, as its answer would work
        // on this window's list and display.
        mRequest.Abandon();
        base.OnDestroy();
    }

    private void MoveTo(LobbyCalledAvatarInformationData caller)
    {
        if (caller.RoomId == mInformation.CurrentRoomId)
        {
            mGuiManager.MessageWindow.Open("すでに同じルームにいます。");
            return;
        }
        // Noted before the move is requested, so that CurrentServerId and IsChangeServer already
        // describe the caller's server by then.
        mInformation.SetServer(caller.ServerId);
        mGuiManager.RoomWindow.RequestGotoRoom(caller.RoomId);
    }

    private sealed class LobbyGuiCalledListButtonWidget : LobbyGuiAvatarRowWidget
    {
        /// <summary>
        /// Null until SetCalledAvatarData has run; the button must not be clicked before that.
        /// </summary>
        private LobbyCalledAvatarInformationData mCaller = null!;

        public LobbyGuiCalledListButtonWidget(Action<LobbyCalledAvatarInformationData> move)
            : base("mc03_Pnl")
        {
            // The lambda reads the field at the click, so a row that has been given another caller
            // moves to the new one.
            BindAction("mc00Btn_Ok01", LobbyLocalizeKey.Move, () => move(mCaller));
            // The panel is the one the call list uses, with a cancel button that has no role here.
            SetVisible("mc00Btn_Cancel01", false);
        }

        public void SetCalledAvatarData(LobbyCalledAvatarInformationData caller)
        {
            mCaller = caller;
            SetAvatar(caller);
            SetPresence(caller.LoginTime, caller.IsSameClub, caller.IsVipRoom);
        }
    }
}
