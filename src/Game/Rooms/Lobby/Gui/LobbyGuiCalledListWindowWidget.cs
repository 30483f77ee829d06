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
        mScroll.EmptyMessage = "いまは呼び出されていません";
        mScroll.Rows.Add(() => new LobbyGuiCalledListButtonWidget(MoveTo), (row, caller) => row.SetCalledAvatarData(caller));
        mScroll.Rows.OnClicked = caller =>
        {
            SystemSound.Play(SystemSound.Confirm);
            MoveTo(caller.RoomId);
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
        mRequest.Abandon();
        base.OnDestroy();
    }

    private void MoveTo(int roomId)
    {
        if (roomId == mInformation.CurrentRoomId)
            mGuiManager.MessageWindow.Open("すでに同じルームにいます。");
        else
            mGuiManager.RoomWindow.RequestGotoRoom(roomId);
    }

    private sealed class LobbyGuiCalledListButtonWidget : LobbyGuiAvatarRowWidget
    {
        private int mRoomId;

        public LobbyGuiCalledListButtonWidget(Action<int> move)
            : base("mc03_Pnl")
        {
            BindAction("mc00Btn_Ok01", LobbyLocalizeKey.Move, () => move(mRoomId));
            SetVisible("mc00Btn_Cancel01", false);
        }

        public void SetCalledAvatarData(LobbyCalledAvatarInformationData caller)
        {
            mRoomId = caller.RoomId;
            SetAvatar(caller);
            SetPresence(caller.LoginTime, caller.IsSameClub, caller.IsVipRoom);
        }
    }
}
