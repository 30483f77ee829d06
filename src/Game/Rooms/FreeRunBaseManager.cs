namespace Vantrel.Rooms;

/// <summary>One of the parts of a room, with the way to all the others.</summary>
public abstract class FreeRunBaseManager(FreeRunService service)
{
    protected readonly FreeRunService mFreeRunService = service;

    protected FreeRunInformationData mInformation => mFreeRunService.InformationData;
    protected FreeRunStateManager mStateManager => mFreeRunService.StateManager;
    protected FreeRunNetworkManager mNetworkManager => mFreeRunService.NetworkManager;
    protected FreeRunAvatarManager mAvatarManager => mFreeRunService.AvatarManager;
    protected FreeRunFieldManager mFieldManager => mFreeRunService.FieldManager;
    protected FreeRunTimerManager mTimerManager => mFreeRunService.TimerManager;
    protected FreeRunGuiManager mGuiManager => mFreeRunService.GuiManager;

    /// <summary>All the others are there.</summary>
    public virtual void Initialize() { }

    public virtual void Destroy() { }

    public virtual void Update() { }
}
