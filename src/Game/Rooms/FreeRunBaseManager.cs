namespace Vantrel.Rooms;

/// <summary>One of the parts of a room, with the way to all the others.</summary>
public abstract class FreeRunBaseManager
{
    protected FreeRunService mFreeRunService = null!;

    protected FreeRunInformationData mInformation => mFreeRunService.InformationData;
    protected FreeRunStateManager mStateManager => mFreeRunService.StateManager;
    protected FreeRunNetworkManager mNetworkManager => mFreeRunService.NetworkManager;
    protected FreeRunAvatarManager mAvatarManager => mFreeRunService.AvatarManager;
    protected FreeRunFieldManager mFieldManager => mFreeRunService.FieldManager;
    protected FreeRunTimerManager mTimerManager => mFreeRunService.TimerManager;
    protected FreeRunGuiManager mGuiManager => mFreeRunService.GuiManager;

    public virtual void Initialize(FreeRunService service) => mFreeRunService = service;

    public virtual void Destroy() { }

    public virtual void Update() { }
}
