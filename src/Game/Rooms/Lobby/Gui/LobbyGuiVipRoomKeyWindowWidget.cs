/*
 * Confirms the creation of a VIP room and starts the move into it. Open writes the current minutes
 * and key count, the button sends the request, and the answer closes this window. On success the
 * new room data is stored and a message opens, whose closing asks RoomWindow for the move; on
 * failure only the error window opens.
 */
using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Media;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby.Gui;

/// <summary>Asks whether a key is to be spent, makes the VIP room and leads there.</summary>
public class LobbyGuiVipRoomKeyWindowWidget : LobbyGuiWindowWidget
{
    private readonly LobbyService mLobbyService;

    public LobbyGuiVipRoomKeyWindowWidget(LobbyService lobby)
        : base("mc08Popup_Message", "mc08_Popup")
    {
        mLobbyService = lobby;
        Window.BindButton("mcAdvanceBtn", SystemSound.Confirm, RequestCreateVipRoom).SetText("txtBtn", LobbyLocalizeKey.Create);
        lobby.NetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_CreateVipRoom, ResponseCreateVipRoom);
    }

    private LobbyVipRoomData VipRoomData => mLobbyService.InformationData.VipRoomData;

    public override void Open(Action<AnimationWidget>? onOpened = null, Action<AnimationWidget>? onClosed = null)
    {
        // The texts are written before the window opens and at each opening, because the number of
        // keys may have changed since the last one.
        Window.SetText("TxtPopup00", DisplayText.Of(LobbyLocalizeKey.Message_CreateVipRoom, VipRoomData.VipRoomMinutes));
        Window.SetText("TxtPopup02", $"{VipRoomData.VipRoomTicket}{DisplayText.Of(LobbyLocalizeKey.Piece)}");
        base.Open(onOpened, onClosed);
    }

    private void RequestCreateVipRoom() => mLobbyService.NetworkManager.Send(Ops.Uplink_Lobby_CreateVipRoom, new());

    private void ResponseCreateVipRoom(LobbyDownlinkCreateVipRoom answer)
    {
        var gui = mLobbyService.GuiManager;
        // The player may have closed the window before the answer came. The answer is handled all
        // the same.
        if (IsVisible)
            Close();
        if (!FreeRunUtility.ConvertToBool(answer.IsSuccess))
        {
            gui.ErrorWindow.OpenPlain();
            return;
        }
        VipRoomData.SetData(answer);
        // The move waits until the message is closed, and the room id is looked up only then,
        // after SetData has taken in the answer.
        gui.MessageWindow.Open(LobbyLocalizeKey.Message_MoveVipRoom, onClosed: _ => gui.RoomWindow.RequestGotoVipRoom());
    }
}
