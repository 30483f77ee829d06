/*
 * Builds the managers of one room visit, drives them and takes them down again. The constructor
 * creates them; Initialize registers the helper services and the update callback and then
 * initializes each manager, and OnUpdate passes every tick on in the same order. The Run methods
 * ask StateManager for a new state. Unregistering stops the updates before it destroys the
 * managers, and gives the resource cache its former tag at the end.
 */
using Vantrel.Battle.Gvg;
using Vantrel.Net;

namespace Vantrel.Rooms;

/// <summary>One visit of a room. Its scene registers and initializes it; unregistering ends all that it has made.</summary>
public class FreeRunService : IService
{
    /// <summary>
    /// Empty before Initialize and after the teardown, which is how OnUnregisteredByServiceLocator
    /// tells whether there is anything to end.
    /// </summary>
    private FreeRunBaseManager[] mManagers = [];
    private Action<bool>? mCheesBtnAction;
    private string mBeforeSceneCacheTag = "";

    public FreeRunService()
    {
        // InformationData has an initializer and so exists before this body runs, which the
        // network manager needs to build its address. Managers created further down are still null
        // here, so a manager's constructor must not use them.
        NetworkManager = new(this);
        AvatarManager = new(this);
        FieldManager = new(this);
        InputManager = new(this);
        TimerManager = new(this);
        GuiManager = new(this);
        StateManager = new(this);
    }

    public FreeRunInformationData InformationData { get; } = new();
    public FreeRunNetworkManager NetworkManager { get; }
    public FreeRunAvatarManager AvatarManager { get; }
    public FreeRunFieldManager FieldManager { get; }
    public FreeRunInputManager InputManager { get; }
    public FreeRunTimerManager TimerManager { get; }
    public FreeRunGuiManager GuiManager { get; }
    public FreeRunStateManager StateManager { get; }

    /// <summary>There from when the room begins to load.</summary>
    public FreeRunChatLogManager ChatLogManager
    {
        get => field ?? throw new InvalidOperationException("The room has not begun to load.");
        set;
    }

    public void Initialize()
    {
        mBeforeSceneCacheTag = ResourceManager.Instance.CurrentTag;
        ResourceManager.Instance.CurrentTag = FreeRunConfig.ResourcesCachTag;
        // The flag is static and outlasts a visit; while it is false, SetPosition and SetRotation
        // of the camera do nothing.
        FreeRunCamera.IsControl = true;
        ServiceLocator.Require<TimerManager>().RegisterUpdate(OnUpdate, EUpdateFrequency.Frequency_1);
        ServiceLocator.RegisterService(new NetworkEventBase_Gvg());
        ServiceLocator.RegisterService(new FreeRunSessionManager());
        // This order holds for Initialize, Update and Destroy. The network comes before the timer,
        // so a message handled in its turn resets the silence before the timer checks it in the
        // same tick.
        mManagers = [NetworkManager, AvatarManager, FieldManager, InputManager, GuiManager, TimerManager, StateManager];
        foreach (var manager in mManagers)
            manager.Initialize();
    }

    public void OnUnregisteredByServiceLocator()
    {
        if (mManagers.Length == 0)
            return;
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(OnUpdate);
        ServiceLocator.UnregisterService<FreeRunChatLogManager>();
        ServiceLocator.UnregisterService<NetworkEventBase_Gvg>();
        ServiceLocator.UnregisterService<FreeRunSessionManager>();
        foreach (var manager in mManagers)
            manager.Destroy();
        mManagers = [];
        ResourceManager.Instance.RemoveAllResourcesCacheByTag(FreeRunConfig.ResourcesCachTag, false);
        ResourceManager.Instance.CurrentTag = mBeforeSceneCacheTag;
    }

    public void RunLogin() => StateManager.ChangeState(FreeRunStateManager.StateType.Login);

    public void RunLogout() => StateManager.ChangeState(FreeRunStateManager.StateType.Logout);

    /// <summary>Raises the mug, if the player's avatar has arrived and stands still.</summary>
    public void RunCheers()
    {
        bool isFree =
            AvatarManager.LocalAvatar?.StateManager is
            { CurrentState: FreeRunAvatarStateManager.StateType.ManualInput, ActionType: FreeRunAvatarState.ActionType.Wait };
        // In any other state the wish is dropped, not kept for later.
        if (isFree && StateManager.CurrentState == FreeRunStateManager.StateType.MainLoop)
            StateManager.ChangeState(FreeRunStateManager.StateType.Cheers);
    }

    public void ChangeCameraMode() =>
        InputManager.CameraMode =
            InputManager.CameraMode == FreeRunInputManager.CameraModeType.Move
                ? FreeRunInputManager.CameraModeType.Lock
                : FreeRunInputManager.CameraModeType.Move;

    /// <param name="action">Hears whether there is anybody to toast with.</param>
    public void SetCheesBtnAction(Action<bool> action) => mCheesBtnAction = action;

    /// <summary>
    /// The player's own avatar counts: alone the count is 1 and the action hears false, with one
    /// guest it is 2 and it hears true.
    /// </summary>
    public void UpdateEnabledCheesBtn() => mCheesBtnAction?.Invoke(AvatarManager.AvatarDictionaryForAvatarId.Count > 1);

    /// <summary>Keeps the player in the room while he is busy with a window.</summary>
    public void StartAutoSend() => NetworkManager.IsAutoSend = true;

    /// <summary>
    /// One flag serves all callers, not a count, so a single call ends the signs whoever began
    /// them. The silence timer runs on from its last reset.
    /// </summary>
    public void StopAutoSend() => NetworkManager.IsAutoSend = false;

    private void OnUpdate()
    {
        foreach (var manager in mManagers)
            manager.Update();
    }
}

/// <summary>Asks again for answers that do not come. The room's own requests open no session.</summary>
public class FreeRunSessionManager : SessionManager
{
    protected override SessionController CreateController(int sessionId, Action errorHandler, bool isNotCountBusyIcon) =>
        new FreeRunSessionController(sessionId, errorHandler, isNotCountBusyIcon);

    private sealed class FreeRunSessionController(int id, Action errorHandler, bool isNotCountBusyIcon)
        : SessionController(id, errorHandler, isNotCountBusyIcon)
    {
        /// <summary>
        /// The teardown unregisters NetworkEventBase_Gvg before this manager, so a request that
        /// falls in between finds no service and is dropped.
        /// </summary>
        protected override void OnRequest(int sessionId) =>
            ServiceLocator.Get<NetworkEventBase_Gvg>()?.Uplink_RequestData(sessionId);
    }
}
