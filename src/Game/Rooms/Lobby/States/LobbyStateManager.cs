/*
 * Translates the room's states into the lobby's stages and handles messages that belong to no
 * single stage. Login, Load and MainLoop follow the room through OnChangeFreeRunState, while the
 * other stages are requested by the lobby itself. ChangeState is the one gate for both, and also
 * decides whether the player's own avatar may move and be touched. Initialize has to run before
 * the room's login starts, or the first changes would be missed.
 */
using Vantrel.Localize;
using Vantrel.Records;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>
/// Follows the room's visit, adds the wheel, the station and the change of rooms, and takes what the server says at any time.
/// </summary>
public class LobbyStateManager(LobbyService service) : LobbyStagedManager<LobbyStateManager.StateType>(service)
{
    private const int Music = 3;

    /// <summary>
    /// The order counts: ChangeState lets the avatar move in the stages before MoneyWheel and holds
    /// it from there on. A new stage must be put on the proper side.
    /// </summary>
    public enum StateType
    {
        Null = 0,
        Login = 1,
        Load = 2,
        MainLoop = 3,
        MoneyWheel = 4,
        CollectionStation = 5,
        Transition = 6,
    }

    public override void Initialize()
    {
        _FreeRunService.StateManager.ChangeStateAction += OnChangeFreeRunState;
        _FreeRunService.TimerManager.SetArrivalAction(OnFixedTimeElapsed);
        GameManager.Instance.ApplicationPauseAction += OnApplicationPauseCallback;
        // These are registered here and not by a stage, because they may arrive during any of
        // them.
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_Lobby_GetReturnInfo, ResponseGetReturnInfo);
        mNetworkManager.AddDownlinkCallback(Ops.DownlinkReceive_Lobby_CalledAvatarCount, ResponseReceiveCalledAvatarCount);
        // Someone else's joining may fill the round this way, and the waiting stage then asks for
        // the result in its next update.
        mNetworkManager.AddDownlinkCallback(
            Ops.DownlinkReceive_Lobby_MoneyWheelJoin,
            push => mInformation.MoneyWheelInfoData.SetRound(push.Join, push.StartTime)
        );
        LobbyUtility.PlayBgm(Music);
    }

    public override void Destroy()
    {
        // Taken off before the base goes to Null, so that no later change in the room can begin a
        // stage again.
        _FreeRunService.StateManager.ChangeStateAction -= OnChangeFreeRunState;
        GameManager.Instance?.ApplicationPauseAction -= OnApplicationPauseCallback;
        base.Destroy();
    }

    public override void Update()
    {
        var vip = mInformation.VipRoomData;
        // Counted in every stage, not only in the main loop, and before the stage's own update. If
        // the time falls from 0.01 to -0.02, the main loop can ask the server in the same frame.
        if (vip.RemainingTimeVipRoom > 0)
            vip.RemainingTimeVipRoom -= App.Clock.Delta;
        base.Update();
    }

    public override void ChangeState(StateType state)
    {
        // The second half holds only in Transition, which nothing but Null can end. A late return
        // to the main loop or a change in the room is ignored there.
        if (state == CurrentState || CurrentState == StateType.Transition && state != StateType.Null)
            return;
        base.ChangeState(state);
        // There may be no avatar yet, as during the login, and then there is nothing to hold or
        // release.
        if (_FreeRunService.AvatarManager.LocalAvatar is not { } own)
            return;
        // MainLoop is 3 and lies below MoneyWheel, which is 4, so coming back from the wheel sets
        // the avatar free again.
        own.IsEnableUpdate = CurrentState < StateType.MoneyWheel;
        own.StateManager.SetEnabledTouch(own.IsEnableUpdate);
    }

    /// <summary>Takes the server's first word on each socket.</summary>
    public void ResponseLogin(LobbyDownlinkLogin login)
    {
        mInformation.CurrentRoomId = _FreeRunService.InformationData.CurrentRoomId;
        mInformation.SetData(login);
        mGuiManager.Footer.ShowInformation();
        // The room hears of the login last, when the lobby's data and footer are already up to
        // date.
        _FreeRunService.StateManager.ResponseLogin(login);
    }

    /// <summary>
    /// Only a last notice or the next scene is left. A socket that the server closed now would bring another popup.
    /// </summary>
    public void HangUp()
    {
        _FreeRunService.NetworkManager.CutConnect();
        _FreeRunService.TimerManager.Stop();
    }

    /// <summary>For the developers' button, which has nobody to add yet.</summary>
    public void AddAvatar() { }

    /// <summary>For the developers' button, which has nothing to say yet.</summary>
    public void AddBalloon() { }

    protected override LobbyState? CreateState(StateType state) =>
        state switch
        {
            StateType.Login => new LobbyStateLogin(),
            StateType.Load => new LobbyStateLoad(),
            StateType.MainLoop => new LobbyStateMainLoop(),
            StateType.MoneyWheel => new LobbyStateMoneyWheel(),
            StateType.CollectionStation => new LobbyStateCollectionStation(),
            StateType.Transition => new LobbyStateTransition(),
            _ => null,
        };

    /// <summary>
    /// A room state with no counterpart here gives CurrentState, which ChangeState takes as no
    /// change, so the present stage goes on.
    /// </summary>
    private void OnChangeFreeRunState(FreeRunStateManager.StateType type) =>
        ChangeState(
            type switch
            {
                FreeRunStateManager.StateType.Login => StateType.Login,
                FreeRunStateManager.StateType.Load => StateType.Load,
                FreeRunStateManager.StateType.MainLoop => StateType.MainLoop,
                _ => CurrentState,
            }
        );

    private void OnFixedTimeElapsed()
    {
        HangUp();
        mGuiManager.ErrorWindow.Open(LobbyLocalizeKey.Message_Leave, onClosed: _ => _FreeRunService.RunLogout());
    }

    // The server pushes nothing from the pause until it is asked.
    private void OnApplicationPauseCallback(bool isPaused)
    {
        if (!isPaused)
            mNetworkManager.Send(Ops.Uplink_Lobby_GetReturnInfo, new());
    }

    private void ResponseGetReturnInfo(LobbyDownlinkGetReturnInfo answer)
    {
        mInformation.SetData(answer);
        mGuiManager.Footer.ShowInformation();
        // The answer carries the avatars as a whole list, which makes up for what was not pushed
        // during the pause.
        _FreeRunService.AvatarManager.ResetAvatarAll(answer.AvatarDataListList);
    }

    private void ResponseReceiveCalledAvatarCount(LobbyDownlinkReceiveCalledAvatarCount push)
    {
        mInformation.CalledAvatarCount = push.CalledAvatarCount;
        mGuiManager.Footer.SetCalledAvatarCount(mInformation.CalledAvatarCount);
    }
}
