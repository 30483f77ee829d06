using Vantrel.Lobby.Gui;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>
/// What the lobby adds to the visit of a room. Its scene registers and initializes it; unregistering ends all that it has made.
/// </summary>
public class LobbyService : IService
{
    private LobbyBaseManager[] mManagers = [];

    public LobbyService(FreeRunService room)
    {
        FreeRunService = room;
        NetworkManager = new(this);
        CollectionStationManager = new(this);
        MoneyWheelManager = new(this);
        StateManager = new(this);
        // Its widgets ask the others at once.
        GuiManager = new(this);
    }

    public FreeRunService FreeRunService { get; }
    public LobbyInformationData InformationData { get; } = new();
    public LobbyNetworkManager NetworkManager { get; }
    public LobbyCollectionStationManager CollectionStationManager { get; }
    public LobbyMoneyWheelManager MoneyWheelManager { get; }
    public LobbyGuiManager GuiManager { get; }
    public LobbyStateManager StateManager { get; }

    /// <summary>Only now may a toast, a play or a change of rooms begin.</summary>
    public bool IsFree =>
        StateManager.CurrentState == LobbyStateManager.StateType.MainLoop
        && FreeRunService.StateManager.CurrentState == FreeRunStateManager.StateType.MainLoop;

    public void Initialize()
    {
        ServiceLocator.Require<TimerManager>().RegisterUpdate(OnUpdate, EUpdateFrequency.Frequency_1);
        mManagers = [NetworkManager, CollectionStationManager, MoneyWheelManager, GuiManager, StateManager];
        foreach (var manager in mManagers)
            manager.Initialize();
    }

    public void OnUnregisteredByServiceLocator()
    {
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(OnUpdate);
        foreach (var manager in mManagers)
            manager.Destroy();
        mManagers = [];
    }

    private void OnUpdate()
    {
        foreach (var manager in mManagers)
            manager.Update();
    }
}

/// <summary>One of the parts of the lobby, with the way to all the others.</summary>
public abstract class LobbyBaseManager(LobbyService service)
{
    protected LobbyService _LobbyService { get; } = service;
    protected FreeRunService _FreeRunService => _LobbyService.FreeRunService;
    protected LobbyNetworkManager mNetworkManager => _LobbyService.NetworkManager;
    protected LobbyGuiManager mGuiManager => _LobbyService.GuiManager;
    protected LobbyInformationData mInformation => _LobbyService.InformationData;

    /// <summary>All the others are there.</summary>
    public virtual void Initialize() { }

    public virtual void Destroy() { }

    public virtual void Update() { }
}
