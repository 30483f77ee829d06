using Vantrel.Lobby.Gui;
using Vantrel.Rooms;

namespace Vantrel.Lobby;

/// <summary>
/// What the lobby adds to the visit of a room. Its scene registers and initializes it; unregistering ends all that it has made.
/// </summary>
public class LobbyService(FreeRunService room) : IService
{
    private LobbyBaseManager[] mManagers = [];

    public FreeRunService FreeRunService => room;
    public LobbyInformationData InformationData { get; } = new();
    public LobbyNetworkManager NetworkManager { get; } = new();
    public LobbyCollectionStationManager CollectionStationManager { get; } = new();
    public LobbyMoneyWheelManager MoneyWheelManager { get; } = new();
    public LobbyGuiManager GuiManager { get; } = new();
    public LobbyStateManager StateManager { get; } = new();

    /// <summary>Only now may a toast, a play or a change of rooms begin.</summary>
    public bool IsFree =>
        StateManager.CurrentState == LobbyStateManager.StateType.MainLoop
        && room.StateManager.CurrentState == FreeRunStateManager.StateType.MainLoop;

    public void Initialize()
    {
        ServiceLocator.Require<TimerManager>().RegisterUpdate(OnUpdate, EUpdateFrequency.Frequency_1);
        mManagers = [NetworkManager, CollectionStationManager, MoneyWheelManager, GuiManager, StateManager];
        foreach (var manager in mManagers)
            manager.Initialize(this);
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
public abstract class LobbyBaseManager
{
    protected LobbyService _LobbyService { get; private set; } = null!;
    protected FreeRunService _FreeRunService => _LobbyService.FreeRunService;
    protected LobbyNetworkManager mNetworkManager => _LobbyService.NetworkManager;
    protected LobbyGuiManager mGuiManager => _LobbyService.GuiManager;
    protected LobbyInformationData mInformation => _LobbyService.InformationData;

    public virtual void Initialize(LobbyService service) => _LobbyService = service;

    public virtual void Destroy() { }

    public virtual void Update() { }
}
