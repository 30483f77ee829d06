using Vantrel.Common;
using Vantrel.Localize;
using Vantrel.Records;

namespace Vantrel.Rooms;

/// <summary>Runs a visit from the login to the way home. Once it is on that way, nothing leads back.</summary>
public class FreeRunStateManager : FreeRunBaseManager
{
    private readonly StateMachine<FreeRunStateManager, FreeRunState> mStateMachine;
    private bool mIsLeaving;
    private bool mHasGivenUp;

    public FreeRunStateManager(FreeRunService service)
        : base(service) =>
        mStateMachine = new(this, new FreeRunStateNull())
        {
            OnEnterStateCallback = state => ChangeStateAction?.Invoke(state.Type),
        };

    public enum StateType
    {
        Null = 0,
        Login = 1,
        Load = 2,
        MainLoop = 3,
        Cheers = 4,
        Logout = 5,
    }

    public FreeRunService Service => mFreeRunService;

    public StateType CurrentState => mStateMachine.CurrentState.Type;

    public Action<StateType>? ChangeStateAction { get; set; }

    /// <summary>The socket has come back. Answers that were on their way will never come.</summary>
    public Action? ReconnectAction { get; set; }

    public override void Initialize()
    {
        mTimerManager.SetArrivalAction(OnFixedTimeElapsed);
        GameManager.Instance.ApplicationPauseAction += OnApplicationPauseCallback;
        mNetworkManager.AddDownlinkCallback(
            Ops.Downlink_FreeRun_GetReturnInfo,
            answer => mAvatarManager.ResetAvatarAll(answer.AvatarDataListList)
        );
    }

    public override void Destroy()
    {
        GameManager.Instance?.ApplicationPauseAction -= OnApplicationPauseCallback;
        ChangeStateAction = null;
        ChangeState(StateType.Logout);
    }

    public override void Update() => mStateMachine.CurrentState.Update();

    public void ChangeState(StateType type)
    {
        if (mIsLeaving || type == CurrentState || mHasGivenUp && type != StateType.Logout)
            return;
        mIsLeaving = type == StateType.Logout;
        mStateMachine.CurrentState = type switch
        {
            StateType.Login => new FreeRunStateLogin(),
            StateType.Load => new FreeRunStateLoad(),
            StateType.MainLoop => new FreeRunStateMainLoop(mFreeRunService.ChatLogManager.CurrentChat),
            StateType.Cheers => new FreeRunStateCheers(),
            StateType.Logout => new FreeRunStateLogout(),
            _ => mStateMachine.NullState,
        };
    }

    /// <summary>Takes the server's first word on a socket: the first one loads the room, each later one sets it right.</summary>
    public void ResponseLogin(FreeRunDownlinkLogin login)
    {
        if (mIsLeaving)
            return;
        if (CurrentState != StateType.Login)
        {
            mAvatarManager.ResetAvatarAll(login.AvatarDataListList);
            ReconnectAction?.Invoke();
            return;
        }
        mInformation.SetData(login);
        mFieldManager.LoadExtractTransformData(mInformation.FieldId);
        if (mFieldManager.HasLandingPoints && mInformation.FindAvatarInfoData(mInformation.LocalAvatarId) != null)
            ChangeState(StateType.Load);
        else
            GiveUp();
    }

    /// <summary>The room cannot go on: the player is told so once, and led home.</summary>
    public void GiveUp()
    {
        mNetworkManager.CutConnect();
        mTimerManager.Stop();
        if (mHasGivenUp)
            return;
        mHasGivenUp = true;
        ShowOut(FreeRunLocalizeKey.Message_Leave);
    }

    private void OnFixedTimeElapsed() => ShowOut(FreeRunLocalizeKey.Message_TimeOut);

    private void ShowOut(FreeRunLocalizeKey reason)
    {
        if (!mIsLeaving)
            ErrorPopup.ShowMessage(DisplayText.Of(reason), onClose: mFreeRunService.RunLogout);
    }

    // The lobby asks in its own words.
    private void OnApplicationPauseCallback(bool isPaused)
    {
        if (!isPaused && mInformation.IsClub)
            mNetworkManager.Send(Ops.Uplink_FreeRun_GetReturnInfo, new());
    }
}
