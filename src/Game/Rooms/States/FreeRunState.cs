using Vantrel.Records;
using StateType = Vantrel.Rooms.FreeRunStateManager.StateType;

namespace Vantrel.Rooms;

/// <summary>One stage of a visit. Each entry makes a new one.</summary>
public abstract class FreeRunState(StateType type) : StateMachine<FreeRunStateManager, FreeRunState>.StateBase
{
    protected FreeRunService mService = null!;

    public StateType Type => type;

    /// <summary>False once the visit has gone on, for what comes late.</summary>
    protected bool IsCurrent { get; private set; }

    protected FreeRunStateManager mStateManager => mService.StateManager;
    protected FreeRunAvatarManager mAvatarManager => mService.AvatarManager;
    protected FreeRunNetworkManager mNetworkManager => mService.NetworkManager;
    protected FreeRunInformationData mInformation => mService.InformationData;

    public sealed override void OnEnter(FreeRunStateManager owner)
    {
        mService = owner.Service;
        IsCurrent = true;
        Enter();
    }

    public sealed override void OnExit(FreeRunStateManager owner)
    {
        IsCurrent = false;
        Exit();
    }

    public virtual void Update() { }

    protected virtual void Enter() { }

    protected virtual void Exit() { }
}

internal sealed class FreeRunStateNull() : FreeRunState(StateType.Null);

/// <summary>Waits for the server's first word. The lobby connects and listens by itself.</summary>
internal sealed class FreeRunStateLogin() : FreeRunState(StateType.Login)
{
    private const float LongestWait = 30;

    private float mWaited;

    public override void Update()
    {
        mWaited += App.Clock.UnscaledDelta;
        if (mWaited >= LongestWait)
            mStateManager.GiveUp();
    }

    protected override void Enter()
    {
        if (!mInformation.IsClub)
            return;
        mNetworkManager.AddDownlinkCallback(Ops.Downlink_FreeRun_Login, mStateManager.ResponseLogin);
        mNetworkManager.Connect();
    }
}

/// <summary>
/// Starts the chat, and loads the field, the arrival and the player's own avatar side by side. The others come when they are
/// ready.
/// </summary>
internal sealed class FreeRunStateLoad() : FreeRunState(StateType.Load)
{
    private int mAwaited = 3;

    protected override void Enter()
    {
        var field = mService.FieldManager;
        mService.ChatLogManager = new FreeRunChatLogManager(mService);
        ServiceLocator.RegisterService(mService.ChatLogManager);
        field.LoadFieldScene(mInformation.GetFieldSceneName(), CheckCompletion);
        RoomCutScene.Preload(FreeRunAvatarStateLogin.CutSceneName(field.IsGateway), CheckCompletion);
        FreeRunAvatarModel.PreloadMotions();
        mAvatarManager.LoadAvatarParts(() => mAvatarManager.ReloadAvatarAll(OnFinishAvatarLoad));
    }

    private void OnFinishAvatarLoad()
    {
        if (IsCurrent)
            mService.TimerManager.StartTimer(mInformation.TimeOut);
        CheckCompletion(hasCome: true);
    }

    private void CheckCompletion(bool hasCome)
    {
        if (!IsCurrent)
            return;
        if (!hasCome)
            mStateManager.GiveUp();
        else if (--mAwaited == 0)
            mStateManager.ChangeState(StateType.MainLoop);
    }
}

/// <summary>Goes home once no avatar is half built and no stamp half loaded. The socket closes with the scene.</summary>
internal sealed class FreeRunStateLogout() : FreeRunState(StateType.Logout)
{
    private bool mIsFinish;

    public override void Update()
    {
        if (mIsFinish || !mAvatarManager.IsFinishLoading || mService.GuiManager.BalloonListWidget.StampLoadCount != 0)
            return;
        mIsFinish = true;
        Menu.CommonUtility.GoTo(FreeRunConfig.BackSceneName);
    }
}
