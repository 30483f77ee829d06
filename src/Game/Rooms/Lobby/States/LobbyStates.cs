using Vantrel.Gui;
using Vantrel.Localize;
using Vantrel.Records;
using Vantrel.Rooms;
using StateType = Vantrel.Lobby.LobbyStateManager.StateType;

namespace Vantrel.Lobby;

/// <summary>Opens the socket. The handler outlives the state, since every new socket begins with a login.</summary>
internal sealed class LobbyStateLogin : LobbyState
{
    protected override void Enter()
    {
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_Login, mStateManager.ResponseLogin);
        mFreeRunService.NetworkManager.Connect();
        mNetworkManager.SetDownlinkCallback();
    }
}

/// <summary>Waits for the room to load, and then finds the wheel and the station on its field.</summary>
internal sealed class LobbyStateLoad : LobbyState
{
    protected override void Exit()
    {
        if (mStateManager.CurrentState != StateType.MainLoop)
            return;
        mCollectionStationManager.FindObjects(mFreeRunService.FieldManager);
        mMoneyWheelManager.FindObjects(mFreeRunService.FieldManager);
        mMoneyWheelManager.PlayMoneyWheelLoop();
        mMoneyWheelManager.InitMoneyWheelTicketMessage();
    }
}

/// <summary>
/// The player walks about. Only here can he touch the wheel and the station, and is he told that the VIP time is up.
/// </summary>
internal sealed class LobbyStateMainLoop : LobbyState
{
    private bool mHasAskedForTime;

    public override void Update()
    {
        var vip = mInformation.VipRoomData;
        if (mHasAskedForTime || vip.RemainingTimeVipRoom > 0 || !(vip.IsVipRoomCreated || mInformation.IsVipRoomType))
            return;
        mHasAskedForTime = true;
        mNetworkManager.Send(Ops.Uplink_Lobby_GetRemainingTimeVipRoom, new());
    }

    protected override void Enter()
    {
        mFreeRunService.InputManager.TouchUpAction += OnTouchUpCallback;
        Listen(Ops.Downlink_Lobby_GetRemainingTimeVipRoom, ResponseGetRemainingTimeVipRoom);
    }

    protected override void Exit() => mFreeRunService.InputManager.TouchUpAction -= OnTouchUpCallback;

    /// <summary>For a play button that stands in the field. Here a tap on the wheel itself does the same.</summary>
    public void OnMoneyWheelPlayButton(Widget button) => Begin(StateType.MoneyWheel);

    /// <summary>The same for the station.</summary>
    public void OnCollectionStationPlayButton(Widget button) => Begin(StateType.CollectionStation);

    protected override void OnReconnect() => mHasAskedForTime = false;

    private void Begin(StateType feature)
    {
        mGuiManager.PlayButton.IsVisible = false;
        mStateManager.ChangeState(feature);
    }

    private void OnTouchUpCallback(Widget background)
    {
        // While the avatar floats down, its arrival has the camera.
        if (!mLobbyService.IsFree || mAvatarManager.LocalAvatar is not { StateManager.IsAtWork: true })
            return;
        if (mFreeRunService.FieldManager.GetHitObject(App.Input.Pointer.Position) is not { } hit)
            return;
        if (hit == mCollectionStationManager.CollectionStationObject)
            OnTouchStation();
        else if (hit == mMoneyWheelManager.MoneyWheelObject)
            mStateManager.ChangeState(StateType.MoneyWheel);
    }

    private void OnTouchStation()
    {
        if (mInformation.CollectionStationInfoData.IsEnableCollectionStation)
            mStateManager.ChangeState(StateType.CollectionStation);
        else
            mGuiManager.MessageWindow.Open("本日は回収済みです。");
    }

    private void ResponseGetRemainingTimeVipRoom(LobbyDownlinkGetRemainingTimeVipRoom answer)
    {
        var vip = mInformation.VipRoomData;
        vip.RemainingTimeVipRoom = answer.RemainingTime;
        vip.IsVipRoomCreated = answer.RemainingTime > 0;
        if (vip.IsVipRoomCreated || !mInformation.IsVipRoomType)
        {
            mHasAskedForTime = false;
            return;
        }
        mStateManager.HangUp();
        mGuiManager.MessageWindow.Open(LobbyLocalizeKey.Message_VipRoomTimeLimit, onClosed: _ => mFreeRunService.RunLogout());
    }
}

internal sealed class LobbyStateMoneyWheel : LobbyState
{
    protected override void Enter() => mMoneyWheelManager.ChangeState(LobbyMoneyWheelManager.StateType.Info);

    protected override void Exit() => mMoneyWheelManager.ChangeState(LobbyMoneyWheelManager.StateType.Null);
}

/// <summary>
/// The avatar's trip to the station is a show: for the others it has never left its place, and it is put back there.
/// </summary>
internal sealed class LobbyStateCollectionStation : LobbyState
{
    private (Vector3, Quaternion) mPlace;

    private FreeRunAvatarModel? Own => mAvatarManager.LocalAvatar?.Model;

    protected override void Enter()
    {
        mPlace = (Own!.Position, Own.Rotation);
        mCollectionStationManager.ChangeState(LobbyCollectionStationManager.StateType.Info);
    }

    protected override void Exit()
    {
        mCollectionStationManager.ChangeState(LobbyCollectionStationManager.StateType.Null);
        if (Own is { } own && own.BaseObject.Exists())
            (own.Position, own.Rotation) = mPlace;
    }
}

/// <summary>A place in another room is held. The scene is loaded anew for it, or else the player goes home.</summary>
internal sealed class LobbyStateTransition : LobbyState
{
    protected override void Enter()
    {
        mStateManager.HangUp();
        FreeRunUtility.RequestGetLoginInfo(FreeRunInformationData.ConnectionType.Lobby, onRefused: mFreeRunService.RunLogout);
    }
}
